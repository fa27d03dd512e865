import type { Picture } from '../../engine/assets/asset.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import type { Node } from '../../engine/node/node.ts';
import { cardPicture } from '../ground/views.ts';
import { CharacterConfig, NewSkillConfig } from '../tables/cards.ts';
import { ItemConfig, SkinConfig } from '../tables/goods.ts';
import { CanChange2NewQSpine, type GrownFace, rarityOf } from './names.ts';
import { faceOf, itemPath, shadeOf } from './widgets/pictures.ts';

type Coming = Promise<Picture | null>;

/** Whatever it is found by, the sprite that is to show it comes last. Its node shows then, too. */
const picture =
  <Keys extends unknown[]>(path: (...keys: Keys) => string) =>
  (...args: [...keys: Keys, sprite: Sprite]): Coming =>
    cardPicture(path(...(args.slice(0, -1) as Keys)), args.at(-1) as Sprite);

// --- Goods

/** By its path: `item/waffle`. */
export const SimpleLoadItemIcon = picture((path: string) => path);
export const GetI18nTexture = SimpleLoadItemIcon;
export const SetSprite = (sprite: Sprite | null | undefined, path: string): void => {
  if (sprite) cardPicture(path, sprite);
};
export const GetNormalIcon = picture((folder: string, name: string) => `${folder}/${name}`);
export const GetEmoji$ = picture((emojiId: number) => itemPath(emojiId));
export const GetHeadFrameIMG$ = picture((frameId: number) => itemPath(frameId));
/** A core looks like what it is made of; `id` is the core's or its card's. */
export const GetExclusiveIcon$ = picture((id: number) => itemPath(CharacterConfig.Get(id)?.Exclusive ?? id));

/** The tile behind an item, by its rarity; 0 is empty. */
export const GetItemBlock$ = picture((rarity: number) => `tile/${shadeOf(rarity)}`);
/** `times` is how often the rarity of a core was raised. */
export const GetItemBlockByID$ = picture(
  (id: number, times?: number) => `tile/${shadeOf(rarityOf(id, times))}`,
);

// --- Cards

/** The whole of a card's back, by rarity, and by what its heart has made of it. */
export const GetCardBlock = picture((rarity: number, card?: GrownFace | null) =>
  rarity ? `card/${Math.max(1, shadeOf(rarity + Number(CanChange2NewQSpine(card))))}` : 'card/empty',
);
export const GetGirlBg = GetCardBlock;

export const GetCardHalfBody = picture(faceOf);
export const GetCardItemIcon = GetCardHalfBody;
export const GetCardSmallCircle = GetCardHalfBody;
export const GetSkinImg$ = GetCardHalfBody;
export const GetCardHalfBody_Thin$ = GetCardHalfBody;

/** The sign of its people. */
export const GetRaceIcon = picture((race: number) => `card/race${race}`);
export const GetRaceLogo = GetRaceIcon;
export const GetRacePoolLogo = GetRaceIcon;
export const GetRacePoolBG = picture((race: number) => `race/back${race}`);
/** What it is good for. */
export const GetJobIcon3 = picture((role: number) => `job/${role}`);
export const GetJobIcon3$ = GetJobIcon3;

/** Of a card, its pieces, or one of its skins; other goods have no people. */
export function TrySetRaceIcon(itemId: number, sprite: Sprite): void {
  const girl = SkinConfig.Get(itemId)?.GirlID ?? itemId;
  const card = CharacterConfig.Get(girl) ?? CharacterConfig.Get(ItemConfig.Get(itemId)?.ItemEffect ?? 0);
  sprite.node.active = card !== undefined && card !== null;
  if (card) GetRaceIcon(card.Race, sprite);
}

/** On tabs whose names are the prefix and a number. */
export function ShowRaceIcon(tabs: Node, prefix: string): void {
  for (let race = 1; race <= 4; race++) {
    const icon = tabs
      .getChild(prefix + race)
      ?.getChild('icon')
      ?.getComponent(Sprite);
    if (icon) GetRaceIcon(race, icon);
  }
}

/** Where its people live: what it stands on, and what lies behind it. */
export function SetRace(race: number, platform: Sprite | null, back: Sprite | null): void {
  if (platform) cardPicture(`race/platform${race}`, platform);
  if (back) cardPicture(`race/back${race}`, back);
}

// --- What cards can do

/** By the `Icon` of a talent's row. */
export const GetTalentIcon = picture((icon: number) => `talent/${icon}`);
export const GetTalentIcon$ = GetTalentIcon;
export const GetSkillIcon = picture((skillId: number) => `skill/${NewSkillConfig.Get(skillId)?.Type ?? 1}`);
/** By the `BuffIcon` of a buff's row. */
export const GetBattleBuffIcon = picture((icon: string) => `buff/${icon}`);
export const GetCommonBuffIcon$ = GetBattleBuffIcon;

/** The light of a skin's people behind it. */
export const SetSkinBg = picture((skinId: number) => {
  const girl = SkinConfig.Get(skinId)?.GirlID ?? skinId;
  return `race/back${CharacterConfig.Get(girl)?.Race ?? 1}`;
});
export const GetSkinFrame$ = GetCardBlock;

// --- Ranks

/** From 1. */
export const GetMilitaryIcon$ = picture((rank: number) => `military/${rank || 1}`);

/** Of the first three. */
export const GetRankIMG$ = picture((rank: number) => `rank/${rank}`);

/** What lies under the sign of a gem's kind. */
export const GetGemTypeIcon = picture((isChosen: boolean) => (isChosen ? 'btn/gold' : 'btn/grey'));
