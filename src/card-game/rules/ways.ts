import { ItemConfig } from '../tables/goods.ts';
import { StageConfig } from '../tables/stages.ts';

/** A function that leads to an item, and its parameters. */
export interface Way {
  type: number;
  first: number;
  second: number;
}

/** Here the parameters are a stage and its difficulty. */
const STAGE = 1;

export const isStage = ({ type }: Way): boolean => type === STAGE;

export const stageOf = (way: Way): StageConfig | undefined =>
  (isStage(way) && StageConfig.Get(way.first, way.second)) || undefined;

/** All that the item's row lists. */
export function waysOf(item: number): Way[] {
  const { GetWayTypes = [], GetWayParam1s = [], GetWayParam2s = [] } = ItemConfig.Get(item) ?? {};
  return GetWayTypes.flatMap((type, i) =>
    type ? [{ type, first: GetWayParam1s[i] ?? 0, second: GetWayParam2s[i] ?? 0 }] : [],
  );
}

/** The stages that drop an item, the most for their stamina first. */
export const stagesFor = (item: number): Way[] => waysOf(item).filter(isStage).reverse();

/** How many to sweep for: what is missing, or as many again where nothing is. */
export const sweepGoal = (held: number, needed: number): number => (held < needed ? needed : held + needed);
