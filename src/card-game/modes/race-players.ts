/*
 * Finds a player's name and pictures by uid: the player's own come from `Role` and `Player`, those
 * of others from two dictionaries in `RaceBattle`.
 */
import { plainText } from '../../ui/index.ts';
import { APP } from '../toolbox/index.ts';
import { faceOf as cardFace, sleeperOf as sleepingCard } from '../toolbox/widgets/index.ts';

/** Names of the rounds, by the match's id. */
export const ROUNDS = ['', '八进四', '八进四', '八进四', '八进四', '四进二', '四进二', '决赛'];

function userOf(uid: number) {
  const { battle_step_user_dic, mvp_user_dic } = APP.DATA.RaceBattle;
  // The battle step's entry wins if both have the uid; if neither does, `homeCardOf` falls back to
  // 0 and `nameOf` to dots.
  return battle_step_user_dic[uid] ?? mvp_user_dic[uid];
}

/** The card on a player's home screen. */
function homeCardOf(uid: number): number {
  const { Role, Player } = APP.DATA;
  return uid === Role.id ? Player.defaulthome : (userOf(uid)?.defaulthome ?? 0);
}

export const faceOf = (uid: number): string => cardFace(homeCardOf(uid));
export const sleeperOf = (uid: number): string => sleepingCard(homeCardOf(uid));

export function nameOf(uid: number): string {
  const { Role } = APP.DATA;
  return uid === Role.id ? Role.name : plainText(userOf(uid)?.name ?? '……');
}
