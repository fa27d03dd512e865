/*
 * Checks a slider by dragging its handle with touches, and a progress bar by the size or share
 * that its sprite gets. Both run on the same bar of 200 by 20, which spans x from 100 to 300 on
 * the stage.
 */
import { afterEach, expect, it } from 'vitest';
import { touches } from '../input/touches.ts';
import { Sprite } from '../look/sprite.ts';
import { Node } from '../node/node.ts';
import { clearStage, stage } from '../node/scene.ts';
import { ProgressBar } from './progress-bar.ts';
import { Slider } from './slider.ts';

afterEach(clearStage);

function bar(): Node {
  const node = new Node();
  node.setPosition(200, 100);
  node.setSize(200, 20);
  stage.addChild(node);
  return node;
}

it('follows the finger along the bar, and emits events only for that', () => {
  const node = bar();
  const handle = new Node();
  handle.setSize(40, 40);
  node.addChild(handle);
  const slider = node.addComponent(Slider);
  slider.handle = handle;
  // Listeners are attached to the handle only if it is set when the slider is enabled, so this
  // enables it again.
  node.active = false;
  node.active = true;
  const told: number[] = [];
  node.on('slide', (from: Slider) => told.push(from.progress));
  slider.progress = 1;
  expect(handle.x).toBe(100);
  // This point is beyond the bar but on the handle. The value stays limited to 1, so no event is
  // told.
  touches.start(1, 310, 100);
  touches.move(1, 250, 400);
  touches.move(1, 20, 100);
  touches.end(1, 20, 100);
  expect([told, handle.x]).toEqual([[0.75, 0], -100]);
});

// Each last column holds width, height and share. A progress of 7 counts as 1, and NaN as 0.
it.each([
  ['simple', 'horizontal', 0, 0.25, [50, 20, 1]],
  ['sliced', 'vertical', 80, 0.25, [200, 20, 1]],
  ['radial', 'horizontal', 0, 0.25, [200, 20, 0.25]],
  ['simple', 'horizontal', 0, 7, [200, 20, 1]],
  ['simple', 'horizontal', 0, 0 / 0, [0, 20, 1]],
] as const)('a %s bar, %s and %d long, shows %d', (mode, direction, totalLength, progress, look) => {
  const node = bar();
  const inner = new Node();
  inner.setSize(200, 20);
  node.addChild(inner);
  const sprite = inner.addComponent(Sprite);
  sprite.mode = mode;
  const progressBar = node.addComponent(ProgressBar);
  Object.assign(progressBar, { bar: sprite, direction, totalLength, progress });
  expect([inner.width, inner.height, sprite.share]).toEqual(look);
});
