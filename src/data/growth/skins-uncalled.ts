/*
 * Importing this module adds methods for a single skin to the prototypes of four classes. They
 * wrap the record or id in a list and pass it to the class's own change method, so the red point
 * event is triggered as usual.
 */
import type { Plain, WallSkin } from '../../codec/index.ts';
import { CoreData } from './core-data.ts';
import { Skin } from './skin.ts';
import { WallData } from './wall-data.ts';
import { WeaponSkinData } from './weapon-skin-data.ts';

// Changes of a single skin. The server sends lists of them.

type Record_ = Plain<WallSkin>;

/** Walls and cores have records besides their skins. */
const ofBuildings = {
  // Not called `AddData`, which on a wall already stores the wall's own record.
  AddSkinData(this: WallData | CoreData, record: Record_): void {
    this.OpSkinData({ update: [record] });
  },
  RemoveSkinData(this: WallData | CoreData, id: number): void {
    this.OpSkinData({ del: [id] });
  },
};

const ofCharacter = {
  AddData(this: Skin | WeaponSkinData, record: Record_): void {
    this.OpData({ update: [record] });
  },
  RemoveData(this: Skin | WeaponSkinData, id: number): void {
    this.OpData({ del: [id] });
  },
};

// Runs on import. The declarations below only tell the type checker about the added methods.
for (const { prototype } of [WallData, CoreData]) Object.assign(prototype, ofBuildings);
for (const { prototype } of [Skin, WeaponSkinData]) Object.assign(prototype, ofCharacter);

type OfBuildings = typeof ofBuildings;
type OfCharacter = typeof ofCharacter;

declare module './wall-data.ts' {
  interface WallData extends OfBuildings {}
}
declare module './core-data.ts' {
  interface CoreData extends OfBuildings {}
}
declare module './skin.ts' {
  interface Skin extends OfCharacter {}
}
declare module './weapon-skin-data.ts' {
  interface WeaponSkinData extends OfCharacter {}
}
