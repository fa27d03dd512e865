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

/** As many of a kind as have that many lives; of several kinds the battle draws one. */
function some(of: number | number[], lives: number, form = ''): string {
  const drawn = [of].flat();
  const one = drawn.reduce((sum, kind) => sum + life(kind), 0) / drawn.length;
  return `${drawn.join('|')}:${Math.max(1, Math.round(lives / one))}${form && `:${form}`}`;
}

// Orders of battle: from and to in the wave's window, from and to across the field
const SIDE_BY_SIDE = '0,0.1,-0.8,0.8';
const SLANTING = '0,0.8,-0.8,0.8';
const SLANTING_BACK = '0,0.8,0.8,-0.8';
const LEFT_FILE = '0,0.8,-0.7,-0.7';
const RIGHT_FILE = '0,0.8,0.7,0.7';
const MIDDLE_FILE = '0,0.5,0,0';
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
  ([a], n) => [some(a, n * 0.5, LEFT_FILE), some(a, n * 0.5, RIGHT_FILE)],
  ([a, b, c], n) => [some(a, n * 0.3), some(b, n * 0.3), some(c, n * 0.4, MIDDLE_FILE)],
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
}

interface Wave {
  animals: string;
  waveCue?: string;
}

/** Waves of a cast, each in another order of battle. */
export function march({ cast, waves, crowded = 1, boss, elite }: March, variety: number): Wave[] {
  return Array.from({ length: waves }, (_, i) => {
    const scene = i === 0 ? opening : scenes[(i * 3 + variety) % scenes.length]!;
    const animals = scene(cast, crowded * crowd(i + 1));
    const leader = i === waves - 1 ? boss : i === Math.ceil(waves / 2) ? elite : undefined;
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
