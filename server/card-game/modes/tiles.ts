import {
  DONE,
  gatesOf,
  isBarrier,
  isSmallBox,
  pathsFrom,
  type TileRow,
} from '../../../src/card-game/rules/tiles.ts';
import { TileMainType as Tile } from '../../../src/card-game/tables/enums/modes.ts';
import type { Pair } from '../../../src/card-game/wire/records.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { fight } from '../fights.ts';
import { type Amount, gain, goodsOf } from '../goods.ts';
import { answerNamed, pairsOf } from '../named.ts';
import type { LineUp } from '../report/fight.ts';
import { battleLineUp } from '../report/line-up.ts';

// Walks over maps, tile by tile, for outings, trials and mazes. When maps start again: `coop.ts`, `girl-trial.ts`,
// `time-top.ts`. Maps and goods: `content/card-game/tables/modes/walks.ts`.

/** A player's position and progress on one map. */
export interface Walk {
  at: number;
  states: Record<number, number>;
}

/** A player's progress in one run of a mode. A new run resets it. */
export interface Journey {
  run: number;
  /** The current map. */
  map: number;
  walks: Record<number, Walk>;
  passed: number[];
  /** Opened boxes by map. They stay open when the map is started again. */
  opened: Record<number, number[]>;
}

interface Where {
  map_id: number;
  unique_id: number;
  act_id?: number;
  knights_map?: Pair[];
}

/** A mode whose maps are walked tile by tile. */
export interface TileMode {
  /** The prefix of its requests, such as `toptime.C2S_TopTime`. */
  requests: string;
  tiles: { rows(): readonly TileRow[] };
  /** The first tile of a map. */
  startOf(map: number): number | undefined;
  /** Refuses a map that isn't unlocked yet. */
  checkOpen(player: Player, map: number, journey: Journey): void;
  /** The number of the current run. Refuses the request if there is none. */
  runOf(player: Player, about: { act_id?: number }): number;
  team(player: Player, where: Where): LineUp;
  /** Kinds of tiles that only show a text or help at once. */
  plots?: readonly Tile[];
  /** Levels that are added to all enemies. */
  levels?(player: Player): number;
  rounds?(battle: number): number | undefined;
  fought?(player: Player, where: Where, report: ReturnType<typeof fight>): void;
  /** Goods from a box in addition to its own. */
  besides?(player: Player, tile: TileRow): readonly Amount[];
  /** Runs when something was done on a tile. */
  done?(player: Player, tile: TileRow): void;
  /** Further fields for the reply about a map. */
  more?(player: Player): object;
}

const newJourney = (): Journey => ({ run: 0, map: 0, walks: {}, passed: [], opened: {} });

/**
 * Answers all requests of a mode. Returns the player's progress, and a function that finishes tiles of the mode's own
 * kinds.
 */
export function answerTiles(mode: TileMode) {
  const { requests, tiles } = mode;
  const journeys = part<Journey>(`card tiles ${requests}`, newJourney);

  const journeyOf = (player: Player, about: { act_id?: number } = {}): Journey => {
    const journey = journeys.of(player);
    const run = mode.runOf(player, about);
    if (journey.run !== run) Object.assign(journey, newJourney(), { run });
    return journey;
  };
  const rowsOf = (map: number) => tiles.rows().filter(({ MapID }) => MapID === map);

  /** The requested tile and the progress on its map. Refuses tiles that can't be reached. */
  const reach = (player: Player, where: Where) => {
    const journey = journeyOf(player, where);
    const walk = journey.walks[where.map_id];
    const all = rowsOf(where.map_id);
    const tile = all.find(({ UniqueID }) => UniqueID === where.unique_id);
    if (!walk || !tile || journey.map !== where.map_id) return refuse(Code.NOT_FOUND);
    const stateOf = (id: number) => walk.states[id] ?? 0;
    if (!pathsFrom(all, walk.at, stateOf).has(tile.UniqueID)) refuse(Code.NOT_YET);
    return { journey, walk, tile };
  };
  const finish = (player: Player, walk: Walk, tile: TileRow) => {
    if (walk.states[tile.UniqueID] === DONE) refuse(Code.DONE);
    walk.states[tile.UniqueID] = DONE;
    mode.done?.(player, tile);
  };
  // The messages of all modes have the same fields, so one name stands for all
  const name = <Action extends string>(action: Action) =>
    `${requests}${action}` as `toptime.C2S_TopTime${Action}`;

  answerNamed(name('Info'), (player, { map_id, act_id }) => {
    const journey = journeyOf(player, { act_id });
    const start = mode.startOf(map_id) ?? refuse(Code.NOT_FOUND);
    mode.checkOpen(player, map_id, journey);
    const opened = journey.opened[map_id] ?? [];
    journey.walks[map_id] ??= {
      at: start,
      states: Object.fromEntries(opened.map((tile) => [tile, DONE])),
    };
    const { at, states } = journey.walks[map_id];
    journey.map = map_id;
    const unique_state = pairsOf(states);
    return { map_id, cur_unique_id: at, unique_state, ...mode.more?.(player) };
  });

  answerNamed(name('Move'), (player, where) => {
    const { walk, tile } = reach(player, where);
    if (isBarrier(tile) && walk.states[tile.UniqueID] !== DONE) refuse(Code.NOT_YET);
    walk.at = tile.UniqueID;
  });

  answerNamed(name('Battle'), (player, where) => {
    const { walk, tile } = reach(player, where);
    const [battle = 0] = tile.EffectParam;
    if (tile.TileMainType !== Tile.Enemy) refuse(Code.NOT_FOUND);
    if (walk.states[tile.UniqueID] === DONE) refuse(Code.DONE);
    const attack = mode.team(player, where);
    if (!attack.fighters.length) refuse(Code.NOBODY);
    const defense = battleLineUp(battle, mode.levels?.(player));
    const report = fight(player, { attack, defense, maxRounds: mode.rounds?.(battle) });
    mode.fought?.(player, where, report);
    if (report.is_win) finish(player, walk, tile);
    return { is_win: report.is_win, report };
  });

  answerNamed(name('GetAwards'), (player, where) => {
    const { journey, walk, tile } = reach(player, where);
    if (tile.TileMainType !== Tile.Reward) refuse(Code.NOT_FOUND);
    const isLeft = ({ UniqueID }: TileRow) => walk.states[UniqueID] !== DONE;
    if (!isSmallBox(tile) && rowsOf(where.map_id).filter(isSmallBox).some(isLeft)) refuse(Code.NOT_YET);
    finish(player, walk, tile);
    journey.opened[where.map_id] = [...(journey.opened[where.map_id] ?? []), tile.UniqueID];
    const besides = mode.besides?.(player, tile) ?? [];
    return { awards: gain(player, [...goodsOf(player, tile.RewardDrop), ...besides]) };
  });

  answerNamed(name('Machine'), (player, { map_id, unique_ids, act_id }) => {
    const [machine = 0, ...moved] = unique_ids;
    const { walk, tile } = reach(player, { map_id, act_id, unique_id: machine });
    const gates = gatesOf(rowsOf(map_id));
    const isIts = moved.length > 0 && moved.every((id) => gates.includes(id));
    if (tile.TileMainType !== Tile.Organ || !isIts) refuse(Code.NOT_FOUND);
    finish(player, walk, tile);
    for (const id of moved) walk.states[id] = DONE;
  });

  const finishAt = (player: Player, where: Where, ...kinds: Tile[]) => {
    const { walk, tile } = reach(player, where);
    if (!kinds.includes(tile.TileMainType)) refuse(Code.NOT_FOUND);
    finish(player, walk, tile);
  };

  answerNamed(name('Plot'), (player, where) => finishAt(player, where, ...(mode.plots ?? [Tile.Tips])));

  answerNamed(name('End'), (player, where) => {
    const { journey, walk, tile } = reach(player, where);
    if (tile.TileMainType !== Tile.Destination) refuse(Code.NOT_FOUND);
    const isFirst = !journey.passed.includes(where.map_id);
    walk.at = tile.UniqueID;
    delete journey.walks[where.map_id];
    journey.map = 0;
    if (!isFirst) return { awards: [] };
    journey.passed.push(where.map_id);
    mode.done?.(player, tile);
    return { awards: gain(player, goodsOf(player, tile.RewardDrop)) };
  });

  return { journeyOf, finishAt };
}

/** Answers the request to start a map again, which trials don't have. */
export function answerReset(
  request: 'toptime.C2S_TopTimeReset' | 'coopinvitation.C2S_CoopInvitationReset',
  journeyOf: (player: Player) => Journey,
): void {
  answerNamed(request, (player, { map_id }) => {
    const journey = journeyOf(player);
    if (!journey.walks[map_id]) refuse(Code.NOT_FOUND);
    delete journey.walks[map_id];
    journey.map = 0;
  });
}
