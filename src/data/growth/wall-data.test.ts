/*
 * Checks how the wall's record is replaced, raised and removed, and when its next level is
 * affordable.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { item } from '../../../content/tables/ids.ts';
import { APP } from '../../core/app.ts';
import { startGame } from '../../start/testing.ts';

beforeAll(startGame);
beforeEach(() => APP.DATA.Clear());

test('a new level adds its attributes until the server sends the wall’s record', () => {
  const { Wall } = APP.DATA;
  // Without a wall, a new level is ignored.
  Wall.UpdateWallLv(1);
  expect([Wall.GetWallCurLv(), Wall.GetWallCurSkinId(), Wall.CanWallStrengh()]).toEqual([0, null, false]);
  Wall.SetData({ update: { id: item.wall, attrs: [{ k: '0_3', v: 450 }] } });
  expect([Wall.GetWallCurLv(), Wall.GetWallCurSkinId()]).toEqual([0, item.wall]);
  // The gains of level 10 are added to the 450 already there, which makes 500.
  Wall.UpdateWallLv(10);
  expect(Wall.Wall).toMatchObject({ lv: 10, attrs: { '0_3': 500, '0_2': 1 } });
  // A record replaces everything, so the attributes are gone if it has none.
  Wall.OpData({ update: [{ id: item.wall, lv: 9, skinId: 1901001 }] });
  expect(Wall.Wall).toEqual({ id: item.wall, lv: 9, skinId: 1901001, attrs: {} });
  // Another id leaves the wall alone.
  Wall.OpData({ del: [5] });
  expect(Wall.GetWallCurLv()).toBe(9);
  Wall.OpData({ del: [item.wall] });
  expect(Wall.Wall).toBeNull();
});

test('the wall can be strengthened if the player can pay for the next level', () => {
  const { Wall } = APP.DATA;
  APP.DATA.ItemBag.SetData({ items: [{ id: item.brick, num: 5 }] });
  const canAt = (lv: number) => {
    Wall.SetData({ update: { id: item.wall, lv } });
    return Wall.CanWallStrengh();
  };
  // At level 9, the next row exists, as the test above shows, so its price is what five bricks
  // can't cover.
  expect([0, 8, 9, 10, 100].map(canAt)).toEqual([true, true, false, false, false]);
});
