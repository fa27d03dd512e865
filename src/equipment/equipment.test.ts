/*
 * Plays the equipment screens from end to end: each test starts a new game, gives goods, taps
 * through the interface and checks the shown texts, the client's data and the requests sent. Paths
 * name nodes in the interface, and waiting is done by passing game time. Parts count from 1 in ids
 * and requests, but from 0 in the client's data and in the arguments of the screens.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { palette } from '../../content/style.ts';
import { coins, equipOf, item, partMaterial, things } from '../../content/tables/ids.ts';
import { fightUser } from '../../server/features/battle/fight-user.ts';
import { spend } from '../../server/features/goods.ts';
import { character } from '../../server/features/pets.ts';
import { HomeGame, POPPED } from '../../test/game/home-game.ts';
import { find, isThere, press, textOf } from '../../test/game/on-screen.ts';
import { decodeC2S_PetEquipStren } from '../codec/index.ts';
import { APP } from '../core/app.ts';
import { pass, tap } from '../engine/testing.ts';
import { TextLook } from '../engine/text/text-look.ts';
import { tonesFor } from '../ui/index.ts';

let game: HomeGame;

/**
 * Levels of the six parts in order; a part that was never strengthened counts as 0.
 */
const levels = () => [0, 1, 2, 3, 4, 5].map((part) => APP.DATA.PetData.GetCharacterEquipStren(part) ?? 0);
/** The character's attack at the start of a battle. */
const attack = () => fightUser(game.player).pets![0]!.attrs!.find(({ k }) => k === 'attack')!.v!;
/**
 * Counts what the client has sent, including requests that were refused.
 */
const timesAsked = (request: string) => game.sent.filter(({ name }) => name === request).length;

const colorOf = (path: string) => find(path).getComponent(TextLook)!.color;

/** Puts a new piece of this quality on the part. */
async function wear(part: number, quality: number): Promise<void> {
  game.give([0, equipOf(1, part, quality), 1]);
  await pass(0);
  // Takes the first piece in the bag, so the bag must hold no other equipment when this helper is
  // called. A worn piece leaves the bag, which is why it can be called twice in a row.
  const [piece] = APP.DATA.EquipmentBag.Array;
  await game.done((done) => APP.Helper.CharacterHelper.SendEquipReplace(part - 1, piece!.uniqueId, done));
}

beforeEach(async () => {
  game = await HomeGame.start();
});
afterEach(() => {
  vi.restoreAllMocks();
});

it('strengthens a part without equipment, also after a refusal', async () => {
  // Taken before strengthening, so that the later check sees only the gain of the level.
  const before = attack();
  game.give(coins(1000), things(partMaterial(1), 2));
  await game.popUp('BIZEquipDevelop');
  await pass(POPPED);
  expect([
    textOf('UIEquipForge/middle/levelBoost/nextLevel'),
    textOf('UIEquipForge/middle/attrBoost/attrList/view/content/row/nextLevel'),
    find('UIEquipForge/down/btnBoost/redDot').active,
  ]).toEqual(['Lv.1', '攻击+2', true]);
  // The next request is refused. The level must stay 0, and the button must work again afterwards.
  game.refusing.set('C2S_PetEquipStren', 1003);
  await press('UIEquipForge/down/btnBoost');
  game.refusing.clear();
  // Wait until the refusal's toast has gone.
  await pass(3);
  expect(levels()[0]).toBe(0);
  await press('UIEquipForge/down/btnBoost');
  // The attack comes from the server's battle data, so this also proves that the level counts
  // there and not just on the screen.
  expect([levels()[0], attack() - before]).toEqual([1, 2]);
  expect([
    textOf('UIEquipForge/middle/levelBoost/curLevel'),
    find('UIEquipForge/down/btnBoost/redDot').active,
  ]).toEqual(['Lv.1', false]);
  // One material is left, but two are needed.
  const toasts = vi.spyOn(APP.Tips, 'ShowItemNotEnough');
  await press('UIEquipForge/down/btnBoost');
  // The two requests are the refused one and the successful one. The third tap sends nothing and
  // shows the tip for missing goods once, without arguments.
  expect([timesAsked('C2S_PetEquipStren'), toasts.mock.calls]).toEqual([2, [[]]]);
});

it('shows the sum of all levels at the highest one', async () => {
  game.world.act(() => {
    // Sets part 1 to its highest level directly on the server's side, which saves a hundred
    // upgrades.
    character(game.player).stren = [{ k: 1, v: 100 }];
  });
  await game.popUp('BIZEquipDevelop');
  const row = 'UIEquipForge/middle/attrBoost/attrList/view/content/row';
  // With no next step, the second column repeats the sum behind the word for strengthened instead
  // of the attribute's name.
  expect([textOf(`${row}/curLevel`), textOf(`${row}/nextLevel`)]).toEqual(['攻击+640', '强化+640']);
});

it('strengthens all parts as far as the coins last, the first parts first', async () => {
  const gold = APP.DATA.ItemBag.GetCount(item.coins);
  // Leaves exactly 310 coins, so that the coins run out before the materials of part 4 do.
  game.world.act(() => spend(game.player, [coins(gold - 310)]));
  game.give(things(partMaterial(2), 3), things(partMaterial(4), 9));
  // Opens the first tab on part 3 counted from 0, which is position 4 in the requests below.
  await game.popUp('BIZEquipDevelop', 0, 3);
  await pass(POPPED);
  await press('UIEquipForge/down/btnQuickBoost');
  const asked = game.sent.filter(({ name }) => name === 'C2S_PetEquipStren');
  // One request for each part with its levels combined, in the order of the parts: two levels for
  // position 2, then the single one still affordable for position 4.
  expect(asked.map(({ body }) => decodeC2S_PetEquipStren(body))).toMatchObject([
    { pos: 2, lv: 2 },
    { pos: 4, lv: 1 },
  ]);
  // The page still shows the part it was opened with, now at level 1.
  expect([levels(), textOf('UIEquipForge/middle/levelBoost/curLevel')]).toEqual([[0, 2, 0, 1, 0, 0], 'Lv.1']);
});

it('raises the quality of the requested piece, even if the player selects another one meanwhile', async () => {
  await wear(1, 2);
  game.give(things(item.crystal, 100));
  // Tab 1 is the page for quality, opened on part 0.
  await game.popUp('BIZEquipDevelop', 1);
  await pass(POPPED);
  expect([
    textOf('UIEquipQualityUp/middle/levelBoost/curLevel'),
    textOf('UIEquipQualityUp/middle/levelBoost/nextLevel'),
  ]).toEqual(['精良', '精良+1']);
  // Upgrades part 0 and selects part 1 straight after, before the waiting time below has passed.
  await tap(find('UIEquipQualityUp/down/btnBoost'));
  await tap(find('UIEquipQualityUp/down/equipBg/root/equip1'));
  await pass(POPPED);
  // The upgrade landed on part 0 although part 1 is selected. Level 1 of quality 2 is the "+1"
  // announced above.
  expect(APP.DATA.PetData.GetCharacterEquipByPart(0)).toMatchObject({ quality: 2, level: 1 });
  // Part 1 is bare, so the page shows its empty state and no button.
  expect([find('UIEquipQualityUp/nothing').active, find('UIEquipQualityUp/down/btnBoost').active]).toEqual([
    true,
    false,
  ]);
});

it('shows a red point for a possible quality upgrade until the player has opened it', async () => {
  await wear(1, 2);
  await wear(2, 2);
  game.give(things(item.crystal, 100));
  const { RedPointHelper } = APP.Helper;
  const key = 'equip_quality_up_red_lighted';
  // Marks only part 1, so that opening the page on part 0 clears nothing.
  RedPointHelper.EquipQualityUpFlag = { 1: true };
  await game.popUp('BIZEquipDevelop', 1);
  await pass(POPPED);
  await press('UIEquipDevelop/bottom/bg/tapRoot/tap0');
  // Leaving the page without having looked at the marked part must not store that it was seen.
  expect(APP.PlayerPrefsManager.GetInt(key, 0, true)).toBe(0);
  await press('UIEquipDevelop/bottom/bg/tapRoot/tap1');
  await press('UIEquipQualityUp/down/equipBg/root/equip1');
  // Selecting the part clears its mark at once, while the stored value follows when the view
  // closes.
  expect(RedPointHelper.EquipQualityUpFlag[1]).toBe(false);
  await press('UIEquipDevelop/bottom/bg/btnBack');
  expect(APP.PlayerPrefsManager.GetInt(key, 0, true)).toBe(1);
});

it('decomposes pieces selected by hand, or up to a grade and a quality', async () => {
  // Three pieces for the same part that differ only in quality: 1, 2 and 4.
  game.give(...[1, 2, 4].map((quality) => [0, equipOf(1, 1, quality), 1] as [number, number, number]));
  await game.popUp('BIZEquipDecompose');
  const cells = () =>
    find('UIEquipDecompose/bottom/list/view/content').children.filter(({ active }) => active);
  const gains = () =>
    find('UIEquipDecompose/getRoot/list/view/content')
      .children.filter(({ active }) => active)
      .map((cell) => Number(cell.getChild('num')!.getComponent(TextLook)!.text));
  // With nothing selected, the button must not send a request.
  await press('UIEquipDecompose/bottom/btnDecompose');
  expect([cells().length, gains(), timesAsked('C2S_SellItems')]).toEqual([3, [], 0]);

  await pass(2);
  // The best piece comes first, so this marks the one of quality 4 by hand.
  await tap(cells()[0]!);
  expect(gains()).toEqual([4]);
  // Gaining other goods keeps the selection.
  game.give(coins(5));
  await pass(0.1);
  expect(gains()).toEqual([4]);

  await press('UIEquipDecompose/bottom/qualityScreen');
  await press('UIEquipDecompose/bottom/qualityScreen/list/options/2');
  // The filter replaces the selection made by hand: qualities 1 and 2 are now marked and give 3
  // together, while the piece of quality 4 is left out.
  expect(gains()).toEqual([3]);
  const crystals = APP.DATA.ItemBag.GetCount(item.crystal);
  await press('UIEquipDecompose/bottom/btnDecompose');
  // Only the piece of quality 4 remains, the crystals grow by the 3 shown before, and the
  // selection is empty again.
  expect([
    APP.DATA.EquipmentBag.Array.map(({ quality }) => quality),
    APP.DATA.ItemBag.GetCount(item.crystal) - crystals,
    cells().length,
    gains(),
  ]).toEqual([[4], 3, 1, []]);
});

it('compares a piece with the worn one, and sends only one request to wear it', async () => {
  await wear(1, 1);
  // Quality 3 in the bag against quality 1 on the character, so both tones appear.
  game.give([0, equipOf(1, 1, 3), 1]);
  await pass(0);
  const [piece] = APP.DATA.EquipmentBag.Array;
  await game.popUp('BIZEquipCompare', piece);
  const attack = (side: string) => `UIEquipCompare/content/${side}/base/view/content/row/value`;
  const [worn, chosen] = [attack('curEquipRoot'), attack('curSelectRoot')];
  const { enough, lacking } = tonesFor(palette.text);
  // Each side is coloured against the other: 10 falls short of 16, and 16 exceeds 10.
  expect([textOf(worn), colorOf(worn), textOf(chosen), colorOf(chosen)]).toEqual([
    '10',
    lacking,
    '16',
    enough,
  ]);
  expect(find('UIEquipCompare/content/curSelectRoot/btnReplace/red').active).toBe(true);
  await tap(find('UIEquipCompare/content/curSelectRoot/btnReplace'));
  await pass(POPPED);
  // Once worn, the piece is no longer in the bag, which closes the pop-up without a further tap.
  expect([isThere('UIEquipCompare/content'), APP.DATA.PetData.GetCharacterEquipByPart(0)]).toMatchObject([
    false,
    { uniqueId: piece!.uniqueId },
  ]);
});
