import { renderAsync } from '@resvg/resvg-js';
import sharp from 'sharp';

interface Pixels {
  width: number;
  height: number;
  /** Colours are multiplied by their alpha. */
  pixels: Uint8Array;
}

/** Draws a texture page and packs it as WebP. */
export async function drawPage(svg: string, isSoft: boolean): Promise<Uint8Array> {
  return toWebp(await renderAsync(svg, { font: { loadSystemFonts: false } }), isSoft);
}

/** Soft pictures are packed like photographs, which nobody notices; flat ones are smaller when packed losslessly. */
function toWebp({ width, height, pixels }: Pixels, isSoft: boolean): Promise<Buffer> {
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
