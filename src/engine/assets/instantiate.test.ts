/*
 * Checks that `instantiate` and `clone` build complete, independent trees from one small view. The
 * view has a panel on its root that refers to nodes further down, a picture and plain data, so
 * each kind of value that is copied, shared or redirected occurs in it. Components start only when
 * a test calls `runScene`, which lets the tests look at the tree before and after.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { Sprite } from '../look/sprite.ts';
import { Component } from '../node/component.ts';
import { Node } from '../node/node.ts';
import { registerComponent } from '../node/registry.ts';
import { runScene } from '../node/scene.ts';
import { resetEngine } from '../testing.ts';
import { clone, instantiate } from './instantiate.ts';
import type { NodeData } from './node-data.ts';

/**
 * Its `address` marks it as an asset, so copying shares this object; the tests compare it with
 * `toBe`.
 */
const PICTURE = {
  type: 'picture',
  name: 'leaf',
  address: 'common:leaf',
  page: 'p',
  frame: [0, 0, 8, 6],
} as const;

class Panel extends Component {
  /**
   * `clone` copies just the fields listed here, while `instantiate` sets whatever the view data
   * names.
   */
  static override readonly saved = ['title', 'marks', 'settings', 'whenLoaded'];
  title: Sprite | null = null;
  marks: { node: Node; text: string }[] = [];
  settings: Record<string, unknown> = {};
  whenLoaded: ((panel: Panel) => void) | null = null;
  override onLoad(): void {
    this.whenLoaded?.(this);
  }
}
registerComponent('test.Panel', Panel);

/**
 * The panel sits on the root, so its references to "head" and "head/title" name nodes that don't
 * exist yet when the panel is created.
 */
const VIEW: NodeData = {
  name: 'View',
  width: 300,
  anchorY: 0,
  components: [
    [
      'test.Panel',
      {
        title: { node: 'head/title', component: 'Sprite' },
        marks: [{ node: { node: 'head' }, text: 'a' }],
        settings: { picture: PICTURE, sizes: [1, 2] },
      },
    ],
  ],
  children: [
    {
      name: 'head',
      x: 5,
      active: false,
      opacity: 100,
      children: [{ name: 'title', components: [['Sprite', { isGrey: true, enabled: false }]] }],
    },
  ],
};

beforeEach(() => {
  resetEngine();
});

describe('instantiate', () => {
  it('builds the whole tree and resolves references before any component starts', () => {
    const node = instantiate(VIEW);
    const panel = node.getComponent(Panel)!;
    const title = node.find('head/title')!;
    const seen: unknown[] = [];
    // Set after `instantiate` has returned, and still called later: this shows that `onLoad` has
    // not run during the build.
    panel.whenLoaded = ({ title }) => seen.push(title?.isGrey);
    expect([node.width, node.anchorX, node.anchorY, node.find('head')!.opacity]).toEqual([300, 0.5, 0, 100]);
    expect(panel.title).toBe(title.getComponent(Sprite));
    expect(panel.title!.enabled).toBe(false);
    expect(panel.marks[0]!.node).toBe(node.getChild('head'));
    expect(panel.settings.picture).toBe(PICTURE);
    expect(seen).toEqual([]);
    runScene(node);
    expect(seen).toEqual([true]);
  });

  it('gives each instance its own lists and records', () => {
    const [a, b] = [instantiate(VIEW), instantiate(VIEW)].map((node) => node.getComponent(Panel)!);
    // Changes both a nested list and a list of records in the first instance. If either were
    // shared with the view data, the second instance would show the change.
    (a!.settings.sizes as number[]).push(3);
    a!.marks.length = 0;
    expect([b!.settings.sizes, b!.marks.length]).toEqual([[1, 2], 1]);
  });

  // The first case fails while the tree is built, the second when references are resolved. The
  // quotes are part of the expected message.
  it.each([
    [{ name: 'a', components: [['Nobody']] }, '"Nobody"'],
    [{ name: 'a', components: [['test.Panel', { title: { node: 'no/such' } }]] }, '"no/such"'],
  ] as [NodeData, string][])('names what a view lacks', (data, missing) => {
    expect(() => instantiate(data)).toThrow(missing);
  });
});

it('a clone refers to its own parts, and to the same outside nodes as the original', () => {
  const source = instantiate(VIEW);
  const outside = new Node('outside');
  const panel = source.getComponent(Panel)!;
  // Gives the panel one reference inside the tree and one outside, which the copy must treat
  // differently.
  panel.marks.push({ node: outside, text: 'b' });
  source.setPosition(7, 8);
  runScene(source);
  const copy = clone(source);
  const copied = copy.getComponent(Panel)!;
  expect([copy.parent, copy.x, copy.find('head')!.active]).toEqual([null, 7, false]);
  expect(copied.title).toBe(copy.find('head/title')!.getComponent(Sprite));
  expect([copied.title!.isGrey, copied.title!.enabled]).toEqual([true, false]);
  // "head" is swapped for its copy; `outside` was not copied with the tree, so it stays the same
  // node.
  expect(copied.marks.map((mark) => mark.node)).toEqual([copy.getChild('head'), outside]);
  expect(copied.marks).not.toBe(panel.marks);
  expect(copied.settings.picture).toBe(PICTURE);
});
