import { SystemConfig } from '../../config/legacy/system-config.ts';
import { ItemConfig, RefinementConfig, RefineUpConfig } from '../tables/goods.ts';
import { type Food, itemCounts, worthOf } from './feeding.ts';

// Refining equipment. Experience, talents and their prices are `RefinementConfig` and `RefineUpConfig` in
// `content/card-game/tables/gear.ts`, the items `RefineLvItems` in `parameters.ts`. There is no daily limit.

/** A piece's refining. It stays when the piece is refitted. */
export interface Refined {
  part: number;
  level: number;
  /** Experience since its last level. */
  exp: number;
  /** Number of talents that it has learned. */
  awake: number;
}

/** Whether equipment can be refined: only suits from this id on can. */
export const canBeRefined = ({ SuitID }: { SuitID: number }): boolean =>
  SuitID >= (SystemConfig.Get('RefineOpenLevel')?.[0] ?? Number.POSITIVE_INFINITY);

/** The items that refine equipment, in the order in which they are used up. */
export const refiningItems = (held: (item: number) => number): Food[] =>
  (SystemConfig.Get('RefineLvItems') ?? []).map((id) => ({
    id,
    worth: ItemConfig.Get(id)?.ItemEffect || 1,
    held: held(id),
  }));

/** Experience that a piece needs for its next refining level; undefined at the top. */
export const refineNeed = ({ part, level }: Pick<Refined, 'part' | 'level'>): number | undefined =>
  RefinementConfig.Get(part, level + 1)?.Exp;

/** The items for the next refining level, or all of them if they aren't enough. */
export function itemsToRefine(piece: Refined, all: readonly Food[]): { id: number; num: number }[] {
  const need = refineNeed(piece);
  if (need === undefined) return [];
  const counts = itemCounts(Math.min(need - piece.exp, worthOf(all)), all);
  return all.flatMap(({ id }, i) => (counts[i] ? [{ id, num: counts[i]! }] : []));
}

/** A piece's level and experience after refining. What exceeds the last level is lost. */
export function refinePiece(piece: Refined, gained: number): Pick<Refined, 'level' | 'exp'> {
  let { level } = piece;
  let exp = piece.exp + gained;
  for (let need = refineNeed(piece); need !== undefined && exp >= need; ) {
    exp -= need;
    need = refineNeed({ ...piece, level: ++level });
  }
  return { level, exp: refineNeed({ ...piece, level }) === undefined ? 0 : exp };
}

/** The row of the talent that the piece learns next. */
export const nextRefineTalent = ({ part, awake }: Pick<Refined, 'part' | 'awake'>) =>
  RefineUpConfig.Get(part, awake + 1);
