/** Value of a quad's rounding flag that selects the colour overlay in the shader. */
export const SOAKED = 2;

/** Opacity of the overlay. */
const SHARE = 0.6;

/**
 * Shader code for a colour overlay. PixiJS's tint multiplies, so a blue figure tinted red would be black; this mixes
 * the colour with the picture instead.
 */
export const soakBitGl = {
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
