import { attribute } from '../../../src/config/attributes.ts';
import { message } from '../../wire/message.ts';
import { tell } from '../../world/copies.ts';
import { follow } from '../../world/following.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import { companions } from '../battle/fight-user.ts';
import { growthOf } from '../battle/growth.ts';
import { cores } from '../core.ts';
import { character, gemPlans, lineUp, pets } from '../pets.ts';
import { coreSkins, costumes, wallSkins, weaponSkins } from '../skins.ts';
import { users } from '../user.ts';
import { walls } from '../wall.ts';

/** Points for one of an attribute; thousandths, which the others are, count as one. */
const WORTH: Record<number, number> = { [attribute.attack]: 10, [attribute.wallDefence]: 50 };
/** Points for each change of a skill. */
const EFFECT = 100;

/** One number for all that a player fights with: whatever grows raises it. */
function powerOf(player: Player): number {
  const { attributes, effects } = growthOf(player);
  const points = Object.entries(attributes).map(([id, value]) => value * (WORTH[Number(id)] ?? 1));
  const attacks = companions(player, attributes).flatMap(({ attrs = [] }) =>
    attrs.flatMap(({ k, v = 0 }) => (k === 'attack' ? v * WORTH[attribute.attack]! : [])),
  );
  return Math.floor([...points, ...attacks, effects.length * EFFECT].reduce((sum, part) => sum + part, 0));
}

follow([pets, gemPlans, lineUp, walls, cores, weaponSkins, wallSkins, coreSkins, costumes], (player) => {
  character(player).power = powerOf(player);
});

// Others see it with the name. That record also tells of levels, and isn't for every small step.
asTimePasses((player) => {
  users.of(player).power = powerOf(player);
});

tell([pets], (player) => message('S2C_UpdateUserPower', { power: character(player).power }));
