/*
 * Checks which rewards arrive by mail when their time is over. The tests earn something, move the
 * world's clock past midnight or the end of a run, send a request as the player, and then read the
 * letters. They share `me`, which is replaced before each test, and the helpers below use
 * whichever player it holds at that moment. Several tests ask again later, to show that nothing is
 * sent twice.
 */
import { beforeEach, expect, test } from 'vitest';
import { activityId } from '../../content/tables/activity/tasks.ts';
import { diamonds, item } from '../../content/tables/ids.ts';
import { BattleType } from '../../src/core/enums/game.ts';
import { TaskGroup } from '../../src/core/enums/task-group.ts';
import { TaskTarget } from '../../src/core/enums/task-target.ts';
import { deliver } from '../login/orders.ts';
import { tables } from '../tables.ts';
import { TestPlayer } from '../testing.ts';
import { DAY } from '../world/clock.ts';
import { activityState } from './activities.ts';
import { addGuildDamage } from './guild/damage.ts';
import { guildOf } from './guild/guilds.ts';
import { mailUnclaimed, UNCLAIMED_MAIL } from './mail.ts';
import { addDamage } from './people/boss-damage.ts';
import { progress } from './tasks.ts';

/**
 * Ids of two daily tasks, as `claim` takes them.
 */
const [SWEEPS, MEALS] = [2004, 2008];

let me: TestPlayer;
beforeEach(() => {
  me = new TestPlayer();
  // One minute before midnight, so `skip(60)` is enough to reach the next day.
  me.world.clock.set('2027-01-05T23:59');
  me.ask('C2S_KeepAlive', {});
});

/** What letters about forgotten rewards name, and the goods in them. */
const letters = () =>
  (me.ask('C2S_GetMail', {}).mails as { mid: number; contents: { value: string }[]; awards: object[] }[])
    .filter(({ mid }) => mid === UNCLAIMED_MAIL)
    .map(({ contents, awards }) => [contents[0]!.value, awards.length] as const);
/**
 * Raises the counts directly, without playing the action itself.
 */
const does = (target: TaskTarget, key: number, times: number) =>
  me.world.act(() => progress(me.player, target, key, times));
/**
 * Only `id` decides what is claimed; the server just returns the other two fields.
 */
const claim = (id: number) => me.ask('C2S_GetAchTaskAward', { id, ach_task: 0, type: 0 });

test('a finished daily task that nobody has claimed by midnight is rewarded by mail, once', () => {
  does(TaskTarget.Sweep, 0, 2);
  does(TaskTarget.Eat, 0, 2);
  does(TaskTarget.ForgeEquip, 0, 1);
  // Claimed in time, so the letter below must name the sweeps alone.
  claim(MEALS);
  expect(letters()).toEqual([]);
  me.world.clock.skip(60);
  // The new day starts with empty counts, so yesterday's sweeps no longer help a claim.
  expect(() => claim(SWEEPS)).toThrow('code 1004');
  me.ask('C2S_KeepAlive', {});
  expect(letters()).toEqual([['扫荡2次', 1]]);
  // Nothing was done on the second day, so the first letter stays the only one.
  me.world.clock.skip(DAY);
  me.ask('C2S_KeepAlive', {});
  expect(letters()).toHaveLength(1);
});

test('chests count the tasks that are rewarded by mail', () => {
  me.reachLevel(50);
  me.give([15, item.diamonds, 10_000]);
  // Tasks of the guild are mailed only to players who are in a guild at the reset.
  me.ask('C2S_CreateGuild', { guild_name: '晨光', declaration: '来吧', isCheck: true, icon: 2 });
  const tasks = Object.values(tables.TableTask).filter(({ sysType }) => sysType === TaskGroup.Guild);
  // Nobody claims these three. The mailing itself counts them one by one, 1, 2, 3, which finishes
  // the chest for three tasks but not the one for five.
  for (const { tarType, comNum2, comNum } of tasks.slice(0, 3)) does(tarType, comNum2, comNum);
  me.world.clock.skip(60);
  me.ask('C2S_KeepAlive', {});
  expect(letters()[0]![0]).toContain('完成3个公会任务');
  expect(letters()[0]![0]).not.toContain('完成5个公会任务');
});

test('a pass that is paid for after the end of a run opens only the next one', () => {
  const PASS = 1012;
  const { tarType, tarNum } = Object.values(tables.TableActivitySevendDayAct).find(
    ({ combineIds }) => combineIds === activityId.warPlan,
  )!;
  // Times of activities are in seconds, hence the factor 1000 wherever a `Date` is made below.
  const { end } = activityState(me.player, tables.TableActivity[activityId.warPlan]!);
  // Plays the same run with a new player each time and returns how many entries of goods the
  // letters hold. Only the time of payment differs, so the results can be compared.
  const goodsAfter = (paidAt: number | null) => {
    me = new TestPlayer();
    me.world.clock.set('2027-01-05T23:59');
    me.ask('C2S_KeepAlive', {});
    does(tarType, tarNum, 3);
    if (paidAt) {
      me.world.clock.set(new Date(paidAt * 1000));
      me.world.act(() => deliver(me.player, PASS));
    }
    // Later than both payments, at `end - 2` and `end + 2`, so every variant is read at the same
    // moment.
    me.world.clock.set(new Date((end + 5) * 1000));
    me.ask('C2S_KeepAlive', {});
    return letters().reduce((sum, [, count]) => sum + count, 0);
  };
  // The yardstick: letters come without a pass too, so only a difference from this number shows
  // what the pass adds.
  const free = goodsAfter(null);
  expect(goodsAfter(end + 2)).toBe(free);
  expect(goodsAfter(end - 2)).toBeGreaterThan(free);
});

test('a source of several rewards is named once', () => {
  // Names are merged but goods are not: three names with one repeated give two, joined by "、".
  me.world.act(() => mailUnclaimed(me.player, ['转盘', '战令', '转盘'], [diamonds(5)]));
  expect(letters()).toEqual([['转盘、战令', 1]]);
});

test('an activity sends what was earned in it when its run ends, unless it was closed', () => {
  // The challenges are open on one weekday each, and this is a Tuesday
  const [monday, tuesday] = [0, 1].map(
    (day) =>
      Object.values(tables.TableActivitySevendDayAct).find(
        ({ combineIds }) => combineIds === activityId.challenge + day,
      )!,
  );
  // Progress is counted for both, although Monday's challenge is closed today. The difference is
  // made only when the run ends, by the weekday on which it started.
  for (const { tarType, tarNum, comNum } of [monday!, tuesday!]) does(tarType, tarNum, comNum);
  me.world.clock.skip(60);
  me.ask('C2S_KeepAlive', {});
  // One letter can name several tasks, so its line is split before the titles are looked up.
  const named = letters().flatMap(([names]) => names.split('、'));
  const isNamed = ({ title }: { title: number }) => named.includes(tables.TableLanager[title]!.tp);
  expect([isNamed(monday!), isNamed(tuesday!)]).toEqual([false, true]);
  // A run that is over is marked as such, so a further request must not mail it again.
  me.ask('C2S_KeepAlive', {});
  expect(letters().flatMap(([names]) => names.split('、'))).toEqual(named);
});

test('milestones of the wheel and chests of the card flip come by mail after the week, unless they were claimed', () => {
  const [wheel, flip] = [activityId.wheel, activityId.cardFlip];
  me.give(diamonds(10_000));
  for (let i = 0; i < 4; i++) me.ask('C2S_DrawTurnTable', { t_tp: wheel, t: 5 });
  // Claims the milestone at 10 draws, which must then be absent from the letter.
  me.ask('C2S_AwardLuckNumAward', { t_tp: wheel, t: 10 });
  for (let cell_id = 1; cell_id <= 16; cell_id++) me.ask('C2S_LotteryOpenCell', { act_id: flip, cell_id });
  // Other forgotten rewards may arrive in the same weeks, so only letters from these two sources
  // are kept.
  const chests = () => letters().filter(([from]) => ['幸运转盘', '翻牌寻宝'].includes(from));
  me.ask('C2S_KeepAlive', {});
  expect(chests()).toEqual([]);
  me.world.clock.skip(7 * DAY);
  me.ask('C2S_KeepAlive', {});
  // The wheel's 20 draws; 10 cards and the full layer
  expect(chests()).toEqual([
    ['幸运转盘', 1],
    ['翻牌寻宝', 2],
  ]);
  // Nothing was drawn or flipped in the second week, so no letters are added.
  me.world.clock.skip(7 * DAY);
  me.ask('C2S_KeepAlive', {});
  expect(chests()).toHaveLength(2);
});

test("the damage of a day to the guild's boss is rewarded by mail when nobody has claimed it", () => {
  me.reachLevel(50);
  me.give([15, item.diamonds, 10_000]);
  me.ask('C2S_CreateGuild', { guild_name: '晨光', declaration: '来吧', isCheck: true, icon: 2 });
  // The first two rows are goals for a player's own damage, the sixth is one for the damage of the
  // whole guild.
  const [first, second, , , , guildFirst] = Object.values(tables.TableHurtReward);
  const fight = ({ player }: TestPlayer, damage: number) =>
    me.world.act(() => {
      addDamage(player, BattleType.GuildBoss, damage);
      addGuildDamage(player, damage);
    });
  const other = new TestPlayer(me.world, 2);
  other.reachLevel(50);
  other.ask('C2S_GuildApplication', { guild_id: guildOf(me.player)!.id, op: 1 });
  fight(me, second!.hurt);
  // Brings the guild to exactly its goal: if that were 1000 and `second.hurt` 200, the other
  // player would add 800.
  fight(other, guildFirst!.hurt - second!.hurt);
  // Claimed on the day itself, so only the second reward and the guild's are left for the letter.
  me.ask('C2S_GuildBossAward', { id: first!.id });
  // The guild's damage counts even if the player returns when the others' records of that day are gone
  for (let day = 1; day < 10; day++) {
    me.world.clock.skip(DAY);
    other.ask('C2S_KeepAlive', {});
    fight(other, 1);
  }
  // The member who dealt part of the damage is gone too before `me` returns.
  other.ask('C2S_GuildLeave', {});
  me.ask('C2S_KeepAlive', {});
  expect(letters()).toContainEqual(['公会BOSS的伤害', second!.award.length + guildFirst!.award.length]);
});
