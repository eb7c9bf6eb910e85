// Where screens tell that the phone's own notifications are due or void. LocalMsg::startPushTip() plans all of them
// when the client leaves the foreground, so that nothing is to be done here.
#pragma once

namespace LocalNotificationMgr {

inline void regLocalNotifications() {}    // the client ends
inline void cancelLocalNotifications() {} // a scene with a map of its own opens
inline void onPause() {}
inline void onResume() {}

} // namespace LocalNotificationMgr
