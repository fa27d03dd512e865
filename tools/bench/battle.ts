import { autoDetectRenderer, Container, type Renderer, type WebGLRenderer } from 'pixi.js';
import { Display } from '../../src/engine/browser/display.ts';
import { clock } from '../../src/engine/clock/clock.ts';
import { runScene } from '../../src/engine/node/scene.ts';
import { screen } from '../../src/engine/platform/screen.ts';
import { makeAtlas } from '../../test/browser/atlas.ts';
import { bareBattle } from './bare-battle.ts';
import { battleScene, QUADS } from './battle-scene.ts';
import { countQuads } from './drawn.ts';

/**
 * `&bare` draws the battle with PixiJS alone. Each needs its own page, because PixiJS shares shader programs within a
 * page.
 */
const isBare = location.search.endsWith('&bare');

const STEP = 1 / 60;
/** Most frames to wait until everything is drawn. If that isn't enough, `measure` returns fewer quads. */
const MOST_TRIES = 500;
const takeQuads = countQuads();
const element = document.querySelector<HTMLElement>('#game')!;
const size = { width: element.clientWidth, height: element.clientHeight };
const { shadow, face, coin } = makeAtlas();
screen.resize(size);
const frame = isBare ? await bare() : await ours();

async function ours(): Promise<() => void> {
  const { renderer } = await Display.open(element);
  runScene(battleScene(shadow, face, coin));
  return () => {
    clock.step(STEP);
    finish(renderer);
  };
}

async function bare(): Promise<() => void> {
  const renderer = await autoDetectRenderer({ ...size, preference: 'webgl', background: 0 });
  element.append(renderer.canvas);
  const root = new Container({ y: size.height, scale: screen.scale });
  const moveTo = await bareBattle(root, shadow, face, coin);
  let seconds = 0;
  return () => {
    seconds += STEP;
    moveTo(seconds);
    renderer.render(root);
    finish(renderer);
  };
}

/** Reading a pixel blocks until the graphics chip has drawn the frame. */
function finish(renderer: Renderer): void {
  const { gl } = renderer as WebGLRenderer;
  gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
}

/** Average milliseconds per frame, and the lowest number of quads in a frame. */
function measure(frames: number): { milliseconds: number; quads: number } {
  let quads = QUADS;
  takeQuads();
  const begun = performance.now();
  for (let i = 0; i < frames; i++) {
    frame();
    quads = Math.min(quads, takeQuads());
  }
  return { milliseconds: (performance.now() - begun) / frames, quads };
}
export type Measure = typeof measure;

// Warms up: loads the texture page, compiles shaders, and lets the engine optimise the code.
for (let tries = 0; tries < MOST_TRIES && measure(1).quads < QUADS; tries++) {
  await new Promise((resolve) => setTimeout(resolve, 20));
}
measure(60);
Object.assign(window, { measure });
document.title = 'ready';
