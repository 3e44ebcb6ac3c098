#!/usr/bin/env python3
"""Opens the game's windows in every language and tells which texts are too small to read or grow out of their place.

    tools/fitting.py --data DIR [--screen 621x1344] [--shots DIR] [--languages Deutsch,English] [--game build/release/corvane]

DIR holds a played game, which is left as it is.
"""
import argparse
import concurrent.futures
import pathlib
import re
import shutil
import sys
import tempfile

from playtest import Game, Player

SMALLEST = 0.02  # height of letters by the screen's width: below it a phone's owner needs glasses
OUTSIDE = 0.012
SOURCE = pathlib.Path(__file__).parent.parent


def languages():
    text = (SOURCE / "content/tables/app.yaml").read_text()
    return re.findall(r"LanguageType.*?Name: ([^,}]+)", text) or re.findall(r"Name: ([^,}]+).*?LanguageType", text)


def windows():
    text = "".join((SOURCE / f"src/{folder}/types.cpp").read_text() for folder in ("screens", "ui"))
    return re.findall(r"windows\.Add<(\w+)>", text)


def start(given, data, language=None):
    game = Game([given.game, "--headless", "--dev", "--data", str(data), "--screen", given.screen])
    game("wait 4")
    if language:
        game(f"do SetLanguage {language}")
    return game


def greet(given, data):
    """The money earned in the meantime is taken, so that it doesn't cover the other windows."""
    game = start(given, data)
    player = Player(game, 0)
    for _ in range(12):
        player.look()
        player.use_window()
    game.end()


def look(language, given):
    """What doesn't fit in one language: texts by their nodes."""
    width = int(given.screen.split("x")[0])
    found, known = {}, set()
    with tempfile.TemporaryDirectory() as folder:
        data = pathlib.Path(folder) / "data"
        shutil.copytree(given.data, data)
        greet(given, data)
        for window in ["main", *windows()]:
            game = start(given, data, language)
            if window == "main" or game(f"do ShowWindow {window}")["ok"]:
                game("wait 2")
                texts = [t for t in game("texts")["texts"] if t["node"].startswith("UI/") and t["node"] not in known]
                known.update(t["node"] for t in texts)
                found.update({t["node"]: t for t in texts
                              if t["letters"] < SMALLEST * width or t["outside"] > OUTSIDE * width})
                if given.shots:
                    game(f"shot {given.shots}/{window}-{language}.png")
            game.end()
    return found


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("--data", required=True)
    parser.add_argument("--screen", default="621x1344")
    parser.add_argument("--shots", help="where a screenshot of each goes")
    parser.add_argument("--languages", help="only these, by their own names")
    parser.add_argument("--game", default="build/release/corvane")
    given = parser.parse_args()
    names = given.languages.split(",") if given.languages else languages()
    with concurrent.futures.ThreadPoolExecutor(4) as crew:
        per_language = dict(zip(names, crew.map(lambda name: look(name, given), names)))
    for node in sorted({node for found in per_language.values() for node in found}):
        print(node)
        for language, found in per_language.items():
            if text := found.get(node):
                print(f"    {language}: letters of {text['letters']:.0f}, outside by {text['outside']:.0f}:"
                      f" {text['text'][:60]!r}")


if __name__ == "__main__":
    sys.exit(main())
