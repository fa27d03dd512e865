import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { diamonds, item, things } from '../../content/tables/ids.ts';
import { gain } from '../../server/features/goods.ts';
import { deliver } from '../../server/login/orders.ts';
import { passTime } from '../../server/world/passing.ts';
import type { Player } from '../../server/world/player.ts';
import { memoryStorage } from '../../server/world/storage.ts';
import { World } from '../../server/world/world.ts';
import { APP } from '../../src/core/app.ts';
import { EventManager } from '../../src/core/events/event-manager.ts';
import { EventType } from '../../src/core/events/event-type.ts';
import { ActivityManager } from '../../src/data/activity/activity-manager.ts';
import { TaskManager } from '../../src/data/activity/task-manager.ts';
import { GangManager } from '../../src/data/guild/gang-manager.ts';
import { ChatManager } from '../../src/data/social/chat-manager.ts';
import { shared } from '../../src/ui/toolbox/shared.ts';
import { HomeGame } from './home-game.ts';

const NOON = new Date('2024-05-14T12:00').getTime() / 1000;

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

afterEach(() => vi.restoreAllMocks());

/** A new one in a world of their own. */
function playerAt(time: number): Player {
  const world = new World(memoryStorage(), 1, true);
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
      player.world.clock.now = () => NOON;
      passTime(player);
    },
    EventType.OnEnergyCollect,
    () => APP.DATA.Energy.CollectEnergy.length === 1,
  ],
])('%s: the server tells, the record knows, the screens hear', async (_, work, event, seen) => {
  const game = await HomeGame.start();
  await game.signIn(playerAt(NOON - 1));
  expect(seen()).toBe(false);
  let heard: unknown = false;
  const listen = () => {
    heard = seen();
  };
  EventManager.AddListener(event, listen);
  game.world.act(() => work(game.player));
  await game.until(() => heard);
  EventManager.RemoveListener(event, listen);
});

/** All that the client holds of the account, as text. */
function held(): Record<string, string> {
  const managers = {
    tasks: TaskManager.getInstance(),
    activities: ActivityManager.getInstance(),
    chat: ChatManager.getInstance(),
    guild: GangManager.getInstance(),
    gems: APP.Helper.GemHelper,
    shared,
  };
  const write = (key: string, value: unknown) => {
    // Timers have new numbers each time.
    if (key === 'interval') return undefined;
    return value instanceof Map || value instanceof Set ? [...value] : value;
  };
  const records = Object.entries({ ...APP.DATA, ...managers });
  return Object.fromEntries(records.map(([name, record]) => [name, JSON.stringify(record, write) ?? '']));
}

test('whoever signs in next finds only what is their own', async () => {
  const game = await HomeGame.start();
  await game.signIn(playerAt(NOON));
  const alone = held();

  const other = playerAt(NOON);
  deliver(other, 1001);
  await game.signIn(other);
  expect(held()).not.toEqual(alone);
  await game.signIn(playerAt(NOON));
  expect(held()).toEqual(alone);
});

test('a restored link loads the account again and leaves running what runs', async () => {
  const game = await HomeGame.start();
  game.loseLink();
  game.world.act(() => gain(game.player, [diamonds(500_000)]));
  game.connect();
  const done = vi.fn();
  APP.DATA.GetPlayerInfo(done);
  await game.until(() => done.mock.calls.length);
  expect(APP.DATA.Role.diamond).toBeGreaterThanOrEqual(500_000);
  expect(game.asked.map(({ name }) => name)).not.toContain('C2S_GetFriendList');
});
