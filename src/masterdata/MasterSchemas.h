#pragma once

#include "masterdata/MasterSchema.h"

/// All static tables, in the order in which the start-up loads them. MasterSchema.h says how columns are written.
/// References name what a number must exist in; the table compiler knows them.
namespace MasterSchemas {

using enum eMasterForm;

// clang-format off

/// The numbers of the battle formulas, by `eConstant`. Each is a / b * c.
inline constexpr MasterSchema CONSTANT(nullptr, {.File = "CONSTANT", .Opcode = 507}, "a b=1 c");
/// One row for each level. need is the experience to the next one; on a dungeon floor an enemy of that level gives
/// need / (enemies * battles).
inline constexpr MasterSchema EXP(&CONSTANT, {.File = "EXP", .Opcode = 513, .FirstKey = 1}, "need:i enemies=1 battles=1");
/// What a level adds, as rows that characters and enemies choose for each status.
inline constexpr MasterSchema GROW(&EXP, {.File = "GROW", .Opcode = 516, .Form = Block, .FirstKey = 1, .Block = "characters"}, "HP AT DF SPD");
inline constexpr MasterSchema GROW_ENEMY(&GROW, {.File = "GROW", .Opcode = 516, .Form = Cnt, .FirstKey = 1, .Block = "enemies"}, "HP AT DF SPD");

/// The party. kind 0 fights. growth1 to 3 are the rows of GROW that add to HP, AT and DF; nothing reads growth4, since
/// speed runs from SPD_first at level 1 to SPD_last at 99. aiN are as for ENEMY. gear1 and gear2 are the weapon and armour
/// at joining, and goodN marks the weapon categories that the character can wear. With steps the body moves forward by
/// step before it acts; wait and time are milliseconds. Nothing reads parts.
inline constexpr MasterSchema CHARA_STATUS(&GROW_ENEMY, {.File = "CHARA_STATUS", .Opcode = 506},
    "name:S kind element@element level=1 HP AT DF SPD_first SPD_last CR CR_AT split dodge SP SP_heal exp=100 "
    "growth@growth*4 ai=1*5 gear=-1@item*4 attack@skill effect:S parts:S scale=100 good:B*4 steps:B step wait time");
/// Who learns which skill. value is the level, material (counted from 0) or flag that learned_by asks for. From lost_level
/// on a skill learned by level is gone. Nothing reads sort, lost_kind, fixed and fixed_flag.
inline constexpr MasterSchema CHARA_SKL(&CHARA_STATUS, {.File = "CHARA_SKL", .Opcode = 505, .Form = Seq},
    "id character=-1@character skill=-1@skill sort learned_by@way_to_learn value lost_kind lost_level fixed:B fixed_flag");
/// Conditions for the rules of ACT_CHR and ENEMY: `condition` with `value` must hold for `target`.
inline constexpr MasterSchema ACT_FLG(&CHARA_SKL, {.File = "ACT_FLG", .Opcode = 501}, "target@target condition=1@battle_condition value");
/// What an ally does first in auto mode: the usable skill of the highest priority whose condition holds. If there is none,
/// auto mode chooses freely, but not a skill whose forbidden condition holds.
inline constexpr MasterSchema ACT_CHR(&ACT_FLG, {.File = "ACT_CHR", .Opcode = 500, .Form = Seq},
    "character@character forbidden@condition condition@condition skill@skill priority target@target");

/// growth1 to 4 (HP, AT, DF, SPD) replace the statuses on dungeon floors: a row of GROW, and a percentage of it.
/// resist6 is the percentage against all debuffs, 7 to 11 against sleep, silence, poison, bombs and heal block; nothing
/// reads 1 to 5. Nothing reads ai1. ai2 of 1, 2 or 3 heals from 30, 50 or 70 % of the HP down, and 4 never heals. ai3 and
/// ai4 of 1, 2, 3 or 4 assist and hinder in 0, 30, 60 or 100 % of the turns. The higher ai5, the likelier the weakest
/// target is attacked. skillN.use is a `Chr_Root::eSkl_UseFlg`, actN are rules like those of ACT_CHR.
/// releases is the album entry that meeting it opens. x, y and scale are hundredths. Nothing reads drop_passive and
/// drop_passive_rate.
inline constexpr MasterSchema ENEMY(&ACT_CHR, {.File = "ENEMY", .Opcode = 511},
    "album=-1@album level=1 name:S element@element growth( percent=100 row@enemy_growth )*4 HP:i AT:i DF:i SPD:i CR "
    "CR_AT split dodge drop=-1@item drop_rate drop_min=1 drop_max=1 drop_shrink=100 drop_shrinks:B "
    "drop_passive=-1@passive drop_passive_rate exp:i gold:i resist*11 attack@skill attack_motion=4 skill( id=-1@skill "
    "use@enemy_skill_use use_value=100 forbidden@condition motion=4 )*4 passive=-1@passive*5 effect:S x:i y:i scale=100 ai=1*5 boss:B "
    "quest:B releases=-1@album act( condition@condition skill@skill target@target priority )*3");
/// The pages of the monster album; album is the place in its list.
inline constexpr MasterSchema MONSTER_ALBUM(&ENEMY, {.File = "MONSTER_ALBUM", .Opcode = 512, .Form = Seq},
    "id album=-1 name:S element@element drop=-1@item place:S flavor:S effect:S x:i y:i scale=100");

// All items: album is the place in lists, sell -1 forbids selling, limit is the most that the bag holds, chest the text
// of the pickup log. Nothing reads category, dropped and sort.
#define MASTER_ITEM_FRONT "album name:S "
#define MASTER_ITEM_BACK "type:S buy:i sell:i=-1 dropped limit=99 flavor:S chest:S icon sort*2 "
#define MASTER_ITEM_HEAD MASTER_ITEM_FRONT "value category " MASTER_ITEM_BACK
#define MASTER_ITEM_EFFECTS "effect( kind@item_effect type amount )*2"
/// gold and values are price and value of the four upgrade steps. With change the panel offers the details of the skill.
/// Nothing reads special and replaced.
inline constexpr MasterSchema WEAPON(&MONSTER_ALBUM, {.File = "WEAPON", .Opcode = 520},
    MASTER_ITEM_HEAD "skill=-1@skill special:S replaced:S gold:i*4 values:i*4 weapon@weapon_category change:B");
/// gold and values are as for weapons.
inline constexpr MasterSchema ARMOR(&WEAPON, {.File = "ARMOR", .Opcode = 521, .FirstKey = 100},
    MASTER_ITEM_HEAD "passive=-1@passive gold:i*4 values:i*4");
/// Rings and boots have two effects each (`eItemEff`, its sub type, the amount).
inline constexpr MasterSchema RING(&ARMOR, {.File = "RING", .Opcode = 522, .FirstKey = 200}, MASTER_ITEM_HEAD MASTER_ITEM_EFFECTS);
inline constexpr MasterSchema BOOTS(&RING, {.File = "BOOTS", .Opcode = 544, .FirstKey = 300}, MASTER_ITEM_HEAD MASTER_ITEM_EFFECTS);

/// A quest is listed by name and text from the flag release on, is done with clear, and paid with reward. Nothing reads the
/// other columns: the script that sets reward pays.
inline constexpr MasterSchema QUEST(&BOOTS, {.File = "QUEST", .Opcode = 534, .Script = "ACCESSORY"},
    "name:S gold:i size:S map:S text:S release@flag clear@flag reward@flag condition value effect:S x y scale=100 "
    "hint:S item=-1@item lost@flag warning lost_enable:B");

// The dungeon floors. Loot lists hold rows of their item kind, passive skills or characters.
#define MASTER_FLOOR(previous, form, block) &previous, {.File = "FLOOR", .Opcode = 540, .Form = form, .Block = block, .Script = "ACCESSORY"}
/// From a row's floor on, enemy and boss are the levels that enemies would have on floor 1; each floor adds one.
inline constexpr MasterSchema FLOOR_LEVEL(MASTER_FLOOR(QUEST, Floor, "levels"), "floor enemy boss");
/// Each area lasts five floors, and is painted with the row of TILE_SET that has its number. Nothing reads tiles.
inline constexpr MasterSchema FLOOR_AREA(MASTER_FLOOR(FLOOR_LEVEL, FloorMarked, "areas"),
    "boss@encounter enemy@encounter tiles@tiles map@map");
/// One row for each `ROGUE_OBJ_TYPE_`: the percentage of floors that have some, and how many (from min to below max).
inline constexpr MasterSchema FLOOR_OBJECT(MASTER_FLOOR(FLOOR_AREA, FloorMarked, "objects"), "rate max min");
/// How often a chest holds a weapon, armour, a ring or a material. In the lists below, rate is a weight, normal and rare
/// name the chests, from and to the floors. trend 0 favours the first floors, 2 the last ones, and 1 neither.
inline constexpr MasterSchema FLOOR_LOOT(MASTER_FLOOR(FLOOR_OBJECT, FloorMarked, "loot"), "weight");
inline constexpr MasterSchema FLOOR_WEAPON(MASTER_FLOOR(FLOOR_LOOT, FloorMarked, "weapons"), "id@weapon rate=1 normal:B=1 rare:B=1 from=1 to=999");
inline constexpr MasterSchema FLOOR_ARMOR(MASTER_FLOOR(FLOOR_WEAPON, FloorMarked, "armour"), "id@armour rate=1 normal:B=1 rare:B=1 from=1 to=999");
inline constexpr MasterSchema FLOOR_RING(MASTER_FLOOR(FLOOR_ARMOR, FloorMarked, "rings"), "id@ring rate=1 normal:B=1 rare:B=1 trend=1");
inline constexpr MasterSchema FLOOR_MATERIAL(MASTER_FLOOR(FLOOR_RING, FloorMarked, "materials"), "id@material rate=1 normal:B=1 rare:B=1 trend=1");
inline constexpr MasterSchema FLOOR_PASSIVE(MASTER_FLOOR(FLOOR_MATERIAL, FloorMarked, "passives"), "id@passive rate=1 trend=1");
inline constexpr MasterSchema FLOOR_ALLY(MASTER_FLOOR(FLOOR_PASSIVE, FloorMarked, "allies"), "id@character rate=1 trend=1");
inline constexpr MasterSchema FLOOR_JOB(MASTER_FLOOR(FLOOR_ALLY, FloorMarked, "jobs"), "id rate=1 trend=1");
inline constexpr MasterSchema FLOOR_SIZE(MASTER_FLOOR(FLOOR_JOB, Floor, "sizes"), "floor rooms_min rooms_max width height");
/// encounters is the most random battles on one floor. Nothing reads map and location.
inline constexpr MasterSchema FLOOR_EXIT(MASTER_FLOOR(FLOOR_SIZE, Single, "exit"), "map@map location encounters");
/// What the dungeon generator paints with: a row for each area, and the last one for the last floor. tiles, fixed and
/// animated are the numbers of patterns, of small things that keep still and of those that move.
inline constexpr MasterSchema TILE_SET(&FLOOR_EXIT, {.File = "TILE_SET", .Opcode = 542, .Form = Seq, .Script = "ACCESSORY"},
    "id resource:S tiles fixed animated speed");

/// quartz is an `eQuartz_Category`: the effects of status quartz are `eItemEff`, those of the others skills. level is
/// the highest one, need_exp the sum that leads there, gives_exp the worth as a material.
inline constexpr MasterSchema QUARTZ(&TILE_SET, {.File = "QUARTZ", .Opcode = 523, .FirstKey = 400},
    MASTER_ITEM_FRONT "element@element value category quartz " MASTER_ITEM_BACK
    "effect( kind=-1 type amount )*2 growth=-1@quartz_growth level=1 rarity=1 need_exp:i gives_exp:i place=1@quartz_place locked:B "
    "unique:B");
/// What each of the levels 2 to 10 adds to a quartz. Nothing reads kind.
inline constexpr MasterSchema QUARTZ_GROW(&QUARTZ, {.File = "QUARTZ_GROW", .Opcode = 543}, "kind step( effect@item_effect type amount )*9");
/// Set bonuses. Each condition asks for `need` worn pieces whose `what` (`eQuartzBonus_Flag`) is `value`.
/// Nothing reads type.
inline constexpr MasterSchema QUARTZ_BONUS(&QUARTZ_GROW, {.File = "QUARTZ_BONUS", .Opcode = 545},
    "album kind rank name:S type option( effect@item_effect type amount )*2 condition( what=-1 value=-1 need )*5");
/// The effect of each held material counts for the whole party, with dungeon only on dungeon floors.
inline constexpr MasterSchema MATERIAL(&QUARTZ_BONUS, {.File = "MATERIAL", .Opcode = 524, .FirstKey = 600},
    MASTER_ITEM_FRONT "category " MASTER_ITEM_BACK "effect@item_effect amount dungeon:B");

/// calc with its values is the main effect, effectN follow it. shown and showN are what is drawn, follow is a skill that
/// comes right after. With showN.miss effectN also follows a miss. auto lets auto mode use it, and motion is the action of the body.
/// Nothing reads special and shown_power.
inline constexpr MasterSchema SKILL(&MATERIAL, {.File = "SKILL", .Opcode = 519},
    "name:S SP use=1@battle_condition use_value type@skill_type calc@skill_effect value*3 power_status power_percent hits=1 "
    "element@element hit_rate=100 range@skill_range pierce=-1 pierce_condition=1@battle_condition pierce_value "
    "pierce_target CR no_dodge:B effect( kind@skill_effect target@target condition=1@battle_condition condition_value "
    "condition_target@target target_type rate turns value1:i value2:i value3:i power_status power_percent )*2 "
    "shown=-1@effect drawing show( effect=-1@effect drawing delay miss:B )*2 follow=-1@skill "
    "follow_condition=1@battle_condition follow_value follow_name:B icon text:S special:S follow_wait shown_power "
    "suffix:S added_hits:B reset_targets:B auto:B=1 motion=6 black_out");
/// A passive is tested at its timing, and fires when its conditions hold (combine: 0 both, 1 either, 2 the first).
/// count limits the uses in a battle. A lasting effect adds up with duplicate, and ends with remove once the passive no
/// longer applies. silent hides the label. Nothing reads album, situation, SP and sort.
inline constexpr MasterSchema PASSIVE(&SKILL, {.File = "PASSIVE", .Opcode = 518},
    "album name:S timing@passive_timing timing_value condition( target@target target_type kind=1@battle_condition "
    "value )*2 combine count cool_time effect( kind@skill_effect target@target rate turns value1:i value2:i value3:i "
    "power_status power_percent duplicate:B remove:B shown=-1@effect once:B delay )*2 text:S icon once:B asleep:B "
    "situation:B SP sort=-1*3 silent:B black_out");

/// The parties of enemies. One row of a group is picked by weight; each enemy comes with its rate. The steps between two
/// fights are those of the group's first row. exp and gold are percentages. Nothing reads alive.
inline constexpr MasterSchema ENCOUNT(&PASSIVE, {.File = "ENCOUNT", .Opcode = 510, .Form = Seq},
    "group number weight=1 flag@flag skip_flag@flag enemy( id=-1@enemy rate=100 alive:B )*5 "
    "background=-1@battle_background music@music result_music@music steps_min steps_max escape@escape_rule exp=100 gold=100 "
    "begin=-1@battle_event begin_off@flag end=-1@battle_event end_off@flag");
/// Where a group of ENCOUNT is met, in cells. The off flags switch the area off; itemN drop there after any victory.
inline constexpr MasterSchema ENC_LIST(&ENCOUNT, {.File = "ENC_LIST", .Opcode = 509, .Form = Seq},
    "map@map group@encounter terrain@terrain x y w h background=-1@battle_background off@flag*3 begin=-1@battle_event "
    "begin_off@flag end=-1@battle_event end_off@flag menu=-1@menu_background item( id=-1@item min=1 max=1 rate )*5");
/// Numbers for the scripts of ev_battle.
inline constexpr MasterSchema BTL_EVT(&ENC_LIST, {.File = "BTL_EVT", .Opcode = 503, .Form = Seq}, "id script:S");
/// Battle backgrounds: layer1 lies behind the fighters, layer2 is the front picture. Nothing reads anchor.
inline constexpr MasterSchema BTL_BG(&BTL_EVT, {.File = "BTL_BG", .Opcode = 502, .Form = Seq},
    "id layer( picture effect=-1@effect anchor=4 flag@flag )*2");
/// Lines of the battle log by `eBtlLog_Act` and the sign of the number; quick is the short caption.
inline constexpr MasterSchema BTL_LOG_ACT(&BTL_BG, {.File = "BTL_LOG", .Opcode = 504, .Block = "actions"},
    "action sign red=255 green=255 blue=255 text:S quick:S");
/// Lines for a buff (its `eBuf` plus 1) when it is taken, ends and works.
inline constexpr MasterSchema BTL_LOG_BUF(&BTL_LOG_ACT, {.File = "BTL_LOG", .Opcode = 504, .Block = "buffs"},
    "buff sign red=255 green=255 blue=255 text:S*3");
/// The camp behind the pause menu: light1 shines on the picture, light2 on the figures.
inline constexpr MasterSchema MENU_BG(&BTL_LOG_BUF, {.File = "MENU_BG", .Opcode = 546, .Form = Seq},
    "id picture light( on:B red green blue power:i )*2");
/// Effects by number: the file, its action, and its size and layer on a map and in a battle.
inline constexpr MasterSchema EFFECT(&MENU_BG, {.File = "EFFECT", .Opcode = 508},
    "address:S action speed:F=100 loop:B field_scale:M=100 battle_scale:T=100 depth:B layer order aspect:B minimap:B");
/// soldN says whether shop N - 1 sells the item.
inline constexpr MasterSchema SHOP(&EFFECT, {.File = "SHOP", .Opcode = 526, .Form = Marked}, "item@item sold:B*16");
/// Chests, by the treasure group of their map. closed and opened are actions of the chest's sheet. For gold and points
/// the amount is in item.
inline constexpr MasterSchema TREASURE(&SHOP, {.File = "TREASURE", .Opcode = 525},
    "group x y w=1 h=1 closed opened closed_hidden:B opened_hidden:B kind@treasure_kind item:i count=1 icon=-1");
/// The warp list; a place is offered once its flag is on.
inline constexpr MasterSchema WARP(&TREASURE, {.File = "WARP", .Opcode = 538}, "order name:S flag@flag map@map location icon");
/// The story log; an entry is listed by name and text once its flag is on. Nothing reads the other columns.
inline constexpr MasterSchema STORY(&WARP, {.File = "STORY", .Opcode = 535, .Form = Seq},
    "id sort type name:S text:S flag@flag clear@flag reward reward_id:i count");
/// Hints, picked by weight among those whose flag holds. No screen shows any.
inline constexpr MasterSchema TIPS(&STORY, {.File = "TIPS", .Opcode = 536, .Form = Cnt}, "flag@flag weight=1 text:S");
/// Warnings for the question about escaping: the last one whose flag holds. The question doesn't show them.
inline constexpr MasterSchema ESC_WARN(&TIPS, {.File = "ESC_WARN", .Opcode = 537, .Form = Seq}, "flag@flag text:S");
/// The graphics of people that scripts create. Nothing reads layer and order.
inline constexpr MasterSchema NPC_RES(&ESC_WARN, {.File = "NPC_RES", .Opcode = 533, .Form = Cnt},
    "id resource:S kind scale_x:F=100 scale_y:F=100 speed:F=100 layer order");
/// The maps. Banner and shops show name. music1 and music2 replace the music while their flags hold; treasure is a group
/// of TREASURE.
inline constexpr MasterSchema MAP_DATA(&NPC_RES, {.File = "MAP_DATA", .Opcode = 528, .Form = Seq},
    "id name:S resource:S kind@map_kind banner music=-1@music flag1@flag music1@music flag2@flag music2@music treasure "
    "menu=-1@menu_background");
/// Name and description of a map, as menu, map and save slots show them. Nothing reads element.
inline constexpr MasterSchema MAP_TEXT(&MAP_DATA, {.File = "MAP_TEXT", .Opcode = 532, .Form = Seq},
    "map@map flag@flag name:S sub_name:S flavor:S element@element");
/// Weather and other effects for MAP_EFF_LIST. place is an `eMapEff_Place`, and scale_x counts for both directions.
inline constexpr MasterSchema MAP_EFF(&MAP_TEXT, {.File = "MAP_EFF", .Opcode = 529},
    "effect:S action tracking=2 loop:B restart:B place x y scale_x:i=10000 scale_y:i=10000 depth:B layer order "
    "minimap:B");
/// Marks and labels on the minimap and the big map.
inline constexpr MasterSchema MAP_ICON(&MAP_EFF, {.File = "MAP_ICON", .Opcode = 531, .Form = Cnt},
    "map@map picture flag@flag x y label:S label_x label_y english_x english_y");
/// Which map shows which effect, with rect only inside a rectangle of cells. Of overlapping rectangles the
/// lowest priority shows, and those with multi.
inline constexpr MasterSchema MAP_EFF_LIST(&MAP_ICON, {.File = "MAP_EFF_LIST", .Opcode = 530, .Form = Seq},
    "map@map effect=-1@map_effect flag@flag rect:B x y w h priority fade:F multi:B");
/// Kinds of wind for EV_WIND_CREATE. Each cycle follows a curve of LoadDataAsset.xml for its time.
inline constexpr MasterSchema WIND(&MAP_EFF_LIST, {.File = "WIND", .Opcode = 539},
    "effect=-1@effect direction cycle( curve=-1@wind_curve time:F )*3");
/// Pictures laid over a map, or over the whole screen. Nothing reads flag.
inline constexpr MasterSchema IMG_EFF(&WIND, {.File = "IMG_EFF", .Opcode = 517, .Form = Seq},
    "id map@map shader picture flag full_screen:B x y w h layer order");
/// A map with a light is dark elsewhere. tracking is an `eLight_Tracking`.
inline constexpr MasterSchema LIGHT(&IMG_EFF, {.File = "LIGHT", .Opcode = 527, .Form = Seq},
    "id map@map x y tracking red green blue range:i intensity:i");
/// The prizes in each box of the gacha.
inline constexpr MasterSchema GACHA(&LIGHT, {.File = "GACHA", .Opcode = 514, .Form = List},
    "box@box number item@item count=1 stock=1 rank=1");
/// The boxes. One is picked while its flag holds, and more than once only with again.
inline constexpr MasterSchema GACHA_TBL(&GACHA, {.File = "GACHA_TBL", .Opcode = 515, .Form = Seq}, "id again:B flag@flag");

// clang-format on

inline constexpr const MasterSchema& LAST = GACHA_TBL;
inline constexpr int QUARTZ_LEVEL_MAX = 1 + QUARTZ_GROW["step.effect"].Count;

}  // namespace MasterSchemas
