/*
 * Follows one node through four window heights and checks its distance from the top, its scale and
 * its opacity.
 */
import { afterEach, expect, it } from 'vitest';
import { component } from '../../../content/views/kit/component.ts';
import { sprite } from '../../../content/views/kit/index.ts';
import { placeChildren } from '../../../tools/content/place-children.ts';
import { instantiate } from '../../engine/assets/instantiate.ts';
import { Node } from '../../engine/node/node.ts';
import { runScene } from '../../engine/node/scene.ts';
import { screen } from '../../engine/platform/screen.ts';
import { resetEngine } from '../../engine/testing.ts';
import '../components.ts';

afterEach(() => screen.resize({ width: 750, height: 1334 }));

const insets = { left: 0, right: 0, top: 88, bottom: 60 };

it('moves and grows a node by the free height, also when the window changes', () => {
  resetEngine();
  const tall = component('TallPlace', { top: 300, scale: 1.2, isTallOnly: true });
  const view = sprite('disc', null, { width: 100, height: 100, hold: { top: 100 }, with: [tall] });
  const scene = new Node('scene');
  scene.setSize(750, 1334);
  runScene(scene);
  const disc = instantiate(placeChildren(view, () => ({ width: 1, height: 1 })));
  scene.addChild(disc);
  // Turns `y`, measured from the centre of the scene, back into a distance from the top: half the
  // scene minus half the node's height of 100.
  const look = () => [1334 / 2 - 50 - disc.y, Number(disc.scaleX.toFixed(2)), disc.opacity];
  const short = [100, 1, 0];
  expect(look()).toEqual(short);
  screen.resize({ width: 750, height: 1624 });
  expect(look()).toEqual([300, 1.2, 255]);
  // The insets leave 1627 - 148 = 1479 units, 145 of the 290 between short and tall. Half the way
  // gives 200 and 1.1.
  screen.resize({ width: 750, height: 1627, insets });
  expect(look()).toEqual([200, 1.1, 255]);
  // Only 66 of 290 units are free, a share of 0.23. Below 0.3 the node returns to its drawn look.
  screen.resize({ width: 750, height: 1400 });
  expect(look()).toEqual(short);
});
