import type { AtkPet, FightUser, SkillInfo } from '../../../src/codec/index.ts';
import { attribute, type Gain } from '../../../src/config/attributes.ts';
import { PetType, SkillType } from '../../../src/config/kinds.ts';
import { tables } from '../../tables.ts';
import type { Plain } from '../../wire/bodies.ts';
import type { Player } from '../../world/player.ts';
import { cores } from '../core.ts';
import { character, lineUp, type PetRecord, pets } from '../pets.ts';
import { users } from '../user.ts';
import { walls } from '../wall.ts';
import { growthOf, runesInUse, sumOf } from './growth.ts';
import { skillChanges } from './skill-changes.ts';

/** Attributes that partners and arcane skills take over from the character, besides their attack. */
const SHARED_ATTRIBUTES = [attribute.crit, attribute.critDamage, attribute.hitProbability];

type Attributes = Record<number, number>;

/** The player's whole side in a battle, calculated from everything that was upgraded. */
export function fightUser(player: Player): Plain<FightUser> {
  const hero = character(player);
  const { attributes, effects } = growthOf(player);
  const wall = walls.of(player);
  return {
    user: users.of(player),
    pets: [
      {
        ...fighter(hero, 0, attributes),
        wpSkinId: hero.wpSkinId,
        skinId: hero.skinId,
        skillSlot: runes(hero),
      },
      ...companions(player, attributes),
    ],
    // The client ignores `skillInfos` unless there is a wall.
    wall: { unitId: wall.id, lv: wall.lv, skinId: wall.skinId },
    coreSkinId: cores.of(player).skinId,
    skillInfos: skillInfos(player, effects),
  };
}

/** The wall's full life. */
export function wallOf({ pets = [] }: Plain<FightUser>): number {
  return pets[0]?.attrs?.find(({ k }) => k === 'wallBlood')?.v ?? 0;
}

function fighter({ id, baseId }: PetRecord, pos: number, attributes: Attributes): Plain<AtkPet> {
  const attrs = Object.entries(attribute).flatMap(([k, key]) => {
    const value = Math.floor(attributes[key] ?? 0);
    return value ? [{ k, v: value }] : [];
  });
  return { unitId: id, baseid: baseId, pos, attrs };
}

export function companions(player: Player, hero: Attributes): Plain<AtkPet>[] {
  const chances = Object.fromEntries(SHARED_ATTRIBUTES.map((id) => [id, hero[id] ?? 0]));
  return lineUp.of(player).flatMap(({ id, place }) => {
    const pet = pets.of(player)[id];
    if (!pet) return [];
    const attack = attackOf(pet, hero[attribute.attack] ?? 0);
    return [fighter(pet, place, { ...chances, [attribute.attack]: attack })];
  });
}

/**
 * A partner's attack is a share of the character's (`rate` in `TablePartnerQualityUp`), plus its own upgrades. Arcane
 * skills use the character's whole attack.
 */
function attackOf({ baseId, qu, quLv, level }: PetRecord, heroAttack: number): number {
  const { type, itemId, base_Attr } = tables.TablePet[baseId]!;
  if (type !== PetType.partner) return heroAttack;
  const initial = tables.TableItem[itemId]!.quality;
  const steps = Object.values(tables.TablePartnerQualityUp).filter(
    (step) =>
      step.init_quality === initial && (step.quality < qu || (step.quality === qu && step.level <= quLv)),
  );
  const levels = Object.values(tables.TablePartnerLevelUp).filter((row) => row.id <= level);
  const gains: Gain[] = [...base_Attr, ...[...steps, ...levels].flatMap(({ attr }) => attr)];
  const share = steps.at(-1)?.rate ?? 0;
  return (heroAttack * share) / 1000 + (sumOf(gains).attributes[attribute.attack] ?? 0);
}

/** The cards of the runes in use. A rune becomes active once as many cards were picked as its slot's number. */
function runes(hero: PetRecord): { k: number; v: number }[] {
  return runesInUse(hero).flatMap(({ K, V }) =>
    tables.TableRune[K]!.attr.map(([, card]) => ({ k: card, v: V })),
  );
}

/** All main skills with their levels, and every other skill that an upgrade has changed. */
function skillInfos(player: Player, effects: string[]): Plain<SkillInfo>[] {
  const changes = skillChanges(effects);
  const levels = new Map(cores.of(player).skills.map(({ K, V }) => [K, V]));
  return Object.values(tables.skillTable)
    .filter(({ id, type }) => type === SkillType.main || changes.has(id))
    .map(({ id }) => ({
      id,
      lv: levels.get(id) ?? 1,
      eft: Object.entries(changes.get(id) ?? {}).map(([tp, val]) => ({ tp, val: String(val) })),
    }));
}
