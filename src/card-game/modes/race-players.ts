import { plainText } from '../../ui/index.ts';
import { APP } from '../toolbox/index.ts';

/** Names of the rounds, by the match's id. */
export const ROUNDS = ['', '八进四', '八进四', '八进四', '八进四', '四进二', '四进二', '决赛'];
const FACES = ['fox', 'owl', 'panda', 'rabbit', 'duck', 'hamster', 'bear'];

export const faceOf = (uid: number) => `face/${FACES[uid % FACES.length]}`;

export function nameOf(uid: number): string {
  const { Role, RaceBattle } = APP.DATA;
  if (uid === Role.id) return Role.name;
  const user = RaceBattle.battle_step_user_dic[uid] ?? RaceBattle.mvp_user_dic[uid];
  return plainText(user?.name ?? '……');
}
