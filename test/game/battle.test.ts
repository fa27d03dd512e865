/*
 * Plays battle 1010 in a simulated home game and checks how it ends, whether it can be repeated
 * and how it survives a lost connection. Each test calls begin, which replaces the shared game and
 * enters the battle, then lets time run until a condition holds. The checks read the game's static
 * state in MyTS, the nodes on the stage, the player's progress on the server and the messages in
 * game.sent. A battle still open at the end of a test is left in afterEach.
 */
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
import { stage } from '../../src/engine/node/scene.ts';
import { platform } from '../../src/engine/platform/services.ts';
import { pass, tap } from '../../src/engine/testing.ts';
import { BattleCheck } from './battle-check.ts';
import { battleMessagesOf, firstDifference } from './battle-messages.ts';
import { HomeGame } from './home-game.ts';
import { enterBattle, isInBattle, shown } from './in-battle.ts';

let errors: unknown[][];
let game: HomeGame;

async function begin(battleId: number, seed = 1): Promise<void> {
  game = await HomeGame.start({ seed });
  APP.PlayerPrefsManager.SetInt('isAutoSelect', 1);
  enterBattle(battleId);
}

beforeEach(() => {
  errors = [];
  vi.spyOn(console, 'error').mockImplementation((...values) => errors.push(values));
});

afterEach(() => {
  // A test can end or fail in the middle of a battle, which would otherwise reach into the next
  // test.
  if (isInBattle()) APP.BIZ.Focus!.Passive();
  vi.restoreAllMocks();
});

/**
 * The cast gives access to events, which the declared type of GameEvent doesn't offer in this
 * form.
 */
const battleBus = GameEvent as unknown as { events: Events };

/** Number of listeners on both event buses. */
const listeners = () => [
  ...Object.values(EventType).map((name) => EventManager.eventMap.get(name)?.slots.length ?? 0),
  ...Object.values(EventString).filter((name) => battleBus.events.has(name)),
];

test('a won battle is rewarded, and leaves no listeners or nodes', async () => {
  await begin(1010);
  // The first tap creates the touch effect, which stays.
  await tap(stage);
  // Holds the nodes themselves, so the comparison below finds those added from here on, even if
  // they share a name with an older one.
  const before = new Set(stage.descendants());
  const listening = listeners();
  await game.until(() => MyTS.isBattleOver);
  // The end of the battle comes before its result screen, so this waits for both the title and the
  // button.
  await game.until(() => shown('battlePerfectClear') && shown('confirm'));
  await pass(2);
  // Stage ids go up in tens: winning 1010 moves the progress to 1020.
  expect(progressOf(game.player, BattleType.Main)!.stage_id).toBe(1020);
  expect(shown('ItemUnit')).toBeDefined();
  await tap(shown('confirm')!);
  await game.until(() => !isInBattle());
  await pass(1);
  expect([...stage.descendants()].filter((node) => !before.has(node)).map(({ name }) => name)).toEqual([]);
  expect(listeners()).toEqual(listening);
  // match returns null if the log has no "Error:", and a failure shows the logged errors
  // themselves.
  expect([errors, MyTS.traceLog.match(/Error:.*/)]).toEqual([[], null]);
});

/** Delays every load by a different number of frames. */
function loadSlowly(): void {
  // Taken before platform.files is replaced, so the delayed loaders call the former ones and not
  // themselves.
  const { files } = platform;
  const late =
    <T>(load: (address: string) => Promise<T>) =>
    async (address: string) => {
      // Each load draws its own delay below 10 ms, so loads can finish in another order than they
      // began.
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

test('a battle depends only on the player and the random numbers, not on loading times', async () => {
  const fight = async (seed: number, isSlow = false) => {
    await begin(1010, seed);
    if (isSlow) loadSlowly();
    // Both battles of a comparison must get equally far, or their messages would differ in length.
    await game.until(() => MyTS.frame >= 1500);
    APP.BIZ.Focus!.Passive();
    return battleMessagesOf(game.sent);
  };
  const first = await fight(1);
  expect(firstDifference(first, await fight(1, true))).toBe('');
  // The counter-check: without it, a comparison that never finds a difference would pass as well.
  expect(firstDifference(first, await fight(2))).not.toBe('');
});

test('a battle continues after a lost connection, and the server accepts its result', async () => {
  await begin(1010);
  await game.until(() => MyTS.frame >= 300);
  game.loseLink();
  await pass(1);
  // Read one pass after the loss, when the battle should stand still. Five more passes may then
  // change neither the frame nor the number of messages.
  const { frame } = MyTS;
  const told = game.sent.length;
  await pass(5);
  expect([MyTS.frame, game.sent.length]).toEqual([frame, told]);
  expect(APP.GUI.Search('UILostLink')).not.toBeNull();
  game.connect();
  await game.until(() => MyTS.isBattleOver);
  await pass(1);
  // The lost connection may swallow messages about ended bullets, but no others.
  const { faults } = new BattleCheck(battleMessagesOf(game.sent));
  expect(faults.filter((fault) => !fault.includes('never ended'))).toEqual([]);
  expect(progressOf(game.player, BattleType.Main)!.stage_id).toBe(1020);
});
