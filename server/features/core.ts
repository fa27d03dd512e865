import { item } from '../../content/tables/ids.ts';
import type { Core } from '../../src/codec/index.ts';
import type { Plain, With } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { tell } from '../world/copies.ts';
import { part } from '../world/part.ts';

/** `skills` holds the main skills above level 1. */
export const cores = part<With<Plain<Core>, 'id' | 'lv' | 'skills'>>('core', () => ({
  id: item.core,
  lv: 1,
  skills: [],
}));

tell(
  [cores],
  (player) => message('S2C_GetCore', { update: cores.of(player) }),
  (player) => ({ core: { update: [cores.of(player)] } }),
);
