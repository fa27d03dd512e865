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
import { buttons, nextUntried, pathOf, tap } from '../../test/game/buttons.ts';
import type { HomeGame } from '../../test/game/home-game.ts';
import type { ScreenCall } from '../../test/game/try-screens.ts';

/** Controllers that would leave the game; an empty one replaces them. */
const REPLACED_CONTROLLERS = ['BIZBattle', 'BIZLogin'];
/** Button that leads from the card game to the live one. */
const EXIT = /UICardGame.*btnLeave$/;
/** Number of rows that are tapped in each list, enough for the home screen's activities. */
const ROWS = 10;
/** Share of a scroll view's size by which it scrolls on. */
const SCROLLED_SHARE = 0.7;
/** Seconds from a tap until its reply has arrived. */
const REPLY_SECONDS = 0.35;
/** Seconds after which every countdown has changed. */
const COUNTDOWN_SECONDS = 1.1;
/** Most taps on a button without effect. It may need another button of its view first, such as "+" before "−". */
const MOST_TAPS = 3;

/**
 * Taps every button, beginning on the home screen, and opens every screen that they lead to. `screens`: all screens
 * found; `dead`: buttons that did nothing.
 */
export async function explore(game: HomeGame) {
  for (const name of REPLACED_CONTROLLERS) replaceController(name, class extends BIZBase {});
  await until(resourceManager.loadPrefabsInLogin());
  // The touch effect would count as a reaction to every tap.
  APP.TouchEffect.enable = false;
  // The card game has created its main layer already.
  if (!APP.MainLayer) {
    replaceController('BIZHome', BIZHome);
    APP.MainLayer = APP.BIZ.Achieve('BIZMainLayer');
  }
  await pass(1);

  const screens: ScreenCall[] = [['Active', APP.BIZ.HOME]];
  recordScreens(screens);
  const tried = new Set<string>();
  const silent = new Map<string, number>();
  for (const screen of screens) {
    let isNew = false;
    while (!isNew) {
      await open(screen);
      isNew = true;
      for (let next = await nextButton(tried); next; next = await nextButton(tried)) {
        isNew = false;
        const [name, button] = next;
        const view = viewOf(button);
        if (isSelected(button)) continue;
        if (!(await hasReaction(button, game))) {
          silent.set(name, (silent.get(name) ?? 0) + 1);
          continue;
        }
        silent.delete(name);
        for (const [other, taps] of silent) {
          if (other.startsWith(view) && taps < MOST_TAPS) tried.delete(other);
        }
      }
    }
  }
  return { screens, tapped: tried.size, dead: [...silent.keys()] };
}

/** The next button that hasn't been tapped. Scrolls lists and pages on to find one. */
async function nextButton(tried: Set<string>): Promise<ReturnType<typeof nextUntried>> {
  const next = nextUntried(tappableButtons(), tried, ROWS);
  if (next || !scrollFurther(stage)) return next;
  await pass(REPLY_SECONDS);
  return nextButton(tried);
}

/** Scrolls all scroll views on. Returns whether one has moved. */
function scrollFurther(node: Node): boolean {
  if (!node.active) return false;
  const view = node.getComponent(ScrollView);
  const [x, y] = [view?.offsetX, view?.offsetY];
  view?.scrollToOffset(
    view.offsetX + node.width * SCROLLED_SHARE,
    view.offsetY + node.height * SCROLLED_SHARE,
  );
  const isMoved = x !== view?.offsetX || y !== view?.offsetY;
  return node.children.reduce((isAny, child) => scrollFurther(child) || isAny, isMoved);
}

/** Buttons that are enabled and can be tapped. */
export const tappableButtons = () =>
  buttons().filter((node) => node.getComponent(Button)!.interactable && !EXIT.test(pathOf(node)));

/** Path of the view that contains the node. */
function viewOf(node: Node): string {
  const isRoot = node.parent?.parent === APP.GUI.getGUILayers(1).parent;
  return isRoot || !node.parent ? pathOf(node) : viewOf(node.parent);
}

export async function open([how, name, ...args]: ScreenCall): Promise<void> {
  APP.BIZ.Focus?.CloseAllAddtive();
  APP.DIALOG.Passive();
  // A battle hides the bottom bar.
  APP.MainLayer!.SetBottomVisible(true);
  if (name !== APP.BIZ.HOME) APP.BIZ.Active(APP.BIZ.HOME);
  await pass(REPLY_SECONDS);
  APP.BIZ[how](name, ...args);
  await pass(REPLY_SECONDS);
}

/** Records each screen that opens, unless it needs a node as an argument. */
function recordScreens(screens: ScreenCall[]): void {
  for (const [method, how] of [
    ['Active', 'Active'],
    ['Achieve', 'Additive'],
  ] as const) {
    const act = APP.BIZ[method] as (name: string, ...args: unknown[]) => null;
    APP.BIZ[method] = (name: string, ...args: unknown[]) => {
      const isKnown = screens.some((screen) => screen[1] === name) || REPLACED_CONTROLLERS.includes(name);
      if (!isKnown && !args.some((arg) => arg instanceof Node)) screens.push([how, name, ...args]);
      return act.call(APP.BIZ, name, ...args);
    };
  }
}

/** Whether a tab or option is selected already, so that a tap changes nothing. */
function isSelected(node: Node): boolean {
  const tabs = node.parent?.getComponent(TapGroup);
  const mark = node.getChild('select');
  return (
    tabs?.items[tabs.selected]?.node === node || (mark?.active && mark.getComponent(Sprite)?.enabled) === true
  );
}

// --- Reactions to a tap: a request, a sound, or a change on the screen that doesn't happen by itself

async function hasReaction(button: Node, game: HomeGame): Promise<boolean> {
  const { played } = platform as MemoryPlatform;
  const sounds = played.length;
  game.sent.length = 0;
  const before = takeSnapshot();
  tap(button);
  await pass(REPLY_SECONDS);
  if (played.length > sounds || game.sent.some(({ name }) => name !== 'C2S_KeepAlive')) return true;
  const now = takeSnapshot();
  // New and removed nodes are a reaction, even if they disappear again, like toasts.
  if ([...now.keys()].some((node) => !before.has(node)) || now.size < before.size) return true;
  const changed = changedNodes(before, now);
  if (!changed.length) return false;
  await pass(COUNTDOWN_SECONDS);
  const restless = changedNodes(now, takeSnapshot());
  return changed.some((node) => !restless.includes(node));
}

type Snapshot = Map<Node, string>;

function takeSnapshot(node: Node = stage, seen: Snapshot = new Map()): Snapshot {
  const { x, y, scaleX, scaleY, angle, opacity, width, height } = node;
  const sprite = node.getComponent(Sprite);
  const text = node.getComponent(TextLook)?.text;
  const shown = node.children.filter(({ active }) => active);
  const place = [x, y, scaleX, scaleY, angle, opacity, width, height].map(Math.round);
  const picture = sprite && [sprite.picture?.name, sprite.isGrey, sprite.share, sprite.color];
  seen.set(node, `${place} ${text} ${picture}`);
  for (const child of shown) takeSnapshot(child, seen);
  return seen;
}

const changedNodes = (before: Snapshot, now: Snapshot) =>
  [...before.keys()].filter((node) => now.has(node) && now.get(node) !== before.get(node));
