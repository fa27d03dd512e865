import {
  type Award,
  decodeS2C_ArenaFightEnd,
  decodeS2C_StageFinished,
  encodeC2S_StageFinished,
  encodeID,
  type MessageId,
} from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { BattleType } from '../../core/enums/game.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { MyTS } from '../core/my-ts.ts';
import { battleInfo } from '../enemies/level.ts';

/** Of a stage that the home screen shows as any other. */
const USUAL = 0;

/** Tells the server how the battle has ended, and hands on what it pays. */
export function tellResult(isWon: boolean, onPaid: (awards: readonly Award[]) => void): void {
  const { functionId } = battleInfo();
  if (functionId === BattleType.Arena) {
    request(encodeID.C2S_ArenaFightEnd, null, encodeID.S2C_ArenaFightEnd, (bytes) => {
      const { arena, awards = [] } = decodeS2C_ArenaFightEnd(bytes);
      if (arena) APP.DATA.Arena?.Info?.InitByServer(arena);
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

/** A link that breaks before the answer has come doesn't swallow the request: it is made again. */
export function request(
  id: MessageId,
  body: Uint8Array | null,
  replyId: MessageId,
  onReply: (bytes: Uint8Array) => void,
): void {
  const again = () => request(id, body, replyId, onReply);
  // Only in the next frame does the socket know that its link is lost.
  const fail = (code?: number) => {
    if (code === undefined) TimeUtil.setTimeout(0, again);
  };
  whenSignedIn(() => GameSocket.Ins.send(id, body, replyId, onReply, false, fail));
}

/** At once, or when a lost link is there again. Whoever signs in as somebody else hears nothing of it. */
function whenSignedIn(work: () => void): void {
  const { isSocketClose, ReloginFlush } = GameSocket.Ins;
  if (!isSocketClose && !ReloginFlush) {
    work();
    return;
  }
  const { id } = APP.DATA.Role;
  const signedIn = () => {
    EventManager.RemoveListener(EventType.LOGIN_SCUESS, signedIn);
    if (APP.DATA.Role.id === id) work();
  };
  EventManager.AddListener(EventType.LOGIN_SCUESS, signedIn);
}
