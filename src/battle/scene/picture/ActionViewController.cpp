#include "battle/scene/picture/ActionViewController.h"

#include "app/base/Util_Extension.h"
#include "app/cache/UserCacheManager.h"
#include "battle/rules/BattleEnums.h"
#include "battle/scene/picture/eActView_Ext.h"
#include "menu/detail/ItemUIDataView.h"
#include "platform/draw/Sprite.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Image.h"
#include "platform/interface/RawImage.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"

COMPONENT(ActionViewController)

void ActionViewController::Setup(eBtl_ActView _e, int _val, int _val2) {
    Owner().SetActive(true);
    Owner().SetLast();
    m_text->Set(eActView_Ext::GetName(_e, _val, _val2));
    m_text->SetColor(eActView_Ext::GetColor(_e, _val));
    Util_Extension::UpdatePreferredSize(*m_text, true, false);
    SetIcon(_e, eActView_Ext::GetIcon(_e, _val));
    m_icon->Owner().SetActive(m_icon->MainTexture() != nullptr);
    m_icon_sub->SetSprite(eActView_Ext::GetSubIcon(_e, _val, _val2));
    m_icon_sub->Owner().SetActive(m_icon_sub->GetSprite() != nullptr);
    m_bar->RunLayout();
    SetAlpha(0);
}

void ActionViewController::SetIcon(eBtl_ActView _e, int _icon) {
    using eIconType = UserCacheManager::eIconType;
    m_icon->SetTexture(nullptr);
    if (_icon < 0) return;
    if (_icon < eActView_Ext::ACTION_VIEW_ICON_BUFF_KIND) {
        const eIconType set = _e == eBtl_ActView::AtkNormal_Eqp ? eIconType::Other : eIconType::Skl;
        return ItemUIDataView::SetIconDataAtTexture(*m_icon, _icon, {}, set);
    }
    const auto buf = static_cast<Util_Game::eBuf>(_icon - eActView_Ext::ACTION_VIEW_ICON_BUFF_KIND);
    if (const auto sprite = UserCacheManager::Instance()->GetBuffIcon(buf)) {
        m_icon->SetTexture(sprite->Tex);
        m_icon->SetTexRect(sprite->TexCoords());
    }
}

void ActionViewController::SetAlpha(float _alpha) { m_self_group->SetAlpha(_alpha); }

void ActionViewController::RequestFinish() {
    m_playing = false;
    Owner().SetActive(false);
}
