/*
 * Turns a number such as an item, card, race or chapter into the path of a picture, and shows that
 * picture in a sprite or in a new node. Each group of names is tied to one path function by
 * `getters`, or to one fixed path by `samePicture`, and the groups are spread into the single
 * object `Pictures`. A call computes its path first, looking up a config table where the number
 * alone isn't enough, and then loads it. Nothing is stored here between calls. A name listed in
 * two groups would take the later one, because spreading overwrites earlier keys.
 */
import { resourceManager } from '../../core/resources/resource-manager.ts';
import type { Picture } from '../../engine/assets/asset.ts';
import type { Sprite } from '../../engine/look/sprite.ts';
import type { Node } from '../../engine/node/node.ts';
import { functionPicture } from '../ground/places.ts';
import { CARD_GAME, cardPicture } from '../ground/views.ts';
import { GetOriginID } from '../rules/skins.ts';
import { CharacterConfig, NewSkillConfig } from '../tables/cards.ts';
import { ChapterConfig, NewBuffConfig } from '../tables/stages.ts';
import { type Names, namesOf } from '../wire/names.ts';
import { rarityOf } from './names.ts';
import { faceOf, itemPath, rarityIndex } from './widgets/pictures.ts';

/**
 * One function with two ways to call it: the second argument decides both what happens and what
 * comes back. With a sprite the caller gets a promise, without one a node at once, so the two
 * results can't be handled alike.
 */
interface Getter {
  /**
   * The promise can yield null, so a caller that goes on to use the picture has to check it first.
   */
  (id: number, sprite: Sprite): Promise<Picture | null>;
  /** Without a sprite, it returns a new node with the picture. */
  (id: number): Node;
}

/** Getters for one kind of picture, under several names: each finds the path by a number. */
function getters<Text extends string>(
  path: (id: number) => string,
  names: Text,
): Record<Names<Text>, Getter> {
  // The path is computed at each call and not when the table is built, so config lookups inside
  // `path` see the tables as they are then. For example, `GetChapterIcon(3, sprite)` gives
  // `map/city3` and hands it to `cardPicture`, while `GetChapterIcon(3)` loads the same path as a
  // node. An undefined sprite counts as none: a caller that passes a missing sprite gets a node
  // and no promise.
  const get = (id: number, sprite?: Sprite) =>
    sprite ? cardPicture(path(id), sprite) : resourceManager.loadSprite(path(id), CARD_GAME);
  // All names of a group share this one function, so a change to it or to the group's path reaches
  // each of them. `Object.fromEntries` loses the exact keys, and the cast restores them. The
  // compiler doesn't check the cast: `namesOf` has to split the text just as the type `Names`
  // does, or a getter would exist only in the types.
  return Object.fromEntries(namesOf(names).map((name) => [name, get])) as Record<Names<Text>, Getter>;
}

/**
 * Background tile for a rarity, not for an item or card number. Getters that receive something
 * else must find the rarity first, as `GetItemBlockByID` does with `rarityOf` and `GetEnemyBorder`
 * with the card's config, which falls back to rarity 1. `GetTwoWeekDayAwardRare` raises low values
 * before they get here: 1 becomes 3, while 5 stays 5.
 */
const tile = (rarity: number) => `tile/${rarityIndex(rarity)}`;
/**
 * The only result that shows the lit star in `GetResWarBattleResult`. The comparison is strict, so
 * 0, 2 or a missing result shows `result/star-off`.
 */
const WON = 1;
/** The race of a card, or of the card that a skin belongs to. */
const raceOf = (id: number) => CharacterConfig.Get(GetOriginID(id))?.Race ?? 1;

/** Getters that return the same picture for every number, by the picture's path. */
const samePicture = <const Table extends Record<string, string>>(
  table: Table,
): Record<Names<Table[keyof Table]>, Getter> =>
  Object.assign({}, ...Object.entries(table).map(([path, names]) => getters(() => path, names)));

/**
 * Shows the picture of a number in a sprite: `Pictures.GetChapterIcon(3, ui.icon)`. The getters that end with `$` are
 * the same.
 */
export const Pictures = {
  ...getters(
    itemPath,
    `GetDailyGiftIcon GetGiftIcon GetGiftIcon$ GetTwoWeekDayAwardIcon GetRoleCultivateGiftPic GetSeasonItemIcon GetWeaponIcon
    GetTreasureIcon GetActCorePic GetActCorePic$ GetEmoji GetEmoji$ GetEmoijTheme GetHeadFrameIMG GetHeadFrameIMG$ GetFurnitureICON GetFurnitureICON$`,
  ),
  /** Found by the core's number or by its card's. */
  ...getters(
    (id) => itemPath(CharacterConfig.Get(id)?.Exclusive ?? id),
    'GetExclusiveIcon GetExclusiveIcon$',
  ),
  ...getters(
    faceOf,
    `GetCardHalfBody GetCardItemIcon GetCardSmallCircle GetAbysmEnemyIcon GetEnemySkinTexture GetPetHalfBody GetPetImg GetActPoolCardShow SetSkinHandBook GetLimitCopyIcon
    GetCardHalfBody_Thin GetCardHalfBody_Thin$ GetDrawCardIcon GetSkinImg GetSkinImg$ GetChapterHandbook GetSkinIcon GetCharacterImg GetSkinQ`,
  ),

  ...getters(
    tile,
    `GetQualityBg GetItemBlock GetItemBlock$ GetSkillBg GetArmInlayItemBlock GetDNANameBgIMG GetCloneIcon GetCloneIconS
    GetTeamAFKHeadFrame GetTeamAFKHeadFrame_2`,
  ),
  ...getters((id) => tile(rarityOf(id)), 'GetItemBlockByID'),
  ...getters((rarity) => tile(Math.max(3, rarity)), 'GetTwoWeekDayAwardRare'),
  ...getters((enemy) => tile(CharacterConfig.Get(enemy)?.Rarity ?? 1), 'GetEnemyBorder'),
  ...getters(
    (rarity) => `card/rank${rarityIndex(rarity)}`,
    'GetRarityIcon GetDrawCardRarityLogo GetDrawCardActPoolLogo',
  ),
  ...getters((rarity) => `card/${rarityIndex(rarity) || 3}`, 'GetSkinFrame GetSkinFrame$'),

  ...getters(
    (race) => `card/race${race}`,
    'GetRaceIcon GetRaceLogo GetRacePoolLogo GetRacePieceIcon GetShelterIcon GetRacePoolBtnImg',
  ),
  ...getters((race) => `race/back${race}`, 'SetRaceBG GetRacePoolBG GetGirlTrialRaceBG'),
  ...getters(
    (id) => `race/back${raceOf(id)}`,
    'SetSkinBg SetCharacterBg SetCharacterBgBySkin SetSkinHandBookBG GetGirlBackground GetSeasonSkinShopBG',
  ),
  ...getters((role) => `job/${role}`, 'GetJobIcon3 GetCharacterLocationIcon GetLocatSprite'),

  ...getters(
    (skill) => `skill/${NewSkillConfig.Get(skill)?.Type ?? 1}`,
    'GetSkillIcon GetPetSkillIcon GetCloneSkillHaloIcon',
  ),
  /** By the `Icon` column of a talent. */
  ...getters((icon) => `talent/${icon}`, 'GetTalentIcon'),
  ...getters(
    (buff) => `buff/${NewBuffConfig.Get(buff)?.BuffIcon}`,
    'GetCommonBuffIcon GetCommonBuffIcon$ GetNewCommonBuffIcon GetBossBuffIcon GetTigerStormBuffIcon',
  ),

  ...getters((rank) => `rank/${rank}`, 'GetRankIMG GetRankIMG$ GetCampActivityRankImg'),
  ...getters(
    (rank) => `military/${rank || 1}`,
    'GetMilitaryIcon GetMilitaryIcon$ GetMilitaryIcon2 GetResVIPIcon',
  ),
  ...getters((result) => (result === WON ? 'result/star' : 'result/star-off'), 'GetResWarBattleResult'),
  ...getters(functionPicture, 'GetFunctionICON GetFunctionIcon'),

  ...getters((chapter) => `map/city${chapter}`, 'GetChapterIcon GetChapterIcon$ GetEliteBossIcon'),
  ...getters(
    (chapter) => `map/${ChapterConfig.Get(chapter, 1)?.IslandBG}`,
    'GetChapterBg SetIsland GetEliteChapterBG',
  ),

  ...samePicture({
    'scene/abyss': 'GetAbysmIcon GetAbysmIcon$',
    'scene/arena': 'GetArenaImg GetTigerStormBG',
    'scene/boss': 'GetCampTrialIMG',
    'scene/camp': 'GetBaseActivityIcon',
    'scene/draws': `GetGachaIMG GetGachaOverviewBg GetDrawCardActPoolBG GetDrawCardActPoolIcon GetActPoolLogo`,
    'scene/factory': 'GetRelicExploreICON GetRelicExploreScene GetStoneStatusImg',
    'scene/fair': `GetFestivalBoxImg GetOperationActivitiesIMG GetActivityLogo GetCommonImage GetElevenActBG GetGashaponBG
      GetUIBackground GetLimitBG GetSeasonBG GetSeasonLogo GetSeasonTimeBG GetSeasonBtnBG GetSeasonImage
      GetLittleGameTexture`,
    'scene/invasion': `GetDefendInfoImage GetDefendAreaBG GetDefendAreaBigBG GetDefendAreaTitle GetDefendAreaDiffcult
      GetDefendSongBg`,
    'scene/memories': 'GetShareBG GetSnapshots SetVideoCover',
    'scene/outdoors': 'GetPatrolAreaIcon GetTeamAFKIMG',
    'scene/roadside': 'GetCarUnitBG GetCarSprite GetCityBG GetCityIcon',
    'scene/shelter': `GetTrainingRoomIcon SetTrainingRoomLevelBg GetSanctuaryFuncIcon GetResourceTxTCN GetHotSpringSprite
      GetHouseBG GetGroundSurf GetWallSurf GetRawThemeIcon GetThemeIcon GetThemeIconWithOutline GetThemeShopIcon
      GetThemeBagIcon GetSeasonFurnitureBG`,
    'scene/shop': 'GetAuctionBG GetSeasonDescBG GetFakeBattleBG',
    'scene/tower': 'GetRaceTowerBG GetMapBg',
    'land/trial/stop': 'GetGirlTrialMapType GetTileBase GetTileAdornment',

    'place/daily': 'GetTwoWeekDays GetSevenActicity GetAuctionAward',
    'place/events': 'GetBanner GetBannerTxtCN GetOperationTxtCN GetPopPoster',
    'place/shop': 'GetSeasonShopBtnimg',
    'place/tasks': 'GetMissionIMG GetSeasonMissionBtnImg',
    'item/coat': 'GetSKinTxtCN GetSkinThemeName GetSkinThemeName$',
    'item/megaphone': 'GetChatTxtIMG',
    'item/sports-medal': 'GetWarTokenTxtCN',
    'icon/star': 'GetGlobalIMG GetTxtGlobalIMG',
    'panel/bubble': 'GetTalkBubbleBG',
    'card/pennant': 'SetflagColor',
  }),
};
