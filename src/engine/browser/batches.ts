import {
  type Batch,
  type BatcherPipe,
  colorBitGl,
  compileHighShaderGlProgram,
  extensions,
  type Geometry,
  GlBatchAdaptor,
  generateTextureBatchBitGl,
  getBatchSamplersUniformGroup,
  roundPixelsBitGl,
  Shader,
} from 'pixi.js';
import { overlayBitGl } from './color-overlay.ts';

const shaders: Shader[] = [];

function shaderFor(textures: number): Shader {
  shaders[textures] ??= new Shader({
    glProgram: compileHighShaderGlProgram({
      name: `batch-of-${textures}`,
      bits: [colorBitGl, generateTextureBatchBitGl(textures), roundPixelsBitGl, overlayBitGl],
    }),
    // PixiJS derives the upload code for all sampler groups from the first one, and code for a single sampler would
    // fail for the others.
    resources: { batchSamplers: getBatchSamplersUniformGroup(Math.max(2, textures)) },
  });
  return shaders[textures];
}

/**
 * Draws each batch with a shader that has just as many samplers as the batch has textures: weak graphics chips spend
 * time in each pixel on every sampler that a shader declares.
 */
class LeanBatches extends GlBatchAdaptor {
  private geometry: Geometry | null = null;
  private textures = 0;

  override start(_pipe: BatcherPipe, geometry: Geometry): void {
    this.geometry = geometry;
    this.textures = 0;
  }

  override execute(pipe: BatcherPipe, batch: Batch): void {
    const { count } = batch.textures;
    if (count !== this.textures) {
      this.textures = count;
      super.start(pipe, this.geometry!, shaderFor(count));
    }
    super.execute(pipe, batch);
  }
}

// PixiJS uses the first adaptor registered under a name, so its own one is removed.
extensions.remove(GlBatchAdaptor);
extensions.add(LeanBatches);
