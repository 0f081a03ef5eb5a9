/*
 * Runs one random play, given a seed and a number of frames, and prints its figures and inputs at
 * the end, also after a fault. A fault arrives as an exception, as an alarm when a frame takes too
 * long, or through the address sanitizer. The last two cannot be passed any arguments, so they
 * find the play through s_play, which is set only while the play exists.
 */
#include <unistd.h>

#include <charconv>
#include <csignal>
#include <cstdlib>
#include <iostream>
#include <string_view>

#include "play/random/RandomPlay.h"

#if __has_feature(address_sanitizer)
#include <sanitizer/common_interface_defs.h>
#endif

// Plays the game at random. The exit status is 0 after a clean play, 1 after a fault and 2 after wrong arguments.

namespace {

constexpr unsigned LONGEST_FRAME_SECONDS = 300;  // of real time, with room for a restart on a busy machine

const RandomPlay* s_play = nullptr;

// The whole text must be a number above 0. "12x" fails because the end is not reached, "-5"
// because of its sign, and a number too big for long through the error code.
bool Read(std::string_view text, long& number) {
    const auto [end, error] = std::from_chars(text.begin(), text.end(), number);
    return error == std::errc() && end == text.end() && number > 0;
}

void TellLatestActions() {
    if (!s_play) return;
    for (const std::string& action : s_play->GetPlayer().Latest()) std::cerr << "  " << action << '\n';
    std::cerr << "random_play: failed in frame " << s_play->GetFigures().Frames << '\n';
}

void OnEndlessFrame(int) {
    std::cerr << "random_play: a frame does not end\n";
#if __has_feature(address_sanitizer)
    __sanitizer_print_stack_trace();
#endif
    TellLatestActions();
    // The stuck frame cannot be left by an exception, so the process ends here at once, without
    // destructors and without the final figures.
    std::_Exit(1);
}

}  // namespace

int main(int count, char** arguments) {
    long seed = 0, frames = 0;
    if (count != 3 || !Read(arguments[1], seed) || !Read(arguments[2], frames)) {
        std::cerr << "random_play SEED FRAMES, both above 0; a minute has 3600 frames\n";
        return 2;
    }
    RandomPlay play(static_cast<uint64_t>(seed), std::cout);
    s_play = &play;
#if __has_feature(address_sanitizer)
    __sanitizer_set_death_callback(TellLatestActions);
#endif
    std::signal(SIGALRM, OnEndlessFrame);
    // A new alarm replaces the pending one, so the time starts afresh after each frame. The call
    // below covers the time up to the end of the first.
    play.AfterFrame = [] { alarm(LONGEST_FRAME_SECONDS); };
    alarm(LONGEST_FRAME_SECONDS);

    int status = 0;
    try {
        play.Run(frames);
    } catch (const std::exception& fault) {
        std::cerr << "random_play: " << fault.what() << '\n';
        TellLatestActions();
        status = 1;
    }
    std::cout << '\n';
    play.GetFigures().Print(std::cout);
    std::cout << '\n';
    for (const auto& [action, times] : play.GetPlayer().Counts())
        std::cout << "input: " << action << "  " << times << '\n';
    // The play is destroyed on return, and a sanitizer report at exit would otherwise reach for
    // it.
    s_play = nullptr;
    return status;
}
