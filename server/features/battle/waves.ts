import type { RowOf } from '../../../src/config/tables/index.ts';
import { tables } from '../../tables.ts';

/** A wave as the battle table or an arena's defence has it. */
export type Wave = Pick<RowOf<'battleAnimalTable'>, 'id' | 'animals' | 'bloodUp'>;

export const wavesOf = (stage: number): Wave[] =>
  Object.values(tables.battleAnimalTable).filter(({ battleId }) => battleId === stage);

/** How many enemies come with a wave, and of which kinds. */
export function crowdOf({ animals }: Wave): { count: number; kinds: Set<number> } {
  const entries = animals.split('_').map((entry) => entry.split(':'));
  return {
    count: entries.reduce((sum, [, count]) => sum + Number(count), 0),
    kinds: new Set(entries.flatMap(([kinds = '']) => kinds.split('|').map(Number))),
  };
}
