import {
  EquipmentConfig,
  EquipmentLevelDataConfig,
  ExclusiveConfig,
  ExclusiveDataConfig,
  ExclusivePassiveConfig,
  GemConfig,
  GemEntryProbConfig,
  GemFeatureConfig,
  GemFeatureUnlockConfig,
  GemLevelDataConfig,
  ItemConfig,
  RefinementConfig,
  ResArmsPassiveConfig,
  SuitConfig,
} from '../tables/goods.ts';
import { attributesOf } from './attributes.ts';
import type {
  AroundCard,
  Attributes,
  GrownCard,
  Passive,
  WornArms,
  WornEquipment,
  WornExclusive,
  WornGem,
} from './card.ts';
import { passiveOf } from './passives.ts';

// What equipment and arms (`content/card-game/tables/gear.ts`), cores (`cores.ts`) and gems (`gems.ts`) add to a card.

/** The attributes of one piece, without its suit's bonus. */
export function equipmentAttributes({ id, level, refineLevel = 0 }: WornEquipment): Attributes {
  const row = EquipmentConfig.Get(id);
  if (!row) return attributesOf();
  return attributesOf(
    EquipmentLevelDataConfig.Get(row.LevelQ, Math.max(level, 1)),
    RefinementConfig.Get(row.Part, refineLevel),
  );
}

/** The worn suits and the number of their pieces. */
export function suitsOf(equipment: readonly WornEquipment[]): { suitID: number; count: number }[] {
  const suits: { suitID: number; count: number }[] = [];
  for (const { id } of equipment) {
    const suitID = EquipmentConfig.Get(id)?.SuitID;
    if (!suitID) continue;
    const known = suits.find((suit) => suit.suitID === suitID);
    if (known) known.count++;
    else suits.push({ suitID, count: 1 });
  }
  return suits;
}

/** Each number of pieces up to the worn one adds its bonus: four pieces give those for two, three and four. */
export function suitAttributes(equipment: readonly WornEquipment[]): Attributes {
  const rows = suitsOf(equipment).flatMap(({ suitID, count }) =>
    Array.from({ length: count - 1 }, (_, i) => SuitConfig.Get(suitID, i + 2)),
  );
  return attributesOf(...rows);
}

export function exclusiveAttributes({ id, level }: WornExclusive): Attributes {
  const row = ExclusiveConfig.Get(id);
  return attributesOf(row && ExclusiveDataConfig.Get(row.LevelQ, level));
}

export function exclusivePassives({ id, level }: WornExclusive): Passive[] {
  return Object.values(ExclusivePassiveConfig.data?.[id] ?? {})
    .filter((row) => row.Level <= level)
    .map((row) => passiveOf(row));
}

/** The attributes of the worn gems. The feature gem has none: it adds power, and buffs in fights. */
export function gemAttributes(gems: readonly (WornGem | undefined)[]): Attributes {
  return attributesOf(...gems.flatMap(rowsOfGem));
}

type GemWearer = Pick<GrownCard, 'gems' | 'featureGem'>;

/** The feature gem's talents that count: its pattern, the sum of levels and the condition must fit. */
export function gemTalents(
  { gems = [], featureGem = 0 }: GemWearer,
  holds: AroundCard['holds'],
): InstanceType<typeof GemFeatureUnlockConfig>[] {
  if (!formsPattern(gems, featureGem)) return [];
  const levels = gems.reduce((sum, gem) => sum + (gem?.level ?? 0), 0);
  return Object.values(GemFeatureUnlockConfig.data?.[featureGem] ?? {}).filter(
    (row) =>
      levels >= row.GemLvl && (!row.UnlockCond.length || holds?.(row.UnlockCond, row.Param1, row.Param2)),
  );
}

/** The buffs that these talents give their wearer for a whole fight, as `[id, value]`. */
export const gemBuffs = (card: GemWearer, holds: AroundCard['holds']): [id: number, value: number][] =>
  gemTalents(card, holds).flatMap(({ EffectDes, EffectValues }) =>
    EffectDes.map((id, i): [number, number] => [id, EffectValues[i] ?? 0]),
  );

export const gemPower = (card: GemWearer, holds: AroundCard['holds']): number =>
  (card.gems ?? []).flatMap(rowsOfGem).reduce((sum, row) => sum + (row?.CE ?? 0), 0) +
  gemTalents(card, holds).reduce((sum, row) => sum + row.FeatureCE, 0);

function rowsOfGem(gem: WornGem | undefined) {
  if (!gem) return [];
  const curve = GemConfig.Get(gem.id)?.LevelQ;
  return [
    ...gem.entries.map(({ value }) => GemEntryProbConfig.Get(value)),
    curve === undefined ? undefined : GemLevelDataConfig.Get(curve, gem.level),
  ];
}

/** Whether all slots are filled with the kinds that the feature gem asks for, in any order. */
export function formsPattern(gems: readonly (WornGem | undefined)[], featureGem: number): boolean {
  const asked = GemFeatureConfig.Get(featureGem)?.GemType;
  if (!asked || !gems.length || !gems.every((gem) => gem !== undefined)) return false;
  const tiles = gems.map((gem) => GemConfig.Get(gem.id)?.GemTile).sort();
  return [...asked].sort().every((tile, i) => tile === tiles[i]);
}

/** The rarity of a slot's effect, from the inlaid items: 1 to 3, and 0 while items are missing. */
export function armsSlotRarity(armsId: number, slotId: number, items: readonly number[]): number {
  const needed = ResArmsPassiveConfig.Get(armsId, slotId, 1)?.UnlockNum ?? 0;
  if (items.length < needed) return 0;
  return Math.min(3, ...items.map(rankOfInlay));
}

function rankOfInlay(item: number): number {
  const row = ItemConfig.Get(item);
  if (row?.Rare === 3) return 1;
  if (row?.Rare !== 4) return 0;
  return row.Rare2 === 1 ? 3 : 2;
}

export function armsPassives({ id, slots }: WornArms): Passive[] {
  return slots.flatMap((slot) => {
    const rarity = armsSlotRarity(id, slot.id, slot.items);
    const row = rarity ? ResArmsPassiveConfig.Get(id, slot.id, rarity) : undefined;
    return row ? [passiveOf(row)] : [];
  });
}
