#include "client/chat/chatWorldLayer.h"

#include "client/unbuilt.h"

namespace chatWorldLayer {

void createScene(engine::Scene&) { unbuilt("chatWorldLayer.createScene"); }
void setVisible(bool) { unbuilt("chatWorldLayer.setVisible"); }

} // namespace chatWorldLayer
