import type { OpEquipment, Plain, S2C_GetPetEquip, Equipment as WireEquipment } from '../../codec/index.ts';
import type { Equip } from '../../config/equip.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { applyChanges } from '../changes.ts';
import { Equipment } from './equipment.ts';

/** Equipment that isn't worn. */
export class EquipmentBag {
  /** By the server's number of each piece, in the order in which they were received. */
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

  /** Whether the bag contains a piece that is better than the worn one. */
  GetRed(): boolean {
    return APP.DATA.PetData.GetCharacter() !== null && this.Array.some((piece) => this.IsBetter(piece));
  }

  /** Whether a piece has a better value than the worn one in a shared attribute, or its part wears nothing. */
  IsBetter(piece: Equip): boolean {
    const part = ResTablesConfig.Ins.getEquipPart(piece.id);
    if (part === null) return false;
    const worn = APP.DATA.PetData.GetCharacterEquipByPart(part - 1);
    if (!worn) return true;
    const attributes = ResTablesConfig.Ins.getEquipBaseAttr(worn);
    return ResTablesConfig.Ins.getEquipBaseAttr(piece).some(([kind, id, value]) =>
      attributes.some(([otherKind, otherId, other]) => otherKind === kind && otherId === id && other < value),
    );
  }

  Clear(): void {
    this.Dic.clear();
  }

  // Not called in this client

  /** Creates a piece only for display. */
  NewTempEqupiment(itemId: number): Equipment | null {
    return Equipment.make({ base_id: itemId, lv: 1 });
  }
}
