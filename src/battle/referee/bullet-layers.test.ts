/*
 * Adds bullets with mixed levels and reads them back in tree order, which is the order of drawing
 * from back to front.
 */
import { expect, test } from 'vitest';
import { Node } from '../../engine/node/node.ts';
import { Bullet } from '../bullets/bullet.ts';
import { openField, tabelOf } from '../bullets/testing.ts';
import { BulletLayers } from './bullet-layers.ts';

test('bullets are drawn by their layer level, then by age', async () => {
  await openField();
  const view = new Node();
  for (const name of ['bulletSceneGround', 'bulletSceneTank', 'bulletScene']) view.addChild(new Node(name));
  const layers = new BulletLayers(view);
  const levels = [110, 100, 50, 120, 100, 10, 999];
  const bullets = levels.map((layerLevel) => new Bullet(tabelOf({ layerLevel })));
  for (const bullet of bullets) layers.add(bullet);
  const seen = [...view.descendants()].filter((node) => node instanceof Bullet);
  // Bullets 1 and 4 share level 100 and keep their order of adding, behind level 110 although that
  // was opened first.
  expect(seen.map((bullet) => bullets.indexOf(bullet))).toEqual([5, 2, 1, 4, 0, 3, 6]);
});
