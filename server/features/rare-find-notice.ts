import type { Notice } from '../../src/codec/index.ts';
import { tables } from '../tables.ts';
import type { Plain } from '../wire/bodies.ts';
import type { Player } from '../world/player.ts';
import { users } from './user.ts';

/**
 * A notice to other players about a rare prize. `id` is a row of the notice table. Which prizes are announced is
 * decided in `draws.ts` and `wheel.ts`.
 */
export function rareFindNotice(player: Player, id: number, item: number): Plain<Notice> {
  const { name, quality } = tables.TableItem[item]!;
  const nkv = [
    { key: 'name', value: users.of(player).name },
    { key: 'itemname', value: tables.TableLanager[name]!.tp, parm: quality },
  ];
  return { id, nkv };
}
