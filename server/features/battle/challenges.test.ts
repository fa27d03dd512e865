/*
 * Plays whole battles through a test client to check when a challenge is used up, refused, sold or
 * renewed. The tests share one client, made anew before each of them, and move its world's clock
 * to cross midnight or a boss's opening hours. Refusals are recognized by the code in the error's
 * message.
 */
import { beforeEach, expect, test } from 'vitest';
import { item } from '../../../content/tables/ids.ts';
import { BattleType } from '../../../src/core/enums/game.ts';
import { TestPlayer } from '../../testing.ts';
import { count } from '../goods.ts';
import { damageOf } from '../people/boss-damage.ts';
import { battlesTodayIn, progressOf } from '../stages.ts';
import { users } from '../user.ts';
import { FakeBattle } from './testing.ts';

const FREE_MODE = 22001;
const WORLD_BOSS = 20001;

let client: TestPlayer;
beforeEach(() => {
  client = new TestPlayer();
  // Noon lies within the world boss's hours, which the test of reports and results relies on.
  client.world.clock.set('2024-05-14T12:00');
});

function reach(level: number): void {
  client.world.act(() => {
    users.of(client.player).level = level;
  });
}

test('free mode is unlocked by level, has a daily limit, and sells further challenges', () => {
  const buy = () => client.ask('C2S_BuyStageFightNum', { tp: BattleType.FreeMode });
  expect(() => new FakeBattle(client, FREE_MODE)).toThrow('code 1023');
  reach(10);
  // Nothing was used yet, so there is nothing to buy back.
  expect(buy).toThrow('code 1021');
  new FakeBattle(client, FREE_MODE).finish(false);
  // An abandoned battle uses up its challenge, too.
  new FakeBattle(client, FREE_MODE).clearField();
  expect(() => new FakeBattle(client, FREE_MODE)).toThrow('code 1005');
  client.give([15, item.diamonds, 160]);
  expect(buy()).toEqual({ buyNum: 1, tp: BattleType.FreeMode });
  // The first extra challenge costs 50 of the 160 diamonds.
  expect(count(client.player, item.diamonds)).toBe(110);
  const battle = new FakeBattle(client, FREE_MODE);
  battle.clearField();
  battle.finish(true);
  expect(progressOf(client.player, BattleType.FreeMode)!.stage_id).toBe(FREE_MODE + 1);
  buy();
  // One challenge is left of two free ones, so buying isn't refused as needless; `nextPrice` finds
  // no entry for a third purchase.
  expect(buy).toThrow('code 1005');
  client.world.clock.set('2024-05-15T00:01');
  expect(battlesTodayIn(client.player, BattleType.FreeMode)).toMatchObject({ num: 0, buy_num: 0 });
});

test('a battle that ends after midnight uses up no challenge of the new day, nor does an abandoned one', () => {
  reach(10);
  for (const end of [(battle: FakeBattle) => battle.finish(false), () => {}]) {
    client.world.clock.set('2024-05-14T23:59');
    const battle = new FakeBattle(client, FREE_MODE);
    // The report before midnight already uses up the challenge of the old day, so the result after
    // midnight must not count again.
    battle.clearField();
    client.world.clock.set('2024-05-15T00:01');
    end(battle);
    new FakeBattle(client, FREE_MODE);
    expect(battlesTodayIn(client.player, BattleType.FreeMode).num).toBe(0);
  }
});

test('a challenge is used up by the first report of its battle, or by a result without any', () => {
  reach(15);
  const used = () => battlesTodayIn(client.player, BattleType.WorldBoss).num;
  new FakeBattle(client, WORLD_BOSS);
  // Starting another battle abandons the boss before its first report, which costs nothing.
  new FakeBattle(client, 1010);
  expect(used()).toBe(0);
  new FakeBattle(client, WORLD_BOSS).finish(false);
  expect(used()).toBe(1);
  // The boss has one challenge a day and sells none, so the second case needs a new day.
  client.world.clock.set('2024-05-15T12:00');
  new FakeBattle(client, WORLD_BOSS).clearField();
  expect(used()).toBe(1);
});

test('the world boss can be fought once a day during its hours, and rewards defeats, too', () => {
  reach(15);
  client.world.clock.set('2024-05-14T16:00');
  expect(() => new FakeBattle(client, WORLD_BOSS)).toThrow('code 1024');
  client.world.clock.set('2024-05-14T17:00');
  const battle = new FakeBattle(client, WORLD_BOSS);
  // Entries are joined by `_` and begin with the monster's id; `parseInt` stops at the colon, so
  // "26:1" gives 26. The boss comes first.
  const [wave] = battle.waves;
  const [boss, follower] = wave!.animals
    .split('_')
    .map((entry) => battle.spawn(wave!, Number.parseInt(entry, 10)));
  battle.hit(boss!.unitId, 300);
  battle.kill(follower!);
  expect(battle.finish(false).awards).toContainEqual({ type: 15, value: item.bossCoin, size: 100 });
  // Only damage to the boss itself counts.
  expect(damageOf(client.player, BattleType.WorldBoss)).toBe(300);
  expect(() => new FakeBattle(client, WORLD_BOSS)).toThrow('code 1005');
});
