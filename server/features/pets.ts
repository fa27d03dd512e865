import { item } from '../../content/tables/ids.ts';
import type { Pet, UintMap } from '../../src/codec/index.ts';
import { Code, refuse } from '../game/refusal.ts';
import type { Plain, With } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { goods, tell } from '../world/copies.ts';
import { follow } from '../world/following.ts';
import { part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import type { Piece } from './bag.ts';
import { users } from './user.ts';

/** The character, a partner or an arcane skill. */
export type PetRecord = With<
  Plain<Pet>,
  'id' | 'baseId' | 'star' | 'level' | 'power' | 'qu' | 'quLv' | 'schPid'
>;

/** What only the character has: levels by the parts of the equipment, and the pieces on them. */
export type CharacterRecord = Omit<PetRecord, 'equips'> & { stren: Plain<UintMap>[]; equips: Piece[] };

/** The character's own number: the first of all. */
const CHARACTER_ID = 1;

export function newPet(id: number, baseId: number, quality: number): PetRecord {
  // Without a gem plan the client would ask for one each time it sees the record.
  return { id, baseId, star: 1, level: 1, power: 0, qu: quality, quLv: 0, schPid: 1 };
}

export const pets = goods(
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

// Some screens ask the character, not the player, how far it has come.
follow([users], (player) => {
  character(player).level = users.of(player).level;
});

/** Some requests name whom they are for, which can only be the character. */
export function checkCharacter(id: number): void {
  if (id !== CHARACTER_ID) refuse(Code.NOT_FOUND);
}

interface GemPlan {
  idx: number;
  /** By parts of the equipment and places in them. */
  jewells: { pos: number; data: { k: number; v: number }[] }[];
}

/** Which gems lie in the equipment, for each plan. */
export const gemPlans = part<GemPlan[]>('gemPlans', () => []);
// Of changes the client learns from the replies.
tell([], (player) => message('S2C_GetPetJewellPlan', { sch: gemPlans.of(player) }));

/** Partners (kind 2) by their own numbers and arcane skills (kind 3) by their ids, in places 1 and 2. */
export const lineUp = part<{ kind: number; place: number; id: number }[]>('lineUp', () => []);
tell([lineUp], (player) =>
  message('S2C_FightResource', {
    resources: lineUp.of(player).map(({ kind, place, id }) => ({ index: (kind << 24) | (place << 8), id })),
  }),
);
