/*
 * Builds small bundles in a temporary folder and examines them in three ways: loaded through the
 * engine, as files on disk, and through the view checks. `write` makes the bundle `ui` from
 * drawings and views, and each test calls it before reading anything. `target` is shared, but
 * replaced before each test, so no test sees another's files.
 */
import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type Drawing, draw } from '../../content/pictures/draw/drawing.ts';
import { component, node, nodeWith, sprite } from '../../content/views/kit/index.ts';
import type { ViewNode } from '../../content/views/kit/view-node.ts';
import { assets } from '../../src/engine/assets/assets.ts';
import { folderFiles } from '../../src/engine/platform/node-files.ts';
import { pass, resetEngine } from '../../src/engine/testing.ts';
import { BundleWriter } from './bundle-writer.ts';
import { checkNames, checkViews } from './check-views.ts';
import { KnownAssets } from './known-assets.ts';
import { addPictures } from './pages.ts';
import { placeChildren } from './place-children.ts';

let target: string;
beforeEach(() => {
  target = mkdtempSync(join(tmpdir(), 'content-'));
});
afterEach(() => rmSync(target, { recursive: true }));

/**
 * Has no gradient, so it lands on a page for flat colours. Without a density, pages use 2 pixels
 * per unit.
 */
const square = (size: number, density?: number): Drawing =>
  draw(size, size, `<rect width="${size}" height="${size}" fill="#f00"/>`, { density, slice: [4, 4, 4, 4] });

/**
 * Each call creates a new writer for the same folder, so a second call acts as a rebuild over the
 * first one's files.
 */
async function write(drawings: Record<string, Drawing>, views: Record<string, ViewNode> = {}): Promise<void> {
  const writer = new BundleWriter('ui', join(target, 'ui'));
  const named = Object.entries(drawings).map(([path, drawing]) => ({ path, drawing }));
  addPictures(writer, 'test', named);
  for (const [path, view] of Object.entries(views)) {
    writer.addPacked(
      'prefab',
      path,
      placeChildren({ ...view, name: path }, () => undefined),
    );
  }
  await writer.write();
}

it('pictures have the right position and size in their texture page', async () => {
  await write({ 'a/fine': square(50), 'a/soft': square(400, 0.5) });
  resetEngine(folderFiles(target));
  const loading = assets.loadFolder('ui:a', 'picture');
  await pass(0.1);
  const [fine, soft] = await loading;
  expect(fine).toMatchObject({ name: 'fine', width: 50, height: 50, slice: [4, 4, 4, 4] });
  // The last two numbers are the size in the page without margins: 50 at density 2 gives 100, and
  // 400 at 0.5 gives 200.
  expect(fine!.frame.slice(2)).toEqual([100, 100]);
  expect(soft!.frame.slice(2)).toEqual([200, 200]);
});

it('redraws a texture page only when a picture on it has changed, and deletes the old file', async () => {
  const pages = () => readdirSync(join(target, 'ui', 'pages'));
  await write({ a: square(50) });
  const [first] = pages();
  // Only a view is new, so the page must keep its file name.
  await write({ a: square(50) }, { view: node('') });
  expect(pages()).toEqual([first]);
  // A single page under a new name proves both the redrawing and the deletion.
  await write({ a: square(51) });
  expect(pages()).toHaveLength(1);
  expect(pages()).not.toEqual([first]);
});

it('reports errors in views', async () => {
  await write(
    { there: square(50) },
    {
      good: sprite('', 'ui:there'),
      lost: sprite('', 'ui:away'),
      tiny: nodeWith('', 'Button', { width: 100, height: 30 }),
      blind: node('', { with: [component('ProgressBar', { bar: { node: 'bar', component: 'Sprite' } })] }),
      'one/same': node(''),
      'two/same': node(''),
    },
  );
  const known = new KnownAssets(target);
  expect(checkNames(known)).toEqual(['views share the name same: ui:one/same, ui:two/same']);
  expect(await checkViews(known, target)).toEqual([
    'ui:lost: there is no ui:away',
    'ui:tiny: tiny is too small for a finger',
    expect.stringContaining('ui:blind: Error: "blind" refers to "bar"'),
  ]);
});

it("finds nodes by a path that begins with a view's name, also in views inside others", async () => {
  await write(
    { there: square(50) },
    {
      'bag/UIBag': { ...node('UIBag'), children: [node('tap1'), node('items')] },
      Slot: { ...node(''), children: [node('icon')] },
    },
  );
  const known = new KnownAssets(target);
  // `tap%s` fits the child `tap1`. `Slot3` is no child of `items`, so its digit is dropped and the
  // search goes on in the view `Slot`. `tap9` is neither child nor view, which gives false, while
  // the unknown view `UIShop` gives undefined.
  expect(
    ['UIBag/tap%s', 'UIBag/items/Slot3/icon', 'UIBag/tap9', 'UIShop/tap1'].map((path) => known.hasNode(path)),
  ).toEqual([true, true, false, undefined]);
});
