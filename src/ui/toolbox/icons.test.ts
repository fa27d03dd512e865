/*
 * Checks which picture ends up in a sprite when the icon functions run against the game's real
 * tables and assets. Most cases go through `shown`, which hands fresh sprites to a function, waits
 * and reads back the picture paths. The tables give ids of items, of things without a picture and
 * of unknown things, so that the fallbacks are covered too.
 */
import { beforeAll, expect, it, vi } from 'vitest';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { DevelopType } from '../../core/enums/game.ts';
import type { Picture } from '../../engine/assets/asset.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { pass } from '../../engine/testing.ts';
import { startGame } from '../../start/testing.ts';
import {
  GetActivityIcon,
  GetDevelopFeedbackTex$,
  GetEnemyHeadIcon,
  GetFrameIcon,
  GetGemMiniIcon$,
  GetItemIcon$,
  GetSkillIcon$,
} from './icons.ts';

const NINJA = 101010;
const UNKNOWN = 'Textures/ItemIcon/0';

beforeAll(startGame);

const sprite = () => new Node().addComponent(Sprite);
/**
 * Only the prefix of the default bundle is cut off, so a picture from another bundle keeps its
 * own, as in "common:icon/gem".
 */
const path = (picture?: Picture | null) => picture?.address.replace('resources:', '') ?? null;
const itemOf = (type: number) => ResTablesConfig.Ins.getItemsByType(type)[0]!;

/**
 * Functions that need one sprite ignore the second, whose path then stays null.
 */
async function shown(show: (target: Sprite, other: Sprite) => unknown): Promise<(string | null)[]> {
  const sprites = [sprite(), sprite()] as const;
  show(...sprites);
  await pass(0.1);
  return sprites.map(({ picture }) => path(picture));
}

// Items found by type are wrapped in functions, because this table is built before `beforeAll` has
// started the game.
it.each([
  ['an id as a text', `${NINJA}`, 'Textures/ItemIcon/101010'],
  ['equipment', () => itemOf(37).id, 'Textures/EquipIcon/'],
  ['a gem', () => itemOf(10), 'Textures/GemIcon/'],
  ['a rune', () => itemOf(11).id, 'Textures/GemIcon/'],
  ['what lies in another bundle', () => ({ ...itemOf(37), icon: 'common:icon/gem' }), 'common:icon/gem'],
  ['no item', 5, UNKNOWN],
])('shows %s', async (_, item, expected) => {
  const [icon, frame] = await shown((a, b) =>
    GetItemIcon$(typeof item === 'function' ? item() : item, null, a, b),
  );
  expect(icon).toContain(expected);
  // Id 5 has no row, so no frame is requested and the second sprite stays empty.
  expect(frame).toEqual(item === 5 ? null : expect.stringMatching(/^Quality\/pic_Qualitybox_\d$/));
});

// The mocked quality 6 must win over the one in the item's row.
it('frames a partner in its present quality', async () => {
  const known = vi.spyOn(APP.DATA.PetData, 'GetPetQuality').mockReturnValue({ qu: 6, quLv: 0 });
  expect((await shown((a, b) => GetItemIcon$(NINJA, null, a, b)))[1]).toBe('Quality/pic_Qualitybox_6');
  known.mockRestore();
});

// Head 999999 falls back to its item icon; activity 12345 has no item either and ends at the
// general placeholder.
it.each([
  ['a head', GetEnemyHeadIcon, NINJA, 'Textures/HeadIcon/101010'],
  ['a head without a picture of its own', GetEnemyHeadIcon, 999999, 'Textures/ItemIcon/999999'],
  ['a frame', GetFrameIcon, 4800000, 'Textures/FrameIcon/4800000'],
  ['no frame', GetFrameIcon, 5, null],
  ['an activity', GetActivityIcon, 1, 'Textures/ActivityIcon/1'],
  ['an unknown activity', GetActivityIcon, 12345, UNKNOWN],
  ['no skill', GetSkillIcon$, 5, null],
  ['praise', GetDevelopFeedbackTex$, DevelopType.StrenghUp, 'Textures/Text/develop_qhcg'],
])('finds %s', async (_, get, id, expected) => {
  expect((await shown((target) => get(id, target)))[0]).toBe(expected);
});

// Both ids lead to picture 0, but only 5 is logged, since 0 means an empty slot.
it('shows an empty gem slot', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const empty = 'Textures/GemIcon/MiniIcon/pic_setgems_0';
  expect((await shown((target) => GetGemMiniIcon$(target, 0)))[0]).toBe(empty);
  expect(log).not.toHaveBeenCalled();
  expect((await shown((target) => GetGemMiniIcon$(target, 5)))[0]).toBe(empty);
  expect(log).toHaveBeenCalledOnce();
  log.mockRestore();
});

// Both loads start before either is awaited, and the second request must decide the picture.
it('shows the latest picture in a reused cell', async () => {
  const cell = sprite();
  GetItemIcon$(5, null, cell);
  GetItemIcon$(NINJA, null, cell);
  await pass(0.2);
  expect(path(cell.picture)).toBe('Textures/ItemIcon/101010');
});
