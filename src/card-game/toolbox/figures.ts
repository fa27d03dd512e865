import { resourceManager } from '../../core/resources/resource-manager.ts';
import type { Node } from '../../engine/node/node.ts';
import { APP } from '../ground/app.ts';
import { CARD_GAME } from '../ground/views.ts';
import { figureOf } from './widgets/pictures.ts';

type OnLoaded = ((figure: Node) => void) | null;

/** By its name. In a parent that has a size it is as large as it may be, with its feet on the parent. */
export function showFigure(name: string, parent: Node, onLoaded?: OnLoaded): Node {
  const fit = (figure: Node) => {
    const { width, height } = parent;
    if (width && height) figure.setScale(Math.min(1, width / figure.width, height / figure.height));
    onLoaded?.(figure);
  };
  return resourceManager.loadSpineHumanPrefab(`figure/${name}`, parent, fit, CARD_GAME);
}

/** A card's figure, or that of a skin or a boss, in a new node which is there at once. */
export const GetCharacterQSpine = (id: number, parent: Node, onLoaded?: OnLoaded): Node =>
  showFigure(figureOf(id), parent, onLoaded);

/** As the player has dressed it. */
export const GetCharacterWithSkinQSpine = (cardId: number, parent: Node, onLoaded?: OnLoaded): Node =>
  GetCharacterQSpine(APP.DATA.CardSkins.GetCardSkin(cardId), parent, onLoaded);

// Nobody has a second figure for larger places: the one cast grows with them.
export const GetCharacterSpine = GetCharacterQSpine;
export const GetCharacterWithSkinSpine = GetCharacterWithSkinQSpine;

/** Gives the figure once it stands there. */
export const GetCharacterSpine$ = (id: number, parent: Node): Promise<Node> =>
  new Promise((resolve) => GetCharacterQSpine(id, parent, resolve));
