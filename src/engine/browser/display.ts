import { autoDetectRenderer, type Renderer, RendererType } from 'pixi.js';
import { clock } from '../clock/clock.ts';
import { drawing as reports } from '../node/node.ts';
import { stage } from '../node/scene.ts';
import { screen } from '../platform/screen.ts';
import './batches.ts';
import { useCanvasMasks } from './canvas-masks.ts';
import { density } from './density.ts';
import { Drawing } from './drawing.ts';
import { uploadGlyphs } from './glyphs.ts';
import { pages } from './pages.ts';
import { drawPrints } from './prints.ts';
import { upload } from './uploads.ts';

export interface DisplayOptions {
  /** Canvas is what remains when there is no WebGL. */
  renderer?: 'webgl' | 'canvas';
  /** Behind everything, 0xRRGGBB. */
  background?: number;
}

/** Finer screens are drawn at this many pixels for a point: more costs much and shows little. */
const FINEST = 2;

/**
 * Textures that one draw call may use. Weak chips pay for each of them in every pixel: at Pixi's own 16 a
 * screen takes three times as long, at 2 it needs a call for nearly every text.
 */
const TEXTURES_AT_ONCE = 4;

/** Seconds between two looks for pages that nobody uses. */
const SWEEP = 5;

/** Draws the stage into a canvas that fills the element. */
export class Display {
  private readonly drawing = new Drawing(stage);
  /** Something other than a node has changed what there is to see. */
  private isStale = true;
  private lastSweep = 0;

  static async open(element: HTMLElement, options: DisplayOptions = {}): Promise<Display> {
    const renderer = await autoDetectRenderer({
      preference: options.renderer ?? 'webgl',
      background: options.background ?? 0,
      resolution: 1,
      autoDensity: true,
      // Touches, access and filters are not Pixi's business here.
      skipExtensionImports: true,
    });
    return new Display(renderer, element);
  }

  private constructor(
    readonly renderer: Renderer,
    private readonly element: HTMLElement,
  ) {
    renderer.limits.maxBatchableTextures = TEXTURES_AT_ONCE;
    if (renderer.type === RendererType.CANVAS) useCanvasMasks(renderer);
    this.canvas.style.display = 'block';
    this.canvas.addEventListener('webglcontextrestored', () => {
      this.isStale = true;
    });
    reports.changed = [];
    screen.on('resize', this.resize, this);
    this.resize();
    clock.on('draw', () => this.draw());
  }

  get canvas(): HTMLCanvasElement {
    return this.renderer.canvas;
  }

  private resize(): void {
    const { width, height, pixelRatio } = screen.window;
    const resolution = Math.min(pixelRatio, FINEST);
    this.renderer.resize(width, height, resolution);
    this.drawing.root.scale.set(screen.scale);
    this.drawing.root.y = height;
    density.value = screen.scale * resolution;
    this.isStale = true;
    // At once: a canvas is empty after its size has changed.
    this.draw();
  }

  private draw(): void {
    const changed = reports.changed!;
    if (clock.time - this.lastSweep > SWEEP) {
      this.lastSweep = clock.time;
      pages.sweep();
    }
    upload(this.renderer, pages.areReturning);
    if (!changed.length && !this.isStale && !this.drawing.isMoving) return;
    // Until there is something to see, the page shows what it has put here itself.
    if (changed.length && !this.canvas.isConnected) this.element.replaceChildren(this.canvas);
    this.drawing.update(changed);
    drawPrints();
    uploadGlyphs();
    // The last picture stays until the next one is whole.
    this.isStale = pages.areReturning;
    if (!this.isStale) this.renderer.render(this.drawing.root);
  }

  /** For a screen that beats faster than the game: pages come sooner, and what moves is a little further. */
  drawBetween(): void {
    upload(this.renderer, pages.areReturning);
    if (!this.drawing.isMoving || this.isStale) return;
    this.drawing.moveOn();
    this.renderer.render(this.drawing.root);
  }
}
