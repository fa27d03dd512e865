import { SystemConfig } from '../../config/legacy/SystemConfig.ts';
import { ItemConfig, RefinementConfig, RefineUpConfig } from '../tables/goods.ts';
import { type Food, spread, worthOf } from './feeding.ts';

/** How far a piece of equipment is refined. That stays when it is refitted. */
export interface Refined {
  part: number;
  level: number;
  /** Within its level. */
  exp: number;
  /** Talents that it has learned. */
  awake: number;
}

/** Only from this suit on is there anything to polish. */
export const isFine = ({ SuitID }: { SuitID: number }): boolean =>
  SuitID >= (SystemConfig.Get('RefineOpenLevel')?.[0] ?? Number.POSITIVE_INFINITY);

/** What pieces are refined with, in the order in which it is used up. */
export const polish = (held: (item: number) => number): Food[] =>
  (SystemConfig.Get('RefineLvItems') ?? []).map((id) => ({
    id,
    worth: ItemConfig.Get(id)?.ItemEffect || 1,
    held: held(id),
  }));

/** Experience from a level to the next; nothing after the last. */
export const refineNeed = ({ part, level }: Pick<Refined, 'part' | 'level'>): number | undefined =>
  RefinementConfig.Get(part, level + 1)?.Exp;

/** What takes it to its next level, or as far as there is enough. */
export function polishFor(piece: Refined, all: readonly Food[]): { id: number; num: number }[] {
  const need = refineNeed(piece);
  if (need === undefined) return [];
  const counts = spread(Math.min(need - piece.exp, worthOf(all)), all);
  return all.flatMap(({ id }, i) => (counts[i] ? [{ id, num: counts[i]! }] : []));
}

/** What is too much for the last level is lost. */
export function refinedBy(piece: Refined, gained: number): Pick<Refined, 'level' | 'exp'> {
  let { level } = piece;
  let exp = piece.exp + gained;
  for (let need = refineNeed(piece); need !== undefined && exp >= need; ) {
    exp -= need;
    need = refineNeed({ ...piece, level: ++level });
  }
  return { level, exp: refineNeed({ ...piece, level }) === undefined ? 0 : exp };
}

/** The talent that comes after those it has learned. */
export const nextRefineTalent = ({ part, awake }: Pick<Refined, 'part' | 'awake'>) =>
  RefineUpConfig.Get(part, awake + 1);
