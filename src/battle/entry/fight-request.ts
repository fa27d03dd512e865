import {
  C2S_ArenaFight,
  C2S_StageStartFight,
  type FightUser,
  type Request,
  type Sendable,
} from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { MyTS } from '../core/my-ts.ts';
import { sendLastResult } from '../result/stored-result.ts';
import { initFightUse } from './fight-user.ts';

/** Battle id of the arena, for which the server sends the waves of each opponent. */
const ARENA = 90000;

/** The server has refused the fight, and the player has read why. */
export class Refusal extends Error {}

/** Requests the battle from the server. Resolves when the reply has been written into `MyTS`. */
export async function requestLevInfo(rank = 0, uid = 0): Promise<void> {
  MyTS.trace('请求关卡：', MyTS.battleId);
  MyTS.isPVP = MyTS.battleId === ARENA;
  sendLastResult();
  APP.DATA.Stage?.NoteBattle(MyTS.battleId);
  if (MyTS.isPVP) await arenaFight(rank, uid);
  else await stageStartFight();
}

async function stageStartFight(): Promise<void> {
  const fight = await answer(C2S_StageStartFight, { stageId: MyTS.battleId, tp: MyTS.battleType });
  MyTS.lostCount = fight.lostCount ?? 0;
  MyTS.maxLevId = fight.maxStage ?? 0;
  MyTS.trace('失败次数：', MyTS.lostCount);
  MyTS.trace('历史最大关卡：', MyTS.maxLevId);
  takeUser(fight.fightUser);
}

async function arenaFight(rank: number, uid: number): Promise<void> {
  const fight = await answer(C2S_ArenaFight, { rank, uid, tp: MyTS.battleType });
  MyTS.stageAnimalArr = fight.stageAnimal ?? [];
  MyTS.lostCount = 0;
  takeUser(fight.fightUser);
}

function takeUser(user: FightUser = {}): void {
  MyTS.myLev = user.user?.level ?? 0;
  MyTS.trace('主角等级：', MyTS.myLev);
  initFightUse(user);
}

/** Rejects with a `Refusal` if the server refuses, and with another error if the link is lost. */
function answer<T, Reply>({ id, encode, reply }: Request<T, Reply>, message: Sendable<T>): Promise<Reply> {
  return new Promise((resolve, reject) => {
    const fail = (code?: number) =>
      reject(code === undefined ? new Error('the link was lost') : new Refusal(`code ${code}`));
    GameSocket.Ins.send(id, encode(message), reply.id, (bytes) => resolve(reply.decode(bytes)), false, fail);
  });
}
