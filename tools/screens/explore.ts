import { APP } from '../../src/core/app.ts';
import { resourceManager } from '../../src/core/resources/resource-manager.ts';
import { Button } from '../../src/engine/controls/button.ts';
import { ScrollView } from '../../src/engine/controls/scroll-view.ts';
import { Sprite } from '../../src/engine/look/sprite.ts';
import { Node } from '../../src/engine/node/node.ts';
import { stage } from '../../src/engine/node/scene.ts';
import type { MemoryPlatform } from '../../src/engine/platform/memory.ts';
import { platform } from '../../src/engine/platform/services.ts';
import { pass, until } from '../../src/engine/testing.ts';
import { TextLook } from '../../src/engine/text/text-look.ts';
import { BIZHome } from '../../src/home/biz-home.ts';
import { BIZBase } from '../../src/ui/controller/biz-base.ts';
import { replaceController } from '../../src/ui/controller/registry.ts';
import { TapGroup } from '../../src/ui/widgets/tap-group.ts';
import { buttons, pathOf, tap, untried } from '../../test/game/buttons.ts';
import type { HomeGame } from '../../test/game/home-game.ts';

/** How a screen was opened: in place of the one before it, or over it. */
export type Way = [how: 'Active' | 'Additive', name: string, ...args: unknown[]];

/** They lead away from all that is explored here. */
const OUTSIDE = ['BIZBattle', 'BIZLogin'];
/** From the card game back to the live one. */
const WAY_OUT = /UICardGame.*btnLeave$/;
/** The home screen's activities count as rows, too. */
const ROWS = 10;
/** Of a window, by which it is moved on. */
const PART = 0.7;
/** Seconds in which a tap has been answered. */
const ANSWERED = 0.35;
/** And all that counts seconds has moved. */
const COUNTED = 1.1;
/** "−" does nothing until there has been a "+": so often a button is tapped again after others of its view. */
const CHANCES = 3;

/** Taps each button that shows, beginning at home, and those of whatever opens. `dead`: nothing came of their taps. */
export async function explore(game: HomeGame) {
  for (const name of OUTSIDE) replaceController(name, class extends BIZBase {});
  await until(resourceManager.loadPrefabsInLogin());
  // It would answer every tap.
  APP.TouchEffect.enable = false;
  // The card game has begun already.
  if (!APP.MainLayer) {
    replaceController('BIZHome', BIZHome);
    APP.MainLayer = APP.BIZ.Achieve('BIZMainLayer');
  }
  await pass(1);

  const ways: Way[] = [['Active', APP.BIZ.HOME]];
  noteOpened(ways);
  const tried = new Set<string>();
  const silent = new Map<string, number>();
  for (const way of ways) {
    let isNew = false;
    while (!isNew) {
      await open(way);
      isNew = true;
      for (let next = await further(tried); next; next = await further(tried)) {
        isNew = false;
        const [name, button] = next;
        const view = viewOf(button);
        if (isChosen(button)) continue;
        if (!(await answers(button, game))) {
          silent.set(name, (silent.get(name) ?? 0) + 1);
          continue;
        }
        silent.delete(name);
        for (const [other, taps] of silent) {
          if (other.startsWith(view) && taps < CHANCES) tried.delete(other);
        }
      }
    }
  }
  return { ways, tapped: tried.size, dead: [...silent.keys()] };
}

/** The next button, for which long lists and pages are scrolled on. */
async function further(tried: Set<string>): Promise<ReturnType<typeof untried>> {
  const next = untried(active(), tried, ROWS);
  if (next || !scrollOn(stage)) return next;
  await pass(ANSWERED);
  return further(tried);
}

/** Whether something could be moved. */
function scrollOn(node: Node): boolean {
  if (!node.active) return false;
  const view = node.getComponent(ScrollView);
  const [x, y] = [view?.offsetX, view?.offsetY];
  view?.scrollToOffset(view.offsetX + node.width * PART, view.offsetY + node.height * PART);
  const isMoved = x !== view?.offsetX || y !== view?.offsetY;
  return node.children.reduce((isAny, child) => scrollOn(child) || isAny, isMoved);
}

/** What a tap reaches and does something. */
export const active = () =>
  buttons().filter((node) => node.getComponent(Button)!.interactable && !WAY_OUT.test(pathOf(node)));

/** The view's root is the one below its layer. */
function viewOf(node: Node): string {
  const isRoot = node.parent?.parent === APP.GUI.getGUILayers(1).parent;
  return isRoot || !node.parent ? pathOf(node) : viewOf(node.parent);
}

export async function open([how, name, ...args]: Way): Promise<void> {
  APP.BIZ.Focus?.CloseAllAddtive();
  APP.DIALOG.Passive();
  // A battle has hidden it.
  APP.MainLayer!.SetBottomVisible(true);
  if (name !== APP.BIZ.HOME) APP.BIZ.Active(APP.BIZ.HOME);
  await pass(ANSWERED);
  APP.BIZ[how](name, ...args);
  await pass(ANSWERED);
}

/** Remembers each screen, as long as it can be opened again. */
function noteOpened(ways: Way[]): void {
  for (const [method, how] of [
    ['Active', 'Active'],
    ['Achieve', 'Additive'],
  ] as const) {
    const act = APP.BIZ[method] as (name: string, ...args: unknown[]) => null;
    APP.BIZ[method] = (name: string, ...args: unknown[]) => {
      const isKnown = ways.some((way) => way[1] === name) || OUTSIDE.includes(name);
      if (!isKnown && !args.some((arg) => arg instanceof Node)) ways.push([how, name, ...args]);
      return act.call(APP.BIZ, name, ...args);
    };
  }
}

/** A tab or an option has nothing to do until another one is chosen. */
function isChosen(node: Node): boolean {
  const tabs = node.parent?.getComponent(TapGroup);
  const mark = node.getChild('select');
  return (
    tabs?.items[tabs.selected]?.node === node || (mark?.active && mark.getComponent(Sprite)?.enabled) === true
  );
}

// --- Whether anything has come of a tap: something was asked or heard, or looks different, and not by itself.

async function answers(button: Node, game: HomeGame): Promise<boolean> {
  const { played } = platform as MemoryPlatform;
  const sounds = played.length;
  game.asked.length = 0;
  const before = look();
  tap(button);
  await pass(ANSWERED);
  if (played.length > sounds || game.asked.some(({ name }) => name !== 'C2S_KeepAlive')) return true;
  const now = look();
  // What comes or goes does so because of the tap: toasts are gone again soon.
  if ([...now.keys()].some((node) => !before.has(node)) || now.size < before.size) return true;
  const changed = differing(before, now);
  if (!changed.length) return false;
  await pass(COUNTED);
  const restless = differing(now, look());
  return changed.some((node) => !restless.includes(node));
}

type Look = Map<Node, string>;

function look(node: Node = stage, seen: Look = new Map()): Look {
  const { x, y, scaleX, scaleY, angle, opacity, width, height } = node;
  const sprite = node.getComponent(Sprite);
  const text = node.getComponent(TextLook)?.text;
  const shown = node.children.filter(({ active }) => active);
  const place = [x, y, scaleX, scaleY, angle, opacity, width, height].map(Math.round);
  const picture = sprite && [sprite.picture?.name, sprite.isGrey, sprite.share, sprite.color];
  seen.set(node, `${place} ${text} ${picture}`);
  for (const child of shown) look(child, seen);
  return seen;
}

const differing = (before: Look, now: Look) =>
  [...before.keys()].filter((node) => now.has(node) && now.get(node) !== before.get(node));
