import { autoDetectRenderer, Container, type Renderer, type WebGLRenderer } from 'pixi.js';
import { Display } from '../../src/engine/browser/display.ts';
import { clock } from '../../src/engine/clock/clock.ts';
import { runScene } from '../../src/engine/node/scene.ts';
import { screen } from '../../src/engine/platform/screen.ts';
import { makeAtlas } from '../../test/browser/atlas.ts';
import { bareBattle } from './bare-battle.ts';
import { battleScene } from './battle-scene.ts';

/** `&bare` draws the battle with PixiJS alone. They need a page each: Pixi's pages share their programs. */
const isBare = location.search.endsWith('&bare');

const STEP = 1 / 60;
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

/** Reading a pixel waits until the frame is really drawn. */
function finish(renderer: Renderer): void {
  const { gl } = renderer as WebGLRenderer;
  gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
}

/** Milliseconds for a frame. */
function measure(frames: number): number {
  const begun = performance.now();
  for (let i = 0; i < frames; i++) frame();
  return (performance.now() - begun) / frames;
}

// The page of pictures arrives, programs are compiled, code gets warm.
await new Promise((resolve) => setTimeout(resolve, 200));
measure(60);
Object.assign(window, { measure });
document.title = 'ready';
