import {
  type BatcherPipe,
  ExtensionType,
  extensions,
  type InstructionSet,
  type Renderer,
  type ViewContainer,
} from 'pixi.js';
import type { Quad } from './quad.ts';

/** A display object that consists of quads. */
export interface QuadView extends ViewContainer {
  readonly painters: readonly { quads: readonly Quad[] }[];
  quadsInBatch: number;
}

/**
 * The PixiJS render pipe for nodes: adds their quads to batches, and updates those that have changed. PixiJS calls its
 * methods.
 */
class QuadPipe {
  static readonly extension = {
    type: [ExtensionType.WebGLPipes, ExtensionType.CanvasPipes],
    name: 'quads',
  };

  constructor(private readonly renderer: Renderer) {}

  addRenderable(view: QuadView, instructions: InstructionSet): void {
    const batch = this.renderer.renderPipes.batch as BatcherPipe;
    view.quadsInBatch = 0;
    for (const painter of view.painters) {
      for (const quad of painter.quads) {
        quad.updateTransform();
        batch.addToBatch(quad, instructions);
        view.quadsInBatch++;
      }
    }
  }

  updateRenderable(view: QuadView): void {
    for (const painter of view.painters) {
      for (const quad of painter.quads) {
        quad.updateTransform();
        // The canvas renderer has no batch for the quads of masks, since it clips by them.
        quad._batcher?.updateElement(quad);
      }
    }
  }

  /** Whether the batches must be rebuilt: quads were added or removed, or a texture isn't in its batch. */
  validateRenderable(view: QuadView): boolean {
    if (view.globalDisplayStatus < 7) return false;
    let count = 0;
    for (const painter of view.painters) {
      for (const quad of painter.quads) {
        if (!quad._batch || !quad._batcher.checkAndUpdateTexture(quad, quad.texture)) return true;
        count++;
      }
    }
    return count !== view.quadsInBatch;
  }

  destroy(): void {}
}

extensions.add(QuadPipe);
