// How enemies are divided into waves, where they appear, and the time between two waves. The number of waves and the
// kinds of enemies are in `main.ts` and `modes.ts` beside this file.

import type { RowSeedOf } from '../../../../src/config/tables/index.ts';
import { rowsOf } from '../../seed.ts';
import { enemyStrength, waveSize } from '../balance.ts';
import { enemies } from '../enemies/index.ts';

const kinds = new Map(rowsOf('animalTable', enemies).map((row) => [row.id, row]));
const nameOf = (kind: number) => kinds.get(kind)!.animalName;

/** How hard one enemy of a kind is to kill, compared with a plain one. */
function life(kind: number): number {
  const { blood, armor = 0, dodge = 0 } = kinds.get(kind)!;
  return (blood / 100) * (1 + armor / 50) * (1 + dodge / 1000);
}

/**
 * How a group of enemies is spread in rows: across the field, from -1 (left) to 1 (right), and over this share of the
 * wave's time.
 */
interface Formation {
  from: number;
  to: number;
  until: number;
  /** Enemies appear one after the other along a row, instead of together. */
  isSlanting?: true;
}
const SIDE_BY_SIDE: Formation = { from: -0.8, to: 0.8, until: 0.3 };
const SLANTING: Formation = { from: -0.8, to: 0.8, until: 0.8, isSlanting: true };
const SLANTING_BACK: Formation = { from: 0.8, to: -0.8, until: 0.8, isSlanting: true };
const LEFT_COLUMN: Formation = { from: -0.95, to: -0.29, until: 0.9 };
const RIGHT_COLUMN: Formation = { from: 0.29, to: 0.95, until: 0.9 };
const MIDDLE_COLUMN: Formation = { from: -0.44, to: 0.44, until: 0.9 };

/** Least distance between two enemies in a row; the field is 2 wide. Closer ones look like a single long enemy. */
const ELBOW_ROOM = 0.22;

/** A group of enemies with this many lives together. If `of` lists several kinds, the battle draws one. */
function groupOf(of: number | number[], lives: number, form?: Formation): string {
  const drawn = [of].flat();
  const one = drawn.reduce((sum, kind) => sum + life(kind), 0) / drawn.length;
  const count = Math.max(1, Math.round(lives / one));
  const kinds = drawn.join('|');
  return form ? inRows(kinds, count, form) : `${kinds}:${count}`;
}

/** Divides a group into rows with enough space between the enemies. */
function inRows(kinds: string, count: number, { from, to, until, isSlanting }: Formation): string {
  const most = 1 + Math.floor(Math.abs(to - from) / ELBOW_ROOM);
  const rows = Math.ceil(count / most);
  return Array.from({ length: rows }, (_, i) => {
    const standing = Math.floor(((i + 1) * count) / rows) - Math.floor((i * count) / rows);
    const begin = (until * i) / rows;
    const end = isSlanting ? (until * (i + 1)) / rows : begin;
    const sides = standing === 1 ? [(from + to) / 2, to] : [from, to];
    return `${kinds}:${standing}:${[begin, end, ...sides].map((share) => +share.toFixed(2))}`;
  }).join('_');
}

/** Position of large enemies, half of which would be outside the field at its sides. */
export const CENTRED = '0.1,0.1,0,0';

/** Kinds of enemies in a stage, the most common first. */
export type Cast = [first: number, second: number, third: number];
type Scene = (cast: Cast, lives: number) => string[];

/** The first wave: a few enemies at the same time, so that the next card pick comes soon. */
const opening: Scene = ([a], n) => [groupOf(a, n * 0.35, SIDE_BY_SIDE)];
const scenes: Scene[] = [
  ([a, b], n) => [groupOf(a, n * 0.6), groupOf(b, n * 0.4)],
  ([a, b], n) => [groupOf(a, n * 0.4), groupOf(b, n * 0.6, SIDE_BY_SIDE)],
  ([a, b, c], n) => [groupOf(a, n * 0.5), groupOf([b, c], n * 0.5)],
  ([a], n) => [groupOf(a, n * 0.5, LEFT_COLUMN), groupOf(a, n * 0.5, RIGHT_COLUMN)],
  ([a, b, c], n) => [groupOf(a, n * 0.3), groupOf(b, n * 0.3), groupOf(c, n * 0.4, MIDDLE_COLUMN)],
  ([, b, c], n) => [groupOf([b, c], n, SLANTING)],
  ([a, , c], n) => [groupOf(a, n * 0.4, SLANTING_BACK), groupOf(c, n * 0.6)],
];

export interface WavePlan {
  cast: Cast;
  waves: number;
  /** Factor for the number of enemies, for kinds that are harder or easier than usual. */
  size?: number;
  /** Boss of the last wave, and elite enemy half way. */
  boss?: number;
  elite?: number;
  /** An elite enemy in the second wave, when even strong players have few cards. */
  vanguard?: number;
}

interface Wave {
  animals: string;
  waveCue?: string;
}

/** Makes the waves of a stage. `variety` selects their formations. */
export function makeWaves(
  { cast, waves, size = 1, boss, elite, vanguard }: WavePlan,
  variety: number,
): Wave[] {
  const leaders = new Map([
    [1, vanguard],
    [Math.ceil(waves / 2), elite],
    [waves - 1, boss],
  ]);
  return Array.from({ length: waves }, (_, i) => {
    const scene = i === 0 ? opening : scenes[(i * 3 + variety) % scenes.length]!;
    const animals = scene(cast, size * waveSize(i + 1));
    const leader = leaders.get(i);
    if (!leader) return { animals: animals.join('_') };
    return {
      animals: [`${leader}:1:${CENTRED}`, ...animals].join('_'),
      waveCue: `${nameOf(leader)}来了！`,
    };
  });
}

export interface Pace {
  /** Frames from the start of one wave to the next. */
  period: number;
  /** Frames during which a wave's enemies appear. */
  window: number;
  /** Cards that players usually have before the first wave, and take after each. */
  cards?: [before: number, each: number];
  /** Waves don't lead to card picks, as the mode has other ways to get cards. */
  withoutPicks?: boolean;
  /** Each wave begins when the previous one's bottles are broken, and counts its frames from then. */
  byBottles?: boolean;
}

const STEADY: Pace = { period: 400, window: 240 };

/** Id of a wave's row. A stage has room for a hundred. */
const waveId = (stage: number, wave: number) => stage * 100 + wave;

/**
 * The table rows of a stage's waves. `like` is the main stage that is equally hard. A card pick follows each wave
 * except for the last.
 */
export function wavesOf(
  stage: number,
  like: number,
  waves: Wave[],
  { period, window, cards: [before, each] = [1, 1], withoutPicks, byBottles }: Pace = STEADY,
): RowSeedOf<'battleAnimalTable'>[] {
  return waves.map((wave, i) => {
    const { blood, damage, armor } = enemyStrength(like, before + each * i);
    const startFrame = byBottles ? 0 : i * period;
    return {
      id: waveId(stage, i + 1),
      battleId: stage,
      wave: i + 1,
      ...wave,
      isShowSelectSkill: withoutPicks || i === waves.length - 1 ? 0 : 1,
      bloodUp: up(blood),
      damageUp: up(damage),
      armorUp: up(armor),
      startFrame,
      endFrame: startFrame + window,
    };
  });
}

const up = (times: number) => Math.round((times - 1) * 1000);
