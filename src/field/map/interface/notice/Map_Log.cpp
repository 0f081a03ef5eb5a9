/*
 * Shows the player's finds one at a time on a strip that slides in, stays and fades. Register
 * queues an entry and starts Proc_Async if it is not running. That task copies the front entry
 * into m_cur, fills the strip, then awaits Appear_Async and Stay_Async until the queue is empty.
 * BtnProc reads m_cur too, so a press concerns the find on show. While m_timer_stop is set, Delta
 * yields 0 and the strip stands still.
 */
#include "field/map/interface/notice/Map_Log.h"

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/tables/eTrsr_Ext.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "platform/interface/Button.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/Text.h"
#include "platform/object/Clock.h"
#include "ui/button/eButtonUniqueType.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(Map_Log)

using namespace LocaleTextNames;

namespace {

constexpr size_t TEMP_LEN = 10;
constexpr float STRIP_ADD_W = 200;
constexpr float MOVE_TIME = 0.2f, FAD_INT_TIME = 0.15f, WAIT_TIME = 4, NEXT_WAIT_TIME = 0.3f, FAD_OUT_TIME = 0.2f;
constexpr Color ITEM_COLOR = {0.37f, 0.99f, 0.27f}, PASSIVE_COLOR = {0.35f, 0.93f, 1}, MONEY_COLOR = {1, 0.92f, 0.016f};

}  // namespace

bool Map_Log::IsEnable() const { return m_log_btn->Owner().IsActive(); }

void Map_Log::Register(eTrsr trsr, int id, int cnt) {
    // The entry on show has already left the queue, so ten more can wait behind it. Further finds
    // are dropped from the log.
    if (m_temps.size() < TEMP_LEN) m_temps.push_back({trsr, id, cnt});
    // A new find also sets a log that a press had halted going again.
    m_timer_stop = false;
    if (!m_task) Start(m_task, Proc_Async());
}

void Map_Log::Stop() {
    m_task.Stop();
    // Without this the next Register would first play what was left over.
    m_temps.clear();
    m_log_btn->Owner().SetActive(false);
}

void Map_Log::HardKeyProc() {
    if (IsEnable()) PadShortcuts({{GamePadController::Key::Square, m_log_btn->Owner()}});
}

bool Map_Log::BtnProc(MapScene& _map, eButtonUniqueType _btn) {
    if (_btn != eButtonUniqueType::Map_Trsr || !IsEnable()) return false;
    m_timer_stop = true;
    CharacterManager::Instance()->Player_Stop();
    _map.Item_Register(m_cur.m_trsr, m_cur.m_id, true);
    return true;
}

float Map_Log::Delta() const { return m_timer_stop ? 0 : Clock::Delta(); }

Task Map_Log::Proc_Async() {
    m_log_btn->Owner().SetActive(true);
    while (!m_temps.empty()) {
        // Copied, since pop_front destroys the entry while BtnProc still needs it.
        m_cur = m_temps.front();
        m_temps.pop_front();
        if (m_cur.m_trsr == eTrsr::Gold) {
            ShowMoney(UTIL_GOLD_NAME_ID, m_gold_icon, MAP_TRSR_GOLD_ID);
        } else if (m_cur.m_trsr == eTrsr::Bill_Point) {
            ShowMoney(UTIL_POINT_NAME_ID, m_point_icon, MAP_TRSR_POINT_ID);
        } else {
            ShowItem();
        }
        AudioManager::Instance()->SE_Play(ConstantName::SE_GET_REWARD);
        co_await Appear_Async();
        co_await Stay_Async();
    }
    m_log_btn->Owner().SetActive(false);
}

Task Map_Log::Appear_Async() {
    // At 0 s the strip is shifted by its whole width and transparent; at 0.1 s it is halfway in
    // with alpha 0.67; it is opaque from 0.15 s. The test for the end comes after the drawing, so
    // the last pass leaves it exactly in place.
    for (float time = 0;; time += Delta()) {
        UIRect& strip = *m_log_btn->Get<UIRect>();
        Util_Extension::SetAnchoredPositionX(strip, Util::Map_Clamp(time, 0, MOVE_TIME, strip.Size().x, 0.0f));
        m_log_btn->Get<CanvasGroup>()->SetAlpha(std::min(1.0f, time / FAD_INT_TIME));
        if (time >= MOVE_TIME) break;
        co_yield -1;
    }
}

Task Map_Log::Stay_Async() {
    for (float left = WAIT_TIME; left >= 0; left -= Delta()) {
        // Checked in each frame: a find that arrives with 3 s left cuts the stay to 0.3 s, while
        // 0.1 s left stays 0.1 s.
        if (!m_temps.empty()) left = std::min(left, NEXT_WAIT_TIME);
        co_yield -1;
    }
    // Runs only with an empty queue. A find that arrives during the fade ends it, and Appear_Async
    // starts again from alpha 0.
    for (float left = FAD_OUT_TIME; left > 0 && m_temps.empty(); left -= Delta()) {
        m_log_btn->Get<CanvasGroup>()->SetAlpha(left / FAD_OUT_TIME);
        co_yield -1;
    }
}

void Map_Log::ShowItem() {
    const LoadDataManager& load = *LoadDataManager::Instance();
    const ItemUIDataView::eItemType kind = eTrsr_Ext::GetIconType(m_cur.m_trsr, m_cur.m_id);
    const int row = eTrsr_Ext::GetArrP(m_cur.m_trsr, m_cur.m_id);
    ItemUIDataView::SetIcon(*m_icon, kind, row);
    const std::u16string count = FillText(MAP_TRSR_CNT_FORMAT_ID, {{u"【数値】", m_cur.m_cnt}});
    if (m_cur.m_trsr == eTrsr::Psv) {
        SetTexts(load.Psv_GetName(row), PASSIVE_COLOR, count, load.Psv_GetFrontText(row));
    } else {
        const eItem_Type type = ItemUIDataView::GetSavType(kind);
        SetTexts(load.Item_GetName(type, row), ITEM_COLOR, count, load.Item_GetTrsrText(type, row));
    }
    // Undoes what ShowMoney has set, as both use the same strip.
    m_log_btn->Interactable = true;
    m_info->SetActive(true);
}

void Map_Log::ShowMoney(int _name_id, std::shared_ptr<Texture> _icon, int _text_id) {
    // The parameter is a copy of its own, so the move leaves the member's texture in place.
    m_icon->SetTexture(std::move(_icon));
    m_icon->SetTexRect({0, 0, 1, 1});
    m_icon->SetColor(Color());
    SetTexts(GetLocaleText(_name_id), MONEY_COLOR, u"",
             FillText(_text_id, {{u"【数値】", Util::ConvSeparator_1000(m_cur.m_id)}}));
    m_log_btn->Interactable = false;
    m_info->SetActive(false);
}

void Map_Log::SetTexts(const std::u16string& _name, Color _color, const std::u16string& _count,
                       const std::u16string& _text) {
    m_name->Set(FillText(MAP_TRSR_NAME_FORMAT_ID, {{u"【名前】", Util::ConvColorText(_name, _color)}}) + _count);
    m_text->Set(_text);
    UIRect& strip = *m_log_btn->Get<UIRect>();
    // The wider of both lines counts: 180 and 300 give 500. Both texts must be set before, and
    // Appear_Async takes its starting offset from this width.
    Util_Extension::SetSizeDeltaW(strip, std::max(m_name->PreferredWidth(), m_text->PreferredWidth()) + STRIP_ADD_W);
}
