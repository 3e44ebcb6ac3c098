#!/usr/bin/env python3
"""Opens the game's windows in every language and tells which texts are too small to read, outgrow their place or lie on
others.

    tools/fitting.py --data DIR [--screen 621x1344] [--shots DIR] [--languages Deutsch,English] [--game build/release/corvane]
                     [-- OPTIONS OF THE GAME]

DIR holds a played game, which is left as it is. A window that doesn't open there is named, and the run fails.
"""
import argparse
import concurrent.futures
import pathlib
import re
import shutil
import sys
import tempfile

from playtest import Game, Player

CANVAS = 1242, 2688  # is as large as the screen allows
SMALLEST = 25  # height of letters: below it a phone's owner needs glasses
OUTSIDE = 15
OVERLAP = 14  # of two texts, lines' empty edges included
SOURCE = pathlib.Path(__file__).parent.parent


def languages():
    text = (SOURCE / "content/tables/app.yaml").read_text()
    return re.findall(r"LanguageType.*?Name: ([^,}]+)", text)


ALWAYS_OPEN = ("UIMain", "UICurrencyBar")
SHORTCUTS = {"UIRush": "ShowRush"}  # for those that need more than a thing to tell of
# Windows that look otherwise with each thing that they tell of.
MORE = (("UIOpenSuitcase", "OpenSuitcase 1"),
        *(("UISideBarInformation", f"ShowWindow UISideBarInformation SideBarInformation {n}") for n in range(2, 5)))
BRIEF = ("UIAdNotReady", "UIAdInterstitialTip")  # these go by themselves


def windows():
    """The commands that open them, each with the first thing that it can tell of."""
    source = SOURCE / "src"
    headers = "".join(file.read_text() for file in source.glob("*/**/*.h"))
    things = dict(re.findall(r"struct (\w+) : WidgetOf<(\w+)>", headers))
    things.update(re.findall(r"struct (UI\w+) : \w+ {\s+using Thing = (\w+);", headers))
    bases = dict(re.findall(r"struct (UI\w+) : (\w+) {", headers))
    tables = "".join(file.read_text() for file in source.glob("*/**/types.cpp"))
    names = [name for name in re.findall(r"windows\.Add<(\w+)>", tables) if name not in ALWAYS_OPEN]
    return {name: f"ShowWindow {name} {things.get(name) or things.get(bases.get(name), '')}".strip()
            for name in names} | SHORTCUTS


def open_window(game, window, command):
    """Why it doesn't stand there a second later; None if it does."""
    for answer in game("do " + command), game("wait 1"):
        if not answer["ok"]:
            return answer["error"]
    node = re.search(rf"^UI_{window[2:]}: .*/(\w+)", (SOURCE / "content/assets.yaml").read_text(), re.MULTILINE)[1]
    layers = game("tree /UI")["nodes"][0]["children"]
    if not any(shown["name"] == node for layer in layers for shown in layer.get("children", [])):
        return "it has closed at once"
    return None


def start(given, data, language=None):
    game = Game([given.game, "--headless", "--dev", "--data", str(data), "--screen", given.screen,
                 *given.options])
    game("wait 4")
    if language and not (answer := game(f"do SetLanguage {language}"))["ok"]:
        game.end()
        raise SystemExit(answer["error"])
    return game


def greet(given, data):
    """The money earned in the meantime is taken, so that it doesn't cover the other windows."""
    game = start(given, data)
    player = Player(game, 0)
    player.state = game("state")["state"]
    for _ in range(12):
        player.look()
        player.use_window()
    game.end()


def tabs(game):
    """The middles of those that a window has."""
    player = Player(game, 0)
    player.look()
    return [(x + w / 2, y + h / 2) for _, (x, y, w, h), *_ in player.find("ES_MenuGroup/", "/E_Button")]


def collisions(texts, most):
    """Pairs of which one lies on the other, within one window and one list."""
    for i, one in enumerate(texts):
        for other in texts[i + 1:]:
            if window_of(one) != window_of(other) or one["clip"] != other["clip"] or one["text"] == other["text"]:
                continue
            (x, y, w, h), (x2, y2, w2, h2) = one["covers"], other["covers"]
            if min(x + w, x2 + w2) - max(x, x2) > most and min(y + h, y2 + h2) - max(y, y2) > most:
                yield one, other


def window_of(text):
    """Vehicles count as windows of their own: they pass each other."""
    vehicle = re.match(r".*/vehicle_\d+/", text["node"])
    return vehicle[0] if vehicle else text["node"].split("/")[:3]


def look(language, given):
    """What doesn't fit in one language: texts by their nodes. And why windows didn't open, by their commands."""
    scale = min(int(side) / full for side, full in zip(given.screen.split("x"), CANVAS))
    found, unopened, known, openers = {}, {}, set(), windows()
    with tempfile.TemporaryDirectory() as folder:
        data = pathlib.Path(folder) / "data"
        shutil.copytree(given.data, data)
        greet(given, data)
        game = start(given, data, language)
        for window, command in [("", ""), *openers.items(), *MORE]:
            if command and (why := open_window(game, window, command)):
                unopened[command] = why
                continue
            if window not in BRIEF:
                game("wait 3")
            name = command.removeprefix("ShowWindow ").replace(" ", "-") or "main"
            for number, tab in enumerate([None, *tabs(game)]):
                if tab:
                    game("tap {:.0f} {:.0f}".format(*tab))
                    game("wait 1")
                texts = game("texts")["texts"]
                news = [t for t in texts if t["node"] not in known]
                known.update(t["node"] for t in news)
                found.update({t["node"]: t for t in news
                              if t["letters"] < SMALLEST * scale or t["outside"] > OUTSIDE * scale})
                for one, other in collisions(texts, OVERLAP * scale):
                    found.setdefault(one["node"], one | {"under": other["text"]})
                if given.shots:
                    game(f"shot {given.shots}/{name}{number or ''}-{language}.png")
            for each in openers:
                game(f"do CloseWindow {each}")
        game.end()
    return found, unopened


def arguments(description):
    """Of a tool that looks at a played game."""
    parser = argparse.ArgumentParser(description=description, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("--data", required=True)
    parser.add_argument("--screen", default="621x1344")
    parser.add_argument("--game", default="build/release/corvane")
    parser.add_argument("options", nargs="*", help="for the game, after --")
    return parser


def main():
    parser = arguments(__doc__)
    parser.add_argument("--shots", help="where a screenshot of each goes")
    parser.add_argument("--languages", help="only these, by their own names")
    given = parser.parse_args()
    names = given.languages.split(",") if given.languages else languages()
    with concurrent.futures.ThreadPoolExecutor(4) as crew:
        looks = list(crew.map(lambda name: look(name, given), names))
    per_language = {name: found for name, (found, _) in zip(names, looks)}
    unopened = {command: why for _, each in looks for command, why in each.items()}
    for node in sorted({node for found in per_language.values() for node in found}):
        print(node)
        for language, found in per_language.items():
            if text := found.get(node):
                print(f"    {language}: letters of {text['letters']:.0f}, outside by {text['outside']:.0f}:"
                      f" {text['text'][:60]!r}" + (f" under {text['under'][:60]!r}" if "under" in text else ""))
    for command, why in unopened.items():
        print(f"{command} opens nothing: {why}")
    return bool(unopened)


if __name__ == "__main__":
    sys.exit(main())
