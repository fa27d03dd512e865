/*
 * Clips drawing on a 2D canvas to the rectangles of a stencil. `push` and `pop` only record in the
 * instruction set where clipping begins and ends; `execute` applies each record to the context
 * when its turn comes. The records must be nested in pairs, since a beginning saves the context's
 * state and an end restores it.
 */
import type { CanvasRenderer, Container, InstructionSet, Renderer, StencilMask } from 'pixi.js';
import type { Stencil } from './stencil.ts';

interface Instruction {
  renderPipeId: string;
  canBundle: false;
  /** The mask's shape, which clips from here on; null ends the clipping. */
  stencil: Stencil | null;
}

/** Masks for devices without WebGL, where PixiJS clips only to `Graphics` paths. PixiJS calls the public methods. */
class CanvasMasks {
  constructor(private readonly renderer: CanvasRenderer) {}

  push(mask: StencilMask, _masked: Container, instructions: InstructionSet): void {
    this.add(mask.mask as Stencil, instructions);
  }

  pop(_mask: StencilMask, _masked: Container, instructions: InstructionSet): void {
    this.add(null, instructions);
  }

  private add(stencil: Stencil | null, instructions: InstructionSet): void {
    // Closes the current batch, so that quads from before and after this point aren't drawn
    // together under the same clipping.
    this.renderer.renderPipes.batch.break(instructions);
    instructions.add({ renderPipeId: 'stencilMask', canBundle: false, stencil } as Instruction);
  }

  execute({ stencil }: Instruction): void {
    const { canvasContext } = this.renderer;
    const context = canvasContext.activeContext;
    if (!stencil) {
      context.restore();
      return;
    }
    context.save();
    canvasContext.setContextTransform(stencil.groupTransform);
    context.beginPath();
    // All rectangles join one path, which clips to their union; clipping to each in turn would
    // leave only their intersection.
    for (const { bounds } of stencil.quads) {
      const { minX, minY, maxX, maxY } = bounds;
      context.rect(minX, minY, maxX - minX, maxY - minY);
    }
    context.clip();
  }

  destroy(): void {}
}

export function useCanvasMasks(renderer: Renderer): void {
  Object.assign(renderer.renderPipes, { stencilMask: new CanvasMasks(renderer as CanvasRenderer) });
}
