/** Quads marked so in place of their rounding are soaked. */
export const SOAKED = 2;

/** What a soaked picture takes on of the tint; the rest keeps its own colours. */
const SHARE = 0.6;

/** A tint only darkens: a blue figure in red is black. This lays the tint over a picture's own colours. */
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
