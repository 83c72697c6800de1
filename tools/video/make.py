#!/usr/bin/env python3
"""Makes the one-second video that plays while a hero is recalled: sparks gather into a golden sun. Needs ffmpeg."""
import math
import random
import subprocess
import sys
import tempfile
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
sys.path.insert(0, str(ROOT / "tools" / "sounds"))
import make as sounds  # noqa: E402

WIDTH, HEIGHT, RATE, SECONDS = 256, 352, 25, 1.0
CENTRE = (WIDTH / 2, HEIGHT * 0.46)


class Spark:
    def __init__(self, rng):
        self.angle = rng.uniform(0, math.tau)
        self.far = rng.uniform(90, 260)
        self.turn = rng.uniform(1.4, 3.2)
        self.late = rng.uniform(0, 0.35)
        self.light = rng.uniform(60, 230)

    def at(self, time):
        """Where it is, nearer to the centre the later it is; none before its start and after its end."""
        t = (time - self.late) / 0.55
        if not 0 <= t <= 1:
            return None
        away = self.far * (1 - t * t)
        angle = self.angle + self.turn * t * t
        return CENTRE[0] + away * math.cos(angle), CENTRE[1] + away * math.sin(angle) * 1.15


def frame(sparks, time):
    light = [0.0] * (WIDTH * HEIGHT)
    for spark in sparks:
        for step in range(16):  # a short tail
            place = spark.at(time - step * 0.0035)
            if not place:
                continue
            x, y = int(place[0]), int(place[1])
            if 1 <= x < WIDTH - 1 and 1 <= y < HEIGHT - 1:
                here, power = y * WIDTH + x, spark.light * (1 - step / 16) * 0.7
                light[here] += power
                for near in (here - 1, here + 1, here - WIDTH, here + WIDTH):
                    light[near] += power * 0.4
    # The sun grows, then floods the picture.
    grown = max(0.0, (time - 0.3) / 0.7)
    radius = 4 + 46 * grown ** 2 + 420 * max(0.0, grown - 0.78) ** 1.5
    power = 250 * min(1, grown * 1.6)
    if power:
        for y in range(HEIGHT):
            down = (y - CENTRE[1]) ** 2
            for x in range(WIDTH):
                away = math.sqrt((x - CENTRE[0]) ** 2 + down)
                light[y * WIDTH + x] += power * math.exp(-max(0, away - radius * 0.6) / (radius * 0.45))
    return bytes(min(255, int(v)) for v in light)


def main():
    rng = random.Random(220)
    sparks = [Spark(rng) for _ in range(420)]
    frames = b"".join(frame(sparks, i / RATE) for i in range(int(RATE * SECONDS)))
    desk = sounds.Desk(SECONDS)
    desk.put(sounds.noise(0.95, 300, 5000, 0.7, 0.5), 0, 0.5)
    for start, _, pitch in sounds.notes("1 2 3 5 6 1' 2' 3'", sounds.D4, 0.085):
        desk.put(sounds.pluck(round(pitch, 2), 0.6, 0.7), start, 0.35)
    desk.put(sounds.bell(1174.66, 0.4), 0.62, 0.4)

    gold = "lutrgb=r='255*pow(val/255,0.62)':g='255*pow(val/255,1.05)':b='255*pow(val/255,2.1)'"
    glow = "split[a][b];[b]gblur=sigma=7[c];[a][c]blend=all_mode=screen,format=rgb24," + gold + ",format=yuv420p"
    with tempfile.TemporaryDirectory() as folder:
        pixels = Path(folder) / "pixels"
        pixels.write_bytes(frames)
        sounds.OUT = Path(folder)
        desk.save("sound", 0.6, 0)
        subprocess.run(["ffmpeg", "-nostdin", "-v", "error", "-y", "-f", "rawvideo", "-pix_fmt", "gray", "-s", f"{WIDTH}x{HEIGHT}",
                        "-r", str(RATE), "-i", str(pixels), "-i", f"{folder}/sound.mp3", "-filter_complex", "[0]" + glow,
                        "-c:v", "libx264", "-preset", "veryslow", "-crf", "24", "-c:a", "libmp3lame", "-ar", "44100",
                        "-q:a", "6", "-t", str(SECONDS), "-map_metadata", "-1", "-fflags", "+bitexact",
                        str(ROOT / "assets" / "video" / "zhao.flv")], check=True)


if __name__ == "__main__":
    main()
