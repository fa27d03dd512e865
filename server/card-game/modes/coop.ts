import type { CoopInfo } from '../../../src/card-game/rules/tile-replies.ts';
import { dropOf, LOST_PRESSURE, MAX_PRESSURE, TEA_PRESSURE } from '../../../src/card-game/rules/tiles.ts';
import {
  CoopBattleConfig,
  CoopLevelConfig,
  CoopLevelDropConfig,
  CoopMapConfig,
  CoopSpecialDropConfig,
  CoopTaskConfig,
} from '../../../src/card-game/tables/camp.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { TileMainType as Tile } from '../../../src/card-game/tables/enums/modes.ts';
import { TicketProduct } from '../../../src/card-game/tables/enums/shops.ts';
import { settingOf } from '../../../src/config/legacy/system-config.ts';
import { serverDay } from '../../features/functions.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { onReset } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { cards } from '../belongings.ts';
import { areAllMet, checkFunction } from '../conditions.ts';
import { firstTeam } from '../first-team.ts';
import { type Amount, gain, goodsOf } from '../goods.ts';
import { answerNamed, onAnswered, pairsOf } from '../named.ts';
import { sellForTickets } from '../shops/tickets.ts';
import { giveUnclaimed } from '../unclaimed.ts';
import { partOfRun, runOf } from './runs.ts';
import { answerReset, answerTiles } from './tiles.ts';

// Outings. Each lasts for `CoopContinueTime` days of the server, then the next one begins, and players get the rewards
// that they haven't taken. A map opens on the day `UnlockTime`. Walking and fighting have no price and no daily limit.
// The numbers are in `content/card-game/tables/modes/walks.ts`, the price of the pass is in
// `content/card-game/tables/offers.ts`. The partner stays the same for the whole outing, and adds goods of his own.
// Lost fights raise the pressure (`LOST_PRESSURE` in `src/card-game/rules/tiles.ts`), which makes enemies stronger.

const days = () => settingOf('CoopContinueTime');
/** The number of the current outing. A new one begins when the last has ended. */
const outingOf = (player: Player): number => runOf(player, days());
const dayOf = (player: Player): number => 1 + ((serverDay(player) - 1) % days());

export const outings = partOfRun('card coop', outingOf, () => ({
  partner: 0,
  pressure: 0,
  /** Victories, opened boxes and finished maps. */
  counts: [0, 0, 0],
  claimed: [] as number[],
  pass: {} as Record<number, number>,
  isPaid: false,
}));

/** A task's last digit is the kind of deed that it counts, and the digits before are its cube. */
const TARGETS = [3, 2, 1];
const taskOf = (id: number) => ({
  kind: (id % 10) - 1,
  target: TARGETS[(id % 10) - 1]! * Math.min(3, Math.floor(id / 10)),
});

function infoOf(player: Player): CoopInfo {
  const { partner, counts, claimed, pass, isPaid } = outings.of(player);
  const { clock } = player.world;
  const cubes = CoopTaskConfig.rows();
  const waiting = cubes.map(({ CubeID }) => CubeID).filter((id) => !claimed.includes(id));
  return {
    knightid: partner,
    endtime: clock.daysLater(days() - dayOf(player) + 1, clock.midnight()),
    tasks: cubes
      .flatMap(({ TaskID }) => TaskID)
      .map((taskid) => {
        const { kind, target } = taskOf(taskid);
        return { taskid, process: Math.min(target, counts[kind]!), target };
      }),
    cubeids: waiting.length ? waiting : [0],
    battlelevel: claimed.length,
    getaward: pairsOf(pass),
    battlebuy: isPaid ? 2 : 0,
  };
}

answerNamed('coopinvitation.C2S_GetCoopInvitationInfo', (player) => ({ info: infoOf(player) }));

answerNamed('coopinvitation.C2S_SetCoopInvitationKnight', (player, { knightid }) => {
  const kept = outings.of(player);
  if (kept.partner) refuse(Code.DONE);
  if (!CoopSpecialDropConfig.Get(knightid) || !cards.of(player)[knightid]) refuse(Code.NOT_FOUND);
  kept.partner = knightid;
});

/** Goods of the partner's own, by kind. Without a partner there are none. */
const SPECIALS = ['Fragment', 'Exclusive', 'Gift', 'Skin'] as const;
function partnerGoods(player: Player, kinds: readonly number[], { partner } = outings.of(player)): Amount[] {
  const row = CoopSpecialDropConfig.Get(partner);
  return kinds.flatMap((kind) => row?.[SPECIALS[kind - 1]!] || []).map((item) => [item, 1]);
}

type Outing = ReturnType<typeof outings.of>;
const areDone = ({ counts }: Outing, tasks: readonly number[]): boolean =>
  tasks.map(taskOf).every(({ kind, target }) => counts[kind]! >= target);

answerNamed('coopinvitation.C2S_GetCoopInvitationTaskAward', (player, { cubeid }) => {
  const kept = outings.of(player);
  const { TaskID, SpecialDrop, CommonDrop } = CoopTaskConfig.Get(cubeid) ?? refuse(Code.NOT_FOUND);
  if (kept.claimed.includes(cubeid)) refuse(Code.TAKEN);
  if (!areDone(kept, TaskID)) refuse(Code.NOT_YET);
  kept.claimed.push(cubeid);
  const awards = gain(player, [...goodsOf(player, CommonDrop), ...partnerGoods(player, SpecialDrop)]);
  return { info: infoOf(player), awards };
});

/** Each level of the pass has a free reward, and another one for players who bought the pass. */
const [FREE, PAID] = [1, 2];
/** The kind of partner goods that come with a paid reward: a piece of the card. */
const CARD_PIECE = 1;

sellForTickets(TicketProduct.CoopPass, (player) => {
  const kept = outings.of(player);
  if (kept.isPaid) refuse(Code.DONE);
  kept.isPaid = true;
});

/** The unclaimed rewards of the pass up to a level. */
function openRewards({ pass, isPaid }: Outing, levels: number) {
  return Array.from({ length: levels }, (_, i) => i + 1)
    .flatMap((level) => (isPaid ? [FREE, PAID] : [FREE]).map((kind) => ({ level, kind: kind! })))
    .filter(({ level, kind }) => !((pass[level] ?? 0) & kind));
}

function passGoods(player: Player, open: ReturnType<typeof openRewards>, outing: Outing): Amount[] {
  const pieces = open.filter(({ kind }) => kind === PAID).map(() => CARD_PIECE);
  const common = open.flatMap(({ level }) => goodsOf(player, CoopTaskConfig.Get(level)!.CommonDrop));
  return [...common, ...partnerGoods(player, pieces, outing)];
}

answerNamed('coopinvitation.C2S_GetCoopInvitationBattlePassAward', (player, { level, allget }) => {
  const outing = outings.of(player);
  const open = openRewards(outing, outing.claimed.length).filter((one) => allget || one.level === level);
  if (!open.length) refuse(Code.NOT_YET);
  const { pass } = outing;
  for (const one of open) pass[one.level] = (pass[one.level] ?? 0) | one.kind;
  const awards = gain(player, passGoods(player, open, outing));
  return { getaward: infoOf(player).getaward, awards };
});

onReset(outings, (player, ended) => {
  const due = CoopTaskConfig.rows().filter(
    ({ CubeID, TaskID }) => !ended.claimed.includes(CubeID) && areDone(ended, TaskID),
  );
  giveUnclaimed(player, FunctionType.Outings, [
    ...due.flatMap(({ CommonDrop, SpecialDrop }) => [
      ...goodsOf(player, CommonDrop),
      ...partnerGoods(player, SpecialDrop, ended),
    ]),
    ...passGoods(player, openRewards(ended, ended.claimed.length + due.length), ended),
  ]);
});

// --- Maps

/** Pressure that makes all enemies one level stronger. */
const PRESSURE_PER_LEVEL = 20;

const { journeyOf } = answerTiles({
  requests: 'coopinvitation.C2S_CoopInvitation',
  tiles: CoopMapConfig,
  startOf: (map) => CoopLevelConfig.Get(map)?.UniqueID,
  runOf: outingOf,
  checkOpen(player, map, { passed }) {
    checkFunction(player, FunctionType.Outings);
    const { LastRound, UnlockTime, OpenCond, Param1, Param2 } = CoopLevelConfig.Get(map)!;
    const isOpen = dayOf(player) >= UnlockTime && areAllMet(player, OpenCond, Param1, Param2);
    if (!isOpen || (LastRound && !passed.includes(LastRound))) refuse(Code.NOT_YET);
  },
  team: firstTeam,
  plots: [Tile.Tips, Tile.HP],
  levels: (player) => Math.floor(outings.of(player).pressure / PRESSURE_PER_LEVEL),
  rounds: (battle) => CoopBattleConfig.Get(battle)?.BattleRound,
  fought(player, _, { is_win }) {
    const kept = outings.of(player);
    if (!is_win) kept.pressure = Math.min(MAX_PRESSURE, kept.pressure + LOST_PRESSURE);
  },
  besides: (player, tile) => partnerGoods(player, CoopLevelDropConfig.Get(dropOf(tile))?.SpecialDrop ?? []),
  done(player, { TileMainType }) {
    const kept = outings.of(player);
    const kind = [Tile.Enemy, Tile.Reward, Tile.Destination].indexOf(TileMainType);
    if (kind >= 0) kept.counts[kind]!++;
    if (TileMainType === Tile.HP) kept.pressure = Math.max(0, kept.pressure - TEA_PRESSURE);
  },
  more: (player) => ({ pressure_num: outings.of(player).pressure }),
});

answerReset('coopinvitation.C2S_CoopInvitationReset', journeyOf);

// The pressure is reset when a map ends or starts again
for (const end of ['coopinvitation.C2S_CoopInvitationReset', 'coopinvitation.C2S_CoopInvitationEnd'] as const)
  onAnswered(end, (player) => {
    outings.of(player).pressure = 0;
  });

answerNamed('coopinvitation.C2S_GetCoopInvitationMapId', (player) => {
  const { map, passed } = journeyOf(player);
  return { map_id: map, pass_maps: passed };
});
