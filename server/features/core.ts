// The core's record. What a skill's level costs is decided in `growth/core-skills.ts`, a skin's star in
// `growth/skins.ts`.

import { item } from '../../content/tables/ids.ts';
import type { Core } from '../../src/codec/index.ts';
import { SkillType } from '../../src/config/kinds.ts';
import { tables } from '../tables.ts';
import type { Plain, With } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { tell } from '../world/copies.ts';
import { part } from '../world/part.ts';
import type { Player } from '../world/player.ts';

/** `skills` holds the main skills above level 1. */
export const cores = part<With<Plain<Core>, 'id' | 'lv' | 'skills'>>('core', () => ({
  id: item.core,
  lv: 1,
  skills: [],
}));

const MAIN_SKILLS = Object.values(tables.skillTable).filter(({ type }) => type === SkillType.main);

/**
 * The record as sent to clients. It lists skills at level 1, too: otherwise the client doesn't offer to upgrade them.
 */
function coreRecord(player: Player): Plain<Core> {
  const core = cores.of(player);
  const levels = new Map(core.skills.map(({ K, V }) => [K, V]));
  return { ...core, skills: MAIN_SKILLS.map(({ id }) => ({ K: id, V: levels.get(id) ?? 1 })) };
}

tell(
  [cores],
  (player) => message('S2C_GetCore', { update: coreRecord(player) }),
  (player) => ({ core: { update: [coreRecord(player)] } }),
);
