/*
 * Announces progress in story and quests on a row of tags that fades in, rests and fades out.
 * Proc_Async collects the lines through TakeNews, fills one child per line through SetTag, and
 * hides the whole row at the end. Map_Tag runs it as a task and calls Hide when it stops that
 * task.
 */
#include "field/map/interface/notice/QuestTags.h"

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/base/Util_Extension.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "menu/detail/ItemUIDataView.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/Text.h"
#include "platform/object/TimedChange.h"
#include "savedata/SaveDataManager.h"

COMPONENT(QuestTags)

namespace {

constexpr float QST_FAD_TIME = 0.15f, QST_SHOW_TIME = 2, QST_RECT_COR_SIZE_W = 150;
constexpr int QST_ICON = 56;

}  // namespace

void QuestTags::Hide() { Owner().SetActive(false); }

std::vector<std::u16string> QuestTags::TakeNews() {
    using namespace LocaleTextNames;
    const LoadDataManager& load = *LoadDataManager::Instance();
    SaveDataManager& save = *SaveDataManager::Instance();
    std::vector<std::u16string> news;
    const auto add = [&](int text_id, const std::u16string& name) {
        news.push_back(FillText(text_id, {{u"【名前】", name}}));
    };
    // A negative row means no news of that kind. Each kind gives at most one line, and the order
    // here is the order of the tags.
    if (const int p = save.Story_GetNewReleaseP(); p >= 0) add(MAP_LOG_STORY_RELEASE_ID, load.Story_GetName(p, false));
    if (const int p = save.Qst_GetNewReleaseP(); p >= 0) add(MAP_LOG_QST_NEW_RELEASE_ID, load.Qst_GetName(p));
    if (const int p = save.Qst_GetNewClearP(); p >= 0) add(MAP_LOG_QST_NEW_CLEAR_ID, load.Qst_GetName(p));
    return news;
}

void QuestTags::SetTag(Object& _tag, const std::u16string& _text) {
    Text& text = *_tag.Child("text")->Get<Text>();
    text.Set(_text);
    // The text has to be set first, because the width follows from it: a text 240 wide makes a tag
    // of 390.
    Util_Extension::SetSizeDeltaW(*_tag.Get<UIRect>(), text.PreferredWidth() + QST_RECT_COR_SIZE_W);
    ItemUIDataView::SetIconDataAtTexture(*_tag.Child("icon")->Get<RawImage>(), QST_ICON, Color(),
                                         UserCacheManager::eIconType::Other);
}

Task QuestTags::Proc_Async() {
    const std::vector<std::u16string> news = TakeNews();
    // Without news the object stays inactive and no sound plays.
    if (news.empty()) co_return;
    Owner().SetActive(true);
    for (int slot = 0; slot < Owner().ChildCount(); ++slot) {
        Object& tag = *Owner().ChildAt(slot);
        // With two lines, slots 0 and 1 are switched on and slot 2 off, which also clears tags
        // left from an earlier run. The test below keeps the index inside the list.
        tag.SetActive(slot < std::ssize(news));
        if (tag.IsActive()) SetTag(tag, news[static_cast<size_t>(slot)]);
    }
    AudioManager::Instance()->SE_Play(ConstantName::SE_QUEST_NOTIFICATION);
    co_await TimedChange(QST_FAD_TIME, [this](float rate) { Get<CanvasGroup>()->SetAlpha(rate); });
    // Together with both fades the row shows for about 2.3 seconds.
    co_await WaitSeconds(QST_SHOW_TIME);
    co_await TimedChange(QST_FAD_TIME, [this](float rate) { Get<CanvasGroup>()->SetAlpha(1 - rate); });
    Hide();
}
