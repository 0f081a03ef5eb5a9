/*
 * Connects the scene with the shop's controller: Shop_Initialize hands it two callbacks, and the
 * other methods pass calls on.
 */
#include "app/cache/UserCacheManager.h"
#include "field/map/MapScene.h"
#include "menu/shop/ShopUIController.h"

void MapScene::Shop_Initialize() {
    // Both callbacks hold this scene's pointer, so they must not be called once the scene is gone.
    const auto show_interface = [this](bool show) {
        m_ui_show_cancel = !show;
        if (show) return UI_ShowProc(false, false);
        UI_HideProc(false, false);
    };
    m_shop_ctrl->Initialize(show_interface, [this] {
        Tag_Register(UserCacheManager::m_map_data_p, false, true, true);
        Tag_Proc();
    });
}

void MapScene::Shop_ProcStart(int _index) { m_shop_ctrl->ProcStart(*this, _index); }
bool MapScene::Shop_Proc() { return m_shop_ctrl->InputProc(); }
bool MapScene::Shop_IsEnable() const { return m_shop_ctrl->IsEnable(); }
