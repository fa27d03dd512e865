import {
  type Award,
  C2S_ArenaFightEnd,
  C2S_StageFinished,
  numberToLong,
  plain,
  type Request,
  type Sendable,
} from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { BattleType } from '../../core/enums/game.ts';
import { toast } from '../../net/feedback.ts';
import { MyTS } from '../core/my-ts.ts';
import { request } from '../core/request.ts';
import { battleInfo } from '../enemies/level.ts';
import { forgetResult, keepResult } from './untold-result.ts';

/** Of a stage that the home screen shows as any other. */
const USUAL = 0;

const NOT_TOLD = '战斗结果没送到，下次登录时会再报一次';

type OnPaid = (awards: readonly Award[]) => void;

/** Tells the server how the battle has ended, and hands on what it pays. */
export function tellResult(isWon: boolean, onPaid: OnPaid): void {
  const { battleId } = MyTS;
  const { functionId } = battleInfo();
  if (functionId === BattleType.Arena) {
    tell(C2S_ArenaFightEnd, {}, onPaid, ({ arena, awards = [] }) => {
      if (arena) APP.DATA.Arena?.Info?.InitByServer(plain(arena));
      onPaid(awards);
    });
    return;
  }
  tell(C2S_StageFinished, stageResult(isWon), onPaid, ({ maxStage, awards = [] }) => {
    if (maxStage && maxStage === battleId) noteFrontier(functionId, maxStage);
    onPaid(awards);
  });
}

/** Whoever leaves a battle because its link is gone has lost it, and is paid for that at the next sign-in. */
export function loseOffline(): void {
  if (battleInfo().functionId === BattleType.Arena) keepResult(C2S_ArenaFightEnd, {});
  else keepResult(C2S_StageFinished, stageResult(false));
}

const stageResult = (isWon: boolean) => ({
  win: isWon ? 1 : 0,
  tp: battleInfo().functionId,
  hp: MyTS.leftBlood / MyTS.wallBlood,
});

function tell<T, Reply>(
  end: Request<T, Reply>,
  result: Sendable<T>,
  onPaid: OnPaid,
  onReply: (reply: Reply) => void,
): void {
  const before = counts();
  request(end, result, onReply, {
    isWanted: keepResult(end, result),
    onAnswer: forgetResult,
    onAlreadyDone: () => onPaid(gainedSince(before)),
    onGiveUp: () => toast(NOT_TOLD, 3),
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
