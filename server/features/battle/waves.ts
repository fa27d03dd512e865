import type { RowOf } from '../../../src/config/tables/index.ts';
import { BattleType } from '../../../src/core/enums/game.ts';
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

/** Frames of a level until a wave's last enemy appears, at least: `src/battle/enemies/battle-lev-tabel.ts`. */
function lastArrival({ animals, startFrame, endFrame }: RowOf<'battleAnimalTable'>): number {
  const shares = animals.split('_').map((entry) => {
    const [, count, text = '0'] = entry.split(':');
    const [from = 0, to = 0, ...sides] = text.split(',').map(Number);
    return sides.length && Number(count) > 1 ? to : from;
  });
  return startFrame + (endFrame - startFrame) * Math.max(...shares);
}

/** In free mode, bottles appear at random times. All those of a stage never do in less than this share of its time. */
const BOTTLES_SHARE = 0.25;

/** Frames until the last enemy of a stage appears, at least. */
export function leastFrames(stage: number): number {
  const waves = Object.values(tables.battleAnimalTable).filter(({ battleId }) => battleId === stage);
  if (tables.battleInfoTable[stage]?.functionId !== BattleType.FreeMode)
    return Math.max(0, ...waves.map(lastArrival));
  // Each wave begins when the bottles of the last one are broken
  return waves.reduce((sum, { endFrame }) => sum + BOTTLES_SHARE * endFrame, 0);
}
