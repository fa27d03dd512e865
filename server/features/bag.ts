// What lies in the bag, and the energy and coins of a new player. Items don't expire, and can't be sold; equipment can
// be decomposed (`growth/equipment.ts`). Opening boxes: `boxes.ts`.

import { item } from '../../content/tables/ids.ts';
import type { Equipment, Frame, Item } from '../../src/codec/index.ts';
import type { Plain, With } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { copiedRecords } from '../world/copies.ts';

/**
 * Items and gems are stored as piles, one record for each kind. `state` is 1 while the pile is locked. A bag has no
 * size limit.
 */
export type Pile = With<Plain<Item>, 'id' | 'num' | 'state'>;
export type Piece = With<Plain<Equipment>, 'id' | 'base_id' | 'num' | 'quality' | 'lv' | 'attrkey'>;

/** Energy of a new player: the cap, so that he can fight at once. */
const FIRST_ENERGY = 30;
/** Coins of a new player: enough for the first levels of the weapon and of a skill. */
const FIRST_COINS = 1000;

export const items = copiedRecords(
  'item',
  (): Record<number, Pile> => ({
    [item.energy]: { id: item.energy, num: FIRST_ENERGY, state: 0 },
    [item.coins]: { id: item.coins, num: FIRST_COINS, state: 0 },
  }),
  (piles) => message('S2C_GetItem', { ret: 1, items: piles }),
);

export const gems = copiedRecords(
  'jewell',
  (): Record<number, Pile> => ({}),
  (piles) => message('S2C_GetJewell', { ret: 1, items: piles }),
);

export const frames = copiedRecords(
  'frame',
  (): Record<number, With<Plain<Frame>, 'id'>> => ({}),
  (owned) => message('S2C_GetFrame', { frames: owned }),
);

/** Equipment in the bag, by each piece's own id. Worn pieces are in the character's record. */
export const equipment = copiedRecords(
  'equips',
  (): Record<number, Piece> => ({}),
  (pieces) => message('S2C_GetPetEquip', { equips: pieces }),
);
