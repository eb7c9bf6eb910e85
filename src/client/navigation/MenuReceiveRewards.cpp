#include "client/navigation/MenuReceiveRewards.h"

#include "client/unbuilt.h"

namespace MenuReceiveRewards {

void createTopTwoMenu(Node*) { unbuilt("MenuReceiveRewards.createTopTwoMenu"); }
void removeAwardLayer() { unbuilt("MenuReceiveRewards.removeAwardLayer"); }
Node* getAwardLayer() { return unbuilt<Node*>("MenuReceiveRewards.getAwardLayer"); }
void awardReceive(int64_t) { unbuilt("MenuReceiveRewards.awardReceive"); }

} // namespace MenuReceiveRewards
