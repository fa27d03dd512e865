import { Bundle_Name } from '../../core/resources/bundle-name.ts';
import { type Loader, ResLoadBase } from '../../core/resources/res-load-base.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import type { Sprite } from '../../engine/look/sprite.ts';

/** Name of the bundle with the card game's assets. */
export const { CARD_GAME } = Bundle_Name;

class CardViews extends ResLoadBase {
  /**
   * Loader for `withView`: `load: cardView('home/UICardGame')`. Further paths are views that the screen opens inside
   * itself. Views lie in `content/card-game/views`.
   */
  readonly cardView = (...paths: string[]): Loader<unknown> => {
    const loaders = paths.map((path) => this.one(path, CARD_GAME));
    return () => Promise.all(loaders.map((load) => load()));
  };
}

/** Shows a picture of `content/card-game/pictures` in a sprite as soon as it is loaded. */
export const cardPicture = (path: string, sprite: Sprite) =>
  resourceManager.loadSprite$(path, sprite, CARD_GAME);

export const { cardView } = new CardViews();
