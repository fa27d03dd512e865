import type { Plain, StageServerInfo, StageServerReward } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { StageProgressAwardInfo } from './records.ts';

type Infos = Map<number, StageProgressAwardInfo>;

/** Entries with a higher type of battle are ignored. */
const LAST_KIND = 1000;

/** Rewards for all players of a server, unlocked when one player is the first to pass a stage. */
export class FirstPasses {
  /** By type of battle and stage. */
  readonly byKind = new Map<number, Infos>();
  /** Rewards that the player can claim, by stage. */
  readonly waiting: Infos = new Map();

  /** Records the first player to pass a stage, which unlocks its reward for all. */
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

  /** Updates whether the player has claimed a reward. */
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
