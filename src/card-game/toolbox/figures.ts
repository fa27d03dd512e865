import { resourceManager } from '../../core/resources/resource-manager.ts';
import type { Node } from '../../engine/node/node.ts';
import { CARD_GAME } from '../ground/views.ts';
import { figureOf } from './widgets/pictures.ts';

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
