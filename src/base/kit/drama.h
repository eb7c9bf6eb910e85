// Scripted scenes: the steps of a script, "drama/<id>.xml", and the panel on which its actors speak.
#pragma once

#include "base/lib/Common.h"

// One step; what it means is up to the scene that plays it. Absent numbers are 0, absent texts empty.
struct DramaStep {
    std::string type;
    std::string msg;
    std::string name;   // an actor's id, several with commas, or what else the type takes
    std::string target; // ids with commas
    std::string x, y;   // on the map, from its upper left corner; lists for several actors
    int64_t dir = 0;    // 8: an actor on the left side, who looks to the right
    int64_t skillid = 0, hp = 0, speed = 0, t1 = 0;

    bool isLeft() const { return dir == 8; }
    static std::vector<double> numbers(const std::string& list);
};
std::vector<DramaStep> readDrama(int64_t id); // none without its file

std::string withName(std::string text, const std::string& name); // in place of each "%nickname%"

// Along the lower edge of the screen: portrait, name, and the text with an arrow that asks for a touch.
class SpeechPanel : public Node {
  public:
    static Ref<SpeechPanel> create(); // hidden
    // Actor 0 is the player. Says so with false when there is no such actor. "%nickname%" becomes the player's name.
    bool speak(int64_t actor, const std::string& text, bool isLeft);
};
