import { autoDetectRenderer, type Renderer, RendererType, Ticker } from 'pixi.js';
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
import { drawNewTexts } from './rendered-texts.ts';
import { uploadQueued } from './uploads.ts';

export interface DisplayOptions {
  /** Canvas is the fallback without WebGL. */
  renderer?: 'webgl' | 'canvas';
  /** Background colour, 0xRRGGBB. */
  background?: number;
}

/** Highest pixel ratio that is rendered. Finer screens scale the picture up: more pixels cost much and show little. */
const MOST_PIXEL_RATIO = 2;

/**
 * Textures per draw call. Weak graphics chips spend time in every pixel on each of them: with PixiJS's default of 16
 * a screen takes three times as long, with 2 it needs a call for nearly every text.
 */
const TEXTURES_PER_CALL = 4;

/** Seconds between two searches for unused texture pages. */
const SWEEP_SECONDS = 5;

/** Renders the stage into a canvas that fills the element. */
export class Display {
  private readonly drawing = new Drawing(stage);
  /** The next frame must be rendered though no node has changed, for example after a resize. */
  private isStale = true;
  private lastSweep = 0;

  static async open(element: HTMLElement, options: DisplayOptions = {}): Promise<Display> {
    const renderer = await autoDetectRenderer({
      preference: options.renderer ?? 'webgl',
      background: options.background ?? 0,
      resolution: 1,
      autoDensity: true,
      // The PixiJS extensions for touches, accessibility and filters aren't used.
      skipExtensionImports: true,
    });
    return new Display(renderer, element);
  }

  private constructor(
    readonly renderer: Renderer,
    private readonly element: HTMLElement,
  ) {
    Ticker.system.autoStart = false;
    Ticker.system.stop();
    renderer.limits.maxBatchableTextures = TEXTURES_PER_CALL;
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
    const resolution = Math.min(pixelRatio, MOST_PIXEL_RATIO);
    this.renderer.resize(width, height, resolution);
    this.drawing.root.scale.set(screen.scale);
    this.drawing.root.y = height;
    density.value = screen.scale * resolution;
    this.isStale = true;
    // Rendered at once: resizing a canvas empties it.
    this.draw();
  }

  private draw(): void {
    const changed = reports.changed!;
    if (clock.time - this.lastSweep > SWEEP_SECONDS) {
      this.lastSweep = clock.time;
      pages.unloadUnused();
      Ticker.system.update();
    }
    uploadQueued(this.renderer, pages.areReloading);
    if (!changed.length && !this.isStale && !this.drawing.isMoving) return;
    // The canvas is added with the first frame that has content; until then the page's loading screen stays visible.
    if (changed.length && !this.canvas.isConnected) this.element.replaceChildren(this.canvas);
    this.drawing.update(changed);
    drawNewTexts();
    uploadGlyphs();
    // While texture pages are reloading or the screen is frozen, the previous frame stays visible.
    this.isStale = pages.areReloading || screen.isFrozen;
    if (!this.isStale) this.renderer.render(this.drawing.root);
  }

  /**
   * Called between two game frames on a display with a higher refresh rate: uploads textures and interpolates moving
   * nodes.
   */
  drawInterpolated(): void {
    uploadQueued(this.renderer, pages.areReloading);
    if (!this.drawing.isMoving || this.isStale) return;
    this.drawing.interpolate();
    this.renderer.render(this.drawing.root);
  }
}
