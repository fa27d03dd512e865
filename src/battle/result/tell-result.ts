import {
  type Award,
  decodeS2C_ArenaFightEnd,
  decodeS2C_StageFinished,
  encodeC2S_StageFinished,
  encodeID,
  numberToLong,
  plain,
} from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { BattleType } from '../../core/enums/game.ts';
import { toast } from '../../net/feedback.ts';
import { MyTS } from '../core/my-ts.ts';
import { request } from '../core/request.ts';
import { battleInfo } from '../enemies/level.ts';
import { keepResult, type Result } from './untold-result.ts';

/** Of a stage that the home screen shows as any other. */
const USUAL = 0;

const NOT_TOLD = '战斗结果未能送达，下次登录时会再次上报';

type OnPaid = (awards: readonly Award[]) => void;

/** Tells the server how the battle has ended, and hands on what it pays. */
export function tellResult(isWon: boolean, onPaid: OnPaid): void {
  const result = resultOf(isWon);
  if (result.id === encodeID.C2S_ArenaFightEnd) {
    tell(result, onPaid, (bytes) => {
      const { arena, awards = [] } = decodeS2C_ArenaFightEnd(bytes);
      if (arena) APP.DATA.Arena?.Info?.InitByServer(plain(arena));
      onPaid(awards);
    });
    return;
  }
  const { battleId } = MyTS;
  const { functionId } = battleInfo();
  tell(result, onPaid, (bytes) => {
    const { maxStage, awards = [] } = decodeS2C_StageFinished(bytes);
    if (maxStage && maxStage === battleId) noteFrontier(functionId, maxStage);
    onPaid(awards);
  });
}

/** Whoever leaves a battle because its link is gone has lost it, and is paid for that at the next sign-in. */
export function loseOffline(): void {
  keepResult(resultOf(false));
}

function resultOf(isWon: boolean): Result {
  const { functionId } = battleInfo();
  if (functionId === BattleType.Arena) {
    return { id: encodeID.C2S_ArenaFightEnd, body: null, replyId: encodeID.S2C_ArenaFightEnd };
  }
  const hp = MyTS.leftBlood / MyTS.wallBlood;
  const body = encodeC2S_StageFinished({ win: isWon ? 1 : 0, tp: functionId, hp });
  return { id: encodeID.C2S_StageFinished, body, replyId: encodeID.S2C_StageFinished };
}

function tell(result: Result, onPaid: OnPaid, onReply: (bytes: Uint8Array) => void): void {
  const before = counts();
  request(result.id, result.body, result.replyId, onReply, {
    onDone: () => onPaid(gainedSince(before)),
    onHopeless() {
      keepResult(result);
      toast(NOT_TOLD, 3);
    },
  });
}

const counts = () => new Map(APP.DATA.ItemBag?.Array.map(({ id, num }) => [id, num]));

function gainedSince(before: ReturnType<typeof counts>): Award[] {
  return [...counts()]
    .map(([id, count]) => ({ value: numberToLong(id), size: count - (before.get(id) ?? 0) }))
    .filter(({ size }) => size > 0)
    .map(({ value, size }) => ({ value, size: numberToLong(size) }));
}

/** The stage that was just fought is still the last one: nothing new has been opened. */
function noteFrontier(line: number, maxStage: number): void {
  const { Stage } = APP.DATA;
  const record = Stage?.Stage.get(line);
  if (Stage?.HomeSelectRecord) Stage.HomeSelectRecord.type = USUAL;
  if (record) record.maxPassedStage = maxStage;
}
