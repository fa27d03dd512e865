/*
 * Tests draws on two levels. Some call `drawFrom` directly inside `world.act`, which skips payment
 * and the order of prizes, to check chances and guarantees over many draws. The others send
 * requests as a client would and check prices, refusals, wishes, salvage and rewards. Prizes come
 * back as ids, which `prizes` turns into rarities.
 */
import { expect, test } from 'vitest';
import { chipOf, item } from '../../../content/card-game/tables/ids.ts';
import { type Prize, prizeOf } from '../../../src/card-game/rules/draws.ts';
import { ProbabilityShow, WeaponShow } from '../../../src/card-game/tables/draws.ts';
import { DrawCardType, DrawType } from '../../../src/card-game/tables/enums/cards.ts';
import type { BodyOf, NamedRequest, ReplyTo } from '../../../src/card-game/wire/messages.ts';
import { TestPlayer } from '../../testing.ts';
import { exclusives } from '../belongings.ts';
import { cast } from '../cast.ts';
import { type Amount, count, gain, spend } from '../goods.ts';
import { drawFrom, findPool } from './pools.ts';
import { season } from './season.ts';

const { Normal, ShiningPool, RacePool, ActPool } = DrawCardType;
const { card, exclusice: core } = DrawType;

/**
 * A test player with typed card game requests and shortcuts for giving and counting goods.
 */
class Drawer extends TestPlayer {
  named<Name extends NamedRequest>(
    name: Name,
    body: BodyOf<Name> & { serial?: number },
  ): BodyOf<ReplyTo<Name>> {
    // `ask` isn't typed for these names, so the casts bridge the gap, while callers still get
    // checked bodies and replies.
    return this.ask(name as never, body as never) as BodyOf<ReplyTo<Name>>;
  }

  own(...goods: Amount[]): void {
    // Goods are changed inside `world.act`, as the direct draws below are too.
    this.world.act(() => gain(this.player, goods));
  }

  has = (id: number) => count(this.player, id);
}

/**
 * The library and weight are fillers, since the tests read only the rarity and the kind of a
 * prize.
 */
const prizes = (ids: readonly number[]) => ids.map((ItemID) => prizeOf({ ItemID, LibName: 0, Weight: 1 }));

/** The groups for which screens list chances: by rarity, and for cores whether they belong to one card. */
const groupOf = ({ isRare, rarity, isGeneral }: Prize) =>
  isRare ? 'rare' : `${rarity}${isGeneral ? ' general' : ''}`;

/**
 * Turns the rows of a screen into shares that add up to 1. `Rare` counts from 1 and picks the
 * group, and rows of the same group are added. With `CARDS`, rows 1 and 2 with a probability of 1
 * each out of 100 give 'rare' a share of 0.02.
 */
const shown = (rows: { Rare: number; Probability: number }[], groups: readonly string[]) => {
  const all = rows.reduce((sum, { Probability }) => sum + Probability, 0);
  const shares: Record<string, number> = {};
  for (const { Rare, Probability } of rows)
    shares[groups[Rare - 1]!] = (shares[groups[Rare - 1]!] ?? 0) + Probability / all;
  return shares;
};
/**
 * The order matters: the position is `Rare` minus 1. A group may appear twice because screens list
 * some of them in two rows.
 */
const CARDS = ['rare', 'rare', '4', '4', '3', '2'];
const CORES = ['rare', 'rare', '4', '4', '4 general', '3', '3 general', '2 general'];
const rowsOf = (table: { data?: object }, kind: number) =>
  Object.values((table.data as Record<number, object>)[kind]!) as { Rare: number; Probability: number }[];

// Each case has a name, the type, kind and id of the pool, the chances on its screen, the draw
// that is guaranteed to be good, and the groups that count as good. The chances are functions, so
// tables are read when the test runs, not when cases are listed.
test.each([
  ['all cards', card, Normal, 1, () => shown(rowsOf(ProbabilityShow, Normal), CARDS), 50, /rare|4/],
  ['one people', card, RacePool, 2, () => shown(rowsOf(ProbabilityShow, RacePool), CARDS), 50, /rare|4/],
  [
    'the best cards',
    card,
    ShiningPool,
    1,
    () => shown(rowsOf(ProbabilityShow, ShiningPool), CARDS),
    60,
    /rare/,
  ],
  ['cards of the season', card, ActPool, 601, () => shown(season.Probabili, CARDS), 60, /rare/],
  ['cores', core, 1, 1, () => shown(rowsOf(WeaponShow, 1), CORES), 40, /rare|4/],
  ['the best cores', core, 2, 1, () => shown(rowsOf(WeaponShow, 2), CORES), 50, /rare/],
  ['cores of the season', core, ActPool, 701, () => shown(season.Weap, CORES), 50, /rare/],
])(
  'of 100,000 draws from %s as many are good as the screens say, and the guarantee never fails',
  (...pool) => {
    const [, type, kind, id, chances, guaranteed, goal] = pool;
    const { player, world } = new Drawer();
    let drawn: number[] = [];
    world.act(() => {
      drawn = drawFrom(player, findPool(player, type, kind, id), 100_000);
    });
    const counts: Record<string, number> = {};
    // `since` counts draws after the last good one, `longest` is its highest value, and `ordinary`
    // counts the draws that no guarantee has decided.
    let [since, longest, ordinary] = [0, 0, 0];
    for (const prize of prizes(drawn)) {
      const group = groupOf(prize);
      since++;
      // The guaranteed draw would distort the shares. With a guarantee at 50, draws 1 to 49 of a
      // streak are counted and the 50th isn't.
      if (since < guaranteed) {
        counts[group] = (counts[group] ?? 0) + 1;
        ordinary++;
      }
      // Measured before the reset, so that the good draw itself belongs to the streak.
      longest = Math.max(longest, since);
      if (goal.test(group)) since = 0;
    }
    // An exact match proves two things: no streak outlasts the guarantee, and at least one was
    // long enough to need it.
    expect(longest).toBe(guaranteed);
    for (const [group, chance] of Object.entries(chances())) {
      // The tolerance shrinks as draws grow. For a chance of 0.02 and 90,000 counted draws, the
      // share may be off by about 0.0019.
      const share = counts[group]! / ordinary;
      // Four standard deviations
      expect(Math.abs(share - chance), group).toBeLessThan(4 * Math.sqrt((chance * (1 - chance)) / ordinary));
    }
    // Catches groups that are drawn but not shown, and groups that are shown but never drawn.
    expect(Object.keys(counts).sort()).toEqual(Object.keys(chances()).sort());
  },
);

const ten = { drawtype: card, gachaid: Normal, drawid: 1, count: 10 };

test('ten draws give ten cards and stamps, and a repeated request pays once', () => {
  const client = new Drawer();
  const first = client.named('cultivate.C2S_DrawCard', { ...ten, serial: 7 });
  expect(first.getItem).toHaveLength(10);
  // Everything is new to this player, so only repetitions within the ten are missing.
  expect(first.newItem).toEqual([...new Set(first.getItem)]);
  const rarities = prizes(first.getItem).map(({ rarity }) => rarity);
  expect(rarities.at(-1), 'the best card comes last').toBe(Math.max(...rarities));
  // The player started with 20 tickets, so one request leaves 10. The repetition with serial 7
  // below must change neither number, while serial 8 uses up the rest.
  expect([client.has(item.drawTicket), client.has(item.stamp)]).toEqual([10, 10]);
  expect(client.named('cultivate.C2S_DrawCard', { ...ten, serial: 7 })).toEqual(first);
  expect([client.has(item.drawTicket), client.has(item.stamp)]).toEqual([10, 10]);
  client.named('cultivate.C2S_DrawCard', { ...ten, serial: 8 });
  expect(client.has(item.drawTicket)).toBe(0);
  expect(() => client.named('cultivate.C2S_DrawCard', { ...ten, serial: 9 })).toThrow('code 1002');
});

test("with all cards owned, the stamps from their pieces don't pay for endless draws", () => {
  const client = new Drawer();
  const everybody = cast().map(({ ID }) => ID);
  // Owning each card beforehand makes the drawn ones turn into pieces.
  client.own([item.drawTicket, 100], ...everybody.map((id) => [id, 1] as const));
  for (let i = 0; i < 10; i++) client.named('cultivate.C2S_DrawCard', ten);
  const items = everybody.map((id) => ({ id: chipOf(id), num: client.has(chipOf(id)) }));
  const none = { exclusiveids: [], markids: [], gems: [], gemfeatures: [] };
  // Cards that weren't drawn have no pieces and are left out, as are the other kinds of goods.
  client.named('cs.C2S_DecomposeFragments', { ...none, items: items.filter(({ num }) => num > 0) });
  // A hundred draws bring a stamp each, so breaking up the pieces must have added none.
  expect(client.has(item.stamp)).toBe(100);
});

test('the first ten draws have a purple card, and the first twenty a golden one', () => {
  const { player, world } = new Drawer();
  for (let i = 0; i < 100; i++) {
    world.act(() => {
      const found = findPool(player, card, Normal, 1);
      // Resetting the counters makes each of the hundred rounds a player's first twenty draws.
      Object.assign(found.record, { curRound: 0, total: 0 });
      const rarities = prizes(drawFrom(player, found, 20)).map(({ rarity }) => rarity);
      // `drawFrom` returns prizes in the order drawn, so the slice really holds the first ten.
      // Rarity 3 is purple and 4 golden.
      expect(Math.max(...rarities.slice(0, 10))).toBeGreaterThanOrEqual(3);
      expect(Math.max(...rarities)).toBe(4);
    });
  }
});

test('diamonds pay for missing tickets; closed pools and invalid draws are refused', () => {
  const client = new Drawer();
  client.own([item.diamond, 300], [item.shineTicket, 10], [item.raceTicket, 10]);
  // Of the 20 tickets at the start 7 remain. Ten draws then lack 3, which the 300 diamonds pay
  // for.
  client.world.act(() => spend(client.player, [[item.drawTicket, 13]]));
  const refused = (body: Partial<typeof ten>) =>
    expect(() => client.named('cultivate.C2S_DrawCard', { ...ten, ...body })).toThrow('code');
  // The player holds tickets for both pools, so it isn't the price that causes these refusals.
  refused({ gachaid: ShiningPool });
  refused({ gachaid: RacePool, drawid: 4 });
  for (const odd of [{ count: 0 }, { count: -10 }, { count: 1000 }, { drawid: 9 }, { drawtype: 3 }])
    refused(odd);
  client.named('cultivate.C2S_DrawCard', ten);
  // Reaching zero on both also shows that the refused requests above cost nothing.
  expect([client.has(item.drawTicket), client.has(item.diamond)]).toEqual([0, 0]);
});

test('first-time guarantees and wishes work, and wishes that the pool lacks are refused', () => {
  const client = new Drawer();
  client.own([item.coreTicket, 20]);
  const pool = { drawtype: core, gachaid: 1, drawid: 1 };
  const wish = (...ids: number[]) =>
    client.named('cultivate.C2S_ChooseDrawHope', {
      ...pool,
      baseid: ids.map((value, i) => ({ key: i + 1, value })),
    });
  expect(wish(65003, 65012).drawinfo.hopegirls).toHaveLength(2);
  // A purple core, a card, a rarest core where only common ones are allowed, one too many, one twice
  for (const odd of [[65002], [91003], [65001], [65003, 65012, 65013], [65003, 65003]])
    expect(() => wish(...odd), String(odd)).toThrow('code');
  const drawn = [0, 1].flatMap(() => client.named('cultivate.C2S_DrawCard', { ...pool, count: 10 }).getItem);
  // The best prize of a request comes last, so this is the best of the second ten.
  expect(prizes(drawn).at(-1)!.rarity).toBe(4);
});

test('only common golden cards of the people can be wished for, and stored wishes for others are dropped', () => {
  const client = new Drawer();
  const pool = { drawtype: card, gachaid: RacePool, drawid: 1 };
  const wish = (value: number) =>
    client.named('cultivate.C2S_ChooseDrawHope', { ...pool, baseid: [{ key: 0, value }] }).drawinfo.hopegirls;
  expect(wish(91022)).toEqual([{ key: 0, value: 91022 }]);
  // One of the rarest, one of another people
  for (const odd of [91001, 91003]) expect(() => wish(odd), String(odd)).toThrow('code');
  const { player, world } = client;
  // Looks the pool up anew at each call, so that it sees the state after `restore` and not an old
  // record.
  const slots = () => findPool(player, card, RacePool, 1).record.hopegirls;
  // Writes a forbidden wish straight into the record, as a request would be refused. Restoring the
  // player must then empty the slot but keep its key.
  world.act(() => Object.assign(slots()![0]!, { value: 91001 }));
  player.restore();
  expect(slots()).toEqual([{ key: 0, value: 0 }]);
});

test('common cores can be salvaged as soon as they are drawn', () => {
  const client = new Drawer();
  client.own([item.coreTicket, 10]);
  const request = { drawtype: core, gachaid: 1, drawid: 1, count: 10, is_destruct: true };
  const { getItem } = client.named('cultivate.C2S_DrawCard', request);
  // Only general cores of rarity 2 are salvaged. If 3 of the ten are such, the player gets 60
  // screws and keeps 7 cores.
  const plain = prizes(getItem).filter(({ isGeneral, rarity }) => isGeneral && rarity === 2).length;
  expect(client.has(item.screw)).toBe(20 * plain);
  expect(Object.keys(exclusives.of(client.player))).toHaveLength(10 - plain);
});

test('rewards for numbers of draws are given once, among them a card of choice', () => {
  const client = new Drawer();
  client.own([item.drawTicket, 20]);
  const claim = () => client.named('gmact.C2S_GetDrawActivityActTask', { actid: 1, num: 10 });
  const take = () => client.named('useract.C2S_PostDrawCardAward', { drawtype: 1 });
  expect(claim).toThrow('code');
  // The card of choice needs 40 draws: it is refused after 0, 10, 20 and 30. The 20 tickets given
  // and the 20 from the start just suffice.
  for (let i = 0; i < 4; i++) {
    expect(take).toThrow('code');
    client.named('cultivate.C2S_DrawCard', ten);
  }
  expect(claim().award).toEqual([{ value: item.bread, size: 20 }]);
  expect(claim).toThrow('code 1013');
  expect(() => client.named('useract.C2S_UpdateHeardGirlsInfo', { gid: 91001, drawtype: 1 })).toThrow('code');
  // The card must be chosen before the reward is taken. The refused choice above is one of the
  // rarest cards.
  client.named('useract.C2S_UpdateHeardGirlsInfo', { gid: 91002, drawtype: 1 });
  expect(take().award).toHaveLength(1);
  expect(take).toThrow('code 1013');
});
