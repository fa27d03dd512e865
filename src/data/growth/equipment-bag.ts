import type { OpEquipment, Plain, S2C_GetPetEquip, Equipment as WireEquipment } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { applyChanges } from '../changes.ts';
import { Equipment } from './equipment.ts';

/** The equipment that nobody wears. */
export class EquipmentBag {
  /** By the pieces' own numbers, in the order in which they came. */
  readonly Dic = new Map<number, Equipment>();

  get Array(): Equipment[] {
    return [...this.Dic.values()];
  }

  SetData({ equips = [] }: Plain<S2C_GetPetEquip>): void {
    this.Dic.clear();
    for (const piece of equips) this.AddData(piece);
  }

  OpData(changes: Plain<OpEquipment>): void {
    applyChanges(
      changes,
      (piece) => this.AddData(piece),
      (id) => this.RemoveData(id),
    );
    EventManager.TriggerListener(EventType.OnBagChanged);
  }

  AddData(wire: Plain<WireEquipment>): Equipment | null {
    const held = this.GetData(wire.id ?? 0);
    held?.InitByServer(wire);
    const piece = held ?? Equipment.make(wire);
    if (piece) this.Dic.set(piece.uniqueId, piece);
    return piece;
  }

  RemoveData(id: number): void {
    this.Dic.delete(id);
  }

  GetData(id: number): Equipment | null {
    return this.Dic.get(id) ?? null;
  }

  /** One for show, which nobody owns. */
  NewTempEqupiment(itemId: number): Equipment | null {
    return Equipment.make({ base_id: itemId, lv: 1 });
  }

  /** A piece is better than the worn one in something that both have, or its part wears nothing. */
  GetRed(): boolean {
    const { PetData } = APP.DATA;
    if (!PetData.GetCharacter()) return false;
    return this.Array.some((piece) => {
      const worn = PetData.GetCharacterEquipByPart(piece.cfg.part! - 1);
      return !worn || isBetter(piece, worn);
    });
  }

  Clear(): void {
    this.Dic.clear();
  }
}

/** In something that both have. */
function isBetter(piece: Equipment, worn: Equipment): boolean {
  const attributes = ResTablesConfig.Ins.getEquipBaseAttr(worn);
  return ResTablesConfig.Ins.getEquipBaseAttr(piece).some(([kind, id, value]) =>
    attributes.some(([otherKind, otherId, other]) => otherKind === kind && otherId === id && other < value),
  );
}
