import {
  type Award,
  decodeS2C_ArenaFightEnd,
  decodeS2C_StageFinished,
  encodeC2S_StageFinished,
  encodeID,
  plain,
} from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { BattleType } from '../../core/enums/game.ts';
import { MyTS } from '../core/my-ts.ts';
import { request } from '../core/request.ts';
import { battleInfo } from '../enemies/level.ts';

/** Of a stage that the home screen shows as any other. */
const USUAL = 0;

/** Tells the server how the battle has ended, and hands on what it pays. */
export function tellResult(isWon: boolean, onPaid: (awards: readonly Award[]) => void): void {
  const { functionId } = battleInfo();
  if (functionId === BattleType.Arena) {
    request(encodeID.C2S_ArenaFightEnd, null, encodeID.S2C_ArenaFightEnd, (bytes) => {
      const { arena, awards = [] } = decodeS2C_ArenaFightEnd(bytes);
      if (arena) APP.DATA.Arena?.Info?.InitByServer(plain(arena));
      onPaid(awards);
    });
    return;
  }
  const { battleId, leftBlood, wallBlood } = MyTS;
  const body = encodeC2S_StageFinished({ win: isWon ? 1 : 0, tp: functionId, hp: leftBlood / wallBlood });
  request(encodeID.C2S_StageFinished, body, encodeID.S2C_StageFinished, (bytes) => {
    const { maxStage, awards = [] } = decodeS2C_StageFinished(bytes);
    if (maxStage && maxStage === battleId) noteFrontier(functionId, maxStage);
    onPaid(awards);
  });
}

/** The stage that was just fought is still the last one: nothing new has been opened. */
function noteFrontier(line: number, maxStage: number): void {
  const { Stage } = APP.DATA;
  const record = Stage?.Stage.get(line);
  if (Stage?.HomeSelectRecord) Stage.HomeSelectRecord.type = USUAL;
  if (record) record.maxPassedStage = maxStage;
}
