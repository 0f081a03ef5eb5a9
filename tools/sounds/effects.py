#!/usr/bin/python3
"""Makes sound effects out of noise, ringing bodies and voices, and writes them to data/.

    tools/sounds/effects.py            all that stand here
    tools/sounds/effects.py 14 33      only these numbers

Needs Debian's python3-numpy, python3-scipy and ffmpeg. To change a sound, change its function below and run this again.
A loudness is that of the loudest tenth of a second: steps lie at -25 dB, the cursor at -19, other buttons and blows at about -18.
"""
import subprocess
import sys
from pathlib import Path

import numpy as np
from scipy.signal import butter, lfilter, sosfilt

RATE = 44100
SOUNDS = Path(__file__).parents[2] / "data/groups/Audio_SE"


# What sounds are made of

def seconds(length):
    return np.arange(int(length * RATE)) / RATE


def noise(length, seed):
    return np.random.default_rng(seed).standard_normal(int(length * RATE))


def band(sound, low, high, steepness=2):
    return sosfilt(butter(steepness, [low, high], "band", fs=RATE, output="sos"), sound)


def below(sound, frequency, steepness=2):
    return sosfilt(butter(steepness, frequency, "low", fs=RATE, output="sos"), sound)


def above(sound, frequency, steepness=2):
    return sosfilt(butter(steepness, frequency, "high", fs=RATE, output="sos"), sound)


def fading(length, half_life, attack=0.002):
    t = seconds(length)
    return np.minimum(t / attack, 1) * 0.5 ** (np.maximum(t - attack, 0) / half_life)


def tone(frequency):
    """A sine whose frequency may change from sample to sample."""
    return np.sin(2 * np.pi * np.cumsum(frequency) / RATE)


def glide(length, start, end, half_life):
    """A frequency that falls or rises quickly at first."""
    return end + (start - end) * 0.5 ** (seconds(length) / half_life)


def struck(length, frequency, half_life, partials):
    """A struck body. Its partials are (ratio, loudness in dB); the higher ones die sooner."""
    return sum(10 ** (db / 20) * np.sin(2 * np.pi * frequency * ratio * seconds(length)) *
               fading(length, half_life / ratio ** 0.7, 0.0015) for ratio, db in partials)


def swish(length, peak, low, high, seed):
    """Air that something cuts: a band of noise that rises to `high` at the moment `peak` and sinks again."""
    t = seconds(length)
    shape = np.where(t < peak, (t / peak) ** 2, 0.5 ** ((t - peak) / (0.16 * length)))
    centre = low + (high - low) * shape
    # A state-variable filter, since its frequency moves.
    source, out, a, b = noise(length, seed), np.zeros(len(t)), 0.0, 0.0
    for i, f in enumerate(2 * np.sin(np.pi * centre / RATE)):
        a += f * b
        b += f * (source[i] - a - 0.7 * b)
        out[i] = b
    return below(out * shape, 2 * high) / np.abs(out).max()


def voice(length, pitch, formants, breath, seed):
    """A throat: pulses at `pitch` through resonances of (frequency, width, loudness in dB)."""
    shake = 1 + 0.015 * below(noise(length, seed), 25) * 20
    phase = np.cumsum(pitch * shake) / RATE % 1
    source = below((1 - phase) ** 3 - 0.25 + breath * noise(length, seed + 1), 4500)
    out = np.zeros(len(source))
    for frequency, width, db in formants:
        r = np.exp(-np.pi * width / RATE)
        out += 10 ** (db / 20) * (1 - r) * lfilter([1], [1, -2 * r * np.cos(2 * np.pi * frequency / RATE), r * r], source)
    return out / np.abs(out).max()


def bubble(length, start, end, half_life):
    """A bubble in water: its tone rises while it dies away."""
    t = seconds(length)
    return tone(start + (end - start) * t / length) * fading(length, half_life, 0.004)


def together(*layers):
    """Adds up (when it starts, loudness in dB, sound)."""
    out = np.zeros(max(int(at * RATE) + len(sound) for at, _, sound in layers))
    for at, db, sound in layers:
        end = np.minimum(np.arange(len(sound))[::-1] / (0.012 * RATE), 1)  # nothing breaks off
        out[int(at * RATE):][:len(sound)] += 10 ** (db / 20) * sound * end / np.abs(sound).max()
    return out


def in_a_room(sound, seed, db=-22, length=0.22):
    """Adds a short echo, different on the left and on the right."""
    dry = np.concatenate([sound, np.zeros(int(length * RATE))])
    sides = []
    for side in (0, 1):
        echo = below(noise(length, seed + 50 + side) * fading(length, length / 8, 0.012), 3500)
        wet = np.convolve(sound, echo)[:len(dry)]
        wet = np.pad(wet, (0, len(dry) - len(wet)))
        sides.append(dry + 10 ** (db / 20) * wet * np.abs(sound).max() / np.abs(wet).max())
    return np.stack(sides, 1)


# The sounds. Where several variants stand, the game plays them in turn.

WOOD = [(1, 0), (3.95, -16), (9.2, -32)]  # as the buttons sound
BLADE = [(1, 0), (1.58, -3), (2.24, -6), (2.92, -10), (3.81, -14)]


def step(variant, is_run):
    """A boot on earth: the heel, the sole that rolls after it, some grains of sand."""
    heel = tone(glide(0.09, 150, [72, 80, 68][variant] * (1.15 if is_run else 1), 0.008)) * fading(0.09, 0.013, 0.003)
    rub = [520, 610, 460][variant] * (1.4 if is_run else 1)
    sole = band(noise(0.07, 10 + variant), rub * 0.6, rub * 1.7) * fading(0.07, 0.011, 0.006)
    sand = band(noise(0.05, 20 + variant), 1800, 4200) * fading(0.05, 0.007, 0.004)
    roll = [0.028, 0.022, 0.033][variant] * (1 if is_run else 1.3)
    return in_a_room(together((0, -5, above(heel, 90)), (0.004, 0, sole), (roll, -9, sand)), variant, -30, 0.08)


def somebody_acts():
    """So soft that it can be heard a thousand times: cloth, and a foot that is set down."""
    cloth = swish(0.16, 0.05, 180, 700, 3)
    foot = tone(glide(0.12, 130, 75, 0.012)) * fading(0.12, 0.018, 0.004)
    return in_a_room(together((0, 0, cloth), (0.045, -3, foot)), 3, -30, 0.08)


def blow(variant):
    """A fist or a staff: first the skin, then the body behind it."""
    skin = band(noise(0.08, 30 + variant), 700, [2600, 2200, 3000][variant]) * fading(0.08, 0.007, 0.001)
    flesh = band(noise(0.14, 40 + variant), 180, 620) * fading(0.14, 0.019, 0.002)
    body = tone(glide(0.2, [230, 205, 250][variant], [74, 68, 80][variant], 0.011)) * fading(0.2, 0.03, 0.002)
    hit = np.tanh(1.6 * together((0, 3, skin), (0.002, 1, flesh), (0.002, -2, body)))
    return in_a_room(above(hit, 70), 5 + variant, -24)


def slash(variant):
    """A blade through the air, the cut, and a little of the steel's ringing."""
    air = swish(0.2, [0.055, 0.06, 0.05][variant], 500, [3000, 2600, 3300][variant], 60 + variant)
    cut = band(noise(0.09, 70 + variant), 1300, 4800) * fading(0.09, 0.009, 0.0015)
    body = tone(glide(0.16, 260, [105, 98, 114][variant], 0.012)) * fading(0.16, 0.022, 0.002)
    steel = struck(0.3, [1960, 1830, 2080][variant], 0.05, BLADE)
    flesh = band(noise(0.1, 75 + variant), 250, 900) * fading(0.1, 0.014, 0.002)
    return in_a_room(together((0, -2, air), (0.052, -3, cut), (0.054, -1, flesh), (0.054, -3, above(body, 80)),
                              (0.052, -19, steel)), 8 + variant, -24)


def gust():
    """A whirlwind: loudest when it hits, 0.2 seconds after its start, then it turns once more and is gone."""
    deep, high = swish(0.75, 0.2, 240, 1300, 80), swish(0.6, 0.17, 500, 2600, 81)
    turn = swish(0.6, 0.16, 300, 1100, 82)
    return in_a_room(together((0, 0, deep), (0.03, -5, high), (0.28, -5, turn)), 22, -22)


def refused():
    """Two low, muffled notes of the wood that buttons sound of."""
    muffled = [(1, 0), (2.02, -10), (3.95, -4)]
    note = lambda pitch: struck(0.16, pitch, 0.03, muffled) + 0.35 * struck(0.16, pitch * 1.06, 0.02, muffled)
    return in_a_room(together((0, 0, note(247)), (0.095, 0, note(196))), 12, -32, 0.1)


def bat():
    cry = lambda high: tone(glide(0.07, high, high * 0.62, 0.03) * (1 + 0.03 * np.sin(2 * np.pi * 70 * seconds(0.07)))) * \
        fading(0.07, 0.016, 0.008)
    wing = swish(0.12, 0.05, 150, 600, 14)
    return in_a_room(together((0, 0, cry(3700)), (0.085, -4, cry(3300)), (0.02, -8, wing)), 14, -26)


def dewdrop():
    return in_a_room(together((0, 0, bubble(0.09, 420, 760, 0.022)), (0.075, -3, bubble(0.08, 600, 1050, 0.016)),
                              (0.15, -7, bubble(0.06, 820, 1400, 0.012))), 15, -24)


def lantern():
    """It giggles, hollow as a paper lantern."""
    laugh = lambda pitch, seed: voice(0.11, glide(0.11, pitch * 1.25, pitch, 0.03), [(480, 90, 0), (980, 130, -9)], 0.25, seed) * \
        fading(0.11, 0.03, 0.012)
    return in_a_room(together((0, 0, laugh(330, 1)), (0.11, -2, laugh(290, 2)), (0.22, -5, laugh(255, 3))), 16, -18, 0.35)


def whirlfish():
    gulp = voice(0.2, glide(0.2, 120, 215, 0.09), [(330, 110, 0), (760, 160, -8)], 0.2, 5) * fading(0.2, 0.05, 0.02)
    spray = band(noise(0.25, 17), 900, 3200) * fading(0.25, 0.05, 0.03)
    return in_a_room(together((0, 0, gulp), (0.08, -5, bubble(0.1, 300, 640, 0.03)), (0.1, -15, spray)), 17, -24)


def keeper():
    """Stones that growl."""
    length = 0.6
    growl = voice(length, glide(length, 92, 58, 0.25), [(290, 120, 0), (610, 160, -6), (1250, 250, -16)], 0.5, 7)
    grind = band(noise(length, 18), 150, 900) * (0.5 + 0.5 * np.sin(2 * np.pi * 23 * seconds(length))) ** 2
    shape = fading(length, 0.13, 0.06)
    return in_a_room(together((0, 0, above(growl, 170) * shape), (0.02, -6, grind * shape)), 18, -20, 0.4)


def lord():
    """Large and old, from under the water."""
    length = 1.1
    pitch = 64 + 34 * np.sin(np.pi * np.minimum(seconds(length) / 0.9, 1)) ** 0.8
    call = voice(length, pitch, [(340, 90, 0), (700, 130, -5), (1500, 260, -18), (2400, 300, -26)], 0.35, 9)
    deep = tone(pitch / 2)
    shape = np.minimum(seconds(length) / 0.1, 1) * np.minimum((length - seconds(length)) / 0.6, 1) ** 1.5
    return in_a_room(together((0, 0, above(call, 180) * shape), (0, -9, deep * shape)), 19, -16, 0.6)


def fall():
    """Whoever falls turns into a puff that the wind takes along."""
    puff = below(band(noise(0.5, 21), 160, 1500), 900) * fading(0.5, 0.07, 0.015)
    sigh = tone(glide(0.34, 520, 170, 0.1)) * fading(0.34, 0.07, 0.02)
    sparks = [(0.12 + 0.05 * i, -20 - 2 * i, struck(0.2, pitch, 0.035, WOOD)) for i, pitch in enumerate([1175, 880, 1397, 1047])]
    return in_a_room(together((0, 0, puff), (0, -9, sigh), *sparks), 21, -20, 0.3)


# Number: loudness, the function, and how many variants it makes
EFFECTS = {
    9: (-25, lambda variant: step(variant, False), 3),
    10: (-25, lambda variant: step(variant, True), 3),
    13: (-29, somebody_acts, 1),
    14: (-18, blow, 3),
    33: (-20, slash, 3),
    101: (-23, bat, 1),
    102: (-23, whirlfish, 1),
    103: (-22, keeper, 1),
    108: (-25, lantern, 1),
    109: (-23, fall, 1),
    118: (-24, refused, 1),
    121: (-21, dewdrop, 1),
    122: (-22, lord, 1),
    130: (-20, gust, 1),
}


def loudness(sound):
    """The loudest tenth of a second in dB, with deep and high tones counted as the ear counts them."""
    mono = sound.mean(1)
    spectrum, pitch = np.fft.rfft(mono), np.fft.rfftfreq(len(mono), 1 / RATE)
    ear = 1 / np.sqrt(1 + (100 / np.maximum(pitch, 1)) ** 4) * 10 ** (np.clip((pitch - 1000) / 2000, 0, 1) / 5)
    power = np.convolve(np.fft.irfft(spectrum * ear, len(mono)) ** 2, np.ones(RATE // 10) / (RATE // 10))
    return 10 * np.log10(power.max())


def write(sound, level, path):
    sound = sound * 10 ** ((level - loudness(sound)) / 20)
    heard = np.flatnonzero(np.abs(sound).max(1) > np.abs(sound).max() / 1000)
    sound = sound[:heard[-1] + 1]
    fade = int(0.01 * RATE)
    sound[-fade:] *= np.linspace(1, 0, fade)[:, None]
    subprocess.run(["ffmpeg", "-v", "error", "-y", "-f", "f32le", "-ar", str(RATE), "-ac", "2", "-i", "-",
                    "-c:a", "libvorbis", "-q:a", "3", path], input=sound.astype("<f4").tobytes(), check=True)


for number in map(int, sys.argv[1:] or EFFECTS):
    level, make, variants = EFFECTS[number]
    for variant in range(variants):
        name = f"se{number:03}" + (f"_{variant + 1}" if variant else "")
        write(make(variant) if variants > 1 else make(), level, SOUNDS / f"{name}.ogg")
