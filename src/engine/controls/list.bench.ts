/*
 * Measures what a List costs per frame while a new row comes into view in each one. It scrolls a
 * list on the stage through 900 of its 1000 rows, stepping the clock as it goes. It returns the
 * number of cells created meanwhile, which must be 0, and the average time of a frame.
 */
import type { BenchRow } from '../../../tools/bench/row.ts';
import { clock } from '../clock/clock.ts';
import { Sprite } from '../look/sprite.ts';
import { Node } from '../node/node.ts';
import { clearStage, stage } from '../node/scene.ts';
import { Label } from '../text/label.ts';
import { Button } from './button.ts';
import { List } from './list.ts';

const ROWS = 1000;
const ROW_HEIGHT = 120;
/** The list scrolls by one row per frame, about as fast as a thumb can throw it. */
const FRAMES = 900;

/** A row like that of a mail list: background, four texts, four pictures and two buttons. */
function row(): Node {
  const cell = new Node('cell');
  cell.setSize(700, ROW_HEIGHT);
  cell.attach(new Sprite());
  for (let i = 0; i < 10; i++) {
    const part = new Node(`part${i}`);
    part.attach(i < 4 ? new Label() : new Sprite());
    if (i > 7) part.attach(new Button());
    cell.addChild(part);
  }
  return cell;
}

export default async function bench(): Promise<BenchRow[]> {
  const node = new Node('list');
  node.setSize(700, 1000);
  const content = new Node('content');
  content.width = 700;
  node.addChild(content);
  const list = node.addComponent(List);
  list.content = content;
  list.template = row();
  list.renderEvent = (cell, index) => {
    for (let i = 0; i < 4; i++) cell.children[i]!.getComponent(Label)!.text = `第${index}封邮件`;
  };
  stage.addChild(node);
  list.numItems = ROWS;
  list.scrollToOffset(0, 1);
  // Nine cells fill the window here, since row 8 starts at 960 of 1000. The template isn't a child
  // of the content, so a higher number later means that a cell wasn't reused.
  const cells = content.children.length;

  const before = performance.now();
  for (let frame = 0; frame < FRAMES; frame++) {
    list.scrollToOffset(0, frame * ROW_HEIGHT);
    clock.step(1 / 60);
  }
  const milliseconds = (performance.now() - before) / FRAMES;
  const made = content.children.length - cells;
  const last = `第${FRAMES - 1}封邮件`;
  // Proves that the list really moved, since one that stood still would create no cells either.
  // Row 899 is at the top in the last frame.
  const isAtEnd = content.children.some(({ children }) => children[0]!.getComponent(Label)!.text === last);
  clearStage();
  return [
    { name: `new cells while ${ROWS} rows scroll by`, value: String(made), pass: made === 0 && isAtEnd },
    { name: 'a frame of that, a new row in each', value: `${milliseconds.toFixed(3)} ms` },
  ];
}
