#!/usr/bin/env python3
"""Makes the game's music and effects from plucked strings, drums, bells and a bamboo flute.

    tools/sounds/make.py            every sound, into assets/sound
    tools/sounds/make.py click ...  only these

Needs ffmpeg. Notes are written as scale degrees of the pentatonic scale (1 2 3 5 6), a "'" or "," moves one
octave up or down, "-" lets the note ring, "0" is a rest; blanks separate equal steps and "|" is only for the eye.
"""
import array
import math
import random
import subprocess
import sys
from functools import lru_cache
from pathlib import Path

RATE = 32000
OUT = Path(__file__).resolve().parents[2] / "assets" / "sound"
DEGREES = {"1": 0, "2": 2, "3": 4, "5": 7, "6": 9}
TAU = 2 * math.pi


# Instruments: each gives a list of samples.

@lru_cache(maxsize=None)
def pluck(pitch, seconds=2.4, bright=0.5, damping=0.996):
    """A plucked silk string (Karplus-Strong), tuned between samples by an allpass."""
    rng = random.Random(int(pitch * 100))
    soft = min(0.5, max(0.1, 130 / pitch))  # how far each round dulls it; a high string makes more of them
    exact = RATE / pitch - soft
    size = int(exact - 0.2)
    rest = exact - size
    tune = (1 - rest) / (1 + rest)
    line = [rng.uniform(-1, 1) for _ in range(size)]
    for _ in range(2 if bright > 0.6 else 5):
        line = [(line[i] + line[i - 1]) / 2 for i in range(size)]
    bite = max(1, size // 3)  # where the finger plucks
    line = [line[i] - 0.9 * line[i - bite] for i in range(size)]
    peak = max(map(abs, line))
    line = [v / peak for v in line]
    out, last, through, position = [], 0.0, 0.0, 0
    keep = damping ** (220 / pitch)
    for _ in range(int(seconds * RATE)):
        now = line[position]
        mean = keep * ((1 - soft) * now + soft * last)
        last = now
        tuned = tune * (mean - through) + before if out else mean
        before, through = mean, tuned
        line[position] = tuned
        out.append(now)
        position = position + 1 if position + 1 < size else 0
    return fade(out, 0.0005, 0.25)


def flute(pitch, seconds, breath=0.05):
    """A bamboo flute: few partials, breath, a vibrato that comes late."""
    rng = random.Random(int(pitch))
    out, phase, air = [], 0.0, 0.0
    for i in range(int((seconds + 0.25) * RATE)):
        t = i / RATE
        vibrato = 0.006 * min(1, max(0, t - 0.35) / 0.5) * math.sin(TAU * 5.1 * t)
        phase += pitch * (1 + vibrato - 0.02 * math.exp(-t * 30)) / RATE
        air = 0.9 * air + 0.1 * rng.uniform(-1, 1)
        tone = math.sin(TAU * phase) + 0.28 * math.sin(2 * TAU * phase) + 0.1 * math.sin(3 * TAU * phase)
        out.append(0.6 * tone + air * breath * 8)
    return fade(out, 0.09, 0.3)


def bell(pitch, seconds=1.6, parts=((1, 1, 1), (2.01, .5, 1.6), (2.76, .35, 2.4), (5.4, .2, 4.5))):
    def at(t):
        return sum(a * math.exp(-t * 3 * d) * math.sin(TAU * pitch * f * t) for f, a, d in parts)
    return fade([0.5 * at(i / RATE) for i in range(int(seconds * RATE))], 0.001, 0.2)


def drum(pitch=70, seconds=0.7, skin=0.35, drop=1.2):
    """A big drum: a falling tone and a short breath of noise."""
    rng = random.Random(int(pitch))
    out, phase, noise = [], 0.0, 0.0
    for i in range(int(seconds * RATE)):
        t = i / RATE
        phase += pitch * (1 + drop * math.exp(-t * 35)) / RATE
        noise = 0.8 * noise + 0.2 * rng.uniform(-1, 1)
        out.append(math.sin(TAU * phase) * math.exp(-t * 7) + skin * 3 * noise * math.exp(-t * 45))
    return fade(out, 0.001, 0.1)


def wood(pitch=900, seconds=0.12):
    return [math.exp(-i / RATE * 60) * (math.sin(TAU * pitch * i / RATE) + .4 * math.sin(TAU * pitch * 2.7 * i / RATE))
            for i in range(int(seconds * RATE))]


def noise(seconds, low, high, attack=0.01, curve=6, seed=1):
    """Air or metal: noise through a band that moves from `low` to `high` hertz."""
    rng = random.Random(seed)
    out, a, b, total = [], 0.0, 0.0, int(seconds * RATE)
    for i in range(total):
        t = i / total
        f = 2 * math.sin(math.pi * min(low * (high / low) ** t, RATE / 7) / RATE)
        a += f * b
        b += f * (rng.uniform(-1, 1) - a - 0.5 * b)
        out.append(b * min(1, i / RATE / attack) * math.exp(-t * curve))
    return fade(out, 0.001, 0.02)


def gong(pitch=150, seconds=2.2):
    return bell(pitch, seconds, ((1, 1, .5), (1.51, .7, .7), (2.13, .6, 1), (2.9, .5, 1.6), (4.2, .4, 2.6)))


def fade(samples, attack, release):
    head, tail = max(1, int(attack * RATE)), min(len(samples), int(release * RATE))
    for i in range(min(head, len(samples))):
        samples[i] *= i / head
    for i in range(tail):
        samples[-1 - i] *= i / tail
    return samples


# The mixing desk

class Desk:
    """With `loop`, what rings beyond the end sounds into the beginning, so that a repeat has no seam."""

    def __init__(self, seconds, loop=False):
        size = round(seconds * RATE)
        self.loop = loop
        self.left, self.right = array.array("f", bytes(4 * size)), array.array("f", bytes(4 * size))

    def put(self, samples, at, volume=1.0, pan=0.0):
        start, size = int(at * RATE), len(self.left)
        left, right = volume * math.cos((pan + 1) * math.pi / 4), volume * math.sin((pan + 1) * math.pi / 4)
        if not self.loop and start + len(samples) > size:
            samples = fade(samples[:max(0, size - start)], 0, 0.1)
        for i, v in enumerate(samples, start):
            self.left[i % size] += v * left
            self.right[i % size] += v * right
        return self

    def save(self, name, loud=0.8, room=0.25, quality=6):
        peak = max(max(map(abs, self.left)), max(map(abs, self.right))) or 1
        both = array.array("f", bytes(8 * len(self.left)))
        both[0::2], both[1::2] = self.left, self.right
        both = array.array("f", (v * loud / peak for v in both))
        path = OUT / (name + ".mp3")
        path.parent.mkdir(parents=True, exist_ok=True)
        echoes = "41|67|97|139|211"
        levels = "|".join(f"{room * k:.3f}" for k in (1, .8, .6, .42, .28))
        chain = [f"aecho=0.9:0.85:{echoes}:{levels}"] if room else []
        chain.append("alimiter=limit=0.9:level=0")
        if self.loop:  # the last second goes first, for its echo, and is cut off again
            both = both[-2 * RATE:] + both
            chain.append(f"atrim=start_sample={RATE}:end_sample={RATE + len(self.left)},asetpts=N/SR/TB")
        subprocess.run(["ffmpeg", "-nostdin", "-v", "error", "-y", "-f", "f32le", "-ar", str(RATE), "-ac", "2", "-i", "-", "-af",
                        ",".join(chain), "-codec:a", "libmp3lame", "-q:a", str(quality), "-map_metadata", "-1",
                        "-fflags", "+bitexact", str(path)], input=both.tobytes(), check=True)
        print(f"{name}: {path.stat().st_size // 1024 + 1} KB")


def notes(text, key, step):
    """(start, length, hertz) of every note."""
    found = []
    for place, word in enumerate(text.replace("|", " ").split()):
        if word == "-":
            if found:
                found[-1][1] += step
        elif word != "0":
            octave = word.count("'") - word.count(",")
            found.append([place * step, step, key * 2 ** (DEGREES[word[0]] / 12 + octave)])
    return found


def play(desk, text, key, step, instrument, volume, pan=0.0, at=0.0, human=0.012):
    rng = random.Random(len(text))
    for start, length, pitch in notes(text, key, step):
        soft = volume * rng.uniform(0.85, 1.05)
        desk.put(instrument(pitch, length), max(0, at + start + rng.uniform(-human, human)), soft, pan)


# Music: each piece is a whole number of bars of eight steps, and its last bar leads into its first.

D4 = 293.66
zither = lambda pitch, length: pluck(round(pitch, 2), 3.0)
lute = lambda pitch, length: pluck(round(pitch, 2), 0.9, 0.8, 0.99)
xiao = lambda pitch, length: flute(pitch, length)


def login():
    """Dawn over a river: a slow flute above single strings."""
    step = 0.46
    desk = Desk(8 * 12 * step, loop=True)
    strings = ("1, 5, 1 2 3 5 3 2 | 6,, 3, 6, 1 3 5 3 1 | 2, 6, 2 3 5 6 5 3 | 5,, 2, 5, 6, 2 3 2 6, |"
               "1, 5, 1 3 5 6 5 3 | 6,, 3, 6, 1 2 3 2 1 | 5,, 2, 5, 6, 1 2 6, 5, | 1, 5, 1 2 5 - - - |"
               "6,, 3, 6, 1 3 6 3 1 | 5,, 2, 5, 6, 2 5 2 6, | 2, 6, 2 3 6 5 3 2 | 1, 5, 1 3 5 1' 5 3")
    air = ("0 0 0 0 0 0 0 0 | 0 0 0 0 0 0 3 5 | 6 - - - 5 - 3 - | 2 - - - - - 0 0 |"
           "5 - - 6 1' - 6 5 | 3 - - - - - 0 0 | 2 - - 3 5 - 3 2 | 1 - - - - - 0 0 |"
           "3 - 5 6 1' - - - | 2' - 1' 6 5 - - - | 6 - 5 3 2 - 3 - | 1 - - - - - 0 0")
    play(desk, strings, D4 * 0.5 * 2 ** (3 / 12), step, zither, 0.5, -0.25)
    play(desk, air, D4 * 2 ** (3 / 12), step, xiao, 0.26, 0.2)
    for bar in (0, 4, 8):
        desk.put(bell(D4 * 2 ** (15 / 12), 3), bar * 8 * step, 0.05, 0.5)
    desk.save("music/login", 0.62, 0.4)


def main_bg():
    """An afternoon in the camp: a tune for the zither that walks and rests, the flute's answer, a lull, and both together."""
    step = 0.36
    bar = 8 * step
    desk = Desk(48 * bar, loop=True)
    tune = ("5 - 6 1' 5 - 3 - | 2 - 3 5 2 - - - | 1 - 2 3 5 - 6 - | 5 - - - - - 3 5 |"
            "6 - 1' 2' 1' - 6 - | 5 - 6 5 3 - 2 - | 3 - 5 6 5 3 2 - | 1 - - - - - 5 6 |"
            "1' - - 2' 3' - 2' 1' | 6 - 1' 6 5 - - - | 3 - 5 6 1' - 6 5 | 3 - 2 3 5 - - - |"
            "6 - 5 3 2 - 3 5 | 6 - 1' 2' 6 - 5 - | 3 - 2 1 2 - 3 2 | 1 - - - - - - -")
    bass = ("1, - 5, - 1 - 5, - | 2, - 6, - 2 - 6, - | 6,, - 3, - 6, - 3, - | 5,, - 2, - 5, - 2, - |"
            "6,, - 3, - 6, - 3, - | 1, - 5, - 1 - 5, - | 5,, - 2, - 5, - 6, - | 1, - 5, - 3 - 5, - |"
            "6,, - 3, - 6, - 3, - | 2, - 6, - 2 - 6, - | 6,, - 3, - 6, - 3, - | 5,, - 2, - 5, - 2, - |"
            "2, - 6, - 2 - 6, - | 6,, - 3, - 6, - 3, - | 5,, - 2, - 5, - 2, - | 1, - 5, - 1 - 5 -")
    answer = ("3 - - - 5 - 6 - | 1' - - - 6 - 5 - | 6 - - 5 3 - 2 - | 3 - - - - - 0 0 |"
              "2 - - - 3 - 5 - | 6 - - 1' 5 - 3 - | 2 - 3 - 1 - 6, - | 2 - - - - - 0 0 |"
              "6 - - - 1' - 2' - | 3' - - 2' 1' - 6 - | 1' - - 6 5 - 3 5 | 6 - - - - - 0 0 |"
              "5 - 6 - 3 - - 2 | 1 - 2 - 3 - 5 - | 2 - - 3 1 - 5, - | 6, - - - - - 0 0")
    chords = {"1": "1, 5, 1 3 5 3 1 5,", "2": "2, 6, 2 3 6 3 2 6,", "5": "5,, 2, 5, 6, 2 6, 5, 2,",
              "6": "6,, 3, 6, 1 3 1 6, 3,"}
    ripples = lambda roots: " ".join(chords[root] for root in roots)
    lull = ("6 - - - 3' - - - | 2' - 1' - 6 - - - | 5 - - - 2' - - - | 1' - 6 - 5 - - - |"
            "3 - - 5 6 - - - | 2 - - 3 5 - - - | 3 - 2 - 1 - 2 - | 5, - 6, 1 2 3 5 6")
    refrain = "|".join(tune.split("|")[8:])

    play(desk, tune, D4, step, zither, 0.62, 0.15)
    play(desk, bass, D4 * 0.5, step, zither, 0.4, -0.3)
    play(desk, "0 " * 60 + "5 6 5 -", D4, step, xiao, 0.12, 0.4)
    play(desk, refrain, D4, step, xiao, 0.14, 0.4, 8 * bar)
    play(desk, answer, D4, step, xiao, 0.17, 0.25, 16 * bar)
    play(desk, ripples("6661212261165126"), D4 * 0.5, step, zither, 0.36, -0.3, 16 * bar)
    play(desk, lull, D4, step, zither, 0.55, 0.15, 32 * bar)
    play(desk, " ".join(root + " - - - " + fifth + " - - -" for root, fifth in
                        (("6,,", "3,"), ("2,", "6,"), ("5,,", "2,"), ("1,", "5,"),
                         ("6,,", "3,"), ("2,", "6,"), ("1,", "5,"), ("5,,", "2,"))), D4 * 0.5, step, zither, 0.42, -0.3, 32 * bar)
    play(desk, refrain, D4, step, zither, 0.55, 0.15, 40 * bar)
    play(desk, refrain, D4, step, xiao, 0.1, 0.4, 40 * bar)
    play(desk, ripples("62652651"), D4 * 0.5, step, zither, 0.34, -0.3, 40 * bar)
    for number in (16, 32, 40):
        desk.put(bell(D4 * 3, 3), number * bar, 0.04, 0.5)
    for number in (*range(4, 15), *range(24, 31), *range(40, 47)):
        desk.put(wood(700), (number + 0.5) * bar, 0.05, 0.35)
        desk.put(drum(82, 0.5, 0.1, 0.4), number * bar, 0.12)
    desk.save("music/main_bg", 0.62, 0.35)


def fight():
    """Banners in the wind: drums, a driving lute, a short call above them."""
    step = 0.21
    desk = Desk(8 * 16 * step, loop=True)
    drive = ("6, 6, 1 6, 2 6, 1 2 | 6, 6, 1 6, 3 2 1 2 | 5, 5, 6, 5, 1 5, 6, 1 | 6, 6, 1 2 3 5 3 2 |")
    calls = ("6 - - 5 6 - 1' - | 2' - 1' 6 5 - - - | 3 - - 5 6 - 5 3 | 2 - 3 5 6 - - - |"
             "6 - - 1' 2' - 3' - | 2' - 1' 2' 6 - - - | 5 - 6 1' 5 - 3 2 | 3 - 2 1 6, - - - |")
    play(desk, drive * 4, D4, step, lute, 0.5, -0.2, human=0.004)
    play(desk, calls, D4, step, zither, 0.5, 0.2, 4 * 8 * step, 0.004)
    play(desk, calls[:calls.index("6 - - 1'")], D4 * 2, step, lute, 0.34, 0.35, 12 * 8 * step, 0.004)
    for bar in range(16):
        for place, force in ((0, 1), (3, .55), (4, .8), (6, .6)) if bar % 4 < 3 else ((0, 1), (2, .6), (4, .8), (5, .6),
                                                                                      (6, .8), (7, .9)):
            desk.put(drum(62 if place in (0, 4) else 88), (bar * 8 + place) * step, 0.4 * force, 0.1 - place / 30)
        for place in (2, 6):
            desk.put(wood(1100), (bar * 8 + place) * step, 0.09, 0.4)
    desk.put(gong(130, 3), 0, 0.16)
    desk.save("music/fight", 0.7, 0.2)


# Effects

def effect(seconds, *layers):
    """Layers are (samples, start, volume[, pan])."""
    def make(name):
        desk = Desk(seconds)
        for samples, *where in layers:
            desk.put(samples() if callable(samples) else samples, *where)
        desk.save("sfx/" + name, loud[name] if name in loud else 0.5, 0.12)
    return make


def run(degrees, key=D4 * 2, step=0.06, volume=0.6, instrument=lambda p: pluck(round(p, 2), 0.9, 0.7)):
    """Several notes quickly after one another."""
    def layer(start, pitch):
        return lambda: instrument(pitch), start, volume
    return [layer(start, pitch) for start, _, pitch in notes(degrees, key, step)]


loud = {"click": 0.5, "homebtn": 0.6, "shopbtn": 0.22, "getmoney": 0.25, "opengift": 0.36, "putskill": 0.36, "hit1": 0.6,
        "hit3": 0.65, "attack3": 0.6}
drum_body = (lambda: drum(380, .35, .2, .5), 0, .9)  # what small speakers give of a big drum
EFFECTS = {
    "click": effect(0.16, (lambda: wood(1250, .1), 0, .8), (lambda: pluck(880, .15, .8), 0, .3)),
    "homebtn": effect(0.5, (lambda: wood(820), 0, .7), *run("1 5", step=.05, volume=.35)),
    "missionbtn": effect(0.6, (lambda: drum(95, .4), 0, .63), drum_body, *run("6, 3", step=.05, volume=.3)),
    "shopbtn": effect(0.6, (lambda: bell(2100, .5), 0, .35), (lambda: bell(2650, .5), .07, .35)),
    "eventbtn": effect(0.7, *run("3 5 1'", step=.06)),
    "equipbtn": effect(0.6, (lambda: bell(1450, .5, ((1, 1, 3), (1.9, .7, 4), (3.3, .6, 6))), 0, .6),
                       (lambda: noise(.15, 3000, 6000), 0, .3)),
    "btn_mission": effect(0.8, (lambda: drum(75, .6), 0, .7), (lambda: drum(95, .5), .12, .56), drum_body),
    "btn_xuezhan": effect(1.2, (lambda: drum(60, .9), 0, .7), drum_body, (lambda: gong(210, 1.2), .02, .4)),
    "openbox1": effect(0.8, (lambda: wood(420, .2), 0, .8), (lambda: noise(.25, 500, 1500), .04, .4),
                       *run("0 0 1 3 5", step=.06, volume=.4)),
    "openbox2": effect(1.3, (lambda: wood(360, .2), 0, .8), (lambda: noise(.35, 400, 2500), .04, .4),
                       *run("0 0 1 2 3 5 6 1'", step=.065, volume=.45), (lambda: bell(2350, .8), .5, .25)),
    "opengift": effect(1.2, (lambda: noise(.3, 1500, 6000), 0, .35), *run("0 5 1' 2' 5'", step=.08, volume=.5)),
    "getmoney": effect(0.7, *[(lambda p=p: bell(p, .45), i * .055, .4, (i - 2) / 5)
                              for i, p in enumerate((2500, 3100, 2780, 3500, 3000))]),
    "eatfood": effect(0.6, (lambda: noise(.09, 900, 1800, .005), 0, .9), (lambda: noise(.09, 800, 1700, .005, seed=2), .17, .8),
                      (lambda: wood(520), .36, .5)),
    "clickbook": effect(0.4, (lambda: noise(.22, 1200, 4200, .03, 3), 0, .8), (lambda: wood(600, .1), .16, .3)),
    "putskill": effect(0.9, (lambda: noise(.35, 900, 5000, .1, 3), 0, .4), *run("0 0 6 3' 6'", step=.07, volume=.45)),
    "putequip": effect(0.7, (lambda: drum(150, .3), 0, .6),
                       (lambda: bell(1180, .6, ((1, 1, 2.5), (1.83, .8, 3), (3.1, .6, 5))), .03, .6)),
    "attack1": effect(0.35, (lambda: noise(.28, 900, 4500, .06, 4), 0, 1)),
    "attack2": effect(0.4, (lambda: pluck(160, .25, .9), 0, .5), (lambda: noise(.3, 5000, 1500, .02, 4), .03, .8)),
    "attack3": effect(0.6, (lambda: noise(.4, 400, 2500, .12, 3), 0, 1), (lambda: drum(80, .3), .28, .5)),
    "attack4": effect(0.7, (lambda: bell(1760, .6), 0, .3), (lambda: noise(.5, 1500, 7000, .15, 3), 0, .6)),
    "hit1": effect(0.35, (lambda: drum(120, .3, .8), 0, .7), drum_body, (lambda: noise(.12, 3500, 2000), 0, .5)),
    "hit2": effect(0.3, (lambda: wood(300, .2), 0, 1), (lambda: noise(.1, 1800, 900), 0, .6)),
    "hit3": effect(0.7, (lambda: drum(58, .6, .9), 0, 1), (lambda: noise(.3, 1500, 400), 0, .6)),
    "hit4": effect(0.7, (lambda: drum(110, .3), 0, .6), (lambda: noise(.5, 6000, 1500, .01, 5), 0, .6),
                   (lambda: bell(1320, .5), 0, .25)),
    # What skills sound like; the build chooses by their names.
    "skill_blade": effect(0.9, (lambda: noise(.3, 1200, 7000, .05, 3), 0, .8), (lambda: noise(.3, 1500, 8000, .05, 3, 2), .18, .8),
                          (lambda: bell(1900, .6, ((1, 1, 3), (1.7, .8, 4), (2.9, .7, 6))), .3, .35)),
    "skill_fire": effect(1.3, (lambda: noise(1.2, 250, 1600, .25, 2.5), 0, 1), (lambda: drum(55, .8), .3, .7)),
    "skill_thunder": effect(1.5, (lambda: noise(.12, 7000, 3000, .002), 0, .9), (lambda: drum(42, 1.2, .9), .05, 1),
                            (lambda: noise(1.3, 500, 120, .02, 3), .06, .9)),
    "skill_water": effect(1.2, (lambda: noise(1.1, 500, 2200, .3, 2.5), 0, .7), *run("6 5 3 2 1 6,", step=.08, volume=.3)),
    "skill_arrows": effect(1.0, *[(lambda i=i: noise(.2, 5500, 1400, .01, 4, i), i * .09, .7, (i - 3) / 4) for i in range(7)]),
    "skill_heal": effect(1.4, *run("1 3 5 1' 3' 5'", step=.11, volume=.45), (lambda: bell(1760, 1), .3, .2)),
    "skill_guard": effect(1.2, (lambda: gong(240, 1.1), 0, .7), (lambda: drum(90, .5), 0, .6)),
    "skill_charge": effect(1.2, *[(lambda i=i: drum(100 + 12 * (i % 2), .2), i * .1, .35 + i * .07) for i in range(8)],
                           (lambda: noise(.5, 600, 4000, .3, 2), .5, .6)),
}
MUSIC = {"login": login, "main_bg": main_bg, "fight": fight}

if __name__ == "__main__":
    for name in sys.argv[1:] or [*MUSIC, *EFFECTS]:
        MUSIC[name]() if name in MUSIC else EFFECTS[name](name)
