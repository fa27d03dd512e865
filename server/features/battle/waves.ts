import type { RowOf } from '../../../src/config/tables/index.ts';
import { tables } from '../../tables.ts';

/** A wave of a stage, or of an arena defence. */
export type Wave = Pick<RowOf<'battleAnimalTable'>, 'id' | 'animals' | 'bloodUp'>;

export const wavesOf = (stage: number): Wave[] =>
  Object.values(tables.battleAnimalTable).filter(({ battleId }) => battleId === stage);

/** The number of enemies in a wave, and their kinds. */
export function enemiesIn({ animals }: Wave): { count: number; kinds: Set<number> } {
  const entries = animals.split('_').map((entry) => entry.split(':'));
  return {
    count: entries.reduce((sum, [, count]) => sum + Number(count), 0),
    kinds: new Set(entries.flatMap(([kinds = '']) => kinds.split('|').map(Number))),
  };
}
