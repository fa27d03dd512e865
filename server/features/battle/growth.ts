import { item } from '../../../content/tables/ids.ts';
import type { Gain } from '../../../src/config/attributes.ts';
import type { RowOf, TableName } from '../../../src/config/tables/index.ts';
import { tables } from '../../tables.ts';
import type { Player } from '../../world/player.ts';
import { cores } from '../core.ts';
import { type CharacterRecord, character, gemPlans, type PetRecord, pets } from '../pets.ts';
import { qualityStep } from '../pieces.ts';
import { coreSkins, costumes, type Skin, wallSkins, weaponSkins } from '../skins.ts';
import { walls } from '../wall.ts';

export interface Growth {
  /** Sums by attribute id. */
  attributes: Record<number, number>;
  /** Changes of skills in the cards' format: "mark_column_value_handle". */
  effects: string[];
}

/** Adds up gains: attributes (kind 0) and cards (all others). */
export function sumOf(gains: readonly Gain[]): Growth {
  const growth: Growth = { attributes: {}, effects: [] };
  for (const [kind, id, value] of gains) {
    if (kind === 0) {
      growth.attributes[id] = (growth.attributes[id] ?? 0) + value;
      continue;
    }
    const card = tables.skillSelectTable[id];
    // A card with a weight is only unlocked here, to be offered during battles.
    if (!card || card.weight > 0) continue;
    for (let i = 0; i < value; i++) growth.effects.push(...card.toSkill);
  }
  return growth;
}

/**
 * Everything that strengthens the player's character: add new upgrades here. Their gains are in the tables named
 * below, most of them in `content/tables/growth`.
 */
export function growthOf(player: Player): Growth {
  const hero = character(player);
  const growth = sumOf([
    ...tables.TablePet[item.character]!.base_Attr,
    ...equipment(hero),
    ...gainsOfSteps('TableWeaponIntensify', ({ id }) => id <= (hero.wpStren ?? 0)),
    ...gems(player, hero),
    ...gainsOfSteps('TableWallIntensify', ({ id }) => id <= walls.of(player).lv),
    ...coreSkills(player),
    ...arcaneSkills(player),
    ...stars('TableWeaponSkin', weaponSkins.of(player)),
    ...stars('TableWallSkin', wallSkins.of(player)),
    ...stars('TableCoreSkin', coreSkins.of(player)),
    ...stars('TableMainCharacterSkin', costumes.of(player)),
    ...equippedSkinSkills(hero),
  ]);
  growth.effects.push(...natureEffects(hero));
  return growth;
}

type Ladder = Extract<TableName, `${string}Intensify` | `${string}Up`>;
type Step<Name extends Ladder> = RowOf<Name> & { add_attrs: Gain[] };

/** The gains of all reached steps of an upgrade table. */
function gainsOfSteps<Name extends Ladder>(table: Name, isReached: (step: Step<Name>) => boolean): Gain[] {
  const gains: Gain[] = [];
  for (const step of stepsOf(table)) if (isReached(step)) gains.push(...step.add_attrs);
  return gains;
}

const ladders = new Map<Ladder, object[]>();

/** Cached as lists: the power is recalculated at nearly every request. */
function stepsOf<Name extends Ladder>(table: Name): Step<Name>[] {
  if (!ladders.has(table)) ladders.set(table, Object.values(tables[table]));
  return ladders.get(table) as Step<Name>[];
}

function equipment({ equips, stren }: CharacterRecord): Gain[] {
  const strengthened = stren.flatMap(({ k, v = 0 }) =>
    gainsOfSteps('TableEquipIntensify', ({ part, intensify_level }) => part === k && intensify_level <= v),
  );
  return [...equips.flatMap((piece) => qualityStep(piece).base_attr), ...strengthened];
}

/** Each unlocked extra attribute of a piece raises the damage of one nature (element). */
function natureEffects({ equips }: CharacterRecord): string[] {
  return equips.flatMap((piece) =>
    qualityStep(piece).extra_attr.flatMap(([place, value]) => {
      const nature = piece.attrkey.find(({ k }) => k === place)?.v;
      return nature ? [`${nature}_damage_${value}_2`] : [];
    }),
  );
}

/** Gems of the plan in use. */
function gems(player: Player, { schPid }: PetRecord): Gain[] {
  const plan = gemPlans.of(player).find(({ idx }) => idx === schPid);
  const worn = (plan?.jewells ?? []).flatMap(({ data = [] }) => data);
  return worn.flatMap(({ v = 0 }) => tables.TableGem[v]?.attr ?? []);
}

/** Runes of the plan in use: `K` is the rune, `V` its slot. */
export function runesInUse({ skillSlot = [], slotPos = 0 }: PetRecord): { K: number; V: number }[] {
  const plan = skillSlot.find(({ pos = 0 }) => pos === slotPos);
  return (plan?.skills ?? []).flatMap(({ K, V }) => (K && V ? { K, V } : []));
}

function coreSkills(player: Player): Gain[] {
  return cores
    .of(player)
    .skills.flatMap(({ K, V = 1 }) =>
      gainsOfSteps('TableSkillUp', ({ skillId, level }) => skillId === K && level <= V),
    );
}

function arcaneSkills(player: Player): Gain[] {
  return Object.values(pets.of(player)).flatMap(({ baseId, star }) =>
    gainsOfSteps('TableArcaneSkillUp', ({ skillId, level }) => skillId === baseId && level <= star),
  );
}

type SkinTable = 'TableWeaponSkin' | 'TableWallSkin' | 'TableCoreSkin' | 'TableMainCharacterSkin';

/** All unlocked skins count, worn or not. Leaves out the skin's own skill, which has to be equipped. */
function stars(table: SkinTable, skins: Record<number, Skin>): Gain[] {
  return Object.values(skins).flatMap(({ id, star, ac }) => {
    if (!ac) return [];
    const own = tables[table][id]?.add_attrs.map(([, card]) => card) ?? [];
    const gains = gainsOfSteps(`${table}Up`, ({ skinId, level }) => skinId === id && level <= star);
    return gains.filter(([kind, card]) => kind === 0 || !own.includes(card));
  });
}

function equippedSkinSkills({
  coreSkinSkills = [],
  wallSkinSkills = [],
  petSkinSkills = [],
}: PetRecord): Gain[] {
  const cards = [...coreSkinSkills, ...wallSkinSkills, ...petSkinSkills];
  return cards.filter(({ V }) => V).map(({ K = 0 }) => [1, K, 1]);
}
