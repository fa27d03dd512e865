/*
 * Starts the game once, then checks what an item cell shows for different items and what it passes
 * to a tap. Each case creates cells through `show`, which puts them under a new parent on the
 * stage and waits, because pictures load after the call. `seen` and `pictures` then turn a cell
 * into plain arrays that can be compared.
 */
import { beforeAll, expect, it, vi } from 'vitest';
import { equipOf, gemOf, item, runeOf } from '../../../content/tables/ids.ts';
import { Node } from '../../engine/node/node.ts';
import { stage } from '../../engine/node/scene.ts';
import { pass, tap } from '../../engine/testing.ts';
import { startGame } from '../../start/testing.ts';
import { ShowItem } from '../toolbox/cells.ts';
import type { ItemUnit } from './item-unit.ts';

beforeAll(async () => {
  await startGame();
});

/** Names of the visible nodes in a cell. */
function seen({ node }: ItemUnit): string[] {
  // The order counts: `toEqual` compares arrays by position, so expected marks must be listed in
  // this order.
  const marks = ['num', 'gradeBg', 'levelBg', 'partBg', 'runeSlot', 'lock', 'select', 'effect'];
  return marks.filter((name) => node.getChild(name)!.active);
}

async function show(id: number, count?: number, onClick?: (id: number) => void): Promise<ItemUnit> {
  const parent = new Node();
  parent.setPosition(300, 300);
  stage.addChild(parent);
  const unit = ShowItem(parent, id, count, onClick);
  await pass(0.1);
  return unit;
}

/**
 * The tests pick by position: 0 is the icon, 1 the quality frame, 2 the gem's part, 3 the rune's
 * slot.
 */
const pictures = ({ ui }: ItemUnit) =>
  [ui.icon, ui.qualityBg, ui.partIcon, ui.runeSlot].map(({ picture }) => picture?.name);

it.each([
  [item.diamonds, 5, ['num']],
  [equipOf(4, 1, 3), 0, ['gradeBg']],
  [gemOf(1, 2, 5), 2, ['num', 'partBg']],
  [runeOf(1, 2, 3), 0, ['runeSlot']],
])('marks an item by its type: %i', async (id, count, marks) => {
  expect(seen(await show(id, count))).toEqual(marks);
});

it('shows the grade of an equipment, the part of a gem and the slot of a rune', async () => {
  expect((await show(equipOf(4, 1, 3))).ui.grade.text).toBe('4阶');
  expect(pictures(await show(gemOf(1, 2, 5)))[2]).toBe('2');
  expect(pictures(await show(runeOf(1, 2, 3)))[3]).toBe('lv2');
});

it('keeps nothing of the previous item when it is reused', async () => {
  const clicked = vi.fn();
  const unit = await show(gemOf(1, 2, 5), 0, clicked);
  unit.SetLock(true);
  // The red dot is switched by `enabled`, not by its node's `active`, so `seen` can't cover it and
  // it is checked separately below.
  unit.SetRedShow(true);
  // The first item's pictures are still loading when the second item is shown.
  unit.Show(runeOf(1, 2, 3), 1, clicked);
  unit.Show(item.diamonds, 7);
  await pass(0.1);
  // A new cell with the same item gives the expected pictures.
  const diamonds = await show(item.diamonds, 7);
  expect([seen(unit), pictures(unit).slice(0, 2)]).toEqual([['num'], pictures(diamonds).slice(0, 2)]);
  expect([unit.ui.num.text, unit.ui.redDot.enabled]).toEqual(['7', false]);
  await tap(unit.node);
  expect(clicked).not.toHaveBeenCalled();
});

it('passes the id of a tapped item, even of an unknown one', async () => {
  const clicked = vi.fn();
  const unit = await show(1, 0, clicked);
  await tap(unit.node);
  expect([clicked.mock.calls, pictures(unit)[0]]).toEqual([[[1]], '0']);
});
