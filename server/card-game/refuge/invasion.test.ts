/*
 * Plays the invasion through server requests with two players in one world: a host whose home has
 * a lodger, and a friend who can fight it only after a call. Both are set up afresh at noon before
 * each test, the host with cards at level 1 and the friend at 60, so that the friend can finish
 * what the host barely hurts. The tests then move the shared clock past midnight and let time pass
 * by hand, so the order of strikes, skips and looks matters.
 */
import { beforeEach, expect, test } from 'vitest';
import { levelOf } from '../../../content/card-game/tables/functions.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import type { BodyOf, NamedRequest, ReplyTo } from '../../../src/card-game/wire/messages.ts';
import { TestPlayer } from '../../testing.ts';
import { passTime } from '../../world/passing.ts';
import { cards } from '../belongings.ts';
import { cast } from '../cast.ts';
import { gain } from '../goods.ts';
import { chapterAt, chapterRow } from '../map/progress.ts';
import { profiles } from '../player.ts';

/**
 * The same refusal stands for a lodger that the player can't see and for one whose box he has
 * emptied, so a test that expects it can't tell the two apart.
 */
const GONE = 'code 1003';
const DONE = 'code 1017';

class Neighbour extends TestPlayer {
  constructor(...args: ConstructorParameters<typeof TestPlayer>) {
    super(...args);
    // Battles and boxes go through checkFunction for this function, so a new player starts at the
    // level that belongs to it.
    this.world.act(() => Object.assign(profiles.of(this.player), { level: levelOf(FunctionType.Intrusion) }));
  }

  /**
   * The default body is cast, so the compiler doesn't object when a request that needs fields is
   * sent without them.
   */
  named<Name extends NamedRequest>(name: Name, body: BodyOf<Name> = {} as never): BodyOf<ReplyTo<Name>> {
    return this.ask(name as never, body as never) as BodyOf<ReplyTo<Name>>;
  }

  get bosses() {
    return this.named('refuge.C2S_InvasionInfo').bosses;
  }

  get own() {
    return this.bosses.find(({ uid }) => uid === this.player.id)!;
  }

  strike(id: number) {
    return this.named('cs.C2S_InfectionInvasionBattle', { id, battletype: 1 }).boss;
  }

  /** Opens the lodger's box and returns how many goods were in it. */
  open(id: number): number {
    return this.named('cs.C2S_InfectionInvasionGetAward', { id }).award.length;
  }

  /** Lodgers that the server has sent since the last request. */
  get news() {
    return this.heard.flatMap(({ name, body }) =>
      (name as string) === 'refuge.S2C_InvasionBoss'
        ? (body as unknown as BodyOf<'refuge.S2C_InvasionBoss'>).boss
        : [],
    );
  }
}

/**
 * The cards are gained first, because the loop over them can only raise those that the player
 * owns. The first two of the cast then take places 0 and 1 of team 1.
 */
const settle = (one: Neighbour, level: number) => {
  one.named('cs.C2S_Flush');
  one.world.act(() => {
    gain(
      one.player,
      cast().map(({ ID }) => [ID, 1]),
    );
    for (const card of Object.values(cards.of(one.player))) card.level = level;
    // Lodgers appear once the first chapter is won
    const city = chapterRow(1, 1);
    chapterAt(one.player, city).chapter.maxsid = city.Stages.at(-1)!;
  });
  const [first, second] = cast();
  for (const [tarpos, baseid] of [first!.ID, second!.ID].entries())
    one.named('cultivate.C2S_KnightOnBattle', { teamtype: 1, teamid: 1, tarpos, baseid });
};

let host: Neighbour;
let friend: Neighbour;
beforeEach(() => {
  host = new Neighbour();
  host.world.clock.set('2027-01-05T12:00');
  friend = new Neighbour(host.world, 2);
  settle(host, 1);
  settle(friend, 60);
});

test('neighbours who were called attack the same lodger, and all attackers get a box', () => {
  const { id, totalhp } = host.own;
  expect(friend.bosses.map((boss) => boss.id)).not.toContain(id);
  expect(() => friend.strike(id)).toThrow(GONE);
  expect(() => friend.named('cs.C2S_InfectionInvasionShare', { id })).toThrow(GONE);

  friend.heard = [];
  host.named('cs.C2S_InfectionInvasionShare', { id });
  expect(friend.news).toMatchObject([{ id, uid: host.player.id, lefthp: totalhp, isshare: true }]);
  expect(friend.bosses.map((boss) => boss.id)).toContain(id);

  host.strike(id);
  host.heard = [];
  // Each strike costs strength, so the loop can't run forever: once none is left, the strike is
  // refused and throws.
  while (friend.strike(id).lefthp > 0);
  // helpers is 1 although two players struck: the host isn't counted among his own helpers.
  expect(host.news.at(-1)).toMatchObject({ id, lefthp: 0, status: 2, helpers: 1 });
  expect(() => host.strike(id)).toThrow(DONE);
  // The day ends before the host returns
  host.world.clock.skip(86_400);
  for (const one of [host, friend]) {
    expect(one.open(id)).toBeGreaterThan(0);
    expect(() => one.open(id)).toThrow(GONE);
    expect(one.bosses.map((boss) => boss.id)).not.toContain(id);
  }
});

test('a box that a player has not opened by the end of the next day is given to him once', () => {
  const { id } = host.own;
  host.named('cs.C2S_InfectionInvasionShare', { id });
  host.strike(id);
  while (friend.strike(id).lefthp > 0);
  friend.open(id);
  /** Whether time alone gives the player goods of the invasion. */
  const given = (one: Neighbour) => {
    one.named('cs.C2S_NotifyReadedMail');
    // Emptied here, so that only mail sent during passTime below counts.
    one.heard = [];
    one.world.act(() => passTime(one.player));
    return one.heard.some(
      ({ name, body }) =>
        (name as string) === 'cs.S2C_NotifyNewMail' &&
        (body as unknown as BodyOf<'cs.S2C_NotifyNewMail'>).from.includes(FunctionType.Intrusion),
    );
  };
  // Only the friend's damage is enough for a reward at midnight
  host.world.clock.skip(86_400);
  expect([host, friend].map(given)).toEqual([false, true]);
  expect(host.bosses.map((boss) => boss.id)).toContain(id);
  host.world.clock.skip(86_400);
  // Others who look first don't remove the box
  expect(friend.bosses.map((boss) => boss.id)).not.toContain(id);
  // The host's box comes by mail once, so his second turn gives nothing. The friend opened his own
  // box and did no damage on the second day.
  expect([host, friend, host].map(given)).toEqual([true, false, false]);
  expect(() => host.open(id)).toThrow(GONE);
});

test("computer players follow a call one by one, but don't defeat the lodger", () => {
  const { id, totalhp } = host.own;
  const later = (seconds: number) => {
    host.world.clock.skip(seconds);
    host.world.act(() => passTime(host.player));
    return host.own;
  };
  expect(later(600).lefthp).toBe(totalhp);
  host.named('cs.C2S_InfectionInvasionShare', { id });
  // The seconds since the call add up to 60, 120, 720 and 1,320. One helper is due for each 60
  // seconds, but at most four: 1, 2, then 4 instead of 12 and 22.
  const after = [60, 60, 600, 600].map((seconds) => later(seconds));
  expect(after.map(({ helpers }) => helpers)).toEqual([1, 2, 4, 4]);
  expect(after[0]!.lefthp).toBeLessThan(totalhp);
  expect(after[3]!.lefthp).toBeGreaterThan(totalhp / 3);
});

test('players and camps are ranked by the damage of the day', () => {
  const { id } = host.own;
  host.named('camp.C2S_CampCreate', { name: '早八营', notice: '', decl: '', column_name: [] });
  host.strike(id);
  const placesOf = (type: number) => host.named('cs.C2S_InfectionInvasionRank', { type }).rank;
  const own = placesOf(1).find(({ uid }) => uid === host.player.id)!;
  expect(own.score).toBeGreaterThan(0);
  // The host is alone in his new camp, so its score equals his; uid is the camp's id instead.
  expect(placesOf(2)).toContainEqual({ ...own, uid: expect.any(Number), name: '早八营', head_id: 0 });
  const scores = placesOf(1).map(({ score }) => score);
  expect(scores).toEqual(scores.toSorted((a, b) => b - a));
});
