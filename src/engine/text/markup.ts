import type { Picture } from '../assets/asset.ts';
import type { Color } from '../look/color.ts';
import { PICTURE, type Span } from './lines.ts';
import type { TextStyle } from './text-layout.ts';

type SpanStyle = Pick<Span, 'style' | 'click' | 'isHidden'>;
type Attributes = Readonly<Record<string, string | undefined>>;

/** Default width of an outline that only sets a colour. */
const OUTLINE_WIDTH = 2;

const TAG = /<(\/?)([a-z]+)\b([^<>]*)>/gi;
const ATTRIBUTE = /([a-z]*)\s*=\s*(?:'([^']*)'|"([^"]*)"|([^\s'"/]+))/gi;

/** How each tag changes the style around it. Invalid attributes are ignored. */
const TAG_STYLES = new Map<string, (outer: SpanStyle, attributes: Attributes) => SpanStyle>([
  [
    'color',
    (outer, { color = '' }) => {
      const digits = /^#?([\da-f]{6})([\da-f]{2})?$/i.exec(color);
      if (!digits) return outer;
      // Fully transparent text is hidden but occupies its space. Other alpha values aren't used.
      return { ...withColor(outer, Number.parseInt(digits[1]!, 16)), isHidden: digits[2] === '00' };
    },
  ],
  [
    'size',
    (outer, { size }) =>
      Number(size) > 0 ? { ...outer, style: { ...outer.style, size: Number(size) } } : outer,
  ],
  [
    'outline',
    (outer, { color = '', width = OUTLINE_WIDTH }) => {
      const digits = /^#?([\da-f]{6})/i.exec(color);
      return digits ? withOutline(outer, Number.parseInt(digits[1]!, 16), Number(width)) : outer;
    },
  ],
  [
    // Some texts contain this tag, with colours as decimal or "0x" numbers.
    'font',
    (outer, { color, strokecolor }) => {
      const inner = color ? withColor(outer, Number(color)) : outer;
      return strokecolor ? withOutline(inner, Number(strokecolor), OUTLINE_WIDTH) : inner;
    },
  ],
  ['on', (outer, { click, param = '' }) => (click ? { ...outer, click: { name: click, param } } : outer)],
]);

/**
 * Parses a text with tags: `<color=#ff8800>`, `<size=28>`, `<outline color=#000000 width=2>` and `<on click='name'
 * param='x'>`, each with a closing tag, `<br/>` and `<img src='name'/>`. Unknown tags, and pictures that
 * `findPicture` doesn't know, are shown as plain text.
 */
export function parseMarkup(
  text: string,
  style: TextStyle,
  findPicture: (name: string) => Picture | undefined = () => undefined,
): Span[] {
  const plain: SpanStyle = { style, click: null };
  const spans: Span[] = [];
  const open: { name: string; attributes: Attributes }[] = [];
  let look = plain;
  let read = '';
  let end = 0;
  const finish = () => {
    if (read) spans.push({ ...look, text: read });
    read = '';
  };

  for (const tag of text.matchAll(TAG)) {
    const name = tag[2]!.toLowerCase();
    const attributes = readAttributes(name, tag[3]!);
    read += text.slice(end, tag.index);
    end = tag.index + tag[0].length;
    const picture = name === 'img' && attributes.src ? findPicture(attributes.src) : undefined;
    if (name === 'br') {
      read += '\n';
    } else if (picture) {
      finish();
      spans.push({ ...look, text: PICTURE, picture });
    } else if (TAG_STYLES.has(name)) {
      finish();
      const opened = open.findLastIndex((other) => other.name === name);
      if (!tag[1]) open.push({ name, attributes });
      else if (opened >= 0) open.splice(opened, 1);
      look = open.reduce((outer, inner) => TAG_STYLES.get(inner.name)!(outer, inner.attributes), plain);
    } else {
      read += tag[0];
    }
  }
  read += text.slice(end);
  finish();
  return spans.length ? spans : [{ ...plain, text: '' }];
}

/** Escapes a text typed by players, so that its tags aren't parsed. */
export function plainText(text: string): string {
  return text.replaceAll('<', '＜');
}

/** Attributes by lower-case name. A value right after the tag's name, as in `<size=28>`, has that name. */
function readAttributes(tag: string, text: string): Attributes {
  const attributes: Record<string, string> = {};
  for (const [, name, ...values] of text.matchAll(ATTRIBUTE)) {
    attributes[name?.toLowerCase() || tag] = values.find((value) => value !== undefined) ?? '';
  }
  return attributes;
}

function withColor(look: SpanStyle, color: Color): SpanStyle {
  return Number.isInteger(color) ? { ...look, style: { ...look.style, color } } : look;
}

function withOutline(look: SpanStyle, color: Color, width: number): SpanStyle {
  const outline = width > 0 ? { color, width } : null;
  return Number.isInteger(color) ? { ...look, style: { ...look.style, outline } } : look;
}
