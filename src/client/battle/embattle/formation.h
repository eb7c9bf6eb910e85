// Who stands where in battle: the cells of the formation dialog, and which moves between them are allowed.
#pragma once

#include <cstddef>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

struct LineupEntry;

class Formation {
  public:
    struct Cell {
        std::optional<int64_t> pos; // in the line-up; none on the bench
        int64_t unLockLv = 0;       // the player's level at which it opens
        bool isLocked = false;
        int64_t partner = 0; // a template id; 0: nobody
    };
    using Cells = std::vector<Cell>; // the bench, the field in the order in which it attacks, and the substitute
    static constexpr size_t BENCH = 8, FIELD = 9, SUBSTITUTE = BENCH + FIELD;

    Formation(); // as the player model has it

    const Cells& cells() const { return cells_; }
    std::vector<LineupEntry> lineup() const; // all open cells, also the empty ones

    // What speaks against a move: a text, or "" where that needs no words. The partners of the two cells change places.
    std::optional<std::string> refusal(size_t from, size_t to) const;
    void move(size_t from, size_t to);

  private:
    std::optional<std::string> fullness(size_t from, size_t to) const;
    std::optional<std::string> vipCondition(size_t from, size_t to) const;

    Cells cells_;
    int64_t lead_ = 0; // the main role, who always fights
};
