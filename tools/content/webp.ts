import sharp from 'sharp';

export interface Pixels {
  width: number;
  height: number;
  /** Colours are multiplied by their alpha. */
  pixels: Uint8Array;
}

/** Soft pictures are packed as photographs are, which nobody sees; flat ones are smaller when they are packed exactly. */
export function toWebp({ width, height, pixels }: Pixels, isSoft: boolean): Promise<Buffer> {
  return sharp(divided(pixels), { raw: { width, height, channels: 4 } })
    .webp(isSoft ? { quality: 90, smartSubsample: true } : { lossless: true, quality: 50, effort: 2 })
    .toBuffer();
}

function divided(pixels: Uint8Array): Uint8Array {
  const out = new Uint8Array(pixels);
  for (let i = 0; i < out.length; i += 4) {
    const alpha = out[i + 3]!;
    if (alpha === 0 || alpha === 255) continue;
    for (let channel = i; channel < i + 3; channel++) {
      out[channel] = Math.min(255, Math.round((out[channel]! * 255) / alpha));
    }
  }
  return out;
}
