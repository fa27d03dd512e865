import { renderAsync } from '@resvg/resvg-js';
import sharp, { type WebpOptions } from 'sharp';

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
/** The smallest for most gradients, too, but takes seconds for a page. */
const THOROUGH: WebpOptions = { lossless: true, quality: 100, effort: 6 };

/** Fewer colours make smaller files. A difference of 1 in 255 is visible in the dark only. */
const STEP = 3;
const DARK = 64;

/** Draws a texture page and packs it as WebP. */
export async function drawPage(svg: string, { isSoft, isFirst }: PageKind): Promise<Uint8Array> {
  const { width, height, pixels } = await renderAsync(svg, { font: { loadSystemFonts: false } });
  const colors = divided(pixels);
  const pack = (data: Uint8Array, options: WebpOptions) =>
    sharp(data, { raw: { width, height, channels: 4 } })
      .webp(options)
      .toBuffer();

  const usual = await pack(colors, isSoft ? LOSSY : LOSSLESS);
  if (!isFirst) return usual;
  const thorough = await pack(rounded(colors), THOROUGH);
  return thorough.length < usual.length ? thorough : usual;
}

/** Colours that are no longer multiplied by their alpha. */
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

function rounded(colors: Uint8Array): Uint8Array {
  const isAlpha = (i: number) => i % 4 === 3;
  return colors.map((value, i) => (isAlpha(i) || value < DARK ? value : Math.round(value / STEP) * STEP));
}
