import { ImageSource } from 'pixi.js';
import { canvasContext } from './canvas-context.ts';
import { TextureRegion } from './texture-region.ts';

/** A texture drawn by code, for example a grey copy or the slices of a radial fill. */
export class DrawnTexture {
  readonly region: TextureRegion;

  /** `autoGenerateMipmaps` is for textures that are shown smaller than they are drawn. */
  constructor(
    width: number,
    height: number,
    draw: (context: CanvasRenderingContext2D) => void,
    autoGenerateMipmaps = false,
  ) {
    const context = canvasContext(Math.max(1, Math.ceil(width)), Math.max(1, Math.ceil(height)));
    const { canvas } = context;
    draw(context);
    const source = new ImageSource({ resource: canvas, autoGenerateMipmaps });
    this.region = new TextureRegion(source, 0, 0, canvas.width, canvas.height);
  }

  release(): void {
    this.region.source.destroy();
  }
}

/** A greyscale copy, for disabled buttons and heroes that the player doesn't own yet. */
export function greyCopy(region: TextureRegion): DrawnTexture {
  const { width, height } = region.frame;
  const draw = (context: CanvasRenderingContext2D) => {
    drawRegion(context, region, width, height);
    context.globalCompositeOperation = 'saturation';
    context.fillStyle = '#888';
    context.fillRect(0, 0, width, height);
    // The fill has coloured the transparent parts, too: restore the picture's alpha.
    context.globalCompositeOperation = 'destination-in';
    drawRegion(context, region, width, height);
  };
  return new DrawnTexture(width, height, draw, true);
}

export function drawRegion(
  context: CanvasRenderingContext2D,
  region: TextureRegion,
  width: number,
  height: number,
): void {
  const { x, y, width: w, height: h } = region.frame;
  context.drawImage(region.source.resource, x, y, w, h, 0, 0, width, height);
}
