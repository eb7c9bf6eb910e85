// The mailbox: the mails, six to a page, at the left, and the one that is open at the right (emailPaper.h).
#pragma once

namespace emailScene {

void requestScene(); // opens it, once the server has sent the first page
void closeScene();
void updatePageLabel(); // the number of mails has changed

} // namespace emailScene
