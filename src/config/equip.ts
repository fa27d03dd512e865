import type { RowOf } from './tables/index.ts';

// Rules of the equipment tables. Equipment parts are 1 to 6 in the tables and 0 to 5 here.

export interface Equip {
  /** The item's id. */
  id: number;
  quality: number;
  level: number;
  /** The value of each extra attribute, by attribute id. */
  attrs?: Record<number | string, number>;
}

type Step = RowOf<'TableEquipQualityUp'>;
type Strengthening = RowOf<'TableEquipIntensify'>;
type Counts = Record<number, number>;

export function addCost(counts: Counts, cost: [type: number, item: number, count: number][], sign = 1) {
  for (const [, item, count] of cost) counts[item] = (counts[item] ?? 0) + sign * count;
}

/** The costs of all quality steps from the equipment's first to its current one. `steps`: those of its grade. */
function climbedCosts(equip: Equip, firstQuality: number, steps: Step[]): Counts {
  const costs: Counts = {};
  for (const step of steps) {
    if (step.quality > equip.quality || (step.quality === equip.quality && step.level > equip.level)) break;
    const first = step.quality === firstQuality && step.level === 0;
    if (step.quality >= firstQuality && !first) addCost(costs, step.cost);
  }
  return costs;
}

/**
 * The items that a decomposed equipment returns: a share of its quality costs, and the fixed `decompose` of its item.
 */
export function decomposedInto(
  equip: Equip,
  { quality, decompose }: Pick<RowOf<'TableItem'>, 'quality' | 'decompose'>,
  steps: Step[],
  share: number,
): Counts {
  const left: Counts = {};
  for (const [id, count] of Object.entries(climbedCosts(equip, quality, steps)))
    left[Number(id)] = Math.floor(count * share);
  const [item, count] = decompose;
  if (item !== undefined && count !== undefined) addCost(left, [[0, item, count]]);
  return left;
}

/** How many more levels of each part the bag pays for, if the parts are paid for in order. */
export function affordableLevels(
  levelsOf: (part: number) => Strengthening[],
  levelOf: (part: number) => number,
  countOf: (item: number) => number,
): Counts {
  const reserved: Counts = {};
  const affordable: Counts = {};
  for (let part = 0; part < 6; part++) {
    let more = 0;
    for (const row of levelsOf(part)) {
      if (row.intensify_level !== levelOf(part) + more + 1) continue;
      addCost(reserved, row.intensify_consume);
      if (Object.entries(reserved).some(([item, count]) => countOf(Number(item)) < count)) {
        addCost(reserved, row.intensify_consume, -1);
        break;
      }
      more++;
    }
    affordable[part] = more;
  }
  return affordable;
}
