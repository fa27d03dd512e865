import sharp from 'sharp';

export interface Pixels {
  width: number;
  height: number;
  /** Colours are multiplied by their alpha. */
  pixels: Uint8Array;
}

/** Of the exact file's size: for less than that, soft pictures are stored as photographs are. Nobody sees it. */
const WORTH_IT = 0.75;

/** The player downloads it, so both ways are tried: flat colours pack best exactly, soft ones take a third so. */
export async function toWebp({ width, height, pixels }: Pixels): Promise<Buffer> {
  const image = sharp(divided(pixels), { raw: { width, height, channels: 4 } });
  const [exact, soft] = await Promise.all([
    image.clone().webp({ lossless: true, quality: 50, effort: 2 }).toBuffer(),
    image.clone().webp({ quality: 90, smartSubsample: true, effort: 3 }).toBuffer(),
  ]);
  return soft.length < exact.length * WORTH_IT ? soft : exact;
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
