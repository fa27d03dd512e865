import {
  firstGuarantees,
  fitsWishes,
  fulfils,
  isGoalOf,
  type Pool,
  type Prize,
  poolOf,
  type SeasonPool,
  sharesOf,
  wishRuleOf,
} from '../../../src/card-game/rules/draws.ts';
import { LuckDrawConfig, OnlyWeaponConfig } from '../../../src/card-game/tables/draws.ts';
import { DrawCardType, DrawType } from '../../../src/card-game/tables/enums/cards.ts';
import type { PoolRecord } from '../../../src/card-game/wire/draws.ts';
import type { Pair } from '../../../src/card-game/wire/records.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { season } from './season.ts';

// Draws from a pool by its chances, wishes and guarantees: `chances` and `Guaranteed` in
// `content/card-game/tables/draws.ts`. Only a prize of the guaranteed rank starts the count again, not a new day or
// month.

interface Count {
  /** Draws since the last guaranteed prize. */
  curRound: number;
  total: number;
}

interface Draws {
  /** Pools by kind and number, such as "1 1". */
  pools: Record<string, PoolRecord>;
  /** Counters shared by several pools, by their `SpecialPool`. */
  special: Record<number, Count>;
}

const none = (): Draws => ({ pools: {}, special: {} });
export const drawRecords = part<Record<number, Draws>>(
  'card draws',
  () => ({
    [DrawType.card]: none(),
    [DrawType.exclusice]: none(),
  }),
  dropOldWishes,
);

/** Empties the slots of wishes that their pool no longer offers. */
function dropOldWishes(kept: Record<number, Draws>): void {
  for (const [key, { pools }] of Object.entries(kept))
    for (const { gachaid, drawid, hopegirls = [] } of Object.values(pools)) {
      const type: DrawType = Number(key);
      const pool = poolOf(type, gachaid, drawid, season);
      const fitting: number[] = [];
      for (const slot of hopegirls)
        if (pool && fitsWishes(wishRuleOf(type, gachaid, pool), [...fitting, slot.value]))
          fitting.push(slot.value);
        else slot.value = 0;
    }
}

export const drawsOf = (player: Player, type: DrawType): Draws =>
  drawRecords.of(player)[type] ?? refuse(Code.NOT_FOUND);

/** The player's record of a pool. Before the first draw it has the default wishes. */
export const recordOf = (player: Player, type: DrawType, gachaid: number, drawid: number): PoolRecord =>
  drawsOf(player, type).pools[`${gachaid} ${drawid}`] ?? {
    gachaid,
    drawid,
    curRound: 0,
    total: 0,
    hopegirls: firstWishes(type, gachaid, drawid),
  };

export interface Found {
  type: DrawType;
  pool: Pool;
  record: PoolRecord;
  count: Count;
}

/** Finds a pool to draw from or to choose wishes for, and stores its record. */
export function findPool(player: Player, type: DrawType, gachaid: number, drawid: number): Found {
  const { pools, special } = drawsOf(player, type);
  const pool = poolOf(type, gachaid, drawid, season) ?? refuse(Code.NOT_FOUND);
  const record = recordOf(player, type, gachaid, drawid);
  pools[`${gachaid} ${drawid}`] = record;
  const { SpecialPool } = pool.row;
  if (SpecialPool) special[SpecialPool] ??= { curRound: 0, total: 0 };
  return { type, pool, record, count: SpecialPool ? special[SpecialPool]! : record };
}

/** Default wishes. Slots count from 0 for cards and from 1 for cores. */
function firstWishes(type: DrawType, gachaid: number, drawid: number): Pair[] {
  const row = (type === DrawType.card ? LuckDrawConfig : OnlyWeaponConfig).Get(gachaid, drawid);
  if (!row) return [];
  const { DefaultGirl, SuperDefaultGirl, HopeNum } = row;
  const wishes = [...DefaultGirl, ...SuperDefaultGirl];
  const isOfPeople = type === DrawType.card && gachaid === DrawCardType.RacePool;
  const slots = isOfPeople ? Array<number>(HopeNum).fill(0) : wishes;
  return slots.map((value, i) => ({ key: type === DrawType.card ? i : i + 1, value }));
}

/**
 * The favoured cards of a pool. The pool of all cards uses the wishes of all peoples' pools, and one of the season
 * without wishes its own favourites.
 */
function wishesOf(player: Player, { type, pool, record }: Found): number[] {
  const wished = ({ hopegirls = [] }: PoolRecord) => hopegirls.map(({ value }) => value);
  if (type === DrawType.card && record.gachaid === DrawCardType.Normal)
    return Object.values(drawsOf(player, type).pools)
      .filter(({ gachaid }) => gachaid === DrawCardType.RacePool)
      .flatMap(wished);
  const isOpenForThem = record.gachaid === DrawCardType.ActPool && !pool.row.HopeNum;
  return isOpenForThem ? (pool.row as SeasonPool).UpGirlID : wished(record);
}

/** Draws ids from a pool. After `Guaranteed` draws without a goal card, the next one is a goal. */
export function drawFrom(player: Player, found: Found, times: number): number[] {
  const { type, pool, record, count } = found;
  const { random } = player.world;
  const { Guaranteed } = pool.row;
  const isGoal = isGoalOf(pool, type, record.gachaid, season);
  const wishes = wishesOf(player, found);
  const usual = sharesOf(pool, wishes);
  const firsts = firstGuarantees(pool, type, record.gachaid);
  return Array.from({ length: times }, () => {
    count.curRound++;
    count.total++;
    const promises = [
      ...(Guaranteed && count.curRound >= Guaranteed ? [isGoal] : []),
      ...firsts
        .filter(({ draws }) => draws === count.total)
        .map((first) => (prize: Prize) => fulfils(first, prize)),
    ];
    const isPromised = (prize: Prize) => promises.every((holds) => holds(prize));
    const shares = promises.length
      ? sharesOf({ ...pool, prizes: pool.prizes.filter(isPromised) }, wishes)
      : usual;
    const share = random.pick(shares, ({ chance }) => chance);
    const prize = random.pick(share.prizes, ({ weight }) => weight);
    if (isGoal(prize)) count.curRound = 0;
    return prize.id;
  });
}
