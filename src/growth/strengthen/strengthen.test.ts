/*
 * Plays the upgrades through the real tabs: each test starts its own game, opens a hub, taps the
 * upgrade button and reads the labels. The first test also compares what a battle is given before
 * and after, so it covers the effect as well as the display.
 */
import { beforeEach, expect, it } from 'vitest';
import { item } from '../../../content/tables/ids.ts';
import { fightUser } from '../../../server/features/battle/fight-user.ts';
import { HomeGame, POPPED } from '../../../test/game/home-game.ts';
import { find, textOf } from '../../../test/game/on-screen.ts';
import { APP } from '../../core/app.ts';
import { pass, tap } from '../../engine/testing.ts';

/** Seconds until a toast or a success message has gone: it catches taps. */
const SAID = 2;
const SHOT = 10010;

let game: HomeGame;

const press = async (path: string) => {
  await tap(find(path));
  await pass(SAID);
};

beforeEach(async () => {
  game = await HomeGame.start({ level: 60 });
});

/** What the server sends at the start of the next battle. */
const inBattle = () => {
  const { pets = [], skillInfos = [] } = fightUser(game.player);
  return {
    wall: pets[0]?.attrs?.find(({ k }) => k === 'wallBlood')?.v ?? 0,
    shot: JSON.stringify(skillInfos.find(({ id }) => id === SHOT)),
  };
};

it('strengthens the wall and the weapon for the next battle', async () => {
  // Taken before any upgrade, because both later expectations are differences from it.
  const before = inBattle();
  game.give([0, item.brick, 5], [0, item.weaponWood, 10], [0, item.coins, 1_000_000]);
  await game.popUp('BIZWall');
  const button = 'content/mid/btnUp';
  await press(`UIWallUp/${button}`);
  expect(textOf('UIWallUp/content/up/level/text')).toBe('1级');
  await press(`UIWallUp/${button}`);
  // The second tap leaves the level at 1: what remains after the first upgrade must not buy
  // another.
  expect(APP.DATA.Wall.GetWallCurLv()).toBe(1);
  await press('UIWall/BottomBack/bg/CommonBack');

  await game.popUp('BIZWeapon');
  await press(`UIWeaponUpgrade/${button}`);
  // One level holds one base damage card, and the tab shows the card count times the card's
  // percentage: 1 × 5.
  expect(textOf('UIWeaponUpgrade/content/up/attrs/attr1/value')).toBe('+5%');

  const after = inBattle();
  expect(after.wall).toBe(before.wall + 50);
  // Both are JSON texts, so a change in any field of the shot counts.
  expect(after.shot).not.toBe(before.shot);
});

it('stops at the highest level', async () => {
  // Sets only the client's level. No row follows 100, so the tab has no next level.
  APP.DATA.Wall.UpdateWallLv(100);
  await game.popUp('BIZWall');
  expect(textOf('UIWallUp/content/mid/btnUp/label')).toBe('已满级');
  expect(find('UIWallUp/content/mid/costList').active).toBe(false);
  await tap(find('UIWallUp/content/mid/btnUp'));
  await pass(POPPED);
  expect(game.sent).not.toContainEqual(expect.objectContaining({ name: 'C2S_WallStren' }));
});
