/*
 * Checks gems and runes from the client's helper through the in-process server to the data that
 * screens read. A test starts a new game, gives goods on the server, calls `GemHelper`, and then
 * compares the bag, the slots and the events. Changes reach the client some frames later, so a
 * test waits with `until` or `done` before it reads them. `noted` collects the tutorial keys that
 * are written meanwhile.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { gemOf, runeOf, things } from '../../content/tables/ids.ts';
import { character } from '../../server/features/pets.ts';
import { APP } from '../../src/core/app.ts';
import { GuidePrefs } from '../../src/core/enums/guide-prefs.ts';
import { EventManager } from '../../src/core/events/event-manager.ts';
import { EventType } from '../../src/core/events/event-type.ts';
import { Platform } from '../../src/core/platform/platform.ts';
import { HomeGame } from './home-game.ts';

/**
 * Counts from 1, as `gemOf` and `SendGemOff` expect. `GetInlayDetailByPart` counts from 0 and
 * therefore gets `TROUSERS - 1`.
 */
const TROUSERS = 3;
const [attack, life, better] = [gemOf(1, TROUSERS, 1), gemOf(2, TROUSERS, 1), gemOf(1, TROUSERS, 2)];
const rune = runeOf(1, 1, 1);

let game: HomeGame;
/** Arguments of the tutorial's `SetGuidePlayerPrefs`. */
let noted: string[];

beforeEach(async () => {
  game = await HomeGame.start();
  vi.spyOn(APP.BIZ, 'Additive').mockReturnValue(null);
  noted = [];
  vi.spyOn(APP.GUIDE, 'SetGuidePlayerPrefs').mockImplementation((key) => {
    noted.push(key);
  });
});
afterEach(() => vi.restoreAllMocks());

/**
 * Gem ids with their counts in the bag. Inserted gems aren't included: of two attack gems, one
 * remains after the first insertion.
 */
const free = () => Object.fromEntries(APP.DATA.GemsBag.GetDisplayGemList().map(({ id, num }) => [id, num]));

test('gems can be inserted and removed, and are loaded at the next sign-in', async () => {
  const helper = APP.Helper.GemHelper;
  const { GemsBag, PetData } = APP.DATA;
  const play = vi.spyOn(Platform.audio, 'play');
  const heard: unknown[][] = [];
  const listen = (values: unknown[]) => heard.push(values);
  EventManager.AddListener(EventType.OnGemInlayDataChange, listen);
  game.give(things(attack, 2), things(life, 1), things(better, 1));
  await game.until(() => GemsBag.Array.length === 3);
  const power = PetData.GetCharacter()!.power;

  expect(helper.CheckManualSelect(attack)).toBe(false);
  // Waiting for the event keeps the order: attack is in position 1 before life looks for a free
  // one.
  await game.until(() => heard.length === 1);
  expect(helper.CheckManualSelect(life)).toBe(false);
  await game.until(() => heard.length === 2);
  expect(helper.GetInlayDetailByPart(TROUSERS - 1)).toEqual([attack, life, 0, 0, 0]);
  expect(free()).toEqual({ [attack]: 1, [better]: 1 });
  expect(PetData.GetCharacter()!.power).toBeGreaterThan(power);
  expect([noted[0], play.mock.lastCall?.[0]]).toEqual([
    GuidePrefs.GUIDE_FIRST_INLAYED_GEM,
    'sounds/sound_change',
  ]);

  // Both calls count positions from 0, but the events count from 1. Index 0 here is `pos: 1`
  // below, and index 1 is `pos: 2`.
  await game.done((callback) => helper.SendGemOn(better, 0, callback));
  await game.done((callback) => helper.SendGemOff(TROUSERS, 1, callback));
  // This position is already empty. The list below must also match in length, so a fifth event
  // would fail the test.
  helper.SendGemOff(TROUSERS, 1);
  expect(heard).toMatchObject([
    [{ id: attack, pos: 1 }, true],
    [{ id: life, pos: 2 }, true],
    [{ id: better, pos: 1 }, true],
    [{ id: life, pos: 2 }, false],
  ]);
  EventManager.RemoveListener(EventType.OnGemInlayDataChange, listen);

  await game.signIn(game.player);
  // The replaced attack gem went back to the bag, which makes two again. `better` is still
  // inserted and so isn't listed there.
  expect([helper.GetInlayGems(), free()]).toEqual([[better], { [attack]: 2, [life]: 1 }]);
  // Plan 2 has no gems yet, so switching to it returns `better` to the bag.
  await game.ask('C2S_UseJewellPlan', { petId: PetData.GetCharacterId()!, idx: 2 });
  expect([helper.GetInlayGems(), free()]).toEqual([[], { [attack]: 2, [life]: 1, [better]: 1 }]);
});

test('merging uses five gems for one, keeps locked gems, and shows the result', async () => {
  const helper = APP.Helper.GemHelper;
  // Five of a kind are needed, so both gems qualify until life is locked. Of the seven attack
  // gems, five are chosen and two remain.
  game.give(things(attack, 7), things(life, 6), things(rune, 5));
  await game.until(() => helper.GetComposeGems().length === 2);
  await game.done((callback) => helper.SendGemLock(life, true, callback));
  const chosen = helper.GetComposeGems();
  expect(chosen).toMatchObject([{ id: attack, num: 5 }]);
  await game.done((callback) => helper.SendGemCompose(chosen, callback));
  const [made] = APP.DATA.GemsBag.GetDisplayGemList().filter(({ newGet }) => newGet);
  expect(made?.cfg).toMatchObject({ part: TROUSERS, quality: 2 });
  expect(APP.BIZ.Additive).toHaveBeenLastCalledWith(
    'BIZGetItemNew',
    [{ id: made!.id, num: 1 }],
    null,
    2,
    0,
    undefined,
  );
  expect(APP.DATA.GemsBag.Get(attack)?.num).toBe(2);

  await game.done((callback) => helper.SendRuneCompose(helper.GetComposeRunes(), callback));
  expect([APP.DATA.ItemBag.GetCount(rune), helper.GetComposeRunes()]).toEqual([0, []]);
});

test("a rune is equipped only after the server's reply", async () => {
  const helper = APP.Helper.GemHelper;
  const { PetData, ItemBag } = APP.DATA;
  const said = vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation(() => {});
  const refused = vi.fn();
  game.give(things(rune, 1));
  helper.SendRuneOn(rune, 1, refused);
  // The refusal shows only as a tip. `refused` isn't called, so `done` would wait in vain.
  await game.until(() => said.mock.calls.length);
  expect([refused.mock.calls.length, helper.GetInlayRunes()]).toEqual([0, []]);

  // With this value, the server accepts the request that it has just refused.
  game.world.act(() => Object.assign(character(game.player), { wpStren: 5 }));
  await game.done((callback) => helper.SendRuneOn(rune, 1, callback));
  expect([[...PetData.GetRuneSchema()], ItemBag.GetDisplayRune()]).toEqual([[[1, rune]], []]);
  // Id 0 empties the slot, and the rune returns to the bag.
  await game.done((callback) => helper.SendRuneOn(0, 1, callback));
  expect([helper.GetInlayRunes(), ItemBag.GetDisplayRune().length]).toEqual([[], 1]);
  expect(noted).toEqual(Array(2).fill(GuidePrefs.GUIDE_FIRST_INLAYED_RUNE));
});
