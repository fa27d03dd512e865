/** Value of a quad's rounding flag that selects the colour overlay in the shader. */
export const OVERLAY = 2;

/** Opacity of the overlay. */
const OVERLAY_OPACITY = 0.6;

/**
 * Shader code for a colour overlay. PixiJS's tint multiplies, so a blue figure tinted red would be black; this mixes
 * the colour with the picture instead.
 */
export const overlayBitGl = {
  name: 'overlay-bit',
  vertex: {
    header: 'out vec3 vOverlay;',
    end: `
      vOverlay = vec3(0.);
      if (aTextureIdAndRound.x == ${OVERLAY}.) {
        vOverlay = vColor.rgb * ${OVERLAY_OPACITY};
        vColor.rgb = vec3(vColor.a * ${1 - OVERLAY_OPACITY});
      }`,
  },
  fragment: {
    header: 'in vec3 vOverlay;',
    end: 'finalColor.rgb += vOverlay * outColor.a;',
  },
};
