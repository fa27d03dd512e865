import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { users } from '../../server/features/user.ts';
import { EventString, GameEvent } from '../../src/battle/core/game-event.ts';
import { MyTS } from '../../src/battle/core/my-ts.ts';
import { decodeC2S_UpdateGuideId } from '../../src/codec/index.ts';
import { APP } from '../../src/core/app.ts';
import { ResLoadBase } from '../../src/core/resources/res-load-base.ts';
import { resourceManager } from '../../src/core/resources/resource-manager.ts';
import type { NodeData } from '../../src/engine/assets/node-data.ts';
import { Node } from '../../src/engine/node/node.ts';
import { pass, tap, until } from '../../src/engine/testing.ts';
import { RichText } from '../../src/engine/text/rich-text.ts';
import { BIZHome } from '../../src/home/biz-home.ts';
import { enterBattle } from '../../src/home/enter-battle.ts';
import { registerController } from '../../src/ui/controller/registry.ts';
import { onClick } from '../../src/ui/nodes/clicks.ts';
import { at } from '../../src/ui/view/parts.ts';
import { withView } from '../../src/ui/view/screen.ts';
import { HomeGame } from './home-game.ts';
import { shown } from './in-battle.ts';

registerController('BIZHome', BIZHome);

const BASES = 'UIBases/root/btnAdventure';
const MODE = 'UIAdventure/actScroll/layout/freeMode/btnChallenge';
const TAB = 'UIBottom/bottom_area/btn_family';

/** The hub and its modes, as far as the guide leads through them. */
const screen = (path: string, layer: number) => {
  const [name = '', ...way] = path.split('/');
  return { name, load: async () => {}, layer, ui: { button: at(way.join('/'), Node) } };
};
registerController(
  'BIZBases',
  class extends withView(screen(BASES, 1)) {
    override OnOpen(): void {
      onClick(this.ui.button, () => this.Additive('BIZAdventure'));
    }
  },
);
registerController('BIZAdventure', class extends withView(screen(MODE, 2)) {});

function addPrefab(path: string): void {
  const box = { width: 100, height: 100 };
  const names = path.split('/');
  const button: NodeData = { name: names.pop()!, ...box, components: [['Button']] };
  const data = names.reduceRight<NodeData>((child, name) => ({ name, ...box, children: [child] }), button);
  new ResLoadBase().prefabPushToDic([names[0]!], [{ type: 'prefab', name: names[0]!, address: path, data }]);
}

let game: HomeGame;

/** Signs in as the page does. */
async function enter(): Promise<void> {
  await game.signIn(game.player);
  APP.GUIDE.StartUp();
  APP.MainLayer = APP.BIZ.Achieve('BIZMainLayer') as typeof APP.MainLayer;
  await pass(1);
}

async function leave(): Promise<void> {
  APP.MainLayer?.Passive();
  APP.MainLayer = null;
  APP.DATA.Clear();
  await pass(0.5);
}

const finished = () =>
  game.asked
    .filter(({ name }) => name === 'C2S_UpdateGuideId')
    .map(({ body }) => decodeC2S_UpdateGuideId(body).guide_id);

const nodeAt = (path: string): Node => {
  const [view = '', ...names] = path.split('/');
  return APP.GUI.Search(view, names.join('/') || null)!;
};
const isPointingAt = (path: string) => {
  const hand = APP.GUI.Search('UIGuideClick');
  const { x, y } = APP.GUI.GetNodePosInUISpace(nodeAt(path));
  return !!hand && Math.hypot(hand.x - x, hand.y - y) < 1;
};
const isMasked = () => APP.GUI.Search('UIGuideMask') !== null;
/** What the guide says. */
const words = () => {
  const texts = [...(APP.GUI.Search('UIGuideDialogue')?.descendants() ?? [])];
  return texts.find((node) => node.activeInHierarchy && node.getComponent(RichText))?.getComponent(RichText)
    ?.text;
};
const goOn = async () => {
  await tap(nodeAt('UIGuideDialogue/btn'));
  await pass(0.5);
};

beforeEach(async () => {
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
  game = await HomeGame.start();
  await until(resourceManager.loadPrefabsInLogin());
  for (const path of [BASES, MODE]) addPrefab(path);
});
afterEach(async () => {
  await leave();
  vi.restoreAllMocks();
});

test('leads to a mode that has opened, finds the player again who goes astray, and does so once', async () => {
  game.world.act(() => {
    users.of(game.player).level = 10;
  });
  await enter();
  expect(isPointingAt(TAB)).toBe(true);
  await tap(nodeAt(TAB));
  await pass(1);
  expect(isPointingAt(BASES)).toBe(true);

  await tap(nodeAt('UIBottom/bottom_area/btn_battle'));
  await pass(1);
  expect(isPointingAt(TAB)).toBe(true);

  await tap(nodeAt(TAB));
  await pass(1);
  await tap(nodeAt(BASES));
  await pass(1);
  expect([isPointingAt(MODE), finished()]).toEqual([true, []]);
  await tap(nodeAt(MODE));
  await pass(1);
  expect(finished()).toEqual([1005]);

  await leave();
  await enter();
  expect(APP.GUIDE.IsGuiding).toBe(false);
});

test('speaks before the first battle, which stands still until the player has heard it all', async () => {
  await enter();
  await game.until(words);
  const { frame } = MyTS;
  for (let line = 1; line <= 6; line++) {
    expect([words()?.length, isMasked(), finished()]).toEqual([expect.any(Number), true, []]);
    await goOn();
  }
  expect([words(), isMasked(), finished()]).toEqual([undefined, false, [2001]]);
  await pass(0.5);
  expect([frame, MyTS.frame > 0]).toEqual([0, true]);
});

test('lets a battle go on whose button never shows, and asks no more for it', async () => {
  await enter();
  await game.until(words);
  for (let line = 1; line <= 6; line++) await goOn();
  shown('plusBtn2')!.active = false;
  const fill = () => GameEvent.dispathEvent(EventString.KillAnimal, 0, 10010, 1000, false, false);
  fill();
  await pass(0.5);
  await goOn();
  await pass(2);
  expect(APP.GUIDE.IsGuiding).toBe(true);
  await pass(1);
  fill();
  await pass(0.5);
  expect([APP.GUIDE.IsGuiding, words(), finished()]).toEqual([false, undefined, [2001, 2002]]);
});

test('leaves nothing behind when the player is taken out of a battle, and begins again in the next', async () => {
  game.world.act(() => {
    users.of(game.player).level = 2;
  });
  await enter();
  enterBattle(1010);
  await game.until(words);
  const first = words();
  await goOn();
  expect(words()).not.toBe(first);
  APP.BIZ.FallBack();
  await pass(1);
  expect([APP.BIZ.Focus!.Name, APP.GUIDE.IsGuiding, words(), isMasked()]).toEqual([
    'BIZHome',
    false,
    undefined,
    false,
  ]);
  enterBattle(1010);
  await game.until(words);
  expect(words()).toBe(first);

  await leave();
  expect([APP.GUIDE.IsGuiding, words(), isMasked()]).toEqual([false, undefined, false]);
});
