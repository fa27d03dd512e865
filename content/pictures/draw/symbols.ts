import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { Color } from '../../../src/engine/look/color.ts';
import { darker, lighter, palette } from '../../style.ts';
import { at, css, type Drawing, draw } from './drawing.ts';

interface IconSet {
  width: number;
  icons: Record<string, { body: string; width?: number; height?: number }>;
  aliases?: Record<string, { parent: string }>;
}

const sets = new Map<string, IconSet>();

function body(set: string, name: string): string {
  let icons = sets.get(set);
  if (!icons) {
    const file = createRequire(import.meta.url).resolve(`@iconify-json/${set}/icons.json`);
    icons = JSON.parse(readFileSync(file, 'utf8')) as IconSet;
    sets.set(set, icons);
  }
  const icon = icons.icons[name] ?? icons.icons[icons.aliases?.[name]?.parent ?? ''];
  if (!icon) throw new Error(`no icon "${name}" in ${set}`);
  // Makes the ids inside the icon unique, as several icons share a page.
  return icon.body
    .replace(/\bid="([^"]+)"/g, `id="${name}-$1"`)
    .replace(/url\(#([^)]+)\)/g, `url(#${name}-$1)`)
    .replace(/href="#([^"]+)"/g, `href="#${name}-$1"`);
}

export interface EmojiLook {
  /** Indices of the shapes to draw, from the lowest one, for example to draw a hand apart from its body. */
  only?: readonly number[];
  without?: readonly number[];
  /** Width of the dark outline, in 32ths of the size. 0 draws none. */
  rim?: number;
  rimColor?: Color;
}

/** Shapes that no picture needs: the moon beside the tent would stand in front of hills and in daylight. */
const LEFT_OUT: Record<string, readonly number[] | undefined> = { tent: [0] };

/** A coloured emoji with a dark outline, by its name in the icon set: `emoji('gem-stone', 54)`. */
export function emoji(name: string, size = 96, look: EmojiLook = {}): Drawing {
  const { rim = 1, rimColor = palette.ink, only, without = LEFT_OUT[name] } = look;
  let inner = body('fluent-emoji-flat', name);
  if (only || without) {
    let shape = -1;
    inner = inner.replace(/<(path|circle|ellipse|rect)[^>]*\/>/g, (markup) => {
      shape++;
      return (only?.includes(shape) ?? true) && !without?.includes(shape) ? markup : '';
    });
  }
  const line = `stroke="${css(rimColor)}" stroke-width="${rim * 2}" stroke-linejoin="round" stroke-linecap="round"`;
  const outline = rim ? `<g ${line}>${inner}</g>` : '';
  const scale = size / (32 + rim * 2);
  return draw(size, size, `<g transform="scale(${scale}) translate(${rim} ${rim})">${outline}${inner}</g>`);
}

/** A symbol in one colour for a skill or an action, by its name in the icon set: `sign('help', 40)`. */
export function sign(name: string, size = 96, color: Color = 0xffffff, rim: Color | null = null): Drawing {
  const inner = body('game-icons', name);
  const paint = `color="${css(color)}"`;
  const outline =
    rim === null ? '' : `<g stroke="${css(rim)}" stroke-width="36" stroke-linejoin="round">${inner}</g>`;
  return draw(size, size, `<g transform="scale(${size / 512})" ${paint}>${outline}${inner}</g>`);
}

/** Fills all shapes of a drawing with one colour. The outline stays. */
export function silhouette(drawing: Drawing, color: Color): Drawing {
  return { ...drawing, svg: drawing.svg.replace(/fill="(#|url)[^"]*"/g, `fill="${css(color)}"`) };
}

/** Recolours a drawing in shades of one colour. */
export function recoloured(drawing: Drawing, color: Color): Drawing {
  const svg = drawing.svg.replace(/fill="#(\w{6}|\w{3})"/g, (_, hex: string) => {
    const [r, g, b] = (hex.length === 3 ? Array.from(hex, (digit) => digit + digit) : hex.match(/../g)!).map(
      (part) => Number.parseInt(part, 16),
    );
    const light = (0.3 * r! + 0.59 * g! + 0.11 * b!) / 255;
    return `fill="${css(light < 0.55 ? darker(color, (0.55 - light) * 1.3) : lighter(color, (light - 0.55) * 1.6))}"`;
  });
  return { ...drawing, svg };
}

/** A large emoji with a small one in its lower right corner. */
export function withBadge(thing: string, mark: string, size = 96): Drawing {
  const half = size * 0.54;
  const small = at(emoji(mark, half, { rim: 1.6 }), size - half / 2, size - half / 2);
  return draw(size, size, at(emoji(thing, size * 0.9), size * 0.45, size * 0.45) + small);
}
