import type { Arrange, ViewNode } from '../../content/views/kit/view-node.ts';
import { instantiate } from '../../src/engine/assets/instantiate.ts';
import type { AssetRef, NodeData } from '../../src/engine/assets/node-data.ts';
import '../../src/engine/text/label.ts';
import '../../src/engine/text/rich-text.ts';

export interface Size {
  width: number;
  height: number;
}

/** Returns a picture's size by its address. */
export type SizeOf = (address: string) => Size | undefined;

/**
 * Turns a view as it is written into the one that the game loads: nodes get the size of their picture or text, and
 * children without a position are arranged.
 */
export function placeChildren(view: ViewNode, sizeOf: SizeOf): NodeData {
  const { arrange, children, ...node } = view;
  const natural = pictureSize(node, sizeOf) ?? textSize(node);
  if (natural) {
    node.width ??= natural.width;
    node.height ??= natural.height;
  }
  if (!children) return node;
  const placed = children.map((child) => placeChildren(child, sizeOf));
  if (arrange) arrangeChildren(node, placed, arrange);
  return { ...node, children: placed };
}

function pictureSize({ components = [] }: NodeData, sizeOf: SizeOf): Size | undefined {
  const sprite = components.find(([name]) => name === 'Sprite');
  const picture = sprite?.[1]?.picture as AssetRef | undefined;
  return picture && sizeOf(picture.asset);
}

function textSize({ width, height, components = [] }: NodeData): Size | undefined {
  if (width !== undefined && height !== undefined) return undefined;
  const text = components.find(([name]) => name === 'Label' || name === 'RichText');
  return text && instantiate({ name: '', width, components: [text] });
}

function arrangeChildren(node: NodeData, children: readonly NodeData[], arrange: Arrange): void {
  const free = children.filter(
    (child) => child.x === undefined && child.y === undefined && !hasWidget(child),
  );
  if (!free.length) return;
  const { kind, gap = 0, across, down, padding = 0 } = arrange;
  const [sides, ends] = typeof padding === 'number' ? [padding, padding] : padding;
  const perLine = kind === 'row' ? free.length : kind === 'grid' ? (arrange.columns ?? 1) : 1;
  const boxes = free.map(sizeOnScreen);
  const cell = kind === 'grid' ? Math.max(...boxes.map((box) => box.width)) : 0;

  const lines: Size[] = [];
  boxes.forEach((box, i) => {
    const line = lines[Math.floor(i / perLine)];
    const width = cell || box.width;
    if (!line) lines.push({ width, height: box.height });
    else {
      line.width += gap + width;
      line.height = Math.max(line.height, box.height);
    }
  });
  const width = Math.max(...lines.map((line) => line.width));
  const height = lines.reduce((sum, line) => sum + line.height + gap, -gap);
  node.width ??= width + 2 * sides;
  node.height ??= height + 2 * ends;

  // Measured from the centre of the node's box; y points up.
  const room = { width: node.width - 2 * sides, height: node.height - 2 * ends };
  const startOf = (line: Size) => {
    // The last line of a grid is aligned with the others.
    const shown = kind === 'grid' ? width : line.width;
    if (across === 'left') return -room.width / 2;
    return across === 'right' ? room.width / 2 - shown : -shown / 2;
  };
  let top = height / 2;
  if (down === 'top') top = room.height / 2;
  if (down === 'bottom') top = height - room.height / 2;
  lines.forEach((line, index) => {
    let left = startOf(line);
    free.slice(index * perLine, (index + 1) * perLine).forEach((child, i) => {
      const box = boxes[index * perLine + i]!;
      const taken = cell || box.width;
      centreChild(node, child, box, left + taken / 2, top - line.height / 2);
      left += taken + gap;
    });
    top -= line.height + gap;
  });
}

const hasWidget = ({ components = [] }: NodeData): boolean => components.some(([name]) => name === 'Widget');

function sizeOnScreen({ width = 0, height = 0, scaleX = 1, scaleY = 1 }: NodeData): Size {
  return { width: width * Math.abs(scaleX), height: height * Math.abs(scaleY) };
}

/**
 * Centres a child at `x` and `y`, measured from the centre of the parent's box. The child's position itself is
 * relative to the parent's anchor.
 */
function centreChild(parent: NodeData, child: NodeData, box: Size, x: number, y: number): void {
  const { width = 0, height = 0, anchorX = 0.5, anchorY = 0.5 } = parent;
  child.x = round(x + (0.5 - anchorX) * width + ((child.anchorX ?? 0.5) - 0.5) * box.width);
  child.y = round(y + (0.5 - anchorY) * height + ((child.anchorY ?? 0.5) - 0.5) * box.height);
}

const round = (value: number): number => Math.round(value * 10) / 10;
