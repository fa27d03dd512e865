// Records of the character, the partners and the arcane skills. What their upgrades cost is decided in `growth`:
// `weapon.ts`, `equipment.ts`, `partners.ts`, `arcane-skills.ts`.

import { item } from '../../content/tables/ids.ts';
import type { Pet, UintMap } from '../../src/codec/index.ts';
import { Code, refuse } from '../game/refusal.ts';
import type { Plain, With } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { copiedRecords, tell } from '../world/copies.ts';
import { deriveFrom } from '../world/derived.ts';
import { part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import type { Piece } from './bag.ts';
import { users } from './user.ts';

/** The record of the character, a partner or an arcane skill. */
export type PetRecord = With<
  Plain<Pet>,
  'id' | 'baseId' | 'star' | 'level' | 'power' | 'qu' | 'quLv' | 'schPid'
>;

/** The character alone also has equipment: the level of each part, and the pieces worn there. */
export type CharacterRecord = Omit<PetRecord, 'equips'> & { stren: Plain<UintMap>[]; equips: Piece[] };

/** Id of the character's record. */
const CHARACTER_ID = 1;

export function newPet(id: number, baseId: number, quality: number): PetRecord {
  // `schPid` must name a gem plan: otherwise the client requests one each time it receives the record.
  return { id, baseId, star: 1, level: 1, power: 0, qu: quality, quLv: 0, schPid: 1 };
}

export const pets = copiedRecords(
  'pet',
  (): Record<number, PetRecord> => ({
    [CHARACTER_ID]: {
      ...newPet(CHARACTER_ID, item.character, 1),
      wpStren: 0,
      slotPos: 0,
      stren: [],
      equips: [],
    },
  }),
  (all) => message('S2C_GetPet', { ret: 1, pets: all }),
);

export function character(player: Player): CharacterRecord {
  return pets.of(player)[CHARACTER_ID] as CharacterRecord;
}

// Some screens read the level from the character instead of the player.
deriveFrom([users], (player) => {
  character(player).level = users.of(player).level;
});

/** Checks the id in requests that are only allowed for the character. */
export function checkCharacter(id: number): void {
  if (id !== CHARACTER_ID) refuse(Code.NOT_FOUND);
}

interface GemPlan {
  idx: number;
  /** By part of the equipment (`pos`) and slot (`k`). */
  jewells: { pos: number; data: { k: number; v: number }[] }[];
}

/** The gems inlaid in the equipment, for each plan. */
export const gemPlans = part<GemPlan[]>('gemPlans', () => []);
// Sent at the sign-in only: later the client applies the replies itself.
tell([], (player) => message('S2C_GetPetJewellPlan', { sch: gemPlans.of(player) }));

/**
 * The line-up for battles: partners (kind 2) by record id and arcane skills (kind 3) by table id, in places 1 and 2.
 */
export const lineUp = part<{ kind: number; place: number; id: number }[]>('lineUp', () => []);
tell([lineUp], (player) =>
  message('S2C_FightResource', {
    resources: lineUp.of(player).map(({ kind, place, id }) => ({ index: (kind << 24) | (place << 8), id })),
  }),
);
