/*
 * Runs inside the page: it starts the display, plays a row of node changes, and then offers
 * measuring functions to the tests on `window`. The changes run one after another, and each waits
 * for at least one frame, so that the display has seen the old state before the last step. The
 * measurements share `scene` and `display`, and some of them replace functions of the page without
 * restoring them, so a fresh page suits each measurement.
 */
import { density } from '../../src/engine/browser/density.ts';
import { interpolation } from '../../src/engine/browser/frames.ts';
import { startBrowser } from '../../src/engine/browser/index.ts';
import type { NodeView } from '../../src/engine/browser/node-view.ts';
import { pages } from '../../src/engine/browser/pages.ts';
import { clock } from '../../src/engine/clock/clock.ts';
import { Mask } from '../../src/engine/look/mask.ts';
import { Sprite } from '../../src/engine/look/sprite.ts';
import { Node } from '../../src/engine/node/node.ts';
import { runScene } from '../../src/engine/node/scene.ts';
import { Label } from '../../src/engine/text/label.ts';
import { makeAtlas } from './atlas.ts';

const display = await startBrowser(document.querySelector<HTMLElement>('#game')!);
const { panel, face } = makeAtlas();

const scene = new Node('scene');
runScene(scene);

const GREEN = 0x00ff00;
const RED = 0xff0000;

/**
 * Adds a plain square to a parent. Its default size of 60 fits between the places of the changes,
 * which are 66 apart.
 */
function box(parent: Node, color: number, x = 0, size = 60): Node {
  const node = new Node();
  node.setPosition(x, 0);
  node.setSize(size, size);
  const sprite = node.addComponent(Sprite);
  sprite.isPlain = true;
  sprite.color = color;
  parent.addChild(node);
  return node;
}

/**
 * `clock.step` returns nothing, so `??` goes on to the timeout, which gives the browser 20 ms for
 * its own work before the promise resolves.
 */
const frame = () => new Promise((resolve) => clock.step(0) ?? setTimeout(resolve, 20));

/** Changes to nodes after the first frame. Each shows a green box at the end if the display has followed. */
const changes: Record<string, (place: Node) => Promise<void> | void> = {
  async 'a child leaves its parent before that is destroyed'(place) {
    const parent = new Node();
    place.addChild(parent);
    const child = box(parent, GREEN);
    await frame();
    child.setParent(place);
    parent.destroy();
  },
  async 'a child leaves for a parent that is new itself'(place) {
    const child = box(place, GREEN);
    await frame();
    const parent = new Node();
    // The child moves while its new parent is still outside the scene, so the display meets a
    // known node below an unknown one.
    parent.addChild(child);
    place.addChild(parent);
  },
  async 'an inactive node wakes up'(place) {
    const node = box(place, RED);
    node.active = false;
    await frame();
    // The color changes while the node sleeps. If the display missed that, the box would wake up
    // red.
    node.getComponent(Sprite)!.color = GREEN;
    await frame();
    node.active = true;
  },
  async 'a branch wakes up that was never seen'(place) {
    const branch = new Node();
    branch.active = false;
    place.addChild(branch);
    box(branch, GREEN);
    await frame();
    branch.active = true;
  },
  async 'a hidden one becomes visible, changed'(place) {
    const node = box(place, RED);
    node.opacity = 0;
    await frame();
    node.getComponent(Sprite)!.color = GREEN;
    await frame();
    node.opacity = 255;
  },
  async 'a removed one comes back'(place) {
    const node = box(place, GREEN);
    await frame();
    node.removeFromParent();
    await frame();
    place.addChild(node);
  },
  async 'a component is switched off, another taken away'(place) {
    box(place, GREEN);
    // Both red boxes lie above the green one, so either of them would cover it if it stayed
    // visible.
    const [off, gone] = [box(place, RED), box(place, RED)];
    await frame();
    off.getComponent(Sprite)!.enabled = false;
    gone.getComponent(Sprite)!.destroy();
  },
  async 'the order changes'(place) {
    const [first, , last] = [box(place, GREEN), box(place, RED), box(place, RED)];
    await frame();
    // From green, red A, red B, the first line makes red B, green, red A, and the second red B,
    // red A, green. The last sibling is drawn on top.
    last!.siblingIndex = 0;
    first!.siblingIndex = 2;
  },
  async 'a mask comes and goes'(place) {
    place.setSize(1, 1);
    box(place, GREEN);
    const mask = place.addComponent(Mask);
    await frame();
    mask.destroy();
  },
  async 'a picture gives way to a plain box'(place) {
    const sprite = box(place, GREEN).getComponent(Sprite)!;
    sprite.mode = 'sliced';
    sprite.picture = panel;
    await frame();
    await frame();
    sprite.picture = null;
  },
  async 'of texts that came together, one stays'(place) {
    const labels = [RED, GREEN, RED].map((color) => {
      const label = new Node().addComponent(Label);
      Object.assign(label, { color, fontSize: 50, text: '█' });
      place.addChild(label.node);
      return label;
    });
    await frame();
    // One red text goes with its node and the other by becoming empty. The green one between them
    // must survive both.
    labels[0]!.node.destroy();
    labels[2]!.text = '';
  },
};

const names = Object.keys(changes);
for (const [i, name] of names.entries()) {
  const place = new Node(name);
  place.setPosition(40 + i * 66, 1300);
  scene.addChild(place);
  // Awaiting each change keeps the frames of one from falling between the steps of another.
  await changes[name]!(place);
}

/** Numbers of things that a closed view may leave in memory. */
const held = () => ({
  textures: (display.renderer.texture as unknown as { managedTextures: unknown[] }).managedTextures
    // PixiJS keeps empty entries for destroyed textures.
    .filter(Boolean).length,
  pages: pages.count,
  texts: density.users.size,
});

function openView(): Node {
  const view = new Node('view');
  view.addComponent(Mask);
  view.setSize(300, 300);
  // The loops use both values of each flag, so that one view covers both kinds of label and of
  // sprite.
  for (const isNumber of [false, true]) {
    const label = new Node().addComponent(Label);
    label.isNumber = isNumber;
    label.text = '12345';
    view.addChild(label.node);
  }
  for (const isGrey of [false, true]) {
    const sprite = box(view, 0xffffff).getComponent(Sprite)!;
    sprite.picture = face;
    sprite.isGrey = isGrey;
    sprite.mode = 'radial';
    sprite.share = 0.5;
  }
  scene.addChild(view);
  return view;
}

async function picturesThere(): Promise<void> {
  // This needs a view with a picture in the scene. Without one, no page would be loaded and the
  // loop wouldn't end.
  while (!pages.held().length) await frame();
}

/** Opens and closes views, then waits until the engine has unloaded unused texture pages. */
async function openAndClose(times: number): Promise<void> {
  for (let i = 0; i < times; i++) {
    const view = openView();
    clock.step(0.01);
    await picturesThere();
    view.destroy();
    clock.step(0.01);
  }
  // This advances the engine's clock by 40 seconds without waiting for them.
  clock.run(40);
  await frame();
}

function onDraw(then: () => void): void {
  // The original is bound because it's called without its object below. Each call of `onDraw`
  // wraps the previous function, so earlier callbacks keep running too.
  const render = display.renderer.render.bind(display.renderer);
  display.renderer.render = (options: never) => {
    then();
    render(options);
  };
}

/**
 * Opens a view whose texture page was unloaded. Returns how often the same frame is drawn, and how many pages are
 * loaded at the next drawing.
 */
async function comeBack(): Promise<[atOnce: number, pages: number | undefined]> {
  await openAndClose(1);
  const drawn: number[] = [];
  onDraw(() => drawn.push(pages.held().length));
  openView();
  clock.step(0.01);
  // This is read before the first `await`, so it counts only drawings within the step itself.
  const atOnce = drawn.length;
  await picturesThere();
  await frame();
  return [atOnce, drawn[0]];
}

/** Opens a view whose texture page can't be decoded any more. Returns whether the display continues. */
async function comeBackBroken(): Promise<boolean> {
  await openAndClose(1);
  // A promise that never settles plays the part of a page that can't be decoded.
  globalThis.createImageBitmap = () => new Promise(() => {});
  let isDrawn = false;
  onDraw(() => (isDrawn = true));
  openView();
  const end = performance.now() + 3000;
  // The limit of 3 real seconds ends the loop even if nothing is ever drawn.
  while (!isDrawn && performance.now() < end) {
    clock.step(0.01);
    await frame();
  }
  return isDrawn;
}

/** Counts drawings during a second without changes, and during one with a single change. */
async function countDraws(): Promise<[idle: number, changed: number]> {
  let draws = 0;
  onDraw(() => draws++);
  clock.run(1);
  const idle = draws;
  scene.x += 1;
  clock.run(1);
  // `draws` keeps counting across both seconds, so the first count is subtracted.
  return [idle, draws - idle];
}

/** Drawn positions of a box after `move`: halfway between two frames, and after another frame. */
async function seenAfter(move: (node: Node) => void): Promise<number[]> {
  const node = box(scene, GREEN);
  const step = () => {
    interpolation.share = 0.5;
    clock.step(0);
    return (node.drawn as NodeView).localTransform.tx;
  };
  // The first step gives the box a drawn position at 0, from which a movement can start.
  step();
  move(node);
  // The first step shows the movement at half its way, such as 10 for a move to 20. In the second,
  // the node has stopped, so it's drawn at its end.
  const places = [step(), step()];
  node.destroy();
  return places;
}

const motions = async () => ({
  walked: await seenAfter((node) => {
    node.x = 20;
  }),
  leapt: await seenAfter((node) => {
    node.x = 200;
  }),
  'come back': await seenAfter((node) => {
    node.active = false;
    // The box must be gone for one step; when it comes back, it should appear at its new position
    // without gliding there.
    clock.step(0);
    node.x = 20;
    node.active = true;
  }),
  turned: await seenAfter((node) => {
    node.scaleX = -1;
    node.x = 20;
  }),
});

Object.assign(window, { names, held, openAndClose, comeBack, comeBackBroken, countDraws, motions });
await frame();
// The title tells that everything is ready, so it's set only after the functions are on `window`
// and the last change has had its frame.
document.title = 'ready';
