/*
 * Checks how a character grows, from equipment, skins and partners to arcane skills, the wall and
 * core skills. A test gives goods on the server, sends a request, and compares the client's
 * records with the expected result. Some requests go through the data classes and helpers, others
 * through `ask`, which encodes the message itself. Server and client share one process, but the
 * client handles messages in a later frame, so tests wait before they read.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { equipOf, item, scrollOf, shardOf } from '../../content/tables/ids.ts';
import type { Goods } from '../../server/features/goods.ts';
import { users } from '../../server/features/user.ts';
import { type RequestName, replyTo } from '../../server/game/answers.ts';
import { type Body, encode } from '../../server/wire/bodies.ts';
import { encodeID } from '../../src/codec/index.ts';
import { APP } from '../../src/core/app.ts';
import { ArrangeType } from '../../src/core/enums/game.ts';
import { Platform } from '../../src/core/platform/platform.ts';
import { pass } from '../../src/engine/testing.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { HomeGame } from './home-game.ts';

const PARTNER = 101010;
const ARCANE = 401010;

let game: HomeGame;

beforeEach(async () => {
  game = await HomeGame.start();
  // Keeps the pop-ups for new levels and more power closed.
  vi.spyOn(APP.BIZ, 'Additive').mockReturnValue(null);
  game.player.world.act(() => Object.assign(users.of(game.player), { level: 40 }));
});
afterEach(() => vi.restoreAllMocks());

/**
 * Turns each pair into the triple that `HomeGame.give` takes, with 0 in front.
 */
const give = (...things: [id: number, num: number][]) =>
  game.give(...things.map(([id, num]): Goods => [0, id, num]));

/** Sends a request as a screen does, with its callback. */
const ask = (name: RequestName, body: Record<string, unknown>, onReply = () => {}) =>
  game.done((resolve) =>
    GameSocket.Ins.send(
      encodeID[name],
      encode(name, body as Body<RequestName>),
      encodeID[replyTo(name)!],
      () => {
        // The screen's own change comes first. When the test goes on, the records already include
        // it.
        onReply();
        resolve();
      },
    ),
  );

test('equipping an item removes it from the bag, with a sound', async () => {
  const { PetData, EquipmentBag } = APP.DATA;
  const play = vi.spyOn(Platform.audio, 'play');
  give([equipOf(1, 6, 2), 1]);
  await game.until(() => EquipmentBag.Array.length);
  const [boots] = EquipmentBag.Array;
  expect(EquipmentBag.GetRed()).toBe(true);
  await game.done((resolve) => APP.Helper.CharacterHelper.SendEquipReplace(5, boots!.uniqueId, resolve));
  expect([EquipmentBag.Array, PetData.GetCharacterEquipByPart(5)]).toMatchObject([[], { id: boots!.id }]);
  expect(play.mock.calls.map(([name]) => name)).toContain('sounds/sound_change');
});

/**
 * The order matters: entry i belongs to `records[i]` and to the i-th current skin in the test
 * below. The requests name their id field differently. `as const` keeps the request names as
 * literal types, which `ask` requires.
 */
const SKINS = [
  { id: 4000001, act: 'C2S_WeaponSkinAct', wear: 'C2S_WearWeaponSkin', field: 'weaponId' },
  { id: 905020, act: 'C2S_PetSkinAct', wear: 'C2S_WearPetSkin', field: 'petSkinId' },
  { id: 1901001, act: 'C2S_WallSkinAct', wear: 'C2S_WearWallSkin', field: 'skinId' },
  { id: 2001001, act: 'C2S_CoreSkinAct', wear: 'C2S_WearCoreSkin', field: 'skinId' },
] as const;

test('equipped skins show in their records and on their owners', async () => {
  const { PetData, WeaponSkinData, Skin, Wall, Core } = APP.DATA;
  const records = [WeaponSkinData, Skin, Wall, Core];
  give(...SKINS.map(({ id }): [number, number] => [id, 1]));
  for (const { id, act, wear, field } of SKINS) {
    await ask(act, { [field]: id });
    await ask(wear, { [field]: id, ptId: PetData.GetCharacterId() });
  }
  expect(SKINS.map(({ id }, i) => records[i]!.GetIsHasSkin(id))).toMatchObject(
    Array(4).fill({ star: 1, isOn: true, active: true }),
  );
  // In the order of `SKINS`, so that the ids can be compared as one list.
  expect([
    PetData.GetCharacter()!.wpSkinId,
    PetData.GetRoleCurSkinId(),
    Wall.GetWallCurSkinId(),
    Core.GetCoreCurSkinId(),
  ]).toEqual(SKINS.map(({ id }) => id));
  expect(records.map(({ SkillNoticeRed }) => SkillNoticeRed)).toEqual([false, true, true, true]);
});

test('a partner can be summoned, upgraded and placed', async () => {
  const { PetData } = APP.DATA;
  // Enough for the whole test. Summoning asks for 50 shards, and with only 10 the same call is
  // refused, as the last test shows.
  give([shardOf(PARTNER), 100], [item.partnerFood, 10]);
  await game.until(() => PetData.GetCanPetSynthesis());
  await game.done((resolve) => PetData.SendUnlockPet(shardOf(PARTNER), 50, resolve));
  expect(PetData.GetIsHasPet(PARTNER)).toBe(true);
  expect(APP.BIZ.Additive).toHaveBeenCalledWith(
    'BIZGetItemNew',
    [{ id: PARTNER, num: 1 }],
    null,
    2,
    0,
    'partner',
  );
  await game.done((resolve) => PetData.SendPetLevelUp(PARTNER, resolve));
  await game.done((resolve) => PetData.SendPetQualityUp(PARTNER, resolve));
  expect([PetData.GetPetLevel(PARTNER), PetData.GetPetQuality(PARTNER)]).toMatchObject([
    2,
    { qu: 3, quLv: 1 },
  ]);
  // Without a given place, the partner lands in place 2.
  PetData.SendSetPetArrangement(null, PARTNER);
  await game.until(
    () => PetData.Arrangement.get(ArrangeType.Partner)?.get(2) === PetData.GetPetUniqueId(PARTNER),
  );
  // Without arguments, the call takes the partner out again. The whole entry disappears from the
  // map, not only its place.
  PetData.SendSetPetArrangement();
  await game.until(() => !PetData.Arrangement.has(ArrangeType.Partner));
});

test('an equipped arcane skill leaves its previous slot', async () => {
  const { PetData } = APP.DATA;
  const OTHER = 401020;
  give([ARCANE, 2], [OTHER, 1]);
  const equip = (place: number, id: number) =>
    game.done((resolve) => PetData.SendArcaneSkillEquip(place, id, resolve));
  // Pairs of place and skill id. It is empty if no skill is placed, because the map then may have
  // no entry.
  const placed = () => [...(PetData.Arrangement.get(ArrangeType.ArcaneSkill) ?? [])];
  await equip(1, ARCANE);
  await equip(2, OTHER);
  expect(placed()).toEqual([
    [1, ARCANE],
    [2, OTHER],
  ]);
  // The skill is already in place 1. Equipping it there once more takes it out, and the other
  // skill stays where it is.
  await equip(1, ARCANE);
  expect(placed()).toEqual([[2, OTHER]]);
  // Forgets the earlier requests, so that the next check sees only what the loop sends. Places 0
  // and 3 lie just outside the valid 1 and 2, and must be stopped before anything reaches the
  // server.
  game.sent.length = 0;
  for (const place of [0, 3]) PetData.SendArcaneSkillEquip(place, ARCANE);
  expect(game.sent).toEqual([]);

  // The screen adds the star at once. The record that the server sends afterwards has the same value.
  const skill = PetData.PetBag.get(ARCANE)!;
  // The star goes from 1 to 2 in the callback. If the later record were added instead of assigned,
  // the result would be 3.
  await ask('C2S_UpgradeAoshuSkill', { id: ARCANE }, () => skill.star++);
  await pass(0.1);
  expect(skill.star).toBe(2);
});

test('replies update the wall and the core skills', async () => {
  const { Wall, Core } = APP.DATA;
  give([item.brick, 5], [scrollOf(10110), 75]);
  // Here too, the callback sets the level as the screen does, and the server's record must agree
  // with it afterwards.
  await ask('C2S_WallStren', {}, () => Wall.UpdateWallLv(1));
  await pass(0.1);
  expect(Wall.Wall).toMatchObject({ lv: 1, attrs: { '0_3': 50 } });
  // The 75 scrolls pay for exactly one level: an upgrade is possible now, and no longer after it.
  expect(Core.CanSkillLevelUp()).toBe(true);
  await game.done((resolve) => Core.SendSkillUp(10110, 1, resolve));
  expect([Core.GetSkillLevel(10110), Core.CanSkillLevelUp()]).toEqual([2, false]);
});

test('a refusal changes nothing', async () => {
  const { PetData } = APP.DATA;
  const said = vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation(() => {});
  const callback = vi.fn();
  give([shardOf(PARTNER), 10]);
  PetData.SendUnlockPet(shardOf(PARTNER), 50, callback);
  // The tip is the only sign that the refusal has arrived. Checking earlier would prove nothing,
  // since the callback couldn't have run yet.
  await game.until(() => said.mock.calls.length);
  expect([callback.mock.calls.length, PetData.GetIsHasPet(PARTNER)]).toEqual([0, false]);
});
