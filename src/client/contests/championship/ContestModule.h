// What every module of a championship begins with: it knows its own one, and through it the others.
#pragma once

struct Contest;

class ContestModule {
  public:
    explicit ContestModule(Contest& contest)
        : contest_(contest) {}

  protected:
    Contest& contest_;
};
