/*
 * Sends skin requests through a test client and compares replies, refusal codes and pushed
 * changes. The first two scenarios run once for each entry of `KINDS`, which supplies the ids,
 * request names and field names, so weapons, costumes, walls and cores must all follow the same
 * rules. A last scenario covers the skills that skins bring, using a wall skin. Each test starts
 * with a new player, while the steps inside a test build on each other and can't be reordered.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import type { RequestName } from '../../game/answers.ts';
import { TestPlayer } from '../../testing.ts';
import type { Body } from '../../wire/bodies.ts';

/**
 * Sent as `ptId`, which the wear and take-off handlers of weapons and costumes pass to
 * `checkCharacter`.
 */
const HERO = 1;
/** The requests and replies of one kind of skins. */
interface Kind {
  name: string;
  skin: number;
  /**
   * A second skin of the same kind, to show that wearing it takes the first one off.
   */
  other: number;
  material: number;
  /** Fields of `S2C_OpObject` that hold the skins and their wearer. */
  told: [skins: string, wearer: string, field: string];
  /**
   * The request, and the field of its body that carries the skin's id.
   */
  unlock: [RequestName, string];
  wear: [RequestName, string];
  takeOff: RequestName;
  addStar: [RequestName, string];
  /**
   * Extra fields for the requests of this kind. Walls and cores have none, as their handlers read
   * no `ptId`.
   */
  of?: { ptId: number };
}

const KINDS: Kind[] = [
  {
    name: 'weapon',
    skin: 4000001,
    other: 4000002,
    material: 3012003,
    told: ['weaponSkin', 'pet', 'wpSkinId'],
    unlock: ['C2S_WeaponSkinAct', 'weaponId'],
    wear: ['C2S_WearWeaponSkin', 'weaponId'],
    takeOff: 'C2S_UnWearWeaponSkin',
    addStar: ['C2S_WeaponSkinStarUp', 'wpSkinId'],
    of: { ptId: HERO },
  },
  {
    name: 'costume',
    skin: 905020,
    other: 905030,
    material: 3012006,
    told: ['petSkin', 'pet', 'skinId'],
    unlock: ['C2S_PetSkinAct', 'petSkinId'],
    wear: ['C2S_WearPetSkin', 'petSkinId'],
    takeOff: 'C2S_UnWearPetSkin',
    addStar: ['C2S_PetSkinStarUp', 'petSkinId'],
    of: { ptId: HERO },
  },
  {
    name: 'wall',
    skin: 1901001,
    other: 1901002,
    material: 3012014,
    told: ['wallSkin', 'wall', 'skinId'],
    unlock: ['C2S_WallSkinAct', 'skinId'],
    wear: ['C2S_WearWallSkin', 'skinId'],
    takeOff: 'C2S_UnWearWallSkin',
    addStar: ['C2S_WallSkinStarUp', 'skinId'],
  },
  {
    name: 'core',
    skin: 2001001,
    other: 2001002,
    material: 3012016,
    told: ['coreSkin', 'core', 'skinId'],
    unlock: ['C2S_CoreSkinAct', 'skinId'],
    wear: ['C2S_WearCoreSkin', 'skinId'],
    takeOff: 'C2S_UnWearCoreSkin',
    addStar: ['C2S_CoreSkinStarUp', 'skinId'],
  },
];

let client: TestPlayer;
beforeEach(() => {
  client = new TestPlayer();
  client.reachLevel(25);
});

describe.each(KINDS)('$name skins', (kind) => {
  const { skin, other, material, told, unlock, wear, takeOff, addStar, of = {} } = kind;
  // Builds the body from the entry: unlocking the weapon sends `{ ptId: 1, weaponId: 4000001 }`.
  const ask = ([name, field]: [RequestName, string], id: number) =>
    client.ask<RequestName>(name, { ...of, [field]: id } as Body<RequestName>);
  /** The changes that were sent before the reply. */
  const changed = () => {
    // The negative lookahead rejects `S2C_OpObject` as the last message, so the changes must have
    // come before the reply.
    expect(client.heard.at(-1)!.name).toMatch(/^S2C_(?!OpObject)/);
    return client.heard[0]!.body as Record<string, { update: Record<string, unknown>[] }>;
  };

  test('are unlocked once, worn one at a time and taken off', () => {
    expect(() => ask(unlock, skin)).toThrow('code 1003');
    client.give([0, skin, 1], [0, other, 1]);
    // Owning a skin isn't enough: until it is activated, `unlocked` refuses it with the same code
    // as a missing one.
    expect(() => ask(wear, skin)).toThrow('code 1003');
    ask(unlock, skin);
    expect(changed()[told[0]]!.update).toEqual([{ id: skin, star: 1, on: 0, ac: 1 }]);
    expect(() => ask(unlock, skin)).toThrow('code 1016');
    ask(unlock, other);

    ask(wear, skin);
    expect(changed()[told[1]]!.update).toMatchObject([{ [told[2]]: skin }]);
    ask(wear, other);
    // Both skins are listed, since wearing the second also sets `on` of the first back to 0.
    expect(changed()[told[0]]!.update).toMatchObject([
      { id: skin, on: 0 },
      { id: other, on: 1 },
    ]);
    client.ask(takeOff, of as Body<RequestName>);
    // `takeOff` writes 0 to both skins, yet only this one is reported: the other was at 0 already.
    expect(changed()[told[0]]!.update).toMatchObject([{ id: other, on: 0 }]);
    expect(changed()[told[1]]!.update[0]).not.toHaveProperty(told[2]);
  });

  test('gain stars for copies first, then for their material, up to the fifth', () => {
    // One copy becomes the skin and the other stays in the bag, where the first added star uses it
    // up.
    client.give([0, skin, 2]);
    expect(() => ask(addStar, skin)).toThrow('code 1003');
    ask(unlock, skin);
    ask(addStar, skin);
    expect(changed()).toMatchObject({ item: { delete: [skin] }, [told[0]]: { update: [{ star: 2 }] } });
    // Neither a copy nor any material is left to pay with, and the star stays at 2.
    expect(() => ask(addStar, skin)).toThrow('code 1002');
    client.give([0, material, 4]);
    for (const star of [3, 4, 5]) {
      ask(addStar, skin);
      expect(changed()[told[0]]!.update).toMatchObject([{ id: skin, star }]);
    }
    // Refused because no sixth star exists, not for lack of material: the table is searched before
    // anything is spent.
    expect(() => ask(addStar, skin)).toThrow('code 1015');
  });
});

describe('skills of skins', () => {
  const CORE = 0;
  const WALL = 1;
  const COSTUME = 2;
  // The card that wall skin 1901001 brings; the handler finds the skin by it.
  const WALL_CARD = 90002011;
  const turn = (skinTp: number, skillId: number, tp = 0) =>
    client.ask('C2S_SkinSkillOnOff', { tp, skillId, skinTp });
  const lists = () => {
    const { pet } = client.heard[0]!.body as { pet: { update: Record<string, unknown>[] } };
    return pet.update[0]!;
  };

  test('are equipped for unlocked skins of their kind', () => {
    client.give([0, 1901001, 1]);
    expect(() => turn(WALL, WALL_CARD)).toThrow('code 1003');
    client.ask('C2S_WallSkinAct', { skinId: 1901001 });
    // The card belongs to no core or costume skin, and 7 isn't a kind at all; each case ends in
    // the same code.
    for (const kind of [CORE, COSTUME, 7]) expect(() => turn(kind, WALL_CARD)).toThrow('code 1003');
    expect(turn(WALL, WALL_CARD)).toEqual({ tp: 0, skillId: WALL_CARD, skinTp: WALL });
    expect(lists()).toMatchObject({ wallSkinSkills: [{ K: WALL_CARD, V: 1 }] });
    expect(turn(WALL, WALL_CARD, 1)).toEqual({ tp: 1, skillId: WALL_CARD, skinTp: WALL });
    // An emptied list may arrive as an empty array or be left out; both pass.
    expect(lists().wallSkinSkills ?? []).toEqual([]);
  });
});
