import { renderAsync } from '@resvg/resvg-js';
import sharp, { type WebpOptions } from 'sharp';

interface Pixels {
  width: number;
  height: number;
  /** Colours are multiplied by their alpha. */
  pixels: Uint8Array;
}

export interface PageKind {
  /** With gradients. */
  isSoft: boolean;
  /** Players wait for it before they can sign in. */
  isFirst: boolean;
}

/** Nobody notices the loss in gradients. */
const LOSSY: WebpOptions = { quality: 90, smartSubsample: true };
/** Flat colours are smaller when packed losslessly. */
const LOSSLESS: WebpOptions = { lossless: true, quality: 50, effort: 2 };
/** Often the smallest for gradients, too, but takes seconds for a page. */
const THOROUGH: WebpOptions = { lossless: true, quality: 100, effort: 6 };

/** Draws a texture page and packs it as WebP. */
export async function drawPage(svg: string, { isSoft, isFirst }: PageKind): Promise<Uint8Array> {
  const pixels = await renderAsync(svg, { font: { loadSystemFonts: false } });
  const usual = isSoft ? LOSSY : LOSSLESS;
  const files = await Promise.all(
    (isFirst ? [usual, THOROUGH] : [usual]).map((options) => toWebp(pixels, options)),
  );
  return files.reduce((smallest, file) => (file.length < smallest.length ? file : smallest));
}

function toWebp({ width, height, pixels }: Pixels, options: WebpOptions): Promise<Buffer> {
  return sharp(divided(pixels), { raw: { width, height, channels: 4 } })
    .webp(options)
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
