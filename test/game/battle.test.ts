import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { witnessOf } from '../../server/features/battle/running.ts';
import { newGuild } from '../../server/features/guild/guilds.ts';
import { progressOf } from '../../server/features/stages.ts';
import { users } from '../../server/features/user.ts';
import { MyTS } from '../../src/battle/core/my-ts.ts';
import { APP } from '../../src/core/app.ts';
import { BattleType } from '../../src/core/enums/game.ts';
import { EventManager } from '../../src/core/events/event-manager.ts';
import { EventType } from '../../src/core/events/event-type.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { stage } from '../../src/engine/node/scene.ts';
import { pass, tap } from '../../src/engine/testing.ts';
import { BIZBase } from '../../src/ui/controller/biz-base.ts';
import { registerController } from '../../src/ui/controller/registry.ts';
import { HomeGame } from './home-game.ts';

const DAY = 86_400;
const TOP_LEVEL = 60;

/** Where the player comes from. */
registerController('BIZCamp', class extends BIZBase {});
registerController('BIZTown', class extends BIZBase {});

let errors: unknown[][];
let game: HomeGame;

async function begin(battleId: number, seed = 1): Promise<void> {
  game = await HomeGame.start(seed);
  enter(battleId);
}

function enter(battleId: number, ...opponent: number[]): void {
  MyTS.traceLog = '';
  MyTS.reset();
  APP.PlayerPrefsManager.SetInt('isAutoSelect', 1);
  APP.BIZ.Active('BIZCamp');
  APP.BIZ.Active('BIZBattle', battleId, ...opponent);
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

test('a battle is won, paid for, and leaves nothing behind', async () => {
  await begin(1010);
  // The first tap leaves its light on the screen.
  await tap(stage);
  const before = new Set(stage.descendants());
  await game.until(() => MyTS.isBattleOver);
  await game.until(() => shown('battlePerfectClear') && shown('confirm'));
  await pass(2);
  expect(progressOf(game.player, BattleType.Main)!.stage_id).toBe(1020);
  expect(shown('ItemUnit')).toBeDefined();
  await tap(shown('confirm')!);
  await game.until(isBack);
  await pass(1);
  expect([...stage.descendants()].filter((node) => !before.has(node)).map(({ name }) => name)).toEqual([]);
  expect([errors, MyTS.traceLog.match(/Error:.*/)]).toEqual([[], null]);
});

test('the same player with the same numbers fights the same battle', async () => {
  const fight = async (seed: number) => {
    await begin(1010, seed);
    await game.until(() => MyTS.frame >= 1000);
    APP.BIZ.Focus!.Passive();
    return game.asked.map(({ name, body }) => `${name} ${body}`);
  };
  const first = await fight(1);
  expect(await fight(1)).toEqual(first);
  expect(await fight(2)).not.toEqual(first);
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

/** Everything is unlocked, a guild too, and it is noon. */
function openAll(): void {
  const { player } = game;
  const { world } = player;
  world.clock.set(new Date(new Date().setHours(12)));
  world.act(() => {
    const user = users.of(player);
    user.level = TOP_LEVEL;
    user.create_time -= 30 * DAY;
    progressOf(player, BattleType.Main)!.stage_id = 1300;
    newGuild(player, { name: '晨光' });
  });
}

/** Takes the first cards that are offered, and agrees to everything. */
async function press(): Promise<void> {
  const confirm = shown('confirm');
  if (!confirm) return;
  for (const name of ['skillSelect1', 'skillSelect2']) {
    const card = shown(name);
    if (card && !card.getChild('select')!.active) await tap(card);
  }
  await tap(confirm);
}

test.each<[name: string, battleId: number, ...opponent: number[]]>([
  ['the abyss', 10001],
  ['the world boss', 20001],
  ['the guild boss', 21001],
  ['free mode', 22001],
  ['mutation', 23001],
  ['the arena', 90000, 2, 0],
])('%s begins well', async (_, battleId, ...opponent) => {
  game = await HomeGame.start();
  openAll();
  enter(battleId, ...opponent);
  for (let i = 0; i < 200 && MyTS.frame < 1000; i++) {
    await pass(0.5);
    await press();
  }
  expect(MyTS.frame).toBeGreaterThanOrEqual(1000);
  expect(witnessOf(game.player)!.fault).toBe('');
  expect([errors, MyTS.traceLog.match(/Error:.*/)]).toEqual([[], null]);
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
