import { ImageSource } from 'pixi.js';
import { paper } from './paper.ts';
import { Piece } from './piece.ts';

/** A texture drawn by code, for example a grey copy or the slices of a radial fill. */
export class Sketch {
  readonly piece: Piece;

  /** `autoGenerateMipmaps` is for textures that are shown smaller than they are drawn. */
  constructor(
    width: number,
    height: number,
    draw: (context: CanvasRenderingContext2D) => void,
    autoGenerateMipmaps = false,
  ) {
    const context = paper(Math.max(1, Math.ceil(width)), Math.max(1, Math.ceil(height)));
    const { canvas } = context;
    draw(context);
    const source = new ImageSource({ resource: canvas, autoGenerateMipmaps });
    this.piece = new Piece(source, 0, 0, canvas.width, canvas.height);
  }

  release(): void {
    this.piece.source.destroy();
  }
}

/** A greyscale copy, for disabled buttons and heroes that the player doesn't own yet. */
export function greyCopy(piece: Piece): Sketch {
  const { width, height } = piece.frame;
  const draw = (context: CanvasRenderingContext2D) => {
    stamp(context, piece, width, height);
    context.globalCompositeOperation = 'saturation';
    context.fillStyle = '#888';
    context.fillRect(0, 0, width, height);
    // The fill has coloured the transparent parts, too: restore the picture's alpha.
    context.globalCompositeOperation = 'destination-in';
    stamp(context, piece, width, height);
  };
  return new Sketch(width, height, draw, true);
}

export function stamp(context: CanvasRenderingContext2D, piece: Piece, width: number, height: number): void {
  const { x, y, width: w, height: h } = piece.frame;
  context.drawImage(piece.source.resource, x, y, w, h, 0, 0, width, height);
}
