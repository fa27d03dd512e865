import { css, type Drawing, draw } from './drawing.ts';

const PALE = 0xfff3d2;

/** Scales a drawing to `size` and gives it a pale border, so that it stands out from any background. */
export function sticker(drawing: Drawing, size: number, edge = 7): Drawing {
  const scale = (size - 4 * edge) / drawing.height;
  // A blur with a hard threshold makes a border with round corners that follows the shape.
  const filter =
    `<filter id="sticker" x="-20%" y="-20%" width="140%" height="140%">` +
    `<feGaussianBlur in="SourceAlpha" stdDeviation="${edge / scale / 1.5}" result="wide"/>` +
    `<feComponentTransfer in="wide" result="shape"><feFuncA type="linear" slope="16" intercept="-0.9"/></feComponentTransfer>` +
    `<feFlood flood-color="${css(PALE)}" result="pale"/><feComposite in="pale" in2="shape" operator="in" result="edge"/>` +
    `<feMerge><feMergeNode in="edge"/><feMergeNode in="SourceGraphic"/></feMerge></filter>`;
  const place = `translate(${size / 2} ${size / 2}) scale(${scale}) translate(${-drawing.width / 2} ${-drawing.height / 2})`;
  return draw(size, size, `${filter}<g transform="${place}" filter="url(#sticker)">${drawing.svg}</g>`, {
    density: 1.25,
  });
}
