#!/usr/bin/env python3
"""Plays the game by taps, as a new player would, and tells what she meets when.

    tools/playtest.py [--minutes 120 | --days 30] [--films 3] [--buys 60] [--keep FOLDER] [--game build/release/corvane]
                      [-- OPTIONS OF THE GAME]
"""
import argparse
import collections
import datetime
import json
import math
import os
import pickle
import random
import re
import subprocess
import sys
import tempfile

from playtest_ledger import HUBS, Ledger

FIRST_DAY = datetime.datetime(2026, 1, 5)
FIRST_SESSION = 30
SESSION = 7.5
SESSION_HOURS = (8, 13, 20)
EXPECTED = ("App ID is empty", "API key or secret is empty", "Dev Key is empty")  # services have no keys here

Node = collections.namedtuple("Node", "path area text picture", defaults=[""])
WIDTH, HEIGHT = 621, 1344
TOP, BOTTOM = 170, 1130  # between the counters and the quest
FILM = 6  # seconds in which she sees nothing else
PATIENCE = 30  # seconds that she saves for something new and buys nothing else
SHARE = 0.1  # of the price of something new: what costs more must wait for it
SYMBOLS = ["", "K", "M", "B", "T"] + [a + b for a in "ab" for b in "abcdefghijklmnopqrstuvwxyz"]
BESIDE = Node("", [WIDTH - 16, HEIGHT - 18, 20, 20], "")  # where a tap closes what is open
WORTH_A_FILM = ("offline_revenue", "producer_reset")
RICH_IN_GEMS = 100  # so she buys more than rebuilds
LONG_PRESS = 2  # seconds, which buy one level after another
SEASON_REWARDS = 30  # that she takes at once
MERGES = 6  # that she tries at once
HAVE_DOTS = ("/UI/Normal/main/", "/UI/Under/currency_bar/")
NO_WINDOWS = ("main", "guide", "finger", "flying_currency", "flying_container")
AFFORDED = ("E_GetButton", "E_MoneyButton", "E_CoinButton", "E_GemButton", "E_Btn", "E_Button", "E_UnlockBtn",
            "E_OpenAdBtn")


class Game:
    def __init__(self, command):
        self.errors = tempfile.TemporaryFile("w+")
        self.process = subprocess.Popen(command, stdin=subprocess.PIPE, stdout=subprocess.PIPE, stderr=self.errors,
                                        text=True)

    def __call__(self, line):
        self.process.stdin.write(line + "\n")
        self.process.stdin.flush()
        answer = self.process.stdout.readline()
        if not answer:
            raise SystemExit(f"the game ended at: {line}\n" + "\n".join(self.complaints()))
        return json.loads(answer)

    def complaints(self):
        self.errors.seek(0)
        lines = self.errors.read().splitlines()
        return [line for line in lines if not line.startswith("info:") and not any(known in line for known in EXPECTED)]

    def end(self):
        self("quit")
        self.process.wait()


def press(game, x, y, chance=random.Random(5)):
    """As real fingers do: they linger and slip by some pixels. Returns how many seconds it took."""
    seconds, way, angle = chance.uniform(0.05, 0.6), chance.uniform(1, 5), chance.uniform(0, 2 * math.pi)
    game(f"hold {seconds:.2f} {x:.0f} {y:.0f} {x + way * math.cos(angle):.1f} {y + way * math.sin(angle):.1f}")
    return seconds


def number(text):
    match = re.fullmatch(r"\D*([\d.,]+)\s*([A-Za-z]*)\D*", text)
    if not match or match[2] not in SYMBOLS:
        return None
    return float(match[1].replace(",", "")) * 1000 ** SYMBOLS.index(match[2])


class Player:
    def __init__(self, game, minutes, films=0, buys=0):
        self.game, self.minutes, self.films, self.buys = game, minutes, films, buys
        self.worth_gems = ["research", "engineer", "in_game_store"] if films else ["producer_reset"]
        self.time = 0
        self.known, self.news_at, self.gaps, self.minute_news = set(), 0, [], []
        self.turn = 0
        self.not_before = {}  # when she will do it again
        self.faults = set()
        self.hub_money, self.brought, self.promised, self.observed = {}, 0, 0, 0
        self.quests = 0
        self.ledger, self.source = Ledger(), HUBS
        self.taps = {}  # in each window since she last saw the world
        self.prices = {}  # of what can be unlocked

    # -- what she sees --

    def look(self):
        self.nodes = []

        def walk(nodes, path):
            for node in nodes:
                here = path + "/" + node["name"]
                if "area" in node:
                    self.nodes.append(Node(here, node["area"], node.get("text", ""), node.get("picture", "")))
                walk(node.get("children", []), here)

        walk(self.game("tree")["nodes"], "")

    def find(self, *parts):
        return [n for n in self.nodes if all(part in n.path for part in parts) and n.path.endswith(parts[-1])]

    def price(self, button):
        texts = [number(t) for p, _, t, _ in self.nodes if p.startswith(button.path) and t]
        return next((t for t in texts if t is not None), 0)

    def wait(self, seconds):
        self.game(f"wait {seconds}")
        self.time += seconds
        return True

    def tap(self, node):
        x, y, w, h = node.area
        self.time += press(self.game, min(max(x + w / 2, 1), WIDTH - 1), min(max(y + h / 2, 1), HEIGHT - 1))
        return self.wait(0.5)

    def hold(self, node, seconds):
        x, y, w, h = node.area
        self.game(f"hold {seconds} {x + w / 2:.0f} {y + h / 2:.0f}")
        self.time += seconds
        return True

    def tap_in_world(self, node, top=TOP):
        """Moves the camera there first."""
        for _ in range(12):
            x, y, w, h = node.area
            if 70 < x + w / 2 < WIDTH - 85 and top < y + h / 2 < BOTTOM:
                return self.tap(node)
            dx = max(-250, min(250, WIDTH / 2 - x - w / 2))
            dy = max(-450, min(450, HEIGHT / 2 - y - h / 2))
            self.game(f"drag {310 - dx / 2:.0f} {660 - dy / 2:.0f} {310 + dx / 2:.0f} {660 + dy / 2:.0f}")
            self.wait(0.5)
            self.look()
            again = [n for n in self.nodes if n.path == node.path]
            if not again:
                return False
            node = again[0]
        if 0 < x + w / 2 < WIDTH and TOP < y + h / 2 < BOTTOM:  # the camera goes no further
            return self.tap(node)
        if not self.windows():
            self.fault("out of reach: " + node.path)
        return False

    # -- what she notes --

    def note(self, thing):
        if thing in self.known:
            return
        self.known.add(thing)
        self.ledger.note(thing)
        self.minute_news.append(thing)
        self.gaps.append((self.news_at, self.time, thing))
        self.news_at = self.time

    def fault(self, text):
        if text not in self.faults:
            print(f"  !! {self.time / 60:.1f} min: {text}", flush=True)
        self.faults.add(text)

    def observe(self):
        state = self.game("state")["state"]
        if self.hub_money:  # what came to the hubs, also just before she took it
            taken = state["money"] - self.state["money"] if self.source == HUBS else 0
            waits = sum(hub["money"] - self.hub_money.get(hub["id"], 0) for hub in state["hubs"])
            self.brought += max(0, taken + waits)
        self.state = state
        self.ledger.observe(state, self.source)
        self.note(f"world {state['world']}")
        for producer in state["producers"]:
            name = f"workshop {producer['id']}"
            if producer["started"]:
                self.note(name)
            if producer["level"] >= 10:
                self.note(f"{name} star {producer['reset']}.{producer['level'] // 10}")
        for hub in state["hubs"]:
            if hub["started"]:
                self.note(f"hub {hub['id']}")
        self.hub_money = {hub["id"]: hub["money"] for hub in state["hubs"]}
        if not any("ocean_trade" in name for _, name in self.windows()):  # there the world stands still
            self.promised += state["worldIncomePerSecond"] * (self.time - self.observed)
        self.observed = self.time
        for path, *_ in self.nodes:
            button = re.fullmatch(r"/UI/Normal/main/Panel/EG_\w+/(ES_\w+)", path)
            if button:
                self.note("button " + button[1])

    def report(self):
        s = self.state
        levels = " ".join(f"{p['id']}:{p['level']}v{p['vehicles']}{'r' * p['reset']}"
                          for p in s["producers"] if p["started"])
        print(f"{self.time / 60:5.1f} min  money {s['money']:<10.4g} {s['incomePerSecond']:<8.4g}/s"
              f" (came in: {100 * self.brought / max(self.promised, 1):.0f}%)"
              f" gem {s['gem']} coin {s['coin']} [{levels}] {', '.join(self.minute_news)}", flush=True)
        self.ledger.count_income(self.brought, self.promised)
        self.minute_news, self.brought, self.promised = [], 0, 0

    # -- what she does --

    def step(self):
        self.look()
        self.observe()
        self.world = [n for n in self.nodes if not n.path.startswith("/UI/")]
        for act in (self.pay, self.follow_guide, self.watch_film, self.use_window, self.start_building,
                    self.collect_money, self.finish_quest, self.go_on, self.unlock_something, self.follow_dot,
                    self.visit_boss, self.hear_evaluation, self.save_money, self.speed_up, self.upgrade):
            self.source = HUBS if act == self.collect_money else act.__name__.replace("_", " ")
            if act():
                return
        self.wait(1)

    def is_due(self, what, seconds):
        """Whether she does it now; if so, not again before so many seconds."""
        if self.time < self.not_before.get(what, 0):
            return False
        self.not_before[what] = self.time + seconds
        return True

    def pay(self):
        """On the shop's own page, which lies over everything."""
        page = [n for n in self.nodes if n.path.startswith("/purchase/")]
        buttons = [n for n in page if n.path.endswith("utton") or n.path.endswith("E_PayBtn")]
        return page and (self.tap(buttons[0]) if buttons else self.wait(1))

    def follow_guide(self):
        buttons = [n for n in self.nodes if n.path.startswith("/UI/Popup/guide/") and n.path.endswith("utton")]
        return buttons and self.tap(buttons[0])

    def watch_film(self):
        windows = self.windows()
        offers = self.find("/UI/", "E_AdButton") if windows else self.find("E_AdButton")
        if not offers or any("ocean_trade" in name for _, name in windows) or not self.wants_film("film"):
            return False
        offer = offers[self.ledger.films.total() % len(offers)]
        self.count_film((windows[-1][1] + " " if windows else "") + offer.path.split("/")[-2])
        self.tap(offer) if offer.path.startswith("/UI") else self.tap_in_world(offer)
        return self.wait(FILM)

    def wants_film(self, kind):
        """Those that she knows to be good don't have to wait for others. A ticket stands in for one.
        Who watches none keeps them for rebuilding."""
        if self.state["adTicket"] > 0 and (self.films or self.source == "producer_reset"):
            return self.is_due("ticket", 60)
        return self.films and self.is_due(kind, 60 * self.films)

    def count_film(self, kind):
        self.source = ("ticket: " if self.state["adTicket"] else "film: ") + kind
        self.ledger.films[self.source] += 1

    def windows(self):
        """The layer and name of each that is open, the topmost last."""
        windows = [n.path.split("/")[2:4] for n in self.nodes if re.match("/UI/(?!Under)[^/]+/[^/]+$", n.path)]
        return [w for w in windows if w[1] not in NO_WINDOWS]

    def use_window(self):
        """Takes what is offered, then closes."""
        windows = self.windows()
        if not windows:
            self.taps = {}
            return False
        layer, name = windows[-1]
        self.note("window " + name)
        if name == "world_unlock":
            prices = [self.price(n) for n in self.nodes if n.path.endswith("/" + name)]
            self.prices[f"beyond world {self.state['world']}"] = max(prices)
        self.source = name
        if name == "ES_ProducerUpgradeInfo":
            return self.tap(BESIDE)
        if name == "ocean_trade":
            return self.call_ship()
        if name == "equipment" and self.is_due("equipment", 300):
            return self.dress_boss()
        if name == "equipment_merge":
            return self.merge()
        if name == "battle_pass" and self.take_season_reward():
            return True
        taps = self.taps[name] = self.taps.get(name, 0) + 1
        here = [n for n in self.nodes if n.path.startswith(f"/UI/{layer}/{name}/")]
        for sale in [n for n in here if "RealCurrency" in n.path and n.path.endswith("utton")] if self.buys else []:
            if self.is_due("purchase", 60 * self.buys):
                self.note(f"bought {name}")
                return self.tap(sale)
        offers = [n for n in here if n.path.split("/")[-1] in AFFORDED and "Gray" not in n.path
                  and not re.search("RealCurrency|Premium|ES_EquipBtn", n.path)  # the last takes off what is worn
                  and ("Gem" not in n.path or name in self.worth_gems or self.state["gem"] > RICH_IN_GEMS)]
        # The film pays more, and a rebuild for gems begins at level 1.
        films = [n for n in here if re.search("E_Ad(CurrencyValue)?Button$", n.path)]
        if name in WORTH_A_FILM and films and self.wants_film("good film"):
            self.count_film(name)
            return self.tap(films[0]) and self.wait(FILM)
        if offers and taps < 8 and name not in ("setting", "switch_language"):
            return self.tap(offers[taps % len(offers)])
        pages = [n for n in here if re.search(r"PageBtn_\d+/E_Btn/E_RedDot$", n.path) and self.is_due(n.path, 60)]
        if pages:
            self.taps[name] = 0
            return self.tap(pages[-1])
        close = [n for n in here if n.path.endswith("E_CloseButton")]
        if close:
            return self.tap(close[-1])
        if taps == 200:
            self.fault(f"window {name} does not close")
        buttons = [n for n in here if n.path.endswith("utton")]
        return self.tap(buttons[taps % len(buttons)] if buttons else BESIDE)

    def call_ship(self):
        """In the port: one for the container that is next."""
        waiting = [n for n in self.find("/port_vehicle/", "E_Container") if n.area[0] < WIDTH]
        if waiting:
            foremost = max(waiting, key=lambda n: (n.area[1] // 50, n.area[0]))
            color = foremost.picture.split("_")[-1]
            free = [n for n in self.find("/port_ship", "EG_Unlock/EG_Ship/E_Ship") if n.area[1] > HEIGHT / 2]
            ships = [n for n in free if n.picture.split("_")[1] == color]
            if ships and self.is_due("ship " + color, 6):
                return self.tap(ships[0])
        return self.wait(1)

    def take_season_reward(self):
        """The done tasks first; their sheet lies over what the levels bring."""
        sheet = [n for n in self.find("ES_CloseTaskBtn/E_GetButton") if n.area[1] < HEIGHT * 0.8]
        lists = self.find("/battle_pass/", "Task/ScrollView" if sheet else "/EG_ScrollView")
        done = self.find("/season_task/", "ES_GetBtn/E_GetButton") if sheet else self.find("ES_FreeBtn/E_GetButton")
        seen = [n for n in done if any(n.path.startswith(l.path) and self.is_on(n, l) for l in lists)] or sheet
        taps = self.taps["season"] = self.taps.get("season", 0) + 1
        if taps > SEASON_REWARDS:
            return False
        if not seen and not self.find("/season_level/EG_Lock"):  # levels that she has reached lie further down
            self.game("drag 240 1150 240 650")
            return self.wait(1)
        return seen and self.tap(seen[0])

    def dress_boss(self):
        """Puts on the best piece of each kind, which comes first."""
        for tab in self.find("/equipment/", "ES_MenuGroup", "E_Button"):
            self.tap(tab)
            self.look()
            best = self.find("/equipment/", "EG_Content/equipment/E_BG")[:1]
            if not best or any(self.is_on(n, best[0]) for n in self.find("/equipment/", "E_Equipped")):
                continue
            self.tap(best[0])
            self.look()
            for button in self.find("ES_EquipBtn/E_GetButton") + self.find("/equipment_info/", "E_CloseButton"):
                self.tap(button)
        return True

    def merge(self):
        """Begins with what she has most of. Each piece that is chosen leaves only those that fit it."""
        pieces = "/equipment_merge/", "EG_Content/equipment_merge/E_BG"
        cards, kinds = self.find(*pieces), self.find("/equipment_merge/", "EG_Content", "E_Type")
        looks = [(card.picture, kind.picture) for card, kind in zip(cards, kinds)]
        for look, _ in collections.Counter(looks).most_common(MERGES):
            self.tap(cards[looks.index(look)])
            self.look()
            for piece in self.find(*pieces)[:4]:
                if not any(self.is_on(n, piece) for n in self.find("/equipment_merge/", "E_Selct")):
                    self.tap(piece)
            self.look()
            combine = self.find("/equipment_merge/", "ES_CombineBtn/E_GetButton")
            if combine:
                self.note("merged equipment")
                return self.tap(combine[0])
            while chosen := self.find("/equipment_merge/", "E_Selct"):
                self.tap(chosen[0])
                self.look()
        return self.tap(self.find("/equipment_merge/", "E_CloseButton")[0])

    @staticmethod
    def is_on(node, card):
        x, y, w, h = card.area
        return x <= node.area[0] + node.area[2] / 2 <= x + w and y <= node.area[1] + node.area[3] / 2 <= y + h

    def visit_boss(self):
        """Once a session: what the suitcases brought has no dot."""
        button = self.find("/ES_CeoBtn/E_Button")
        return button and self.is_due("boss", 60 * SESSION) and self.tap(button[0])

    def hear_evaluation(self):
        button = self.find("/ES_DevEvaBtn/E_Button")
        return button and self.is_due("evaluation", 450) and self.tap(button[0])

    def start_building(self):
        built = "(EG_Manual|ES_ProductionLineAvailable).*E_GetButton$"
        ready = [n for n in self.world if re.search(built, n.path)]
        return ready and self.tap_in_world(ready[0])

    def collect_money(self):
        sales = [n for n in self.world if "ES_CargoHubSale" in n.path and n.path.endswith("E_MoneyButton")]
        return sales and self.is_due("sale", 8) and self.tap_in_world(sales[int(self.time) % len(sales)])

    def finish_quest(self):
        done = self.find("/ES_QuestBar/", "E_Button")
        if not done:
            return False
        self.tap(done[0])
        self.look()
        if not self.find("/ES_QuestBar/", "E_Button"):  # else a film or a window was before it
            self.quests += 1
            self.note(f"quest {self.quests}")
        return True

    def go_on(self):
        """To the next world, or to what it costs."""
        onward = self.find("/UI/", "ES_NextWorldBtn", "utton")
        beyond = f"beyond world {self.state['world']}"
        has_saved = self.prices.get(beyond, math.inf) <= self.state["money"]
        return onward and self.is_due(*("new world", 10) if has_saved else (beyond, 180)) and self.tap(onward[0])

    def unlock_something(self):
        new = [n for n in self.world if ("UnlockInfo" in n.path or "SpeedRoad" in n.path or "UnlockFirst" in n.path)
               and n.path.split("/")[-1] in (*AFFORDED, "E_MoneyGrayButton") and "UnloadPoint" not in n.path]
        for n in new:
            if self.price(n):
                self.prices[self.place(n)] = self.price(n)
        self.offers = sorted((self.prices.get(self.place(n), 0), n) for n in new)
        self.wishes = [price for price, _ in self.offers if price > self.state["money"]]
        next_world = self.prices.get(f"beyond world {self.state['world']}", 0)
        if next_world > self.state["money"]:
            self.wishes.append(next_world)
        for price, n in self.offers:
            if price <= self.state["money"] and "Gray" not in n.path and self.is_due(n.path, 15):
                return self.unlock(n, "E_MoneyButton")
        closed = [n for _, n in self.offers if n.path.endswith("E_Btn")]
        if closed and self.wants_film("good film"):
            self.count_film("unlock")
            return self.unlock(closed[-1], "E_AdButton") and self.wait(FILM)

    def follow_dot(self):
        for n in self.nodes:
            if n.path.startswith(HAVE_DOTS) and "eddot" in n.path.lower() and self.is_due(n.path, 180):
                return self.tap(n)

    def save_money(self):
        money, income = self.state["money"], self.state["incomePerSecond"]
        return any(price < money + income * PATIENCE for price in self.wishes) and self.wait(1)

    def speed_up(self):
        gauge = self.find("/ES_VehicleSpeedUpBtn/E_Btn")
        return gauge and self.is_due("gauge", 15) and self.hold(gauge[0], 3)

    @staticmethod
    def place(button):
        return button.path.split("/3DCanvas")[0]

    def unlock(self, button, way):
        """The first tap shows the price, the second pays it."""
        room_for_panel = 400
        if not self.tap_in_world(button, room_for_panel) or not button.path.endswith("E_Btn"):
            return True
        self.look()
        for pay in self.find(button.path.removesuffix("/E_Btn"), way):
            if way == "E_MoneyButton":
                self.prices[self.place(button)] = self.price(pay)
            self.tap(pay)
            break
        return True

    def asked_for(self, places):
        """The workshop that must grow before the next one can be bought: its sign shows the goods and the level."""
        signs = [n.picture for n in self.world if n.path.endswith("/Wish/Bg/IconBg/Goods")]
        asked = [self.place(n) for n in self.world
                 if n.path.endswith("ES_ProducerProcessInfo/Bg/IconBg/E_Icon") and n.picture in signs]
        return [button for button in places if self.place(button) in asked]

    def upgrade(self):
        places = [n for n in self.world if n.path.endswith("打开升级界面按钮")]
        if not places or self.time < self.not_before.get("upgrade", 0):
            return False
        most = SHARE * min(self.wishes, default=1e300)
        self.turn += 1
        asked_for = self.asked_for(places) if self.turn % 2 else []
        if asked_for:
            places, most = asked_for, self.state["money"]
        if not self.tap_in_world(places[-1 - self.turn % len(places)]):
            return True
        self.look()
        for rebuild in self.find("ES_ProducerUpgradeInfo", "ES_ResetBtn", "utton"):
            has_film = self.state["adTicket"] or self.films and self.time >= self.not_before.get("good film", 0)
            if (self.state["gem"] >= 30 or has_film) and self.is_due("rebuild", 20):
                return self.tap(rebuild)
        bought = 0
        for _ in range(4):
            self.look()
            pay = [n for n in self.find("ES_ProducerUpgradeInfo", "E_MoneyButton") if "Gray" not in n.path]
            pay = [n for n in pay if self.price(n) <= min(most, self.game("state")["state"]["money"])]
            if not pay:
                break
            self.tap(pay[-1]) if len(pay) > 1 or asked_for else self.hold(pay[0], LONG_PRESS)
            bought += 1
        if not bought:
            self.not_before["upgrade"] = self.time + 4
        return self.tap(BESIDE)

    def play(self):
        self.session(self.minutes, 1)
        self.tell_gaps()
        self.ledger.tell()

    def session(self, minutes, minutes_per_report):
        self.wait(3)
        self.ledger.begin_session()
        self.hub_money = {}
        end, next_report = self.time + minutes * 60, self.time + minutes_per_report * 60
        while self.time < end:
            self.step()
            if self.time >= next_report:
                self.report()
                next_report += minutes_per_report * 60
        self.ledger.end_session()
        for line in self.game.complaints():
            self.fault(line)

    def play_days(self, days, start_game, notes):
        """A few short sessions a day, the game closed in between. Notes in a kept folder let her go on later."""
        if os.path.exists(notes):
            with open(notes, "rb") as file:
                self.__dict__.update(pickle.load(file))
        for day in range(len(self.ledger.days), days):
            for hour in SESSION_HOURS:
                self.game = start_game(FIRST_DAY + datetime.timedelta(days=day, hours=hour))
                self.session(SESSION if self.time else FIRST_SESSION, 1e9)
                self.game.end()
            print(f"day {day + 1}", end=" ")
            self.report()
            self.ledger.end_day(day + 1, self.state, self.quests)
            self.game = None
            with open(notes, "wb") as file:
                pickle.dump(self.__dict__, file)
        self.tell_gaps()
        self.ledger.tell()

    def tell_gaps(self):
        self.gaps.append((self.news_at, self.time, "the end"))
        print("\nlongest waits for something new:")
        for start, end, thing in sorted(self.gaps, key=lambda g: g[0] - g[1])[:10]:
            print(f"  {(end - start) / 60:4.1f} min from {start / 60:.1f} until {thing}")


def main():
    parser = argparse.ArgumentParser(description=__doc__.splitlines()[0])
    parser.add_argument("--minutes", type=float, default=120, help="of the game's time")
    parser.add_argument("--days", type=int, help="of short sessions instead, the game closed in between")
    parser.add_argument("--films", type=float, default=0, help="a film every so many minutes; none if left out")
    parser.add_argument("--buys", type=float, default=0, help="a purchase every so many minutes; none if left out")
    parser.add_argument("--keep", help="the folder of the player's data, to go on from there another time")
    parser.add_argument("--game", default="build/release/corvane")
    parser.add_argument("options", nargs="*", help="for the game, after --")
    given = parser.parse_args()
    command = [given.game, "--headless", *given.options]
    if given.keep:
        os.makedirs(given.keep, exist_ok=True)
    if not given.days:
        game = Game(command + (["--data", given.keep] if given.keep else []))
        Player(game, given.minutes, given.films, given.buys).play()
        return game.end()
    with tempfile.TemporaryDirectory() as temporary:
        folder = given.keep or temporary

        def start_game(now):
            return Game([*command, "--data", folder, "--now", now.isoformat()])
        notes = os.path.join(folder, "playtest.notes")
        Player(None, 0, given.films, given.buys).play_days(given.days, start_game, notes)


if __name__ == "__main__":
    sys.exit(main())
