/*
 * Plays the card game's screens as a player would, and checks what a card's heart, gifts, skins
 * and pair leave behind. The hook starts a new game for each test. The test then hands out goods
 * through the server's own code, opens a screen and presses buttons by their paths in the scene.
 * Results are read on both sides: the server's records directly, the client's through `APP.DATA`
 * or the nodes on the screen. The waits in between are needed, because goods take a moment to
 * reach the client and screens take time to pop up.
 */
import { beforeEach, expect, test } from 'vitest';
import { chipOf, item, skinOf } from '../../content/card-game/tables/ids.ts';
import { cards, items, skins } from '../../server/card-game/belongings.ts';
import { gain } from '../../server/card-game/goods.ts';
import { profiles } from '../../server/card-game/player.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { pass } from '../../src/engine/testing.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { find, press, textOf } from '../game/on-screen.ts';
import { CardGame } from './card-game.ts';

const [FOX, OWL] = [91001, 91005];

let game: HomeGame;

beforeEach(async () => {
  game = await CardGame.start();
});

const give = async (goods: readonly (readonly [number, number])[]) => {
  game.world.act(() => gain(game.player, goods));
  await pass(0.2);
};
/**
 * Reads the server's record, not the client's bag. An item that is used up still has a record with
 * 0, but one that the player never had throws here.
 */
const held = (id: number) => items.of(game.player)[id]!.num;

test("an entry of a card's heart opens by its condition, and pieces replace missing items", async () => {
  await give([
    [FOX, 1],
    [chipOf(FOX), 30],
    [item.thankYouCard, 1],
  ]);
  game.world.act(() => {
    profiles.of(game.player).level = 10;
    cards.of(game.player)[FOX]!.upgrade = 1;
  });
  await pass(0.2);
  APP.BIZ.Active('BIZGirlFlow', FOX);
  await pass(POPPED);
  const entry = 'UIGirlFlow/content/sheet/RootDetailInfo/entries';
  // Entry 2 goes first because it must fail: the tip asks for the card's own core, and
  // `heartlevel` has to stay empty.
  await press(`${entry}/entry2/btnUp`);
  await game.until(() => APP.GUI.Search('UITips'));
  expect(textOf('UITips/Content/BG/MSGContent')).toContain('自己的核心');
  expect(cards.of(game.player)[FOX]!.heartlevel).toEqual([]);
  await press(`${entry}/entry1/btnUp`);
  await press('UICardAsk/content/btnYes');
  await pass(POPPED);
  expect(cards.of(game.player)[FOX]!.heartlevel).toEqual([{ key: 1, value: 1 }]);
  // The only thank-you card is spent, and 2 of the 30 pieces stand in for what is missing, which
  // leaves 28.
  expect([held(item.thankYouCard), held(chipOf(FOX))]).toEqual([0, 28]);
});

test("gifts raise a card's love up to the highest level, and unlock its stories", async () => {
  await give([
    [OWL, 1],
    [item.tulip, 9],
  ]);
  // The last argument chooses the tab of the card's home.
  APP.BIZ.Active('BIZCardHome', APP.DATA.CardBag.Array, OWL, 8);
  await pass(POPPED);
  const page = 'UICardHome/content/sheet/RootDetailInfo/TapGift';
  const diamonds = () => APP.DATA.ItemBag.GetCount(item.diamond);
  const before = diamonds();
  // This press comes before any gift, while the story is still locked. The difference of 0
  // diamonds below shows that it paid nothing.
  await press(`${page}/story/btnStory`);
  // Each press gives one tulip, so four presses leave 5 of the 9.
  for (let i = 0; i < 4; i++) await press(`${page}/well/gifts/gift0`);
  expect([held(item.tulip), cards.of(game.player)[OWL]!.lovelevel, diamonds() - before]).toEqual([5, 3, 0]);
  await press(`${page}/story/btnStory`);
  expect(textOf('UICardStory/content/sheet/words')).toContain('夜班');
  await press('UICardStory/content/btnSkip');
  // The story's 10 diamonds are counted from the start of the test, so a reward paid twice would
  // show here.
  expect([cards.of(game.player)[OWL]!.storyid, diamonds() - before]).toEqual([1, 10]);
});

test('a card can wear only skins that the player has', async () => {
  await give([[OWL, 1]]);
  const worn = () => skins.of(game.player).skin_ids;
  const sheet = 'UISkin/content/sheet/RootDetailInfo';
  APP.BIZ.Active('BIZSkin', 2, skinOf(OWL));
  await pass(POPPED);
  // The skin can be looked at without owning it, but wearing it must not reach the records.
  await press('UISkin/content/shelf/btnWear');
  expect(worn()).toEqual([]);
  APP.BIZ.Active('BIZCardGame');
  await give([[skinOf(OWL), 1]]);
  APP.BIZ.Active('BIZSkin', 2, skinOf(OWL));
  await pass(POPPED);
  await press('UISkin/content/shelf/btnWear');
  expect(worn()).toEqual([{ knight_baseid: OWL, skin_id: skinOf(OWL) }]);
  APP.BIZ.Active('BIZCardGame');
  await pass(POPPED);
  expect(find('UICardGame/content/middle/showcase/figure').children[0]!.children[0]!.name).toBe('rooster');
  APP.BIZ.Active('BIZSkin', 2, skinOf(OWL));
  await pass(POPPED);
  // The first entry of the list takes the skin off: the server then keeps no record for the card
  // at all.
  await press(find(`${sheet}/skins/view/content`).children[0]!);
  await press('UISkin/content/shelf/btnWear');
  expect(worn()).toEqual([]);
});

test("details of a card outside its home show the player's own talents, and its pair as active only in the team", async () => {
  const partner = 91024;
  await give([
    [FOX, 1],
    [partner, 1],
  ]);
  game.world.act(() => {
    cards.of(game.player)[FOX]!.upgrade = 1;
  });
  await pass(0.2);
  // Closes the pop-up after reading it, so that the next call builds it anew from the team as it
  // is then.
  const details = async () => {
    APP.BIZ.Additive('BIZPopCardDetails', FOX);
    await pass(POPPED);
    const page = find('UIPopCardDetails/content/RootInfo/TapCardInfoFull');
    const named = (name: string) => [...page.descendants()].filter((node) => node.name === name);
    const isPaired = named('state').map(({ active }) => active);
    const locks = named('lock').map(({ active }) => active);
    await press('UIPopCardDetails/content/btnClose');
    return { isPaired, locks };
  };
  // With `upgrade` at 1 the first of the four talents is open. The team has no influence on this,
  // so both calls expect the same locks.
  const locks = [false, true, true, true];
  expect(await details()).toEqual({ isPaired: [false], locks });
  APP.DATA.Team.SetBestLineUp();
  await pass(0.5);
  expect(await details()).toEqual({ isPaired: [true], locks });
});
