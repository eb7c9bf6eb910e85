// What any number of packets ask for and one frame does once, before it is drawn:
//     const OnceAFrame redraw(updateContent);
//     redraw.ask();
#pragma once

#include <functional>
#include <memory>

class OnceAFrame {
  public:
    explicit OnceAFrame(std::function<void()> work)
        : work_(std::move(work)) {}
    void ask() const;

  private:
    std::function<void()> work_;
    mutable std::weak_ptr<bool> asked_; // lives with the posted work, also where that is dropped undone
};
