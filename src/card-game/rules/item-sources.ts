import { ItemConfig } from '../tables/goods.ts';
import { StageConfig } from '../tables/stages.ts';

// Where players get an item: `content/card-game/tables/sources.ts` lists what gives items.

/** A source of an item: a function of the game and its parameters. */
export interface ItemSource {
  type: number;
  first: number;
  second: number;
}

/** The source type whose parameters are a stage and its difficulty. */
const STAGE = 1;

export const isStage = ({ type }: ItemSource): boolean => type === STAGE;

export const stageOf = (source: ItemSource): StageConfig | undefined =>
  (isStage(source) && StageConfig.Get(source.first, source.second)) || undefined;

/** All sources in the item's row. */
export function sourcesOf(item: number): ItemSource[] {
  const { GetWayTypes = [], GetWayParam1s = [], GetWayParam2s = [] } = ItemConfig.Get(item) ?? {};
  return GetWayTypes.flatMap((type, i) =>
    type ? [{ type, first: GetWayParam1s[i] ?? 0, second: GetWayParam2s[i] ?? 0 }] : [],
  );
}

/** The stages that drop an item, those with the most drops for their stamina first. */
export const stagesFor = (item: number): ItemSource[] => sourcesOf(item).filter(isStage).reverse();

/** The count at which a sweep for an item stops: as many as needed, or that many more if the player has enough. */
export const sweepTarget = (held: number, needed: number): number => (held < needed ? needed : held + needed);
