import type { Picture } from '../../engine/assets/asset.ts';
import type { Sprite } from '../../engine/look/sprite.ts';
import { placeOf } from '../ground/places.ts';
import { cardPicture } from '../ground/views.ts';
import { CharacterConfig, NewSkillConfig } from '../tables/cards.ts';
import { ChapterConfig, FunctionOpenConfig, NewBuffConfig } from '../tables/stages.ts';
import { type Names, namesOf } from '../wire/names.ts';
import { faceOf, itemPath, shadeOf } from './widgets/pictures.ts';

type Getter = (id: number, sprite: Sprite) => Promise<Picture | null>;

/** Getters of one kind of picture: all that they differ in is what they are asked for. */
function by<Text extends string>(path: (id: number) => string, names: Text): Record<Names<Text>, Getter> {
  const get: Getter = (id, sprite) => cardPicture(path(id), sprite);
  return Object.fromEntries(namesOf(names).map((name) => [name, get])) as Record<Names<Text>, Getter>;
}

const tile = (rarity: number) => `tile/${shadeOf(rarity)}`;
/** The landscape of a way to play, whichever part of it is meant. */
const scene = (name: string) => () => `scene/${name}`;

/** By what is asked for and the sprite that shows it: `Pictures.GetChapterIcon(3, ui.icon)`. */
export const Pictures = {
  ...by(
    itemPath,
    `GetDailyGiftIcon GetGiftIcon GetTwoWeekDayAwardIcon GetRoleCultivateGiftPic GetSeasonItemIcon GetWeaponIcon
    GetTreasureIcon GetActCorePic GetEmoji GetHeadFrameIMG`,
  ),
  ...by(
    faceOf,
    `GetAbysmEnemyIcon GetEnemySkinTexture GetPetHalfBody GetPetImg GetActPoolCardShow SetSkinHandBook GetLimitCopyIcon
    GetCardHalfBody_Thin GetDrawCardIcon GetSkinImg GetChapterHandbook GetSkinIcon GetCharacterImg GetSkinQ`,
  ),

  ...by(tile, 'GetQualityBg GetArmInlayItemBlock'),
  ...by((rarity) => tile(Math.max(3, rarity)), 'GetTwoWeekDayAwardRare'),
  ...by((enemy) => tile(CharacterConfig.Get(enemy)?.Rarity ?? 1), 'GetEnemyBorder'),
  ...by((rarity) => `card/rank${shadeOf(rarity)}`, 'GetRarityIcon GetDrawCardRarityLogo'),

  ...by((race) => `card/race${race}`, 'GetRacePieceIcon GetShelterIcon GetRacePoolBtnImg'),
  ...by((race) => `race/back${race}`, 'SetRaceBG GetGirlTrialRaceBG'),
  ...by((card) => `race/back${CharacterConfig.Get(card)?.Race ?? 1}`, 'SetCharacterBg GetGirlBackground'),
  ...by((role) => `job/${role}`, 'GetCharacterLocationIcon GetLocatSprite'),

  ...by((skill) => `skill/${NewSkillConfig.Get(skill)?.Type ?? 1}`, 'GetPetSkillIcon GetCloneSkillHaloIcon'),
  ...by(
    (buff) => `buff/${NewBuffConfig.Get(buff)?.BuffIcon}`,
    'GetNewCommonBuffIcon GetBossBuffIcon GetTigerStormBuffIcon',
  ),

  ...by((rank) => `rank/${rank}`, 'GetRankIMG GetCampActivityRankImg'),
  ...by((rank) => `military/${rank || 1}`, 'GetMilitaryIcon GetMilitaryIcon2 GetResVIPIcon'),
  /** Of the place that the function leads to. */
  ...by(
    (id) => placeOf(FunctionOpenConfig.Get(id)?.JumpTo ?? '')?.picture ?? 'icon/star',
    'GetFunctionICON GetFunctionIcon',
  ),

  ...by((chapter) => `map/city${chapter}`, 'GetChapterIcon GetEliteBossIcon'),
  ...by(
    (chapter) => `map/${ChapterConfig.Get(chapter, 1)?.IslandBG}`,
    'GetChapterBg SetIsland GetEliteChapterBG',
  ),

  ...by(scene('abyss'), 'GetAbysmIcon'),
  ...by(scene('arena'), 'GetArenaImg'),
  ...by(scene('boss'), 'GetCampTrialIMG'),
  ...by(scene('camp'), 'GetBaseActivityIcon'),
  ...by(scene('cube'), 'GetMapBg'),
  ...by(scene('factory'), 'GetRelicExploreICON GetRelicExploreScene GetStoneStatusImg'),
  ...by(scene('fair'), 'GetFestivalBoxImg GetSeasonBG GetOperationActivitiesIMG GetActivityLogo'),
  ...by(scene('invasion'), 'GetDefendInfoImage GetDefendAreaBG GetDefendAreaBigBG'),
  ...by(scene('shelter'), 'GetTrainingRoomIcon SetTrainingRoomLevelBg GetSanctuaryFuncIcon'),
  ...by(scene('shop'), 'GetAuctionBG GetSeasonDescBG'),
  ...by(scene('spring'), 'GetHotSpringSprite'),
  ...by(scene('tower'), 'GetRaceTowerBG'),
  ...by(scene('train'), 'GetCarUnitBG GetCarSprite'),
  ...by(scene('trip'), 'GetPatrolAreaIcon GetTeamAFKIMG'),
};
