// What players do is counted here, for all that rewards it: by the day, the week, the month, and for ever.
import { item } from '../../../content/card-game/tables/ids.ts';
import { NORMAL } from '../../../src/card-game/rules/chapters.ts';
import type { Period } from '../../../src/card-game/rules/events/boards.ts';
import { FIRST_TOWER } from '../../../src/card-game/rules/tower.ts';
import { CharacterConfig } from '../../../src/card-game/tables/cards.ts';
import { DrawType, Rarity } from '../../../src/card-game/tables/enums/cards.ts';
import { type Board, Deed, type MachineBoard } from '../../../src/card-game/tables/enums/events.ts';
import { ItemIDEnum } from '../../../src/card-game/tables/enums/items.ts';
import type { NamedRequest } from '../../../src/card-game/wire/messages.ts';
import { part } from '../../world/part.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { cards, imprints } from '../belongings.ts';
import { factsOf } from '../conditions.ts';
import { type Award, gain, whenSpent } from '../goods.ts';
import { chapters } from '../map/progress.ts';
import { whenDone } from '../named.ts';
import { profiles } from '../player.ts';
import { elites } from '../refuge/elite.ts';
import { fundBuyers } from './fund.ts';

export interface Count {
  /** The number of the day, week or month that it belongs to. */
  of: number;
  deeds: Partial<Record<Deed, number>>;
  /** Draws from each machine. */
  draws?: Partial<Record<Board, number>>;
}

interface Events {
  counts: Partial<Record<Period, Count>>;
  /** How often each step of a board was taken, in the day, week or month of that number. */
  boards: Partial<Record<Board, { of: number; taken: Record<number, number> }>>;
  /** When packages go that are there for some hours, by their ids. */
  ends?: Record<number, number>;
  machines: Partial<Record<Board, MachineState>>;
}

interface MachineState {
  /** Draws since the account was created. */
  draws: number;
  /** Capsules already drawn from the current box. */
  gone: number[];
  /** The day of the next two counts: free draws, and all draws. */
  day: number;
  free: number;
  today?: number;
  /** Draws paid with diamonds instead of tickets. */
  paid?: number;
}

/** One part, as each of these decides what is told of the others. */
export const events = part<Events>('card events', () => ({ counts: {}, boards: {}, machines: {} }));

/** The number of the present day, week or month. Weeks begin on Monday. */
export function numberOf({ clock }: World, period: Period): number {
  if (period === 'ever') return 0;
  const day = clock.day();
  if (period === 'day') return day;
  if (period === 'week') return Math.floor((day + 3) / 7);
  const date = clock.date();
  return 12 * date.getFullYear() + date.getMonth();
}

const endings: ((player: Player, period: Period, count: Count) => void)[] = [];

/** Calls `listener` when a day, week or month is over, with what the player has done in it. */
export function onPeriodEnd(listener: (typeof endings)[number]): void {
  endings.push(listener);
}

const PERIODS: readonly Period[] = ['day', 'week', 'month', 'ever'];

/** The counts of the present day, week or month. A new period starts with empty ones. */
function countsOf(player: Player, period: Period): Count {
  const all = events.of(player).counts;
  const of = numberOf(player.world, period);
  const count = all[period];
  if (count?.of === of) return count;
  if (count && count.of < of) for (const listener of endings) listener(player, period, count);
  const begun: Count = { of, deeds: {} };
  all[period] = begun;
  return begun;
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

/** What the player has reached or owns. It isn't counted, and no new period takes it away. */
const seen: Partial<Record<Deed, (player: Player) => number>> = {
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
};

export function doneIn(player: Player, deed: Deed, period: Period): number {
  const look = seen[deed];
  if (look) return look(player);
  const count = events.of(player).counts[period];
  return count?.of === numberOf(player.world, period) ? (count.deeds[deed] ?? 0) : 0;
}

/** Of things that count once a day. */
export function countDay(player: Player, deed: Deed): void {
  if (doneIn(player, deed, 'day') === 0) countDeed(player, deed);
}

// --- What counts

// Who stays up over midnight has come on both days
asTimePasses((player) => {
  if (player.has(events.name)) countDay(player, Deed.Day);
});

/** Each won stage grows a clover, swept ones too. */
function winStages(player: Player, wins: number, awards: Award[]): void {
  countDeed(player, Deed.Stage, wins);
  countDay(player, Deed.BusyDay);
  awards.push(...gain(player, [[item.clover, wins]]));
}
whenDone('mainchapter.C2S_ChallengeStage', (player, _, { suc, awards = [] }) => {
  if (suc) winStages(player, 1, awards);
});
whenDone('mainchapter.C2S_FastChallengeStage', (player, { cnt }, { awards = [] }) =>
  winStages(player, cnt, awards),
);
whenDone('mainchapter.C2S_FastChallengeStageOptimization', (player, _, { fawards = [] }) => {
  for (const { award } of fawards) winStages(player, 1, award);
});

whenDone('cultivate.C2S_DrawCard', (player, { drawtype, count }) =>
  countDeed(player, drawtype === DrawType.card ? Deed.CardDraw : Deed.CoreDraw, count),
);

const GROWTH: readonly NamedRequest[] = [
  'cultivate.C2S_KnightLevelUp',
  'cultivate.C2S_KnightPotentialUp',
  'cultivate.C2S_EquipmentLevelUp',
  'cultivate.C2S_ExclusiveLevelUp',
  'cultivate.C2S_GemLevelUp',
  'cultivate.C2S_ResArmsLevelUp',
];
for (const name of GROWTH) whenDone(name, (player) => countDeed(player, Deed.Growth));
whenDone('cultivate.C2S_KnightUpGrade', (player) => countDeed(player, Deed.Talent));
whenDone('useract.C2S_RefugeGetStamina', (player) => countDeed(player, Deed.Meal));
whenDone('group_arena.C2S_GroupArenaChallenge', (player, _, { is_win }) =>
  countDeed(player, is_win ? Deed.ArenaWin : Deed.ArenaLoss),
);
whenDone('cs.C2S_ChatRequest', (player) => countDeed(player, Deed.Talk));

whenSpent((player, [item, count]) => {
  if (item === ItemIDEnum.Gem) countDeed(player, Deed.Diamonds, count);
  if (item === ItemIDEnum.Ticket) countDeed(player, Deed.PayTickets, count);
});
