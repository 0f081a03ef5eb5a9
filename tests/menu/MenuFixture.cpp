/*
 * Starts the sample game, pins the table values that the tests rely on, and wraps input so that a
 * test goes on only when the menu has come to rest. Begin has to run first, because the other
 * steps act on the game that it puts into m_play. Open, Tap and Push end in Settle; LoadAutosave
 * leaves the menu and waits for the field instead.
 */
#include "menu/MenuFixture.h"

#include "app/base/ConstantName.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "platform/interface/Text.h"
#include "platform/object/Utf.h"
#include "ui/list/Btn_Scroll.h"
#include "ui/list/ScrollCustom.h"

namespace {

/// Numbers and names that the menu shows and the tests expect. Gear and skills may change theirs in the tables.
constexpr struct {
    std::string_view Table;
    int Row;
    std::string_view Column;
    int Value;
} KNOWN_NUMBERS[] = {
    {"WEAPON", 0, "value", 6},
    {"WEAPON", 4, "value", 14},
    {"WEAPON", 8, "value", 22},
    {"ARMOR", 0, "value", 4},
    {"ARMOR", 2, "value", 17},
    {"SKILL", 0, "SP", 0},
    {"SKILL", 4, "SP", 0},
    {"SKILL", 5, "SP", 20},
    {"SKILL", 8, "SP", 10},
    {"SKILL", 11, "SP", 12},
    {"BOOTS", 2, "effect.amount", 10},
};
constexpr struct {
    std::string_view Table;
    int Row;
    std::u16string_view Name;
} KNOWN_NAMES[] = {
    {"WEAPON", 0, u"木の剣"},
    {"WEAPON", 1, u"木の杖"},
    {"WEAPON", 2, u"布の手甲"},
    {"WEAPON", 3, u"竹の砲"},
    {"WEAPON", 4, u"鉄の剣"},
    {"WEAPON", 8, u"ほむらの剣"},
    {"ARMOR", 0, u"旅の服"},
    {"ARMOR", 1, u"革のよろい"},
    {"ARMOR", 2, u"火守りの衣"},
    {"ARMOR", 10, u"火なれの服"},
    {"RING", 2, u"むこうみずの指輪"},
    {"BOOTS", 2, u"長旅のブーツ"},
    {"QUARTZ", 0, u"火の原石"},
    {"QUARTZ", 1, u"火の結晶"},
    {"QUARTZ", 2, u"火の心"},
    {"QUARTZ", 3, u"水の原石"},
    {"QUARTZ", 7, u"風の原石"},
    {"QUARTZ", 12, u"つぶて石"},
    {"QUARTZ", 13, u"矢羽の石"},
    {"MATERIAL", 0, u"つゆのかけら"},
    {"MATERIAL", 32, u"底の石"},
    {"SKILL", 67, u"はじまりの風"},
    {"QUARTZ_BONUS", 0, u"たき火"},
    {"QUARTZ_BONUS", 1, u"大たき火"},
    {"QUARTZ_BONUS", 2, u"日々のけいこ"},
    {"QUARTZ_BONUS", 3, u"狩人の直感"},
    {"QUARTZ_BONUS", 4, u"四つの風"},
    {"STORY", 0, u"消えた灯り"},
    {"STORY", 1, u"湖のぬし"},
    {"MONSTER_ALBUM", 0, u"つゆだま"},
    {"MONSTER_ALBUM", 11, u"こがねのつゆ"},
};

}  // namespace

GameOptions MenuFixture::WholeParty() {
    using namespace Sample;
    return {.Flags = {ConstantName::FLG_TUTO_QUARTZ_EQP}, .Party = {AKI, MINAMO, KAGARI, IWAO}};
}

void MenuFixture::Begin(PlayOptions program, GameOptions game) {
    program.Pad = true;
    // Read before the options are moved into the game, since the moved-from string can't be relied
    // on afterwards.
    const bool is_japanese = program.Language == "ja";
    game.Program = std::move(program);
    // Replaces a game that an earlier Begin has left. The values below go into the tables of the
    // new one, so it has to be running by then.
    m_play.emplace(std::move(game)).WaitUntilFree();
    for (const auto& [table, row, column, value] : KNOWN_NUMBERS) {
        LoadDataManager::Instance()->Table(table).Set(row, column, value);
    }
    for (const auto& [table, row, name] : KNOWN_NAMES) {
        // A game in another language keeps the names of its own tables.
        if (is_japanese) LoadDataManager::Instance()->Table(table).Set(row, "name", std::u16string(name));
    }
}

// There may be no map scene, as on the title screen, so that is tested before the menu is asked
// for.
bool MenuFixture::IsMenuOpen() { return MapScene::Current() && MapScene::Current()->Menu_IsEnable(); }

MenuScene& MenuFixture::Menu() {
    // A mere question to Menu() therefore opens a closed menu. Conditions that wait for a menu to
    // close or to be opened by a script must test IsMenuOpen first.
    if (!IsMenuOpen()) m_play->OpenMenu();
    return *Game::Field().Menu_GetCtrl();
}

void MenuFixture::Open(eMenu screen) {
    // A menu that was just opened may show the wanted screen already; then there is no change to
    // start, only one to wait for.
    if (Menu().GetState() != screen) Menu().ChangeMenu(screen);
    Settle();
}

int MenuFixture::Give(int id, int count) { return Save().Item_Add(Save().Item_GetItemTypeAtID(id), id, count); }

void MenuFixture::Settle() {
    m_play->Step(20);  // buttons answer after they have moved
    // A closed menu counts as settled, since the input may have closed it. The order matters:
    // Menu() would open it again. A timeout is recorded as a failure, but the test goes on.
    EXPECT_TRUE(m_play->Until([&] { return !IsMenuOpen() || Menu().IsSettled(); }, 300));
}

void MenuFixture::Tap(std::string_view path) {
    m_play->Tap(path);
    Settle();
}

void MenuFixture::Push(Key key) {
    m_play->PushKey(key);
    Settle();
}

void MenuFixture::LoadAutosave() {
    Tap("btn_load");
    // One tap may not be enough to bring up the question, so the slot is tapped again, at most
    // twice in total.
    for (int taps = 0; taps < 2 && !m_play->Shows("check_space/window"); ++taps) Tap("slots/slot_0");
    m_play->Tap("check_space/window/buttons/yes");
    // Settle would also be content with a menu that is still open, so the closing is awaited by
    // itself.
    m_play->WaitFor("the menu to close", [&] { return !IsMenuOpen(); });
    m_play->WaitUntilFree();
}

std::vector<std::string> MenuFixture::Column(std::string_view content, std::string_view part) {
    std::vector<std::string> texts;
    for (const Ref<Btn_Scroll>& cell : m_play->Get<ScrollCustom>(content).GetAllScrollBtns()) {
        // Inactive cells are left out, so the result has only the rows that the list is using.
        if (cell->Owner().IsActive()) texts.push_back(Utf8(cell->Owner().Child(part)->Get<Text>()->Get()));
    }
    return texts;
}

void MenuFixture::Picture(const std::string& name) { m_play->Picture("build/pictures/menu_" + name + ".png"); }
