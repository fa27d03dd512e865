import { autoDetectRenderer, Container, type Renderer, type WebGLRenderer } from 'pixi.js';
import { Display } from '../../src/engine/browser/display.ts';
import { clock } from '../../src/engine/clock/clock.ts';
import { runScene } from '../../src/engine/node/scene.ts';
import { screen } from '../../src/engine/platform/screen.ts';
import { makeAtlas } from '../../test/browser/atlas.ts';
import { bareBattle } from './bare-battle.ts';
import { battleScene } from './battle-scene.ts';

const { shadow, face, coin } = makeAtlas();
const size = { width: 375, height: 667 };

screen.resize(size);
const display = await Display.open(document.querySelector<HTMLElement>('#ours')!);
runScene(battleScene(shadow, face, coin));

const renderer = await autoDetectRenderer({ ...size, preference: 'webgl', background: 0 });
document.querySelector('#bare')!.append(renderer.canvas);
const root = new Container({ y: size.height, scale: screen.scale });
const moveBare = await bareBattle(root, shadow, face, coin);
let bareTime = 0;

const STEP = 1 / 60;

function ours(): void {
  clock.step(STEP);
  finish(display.renderer);
}

function bare(): void {
  bareTime += STEP;
  moveBare(bareTime);
  renderer.render(root);
  finish(renderer);
}

/** Reading a pixel waits until the frame is really drawn. */
function finish(renderer: Renderer): void {
  const { gl } = renderer as WebGLRenderer;
  gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
}

function time(frame: () => void, frames: number): number {
  const begun = performance.now();
  for (let i = 0; i < frames; i++) frame();
  return (performance.now() - begun) / frames;
}

/** Milliseconds for a frame of each, measured in turns so that both meet the same disturbances. */
async function measure(rounds: number, frames: number): Promise<{ ours: number[]; bare: number[] }> {
  const times = { ours: [] as number[], bare: [] as number[] };
  for (let i = 0; i < rounds; i++) {
    times.ours.push(time(ours, frames));
    times.bare.push(time(bare, frames));
    await new Promise(requestAnimationFrame);
  }
  return times;
}

// The page of pictures arrives, programs are compiled, code gets warm.
await new Promise((resolve) => setTimeout(resolve, 200));
await measure(3, 20);
Object.assign(window, { measure });
document.title = 'ready';
