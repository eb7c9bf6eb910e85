// The row of dots under a paged list: one for each page, the current one lit. A tap asks the screen for that page; the
// screen says where its list has come to with setCurrentPage(). Placed by its centre.
#pragma once

#include "base/lib/Common.h"
#include "engine/menu.h"

class UiPageBar : public Node {
  public:
    static Ref<UiPageBar> create(int currentPage, int totalPages, std::function<void(int page)> onPageChange);

    void setCurrentPage(int page); // one that does not exist changes nothing
    int getCurrentPage() const { return current_; }
    int getTotalPage() const { return total_; }
    // Keeps the number of dots that it was made with; with more pages they show them in groups.
    void setTotalPage(int total);
    void showPage(int page);                        // lights its dot and asks for it
    void setSpaceX(float space) { space_ = space; } // between dots, from the next setTotalPage() on

  protected:
    void cleaned() override { onPageChange_ = nullptr; }

  private:
    void initBar();
    void selectPage(int page);

    int current_ = 1, total_ = 1;
    int mostPage_ = 1; // dots in a group
    int group_ = 0;    // the one that shows, from 0
    float space_ = 10;
    std::vector<Ref<engine::MenuItem>> dots_;
    engine::Callback<void(int)> onPageChange_;
};
