/*
 * Plays through the skin screens in a home game with taps and simulated replies. One scenario runs
 * for each kind of skin, from locked to fully starred and taken off again, and compares the
 * captions, red points and stars on screen with the data. The other tests cover a skin without a
 * star and replies that arrive after the player has moved on.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { item } from '../../../content/tables/ids.ts';
import { HomeGame } from '../../../test/game/home-game.ts';
import { find, press, textOf } from '../../../test/game/on-screen.ts';
import { APP } from '../../core/app.ts';
import type { SkinCollection } from '../../data/growth/skin-collection.ts';
import { pass, tap } from '../../engine/testing.ts';
import { GetItemName, ImageChange } from '../../ui/index.ts';

/** Seconds until a toast or a success message has gone: it catches taps. */
const SAID = 2;

let game: HomeGame;

/**
 * Counts the stars under a node that show the second of their two pictures, so it checks what is
 * drawn and not the level in the data.
 */
const lit = (view: string, path: string) =>
  find(`${view}/${path}`).children.filter((star) => {
    const { image, sprites } = star.getComponent(ImageChange)!;
    return image?.picture === sprites[1];
  }).length;

beforeEach(async () => {
  game = await HomeGame.start({ level: 60 });
});
afterEach(() => {
  vi.restoreAllMocks();
});

interface Kind {
  screen: string;
  view: string;
  skin: number;
  skins(): SkinCollection;
  /**
   * Missing for a kind whose gallery has no star button; the scenario then skips the dialog.
   */
  starUp?: [view: string, material: number];
}

const KINDS: Kind[] = [
  {
    screen: 'BIZWallSkin',
    view: 'UIWallSkin',
    skin: item.wall + 1,
    skins: () => APP.DATA.Wall,
    starUp: ['UIWallStarUp', item.wallStar],
  },
  {
    screen: 'BIZWeaponSkin',
    view: 'UIWeaponSkin',
    skin: item.weapon + 1,
    skins: () => APP.DATA.WeaponSkinData,
    starUp: ['UIWeaponSkinUp', item.weaponStar],
  },
  {
    screen: 'BIZCoreSkinShow',
    view: 'UICoreSkinShow',
    skin: item.core + 1,
    skins: () => APP.DATA.Core,
    starUp: ['UICoreStarUp', item.coreStar],
  },
  { screen: 'BIZCostumeShow', view: 'UICostumeShow', skin: 905020, skins: () => APP.DATA.Skin },
];

it.each(KINDS)('$screen unlocks a skin, puts it on, gives it a star and takes it off', async (kind) => {
  const { screen, view, skin, skins, starUp } = kind;
  const button = 'content/mid/btnReplace';
  const caption = () => textOf(`${view}/${button}/Label`);
  const isMarked = () => find(`${view}/${button}/redDot`).active;
  await game.popUp(screen);
  await press(`${view}/${button}`);
  // Tapping a skin that isn't owned must send nothing: the gallery opens the item's details
  // instead of asking to unlock it.
  expect([caption(), game.sent.filter(({ name }) => name.includes('Skin'))]).toEqual(['解锁', []]);
  // A locked skin shows where players get it
  await press('UIItemDetail/content/btnClose');

  game.give([0, skin, 1]);
  await pass(SAID);
  // Owned but not yet active is the first reason for a red point.
  expect(isMarked()).toBe(true);
  await press(`${view}/${button}`);
  // The point stays on after unlocking, now because the gallery remembers the skin as fresh.
  // Unlocking also brought the first star.
  expect([caption(), isMarked(), lit(view, 'content/up/stars')]).toEqual(['装备', true, 1]);
  await pass(SAID);
  await press(`${view}/${button}`);
  // Putting the skin on removes it from the fresh ones, and the point goes out.
  expect([caption(), isMarked(), skins().GetIsSkinUsing(skin)]).toEqual(['卸下', false, true]);

  expect(find(`${view}/content/mid/btnStren`).active).toBe(starUp !== undefined);
  if (starUp) {
    const [dialog, material] = starUp;
    await press(`${view}/content/mid/btnStren`);
    await press(`${dialog}/content/btnUp`);
    // No material is there yet, so the dialog stops before its request and the star stays at 1.
    expect(skins().GetSkinStarLevel(skin)).toBe(1);
    await pass(SAID);
    // Four pieces have to last for the four steps of the loop, from star 2 to star 5.
    game.give([0, material, 4]);
    await pass(0.1);
    for (let star = 2; star <= 5; star++) {
      await press(`${dialog}/content/btnUp`);
      // Checks the dialog and the gallery behind it together: the second number is right only if
      // the dialog's callback has refreshed the gallery.
      expect([lit(dialog, 'content/starBoost/curStars'), lit(view, 'content/up/stars')]).toEqual([
        star,
        star,
      ]);
      await pass(SAID);
    }
    expect(textOf(`${dialog}/content/btnUp/Label`)).toBe('已满星');
    await press(`${dialog}/content/btnClose`);
  }

  await press(`${view}/${button}`);
  expect([caption(), skins().GetIsSkinUsing(skin)]).toEqual(['装备', false]);
});

it('gives the first star for free to an active skin without one', async () => {
  const skin = item.wall + 1;
  game.give([0, skin, 1]);
  await pass(0.1);
  // Sets the flag directly, because the normal unlock would bring the first star with it. The
  // dialog then starts from star 0 and offers star 1, which has no price.
  Object.assign(APP.DATA.Wall.GetIsHasSkin(skin)!, { active: true });
  await game.popUp('BIZWallStarUp', { id: skin });
  expect(find('UIWallStarUp/content/costRoot').active).toBe(false);
  expect(textOf('UIWallStarUp/content/btnUp/Label')).toBe('改装');
});

it("the wall's other tabs show a skin whose reply comes late", async () => {
  const skin = item.wall + 1;
  game.give([0, skin, 1]);
  await game.popUp('BIZWall', 1);
  await press('UIWallSkin/content/mid/btnReplace');
  await pass(SAID);
  // Holds the reply back, so that the tab can be changed between the tap and its answer.
  game.delay = 1;
  await tap(find('UIWallSkin/content/mid/btnReplace'));
  await tap(find('UIWall/BottomBack/bg/tapRoot/BottomTap0'));
  // Still within the delay of 1, so the name read next is the one from before the reply; the
  // further wait below goes past it.
  await pass(0.5);
  const name = () => textOf('UIWallUp/content/up/nameBg/wallName');
  const before = name();
  await pass(1);
  expect([before === name(), name()]).toEqual([false, GetItemName(skin)]);
});

it('accepts a reply after the player has left the screen', async () => {
  const skin = item.wall + 1;
  const praise = vi.spyOn(APP.Tips, 'DevelopFeedback');
  game.give([0, skin, 1]);
  await game.popUp('BIZWallSkin');
  // Not awaited, so that the screen closes while the tap is still under way.
  const tapped = tap(find('UIWallSkin/content/mid/btnReplace'));
  APP.BIZ.Focus!.CloseBranch('BIZWallSkin');
  await tapped;
  await pass(1);
  // The data must take the reply even without its screen, but no message may appear over whatever
  // the player sees now.
  expect([APP.DATA.Wall.GetIsSkinActive(skin), praise.mock.calls]).toEqual([true, []]);
});
