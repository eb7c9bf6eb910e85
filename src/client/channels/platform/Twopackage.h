// The second pack of resources (pets, wings and more maps), loaded when a player comes to need it.
#pragma once

#include "native/HttpLoader.h"

namespace Twopackage {

extern bool isDownloading;
extern bool isDownloaded; // pets and wings show only then

std::string folder(); // of its own: it may be older than the updates, and outlives them

void downloadPakcage(); // asks first on mobile data, and tells the player how it ended

using Follower = std::function<void(const native::HttpLoader::Download&)>;
void download(const Follower& onProgress); // or joins the download that is under way

enum Reminder { OnlyConfirm = 1, ConfirmOrCancel = 2 };
void isRemindDownload(Reminder mode); // offers the pack, unless it is on its way

} // namespace Twopackage
