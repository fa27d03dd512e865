import {
  decodeS2C_ComposeItem,
  decodeS2C_PetLvUp,
  decodeS2C_PetQuUp,
  decodeS2C_SetFightPets,
  encodeC2S_ComposeItem,
  encodeC2S_PetLvUp,
  encodeC2S_PetQuUp,
  encodeC2S_SetFightPets,
  encodeID,
  numberToLong,
  type OpPet,
  type Plain,
  type S2C_FightResource,
  type S2C_GetPet,
  type S2C_SetFightPets,
  type Pet as WirePet,
} from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
import { APP } from '../../core/app.ts';
import { CharacterBaseId, DEFAULT_WEAPON } from '../../core/enums/default-looks.ts';
import { ArrangeType, SkinKind } from '../../core/enums/game.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { StringUtils } from '../../core/text/string-utils.ts';
import type { BIZBase } from '../../ui/controller/biz-base.ts';
import { applyChanges } from '../changes.ts';
import { isCovered } from '../costs.ts';
import { ask } from '../messages.ts';
import type { Equipment } from './equipment.ts';
import { canCompose, canLevelUp, canQualityUp, isPartner, partnerAttributes } from './partners.ts';
import { Pet } from './pet.ts';

const PARTS = [0, 1, 2, 3, 4, 5];
const PLACES = [1, 2];

/** The player's character, partners and arcane skills, and who of them goes to battle. */
export class PetData {
  readonly CharacterBaseId = CharacterBaseId;
  /** By the server's numbers, in the order in which they came. */
  readonly Dic = new Map<number, Pet>();
  /** By their rows of `TablePet`. */
  readonly PetBag = new Map<number, Pet>();
  /** By kind: the numbers of those who fight, by their places. */
  Arrangement = new Map<ArrangeType, Map<number, number>>();

  get Array(): Pet[] {
    return [...this.Dic.values()];
  }

  // --- From the server

  SetData({ pets }: Plain<S2C_GetPet>): void {
    this.Dic.clear();
    this.PetBag.clear();
    if (!pets) return;
    for (const pet of pets) this.AddData(pet);
    EventManager.TriggerListener(EventType.OnCharacterInfoChange);
  }

  OpData(changes: Plain<OpPet>): void {
    applyChanges(
      changes,
      (pet) => this.AddData(pet),
      (id) => this.RemoveData(id),
    );
    EventManager.TriggerListener(EventType.OnPetDataChange);
  }

  AddData(wire: Plain<WirePet>): void {
    const held = this.Dic.get(wire.id ?? 0);
    if (held?.baseId === CharacterBaseId) tellOfCharacter(held, wire);
    const pet = held ?? new Pet();
    pet.InitByServer(wire);
    if (held) return;
    this.Dic.set(pet.id, pet);
    this.PetBag.set(pet.baseId, pet);
  }

  RemoveData(id: number): void {
    const pet = this.Dic.get(id);
    if (!pet) return;
    this.Dic.delete(id);
    if (this.PetBag.get(pet.baseId) === pet) this.PetBag.delete(pet.baseId);
  }

  SetArrangement({ resources }: Plain<S2C_FightResource>): void {
    this.Arrangement.clear();
    if (!resources) return;
    for (const { index = 0, id = 0 } of resources) {
      const { flags, pos } = StringUtils.uint32ToUint8(index);
      const places = this.Arrangement.get(flags) ?? new Map();
      this.Arrangement.set(flags, places.set(pos, id));
    }
    EventManager.TriggerListener(EventType.OnPetDataChange);
  }

  Clear(): void {
    this.Dic.clear();
    this.PetBag.clear();
    this.Arrangement.clear();
  }

  // --- The character

  GetCharacter(): Pet | null {
    return this.PetBag.get(CharacterBaseId) ?? null;
  }

  GetCharacterId(): number | null {
    return this.GetCharacter()?.id ?? null;
  }

  GetWeaponStren(): number | null {
    return this.GetCharacter()?.wpStren ?? null;
  }

  GetRoleCurSkinId(): number | null {
    return this.GetCharacter()?.skinId ?? null;
  }

  /** The runes of the plan in use, by their slots. */
  GetRuneSchema(): ReadonlyMap<number, number> {
    const character = this.GetCharacter();
    return character?.skillSlot.get(character.slotPos) ?? new Map();
  }

  GetWeaponSkillCount(): number {
    return this.GetCharacter()?.wpSkills.size ?? 0;
  }

  // --- Its equipment, by parts from 0 to 5

  GetCharacterEquipStren(part: number): number | null {
    return this.GetCharacter()?.stren[part] ?? null;
  }

  GetEquipAddAttrByPart(part: number): Record<string, number> | null {
    return this.GetCharacter()?.addAttrs[part] ?? null;
  }

  GetCharacterEquipByPart(part: number): Equipment | null {
    return this.GetCharacter()?.equips[part] ?? null;
  }

  GetEquipAttr(part: number) {
    const piece = this.GetCharacterEquipByPart(part);
    return piece ? ResTablesConfig.Ins.getEquipBaseAttr(piece) : [];
  }

  GetEquipInitAttr(part: number) {
    const piece = this.GetCharacterEquipByPart(part);
    return piece ? ResTablesConfig.Ins.getEquipInitAttr(piece) : [];
  }

  GetEquipExtraAttr(part: number) {
    const piece = this.GetCharacterEquipByPart(part);
    return piece ? ResTablesConfig.Ins.getEquipExtraAttr(piece) : [];
  }

  /** Some part can be strengthened. */
  CanEquipStrengh(): boolean {
    if (!this.GetCharacter()) return false;
    return PARTS.some((part) => {
      const next = ResTablesConfig.Ins.getEquipNextStrenData(part);
      return !!next?.intensify_consume.length && isCovered(next.intensify_consume);
    });
  }

  /** Its part of what the server has just agreed to. */
  UpdateCharacterStrength(part: number): void {
    this.GetCharacter()?.UpdateStrength(part);
  }

  /** `state` 1: the skill was on, and is off now. */
  UpdateSkinSkill(state: number, skillId: number, kind: SkinKind): void {
    const character = this.GetCharacter();
    if (kind === SkinKind.Core) turn(character?.coreSkinSkills, state, skillId);
    if (kind === SkinKind.Wall) turn(character?.wallSkinSkills, state, skillId);
    if (kind === SkinKind.Costume) turn(character?.petSkinSkills, state, skillId);
  }

  UpdateWeaponSkill(state: number, skillId: number): void {
    turn(this.GetCharacter()?.wpSkills, state, skillId);
  }

  // --- Partners and arcane skills, by their rows of `TablePet`

  GetIsHasPet(baseId: number): boolean {
    return this.PetBag.has(baseId);
  }

  GetPetUniqueId(baseId: number): number | null {
    return this.PetBag.get(baseId)?.id ?? null;
  }

  GetPetQuality(baseId: number): Pick<Pet, 'qu' | 'quLv'> | null {
    return this.PetBag.get(baseId) ?? null;
  }

  GetPetLevel(baseId: number): number | null {
    return this.PetBag.get(baseId)?.level ?? null;
  }

  GetPetByUniqueId(id: number): Pet | null {
    return this.Dic.get(id) ?? null;
  }

  GetPetCurrentAttr(baseId: number): Record<string, number> {
    return partnerAttributes(baseId, this.PetBag.get(baseId) ?? null);
  }

  GetCanPetSynthesis(): boolean {
    return canCompose((partner) => this.GetIsHasPet(partner));
  }

  /** Of one partner, or of any. */
  GetCanPetLevelUp(baseId?: number): boolean {
    return this.partners(baseId).some(canLevelUp);
  }

  GetCanPetQualityUp(baseId?: number): boolean {
    return this.partners(baseId).some(canQualityUp);
  }

  private partners(baseId?: number): Pet[] {
    return this.Array.filter((pet) => isPartner(pet) && pet.baseId === (baseId ?? pet.baseId));
  }

  // --- Requests. What comes of them the server tells in its changes.

  SendPetLevelUp(baseId: number, callback?: () => void): void {
    const partner = this.PetBag.get(baseId);
    if (!partner) return;
    const body = encodeC2S_PetLvUp({ petId: numberToLong(partner.id) });
    ask(encodeID.C2S_PetLvUp, body, encodeID.S2C_PetLvUp, decodeS2C_PetLvUp, () => callback?.());
  }

  SendPetQualityUp(baseId: number, callback?: () => void): void {
    const partner = this.PetBag.get(baseId);
    if (!partner) return;
    const body = encodeC2S_PetQuUp({ petId: numberToLong(partner.id) });
    ask(encodeID.C2S_PetQuUp, body, encodeID.S2C_PetQuUp, decodeS2C_PetQuUp, () => callback?.());
  }

  /** Partners by their rows of `TablePet`, for the first and the second place. */
  SendSetPetArrangement(first?: number | null, second?: number | null): void {
    const ids = [first, second].map((baseId) => baseId && (this.GetPetUniqueId(baseId) ?? 0));
    arrange(ArrangeType.Partner, ids);
  }

  /** Puts an arcane skill into a place, or takes it out of the one that it has. */
  SendArcaneSkillEquip(place: number, id: number, callback?: (reply: Plain<S2C_SetFightPets>) => void): void {
    if (!PLACES.includes(place)) return;
    const current = this.Arrangement.get(ArrangeType.ArcaneSkill);
    const isThere = current?.get(place) === id;
    const ids = PLACES.map((other) => (other !== place ? current?.get(other) : isThere ? null : id));
    arrange(ArrangeType.ArcaneSkill, ids, callback);
  }

  /** Puts a partner together from so many shards; `callback` once it has come. */
  SendUnlockPet(shard: number, size: number, callback?: () => void): void {
    const type = ResTablesConfig.Ins.getItemData(shard)?.type;
    const body = encodeC2S_ComposeItem({
      award: { type, value: numberToLong(shard), size: numberToLong(size) },
    });
    ask(encodeID.C2S_ComposeItem, body, encodeID.S2C_ComposeItem, decodeS2C_ComposeItem, ({ awards }) => {
      if (awards) APP.Helper.UIHelper.ShowUIRewards(awards, 2);
      callback?.();
    });
  }
}

/** The new look, if it is one. */
const changed = (before: number, now: number) => (now === before ? undefined : now);

function turn(skills: Set<number> | undefined, state: number, skillId: number): void {
  if (state === 1) skills?.delete(skillId);
  else skills?.add(skillId);
}

/** `ids` in the order of the places; an empty one isn't named. */
function arrange(
  tp: ArrangeType,
  ids: (number | null | undefined)[],
  callback?: (reply: Plain<S2C_SetFightPets>) => void,
): void {
  const pets = ids.flatMap((id, i) => (id == null ? [] : { k: i + 1, v: numberToLong(id) }));
  const body = encodeC2S_SetFightPets({ tp, pets });
  ask(encodeID.C2S_SetFightPets, body, encodeID.S2C_SetFightPets, decodeS2C_SetFightPets, (reply) =>
    callback?.(reply),
  );
}

/** Counts up from the power before to the new one. */
type PowerToast = BIZBase & { StartTween(power: number): void };

/** Says what is about to change of the character's looks and power. */
function tellOfCharacter(held: Pet, { skinId, wpSkinId, power = 0 }: Plain<WirePet>): void {
  const costume = changed(held.skinId, skinId || CharacterBaseId);
  const weapon = changed(held.wpSkinId, wpSkinId || DEFAULT_WEAPON);
  if (costume || weapon) EventManager.TriggerListener(EventType.OnCharacterSkinChange, costume, weapon);
  if (power <= held.power) {
    EventManager.TriggerListener(EventType.OnUserCapChange);
    return;
  }
  const toast = APP.BIZ.GetBranch('BIZCapChange') as PowerToast | null;
  if (toast) toast.StartTween(power);
  else APP.BIZ.Additive('BIZCapChange', power, held.power);
}
