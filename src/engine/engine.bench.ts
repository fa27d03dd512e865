/*
 * Measures the engine without a display: a frame of a crowded battle, the creation of a view from
 * its data, and what stays behind after many views were opened and closed. The first two take the
 * median of many runs and pass only below a limit in milliseconds, and only if the work was really
 * done. The third counts leftovers instead of time. They share one clock and one stage, so they
 * run one after another, and the battle removes its handler and scene before the next begins.
 */
import { collectGarbage } from '../../tools/bench/collect-garbage.ts';
import type { BenchRow } from '../../tools/bench/row.ts';
import type { Figure, FigurePart, Picture } from './assets/asset.ts';
import { instantiate } from './assets/instantiate.ts';
import type { NodeData } from './assets/node-data.ts';
import { clock } from './clock/clock.ts';
import { countTimers } from './clock/scheduler.ts';
import { countTweens, tween } from './clock/tween.ts';
import { Skeleton } from './motion/skeleton.ts';
import { Node } from './node/node.ts';
import { runScene, stage } from './node/scene.ts';
import { pass, resetEngine } from './testing.ts';
import { Label } from './text/label.ts';

const FIGURES = 300;
const BULLETS = 600;
const NUMBERS = 100;
/**
 * Must be a multiple of 5, because each row of the view has five nodes: the row, its icon, title
 * and button, and the button's text.
 */
const VIEW_NODES = 200;
const VIEWS = 1000;

const PICTURE: Picture = {
  type: 'picture',
  name: 'leaf',
  address: 'common:leaf',
  page: 'common/page.png',
  frame: [0, 0, 40, 40],
  width: 40,
  height: 40,
};

export default async function bench(): Promise<BenchRow[]> {
  resetEngine();
  return [battleFrame(), instantiateView(), await openAndClose()];
}

/** `isDone` is false if the measured code hasn't done its work: then it is fast for a wrong reason. */
function row(name: string, milliseconds: number, limit: number, isDone: boolean): BenchRow {
  const value = isDone ? `${milliseconds.toFixed(3)} ms (under ${limit})` : 'it did nothing';
  return { name, value, pass: isDone && milliseconds < limit };
}

/** The median ignores runs that other processes have slowed down. */
function median(times: number, run: () => void): number {
  const taken = Array.from({ length: times }, () => {
    const begun = performance.now();
    run();
    return performance.now() - begun;
  });
  // The comparison function is needed, because `sort` would otherwise order numbers as text. With
  // 600 runs this picks index 300, the upper of the two in the middle.
  return taken.sort((a, b) => a - b)[times >> 1]!;
}

function battleFrame(): BenchRow {
  const scene = new Node('battle');
  runScene(scene);
  const figures = nodes(scene, FIGURES);
  for (const [i, node] of figures.entries()) {
    const skeleton = node.addComponent(Skeleton);
    skeleton.figure = FIGURE;
    // Every third figure starts with an attack that doesn't loop, and walks on when it completes.
    // Without this it would have no animation left for the measured frames.
    skeleton.onComplete = (entry) => {
      if (!entry.loop) skeleton.setAnimation(0, 'walk', true);
    };
    skeleton.setAnimation(0, i % 3 ? 'walk' : 'attack', i % 3 > 0);
  }
  const bullets = nodes(scene, BULLETS);
  const numbers = nodes(scene, NUMBERS);
  numbers.forEach(float);
  const stop = clock.on('update', () => {
    for (const node of figures) node.y = node.y < -600 ? 600 : node.y - 1.5;
    for (const node of bullets) node.setPosition(node.x * 0.999, node.y > 600 ? -600 : node.y + 12);
  });
  const frame = () => clock.step(1 / 60);
  // Five seconds of frames run unmeasured, so that the code is warm and the attacks of 0.5 seconds
  // are over.
  for (let i = 0; i < 300; i++) frame();
  const milliseconds = median(600, frame);
  // Positions are copied as numbers before one more frame. A single node that kept its y makes the
  // row fail.
  const moving = [...figures, ...bullets, ...numbers].map((node) => ({ node, y: node.y }));
  frame();
  const isMoving = moving.every(({ node, y }) => node.y !== y);
  // The handler refers to the figures and bullets, and would go on moving them in the frames of
  // the later benchmarks.
  stop();
  scene.destroy();
  frame();
  return row(
    `a headless frame of ${FIGURES} figures, ${BULLETS} bullets, ${NUMBERS} numbers`,
    milliseconds,
    1.5,
    isMoving,
  );
}

function nodes(scene: Node, count: number): Node[] {
  return Array.from({ length: count }, (_, i) => {
    const node = new Node(`${i}`);
    // Scatters the nodes without random numbers, so each run measures the same scene. Node 20, for
    // example, stands at (40, 620).
    node.setPosition((i * 37) % 700, (i * 91) % 1200);
    scene.addChild(node);
    return node;
  });
}

/** Animates a damage number that floats up from a hit figure, repeatedly. */
function float(node: Node, i: number): void {
  const label = node.addComponent(Label);
  label.isNumber = true;
  const begin = () => {
    // The text differs from one round to the next, so the label has new digits to lay out each
    // time.
    label.text = `${(i * 7919 + clock.frame) % 100000}`;
    label.fontSize = 10;
    tween(node)
      .parallel(
        tween(label).to(0.15 + i / 1000, { fontSize: 46 }, 'backOut'),
        tween(node).by(0.3, { x: 20, y: 60 }, 'quadOut'),
      )
      .call(begin)
      .start();
  };
  begin();
}

function instantiateView(): BenchRow {
  const milliseconds = median(200, () => instantiate(VIEW));
  // Counts a separate instance outside the measurement. The 40 rows of five nodes make 200,
  // without the root.
  const { length } = [...instantiate(VIEW).descendants()];
  return row(`a view of ${VIEW_NODES} nodes`, milliseconds, 4, length === VIEW_NODES);
}

/** Detects leaks by garbage collection: a closed view that is still referenced can't be collected. */
async function openAndClose(): Promise<BenchRow> {
  clock.step(1 / 60);
  // Taken as a baseline, so that only what the views add counts as left behind.
  const before = countTimers() + countTweens() + stage.children.length;
  const views = Array.from({ length: VIEWS }, () => {
    const view = instantiate(VIEW);
    stage.addChild(view);
    // The listener, timer and tween each tie the view to the engine. After one frame neither the
    // second nor the 0.2 seconds are over, so destroying the view has to end them.
    view.on('size-changed', () => view.name);
    view.getComponentInChildren(Label)!.schedule(() => {}, 1);
    tween(view).to(0.2, { scaleX: 1.02 }).start();
    clock.step(1 / 60);
    view.destroy();
    clock.step(1 / 60);
    // A weak reference lets the list remember the view without keeping it alive.
    return new WeakRef(view);
  });
  // A new `WeakRef` holds its target until the current job ends, so collecting without waiting
  // could find views that are not leaked.
  await pass(0);
  const running = countTimers() + countTweens() + stage.children.length - before;
  collectGarbage();
  const left = views.filter((view) => view.deref()).length;
  return {
    name: `${VIEWS} views opened and closed`,
    value: `${left} views, ${running} timers, tweens and nodes left behind`,
    pass: left + running === 0,
  };
}

const part = (name: string): FigurePart => ({
  ...{ name, picture: PICTURE, x: 0, y: 0 },
  ...{ scaleX: 1, scaleY: 1, angle: 0, alpha: 1 },
});

/**
 * The tracks are empty, so the two animations differ only in length, and no cost of moving parts
 * along tracks is measured.
 */
const FIGURE: Figure = {
  ...{ type: 'figure', name: 'sheep', address: 'resources:sheep', width: 80, height: 80 },
  parts: ['tail', 'body', 'legs', 'head'].map(part),
  animations: {
    walk: { length: 0.6, tracks: [] },
    attack: { length: 0.5, tracks: [] },
  },
  points: {},
  skins: {},
};

/** A list with typical rows: a panel with a button, a text and two pictures. */
const VIEW: NodeData = {
  ...{ name: 'View', width: 750, height: 1334 },
  components: [['Widget', { left: 0, right: 0, top: 0, bottom: 0 }]],
  children: Array.from({ length: VIEW_NODES / 5 }, (_, i) => ({
    ...{ name: `row${i}`, y: i * 30, width: 700, height: 30 },
    components: [['Sprite', { picture: PICTURE, mode: 'sliced' }]],
    children: [
      { name: 'icon', x: -300, components: [['Sprite', { picture: PICTURE, takesPictureSize: true }]] },
      { name: 'title', components: [['Label', { fontSize: 26, text: '获得奖励 Reward' }]] },
      {
        ...{ name: 'button', x: 300, width: 80, height: 60 },
        components: [
          ['Sprite', { picture: PICTURE }],
          ['Button', { transition: 'scale' }],
        ],
        children: [{ name: 'text', components: [['Label', { text: `${i}` }]] }],
      },
    ],
  })),
};
