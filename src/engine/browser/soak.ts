import {
  colorBitGl,
  compileHighShaderGlProgram,
  DefaultBatcher,
  generateTextureBatchBitGl,
  roundPixelsBitGl,
} from 'pixi.js';

/** Quads marked so in place of their rounding are soaked. */
export const SOAKED = 2;

/** What a soaked picture takes on of the tint; the rest keeps its own colours. */
const SHARE = 0.6;

const soakBitGl = {
  name: 'soak-bit',
  vertex: {
    header: 'out vec3 vSoak;',
    end: `
      vSoak = vec3(0.);
      if (aTextureIdAndRound.x == ${SOAKED}.) {
        vSoak = vColor.rgb * ${SHARE};
        vColor.rgb = vec3(vColor.a * ${1 - SHARE});
      }`,
  },
  fragment: {
    header: 'in vec3 vSoak;',
    end: 'finalColor.rgb += vSoak * outColor.a;',
  },
};

/** A tint only darkens: a blue figure in red is black. Batches learn to lay the tint over a picture's own colours. */
export function teachSoaking(maxTextures: number): void {
  // All batches share it.
  const { shader } = new DefaultBatcher({ maxTextures });
  const bits = [colorBitGl, generateTextureBatchBitGl(maxTextures), roundPixelsBitGl, soakBitGl];
  shader.glProgram = compileHighShaderGlProgram({ name: 'batch', bits });
}
