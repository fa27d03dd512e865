import { APP, BattleType, ResTablesConfig } from '../ui/index.ts';
import type { Chapter } from './chapter-picture.ts';

/** The highest main stage up to this level that was won with an undamaged wall. */
export function searchMaxPerfectClearStage(level: number, rows: readonly Chapter[]): Chapter | undefined {
  for (let levId = level; levId > 0; levId--) {
    const row = rows.find((each) => each.levId === levId);
    if (!row || APP.DATA.Stage.GetIsStagePerfectClear(row.id)) return row;
  }
  return undefined;
}

/**
 * The stage that sweeps repeat and that decides the idle reward: the highest one won with an undamaged wall, or the
 * first stage.
 */
export function sweepStage(): Chapter {
  const rows = Object.values(ResTablesConfig.Ins.getStageInfosByType(BattleType.Main)!);
  const { highestStage } = APP.DATA.Stage;
  const won = highestStage ? highestStage.levId - (highestStage.nextId ? 1 : 0) : 0;
  return searchMaxPerfectClearStage(Math.max(1, won), rows) ?? rows[0]!;
}
