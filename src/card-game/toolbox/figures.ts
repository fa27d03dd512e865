import { resourceManager } from '../../core/resources/resource-manager.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import type { Point } from '../../engine/node/matrix.ts';
import type { Node } from '../../engine/node/node.ts';
import { CARD_GAME } from '../ground/views.ts';
import { figureOf } from './widgets/pictures.ts';

/** Width of the picture `icon/mask` from one lens to the other. */
const MASK_WIDTH = 154;

/** Puts a sleep mask on a figure's eyes, in the figure's coordinates. Returns their middle, and how wide they are. */
export function putOnMask(mask: Node, figure: Node): Point & { width: number } {
  const { points = {}, height = 0 } = figure.getComponentInChildren(Skeleton)?.figure ?? {};
  const [left, low] = points.eye1 ?? [-75, height * 0.62];
  const [right, high] = points.eye2 ?? [75, height * 0.62];
  const width = right - left;
  const [x, y] = [(left + right) / 2, (low + high) / 2];
  mask.setPosition(x, y);
  mask.setScale(width / MASK_WIDTH);
  mask.angle = (Math.atan2(high - low, width) * 180) / Math.PI;
  return { x, y, width };
}

export type OnLoaded = ((figure: Node) => void) | null;

/**
 * Puts a prefab of the card game's bundle into `parent`, such as "figure/fox" or "fight/slash". Its node is returned at
 * once and filled when it is loaded. In a parent that has a size, it is scaled down to fit.
 */
export function showPrefab(path: string, parent: Node, onLoaded?: OnLoaded): Node {
  const fit = (figure: Node) => {
    const { width, height } = parent;
    if (width && height) figure.setScale(Math.min(1, width / figure.width, height / figure.height));
    onLoaded?.(figure);
  };
  return resourceManager.loadSpineHumanPrefab(path, parent, fit, CARD_GAME);
}

/** A figure by its name: `showFigure('fox', ui.place)`. */
export const showFigure = (name: string, parent: Node, onLoaded?: OnLoaded): Node =>
  showPrefab(`figure/${name}`, parent, onLoaded);

/** The figure of a card, a skin or a boss. */
export const GetCharacterQSpine = (id: number, parent: Node, onLoaded?: OnLoaded): Node =>
  showFigure(figureOf(id), parent, onLoaded);
