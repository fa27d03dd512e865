/*
 * Lists the map's buttons that open other screens. Conditions are stored as functions, so the list
 * is built once while each answer can follow the player's current state.
 */
import type { Screens } from '../../core/screens.ts';
import { lit } from '../data/red-points/red-points.ts';
import { HARD } from '../rules/chapters.ts';
import { RedPointType as Type } from '../tables/enums/red-points.ts';
import { APP, FunctionType } from '../toolbox/index.ts';

interface MapButton {
  name: string;
  picture: string;
  screen: keyof Screens;
  isShown?(): boolean;
  /** Whether it has a red point. Without it, that of the same screen on the home screen applies. */
  hasNews?(): boolean;
}

/**
 * Returns a check instead of its result, so that the feature is looked up when the check is
 * called, not when the module loads.
 */
const isOpen = (id: FunctionType) => () => APP.Helper.ConditionHelper.IsFunctionOpen(id, true);

/** Buttons on the map that open other screens. */
export const mapButtons: readonly MapButton[] = [
  { name: '队伍', picture: 'place/team', screen: 'BIZTeam' },
  { name: '卡牌', picture: 'place/cards', screen: 'BIZCardList' },
  {
    name: '城门',
    picture: 'item/key',
    screen: 'BIZDestinyAward',
    // The next entry negates the same flag, so only one of the two is shown at a time.
    isShown: () => APP.DATA.Dungeons.IsShowDungeonDestiny(),
    hasNews: lit(Type.MainQuestsAward),
  },
  {
    name: '上山',
    picture: 'item/old-key',
    screen: 'BIZDestinyAwardMainQuests',
    isShown: () => !APP.DATA.Dungeons.IsShowDungeonDestiny(),
    hasNews: lit(Type.MainQuestsAward),
  },
  {
    name: '蚊子',
    picture: 'face/mosquito',
    screen: 'BIZSanctuaryInvade',
    // `IsHaveSelfBoss` is asked only once the feature is open.
    isShown: () =>
      APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.RandomBoss, true) &&
      APP.DATA.SanctuaryInvade.IsHaveSelfBoss(),
  },
  {
    name: '来客',
    picture: 'item/bell',
    screen: 'BIZDungeonInvade',
    isShown: () => APP.DATA.Dungeons.currentDifficult === HARD && APP.DATA.Dungeons.IsHaveInvading(),
    // The button is shown only during an invasion on hard difficulty, so its mere presence is
    // news.
    hasNews: () => true,
  },
  {
    name: '加班',
    picture: 'item/alarm-clock',
    screen: 'BIZDungeon_Elite',
    isShown: isOpen(FunctionType.EliteCopy),
    hasNews: lit(Type.EliteEnterToday, Type.EliteBossUnlock),
  },
  {
    name: '早市',
    picture: 'item/compass',
    screen: 'BIZMapBattleSelect',
    isShown: isOpen(FunctionType.TimeTop),
  },
];
