#pragma once

#include "module/EventData.h"
#include "uiComponent/View.h"

class IEventTab;

/// The activities: a row of icons, and below it one page for each, side by side. The skills whose chips can
/// be won come last.
class EventScene : public Scene {
public:
    EventScene();

    /// Shows the page of this class, the first one where there is none.
    static void open(std::string_view className);
    /// The place of the first page of this class, or 0.
    static int getPageByType(std::string_view className);
    /// Builds all pages anew and shows this one.
    void turnTo(int page);
    void turnTo(std::string_view className);

    bool pageTurned(int page) override;

    void kill() override;

protected:
    void shown() override;
    void hidden() override { awaited_.reset(); }

private:
    void setIcon();
    void addPage(const EventData::Page& entry, int index);
    /// Below a window a page becomes the current one only when that is gone.
    void tellPage();

    std::shared_ptr<ScrollContainer> icons_, pages_;
    rt::Point firstIcon_;
    double pitch_ = 0;
    std::optional<int> turned_;
    /// While the list of activities is on its way: the class of the page that it shall open on, or "".
    std::optional<std::string> awaited_;
};
