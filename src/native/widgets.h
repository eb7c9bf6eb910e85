// The native widgets by the names the game calls. Each is a node of the scene.
#pragma once

#include "engine/editBox.h"
#include "engine/scroll.h"
#include "engine/sprite.h"

namespace native {

using engine::Ref;

// A modal layer: from check() on, what is in it takes touches ahead of everything beneath, and nothing reaches that.
class ZQPopupLayer : public engine::Layer {
  public:
    static Ref<ZQPopupLayer> create();
    void check(); // again after adding or replacing controls

  protected:
    void entered() override;
    void exited() override;
};

class ZQPopupManage {
  public:
    static ZQPopupManage& share();
    int count() const; // the touch-priority base of the newest popup; lower for each one that is open

  private:
    friend class ZQPopupLayer;
    int open_ = 0;
};

// A row or a cell of a ZQDataList; its tag names it.
class ZQDataListItem : public engine::Node {
  public:
    static Ref<ZQDataListItem> create();
};

class ZQDataList : public engine::PagedList {
  public:
    static Ref<ZQDataList> create(engine::Size view, engine::Size cell, bool paged);
    void setVerticalFillOrder(bool topDown) { setTopDown(topDown); }
    void setScreenScale(float) {} // touches follow the scale of the holding layer by themselves
    void addDataItem(Ref<engine::Node> item) { addItem(std::move(item)); }
    void reloadData() { reload(); }
    void removeAll() { removeAllItems(); }
    void setListItemSize(float width, float height) { setCellSize({width, height}); }
    void setUsePage(bool paged) { setPaged(paged); }
    void trunPage(int page) { turnTo(page); }
    int getPageIndex() const { return page(); }
    void addEventPageLoad(std::function<void(int page)> handler) { onPage(std::move(handler)); }
    void removeEventPageLoad() { onPage(nullptr); }
    void addEventItemTouch(std::function<void(ZQDataList& list, engine::Node& item)> handler);
    void removeEventItemTouch() { onItemTap(nullptr); }
};

class ZQList : public engine::ScrollArea {
  public:
    static Ref<ZQList> create(engine::Size view);
    void setScreenScale(float) {}
    engine::Node& getContainer() { return container(); }
    void addContent(Ref<engine::Node> content); // into the container, which takes its size
};

class ZQGraySprite : public engine::Sprite {
  public:
    static Ref<ZQGraySprite> create(const std::string& path);
};

class ZQTextField : public engine::EditBox {
  public:
    static Ref<ZQTextField> create(const std::string& text, const std::string& placeholder, float fontSize);
    void setAreaSize(float width, float height) { setContentSize(engine::Size{width, height}); }
    void setInputMaxLength(int characters) { setMaxLength(characters); }
    const std::string& getInputText() const { return text(); }
    void setInpuntText(const std::string& text) { setText(text); }
};

} // namespace native
