import { attribute } from '../../../src/config/attributes.ts';
import { tables } from '../../tables.ts';
import { message } from '../../wire/message.ts';
import { tell } from '../../world/copies.ts';
import { deriveFrom } from '../../world/derived.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import { companions } from '../battle/fight-user.ts';
import { growthOf, runesInUse } from '../battle/growth.ts';
import { ADD_TO_MULTIPLIER } from '../battle/skill-changes.ts';
import { cores } from '../core.ts';
import { character, gemPlans, lineUp, pets } from '../pets.ts';
import { coreSkins, costumes, wallSkins, weaponSkins } from '../skins.ts';
import { users } from '../user.ts';
import { walls } from '../wall.ts';

/**
 * Points of power for one unit of an attribute; 1 for all others, which are thousandths. A few thousandths of the
 * shares and chances at the end already have a great effect. The number of first cards is the same for everybody and
 * counts nothing.
 */
const WORTH: Record<number, number> = {
  [attribute.attack]: 10,
  [attribute.wallDefence]: 50,
  [attribute.showSkillSelectCounts]: 0,
  [attribute.wallShield]: 10,
  [attribute.bloodUpWhenKillBoss]: 10,
  [attribute.extraAttackWhenAttack]: 10,
  [attribute.damageUpWhenAddNewSkill]: 10,
  [attribute.extraDamageWhenFirstDamage]: 10,
  [attribute.bloodUpWhenSkillUp]: 10,
  [attribute.transProbabilityWhenDamage]: 10,
  [attribute.seckillProbabilityWhenDamage]: 10,
};
/** Points for a skill's change: for each thousandth that raises a multiplier, and for any other change. */
const POINTS_PER_THOUSANDTH = 2;
const POINTS_PER_EFFECT = 100;
/** Points for each quality step of a rune. Few, since runes become active late in a battle. */
const POINTS_PER_RUNE_QUALITY = 200;

/** The player's power: sums up everything that strengthens him in battle. */
function powerOf(player: Player): number {
  const { attributes, effects } = growthOf(player);
  const points = Object.entries(attributes).map(([id, value]) => value * (WORTH[Number(id)] ?? 1));
  const attacks = companions(player, attributes).flatMap(({ attrs = [] }) =>
    attrs.flatMap(({ k, v = 0 }) => (k === 'attack' ? v * WORTH[attribute.attack]! : [])),
  );
  const runes = runesInUse(character(player)).map(
    ({ K }) => tables.TableItem[K]!.quality * POINTS_PER_RUNE_QUALITY,
  );
  const all = [...points, ...attacks, ...effects.map(worthOf), ...runes];
  return Math.floor(all.reduce((sum, part) => sum + part, 0));
}

/** The power of each effect of the tables, as parsing them takes most of the time. */
const worths = new Map<string, number>();

function worthOf(effect: string): number {
  let worth = worths.get(effect);
  if (worth === undefined) {
    const [, , value, handle] = effect.split('_').map(Number);
    worth = handle === ADD_TO_MULTIPLIER ? Math.abs(value!) * POINTS_PER_THOUSANDTH : POINTS_PER_EFFECT;
    worths.set(effect, worth);
  }
  return worth;
}

deriveFrom([pets, gemPlans, lineUp, walls, cores, weaponSkins, wallSkins, coreSkins, costumes], (player) => {
  character(player).power = powerOf(player);
});

// The power that others see is updated less often: that record also reports levels, and shouldn't be sent at every
// small change.
asTimePasses((player) => {
  users.of(player).power = powerOf(player);
});

tell([pets], (player) => message('S2C_UpdateUserPower', { power: character(player).power }));
