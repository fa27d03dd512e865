import type { RowSeedOf } from '../../../../src/config/tables/index.ts';
import { rowsOf } from '../../seed.ts';
import { crowd, might } from '../balance.ts';
import { enemies } from '../enemies/index.ts';

const kinds = new Map(rowsOf('animalTable', enemies).map((row) => [row.id, row]));
const nameOf = (kind: number) => kinds.get(kind)!.animalName;

/** What it takes to fell one of a kind, against a plain enemy. */
function life(kind: number): number {
  const { blood, armor = 0, dodge = 0 } = kinds.get(kind)!;
  return (blood / 100) * (1 + armor / 50) * (1 + dodge / 1000);
}

/** An order of battle: ranks from one side to the other, which are -1 and 1, until that share of the wave's window. */
interface Form {
  from: number;
  to: number;
  until: number;
  /** Who stands further along a rank comes later. */
  isSlanting?: true;
}
const SIDE_BY_SIDE: Form = { from: -0.8, to: 0.8, until: 0.3 };
const SLANTING: Form = { from: -0.8, to: 0.8, until: 0.8, isSlanting: true };
const SLANTING_BACK: Form = { from: 0.8, to: -0.8, until: 0.8, isSlanting: true };
const LEFT_COLUMN: Form = { from: -0.95, to: -0.29, until: 0.9 };
const RIGHT_COLUMN: Form = { from: 0.29, to: 0.95, until: 0.9 };
const MIDDLE_COLUMN: Form = { from: -0.44, to: 0.44, until: 0.9 };

/** What one enemy needs of the field's width, which counts 2: closer, many look like a single long one. */
const ELBOW_ROOM = 0.22;

/** As many of a kind as have that many lives; of several kinds the battle draws one. */
function some(of: number | number[], lives: number, form?: Form): string {
  const drawn = [of].flat();
  const one = drawn.reduce((sum, kind) => sum + life(kind), 0) / drawn.length;
  const count = Math.max(1, Math.round(lives / one));
  const kinds = drawn.join('|');
  return form ? ranks(kinds, count, form) : `${kinds}:${count}`;
}

/** As many side by side as there is room for, and the others behind them. */
function ranks(kinds: string, count: number, { from, to, until, isSlanting }: Form): string {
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

/** Half of a large one would stand outside at the sides. */
export const IN_THE_MIDDLE = '0.1,0.1,0,0';

/** The kinds of a stage, the most common first. */
export type Cast = [first: number, second: number, third: number];
type Scene = (cast: Cast, lives: number) => string[];

/** A few who come together: the next card is soon there. */
const opening: Scene = ([a], n) => [some(a, n * 0.35, SIDE_BY_SIDE)];
const scenes: Scene[] = [
  ([a, b], n) => [some(a, n * 0.6), some(b, n * 0.4)],
  ([a, b], n) => [some(a, n * 0.4), some(b, n * 0.6, SIDE_BY_SIDE)],
  ([a, b, c], n) => [some(a, n * 0.5), some([b, c], n * 0.5)],
  ([a], n) => [some(a, n * 0.5, LEFT_COLUMN), some(a, n * 0.5, RIGHT_COLUMN)],
  ([a, b, c], n) => [some(a, n * 0.3), some(b, n * 0.3), some(c, n * 0.4, MIDDLE_COLUMN)],
  ([, b, c], n) => [some([b, c], n, SLANTING)],
  ([a, , c], n) => [some(a, n * 0.4, SLANTING_BACK), some(c, n * 0.6)],
];

export interface March {
  cast: Cast;
  waves: number;
  /** Times the usual crowd in each wave: some casts are tougher than others. */
  crowded?: number;
  /** Comes with the last wave, the elite half way. */
  boss?: number;
  elite?: number;
  /** An elite that comes with the second wave: strong players, too, have few cards then, and the field is still empty. */
  vanguard?: number;
}

interface Wave {
  animals: string;
  waveCue?: string;
}

/** Waves of a cast, each in another order of battle. */
export function march({ cast, waves, crowded = 1, boss, elite, vanguard }: March, variety: number): Wave[] {
  const leaders = new Map([
    [1, vanguard],
    [Math.ceil(waves / 2), elite],
    [waves - 1, boss],
  ]);
  return Array.from({ length: waves }, (_, i) => {
    const scene = i === 0 ? opening : scenes[(i * 3 + variety) % scenes.length]!;
    const animals = scene(cast, crowded * crowd(i + 1));
    const leader = leaders.get(i);
    if (!leader) return { animals: animals.join('_') };
    return {
      animals: [`${leader}:1:${IN_THE_MIDDLE}`, ...animals].join('_'),
      waveCue: `${nameOf(leader)}来了！`,
    };
  });
}

export interface Pace {
  /** Frames from one wave to the next. */
  period: number;
  /** Frames in which a wave's enemies appear. */
  window: number;
  /** Cards that players have picked before the first wave, and pick after each. */
  cards?: [before: number, each: number];
  /** They come in other ways than by felling a wave. */
  withoutPicks?: boolean;
  /** The clock starts anew with each wave, which begins when the last one's bottles are gone. */
  byBottles?: boolean;
}

const STEADY: Pace = { period: 400, window: 240 };

/** Rows of a stage lie together: room for a hundred waves. */
const waveId = (stage: number, wave: number) => stage * 100 + wave;

/** The waves of a stage that is as hard as that main stage. A card pick follows each but the last. */
export function wavesOf(
  stage: number,
  like: number,
  waves: Wave[],
  { period, window, cards: [before, each] = [1, 1], withoutPicks, byBottles }: Pace = STEADY,
): RowSeedOf<'battleAnimalTable'>[] {
  return waves.map((wave, i) => {
    const { blood, damage, armor } = might(like, before + each * i);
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
