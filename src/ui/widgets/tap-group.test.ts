/*
 * Taps real tab bars on the stage and watches two things: the indices passed to `OnClick`, and the
 * label colours that show the selection. The bars come from the same `tabBar` helper that views
 * use.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { tabBar } from '../../../content/views/kit/tabs.ts';
import { placeChildren } from '../../../tools/content/place-children.ts';
import { instantiate } from '../../engine/assets/instantiate.ts';
import { stage } from '../../engine/node/scene.ts';
import { pass, resetEngine, tap } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import '../components.ts';
import { TapGroup } from './tap-group.ts';

/** The pictures are named by their addresses. */
async function open(texts: string[]): Promise<TapGroup> {
  const bar = instantiate(placeChildren(tabBar('tabs', texts, { tabWidth: 100 }), () => undefined));
  bar.setPosition(400, 600);
  stage.addChild(bar);
  await pass(0);
  return bar.getComponent(TapGroup)!;
}

/**
 * Reads the selection from what the player sees, not from `selected`.
 */
const colors = (tabs: TapGroup) =>
  tabs.items.map(({ node }) => node.getChild('label')!.getComponent(Label)!.color);
const [ON, OFF] = [0xffffff, 0xf8e5c5];

beforeEach(() => resetEngine());

it('selects a tapped tab and passes its index, even a second time', async () => {
  const tabs = await open(['a', 'b', 'c']);
  tabs.OnClick = vi.fn();
  tabs.SetTags(0);
  for (const place of [2, 2, 1]) await tap(tabs.items[place]!);
  // The first call comes from `SetTags`, the others from the three taps. The second tap on tab 2
  // counts as well.
  expect(vi.mocked(tabs.OnClick).mock.calls).toEqual([[0], [2], [2], [1]]);
  expect(colors(tabs)).toEqual([OFF, ON, OFF]);
  // The colours move to tab 0 while the number of calls stays at 4.
  tabs.SetShowIndex(0);
  expect([colors(tabs), vi.mocked(tabs.OnClick).mock.calls.length]).toEqual([[ON, OFF, OFF], 4]);
});

it('creates as many tabs as needed, side by side', async () => {
  const tabs = await open(['a']);
  tabs.OnClick = vi.fn();
  tabs.SetCount(3);
  await pass(0);
  // Tabs of 100 units in steps of 108 leave gaps of 8, centred on the bar.
  expect(tabs.items.map(({ node }) => node.x)).toEqual([-108, 0, 108]);
  // The last tab is a copy, so its tap arrives only because `SetCount` binds the buttons again.
  for (const place of [0, 2]) await tap(tabs.items[place]!);
  expect(vi.mocked(tabs.OnClick).mock.calls).toEqual([[0], [2]]);
  // Surplus tabs are hidden but stay in `items`, ready for a higher count.
  tabs.SetCount(1);
  expect(tabs.items.map(({ node }) => node.active)).toEqual([true, false, false]);
});
