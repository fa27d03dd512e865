/*
 * Runs the same checks against the wall, core, weapon and costume skins. A table of adapters evens
 * out the different names and message shapes with which each class loads and changes its skins.
 * The game starts once, and the player's data are cleared before each test because all tests share
 * the same collections.
 */
import { beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { startGame } from '../../start/testing.ts';
import type { SkinCollection } from './skin-collection.ts';

/**
 * A skin as the messages describe it. Only 1 in `ac` counts as active and only 1 in `on` as worn,
 * so a record with nothing but an id is an owned, inactive skin.
 */
interface Wire {
  id: number;
  star?: number;
  on?: number;
  ac?: number;
}

interface Kind {
  name: string;
  skin: number;
  /** Item that pays for a star instead of a copy of the skin. */
  material: number;
  /**
   * A function, because the table is built while the module loads, before `startGame` has run.
   */
  of(): SkinCollection;
  /**
   * Replaces the whole collection, whereas `change` alters single skins and triggers the red point
   * event.
   */
  load(skins: Wire[]): void;
  change(changes: { update?: Wire[]; del?: number[] }): void;
}

const KINDS: Kind[] = [
  {
    name: 'wall',
    skin: 1901001,
    material: 3012014,
    of: () => APP.DATA.Wall,
    // `SetData` of a wall takes the wall's own record, so its skins have a separate method.
    load: (update) => APP.DATA.Wall.SetSkinData({ update }),
    change: (changes) => APP.DATA.Wall.OpSkinData(changes),
  },
  {
    name: 'core',
    skin: 2001001,
    material: 3012016,
    of: () => APP.DATA.Core,
    load: (update) => APP.DATA.Core.SetSkinData({ update }),
    change: (changes) => APP.DATA.Core.OpSkinData(changes),
  },
  {
    name: 'weapon',
    skin: 4000001,
    material: 3012003,
    of: () => APP.DATA.WeaponSkinData,
    load: (weaponSkins) => APP.DATA.WeaponSkinData.SetData({ weaponSkins }),
    change: (changes) => APP.DATA.WeaponSkinData.OpData(changes),
  },
  {
    name: 'costume',
    skin: 905020,
    material: 3012006,
    of: () => APP.DATA.Skin,
    load: (petSkins) => APP.DATA.Skin.SetData({ petSkins }),
    change: (changes) => APP.DATA.Skin.OpData(changes),
  },
];

beforeAll(startGame);
beforeEach(() => APP.DATA.Clear());

describe.each(KINDS)('$name skins', ({ name, skin, material, of, load, change }) => {
  const active = { id: skin, ac: 1, star: 1 };

  test('getters work before the skins have loaded, and after a sign-out', () => {
    const answers = () => [
      of().GetIsHasSkin(skin),
      of().GetIsSkinUsing(skin),
      of().GetIsSkinActive(skin),
      of().GetSkinStarLevel(skin),
      of().CanSkinActive(),
      of().CanSkinStarUp(),
      of().SkillNoticeRed,
    ];
    const nothing = [null, false, false, 0, false, false, false];
    expect(answers()).toEqual(nothing);
    // The skin arrives inactive and is activated afterwards. This can set `SkillNoticeRed`, so
    // that `Clear` has something to reset.
    load([{ id: skin }]);
    change({ update: [{ ...active, on: 1 }] });
    expect(answers()).not.toEqual(nothing);
    of().Clear();
    expect(answers()).toEqual(nothing);
  });

  test('a changed skin stays the same object, and activating one with a skill lights the red point', () => {
    const heard = vi.fn();
    EventManager.AddListener(EventType.OnNeedCheckRedPoint, heard);
    load([{ id: skin }]);
    // Taken before the change: `put` writes into the object already held, so this reference must
    // show the new star too.
    const held = of().GetIsHasSkin(skin);
    // Loading triggers no event, only changes do.
    expect([of().CanSkinActive(), heard.mock.calls.length]).toEqual([true, 0]);
    change({ update: [active] });
    expect(held).toMatchObject({ id: skin, star: 1, active: true, isOn: false, cfg: { id: skin } });
    // The weapon skin is the exception: its activation is expected to leave the notice off, as for
    // a skin without attributes in its table row.
    expect([of().SkillNoticeRed, of().CanSkinActive()]).toEqual([name !== 'weapon', false]);
    // Nobody owns skin 1, and deleting it does no harm. Two calls of `change` make two events,
    // however many skins they contain.
    change({ del: [skin, 1] });
    expect([of().GetIsHasSkin(skin), heard.mock.calls.length]).toEqual([null, 2]);
    EventManager.RemoveListener(EventType.OnNeedCheckRedPoint, heard);
  });

  test('a skin that arrives active, or is sent again, does not light the red point', () => {
    change({ update: [active] });
    // The notice needs a skin that was held and inactive. The first message finds none held, the
    // second finds it already active.
    change({ update: [{ ...active, star: 2 }] });
    expect(of().SkillNoticeRed).toBe(false);
  });

  test('either of two prices pays for a star, up to the fifth', () => {
    load([active]);
    expect(of().GetSkinCanStarUp(skin)).toBe(false);
    APP.DATA.ItemBag.SetData({ items: [{ id: skin, num: 1 }] });
    expect(of().CanSkinStarUp()).toBe(true);
    APP.DATA.ItemBag.SetData({ items: [{ id: material, num: 1 }] });
    expect(of().CanSkinStarUp()).toBe(true);
    // The material is still there, but star 5 would need a row for level 6.
    load([{ ...active, star: 5 }]);
    expect(of().CanSkinStarUp()).toBe(false);
    // Without `ac` the skin is inactive, which rules out a star before any price is checked.
    load([{ id: skin, star: 1 }]);
    expect(of().CanSkinStarUp()).toBe(false);
  });

  test('a skin without a table row is skipped', () => {
    const said = vi.spyOn(console, 'error').mockImplementation(() => {});
    // The unknown id comes first to show that the records after it still load. It is reported
    // once.
    load([{ id: 77 }, active]);
    expect([of().GetIsHasSkin(77), of().GetIsSkinActive(skin), said.mock.calls.length]).toEqual([
      null,
      true,
      1,
    ]);
    said.mockRestore();
  });
});

test('if the server sends no star, only costumes have one', () => {
  // The expected stars follow the order of `KINDS`, with costumes last. Only their class passes 1
  // as the first star.
  for (const { skin, load } of KINDS) load([{ id: skin, ac: 1 }]);
  expect(KINDS.map(({ skin, of }) => of().GetSkinStarLevel(skin))).toEqual([0, 0, 0, 1]);
});
