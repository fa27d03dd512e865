// The player's name, level and experience. What else a new player starts with: energy and coins in `bag.ts`, meals in
// `energy.ts`, a mail with goods in `mail.ts`, attributes in `content/tables/growth/character.ts`.

import { item } from '../../content/tables/ids.ts';
import type { User } from '../../src/codec/index.ts';
import { tables } from '../tables.ts';
import type { Plain, With } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { tellFirst } from '../world/copies.ts';
import { part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import { keepInPast } from '../world/stored-times.ts';

/** Experience is used at once, and never lies in the bag. */
export const EXPERIENCE = item.experience;

type UserRecord = With<
  Plain<User>,
  'id' | 'name' | 'level' | 'exp' | 'power' | 'sid' | 'create_time' | 'head' | 'frame'
>;

/** The default name of a new player. */
export const defaultName = (id: number): string => `守卫${id}`;
export const isDefaultName = (name: string): boolean => /^守卫[1-9]\d*$/.test(name);

/** The player's account data. The sign-in adds the server. */
export const users = part<UserRecord>('user', ({ id, world }) => ({
  id,
  name: defaultName(id),
  level: 1,
  exp: 0,
  power: 0,
  sid: 0,
  create_time: world.clock.now(),
  vip: 0,
  vipExp: 0,
  // 0 is the character's own face and the plain frame.
  head: 0,
  frame: 0,
}));

keepInPast(users, (user, latest) => {
  user.create_time = latest(user.create_time);
});

/** How often the player was renamed. */
export const renamings = part('renamings', () => ({ count: 0 }));

// Sent first: the client stores its settings under the player's id.
tellFirst([users, renamings], (player) =>
  message('S2C_GetUser', { user: { ...users.of(player), renamings: renamings.of(player).count } }),
);

/** Adds experience, and raises the level as often as it suffices. There is no daily limit. */
export function addExperience(player: Player, amount: number): void {
  const user = users.of(player);
  user.exp += amount;
  for (let need = needOf(user.level); need > 0 && user.exp >= need; need = needOf(user.level)) {
    user.exp -= need;
    user.level++;
  }
}

/** Experience for the next level (`content/tables/growth/experience.ts`); 0 at the highest one. */
function needOf(level: number): number {
  return tables.TableExp[level]?.exp ?? 0;
}
