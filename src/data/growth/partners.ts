import { addGains } from '../../config/attributes.ts';
import { PetType } from '../../config/kinds.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { isCovered } from '../costs.ts';
import type { Pet } from './pet.ts';

// Rules for upgrading partners: level by level with food, and in quality with their shards.

const pets = () => ResTablesConfig.Ins.getTableByName('TablePet');
const qualityOf = (partner: number) => ResTablesConfig.Ins.getItemData(partner)?.quality ?? 0;

export function isPartner({ baseId }: Pet): boolean {
  return pets()[baseId]?.type === PetType.partner;
}

/** A partner's attributes from its base values, quality and level, by "kind_id". */
export function partnerAttributes(id: number, held: Pet | null): Record<string, number> {
  const sums: Record<string, number> = {};
  addGains(sums, pets()[id]?.base_Attr ?? []);
  if (!held) return sums;
  const initial = qualityOf(id);
  const steps = Object.values(ResTablesConfig.Ins.getTableByName('TablePartnerQualityUp'));
  for (const { init_quality, quality, level, attr } of steps) {
    const isReached = held.qu > quality || (held.qu === quality && held.quLv >= level);
    if (init_quality === initial && isReached) addGains(sums, attr);
  }
  for (const { id: level, attr } of Object.values(ResTablesConfig.Ins.getTableByName('TablePartnerLevelUp')))
    if (level <= held.level) addGains(sums, attr);
  return sums;
}

export function canLevelUp({ level }: Pet): boolean {
  const next = ResTablesConfig.Ins.getTableByName('TablePartnerLevelUp')[level + 1];
  return !!next && isCovered(next.cost);
}

/** A partner's present step of quality, and the next one, which is missing at the highest quality. */
export function qualitySteps({ baseId, qu, quLv }: Pick<Pet, 'baseId' | 'qu' | 'quLv'>) {
  const stepAt = (quality: number, level: number) =>
    ResTablesConfig.Ins.getPartnerQualityUpData(qualityOf(baseId), quality, level);
  return { now: stepAt(qu, quLv), next: quLv < qu ? stepAt(qu, quLv + 1) : stepAt(qu + 1, 0) };
}

export function canQualityUp(pet: Pet): boolean {
  const { next } = qualitySteps(pet);
  return !!next && APP.DATA.ItemBag.GetCount(pets()[pet.baseId]!.spItemId) >= next.cost;
}

/** Whether the player has enough shards to unlock a new partner. */
export function canCompose(isOwned: (partner: number) => boolean): boolean {
  return ResTablesConfig.Ins.getAllPartners().some(({ id, spItemId }) => {
    const [, needed] = ResTablesConfig.Ins.getItemData(spItemId)?.compose_effect ?? [];
    return needed !== undefined && !isOwned(id) && APP.DATA.ItemBag.GetCount(spItemId) >= needed;
  });
}
