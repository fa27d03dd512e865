/*
 * Draws the basic shapes and the stretchable parts of the interface. The small helpers return SVG
 * strings, and the larger functions stack these from back to front, mostly the same shape with a
 * growing inset, so that each layer leaves a rim of the one below. The results become a `Drawing`,
 * often with `slice` borders that keep corners and edges unstretched. Those borders are derived
 * from the same radii and margins as the shapes, so change both together.
 */
import type { Color } from '../../../src/engine/look/color.ts';
import { darker, lighter, palette } from '../../style.ts';
import { at, css, type Drawing, draw, type Fill, gradient, plain } from './drawing.ts';

export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
  radius: number;
}

/** A filled box with round corners, smaller by `inset` on each side. */
export function box(shape: Box, fill: Fill, inset = 0, alpha = 1): string {
  // A negative inset grows the box, which gives an outline when painted underneath. The radius
  // changes along with it, so that rims keep an even width in the corners: radius 26 with inset 3
  // becomes 23. It stops at 0, but width and height don't, so `inset` has to stay below half of
  // each. The fill's `defs` go in front, as its paint may refer to them.
  const { x, y, width, height, radius } = shape;
  const size = `x="${x + inset}" y="${y + inset}" width="${width - 2 * inset}" height="${height - 2 * inset}"`;
  const look = `rx="${Math.max(0, radius - inset)}" fill="${fill.paint}"${alpha < 1 ? ` opacity="${alpha}"` : ''}`;
  return `${fill.defs}<rect ${size} ${look}/>`;
}

/** A soft shadow made of several faint boxes, which is faster to draw than a blur. */
function softShadow(shape: Box, reach: number, alpha = 0.3): string {
  const steps = 5;
  let svg = '';
  for (let step = 0; step < steps; step++) {
    // With a reach of 10 the boxes grow by 5, 3, 1, -1 and -3. Together with the shift of 5
    // downwards, the largest ends 10 below the shape. Where all overlap, their opacities add up to
    // slightly less than `alpha`.
    const grow = (reach * (steps - step)) / steps - reach / 2;
    svg += box({ ...shape, y: shape.y + reach / 2 }, plain(palette.shade), -grow, alpha / steps);
  }
  return svg;
}

export interface PanelLook {
  fill: readonly [top: Color, bottom: Color];
  rim: Color;
  /** Colour of a lighter line inside the outline. */
  line?: Color;
  radius?: number;
  rimWidth?: number;
  /**
   * Reach of the shadow, and also the margin kept free for it on all sides. 0 leaves out both.
   */
  shadow?: number;
}

/** A panel that stretches to any size. */
export function panel(look: PanelLook): Drawing {
  const { fill, rim, line = lighter(fill[0], 0.6), radius = 28, rimWidth = 5, shadow = 10 } = look;
  // The borders take up all but 36 units in the middle, whatever the radius and shadow. By default
  // the size is 116 and each border 40.
  const size = 2 * (radius + shadow) + 40;
  const shape = { x: shadow, y: shadow, width: size - 2 * shadow, height: size - 2 * shadow, radius };
  const paper = gradient([
    [0, fill[0]],
    [1, fill[1]],
  ]);
  const svg =
    (shadow ? softShadow(shape, shadow) : '') +
    box(shape, plain(rim)) +
    box(shape, plain(line), rimWidth) +
    box(shape, paper, rimWidth + 3);
  const border = radius + shadow + 2;
  return draw(size, size, svg, { slice: [border, border, border, border] });
}

/** A shiny button with a thick lower edge, which stretches to any width. */
export function shinyButton(color: Color, height = 88, radius = 26): Drawing {
  const width = 2 * radius + 48;
  const lip = 8;
  const shape = { x: 4, y: 2, width: width - 8, height: height - 8, radius };
  // The face is shorter than the body by the lip, so the darker box below it stays visible as the
  // thick edge. At height 88 the face's light rim ends at y 71 and the dark box at 78.
  const face = { ...shape, height: shape.height - lip };
  // The two stops close together at the middle make the sharp edge of the shine.
  const fill = gradient([
    [0, lighter(color, 0.42)],
    [0.48, lighter(color, 0.08)],
    [0.52, color],
    [1, darker(color, 0.08)],
  ]);
  const shine = { x: 14, y: 9, width: width - 28, height: 14, radius: 7 };
  const svg =
    box({ ...shape, y: 6 }, plain(palette.shade), 0, 0.28) +
    box(shape, plain(darker(color, 0.62))) +
    box({ ...shape, height: shape.height - 1 }, plain(darker(color, 0.3)), 3) +
    box(face, plain(lighter(color, 0.55)), 3) +
    box(face, fill, 5) +
    box(shine, plain(0xffffff), 0, 0.35);
  return draw(width, height, svg, { slice: [radius + 8, radius + 6, radius + 8, radius + 14] });
}

/** The groove of a progress bar, or its filled part with `glow`. */
export function barPart(color: Color, height: number, glow: boolean): Drawing {
  // Half the height as radius makes the ends semicircles. The borders reach 2 units past them,
  // which leaves 16 units to stretch.
  const radius = height / 2;
  const width = height + 20;
  const shape = { x: 0, y: 0, width, height, radius };
  const side = [radius + 2, 0, radius + 2, 0] as const;
  if (!glow) {
    const inner = gradient([
      [0, darker(color, 0.5)],
      [1, color],
    ]);
    return draw(width, height, box(shape, plain(darker(color, 0.75))) + box(shape, inner, 3), {
      slice: side,
    });
  }
  const fill = gradient([
    [0, lighter(color, 0.45)],
    [0.5, color],
    [1, darker(color, 0.2)],
  ]);
  // The radius is larger than this flat box allows. SVG limits it to half of each side, which
  // rounds the ends.
  const shine = {
    x: radius * 0.7,
    y: height * 0.16,
    width: width - radius * 1.4,
    height: height * 0.2,
    radius,
  };
  return draw(width, height, box(shape, fill) + box(shine, plain(0xffffff), 0, 0.45), { slice: side });
}

/** The frame of an item, in the colour of its quality. */
export function tile(color: Color, size = 112, radius = 18): Drawing {
  const shape = { x: 1, y: 1, width: size - 2, height: size - 2, radius };
  const field = gradient([
    [0, lighter(color, 0.42)],
    [1, darker(color, 0.12)],
  ]);
  const glow = gradient(
    [
      [0, 0xffffff, 0.5],
      [1, 0xffffff, 0],
    ],
    'round',
  );
  const svg =
    box(shape, plain(darker(color, 0.6))) +
    box(shape, plain(lighter(color, 0.62)), 3) +
    box(shape, field, 6) +
    `${glow.defs}<circle cx="${size / 2}" cy="${size * 0.45}" r="${size * 0.42}" fill="${glow.paint}"/>`;
  // The shape begins at 1, so its corners end at `radius + 1`, just inside the border.
  const border = radius + 2;
  return draw(size, size, svg, { slice: [border, border, border, border] });
}

export const circle = (x: number, y: number, r: number, color: Color, alpha = 1): string =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${css(color)}" opacity="${alpha}"/>`;

export const ellipse = (x: number, y: number, rx: number, ry: number, color: Color, alpha = 1): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${css(color)}" opacity="${alpha}"/>`;

export const path = (d: string, color: Color, alpha = 1): string =>
  `<path d="${d}" fill="${css(color)}" opacity="${alpha}"/>`;

/**
 * Without `fill="none"`, SVG would fill open paths with black. Round caps extend each end by half
 * the width, so even a very short stroke shows as a dot.
 */
export const line = (d: string, color: Color, width: number, alpha = 1): string =>
  `<path d="${d}" fill="none" stroke="${css(color)}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round" opacity="${alpha}"/>`;

export function roundButton(color: Color, size = 76): Drawing {
  const middle = size / 2;
  // Leaves room for the shadow, which is 3 lower: at size 76 it ends at 75. The upper circles are
  // moved up by 3, so the dark one below shows as a lip. The size has to be above 19, or the face
  // has no radius left.
  const r = middle - 4;
  const face = gradient([
    [0, lighter(color, 0.45)],
    [0.5, color],
    [1, darker(color, 0.1)],
  ]);
  const svg =
    circle(middle, middle + 3, r, palette.shade, 0.28) +
    circle(middle, middle, r, darker(color, 0.62)) +
    circle(middle, middle, r - 3, darker(color, 0.3)) +
    circle(middle, middle - 3, r - 3, lighter(color, 0.55)) +
    `${face.defs}<circle cx="${middle}" cy="${middle - 3}" r="${r - 5.5}" fill="${face.paint}"/>` +
    ellipse(middle, middle - r * 0.55, r * 0.5, r * 0.2, 0xffffff, 0.4);
  return draw(size, size, svg);
}

/** An on/off switch, with its knob on the right when it is on. */
export function slideSwitch(color: Color, isOn: boolean): Drawing {
  const groove = { x: 2, y: 8, width: 100, height: 44, radius: 22 };
  const inner = gradient([
    [0, darker(color, 0.3)],
    [1, color],
  ]);
  const knob = roundButton(isOn ? 0xfff4dc : 0xe4e0ea, 56);
  const svg = box(groove, plain(darker(color, 0.62))) + box(groove, inner, 4);
  // The knob is 56 wide, so at 28 and 76 it just touches the left and right edges of the picture.
  return draw(104, 60, svg + at(knob, isOn ? 76 : 28, 30));
}

/** The dark strip at the lower edge of the screen, with a golden upper edge. It stretches in both directions. */
export function shelf(): Drawing {
  // Not the `shelf` of props.ts, which is a board on a wall. Face and lines run past the picture's
  // sides, so that no round cap or edge shows when it is stretched. The lines end above y 18,
  // inside the upper border of 30, and so keep their thickness.
  const { night, nightDeep, nightEdge, gold, ink } = palette;
  const face = gradient([
    [0, lighter(night, 0.12)],
    [0.2, night],
    [1, nightDeep],
  ]);
  const svg =
    `${face.defs}<rect x="-4" y="8" width="72" height="144" fill="${face.paint}"/>` +
    line('M-4 8 H68', ink, 8) +
    line('M-4 9 H68', gold, 4) +
    line('M-4 16 H68', nightEdge, 3);
  return draw(64, 146, svg, { slice: [8, 30, 8, 20] });
}

/** Background of the selected tab in a bar with icons. */
export function goldenTile(): Drawing {
  const shape = { x: 3, y: 3, width: 114, height: 154, radius: 26 };
  const face = gradient([
    [0, 0xffe07a],
    [0.5, 0xffb52e],
    [1, 0xf0822c],
  ]);
  // This highlight ends at y 60, within the upper border of 64, so it keeps its height on taller
  // tabs.
  const light = gradient([
    [0, 0xffffff, 0.6],
    [1, 0xffffff, 0],
  ]);
  const svg =
    box(shape, plain(palette.ink)) +
    box(shape, plain(0xfff2b8), 4) +
    box(shape, face, 8) +
    box({ x: 16, y: 14, width: 88, height: 46, radius: 18 }, light);
  return draw(120, 160, svg, { slice: [34, 64, 34, 40] });
}

/** A ribbon for a title, with its ends folded behind it. */
export function ribbon(color: Color, height: number): Drawing {
  const width = 150;
  const dark = darker(color, 0.62);
  const h = height - 14;
  const tail = (flip: number) => {
    // Mirrors the tail for the right end: 3 becomes 147.
    const x = (value: number) => (flip ? width - value : value);
    const shape = `M${x(3)} 13 H${x(46)} V${height - 3} H${x(3)} L${x(17)} ${(height + 10) / 2} Z`;
    return line(shape, dark, 5) + path(shape, darker(color, 0.28));
  };
  const face = gradient([
    [0, lighter(color, 0.28)],
    [1, darker(color, 0.06)],
  ]);
  const front = { x: 25, y: 2, width: width - 50, height: h, radius: 8 };
  // A triangle below the front, from its end inwards, that looks like the ribbon's turned edge. It
  // starts 2 units above the front's lower edge, and the front, painted later, hides the seam.
  const fold = (x: number, side: number) => path(`M${x} ${h} h${14 * side} l${-14 * side} 9 Z`, dark);
  const svg =
    tail(0) +
    tail(1) +
    fold(26, 1) +
    fold(width - 26, -1) +
    box(front, plain(dark)) +
    box(front, plain(lighter(color, 0.6)), 3) +
    box(front, face, 5.5);
  return draw(width, height, svg, { slice: [62, 0, 62, 0] });
}

/** A square line with round corners, `inset` from the edges of a picture. */
export function squareLine(color: Color, size: number, inset: number, width: number, alpha = 1): string {
  const side = size - 2 * inset;
  // The radius shrinks with the inset, so lines at different insets stay parallel in the corners.
  // `inset` must not exceed 24. The stroke lies half outside this square.
  const shape = `x="${inset}" y="${inset}" width="${side}" height="${side}" rx="${24 - inset}"`;
  return `<rect ${shape} fill="none" stroke="${css(color)}" stroke-width="${width}" opacity="${alpha}"/>`;
}

/** A glowing square frame around an item. */
export function frame(color: Color, size = 120): string {
  // Three lines on the same square, each narrower and more opaque, look like a glow. The widest
  // reaches 5.5 outwards from inset 6, so it just fits into the picture.
  return (
    squareLine(color, size, 6, 11, 0.25) +
    squareLine(color, size, 6, 7, 0.5) +
    squareLine(lighter(color, 0.6), size, 6, 3)
  );
}
