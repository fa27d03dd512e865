import {
  C2S_ComposeItem,
  C2S_PetLvUp,
  C2S_PetQuUp,
  C2S_SetFightPets,
  type Plain,
  type S2C_SetFightPets,
} from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { audioManager } from '../../core/audio/audio-manager.ts';
import { CharacterBaseId } from '../../core/enums/default-looks.ts';
import { ArrangeType, ItemMajorType, SkinKind } from '../../core/enums/game.ts';
import { ask, askOnce } from '../../net/messages.ts';
import { request } from '../../net/request.ts';
import { showSummonedPartner } from '../../ui/rewards/show-ui-rewards.ts';
import { isCovered } from '../costs.ts';
import { showIfLost } from '../gacha/gains-since.ts';
import type { Equipment } from './equipment.ts';
import { canCompose, canLevelUp, canQualityUp, isPartner, partnerAttributes } from './partners.ts';
import type { Pet } from './pet.ts';
import { PetRecords } from './pet-records.ts';

const PARTS = [0, 1, 2, 3, 4, 5];
const PLACES = [1, 2];

/** The character, partners and arcane skills: their values and the requests that change them. */
export class PetData extends PetRecords {
  /** The latest partners' line-up, until the server has answered it. */
  private sentLineUp: readonly number[] | null = null;
  /** The line-ups that the server may have until then: all that were sent, and the one before them. */
  private possibleLineUps: string[] = [];

  override Clear(): void {
    super.Clear();
    this.sentLineUp = null;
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

  /** Runes of the present plan, by slot. */
  GetRuneSchema(): ReadonlyMap<number, number> {
    const character = this.GetCharacter();
    return character?.skillSlot.get(character.slotPos) ?? new Map();
  }

  /** Whether the bag contains a rune for an empty, unlocked slot. */
  CanWearRune(): boolean {
    return APP.DATA.ItemBag.GetItemsByType(ItemMajorType.Rune).some(({ cfg }) =>
      this.HasRoomForRune(cfg.slot),
    );
  }

  /** Whether a rune slot is unlocked and empty. */
  HasRoomForRune(slot = 0): boolean {
    const lastSlot = this.GetCharacter()?.unlockedMaxSlot ?? 0;
    return slot > 0 && slot <= lastSlot && !this.GetRuneSchema().has(slot);
  }

  // --- The character's equipment, by parts from 0 to 5

  GetCharacterEquipStren(part: number): number | null {
    return this.GetCharacter()?.stren[part] ?? null;
  }

  GetEquipAddAttrByPart(part: number): Record<string, number> | null {
    return this.GetCharacter()?.addAttrs[part] ?? null;
  }

  GetCharacterEquipByPart(part: number): Equipment | null {
    return this.GetCharacter()?.equips[part] ?? null;
  }

  GetEquipExtraAttr(part: number) {
    const piece = this.GetCharacterEquipByPart(part);
    return piece ? ResTablesConfig.Ins.getEquipExtraAttr(piece) : [];
  }

  /** Whether any part can be strengthened. */
  CanEquipStrengh(): boolean {
    return this.FirstPartToStrengthen() !== null;
  }

  /** The first part (from 0) whose next level the player can pay, or null. */
  FirstPartToStrengthen(): number | null {
    if (!this.GetCharacter()) return null;
    const part = PARTS.find((part) => {
      const next = ResTablesConfig.Ins.getEquipNextStrenData(part);
      return !!next?.intensify_consume.length && isCovered(next.intensify_consume);
    });
    return part ?? null;
  }

  /** Applies a part's new level after the server's reply. */
  UpdateCharacterStrength(part: number): void {
    this.GetCharacter()?.UpdateStrength(part);
  }

  /** Switches a skin's skill. `state` is its old state: 1 switches it off. */
  UpdateSkinSkill(state: number, skillId: number, kind: SkinKind): void {
    const character = this.GetCharacter();
    if (kind === SkinKind.Core) switchSkill(character?.coreSkinSkills, state, skillId);
    if (kind === SkinKind.Wall) switchSkill(character?.wallSkinSkills, state, skillId);
    if (kind === SkinKind.Costume) switchSkill(character?.petSkinSkills, state, skillId);
  }

  // --- Partners and arcane skills, by their ids in `TablePet`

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

  GetPetCurrentAttr(baseId: number): Record<string, number> {
    return partnerAttributes(baseId, this.PetBag.get(baseId) ?? null);
  }

  GetCanPetSynthesis(): boolean {
    return canCompose((partner) => this.GetIsHasPet(partner));
  }

  /** Whether this partner can be upgraded; without an id, whether any can. */
  GetCanPetLevelUp(baseId?: number): boolean {
    return this.partners(baseId).some(canLevelUp);
  }

  GetCanPetQualityUp(baseId?: number): boolean {
    return this.partners(baseId).some(canQualityUp);
  }

  private partners(baseId?: number): Pet[] {
    return this.Array.filter((pet) => isPartner(pet) && pet.baseId === (baseId ?? pet.baseId));
  }

  // --- Requests. The server sends the changed records separately.

  SendPetLevelUp(baseId: number, callback?: () => void): void {
    const partner = this.PetBag.get(baseId);
    if (!partner) return;
    askOnce(C2S_PetLvUp, { petId: partner.id }, () => callback?.());
  }

  SendPetQualityUp(baseId: number, callback?: () => void): void {
    const partner = this.PetBag.get(baseId);
    if (!partner) return;
    askOnce(C2S_PetQuUp, { petId: partner.id }, () => callback?.());
  }

  /**
   * Sends the partners for the first and second place, by their ids in `TablePet`. The screen shows them at once, so the
   * request is repeated after a lost link, unless the line-up has changed meanwhile, as on another device.
   */
  SendSetPetArrangement(first?: number | null, second?: number | null): void {
    const ids = [first, second].map((baseId) => (baseId && this.GetPetUniqueId(baseId)) || 0);
    if (!this.sentLineUp) this.possibleLineUps = [String(this.storedLineUp)];
    this.sentLineUp = ids;
    this.possibleLineUps.push(String(ids));
    const isLatest = () => this.sentLineUp === ids;
    const end = () => {
      if (isLatest()) this.sentLineUp = null;
    };
    const isWanted = () => {
      // Another device has changed the line-up, so this one is no longer on its way
      if (this.LineUp !== ids) end();
      return isLatest();
    };
    const message = arrangement(
      ArrangeType.Partner,
      ids.map((id) => id || null),
    );
    request(C2S_SetFightPets, message, playChange, { isWanted, onAnswer: end, onGiveUp: end });
  }

  /**
   * The unique ids of the partners in both places, 0 for none: as the player has last chosen, even before the server's
   * answer.
   */
  get LineUp(): readonly number[] {
    const stored = this.storedLineUp;
    return this.sentLineUp && this.possibleLineUps.includes(String(stored)) ? this.sentLineUp : stored;
  }

  private get storedLineUp(): number[] {
    const places = this.Arrangement.get(ArrangeType.Partner);
    return PLACES.map((place) => places?.get(place) ?? 0);
  }

  /** Puts an arcane skill into a place. If it is there already, it is taken out. */
  SendArcaneSkillEquip(place: number, id: number, callback?: (reply: Plain<S2C_SetFightPets>) => void): void {
    if (!PLACES.includes(place)) return;
    const current = this.Arrangement.get(ArrangeType.ArcaneSkill);
    const isThere = current?.get(place) === id;
    const ids = PLACES.map((other) => (other !== place ? current?.get(other) : isThere ? null : id));
    ask(C2S_SetFightPets, arrangement(ArrangeType.ArcaneSkill, ids), (reply) => {
      callback?.(reply);
      playChange();
    });
  }

  /** Unlocks a partner with `size` shards. */
  SendUnlockPet(shard: number, size: number, callback?: () => void): void {
    const type = ResTablesConfig.Ins.getItemData(shard)?.type;
    askOnce(
      C2S_ComposeItem,
      {
        award: { type, value: shard, size },
      },
      ({ awards }) => {
        showSummonedPartner(awards);
        callback?.();
      },
      showIfLost(showSummonedPartner),
    );
  }
}

export function switchSkill(skills: Set<number> | undefined, state: number, skillId: number): void {
  if (state === 1) skills?.delete(skillId);
  else skills?.add(skillId);
}

/** The request's fields. `ids` are in the order of the places; empty places are left out. */
const arrangement = (tp: ArrangeType, ids: (number | null | undefined)[]) => ({
  tp,
  pets: ids.flatMap((id, i) => (id == null ? [] : { k: i + 1, v: id })),
});

const playChange = () => audioManager.playEffect('sound_change');
