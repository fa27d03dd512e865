import { renderAsync } from '@resvg/resvg-js';
import sharp, { type WebpOptions } from 'sharp';

export interface PageKind {
  /** Whether the page contains gradients. */
  isSoft: boolean;
  /** Whether the page is needed before the sign-in or the first battle. */
  isFirst: boolean;
}

/** For gradients, where the loss isn't visible. */
const LOSSY: WebpOptions = { quality: 90, smartSubsample: true };
/** For flat colours, which are smaller in lossless files. */
const LOSSLESS: WebpOptions = { lossless: true, quality: 50, effort: 2 };
/** The smallest files even for most gradients, but takes seconds per page. */
const THOROUGH: WebpOptions = { lossless: true, quality: 100, effort: 6 };

/**
 * Colour values are rounded to multiples of this, because fewer colours make smaller files. Values below `DARK` stay
 * exact, since differences are visible there.
 */
const COLOUR_STEP = 3;
const DARK = 64;

/** Renders a texture page as WebP. */
export async function drawPage(svg: string, { isSoft, isFirst }: PageKind): Promise<Uint8Array> {
  const { width, height, pixels } = await renderAsync(svg, { font: { loadSystemFonts: false } });
  const colors = withoutPremultipliedAlpha(pixels);
  const pack = (data: Uint8Array, options: WebpOptions) =>
    sharp(data, { raw: { width, height, channels: 4 } })
      .webp(options)
      .toBuffer();

  const usual = await pack(colors, isSoft ? LOSSY : LOSSLESS);
  if (!isFirst) return usual;
  const thorough = await pack(withFewerColours(colors), THOROUGH);
  return thorough.length < usual.length ? thorough : usual;
}

/** Divides colours by their alpha, with which the renderer has multiplied them. */
function withoutPremultipliedAlpha(pixels: Uint8Array): Uint8Array {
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

function withFewerColours(colors: Uint8Array): Uint8Array {
  const isAlpha = (i: number) => i % 4 === 3;
  return colors.map((value, i) =>
    isAlpha(i) || value < DARK ? value : Math.round(value / COLOUR_STEP) * COLOUR_STEP,
  );
}
