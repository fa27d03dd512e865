import { APP } from '../../core/app.ts';
import { shared } from '../toolbox/shared.ts';

/** Levels that are reached in a battle are celebrated after it, all at once. `level` is the one before. */
export function TryRecordLevelUp(level: number): void {
  shared.recordLevelUp ??= level;
}

/** The pop-up, if there is something to celebrate. */
export function TryShowLevelUp(): ReturnType<typeof APP.BIZ.Additive> {
  const level = shared.recordLevelUp;
  shared.recordLevelUp = null;
  return level === null ? null : APP.BIZ.Additive('BIZLevelUp', level);
}
