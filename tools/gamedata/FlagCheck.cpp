/*
 * Goes through the flag constants of all scripts and reports each one whose number is not allowed
 * or already has an owner. A first pass gives each allowed number to the first constant that uses
 * it and collects the rest. The errors follow in a second pass, because only then is it known
 * which numbers are free to suggest.
 */
#include "gamedata/FlagCheck.h"

#include <algorithm>

#include "app/base/ConstantName.h"
#include "event/opcodes/EventNames.h"

using namespace ConstantName;

namespace {

constexpr int STORY_BEGIN = 500, STORY_END = 1000;  // the numbers in between are free for scripts, except for one

/// The program's own flags that scripts read or set. Their constants have these numbers; all others are refused.
constexpr int PROGRAM_FLAGS[] = {
    FLG_OPENING,
    FLG_RIDER_DIDOZE,
    FLG_RIDER_DIDOZE_LV1,
    FLG_RIDER_DIDOZE_LV2,
    FLG_RIDER_DIDOZE_LV3,
    FLG_RIDER_RURO,
    FLG_GAME_CLEAR,
    FLG_QUARTZ_RELEASE_SLOT[0],
    FLG_QUARTZ_RELEASE_SLOT[1],
    FLG_QUARTZ_RELEASE_SLOT[2],
    FLG_WINA_JOIN,
    FLG_ROGUE_EXIT,
    FLG_ROGUE_BOSS_ALIVE,
    FLG_ROGUE_BOSS_DEAD,
    FLG_ROGUE_FIRST_CLEAR,
    FLG_ROGUE_CLEAR_LOG,
    FLG_ROGUE_DEFEAT,
    FLG_TUTO_QUARTZ_EQP,
    FLG_TUTO_QUARTZ_ENFORCE,
    FLG_TUTO_QUARTZ_ENFORCE_PROC_1,
    FLG_TUTO_QUARTZ_ENFORCE_FIN,
    FLG_BTL_GAMEOVER_SKIP,
    FLG_CANCEL_AUTO_SAVE,
    FLG_CANCEL_ESCAPE,
    FLG_CANCEL_WARP,
    FLG_CANCEL_EDIT,
    FLG_CANCEL_ENCNT,
    FLG_BTL_SKIP_RESULT,
};

/// A battle sets the flags of the characters who fight. Scripts can ask for them, but what they set there is lost.
bool SaysWhoFights(int flag, const ScriptSources& scripts) {
    const auto sets_it = [flag](const ScriptCall& call) {
        return call.Opcode == EventNames::EV_EF_ON && call.Number("flag") == flag;
    };
    // A single call in any script that switches the flag on is enough to refuse it.
    return flag >= FLG_BTL_ALY_ENTRY && flag < FLG_BTL_ALY_ENTRY + CHR_MAX_LEN &&
           std::ranges::none_of(
               scripts.All(),
               [&](const ScriptSources::Source& source) { return std::ranges::any_of(source.Made.Calls, sets_it); });
}

bool IsForTheStory(int flag) { return flag >= STORY_BEGIN && flag < STORY_END && flag != FLG_WINA_JOIN; }

}  // namespace

void CheckFlags(const ScriptSources& scripts, Compilation& compilation) {
    struct Place {
        // Both pointers lead into `scripts`, which must not change during the check.
        const SourceFile* File;
        const ScriptFlag* Flag;
    };
    std::map<int, Place> owners;
    std::vector<Place> refused;
    for (const auto& [file, made] : scripts.All()) {
        for (const ScriptFlag& flag : made.Flags) {
            const bool may_have = IsForTheStory(flag.Number) || std::ranges::count(PROGRAM_FLAGS, flag.Number) > 0 ||
                                  SaysWhoFights(flag.Number, scripts);
            // The test stops at a number that isn't allowed, so such a number never gets an owner.
            // For an allowed one, try_emplace keeps the first constant and refuses later ones.
            if (!may_have || !owners.try_emplace(flag.Number, file, &flag).second) refused.push_back({file, &flag});
        }
    }
    int free = STORY_BEGIN;
    // If 500 and 501 have owners, the first refused constant is offered 502 and the next 503, as
    // each suggestion moves `free` on. When the range is used up, the advice is left out.
    for (const auto& [file, flag] : refused) {
        while (free < STORY_END && (owners.contains(free) || !IsForTheStory(free))) ++free;
        const std::string advice = free < STORY_END ? "; " + std::to_string(free++) + " is free" : "";
        // No owner means that the number was refused by the rules, not because of another
        // constant.
        const auto owner = owners.find(flag->Number);
        const std::string taken_by = owner == owners.end() ? "belongs to the program"
                                                           : "is " + owner->second.Flag->Name + " already, in " +
                                                                 owner->second.File->Path + ":" +
                                                                 std::to_string(owner->second.Flag->Line);
        compilation.Error(*file, flag->Line,
                          "the event flag " + std::to_string(flag->Number) + " " + taken_by + advice);
    }
}
