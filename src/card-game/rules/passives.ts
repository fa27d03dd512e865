import { SystemConfig, settingOf } from '../../config/legacy/system-config.ts';
import { AttibuteName } from '../../core/enums/game.ts';
import {
  CharacterAwakePassiveConfig,
  CharacterConfig,
  DNAImprintConfig,
  GiftPassiveConfig,
  HeartPassiveConfig,
} from '../tables/cards.ts';
import { type PassiveTarget, PassiveType } from '../tables/enums/cards.ts';
import { EquipmentConfig, RefineUpConfig } from '../tables/goods.ts';
import { noAttributes } from './attributes.ts';
import type { AroundCard, Attributes, GrownCard, Passive, WornEquipment } from './card.ts';

// What passives add to a card. Those of stars and talents are in `content/card-game/tables/growth.ts`, those of hearts
// and imprints in `bonds.ts`, those of refined equipment in `gear.ts`.

interface PassiveRow {
  PassiveType: number;
  PassiveTarget: number;
  PassiveParams: readonly number[];
  CE?: number;
}

export const passiveOf = (row: PassiveRow): Passive => ({
  type: row.PassiveType,
  target: row.PassiveTarget,
  params: row.PassiveParams,
  extraCE: row.CE ?? 0,
});

/** Passives of the reached awakening levels and the open talents. */
export function awakePassives({ id, awake, talent, rareUp = 0 }: GrownCard): Passive[] {
  const rows = CharacterAwakePassiveConfig.data?.[id];
  if (!rows) return [];
  /** Passives up to this awakening level have their stronger form, because the card's rarity was raised. */
  const strongUpTo = SystemConfig.Get('RareUpGirlAwakeValuesForEach')?.[rareUp - 1] ?? 0;
  const awakened = Object.values(rows)
    .filter((row) => row.Level <= awake)
    .flatMap((row) =>
      row.Level > strongUpTo
        ? [passiveOf(row)]
        : [
            ...extraOf(
              row.RareUpExtraPassiveType,
              row.RareUpExtraPassiveTarget,
              row.RareUpExtraPassiveParams,
            ),
            { ...passiveOf(row), params: row.RareUpPassiveParams, extraCE: row.RareUpCE },
          ],
    );
  const talents = Array.from({ length: talent }, (_, i) => GiftPassiveConfig.Get(id, i + 1, 1)).flatMap(
    (row) =>
      row
        ? [...extraOf(row.ExtraPassiveType, row.ExtraPassiveTarget, row.ExtraPassiveParams), passiveOf(row)]
        : [],
  );
  return [...awakened, ...talents];
}

const extraOf = (type: number, target: number, params: readonly number[]): Passive[] =>
  type ? [{ type, target, params, extraCE: 0 }] : [];

/** Passives of all levels that the heart's entries have reached. */
export function heartPassives({ id, hearts = [] }: GrownCard): Passive[] {
  return hearts
    .flatMap(({ key, value }) =>
      Array.from({ length: value }, (_, i) => HeartPassiveConfig.Get(id, key, i + 1)),
    )
    .flatMap((row) => (row ? [passiveOf(row)] : []));
}

export function imprintPassives(imprints: readonly number[]): Passive[] {
  return imprints.map((id) => DNAImprintConfig.Get(id)).flatMap((row) => (row ? [passiveOf(row)] : []));
}

/** Passives of the refining talents that the worn pieces have learned. */
export function refiningPassives(equipment: readonly WornEquipment[]): Passive[] {
  return equipment.flatMap(({ id, refineAwake = 0 }) => {
    const part = EquipmentConfig.Get(id)?.Part ?? 0;
    return Object.values(RefineUpConfig.data?.[part] ?? {})
      .filter((row) => row.PassiveType && refineAwake >= row.Order)
      .map((row) => ({ ...passiveOf(row), extraCE: row.ForceAdd }));
  });
}

/** Adds the card's race to passives that grow with the number of such cards. */
export function withRace(passives: readonly Passive[], card: number): Passive[] {
  const race = CharacterConfig.Get(card)?.Race;
  return passives.map((passive) =>
    passive.type === PassiveType.RaceAttChange ? { ...passive, race } : passive,
  );
}

export const actsOn = (target: PassiveTarget) => (passive: Passive) => passive.target === target;

export interface Effects {
  attributes: Attributes;
  rage: number;
  buffs: Passive[];
}

/**
 * The total effect of passives on a card. A row with a broken list of parameters ends the calculation; earlier ones
 * count.
 */
export function effectsOf(passives: readonly Passive[], around: AroundCard): Effects {
  const rage = settingOf('BattleBaseRage');
  const effects: Effects = { attributes: noAttributes(), rage, buffs: [] };
  for (const passive of passives) {
    if (passive.type === PassiveType.AddBuff) effects.buffs.push(passive);
    const steps = stepsOf(passive, around);
    if (steps === undefined) continue;
    const size = passive.type === PassiveType.AttChange ? 2 : 3;
    if (passive.params.length % size) {
      console.error('error: passive attribute params length error');
      break;
    }
    for (let i = 0; i < passive.params.length; i += size) {
      const [id, amount, perStep = 0] = passive.params.slice(i, i + size) as [number, number, number?];
      if (id >= AttibuteName.HP && id <= AttibuteName.FinalBeCureAdd)
        effects.attributes[id]! += amount + perStep * steps;
      else if (id === AttibuteName.Rage && size === 2) effects.rage += amount;
    }
  }
  return effects;
}

/** The factor for the growing part of a passive; undefined for a passive that changes no attributes. */
function stepsOf({ type, race = 0 }: Passive, around: AroundCard): number | undefined {
  if (type === PassiveType.AttChange) return 0;
  if (type === PassiveType.RaceAttChange) return around.sameRace && around.sameRace(race) - 1;
  if (type === PassiveType.LevelAttChange) return around.playerLevel - settingOf('imprintOpenLevel');
  return undefined;
}
