/*
 * Tests how account data gets from the server's world into the client's records and out of them
 * again. First, a table of server actions shows that each record is up to date when its event
 * reaches the listeners. Later tests sign in with small and large accounts, sign out, and restore
 * a lost connection, and compare the client with the server's records or with the JSON snapshots
 * of `held`. `console.error` is mocked for each test, so that its calls can be checked.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { diamonds, item, things } from '../../content/tables/ids.ts';
import { equipment, items } from '../../server/features/bag.ts';
import { count, gain } from '../../server/features/goods.ts';
import { pets } from '../../server/features/pets.ts';
import { progressOf } from '../../server/features/stages.ts';
import { users } from '../../server/features/user.ts';
import { deliver } from '../../server/login/orders.ts';
import { pastOf } from '../../server/pasts/pasts.ts';
import { playPast } from '../../server/pasts/play-past.ts';
import { passTime } from '../../server/world/passing.ts';
import type { Player } from '../../server/world/player.ts';
import { memoryStorage } from '../../server/world/storage.ts';
import { World } from '../../server/world/world.ts';
import { APP } from '../../src/core/app.ts';
import { BattleType } from '../../src/core/enums/game.ts';
import { EventManager } from '../../src/core/events/event-manager.ts';
import { EventType } from '../../src/core/events/event-type.ts';
import { ActivityManager } from '../../src/data/activity/activity-manager.ts';
import { TaskManager } from '../../src/data/activity/task-manager.ts';
import { GangManager } from '../../src/data/guild/gang-manager.ts';
import { ChatManager } from '../../src/data/social/chat-manager.ts';
import { shared } from '../../src/ui/toolbox/shared.ts';
import { HomeGame } from './home-game.ts';

/**
 * The text has no time zone, so this is noon in local time. `getTime` gives milliseconds, while
 * the world's clock counts in seconds.
 */
const NOON = new Date('2024-05-14T12:00').getTime() / 1000;

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

afterEach(() => vi.restoreAllMocks());

/** A new player in a world whose clock shows this time. */
function playerAt(time: number): Player {
  const world = new World(memoryStorage(), 1, true);
  // Replaced before the player is created, so that whatever is dated at creation already uses the
  // given time.
  world.clock.now = () => time;
  return world.player(1);
}

test.each<[what: string, work: (player: Player) => void, event: string, seen: () => unknown]>([
  [
    'goods',
    (player) => gain(player, [diamonds(500_000)]),
    EventType.OnBagChanged,
    () => APP.DATA.Role.diamond >= 500_000,
  ],
  [
    'experience',
    (player) => gain(player, [things(item.experience, 5000)]),
    EventType.OnLevelChange,
    () => APP.DATA.Role.level > 1,
  ],
  [
    'a head frame',
    (player) => gain(player, [things(item.frame + 1, 1)]),
    EventType.OnCheckHeadFrameRed,
    () => APP.DATA.HeadFrame.red.has(item.frame + 1),
  ],
  [
    'a first purchase',
    (player) => deliver(player, 100),
    EventType.OnRechargeTicketSuccess,
    () => !APP.DATA.Role.IsFirstRecharge(100),
  ],
  [
    'a privilege',
    (player) => deliver(player, 1011),
    EventType.REFUSH_VIPTEQUAN_INFO,
    () => APP.DATA.Role.getPrerogtiveData().get(1)?.l_buy === NOON - 1,
  ],
  [
    'a meal in the canteen',
    (player) => {
      // The player has signed in one second before noon. Moving the clock to noon and letting time
      // pass makes the midday meal available.
      player.world.clock.now = () => NOON;
      passTime(player);
    },
    EventType.OnEnergyCollect,
    // New players can also claim the meals of the day before.
    () => APP.DATA.Energy.CollectEnergy.length === 4,
  ],
])('%s: a server message updates the record, then the screens', async (_, work, event, seen) => {
  const game = await HomeGame.start();
  await game.signIn(playerAt(NOON - 1));
  // Must be false before the action, or the check could pass without any message from the server.
  expect(seen()).toBe(false);
  let heard: unknown = false;
  // Evaluates `seen` at the very moment of the event. If the event came before the update of the
  // record, `heard` would stay false and the wait below would fail.
  const listen = () => {
    heard = seen();
  };
  EventManager.AddListener(event, listen);
  game.world.act(() => work(game.player));
  await game.until(() => heard);
  EventManager.RemoveListener(event, listen);
});

/** All account data in the client, as JSON by record. */
function held(): Record<string, string> {
  // Holders of account data that aren't part of `APP.DATA`. Data in a holder that is missing here
  // would escape the comparisons of the sign-out test.
  const managers = {
    tasks: TaskManager.getInstance(),
    activities: ActivityManager.getInstance(),
    chat: ChatManager.getInstance(),
    guild: GangManager.getInstance(),
    gems: APP.Helper.GemHelper,
    shared,
  };
  const write = (key: string, value: unknown) => {
    // Timer ids differ each time.
    if (key === 'interval') return undefined;
    // JSON writes a `Map` or `Set` as an empty object, which would hide its content from the
    // comparison, so both become arrays.
    return value instanceof Map || value instanceof Set ? [...value] : value;
  };
  const records = Object.entries({ ...APP.DATA, ...managers });
  return Object.fromEntries(records.map(([name, record]) => [name, JSON.stringify(record, write) ?? '']));
}

test.each([undefined, 'week', 'grown'] as const)('a sign-in loads the whole account: %s', async (past) => {
  const game = await HomeGame.start({ past });
  const { player } = game;
  // Forgets errors logged while the game started, so that the last check covers this sign-in only.
  vi.mocked(console.error).mockClear();
  await game.signIn(player);
  const { Role, PetData, Stage, ItemBag, EquipmentBag } = APP.DATA;
  const { level } = users.of(player);
  expect([Role.level, Role.diamond]).toEqual([level, count(player, item.diamonds)]);
  expect(PetData.GetCharacter()?.level).toBe(level);
  expect(ItemBag.Array.length).toBe(Object.keys(items.of(player)).length);
  expect(EquipmentBag.Array.length).toBe(Object.keys(equipment.of(player)).length);
  expect(PetData.Array.length).toBe(Object.keys(pets.of(player)).length);
  expect(Stage.highestStage?.id).toBe(progressOf(player, BattleType.Main)!.stage_id);
  // Data that can't be shown would log an error.
  expect(console.error).not.toHaveBeenCalled();
});

test('signing out removes all data of an account', async () => {
  const game = await HomeGame.start();
  await game.signIn(playerAt(NOON));
  // The snapshots build on each other: `alone` is a new account and `empty` the state after
  // clearing it. Once a larger account has been loaded and cleared, the client has to match
  // `empty` again, and another new account has to match `alone`.
  const alone = held();
  APP.DATA.Clear();
  const empty = held();

  const other = playerAt(NOON);
  playPast(other, pastOf('grown'));
  await game.signIn(other);
  // Data that a sign-in doesn't replace.
  APP.DATA.Rank.Dic[1] = { self_rank: 1 };
  ChatManager.getInstance().addChatInfo({ chat_msg: { uid: 5, content: 'hi' } }, 3);
  // Proves that the larger account did change the records; without that, the equalities below
  // would show nothing.
  expect(held()).not.toEqual(alone);
  APP.DATA.Clear();
  expect(held()).toEqual(empty);
  await game.signIn(playerAt(NOON));
  expect(held()).toEqual(alone);
});

test('a restored connection reloads the account and repeats open requests', async () => {
  const game = await HomeGame.start();
  game.refusing.set('C2S_GetAllPassedStage', 0);
  APP.DATA.Stage.GetProgressRewardAvailableStages();
  game.loseLink();
  // Happens while the link is down, so the client can learn of these diamonds only by reloading
  // the account.
  game.world.act(() => gain(game.player, [diamonds(500_000)]));
  game.connect();
  const done = vi.fn();
  APP.DATA.GetPlayerInfo(done);
  await game.until(() => done.mock.calls.length);
  expect(APP.DATA.Role.diamond).toBeGreaterThanOrEqual(500_000);
  expect(game.sent.map(({ name }) => name)).not.toContain('C2S_GetFriendList');
  // The request that the broken connection had lost was repeated.
  expect(APP.DATA.Stage.refreshFlag).toBe(true);
});
