import type { Plain, StageServerInfo, StageServerReward } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
import { StageProgressAwardInfo } from './records.ts';

type Infos = Map<number, StageProgressAwardInfo>;

/** Kinds of battles beyond it are the server's own. */
const LAST_KIND = 1000;

/** The rewards that open for a whole server with the first player to pass a stage. */
export class FirstPasses {
  /** By kind of battle, by stage. */
  readonly byKind = new Map<number, Infos>();
  /** Those that the player can take, by stage. */
  readonly waiting: Infos = new Map();

  /** Somebody was the first to pass the stage. */
  add(wire: Plain<StageServerInfo & StageServerReward>): void {
    const { id = 0, funId = 1 } = wire;
    if (funId > LAST_KIND || !isRewarded(id)) return;
    const infos = this.byKind.get(funId) ?? new Map();
    this.byKind.set(funId, infos);
    let info = infos.get(id);
    if (!info) {
      info = new StageProgressAwardInfo();
      infos.set(id, info);
      if (!wire.tm) this.waiting.set(id, info);
    }
    info.InitByServer(wire);
  }

  /** The player has taken the reward, or not yet. */
  update(wire: Plain<StageServerReward>): void {
    const { id = 0, funId = 1 } = wire;
    const info = this.byKind.get(funId)?.get(id);
    if (!info) return;
    if (wire.tm) this.waiting.delete(id);
    info.InitByServer(wire);
  }

  clear(): void {
    this.byKind.clear();
    this.waiting.clear();
  }
}

function isRewarded(stageId: number): boolean {
  const row = ResTablesConfig.Ins.getTableByName('battleInfoTable')[stageId];
  return row !== undefined && row.firstPassAward.length > 0;
}
