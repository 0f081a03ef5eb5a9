/*
 * Passes the sound opcodes of a script on to AudioManager, music in BGM_EvtProc and sound effects
 * in SE_EvtProc. Scripts name both by number; music is turned into a file name for playing and
 * loading, while effects keep their number. No opcode here makes the script wait, so fades and
 * delayed effects go on beside it.
 */
#include "app/audio/AudioManager.h"
#include "app/audio/BgmNames.h"
#include "app/base/Util.h"
#include "event/EventManager.h"
#include "event/opcodes/EventNames.h"
#include "event/opcodes/Operands.h"

EventManager::eAfter EventManager::BGM_EvtProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    AudioManager& audio = *AudioManager::Instance();
    switch (_evt) {
        case EV_BGM_PLAY:
            audio.BGM_Play(BgmNames::GetFileName(_op.Int(0)));
            break;
        case EV_BGM_PLAY_FADE:
            // The same opcode as the plain play, with two more numbers handed through from
            // operands 1 and 2.
            audio.BGM_Play(BgmNames::GetFileName(_op.Int(0)), _op.Float(1), _op.Float(2));
            break;
        case EV_BGM_VOL:
            audio.BGM_SetVolume(_op.Float(0));
            break;
        case EV_BGM_MUTE_ON:
        case EV_BGM_MUTE_OFF:
            audio.BGM_SetMute(_evt == EV_BGM_MUTE_ON);
            break;
        case EV_BGM_STOP:
            audio.BGM_Stop();
            break;
        case EV_BGM_STOP_FADE:
            audio.BGM_FadeOut(false, _op.Float(0));
            break;
        case EV_BGM_LOAD:
            audio.BGM_Load(BgmNames::GetFileName(_op.Int(0)));
            break;
        case EV_BGM_LOAD_MULTI: {
            std::vector<std::string> names;
            // The names are collected first, so that all the pieces go to AudioManager in a single
            // load call.
            for (size_t i = 0; i < _op.ListSize(); ++i) names.push_back(BgmNames::GetFileName(_op.ListInt(i)));
            audio.BGM_Load(names, false);
            break;
        }
        case EV_BGM_LOAD_COUNT:
            audio.BGM_SetLoadMaxCnt(_op.Int(0));
            break;
        case EV_BGM_DELETE:
            // Takes the number as it stands, unlike playing and loading, which go through
            // BgmNames.
            audio.BGM_Delete(_op.Int(0));
            break;
        case EV_BGM_DELETE_ALL:
            audio.BGM_Reset();
            break;
        default:
            break;
    }
    return eAfter::Done;
}

EventManager::eAfter EventManager::SE_EvtProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    AudioManager& audio = *AudioManager::Instance();
    // Read for every opcode, though it isn't an effect for each: EV_SE_VOL reads the same operand
    // as a float, and EV_SE_LOAD_COUNT uses it as a count.
    const int effect = _op.Int(0);
    switch (_evt) {
        case EV_SE_PLAY:
            audio.SE_Play(effect);
            break;
        case EV_SE_PLAY_DELAY:
            // The effect number is captured by value because the function runs after this call has
            // returned, when the local references are gone. For the same reason it asks for the
            // AudioManager instance again.
            Start(Util::DelayFunc_Time(_op.Float(1), true, [effect] { AudioManager::Instance()->SE_Play(effect); }));
            break;
        case EV_SE_VOL:
            audio.SE_SetVolume(_op.Float(0));
            break;
        case EV_SE_MUTE_ON:
        case EV_SE_MUTE_OFF:
            audio.SE_SetMute(_evt == EV_SE_MUTE_ON);
            break;
        case EV_SE_LOAD:
            audio.SE_Load(effect);
            break;
        case EV_SE_LOAD_COUNT:
            audio.SE_SetLoadMaxCnt(_op.Int(0));
            break;
        case EV_SE_DELETE:
            audio.SE_Delete(_op.Int(0));
            break;
        case EV_SE_DELETE_ALL:
            audio.SE_Reset();
            break;
        case EV_SE_PLAY_LOOP:
        case EV_SE_PLAY_FAD_IN:
            // Both opcodes start a loop; the flag tells whether it fades in.
            audio.SE_PlayLoop(effect, _evt == EV_SE_PLAY_FAD_IN);
            break;
        case EV_SE_STOP_LOOP:
            // Names no effect, whereas EV_SE_FAD_OUT below fades out the one in operand 0.
            audio.SE_StopLoop();
            break;
        case EV_SE_FAD_OUT:
            audio.SE_RegisterFadeOut(effect, _op.Float(1));
            break;
        default:
            break;  // EV_SE_LOAD_MULTI: effects load when they are first played
    }
    return eAfter::Done;
}
