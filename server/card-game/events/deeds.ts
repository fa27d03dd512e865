// Counts what players do, by day, week, month and for ever, for all boards that reward it.
import { NORMAL } from '../../../src/card-game/rules/chapters.ts';
import type { Period } from '../../../src/card-game/rules/events/boards.ts';
import type { Moment } from '../../../src/card-game/rules/events/dates.ts';
import { FIRST_TOWER } from '../../../src/card-game/rules/tower.ts';
import { CharacterConfig } from '../../../src/card-game/tables/cards.ts';
import { DrawType, Rarity } from '../../../src/card-game/tables/enums/cards.ts';
import {
  type Board,
  Deed,
  type MachineBoard,
  type RewardBoard,
} from '../../../src/card-game/tables/enums/events.ts';
import { ItemIDEnum } from '../../../src/card-game/tables/enums/items.ts';
import type { NamedRequest } from '../../../src/card-game/wire/messages.ts';
import { serverDay } from '../../features/functions.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { cards, imprints } from '../belongings.ts';
import { factsOf } from '../conditions.ts';
import { onSpent } from '../goods.ts';
import { chapters } from '../map/progress.ts';
import { onAnswered } from '../named.ts';
import { profiles } from '../player.ts';
import { elites } from '../refuge/elite.ts';
import { fundBuyers } from './fund.ts';

export interface Count {
  /** The number of the day, week or month. */
  of: number;
  deeds: Partial<Record<Deed, number>>;
  /** Draws from each machine. */
  draws?: Partial<Record<Board, number>>;
}

interface Events {
  counts: Partial<Record<Period, Count>>;
  /** How often each step of a board was taken in the period with the number `of`. */
  boards: Partial<Record<Board, { of: number; taken: Record<number, number> }>>;
  /** Boards whose event is over, and whose rewards the player has got. */
  closed?: RewardBoard[];
  /** When limited-time gifts expire, by id. */
  ends?: Record<number, number>;
  machines: Partial<Record<Board, MachineState>>;
}

interface MachineState {
  /** All draws from this machine. */
  draws: number;
  /** Positions of the capsules drawn from the current box. */
  gone: number[];
  /** The day that the next two counts belong to: free draws and all draws. */
  day: number;
  free: number;
  today?: number;
  /** Draws from the current box that were paid with diamonds instead of tickets. */
  paid?: number;
}

/** A single part, because boards and machines depend on each other's data. */
export const events = part<Events>('card events', () => ({ counts: {}, boards: {}, machines: {} }));

/** The number of the current day, week or month. Weeks begin on Monday. */
export function numberOf({ clock }: World, period: Period): number {
  if (period === 'ever') return 0;
  const day = clock.day();
  if (period === 'day') return day;
  if (period === 'week') return Math.floor((day + 3) / 7);
  const date = clock.date();
  return 12 * date.getFullYear() + date.getMonth();
}

/** The present time, for the dates of events. */
export const eventTime = (player: Player): Moment => ({
  day: serverDay(player),
  now: player.world.clock.now(),
  get facts() {
    return factsOf(player);
  },
});

const periodListeners: ((player: Player, period: Period, count: Count) => void)[] = [];

/** Calls `listener` when a day, week or month has ended, with what the player has done in it. */
export function onPeriodEnd(listener: (typeof periodListeners)[number]): void {
  periodListeners.push(listener);
}

const PERIODS: readonly Period[] = ['day', 'week', 'month', 'ever'];

/** The counts of the current day, week or month, which start empty. */
function countsOf(player: Player, period: Period): Count {
  const all = events.of(player).counts;
  const of = numberOf(player.world, period);
  const count = all[period];
  if (count?.of === of) return count;
  if (count && count.of < of) for (const listener of periodListeners) listener(player, period, count);
  const begun: Count = { of, deeds: {} };
  all[period] = begun;
  return begun;
}

/** Ends the day, week and month that are over. */
export function endPeriods(player: Player): void {
  for (const period of PERIODS) countsOf(player, period);
}

export function countDeed(player: Player, deed: Deed, times = 1, periods = PERIODS): void {
  for (const period of periods) {
    const { deeds } = countsOf(player, period);
    deeds[deed] = (deeds[deed] ?? 0) + times;
  }
}

export function countDraws(player: Player, machine: MachineBoard, times: number): void {
  for (const period of PERIODS) {
    const count = countsOf(player, period);
    count.draws = { ...count.draws, [machine]: (count.draws?.[machine] ?? 0) + times };
  }
}

export function drawsIn(player: Player, machine: MachineBoard, period: Period): number {
  const count = events.of(player).counts[period];
  return count?.of === numberOf(player.world, period) ? (count.draws?.[machine] ?? 0) : 0;
}

/** Facts such as the player's level. They are read when needed instead of counted, and don't reset. */
const facts: Partial<Record<Deed, (player: Player) => number>> = {
  [Deed.Level]: (player) => profiles.of(player).level,
  [Deed.Stars]: (player) => factsOf(player).stars ?? 0,
  [Deed.Imprints]: (player) => Object.keys(imprints.of(player)).length,
  [Deed.GoldenCards]: (player) =>
    Object.keys(cards.of(player)).filter((id) => (CharacterConfig.Get(id)?.Rarity ?? 0) >= Rarity.Gold)
      .length,
  [Deed.RoleDay]: (player) => factsOf(player).roleDay ?? 0,
  [Deed.Vip]: (player) => factsOf(player).vip ?? 0,
  [Deed.FundBuyers]: fundBuyers,
  [Deed.MapStage]: (player) =>
    Math.max(
      0,
      ...Object.values(chapters.of(player)).map(({ type, chapter }) =>
        type === NORMAL ? chapter.maxsid : 0,
      ),
    ),
  [Deed.EliteStage]: (player) => elites.of(player).last_sid,
  [Deed.TowerStage]: (player) => factsOf(player).towerStage?.(FIRST_TOWER) ?? 0,
  [Deed.Weekday]: ({ world }) => world.clock.date().getDay() || 7,
};

export function doneIn(player: Player, deed: Deed, period: Period): number {
  const look = facts[deed];
  if (look) return look(player);
  const count = events.of(player).counts[period];
  return count?.of === numberOf(player.world, period) ? (count.deeds[deed] ?? 0) : 0;
}

/** Counts something at most once a day. */
export function countDay(player: Player, deed: Deed): void {
  if (doneIn(player, deed, 'day') === 0) countDeed(player, deed);
}

// --- What is counted

/** Counts victories, also by sweeps. */
function countVictories(player: Player, wins: number): void {
  countDeed(player, Deed.Stage, wins);
  countDay(player, Deed.BusyDay);
}
onAnswered('mainchapter.C2S_ChallengeStage', (player, _, { suc }) => {
  if (suc) countVictories(player, 1);
});
onAnswered('mainchapter.C2S_FastChallengeStage', (player, { cnt }) => countVictories(player, cnt));
onAnswered('mainchapter.C2S_FastChallengeStageOptimization', (player, _, { fawards = [] }) =>
  countVictories(player, fawards.length),
);

onAnswered('cultivate.C2S_DrawCard', (player, { drawtype, count }) =>
  countDeed(player, drawtype === DrawType.card ? Deed.CardDraw : Deed.CoreDraw, count),
);

const GROWTH: readonly NamedRequest[] = [
  'cultivate.C2S_KnightLevelUp',
  'cultivate.C2S_KnightPotentialUp',
  'cultivate.C2S_KnightRareUp',
  'cultivate.C2S_HonorLevelUp',
  'cultivate.C2S_EquipmentLevelUp',
  'cultivate.C2S_ExclusiveLevelUp',
  'cultivate.C2S_GemLevelUp',
  'cultivate.C2S_ResArmsLevelUp',
];
for (const name of GROWTH) onAnswered(name, (player) => countDeed(player, Deed.Growth));
onAnswered('cultivate.C2S_KnightUpGrade', (player) => countDeed(player, Deed.Talent));
onAnswered('useract.C2S_RefugeGetStamina', (player) => countDeed(player, Deed.Meal));
onAnswered('group_arena.C2S_GroupArenaChallenge', (player, _, { is_win }) =>
  countDeed(player, is_win ? Deed.ArenaWin : Deed.ArenaLoss),
);
onAnswered('cs.C2S_ChatRequest', (player) => countDeed(player, Deed.Talk));

onSpent((player, [item, count]) => {
  if (item === ItemIDEnum.Gem) countDeed(player, Deed.Diamonds, count);
  if (item === ItemIDEnum.Ticket) countDeed(player, Deed.PayTickets, count);
});
