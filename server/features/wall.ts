import { item } from '../../content/tables/ids.ts';
import type { Wall } from '../../src/codec/index.ts';
import { addGains } from '../../src/config/attributes.ts';
import { FunctionType } from '../../src/core/enums/function-type.ts';
import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { tables } from '../tables.ts';
import type { Plain, With } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { tell } from '../world/copies.ts';
import { part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import { checkOpen } from './functions.ts';
import { spend } from './goods.ts';

export const walls = part<With<Plain<Wall>, 'id' | 'lv'>>('wall', () => ({ id: item.wall, lv: 0 }));

tell(
  [walls],
  (player) => message('S2C_GetWall', { update: withAttributes(player) }),
  (player) => ({ wall: { update: [withAttributes(player)] } }),
);

/**
 * Raises the wall by one level. Costs and gains: `content/tables/growth/wall.ts`. No daily limit. It doesn't depend on
 * the player's level, and can't be taken back.
 */
answer('C2S_WallStren', (player) => {
  checkOpen(player, FunctionType.WallLevelUp);
  const wall = walls.of(player);
  const next = tables.TableWallIntensify[wall.lv + 1] ?? refuse(Code.AT_THE_TOP);
  spend(player, next.intensify_consume);
  wall.lv = next.intensify_level;
  // Sent after the reply, since the client adds the level's attributes to its old record.
  player.tellLast(walls);
  return { wpLv: wall.lv };
});

function withAttributes(player: Player): Plain<Wall> {
  const wall = walls.of(player);
  return { ...wall, attrs: attributes(wall.lv) };
}

/** The attributes of all levels up to this one. */
function attributes(level: number): { k: string; v: number }[] {
  const sums: Record<string, number> = {};
  for (let id = 1; id <= level; id++) addGains(sums, tables.TableWallIntensify[id]?.add_attrs ?? []);
  return Object.entries(sums).map(([k, v]) => ({ k, v }));
}
