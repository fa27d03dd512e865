import type { WebGLRenderer } from 'pixi.js';
import { ResTablesConfig } from '../../src/config/res-tables-config.ts';
import { APP, type Controller } from '../../src/core/app.ts';
import { assetLoader } from '../../src/core/resources/asset-loader.ts';
import { ResLoadBase } from '../../src/core/resources/res-load-base.ts';
import type { NodeData } from '../../src/engine/assets/node-data.ts';
import { clock } from '../../src/engine/clock/clock.ts';
import { Node } from '../../src/engine/node/node.ts';
import { registerController } from '../../src/ui/controller/registry.ts';
import { onClick } from '../../src/ui/nodes/clicks.ts';
import { withView } from '../../src/ui/view/screen.ts';
import { display } from '../screens/page.ts';
import { countQuads } from './drawn.ts';

const takeQuads = countQuads();
const ROWS = 40;
/** Frames per second outside of battles. */
const FRAME_RATE = 30;
clock.frameRate = FRAME_RATE;

const picture = async (path: string) => ({
  picture: await assetLoader.loadRes(path, 'picture', null, 'common'),
});
const card = { ...(await picture('panel/card')), mode: 'sliced' };
const green = { ...(await picture('btn/green')), mode: 'sliced' };
const gem = await picture('icon/gem');
const words = Object.values(ResTablesConfig.Ins.getTableByName('TableLanager')).map(({ tp }) =>
  tp.slice(0, 8),
);

/** A panel with a picture, a text, and a button with a text: five nodes. */
const row = (i: number): NodeData => ({
  ...{ name: `row${i}`, x: i % 2 ? 180 : -180, y: 600 - 60 * (i >> 1), width: 350, height: 56 },
  components: [['Sprite', card]],
  children: [
    { name: 'icon', x: -140, width: 40, height: 40, components: [['Sprite', gem]] },
    { name: 'title', components: [['Label', { color: 0x6b4128, text: words[i * 7] }]] },
    {
      ...{ name: 'button', x: 120, width: 90, height: 50 },
      components: [['Sprite', green], ['Button']],
      children: [{ name: 'text', components: [['Label', { hasOutline: true, text: words[i * 7 + 3] }]] }],
    },
  ],
});
const data = {
  name: 'UIBench',
  width: 750,
  height: 1334,
  children: Array.from({ length: ROWS }, (_, i) => row(i)),
};
const load = async () => {
  const prefab = { type: 'prefab', name: data.name, address: data.name, data } as const;
  new ResLoadBase().prefabPushToDic([data.name], [prefab]);
};
registerController('BIZBench', class extends withView({ name: 'UIBench', load, layer: 2, ui: {} }) {});

const button = new Node('open');
button.setSize(200, 200);
APP.GUI.getGUILayers(1).addChild(button);
let opened: Controller | null = null;
onClick(button, () => {
  opened = APP.BIZ.Additive('BIZBench');
});

/** Reading a pixel blocks until the graphics chip has drawn the frame. */
function finish(): void {
  const { gl } = display.renderer as WebGLRenderer;
  gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
}

/** Milliseconds from the end of a tap until the new screen is drawn, and the quads of that frame. */
function open(): Promise<{ milliseconds: number; quads: number }> {
  const { width, height } = display.canvas.getBoundingClientRect();
  const finger = { clientX: width / 2, clientY: height / 2, pointerId: 1, bubbles: true };
  display.canvas.setPointerCapture = () => {};
  display.canvas.dispatchEvent(new PointerEvent('pointerdown', finger));
  takeQuads();
  const begun = performance.now();
  display.canvas.dispatchEvent(new PointerEvent('pointerup', finger));
  return new Promise((resolve) => {
    const stop = clock.on('draw', () => {
      if (!APP.GUI.Search(data.name)) return void takeQuads();
      finish();
      const quads = takeQuads();
      // While texture pages load, the previous frame stays visible.
      if (!quads) return;
      stop();
      APP.BIZ.BranchClose(opened!);
      resolve({ milliseconds: performance.now() - begun, quads });
    });
  });
}

/**
 * Shows many rewards at the game's frame rate. Returns the milliseconds of each frame, and the quads of the last one.
 */
async function reveal(count: number, seconds: number): Promise<{ times: number[]; quads: number }> {
  const items = Object.keys(ResTablesConfig.Ins.getTableByName('TableItem')).map(Number);
  const rewards = Array.from({ length: count }, (_, i) => ({ id: items[i * 5]!, num: i + 1 }));
  // Takes over the page's frames, so that only the loop below steps the clock.
  const { requestAnimationFrame } = window;
  let beat: FrameRequestCallback = () => {};
  window.requestAnimationFrame = (callback) => {
    beat = callback;
    return 0;
  };
  await new Promise((resolve) => setTimeout(resolve, 50));
  const popup = APP.BIZ.Additive('BIZGetItemNew', rewards)!;
  const times: number[] = [];
  let quads = 0;
  for (let i = 0; i < seconds * FRAME_RATE; i++) {
    await new Promise((resolve) => setTimeout(resolve));
    takeQuads();
    const begun = performance.now();
    clock.step(1 / FRAME_RATE);
    finish();
    times.push(performance.now() - begun);
    quads = takeQuads() || quads;
  }
  APP.BIZ.BranchClose(popup);
  window.requestAnimationFrame = requestAnimationFrame;
  requestAnimationFrame(beat);
  return { times, quads };
}

const screens = { open, reveal };
export type Screens = typeof screens;
Object.assign(window, { screens });
