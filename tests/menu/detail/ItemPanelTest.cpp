/*
 * Checks the panel that describes an item and the icons that go with it. The first test sets up
 * the panel for items of many kinds and compares all its texts as one string, which Read joins
 * together. The second looks at which part of a sheet an icon shows and at its colour.
 */
#include "masterdata/LoadDataManager.h"
#include "menu/MenuFixture.h"
#include "menu/detail/ItemUIDataView.h"
#include "menu/detail/UI_EquipData.h"
#include "menu/detail/UI_EquipData_Delta.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/Text.h"
#include "platform/object/Utf.h"

namespace {

class ItemPanelTest : public MenuFixture {
protected:
    // Goes through Open on each call. Read calls this again after Setup, so the panel has to keep
    // what it was given.
    UI_EquipData& Panel() {
        Open(eMenu::Item);
        return m_play->Get<UI_EquipData>("panel_delta");
    }
    /// Returns all that a player reads on the panel, without the description.
    std::string Read() {
        std::string read;
        for (const Text* text : Panel().Owner().AllBelow<Text>(false)) {
            // The bar also follows the last text, so a panel with a single text reads "なし|".
            if (text->Owner().Name != "flavor" && !text->Get().empty()) read += Utf8(text->Get()) + "|";
        }
        return read;
    }
};

TEST_F(ItemPanelTest, ShowsWhatBelongsToEachKind) {
    // The sample party already has one, so the panel counts 3 of them. With m_counts_left it shows
    // one less, 2.
    Give(0, 2);
    Give(400);
    const int quartz_record = Give(403);
    const struct {
        eEqp m_kind;
        int m_id;
        bool m_is_record, m_counts_left;
        std::string m_read;
    } CASES[] = {
        {eEqp::Wpn, 8, false, false, "剣|ほむらの剣|所持数|0 / 99|攻撃力|+22|使える仲間|Lv.1/5|詳細|"},
        {eEqp::Wpn, 0, false, false, "剣|木の剣|所持数|3 / 99|攻撃力|+6|使える仲間|Lv.1/5|"},
        {eEqp::Wpn, 0, false, true, "剣|木の剣|所持数|2 / 99|攻撃力|+6|使える仲間|Lv.1/5|"},
        {eEqp::Wpn, ItemUIDataView::EQP_RELEASE_ID, false, false, "なし|"},
        {eEqp::Armr, 2, false, false,
         "防具|火守りの衣|所持数|0 / 99|防御力|+17|パッシブ|戦いの間、防御力+10%。|Lv.1/5|"},
        {eEqp::Armr, 0, false, false, "防具|旅の服|所持数|3 / 99|防御力|+4|Lv.1/5|"},
        {eEqp::Ring, 2, false, false, "指輪|むこうみずの指輪|所持数|0 / 99|攻撃力|+14|防御力|-5|"},
        {eEqp::Boots, 2, false, false, "ブーツ|長旅のブーツ|所持数|0 / 99|お金|+10%|経験値|+5%|"},
        {eEqp::Matl, -1, false, false, "なし|"},
        {eEqp::Psv, 0, false, false, "パッシブ|" + Utf8(LoadDataManager::Instance()->Psv_GetName(0)) + "|"},
    };
    for (const auto& [kind, id, is_record, counts_left, read] : CASES) {
        Panel().Setup(kind, id, false, is_record, counts_left);
        EXPECT_EQ(Read(), read);
        // The texts tell whether a button is due: it must exist just where the expected string
        // ends with its caption.
        EXPECT_EQ(Panel().GetDeltaBtn() != nullptr, read.ends_with("詳細|")) << read;
    }

    // A quartz's record is not its row, and skipping compares what the caller named.
    Panel().Setup(eEqp::Quartz, quartz_record, true, true);
    EXPECT_THAT(Read(), testing::HasSubstr("水の原石|所持数|1 / 99"));
    // The second Setup names the same record and may be skipped, so the count stays at 1 although
    // another one was given.
    Give(403);
    Panel().Setup(eEqp::Quartz, quartz_record, true, true);
    EXPECT_THAT(Read(), testing::HasSubstr("1 / 99"));
}

TEST_F(ItemPanelTest, IconsAreCellsOfTheirSheets) {
    auto& image = Object::Create("icon").Add<RawImage>();
    // A sheet has 8 by 8 cells, counted from the top left, while y runs upwards. Icon 63 is the
    // last cell, at x = 7 / 8 and the bottom row. Icon 70 is cell 70 - 64 = 6 of the next sheet,
    // at x = 6 / 8 and y = 7 / 8. A margin of 0.001 is added to y.
    ItemUIDataView::SetIconDataAtTexture(image, 63, {}, UserCacheManager::eIconType::Other);
    const std::shared_ptr<Texture> first_sheet = image.MainTexture();
    EXPECT_NEAR(image.TexRect().x, 0.875, 1e-5);
    EXPECT_NEAR(image.TexRect().y, 0.001, 1e-5);
    ItemUIDataView::SetIconDataAtTexture(image, 70, {}, UserCacheManager::eIconType::Other);
    EXPECT_NE(image.MainTexture(), first_sheet);
    EXPECT_NEAR(image.TexRect().x, 0.75, 1e-5);
    EXPECT_NEAR(image.TexRect().y, 0.876, 1e-5);

    ItemUIDataView::SetIcon(image, eItem_Type::Wpn, 0, 0);
    EXPECT_EQ(image.GetColor().a, 0);
    ItemUIDataView::SetIcon(image, eItem_Type::Wpn, 0, 1, true);
    EXPECT_EQ(image.GetColor(), ItemUIDataView::ICON_DARK);
}

}  // namespace
