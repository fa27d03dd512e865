import { setTimeout } from 'node:timers/promises';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { progressOf } from '../../server/features/stages.ts';
import { EventString, GameEvent } from '../../src/battle/core/game-event.ts';
import { MyTS } from '../../src/battle/core/my-ts.ts';
import { APP } from '../../src/core/app.ts';
import { BattleType } from '../../src/core/enums/game.ts';
import { EventManager } from '../../src/core/events/event-manager.ts';
import { EventType } from '../../src/core/events/event-type.ts';
import type { Events } from '../../src/engine/node/events.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { stage } from '../../src/engine/node/scene.ts';
import { platform } from '../../src/engine/platform/services.ts';
import { pass, tap } from '../../src/engine/testing.ts';
import { BIZBase } from '../../src/ui/controller/biz-base.ts';
import { registerController } from '../../src/ui/controller/registry.ts';
import { firstDifference, storyOf } from './battle-story.ts';
import { HomeGame } from './home-game.ts';

/** Where the player comes from. */
registerController('BIZCamp', class extends BIZBase {});
registerController('BIZTown', class extends BIZBase {});

let errors: unknown[][];
let game: HomeGame;

async function begin(battleId: number, seed = 1): Promise<void> {
  game = await HomeGame.start(seed);
  enter(battleId);
}

function enter(battleId: number): void {
  MyTS.traceLog = '';
  MyTS.reset();
  APP.PlayerPrefsManager.SetInt('isAutoSelect', 1);
  APP.BIZ.Active('BIZCamp');
  APP.BIZ.Active('BIZBattle', battleId);
}

/** Somewhere in the battle, and to be seen. */
function shown(name: string): Node | undefined {
  const nodes = [...(MyTS.rootNode?.descendants() ?? [])];
  return nodes.find((node) => node.name === name && node.activeInHierarchy);
}

const isBack = () => APP.BIZ.Focus?.Name !== 'BIZBattle';

beforeEach(() => {
  errors = [];
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation((...values) => errors.push(values));
});

afterEach(() => {
  if (!isBack()) APP.BIZ.Focus?.Passive();
  vi.restoreAllMocks();
});

const battleBus = GameEvent as unknown as { events: Events };

/** Who listens on the game's bus, and on the battle's own. */
const listeners = () => [
  ...Object.values(EventType).map((name) => EventManager.eventMap.get(name)?.slots.length ?? 0),
  ...Object.values(EventString).filter((name) => battleBus.events.has(name)),
];

test('a battle is won, paid for, and leaves nothing behind', async () => {
  await begin(1010);
  // The first tap leaves its light on the screen.
  await tap(stage);
  const before = new Set(stage.descendants());
  const listening = listeners();
  await game.until(() => MyTS.isBattleOver);
  await game.until(() => shown('battlePerfectClear') && shown('confirm'));
  await pass(2);
  expect(progressOf(game.player, BattleType.Main)!.stage_id).toBe(1020);
  expect(shown('ItemUnit')).toBeDefined();
  await tap(shown('confirm')!);
  await game.until(isBack);
  await pass(1);
  expect([...stage.descendants()].filter((node) => !before.has(node)).map(({ name }) => name)).toEqual([]);
  expect(listeners()).toEqual(listening);
  expect([errors, MyTS.traceLog.match(/Error:.*/)]).toEqual([[], null]);
});

/** Everything is some frames late, each time another number of them. */
function loadSlowly(): void {
  const { files } = platform;
  const late =
    <T>(load: (address: string) => Promise<T>) =>
    async (address: string) => {
      await setTimeout(10 * Math.random());
      return load(address);
    };
  platform.files = {
    json: late(files.json),
    bytes: late(files.bytes),
    picture: late(files.picture),
    sound: late(files.sound),
  };
}

test('the same player with the same numbers fights the same battle, however long it takes to load', async () => {
  const fight = async (seed: number, isSlow = false) => {
    await begin(1010, seed);
    if (isSlow) loadSlowly();
    await game.until(() => MyTS.isBattleOver);
    APP.BIZ.Focus!.Passive();
    return storyOf(game.asked);
  };
  const first = await fight(1);
  expect(firstDifference(first, await fight(1, true))).toBe('');
  expect(firstDifference(first, await fight(2))).not.toBe('');
});

test('a battle goes on after a lost link, and is still believed', async () => {
  await begin(1010);
  await game.until(() => MyTS.frame >= 300);
  game.loseLink();
  await pass(1);
  const { frame } = MyTS;
  await pass(5);
  expect(MyTS.frame).toBe(frame);
  game.connect();
  await game.until(() => MyTS.isBattleOver);
  await pass(1);
  expect(progressOf(game.player, BattleType.Main)!.stage_id).toBe(1020);
});

test.each([
  ['refuses', (name: 'C2S_StageStartFight') => game.refusing.set(name, 1002)],
  ['loses the link before it answers', () => game.loseLink()],
])('the player is taken back when the server %s', async (_, fail) => {
  await begin(1010);
  const onBattleEnd = vi.fn();
  EventManager.AddListener(EventType.OnBattleEnd, onBattleEnd);
  fail('C2S_StageStartFight');
  await game.until(isBack, 60);
  await pass(1);
  expect(APP.GUI.Search('TDStart')).toBeNull();
  expect(onBattleEnd).toHaveBeenCalledOnce();
});

test('the way back leads past a battle', async () => {
  await begin(1010);
  await game.until(() => MyTS.frame > 0);
  APP.BIZ.Active('BIZTown');
  await APP.BIZ.FallBack();
  await pass(1);
  expect([APP.BIZ.Focus?.Name, APP.GUI.Search('TDStart')]).toEqual(['BIZCamp', null]);
});

test('who waits in vain is asked, and may go on waiting', async () => {
  await begin(1010);
  game.refusing.set('C2S_GetRandom', 0);
  await pass(21);
  await tap(APP.GUI.Search('UIDialog', 'Content/btnCancel')!);
  await pass(19);
  expect(isBack()).toBe(false);
  await pass(2);
  await tap(APP.GUI.Search('UIDialog', 'Content/btnEnsure')!);
  expect(isBack()).toBe(true);
});

test('a battle that begins while the player is asked goes on, whatever the answer', async () => {
  await begin(1010);
  game.refusing.set('C2S_GetRandom', 0);
  await pass(21);
  game.refusing.clear();
  // What a lost link has swallowed is asked for again.
  game.loseLink();
  game.connect();
  await game.until(() => MyTS.frame > 0);
  await tap(APP.GUI.Search('UIDialog', 'Content/btnEnsure')!);
  expect(isBack()).toBe(false);
});
