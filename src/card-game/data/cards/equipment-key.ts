import { FunctionUtils } from '../../../core/utils/function-utils.ts';

/** Where a team wears something: one byte each, the kind on top. */
export interface EquipmentPlace {
  /** 1 for equipment. */
  kind: number;
  teamId: number;
  /** From 0. */
  position: number;
  /** From 1. */
  part: number;
}

export const EQUIPMENT = 1;

const byte = (key: number, start: number) => FunctionUtils.GetNumberByBitLength(key, 32, start, 8);

export const placeOf = (key: number): EquipmentPlace => ({
  kind: byte(key, 0),
  teamId: byte(key, 8),
  position: byte(key, 16),
  part: byte(key, 24),
});
