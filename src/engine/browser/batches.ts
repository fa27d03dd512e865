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
import { soakBitGl } from './soak.ts';

const shaders: Shader[] = [];

function shaderFor(textures: number): Shader {
  shaders[textures] ??= new Shader({
    glProgram: compileHighShaderGlProgram({
      name: `batch-of-${textures}`,
      bits: [colorBitGl, generateTextureBatchBitGl(textures), roundPixelsBitGl, soakBitGl],
    }),
    // The first group teaches Pixi how to hand over all others: one that holds a single number would break them.
    resources: { batchSamplers: getBatchSamplersUniformGroup(Math.max(2, textures)) },
  });
  return shaders[textures];
}

/**
 * Weak chips pay in every pixel for each texture that a program could read: each batch is drawn by the one that knows
 * no more than it has.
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

// The first of a name is the one that counts.
extensions.remove(GlBatchAdaptor);
extensions.add(LeanBatches);
