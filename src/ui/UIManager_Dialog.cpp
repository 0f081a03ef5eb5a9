/*
 * Relays UIManager's dialog calls to the controllers for selection, list, system message and input
 * field, passing arguments and results through unchanged. The IsEnabled queries answer false while
 * their controller does not exist. The other relays use the pointer directly, so their controller
 * must exist before they are called. CloseEvtDialogs is the exception to plain relaying: it acts
 * on several dialogs at once and also hides the telop.
 */
#include "event/window/ListController.h"
#include "event/window/SelectController.h"
#include "event/window/SysMesController.h"
#include "platform/draw/Texture.h"
#include "ui/InputFieldManager.h"
#include "ui/UIManager.h"

// These functions forward to the dialogs' own controllers.

bool UIManager::Select_IsEnabled() const { return m_sel_ctrl && m_sel_ctrl->IsEnabled(); }

// The caller's share of the texture is moved on to the controller; the question and the choices go
// on by reference.
void UIManager::Select_Resister(bool _evt, const std::u16string& _ques, std::shared_ptr<Texture> _tex,
                                const Rect& _tex_rect, const std::vector<std::u16string>& _selects, bool _is_left) {
    m_sel_ctrl->Resister(_evt, _ques, std::move(_tex), _tex_rect, _selects, _is_left);
}

int UIManager::Select_InputProcess() { return m_sel_ctrl->InputProcess(); }

bool UIManager::List_IsEnabled() const { return m_list_ctrl && m_list_ctrl->isEnabled(); }

void UIManager::List_Register(const std::vector<std::u16string>& _title, const std::vector<int>& _block, int _now_pos) {
    m_list_ctrl->Register(_title, _block, _now_pos);
}

void UIManager::List_SetEnable(bool _enable) { m_list_ctrl->SetEnable(_enable); }
int UIManager::List_InputProcess() { return m_list_ctrl->MainProc(); }
int UIManager::List_Jump(int _block_p) const { return m_list_ctrl->Get_Jump_Event(_block_p); }
int UIManager::List_Back() const { return m_list_ctrl->Get_Init_Pos(); }

bool UIManager::SysMes_IsEnabled() const { return m_sysmes_ctrl && m_sysmes_ctrl->IsEnable(); }
// CloseEvtDialogs relies on this to tell event messages from the others.
bool UIManager::SysMes_IsEvtEnabled() const { return m_sysmes_ctrl && m_sysmes_ctrl->IsEvtEnable(); }

void UIManager::SysMes_Fad_Register(bool _fade_in, bool _fade_out, float _in_time, float _out_time) {
    m_sysmes_ctrl->Fad_Register(_fade_in, _fade_out, _in_time, _out_time);
}

void UIManager::SysMes_MultiText_Register(int _page_cnt) { m_sysmes_ctrl->MultiText_Register(_page_cnt); }

void UIManager::SysMes_MultiText_Register(int _page, const std::u16string& _text) {
    m_sysmes_ctrl->MultiText_Register(_page, _text);
}

void UIManager::SysMes_Icon_Register(int _id, eIconKind _type, const std::u16string& _text, bool _above) {
    m_sysmes_ctrl->Icon_Register(_id, _type, _text, _above);
}

void UIManager::SysMes_SetEvtEnable(bool _enable) { m_sysmes_ctrl->SetEvtEnable(_enable); }
void UIManager::SysMes_SetTextAlign(eSysMesAlign _align) { m_sysmes_ctrl->SetTextAlign(_align); }
void UIManager::SysMes_Register(const MessageOptions& _options) { m_sysmes_ctrl->Register(_options); }
void UIManager::SysMes_SetBtnSE(int _yes, int _no) { m_sysmes_ctrl->SetBtnSe(_yes, _no); }
void UIManager::SysMes_SetFilterEnable(bool _enable) { m_sysmes_ctrl->SetFilterEnable(_enable); }
// Sets the controller's flag directly and can only turn it on, as there is no argument for turning
// it off.
void UIManager::SysMes_SetHKBackBtnSkip() { m_sysmes_ctrl->m_hk_cross_btn_skip = true; }
bool UIManager::SysMes_InputProcess() { return m_sysmes_ctrl->InputProcess(); }
bool UIManager::SysMes_Finish(bool _run_yes, bool _run_no) { return m_sysmes_ctrl->Finish(_run_yes, _run_no); }

bool UIManager::InputField_IsEnabled() const { return m_input_field_ctrl && m_input_field_ctrl->IsEnabled(); }

// Each controller is tested for null on its own, so a missing one does not keep the rest from
// closing.
void UIManager::CloseEvtDialogs() {
    // A selection is reset only while its event state is on; one in use outside an event stays
    // open.
    if (m_sel_ctrl && m_sel_ctrl->IsEvtEnabled()) m_sel_ctrl->Initialize();
    // The list has no such test here: it is reset whether or not an event uses it, and so is the
    // input field.
    if (m_list_ctrl) m_list_ctrl->Initalize();
    if (SysMes_IsEvtEnabled()) m_sysmes_ctrl->Initialize();
    if (m_input_field_ctrl) m_input_field_ctrl->Initialize();
    // Hides the canvas at once, without the fade that Telop_Proc would run.
    Telop_SetEnable(false);
}
