/*
 * Makes the sort key buttons, links them as a grid for the cursor, and shows which key and
 * direction are chosen. A button's place in m_btns is also its name, its select index and its
 * cursor slot. Setup appends to the buttons that exist, so Release has to come first when they are
 * to be made anew.
 */
#include "quartz/filter/SortNodeGroup.h"

#include "app/locale/LocaleTextNames.h"
#include "platform/asset/Template.h"
#include "platform/interface/Button.h"
#include "platform/interface/Image.h"
#include "ui/button/BtnSort.h"
#include "ui/button/ButtonDarkState.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"

COMPONENT(SortNodeGroup)

void SortNodeGroup::Setup(const std::vector<int>& _caption_ids, BtnConnector& _cursor) {
    for (const int caption_id : _caption_ids) {
        const int key = static_cast<int>(m_btns.size());
        Object& node = m_node_prefab->Make(&Owner());
        node.Name = std::to_string(key);
        m_btns.emplace_back(node.Get<BtnSort>())
            ->Setup(LocaleTextNames::GetLocaleText(caption_id), BTN_GRP_UNIQUE, key);
    }
    DirectionalLayoutGroupCustom& layout = *Get<DirectionalLayoutGroupCustom>();
    layout.RunLayout();
    LinkCursor(_cursor, layout.m_constraint_count);
}

void SortNodeGroup::LinkCursor(BtnConnector& _cursor, int _columns) const {
    const int count = static_cast<int>(m_btns.size());
    _cursor.Register_BtnLength(count);
    for (int key = 0; key < count; ++key) {
        const BtnSort& btn = *m_btns[static_cast<size_t>(key)];
        const int column = key % _columns;
        _cursor.Register_Btn(key, btn.Get<Button>(), BtnConnector::ATTACH_INIT, true, btn.Owner().Child("guide"));
        // With 5 buttons in 3 columns, up from key 1 leads to the last key, 4, and down from key 4
        // leads to 4 % 3 = 1. Left and right don't wrap: they get -1 at the edge of a row and
        // after the last button.
        _cursor.Register_Btn_MoveID(key, key < _columns ? count - 1 : key - _columns,
                                    key + _columns < count ? key + _columns : column, column > 0 ? key - 1 : -1,
                                    column + 1 < _columns && key + 1 < count ? key + 1 : -1);
    }
}

void SortNodeGroup::Release() {
    // The exchange empties m_btns before the first button is destroyed, so IsBuilt is already
    // false by then.
    for (const Ref<BtnSort>& btn : std::exchange(m_btns, {})) btn->Owner().DestroyNow();
}

void SortNodeGroup::BtnSwitch(int _key) {
    using enum ButtonDarkState::eState;
    for (const Ref<BtnSort>& btn : m_btns) {
        // A key that matches no button darkens them all.
        btn->Get<ButtonDarkState>()->ChangeState(btn->SelectIndex == _key ? Def : Dark, true);
    }
}

void SortNodeGroup::BtnSwitchSprite(bool _is_asc) {
    for (const Ref<BtnSort>& btn : m_btns) {
        btn->Owner().Child("order")->Get<Image>()->SetSprite(m_order_sprites.at(_is_asc ? 0 : 1));
    }
}
