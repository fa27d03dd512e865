import type { OpPet, Plain, S2C_FightResource, S2C_GetPet, Pet as WirePet } from '../../codec/index.ts';
import { CharacterBaseId, DEFAULT_WEAPON } from '../../core/enums/default-looks.ts';
import type { ArrangeType } from '../../core/enums/game.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { StringUtils } from '../../core/text/string-utils.ts';
import { applyChanges } from '../changes.ts';
import { Pet } from './pet.ts';
import { showPowerChange } from './power.ts';

/** The player's character, partners and arcane skills as the server sends them, and their places in battle. */
export class PetRecords {
  readonly CharacterBaseId = CharacterBaseId;
  /** By the server's numbers, in the order in which they were received. */
  readonly Dic = new Map<number, Pet>();
  /** By their ids in `TablePet`. */
  readonly PetBag = new Map<number, Pet>();
  /** The server's numbers of those that fight, by type and place. */
  readonly Arrangement = new Map<ArrangeType, Map<number, number>>();

  get Array(): Pet[] {
    return [...this.Dic.values()];
  }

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
    if (held?.baseId === CharacterBaseId) announceCharacterChanges(held, wire);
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

  SetArrangement({ resources = [] }: Plain<S2C_FightResource>): void {
    this.Arrangement.clear();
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
}

/** The new value, or undefined if it is unchanged. */
const valueIfChanged = (before: number, now: number) => (now === before ? undefined : now);

/** Announces changes of the character's look and power. */
function announceCharacterChanges(held: Pet, { skinId, wpSkinId, power = 0 }: Plain<WirePet>): void {
  const costume = valueIfChanged(held.skinId, skinId || CharacterBaseId);
  const weapon = valueIfChanged(held.wpSkinId, wpSkinId || DEFAULT_WEAPON);
  if (costume || weapon) EventManager.TriggerListener(EventType.OnCharacterSkinChange, costume, weapon);
  showPowerChange(power, held.power);
}
