#!/usr/bin/env python3
"""Makes the one-second video that plays while a hero is recalled: a ring of trigrams closes, sparks gather in it and
a star breaks out. The picture is black towards its edges, like the screen around it. Needs ffmpeg with librsvg."""
import math
import random
import subprocess
import sys
import tempfile
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
sys.path.insert(0, str(ROOT / "tools" / "sounds"))
import make as sounds  # noqa: E402

WIDTH, HEIGHT, RATE, SECONDS = 512, 704, 25, 1.0
REACH = WIDTH / 2  # no light goes farther from the centre
GOLD, PALE = "#ffc040", "#fff4c8"


def span(time, start, end):
    """From 0 at the start to 1 at the end."""
    return min(1.0, max(0.0, (time - start) / (end - start)))


def point(angle, radius):
    return f"{radius * math.cos(angle):.1f},{radius * math.sin(angle):.1f}"


def star(points, outer, inner, turn, fill):
    corners = (point(turn + i * math.pi / points, inner if i % 2 else outer) for i in range(2 * points))
    return f'<polygon points="{" ".join(corners)}" fill="{fill}"/>'


def trigram(number):
    bars = (f"M-26,{y}H26" if number >> line & 1 else f"M-26,{y}H-5M5,{y}H26"
            for line, y in enumerate((-150, -165, -180)))
    return f'<path d="{"".join(bars)}" stroke-width="9" transform="rotate({number * 45})"/>'


def ring(time):
    closed = 1 - (1 - span(time, 0, 0.6)) ** 3
    return (f'<g fill="none" stroke="{GOLD}" opacity="{span(time, 0, 0.25)}" '
            f'transform="rotate({closed * 120 + time * 30}) scale({1.15 - 0.2 * closed})">'
            '<circle r="208" stroke-width="5"/><circle r="198" stroke-width="2"/><circle r="132" stroke-width="3"/>'
            + "".join(trigram(number) for number in range(8))
            + "".join(f'<rect x="-92" y="-92" width="184" height="184" stroke-width="2.5" '
                      f'transform="rotate({turn - time * 200})"/>' for turn in (0, 45))
            + "</g>")


def sparks(time):
    """Each winds inwards and draws a short tail."""
    rng, tails = random.Random(220), []
    for _ in range(110):
        angle, far, late, width = rng.uniform(0, math.tau), rng.uniform(130, 240), rng.uniform(0, 0.4), rng.uniform(1.5, 4)
        way = span(time, late, late + 0.45)
        if 0 < way < 1:
            places = (point(angle + 1.8 * t * t, far * (1 - t * t)) for t in (max(0, way - i * 0.025) for i in range(5)))
            tails.append(f'<polyline points="{" ".join(places)}" stroke-width="{width}"/>')
    return f'<g fill="none" stroke="{PALE}" stroke-linecap="round">{"".join(tails)}</g>'


def frame(time):
    grown = span(time, 0.3, 0.96) ** 2
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{WIDTH}" height="{HEIGHT}">'
            f'<radialGradient id="light"><stop stop-color="#fff"/><stop offset=".3" stop-color="{PALE}"/>'
            f'<stop offset=".6" stop-color="{GOLD}" stop-opacity=".7"/>'
            '<stop offset="1" stop-color="#c03808" stop-opacity="0"/></radialGradient>'
            f'<rect width="{WIDTH}" height="{HEIGHT}"/><g transform="translate({REACH} {HEIGHT * 0.46})">'
            f'<circle r="{REACH}" fill="url(#light)" opacity="{0.25 * time + 0.75 * grown ** 2}"/>'
            + ring(time) + sparks(time)
            + star(16, REACH * grown, 70 * grown, time, "url(#light)")
            + star(4, 14 + 226 * grown, 4 + 44 * grown, 0, "#fff") + "</g></svg>")


def main():
    desk = sounds.Desk(SECONDS)
    desk.put(sounds.noise(0.95, 300, 5000, 0.7, 0.5), 0, 0.3)
    for start, _, pitch in sounds.notes("1 2 3 5 6 1' 2' 3'", sounds.D4, 0.085):
        desk.put(sounds.pluck(round(pitch, 2), 0.6, 0.7), start, 0.35)
    desk.put(sounds.bell(1174.66, 0.4), 0.62, 0.4)

    with tempfile.TemporaryDirectory() as folder:
        for i in range(int(RATE * SECONDS)):
            Path(folder, f"{i}.svg").write_text(frame(i / RATE))
        sounds.OUT = Path(folder)
        desk.save("sound", 0.4, 0)
        subprocess.run(["ffmpeg", "-nostdin", "-v", "error", "-y", "-framerate", str(RATE), "-i", f"{folder}/%d.svg",
                        "-i", f"{folder}/sound.mp3", "-pix_fmt", "yuv420p",
                        "-c:v", "libx264", "-preset", "veryslow", "-crf", "26", "-bf", "0", "-refs", "1",
                        "-c:a", "libmp3lame", "-ar", "44100",
                        "-q:a", "6", "-t", str(SECONDS), "-map_metadata", "-1", "-fflags", "+bitexact",
                        str(ROOT / "assets" / "video" / "zhao.flv")], check=True)


if __name__ == "__main__":
    main()
