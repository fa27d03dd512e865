import type { Picture } from '../../engine/assets/asset.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import type { Node } from '../../engine/node/node.ts';
import { cardPicture } from '../ground/views.ts';
import { GetOriginID } from '../rules/skins.ts';
import { CharacterConfig } from '../tables/cards.ts';
import { ItemConfig } from '../tables/goods.ts';
import { CanChange2NewQSpine, type GrownFace, rarityOf } from './names.ts';
import { Pictures } from './pictures-by-path.ts';
import { shadeOf } from './widgets/pictures.ts';

// Pictures that one number doesn't tell.

/** Whatever it is found by, the sprite that is to show it comes last. Its node shows then, too. */
const picture =
  <Keys extends unknown[]>(path: (...keys: Keys) => string) =>
  (...args: [...keys: Keys, sprite: Sprite]): Promise<Picture | null> =>
    cardPicture(path(...(args.slice(0, -1) as Keys)), args.at(-1) as Sprite);

/** By its path: `item/waffle`. */
export const SimpleLoadItemIcon = picture((path: string) => path);
export const GetI18nTexture = SimpleLoadItemIcon;
export const GetNormalIcon = picture((folder: string, name: string) => `${folder}/${name}`);
export const SetSprite = (sprite: Sprite | null | undefined, path: string): void => {
  if (sprite) cardPicture(path, sprite);
};

/** The tile behind an item; `times` is how often the rarity of a core was raised. */
export const GetItemBlockByID$ = picture(
  (id: number, times?: number) => `tile/${shadeOf(rarityOf(id, times))}`,
);

/** What lies under the sign of a gem's kind. */
export const GetGemTypeIcon = picture((isChosen: boolean) => (isChosen ? 'btn/gold' : 'btn/grey'));

/** By the `BuffIcon` of a buff's row. */
export const GetBattleBuffIcon = picture((icon: string) => `buff/${icon}`);

/** The whole of a card's back, by rarity, and by what its heart has made of it. */
export const GetCardBlock = picture((rarity: number, card?: GrownFace | null) =>
  rarity ? `card/${Math.max(1, shadeOf(rarity + Number(CanChange2NewQSpine(card))))}` : 'card/empty',
);
export const GetGirlBg = GetCardBlock;

// --- Peoples

/** Of a card, its pieces, or one of its skins; other goods have no people. */
export function TrySetRaceIcon(itemId: number, sprite: Sprite): void {
  const card =
    CharacterConfig.Get(GetOriginID(itemId)) ?? CharacterConfig.Get(ItemConfig.Get(itemId)?.ItemEffect ?? 0);
  sprite.node.active = card !== undefined && card !== null;
  if (card) Pictures.GetRaceIcon(card.Race, sprite);
}

/** On tabs whose names are the prefix and a number. */
export function ShowRaceIcon(tabs: Node, prefix: string): void {
  for (let race = 1; race <= 4; race++) {
    const icon = tabs
      .getChild(prefix + race)
      ?.getChild('icon')
      ?.getComponent(Sprite);
    if (icon) Pictures.GetRaceIcon(race, icon);
  }
}

/** Where its people live: what it stands on, and what lies behind it. */
export function SetRace(race: number, platform: Sprite | null, back: Sprite | null): void {
  if (platform) cardPicture(`race/platform${race}`, platform);
  if (back) Pictures.SetRaceBG(race, back);
}
