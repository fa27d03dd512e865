import type { Picture } from '../../engine/assets/asset.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import type { Node } from '../../engine/node/node.ts';
import { cardPicture } from '../ground/views.ts';
import { GetOriginID } from '../rules/skins.ts';
import { CharacterConfig } from '../tables/cards.ts';
import { ItemConfig } from '../tables/goods.ts';
import { frameRarity, type GrownFace, rarityOf } from './names.ts';
import { Pictures } from './pictures-by-path.ts';
import { cardShade, rarityIndex } from './widgets/pictures.ts';

/** Makes a function that shows a picture: it takes what `path` takes, then the sprite. */
const picture =
  <Keys extends unknown[]>(path: (...keys: Keys) => string) =>
  (...args: [...keys: Keys, sprite: Sprite]): Promise<Picture | null> =>
    cardPicture(path(...(args.slice(0, -1) as Keys)), args.at(-1) as Sprite);

/** `SimpleLoadItemIcon('item/waffle', ui.icon)` */
export const SimpleLoadItemIcon = picture((path: string) => path);
export const GetI18nTexture = SimpleLoadItemIcon;
export const GetI18nTexture$ = SimpleLoadItemIcon;
export const GetNormalIcon = picture((folder: string, name: string) => `${folder}/${name}`);
export const SetSprite = (sprite: Sprite | null | undefined, path: string): void => {
  if (sprite) cardPicture(path, sprite);
};

/** The tile behind an item; `times` is how often the rarity of a core was raised. */
export const GetItemBlockByID$ = picture(
  (id: number, times?: number) => `tile/${rarityIndex(rarityOf(id, times))}`,
);

/** The round button behind the icon of a gem's kind. */
export const GetGemTypeIcon = picture((isChosen: boolean) => (isChosen ? 'btn/gold' : 'btn/grey'));

/** A card's back by its rarity, one step better for a card that `CanChange2NewQSpine`; 0 is an empty place. */
export const GetCardBlock = picture((rarity: number, card?: GrownFace | null) =>
  rarity ? `card/${1 + cardShade(frameRarity(rarity, card))}` : 'card/empty',
);
export const GetGirlBg = GetCardBlock;

/** Shows the race of a card, of its pieces or of its skins, and hides the sprite for other goods. */
export function TrySetRaceIcon(itemId: number, sprite: Sprite): void {
  const card =
    CharacterConfig.Get(GetOriginID(itemId)) ?? CharacterConfig.Get(ItemConfig.Get(itemId)?.ItemEffect ?? 0);
  sprite.node.active = card !== undefined && card !== null;
  if (card) Pictures.GetRaceIcon(card.Race, sprite);
}

/** Fills the icons of four race tabs, which are called `prefix` and a number from 1. */
export function ShowRaceIcon(tabs: Node, prefix: string): void {
  for (let race = 1; race <= 4; race++) {
    const icon = tabs
      .getChild(prefix + race)
      ?.getChild('icon')
      ?.getComponent(Sprite);
    if (icon) Pictures.GetRaceIcon(race, icon);
  }
}
