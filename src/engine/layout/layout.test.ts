/*
 * Builds small trees in a scene of 750 by 1334 and compares the sizes and positions that `Layout`
 * and `Widget` give to nodes. Layouts are updated either directly with `updateLayout` or through
 * `clock.step(0)`, which runs the queued updates without letting time pass. Widgets are checked
 * without a step, since they follow changes of size at once. Positions are relative to the
 * parent's anchor, which is in the middle unless a test moves it.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { clock } from '../clock/clock.ts';
import { Node } from '../node/node.ts';
import { clearStage, runScene } from '../node/scene.ts';
import { Label } from '../text/label.ts';
import { Layout } from './layout.ts';
import { Widget } from './widget.ts';

let scene: Node;
beforeEach(() => {
  scene = new Node('scene');
  scene.setSize(750, 1334);
  runScene(scene);
});
afterEach(clearStage);

function box(parent: Node, width: number, height: number): Node {
  const node = new Node();
  node.setSize(width, height);
  parent.addChild(node);
  return node;
}

/**
 * The options are set after the component has been added. That is early enough, because enabling a
 * layout only queues its update.
 */
function layout(parent: Node, width: number, height: number, options: Partial<Layout>): Layout {
  return Object.assign(box(parent, width, height).addComponent(Layout), options);
}

const places = (node: Node) => node.children.map((child) => [child.x, child.y]);

describe('a layout', () => {
  it('places children in a row and adopts their length', () => {
    const row = layout(scene, 0, 40, { resize: 'container', spacingX: 10, paddingLeft: 5, paddingRight: 15 });
    const children = [box(row.node, 20, 20), box(row.node, 30, 40), box(row.node, 40, 20)];
    children[1]!.active = false;
    children[2]!.setAnchor(0, 0.5);
    row.updateLayout();
    // The inactive child counts neither with its width nor with a gap: 20 + 10 + 40, plus 5 and 15
    // of padding, is 90.
    expect(row.node.width).toBe(90);
    // The row starts at 5 - 45 = -40. The first child has its anchor in its middle, 10 further on;
    // the last one has it on its left edge, at -40 + 20 + 10 = -10.
    expect([children[0]!.x, children[2]!.x]).toEqual([-30, -10]);
  });

  it('fills the rows of a grid from the top left', () => {
    const grid = layout(scene, 100, 0, { kind: 'grid', resize: 'container', spacingX: 10, spacingY: 5 });
    grid.node.setAnchor(0, 1);
    for (let i = 0; i < 5; i++) box(grid.node, 40, 20);
    grid.updateLayout();
    // Two children and a gap take 90 of the 100 units and a third doesn't fit, so there are three
    // rows: 3 * 20 + 2 * 5 = 70.
    expect(grid.node.height).toBe(70);
    // The widest row leaves 10 units free, half of them on the left, so the first middle is at 5 +
    // 20 = 25. The last child stays in that column instead of being centred in its row.
    expect(places(grid.node)).toEqual([
      [25, -10],
      [75, -10],
      [25, -35],
      [75, -35],
      [25, -60],
    ]);
  });

  it('divides its length among the children', () => {
    const row = layout(scene, 100, 40, { resize: 'children', spacingX: 5 });
    const tabs = [box(row.node, 1, 40), box(row.node, 1, 40), box(row.node, 1, 40)];
    row.updateLayout();
    // Two gaps of 5 are taken off first: (100 - 10) / 3 = 30.
    expect(tabs.map((tab) => tab.width)).toEqual([30, 30, 30]);
    expect(places(row.node)).toEqual([
      [-35, 0],
      [0, 0],
      [35, 0],
    ]);
  });

  it('updates with its children before the frame is drawn, as do outer layouts', () => {
    const outer = layout(scene, 100, 0, { kind: 'vertical', resize: 'container' });
    const inner = layout(outer.node, 100, 0, { kind: 'vertical', resize: 'container' });
    const label = box(inner.node, 0, 0).addComponent(Label);
    label.fontSize = 20;
    label.text = '冰\n霜';
    const other = box(inner.node, 10, 30);
    clock.step(0);
    // The two lines of text take 50 and the other box 30. With one line, the text takes 25.
    expect(outer.node.height).toBe(80);
    // Only the inner layout is queued by this change. Its new height then queues the outer one,
    // which is updated in a further round of the same step.
    label.text = '冰';
    clock.step(0);
    expect(outer.node.height).toBe(55);
    other.destroy();
    clock.step(0);
    expect(outer.node.height).toBe(25);
    label.node.active = false;
    clock.step(0);
    expect(outer.node.height).toBe(0);
  });

  it('skips children with a widget', () => {
    const column = layout(scene, 100, 0, { kind: 'vertical', resize: 'container' });
    const head = box(column.node, 60, 20);
    // A negative distance puts the head 5 units above the column's upper edge. At a height of 200
    // that edge is at 100, so the head's middle is at 105 - 10 = 95.
    Object.assign(head.addComponent(Widget), { top: -5 });
    const body = box(column.node, 60, 100);
    clock.step(0);
    body.height = 200;
    clock.step(0);
    expect([column.node.height, body.y, head.y]).toEqual([200, 0, 95]);
  });

  it('updates when it is enabled later', () => {
    const column = layout(scene, 100, 0, { kind: 'vertical', resize: 'container' });
    column.enabled = false;
    box(column.node, 10, 30);
    clock.step(0);
    expect(column.node.height).toBe(0);
    // While disabled, the layout had no listeners and missed the new child, so enabling it has to
    // queue an update.
    column.enabled = true;
    clock.step(0);
    expect(column.node.height).toBe(30);
  });
});

describe('a widget', () => {
  it('stretches its node and follows the parent', () => {
    const node = new Node();
    Object.assign(node.addComponent(Widget), { left: 10, right: '20%', bottom: 50 });
    node.setSize(100, 100);
    scene.addChild(node);
    // The right margin is 20% of 750, which is 150, so the width is 750 - 10 - 150 = 590 and the
    // middle is at -375 + 10 + 295 = -70. Only one vertical edge is set, so the height stays 100.
    expect([node.width, node.height, node.x, node.y]).toEqual([590, 100, -70, -567]);
    scene.setSize(1000, 1500);
    expect([node.width, node.height, node.x, node.y]).toEqual([790, 100, -95, -650]);
  });

  it("keeps the node's edge in place when the node grows", () => {
    const label = box(scene, 0, 0).addComponent(Label);
    Object.assign(label.node.addComponent(Widget), { right: 10, centerY: 0 }).updateAlignment();
    label.fontSize = 20;
    label.text = '冰霜巨人';
    // The scene's right edge is at 375, and 10 units of margin leave 365 for any length of text.
    expect(label.node.x + label.node.width / 2).toBe(365);
    label.text = '冰';
    expect(label.node.x + label.node.width / 2).toBe(365);
  });

  it('holds its place if its new size changes the parent', () => {
    const panel = box(scene, 100, 300);
    const node = box(panel, 100, 100);
    Object.assign(node.addComponent(Widget), { top: 40, bottom: 20 });
    // The parent shrinks while the widget is still aligning its node, so the height first
    // computed, 300 - 60 = 240, is out of date. The result has to fit the new parent: 200 - 60 =
    // 140.
    node.on('size-changed', () => panel.setSize(100, 200));
    node.getComponent(Widget)!.updateAlignment();
    expect([node.height, node.y]).toEqual([140, -10]);
  });

  it('stops following the old parent', () => {
    const first = box(scene, 100, 100);
    const node = box(first, 10, 10);
    Object.assign(node.addComponent(Widget), { left: 0, right: 0 }).updateAlignment();
    node.setParent(box(scene, 300, 100));
    expect(node.width).toBe(300);
    // The test adds no listener to `first` itself, so one found here would be left over from the
    // widget.
    expect(first.hasListener('size-changed')).toBe(false);
  });
});
