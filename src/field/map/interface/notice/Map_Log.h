#pragma once

#include <deque>
#include <memory>
#include <string>

#include "masterdata/MasterEnums.h"
#include "platform/object/Component.h"

class Button;
class MapScene;
class RawImage;
class Text;
class Texture;
enum class eButtonUniqueType;

/// The pickup log, which slides in at the edge of the screen with what a chest has given. Further finds queue behind
/// it and cut its stay short. A press on it opens the item window.
class Map_Log : public Component {
public:
    /// `id` is a global item id, a passive skill's id, or the amount of gold or points.
    void Register(eTrsr trsr, int id, int cnt);
    void HardKeyProc();
    /// Returns true when `_btn` is its own button. The log then stands still until TimerStopOff.
    bool BtnProc(MapScene& _map, eButtonUniqueType _btn);
    void TimerStopOff() { m_timer_stop = false; }
    /// Hides it and empties the queue.
    void Stop();
    bool IsEnable() const;

private:
    struct sEntry {
        eTrsr m_trsr = eTrsr::None;
        int m_id = -1, m_cnt = 0;
    };

    float Delta() const;
    Task Proc_Async();
    Task Appear_Async();
    /// Stays, then fades out. Ends early when another entry is waiting.
    Task Stay_Async();
    void ShowItem();
    void ShowMoney(int _name_id, std::shared_ptr<Texture> _icon, int _text_id);
    void SetTexts(const std::u16string& _name, Color _color, const std::u16string& _count, const std::u16string& _text);

    Ref<Button> m_log_btn;  // the strip that slides; active while it shows
    Ref<RawImage> m_icon;
    Ref<Text> m_name, m_text;
    Ref<Object> m_info;
    std::shared_ptr<Texture> m_gold_icon, m_point_icon;
    FIELDS(m_log_btn, m_icon, m_name, m_text, m_info, m_gold_icon, m_point_icon)

    std::deque<sEntry> m_temps;
    sEntry m_cur;
    TaskRef m_task;
    bool m_timer_stop = false;
};
