/*
 * Checks the small components that change or fit a node: pictures and labels with states, the
 * outlined text that takes the place of a label, and the adapter for window sizes. Each test
 * builds its nodes by hand and compares plain values, so no game has to be started.
 */
import { beforeEach, expect, it } from 'vitest';
import { instantiate } from '../../engine/assets/instantiate.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { stage } from '../../engine/node/scene.ts';
import { screen } from '../../engine/platform/screen.ts';
import { resetEngine } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import '../components.ts';
import { clone } from '../../engine/assets/instantiate.ts';
import { ImageChange } from './image-change.ts';
import { RichTextWithOutline } from './rich-text-with-outline.ts';
import { TextChange } from './text-change.ts';
import { UIAdapter } from './ui-adapter.ts';

// The tests share one stage, and the last one resizes the window, so each starts from a fresh
// engine.
beforeEach(() => resetEngine());

it('changes what a state defines, and keeps the rest', () => {
  const node = instantiate({
    name: 'star',
    components: [
      ['Sprite'],
      ['Label', { hasOutline: true, outlineColor: 1 }],
      ['ImageChange', { colors: [1, 2] }],
    ],
  });
  const change = node.getComponent(ImageChange)!;
  // Only state 1 has a colour here. States 7 and -1 lie outside the list and must leave the 2 in
  // place.
  for (const state of [1, 7, -1]) change.ShowImage(state);
  expect(node.getComponent(Sprite)).toMatchObject({ color: 2, picture: null });

  const label = node.getComponent(Label)!;
  const text = node.addComponent(TextChange);
  // The outline has a colour for state 0 only. State 1 therefore changes the text to 4 but keeps
  // the outline at 1, and state 0 sets both.
  Object.assign(text, { text: label, colors: [3, 4], boarderColors: [5] });
  text.ChangeStatus(1);
  expect([label.color, label.outlineColor]).toEqual([4, 1]);
  text.ChangeStatus(0);
  expect([label.color, label.outlineColor]).toEqual([3, 5]);
});

it('replaces a label and looks like it', () => {
  const node = new Node();
  node.setSize(300, 40);
  const label = node.addComponent(Label);
  Object.assign(label, { overflow: 'shrink', fontSize: 30, color: 0xff0000, hasOutline: true, text: 'abc' });
  stage.addChild(node);
  const rich = node.addComponent(RichTextWithOutline);
  // The new component takes over the label's text, font size and width, and removes the label.
  expect(node.getComponent(Label)).toBeNull();
  expect([rich.orginString, rich.fontSize, rich.maxWidth]).toEqual(['abc', 30, 300]);
  expect(rich.text).toBe('<outline color=#000000 width=2><color=#ff0000>abc</color></outline>');
  const copy = clone(node).getComponent(RichTextWithOutline)!;
  // White text needs no colour tag and a width of 0 no outline tag, so the bare text remains.
  copy.mainColor = 0xffffff;
  copy.outlineWidth = 0;
  copy.forceUpdate();
  expect(copy.text).toBe('abc');
});

it.each([
  [{ width: 750, height: 1334 }, 1, [750, 1334, 0]],
  [{ width: 1500, height: 1334 }, 2, [1500, 1334, 0]],
  [
    { width: 750, height: 1668, insets: { top: 80, bottom: 40, left: 0, right: 0 } },
    1668 / 1334,
    [750, 1548, -20],
  ],
])('covers the window, and avoids its notch: %o', (window, scale, place) => {
  // In the last case the insets take 120 of 1668 units, which leaves 1548. The top loses 40 more
  // than the bottom, so the centre moves down by 20. The background ignores insets and takes the
  // larger ratio, 1668 / 1334.
  const [back, content] = (['Background', 'Content'] as const).map((adaptType) => {
    const node = new Node();
    node.setSize(750, 1334);
    Object.assign(node.addComponent(UIAdapter), { adaptType });
    stage.addChild(node);
    return node;
  });
  // Both nodes are on the stage already, so this also checks that they listen for the change.
  screen.resize(window);
  expect(back!.scaleX).toBeCloseTo(scale);
  expect([content!.width, content!.height, content!.y]).toEqual(place);
});
