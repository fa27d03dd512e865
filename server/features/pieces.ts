import { groupBy } from '../../src/config/table-index.ts';
import type { RowOf } from '../../src/config/tables/index.ts';
import { tables } from '../tables.ts';
import type { Player } from '../world/player.ts';
import type { Piece } from './bag.ts';

/** Number of natures (elements) whose damage an extra attribute can raise. */
export const NATURES = 5;
const ALL_NATURES = Array.from({ length: NATURES }, (_, i) => i + 1);

export function partOf({ base_id }: Piece): number {
  return tables.TableEquip[base_id]!.part;
}

const steps = groupBy(Object.values(tables.TableEquipQualityUp), ({ grade }) => grade);

/** The quality steps of a piece's grade, in order. */
export function qualitySteps({ base_id }: Pick<Piece, 'base_id'>): RowOf<'TableEquipQualityUp'>[] {
  return steps[tables.TableEquip[base_id]!.grade]!;
}

export function qualityStep({ base_id, quality, lv }: Pick<Piece, 'base_id' | 'quality' | 'lv'>) {
  return qualitySteps({ base_id }).find((step) => step.quality === quality && step.level === lv)!;
}

/**
 * Draws a random nature for each extra attribute that the piece's quality has newly unlocked (`extra_attr` in
 * `content/tables/growth/equipment.ts`).
 */
export function addExtraAttributes({ world }: Player, piece: Piece): void {
  for (const [place] of qualityStep(piece).extra_attr) {
    if (piece.attrkey.some(({ k }) => k === place)) continue;
    const lacking = ALL_NATURES.filter((nature) => !piece.attrkey.some(({ v }) => v === nature));
    piece.attrkey.push({ k: place, v: world.random.pick(lacking) });
  }
}
