import type { OpEquipment, Plain, S2C_GetPetEquip } from '../../codec/index.ts';

export class EquipmentBag {
  SetData(_: Plain<S2C_GetPetEquip>): void {}
  OpData(_: Plain<OpEquipment>): void {}
  Clear(): void {}
}
