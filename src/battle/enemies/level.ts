import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { groupBy, TableIndex } from '../../config/table-index.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { MyTS } from '../core/my-ts.ts';
import { BattleLevTabel } from './battle-lev-tabel.ts';

/** The stage that is fought in place of an unknown one. */
const FALLBACK_STAGE = 9999;

const rowsByBattle = new TableIndex(
  () => ResTablesConfig.Ins.getTableByName('battleAnimalTable'),
  (rows) => groupBy(rows, (row) => row.battleId),
);

export function battleInfo(): RowOf<'battleInfoTable'> {
  const rows = ResTablesConfig.Ins.getTableByName('battleInfoTable');
  const row = rows[MyTS.battleId];
  if (!row) MyTS.error('错误的关卡id：', MyTS.battleId);
  return row ?? rows[FALLBACK_STAGE]!;
}

/** The level's waves in their order. Those of an arena fight come from the server, and can be read only once. */
export function readWaves(): BattleLevTabel[] {
  const rows = MyTS.isPVP
    ? MyTS.stageAnimalArr.toSorted((a, b) => (a.wave ?? 0) - (b.wave ?? 0))
    : (rowsByBattle.value[MyTS.battleId] ?? []);
  MyTS.stageAnimalArr = [];
  return rows.map((row) => new BattleLevTabel(row));
}

/**
 * The kills needed for each card pick since the one before. It begins with a 0 for each pick that is offered at the
 * start of the battle (`showSkillSelectCounts`).
 */
export function killsForPicks(waves: readonly BattleLevTabel[]): number[] {
  const kills: number[] = [];
  let sum = 0;
  for (const wave of waves) {
    sum += wave.getAnimalCounts();
    if (!wave.isShowSelectSkill) continue;
    kills.push(sum);
    sum = 0;
  }
  return [...Array(MyTS.showSkillSelectCounts).fill(0), ...kills].slice(0, kills.length);
}
