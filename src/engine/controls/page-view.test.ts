/*
 * Checks that a PageView comes to rest on whole pages. A single test goes through drags, page
 * calls and an interrupted scroll, each step starting from the page where the last one stopped.
 */
import { afterEach, expect, it } from 'vitest';
import { clock } from '../clock/clock.ts';
import { drag } from '../input/testing.ts';
import { Node } from '../node/node.ts';
import { clearStage, stage } from '../node/scene.ts';
import { PageView } from './page-view.ts';

afterEach(clearStage);

it('stops at a whole page, the next one if it was dragged far or fast enough', () => {
  const node = new Node();
  node.setSize(300, 200);
  const content = new Node();
  content.setSize(0, 200);
  node.addChild(content);
  const page = new Node();
  page.setSize(300, 200);
  const view = node.addComponent(PageView);
  view.content = content;
  view.template = page;
  stage.addChild(node);
  view.numItems = 4;
  const changes: number[] = [];
  node.on('page-changed', (page: number) => changes.push(page));
  const rest = () => {
    clock.run(1);
    return [view.currentPage, view.offsetX];
  };

  // A turn needs more than 0.2 of the width 300, so 60. Forty units dragged slowly land short of
  // that, while the same forty dragged fast go beyond it by momentum.
  drag(node, -40, 0, 40);
  expect(rest()).toEqual([0, 0]);
  drag(node, -40, 0, 3);
  expect(rest()).toEqual([1, 300]);
  drag(node, -120, 0, 60);
  expect(rest()).toEqual([2, 600]);
  drag(node, 250, 0, 2);
  expect(rest()).toEqual([1, 300]);
  view.nextPage();
  view.nextPage();
  view.nextPage();
  expect(rest()).toEqual([3, 900]);
  view.skipPage(0);
  // Page 2 is missing between 1 and 3, since the event waits until the scroll has ended.
  expect([view.offsetX, changes]).toEqual([0, [1, 2, 1, 3, 0]]);
  view.nextPage();
  clock.run(0.1);
  drag(node, 0, 0, 1);
  expect(rest()).toEqual([1, 300]);
});
