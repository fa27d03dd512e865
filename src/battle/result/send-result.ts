import {
  type Award,
  C2S_ArenaFightEnd,
  C2S_StageFinished,
  numberToLong,
  plain,
  type Request,
  type S2C_StageFinished,
  type Sendable,
} from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { BattleType } from '../../core/enums/game.ts';
import { toast } from '../../net/feedback.ts';
import { request } from '../../net/request.ts';
import { MyTS } from '../core/my-ts.ts';
import { battleInfo } from '../enemies/level.ts';
import { endStoredResult, storeResult } from './stored-result.ts';

/** `type` of an ordinary stage on the home screen. */
const USUAL = 0;

const NOT_SENT = '战斗结果没送到，下次登录时会再报一次';

type OnRewards = (awards: readonly Award[]) => void;

/**
 * Sends the result of a battle to the server, and passes the rewards to `onPaid`. Which rewards a victory or a defeat
 * brings is decided in `server/features/battle/finish.ts`. `isSeen`: the panel shows them already.
 */
export function sendResult(isWon: boolean, onPaid: OnRewards, isSeen = false): void {
  const { battleId } = MyTS;
  const { functionId } = battleInfo();
  if (functionId === BattleType.Arena) {
    const isWaiting = storeResult(C2S_ArenaFightEnd, {}, isSeen);
    send(C2S_ArenaFightEnd, {}, isWaiting, onPaid, ({ arena, awards = [] }) => {
      if (arena) APP.DATA.Arena?.EndFight(plain(arena));
      onPaid(awards);
    });
    return;
  }
  const result = stageResult(isWon);
  const later = { ...result, stage: battleId };
  const isWaiting = storeResult(C2S_StageFinished, later, isSeen);
  const onReply = ({ maxStage, awards = [] }: S2C_StageFinished) => {
    if (maxStage && maxStage === battleId) recordHighestStage(functionId, maxStage);
    onPaid(awards);
  };
  send(C2S_StageFinished, MyTS.isResumed ? later : result, isWaiting, onPaid, onReply, later);
}

/**
 * Stores the result of a battle that a sign-in replaces before it was sent: a defeat, unless the battle was just won.
 * The next sign-in sends it, which also brings the rewards.
 */
export function storeUnsentResult(isWon: boolean): void {
  if (battleInfo().functionId === BattleType.Arena) storeResult(C2S_ArenaFightEnd, {});
  else storeResult(C2S_StageFinished, { ...stageResult(isWon), stage: MyTS.battleId });
}

const stageResult = (isWon: boolean) => ({
  win: isWon ? 1 : 0,
  tp: battleInfo().functionId,
  hp: MyTS.leftBlood / MyTS.wallBlood,
});

function send<T, Reply>(
  end: Request<T, Reply>,
  result: Sendable<T>,
  isWanted: () => boolean,
  onPaid: OnRewards,
  onReply: (reply: Reply) => void,
  later = result,
): void {
  const before = counts();
  request(end, result, onReply, {
    later,
    isWanted,
    onAnswer: (code) => {
      endStoredResult(code);
      if (code !== undefined) APP.DATA.Stage?.ForgetClear();
    },
    onAlreadyDone: () => onPaid(gainedSince(before)),
    onGiveUp: () => toast(NOT_SENT, 3),
  });
}

const counts = () => new Map(APP.DATA.ItemBag?.Array.map(({ id, num }) => [id, num]));

function gainedSince(before: ReturnType<typeof counts>): Award[] {
  return [...counts()]
    .map(([id, count]) => ({ value: numberToLong(id), size: count - (before.get(id) ?? 0) }))
    .filter(({ size }) => size > 0)
    .map(({ value, size }) => ({ value, size: numberToLong(size) }));
}

/** The highest stage is still the one just fought: no new stage has opened. */
function recordHighestStage(line: number, maxStage: number): void {
  const { Stage } = APP.DATA;
  const record = Stage?.Stage.get(line);
  if (Stage?.HomeSelectRecord) Stage.HomeSelectRecord.type = USUAL;
  if (record) record.maxPassedStage = maxStage;
}
