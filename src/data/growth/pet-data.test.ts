/*
 * Checks how the records of the character, partners and arcane skills follow the server's
 * messages, against the started game and its tables. The game starts once, and the four listeners
 * added then stay for the whole run. Before each test the player's data is cleared and `heard`
 * replaced, so expected counts of events cover that test only. Tests put wire records in through
 * `SetData` or `OpData`, then read them back through the getters, the events or spies on the
 * socket and the pop-ups.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { equipOf, item, partMaterial, runeOf, shardOf } from '../../../content/tables/ids.ts';
import { encodeID, encodeS2C_UseJewellPlan, type Plain, type Pet as Wire } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { CharacterBaseId, DEFAULT_WEAPON } from '../../core/enums/default-looks.ts';
import { ArrangeType, SkinKind } from '../../core/enums/game.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { startGame } from '../../start/testing.ts';
import type { PetData } from './pet-data.ts';

const PARTNER = 101010;
const ARCANE = 401010;

let pets: PetData;
/** Triggered events as [name, ...values]. */
let heard: unknown[][];

beforeAll(async () => {
  await startGame();
  for (const name of [
    EventType.OnCharacterInfoChange,
    EventType.OnPetDataChange,
    EventType.OnCharacterSkinChange,
    EventType.OnUserCapChange,
  ]) {
    // The closure reads `heard` at the time of the event, so it also fills the new array that
    // `beforeEach` assigns.
    EventManager.AddListener(name, (values) => heard.push([name, ...values]));
  }
});

beforeEach(() => {
  APP.DATA.Clear();
  // `heard` is replaced after clearing, so events from the clearing itself would not be counted.
  pets = APP.DATA.PetData;
  heard = [];
});

/**
 * `schPid: 1` matters: without it, reading the record sends a request for the first gem plan.
 */
const hero = (more: Plain<Wire> = {}): Plain<Wire> => ({
  id: 1,
  baseId: CharacterBaseId,
  schPid: 1,
  ...more,
});
const partner = (more: Plain<Wire> = {}): Plain<Wire> => ({
  id: 7,
  baseId: PARTNER,
  schPid: 1,
  level: 1,
  qu: 3,
  ...more,
});
const hold = (...things: [id: number, num: number][]) =>
  APP.DATA.ItemBag.SetData({ items: things.map(([id, num]) => ({ id, num })) });

test('the tables know the character by its id', () => {
  const first = Object.values(ResTablesConfig.Ins.getTableByName('TablePet')).find(({ type }) => type === 1);
  expect(first?.id).toBe(pets.CharacterBaseId);
});

// The two updates come first because they must do nothing, rather than throw, while there is no
// character.
test('all getters work before the character has loaded', () => {
  pets.UpdateSkinSkill(0, 1, SkinKind.Core);
  pets.UpdateCharacterStrength(0);
  expect([
    pets.GetCharacter(),
    pets.GetCharacterId(),
    pets.GetWeaponStren(),
    pets.GetRoleCurSkinId(),
    pets.GetCharacterEquipStren(0),
    pets.GetEquipAddAttrByPart(0),
    pets.GetCharacterEquipByPart(0),
    pets.GetPetQuality(PARTNER),
  ]).toEqual(Array(8).fill(null));
  expect([pets.GetRuneSchema().size, pets.GetWeaponSkillCount()]).toEqual([0, 0]);
  expect([pets.GetEquipAttr(0), pets.GetEquipInitAttr(0), pets.GetEquipExtraAttr(0)]).toEqual([[], [], []]);
  expect([
    pets.CanEquipStrengh(),
    pets.GetCanPetSynthesis(),
    pets.GetCanPetLevelUp(),
    pets.GetCanPetQualityUp(PARTNER),
  ]).toEqual(Array(4).fill(false));
});

test('a message replaces the whole record of the character', () => {
  // Both pieces belong to the same part, so the one that is read last, 6, takes the place.
  const piece = (id: number, base_id: number) => ({ id, base_id, quality: 3, attrkey: [{ k: 1, v: 5 }] });
  pets.SetData({
    pets: [
      hero({
        schPid: 3,
        wpStren: 12,
        slotPos: 1,
        stren: [{ k: 1, v: 2 }],
        equips: [piece(5, equipOf(1, 2, 3)), piece(6, equipOf(1, 2, 3))],
        wallSkinSkills: [{ K: 11, V: 1 }, { K: 12 }],
        skillSlot: [
          { skills: [{ K: runeOf(1, 1, 1), V: 1 }] },
          { pos: 1, skills: [{ K: runeOf(1, 2, 1), V: 2 }, { K: runeOf(1, 3, 1) }] },
        ],
      }),
    ],
  });
  // Plans and parts count from 1 in messages but from 0 here: `schPid` 3 becomes 2, and `stren`
  // with `k` 1 goes to part 0. Skill 12 has no `V`, so it isn't active.
  const character = pets.GetCharacter()!;
  expect(character).toMatchObject({
    schPid: 2,
    wpSkinId: DEFAULT_WEAPON,
    skinId: CharacterBaseId,
    unlockedMaxSlot: 2,
    stren: { 0: 2, 1: 0, 5: 0 },
    wallSkinSkills: new Set([11]),
  });
  // `slotPos` 1 selects the second plan. Its rune without a slot number is dropped, and the other
  // is stored under slot 2.
  expect([...pets.GetRuneSchema()]).toEqual([[2, runeOf(1, 2, 1)]]);
  expect(Object.values(character.equips).map(({ uniqueId }) => uniqueId)).toEqual([6]);
  expect(pets.GetEquipAddAttrByPart(0)).toEqual({ '0_1': 4 });
  expect(pets.GetEquipExtraAttr(1)).toEqual([[1, 5, 10]]);

  pets.AddData(hero({ wpStren: 3 }));
  // A known id keeps its `Pet` object, so references held elsewhere see the new values.
  expect(pets.GetCharacter()).toBe(character);
  // Equipment and strengthening are gone because the message lacks them. The unlocked slots stay,
  // as recomputing them can only raise the number.
  expect(character).toMatchObject({ wpStren: 3, unlockedMaxSlot: 2, equips: {}, stren: { 0: 0 } });
  expect(pets.GetRuneSchema().size).toBe(0);
  character.WpStren = 50;
  // A reply without a level keeps 50 instead of resetting it to 0.
  character.WpStren = undefined;
  expect([character.wpStren, character.unlockedMaxSlot]).toEqual([50, 10]);
});

test('a character without a gem plan requests the first one', () => {
  const send = vi.spyOn(GameSocket.Ins, 'send');
  pets.SetData({ pets: [hero({ schPid: undefined })] });
  // Only the first of these two records lacks a plan, so together with `SetData` there are two
  // requests, not three.
  pets.OpData({ update: [hero({ schPid: undefined }), hero({ schPid: 3 })] });
  expect(send.mock.calls.map(([id]) => id)).toEqual([encodeID.C2S_UseJewellPlan, encodeID.C2S_UseJewellPlan]);
  // The reply is handed straight to the callback that was passed to the socket. Its `idx` 2
  // replaces the plan 2 from the last record with 1, counted from 0.
  const onReply = send.mock.calls[0]![3] as (body: Uint8Array) => void;
  onReply(encodeS2C_UseJewellPlan({ idx: 2 }));
  expect(pets.GetCharacter()!.schPid).toBe(1);
  vi.restoreAllMocks();
});

test('events about new looks come before the record changes, and falling power triggers one, too', () => {
  pets.SetData({ pets: [hero({ power: 10, skinId: 905020, wpSkinId: 4000001 })] });
  // Returns the skin that is stored at the moment of the event, which proves that listeners still
  // see the old record.
  const seen = vi.fn(() => pets.GetRoleCurSkinId());
  EventManager.AddListener(EventType.OnCharacterSkinChange, seen);
  pets.OpData({ update: [hero({ power: 10, wpSkinId: 4000001 })] });
  pets.OpData({ update: [hero({ power: 9 })] });
  pets.OpData({ update: [hero({ power: 9 })] });
  // `beforeEach` doesn't remove listeners, so this one would otherwise stay for later tests.
  EventManager.RemoveListener(EventType.OnCharacterSkinChange, seen);
  expect(seen.mock.results.map(({ value }) => value)).toEqual([905020, CharacterBaseId]);
  // An unchanged look is passed as undefined. The power event comes with every update of the
  // character, even where power stays at 10 or 9.
  expect(heard).toEqual([
    [EventType.OnCharacterInfoChange],
    [EventType.OnCharacterSkinChange, CharacterBaseId, undefined],
    [EventType.OnUserCapChange],
    [EventType.OnPetDataChange],
    [EventType.OnCharacterSkinChange, undefined, DEFAULT_WEAPON],
    [EventType.OnUserCapChange],
    [EventType.OnPetDataChange],
    [EventType.OnUserCapChange],
    [EventType.OnPetDataChange],
  ]);
});

test('rising power opens the pop-up, which counts on to the next value', () => {
  const toast = { StartTween: vi.fn() };
  const open = vi.spyOn(APP.BIZ, 'Additive').mockReturnValue(null);
  const find = vi.spyOn(APP.BIZ, 'GetBranch').mockReturnValue(null);
  pets.SetData({ pets: [hero({ power: 10 })] });
  // An insert with a known id counts as an update: it raises power from 10 to 30 and adds no
  // second record.
  pets.OpData({ insert: [hero({ power: 30 })] });
  // From here on the pop-up counts as open, so 45 goes to its `StartTween` instead of opening
  // another.
  find.mockReturnValue(toast as never);
  pets.OpData({ update: [hero({ power: 45 })] });
  expect(open.mock.calls).toEqual([['BIZCapChange', 30, 10]]);
  expect(toast.StartTween.mock.calls).toEqual([[45]]);
  expect(pets.Array).toHaveLength(1);
  vi.restoreAllMocks();
});

test('a deleted record disappears from all lists', () => {
  pets.SetData({ pets: [hero(), partner()] });
  // Records 7 and 8 share a `baseId`. Removing 7 must not remove the entry that already points to
  // 8, and the unknown 99 is ignored.
  pets.OpData({ insert: [partner({ id: 8 })], delete: [7, 99] });
  expect([pets.GetPetUniqueId(PARTNER), pets.GetPetByUniqueId(7)]).toEqual([8, null]);
  pets.OpData({ delete: [8] });
  expect([pets.GetIsHasPet(PARTNER), pets.Array.map(({ id }) => id)]).toEqual([false, [1]]);
  // A message without `pets` empties the lists but triggers nothing, so the three events are from
  // the first `SetData` and both `OpData` calls.
  pets.SetData({});
  expect([pets.GetCharacter(), heard.length]).toEqual([null, 3]);
});

test('places in battle are stored by type', () => {
  pets.SetArrangement({
    resources: [
      { index: 0x02000100, id: 7 },
      { index: 0x03000200, id: ARCANE },
      { index: 0x02000100, id: 8 },
    ],
  });
  // The first and last entries have the same index, hence the same type and place, and the later
  // id, 8, wins.
  expect(pets.Arrangement.get(ArrangeType.Partner)).toEqual(new Map([[1, 8]]));
  expect(pets.Arrangement.get(ArrangeType.ArcaneSkill)).toEqual(new Map([[2, ARCANE]]));
  // Removing the last one triggers the event, too.
  pets.SetArrangement({});
  expect([pets.Arrangement.size, heard.length]).toEqual([0, 2]);
});

test('a partner’s attributes come from its quality and its levels', () => {
  // A partner that isn't owned shows its base values only. Once owned, it also gains from each
  // level up to 3 and each quality step reached.
  expect(pets.GetPetCurrentAttr(PARTNER)).toEqual({ '0_1': 50 });
  pets.SetData({ pets: [partner({ level: 3, quLv: 1 })] });
  expect(pets.GetPetCurrentAttr(PARTNER)).toEqual({ '0_1': 80 });
  expect(pets.GetPetCurrentAttr(77)).toEqual({});
});

// Columns: name, partner, items held, then whether level and quality can go up. With `quLv` equal
// to `qu`, as 3 and 3, the next step is quality 4 at step 0, which 60 shards pay for and 59 don't.
// At the top no next row exists, so even plenty of items gives false.
test.each<[string, Plain<Wire>, [number, number][], levelUp: boolean, qualityUp: boolean]>([
  ['nothing', partner(), [], false, false],
  [
    'food and coins',
    partner(),
    [
      [item.partnerFood, 1],
      [item.coins, 100],
    ],
    true,
    false,
  ],
  ['shards', partner({ quLv: 3 }), [[shardOf(PARTNER), 60]], false, true],
  ['too few shards', partner({ quLv: 3 }), [[shardOf(PARTNER), 59]], false, false],
  [
    'all at the top',
    partner({ level: 100, qu: 6, quLv: 6 }),
    [
      [item.partnerFood, 1e6],
      [item.coins, 1e9],
      [shardOf(PARTNER), 1e6],
    ],
    false,
    false,
  ],
])('%s for a partner', (_, pet, things, levelUp, qualityUp) => {
  hold(...things);
  // The character and an arcane skill are present to show that the checks without an id count
  // partners only.
  pets.SetData({ pets: [hero(), pet, { id: ARCANE, baseId: ARCANE, schPid: 1, level: 1, qu: 4 }] });
  expect([pets.GetCanPetLevelUp(), pets.GetCanPetQualityUp()]).toEqual([levelUp, qualityUp]);
  expect([pets.GetCanPetLevelUp(PARTNER), pets.GetCanPetQualityUp(PARTNER)]).toEqual([levelUp, qualityUp]);
  for (const other of [CharacterBaseId, ARCANE]) {
    expect([pets.GetCanPetLevelUp(other), pets.GetCanPetQualityUp(other)]).toEqual([false, false]);
  }
});

test('shards can unlock only a partner that the player does not own', () => {
  hold([shardOf(PARTNER), 50]);
  expect(pets.GetCanPetSynthesis()).toBe(true);
  // The 50 shards are still held, so only owning the partner changes the answer.
  pets.SetData({ pets: [partner()] });
  expect(pets.GetCanPetSynthesis()).toBe(false);
});

test('one affordable part is enough for strengthening', () => {
  hold([partMaterial(6), 3], [item.coins, 1000]);
  // `k` 6 is part 5, the last one searched. The items held can't pay for its next level from 3,
  // but they can from 2.
  pets.SetData({ pets: [hero({ stren: [{ k: 6, v: 3 }] })] });
  expect(pets.CanEquipStrengh()).toBe(false);
  pets.SetData({ pets: [hero({ stren: [{ k: 6, v: 2 }] })] });
  expect(pets.CanEquipStrengh()).toBe(true);
});

test('skills of skins are switched by type', () => {
  // The state passed is the old one: 1 takes skill 5 out, while 0 adds 6 and 7. The kind 3 matches
  // no set, so 8 appears nowhere.
  pets.SetData({ pets: [hero({ petSkinSkills: [{ K: 5, V: 1 }] })] });
  pets.UpdateSkinSkill(1, 5, SkinKind.Costume);
  pets.UpdateSkinSkill(0, 6, SkinKind.Wall);
  pets.UpdateSkinSkill(0, 7, SkinKind.Core);
  pets.UpdateSkinSkill(0, 8, 3 as SkinKind);
  const { petSkinSkills, wallSkinSkills, coreSkinSkills } = pets.GetCharacter()!;
  expect([petSkinSkills, wallSkinSkills, coreSkinSkills].map((skills) => [...skills])).toEqual([
    [],
    [6],
    [7],
  ]);
});
