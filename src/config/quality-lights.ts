/** Colours of the light around goods, by quality - 1: brighter than those of their frames. */
export const QUALITY_LIGHTS = [0xc8c2dc, 0x8be07a, 0x6cc4ff, 0xd98cff, 0xff9a3c, 0xff7a6a, 0xffd84a] as const;

export const lightOfQuality = (quality: number): number => QUALITY_LIGHTS[quality - 1] ?? QUALITY_LIGHTS[0];
