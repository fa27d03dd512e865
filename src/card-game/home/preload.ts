import { assetLoader } from '../../core/resources/asset-loader.ts';
import { APP } from '../ground/app.ts';
import { CARD_GAME } from '../ground/views.ts';
import { figureOf } from '../toolbox/widgets/index.ts';

/**
 * Assets of the screens that players open first from the home screen. Faces share a texture page: one loads them all.
 */
const ASSETS = [
  'map/UIDungeons',
  'map/UIStageInfo',
  'face/fox',
  'replay/UIReplay',
  'replay/ACTORS',
  'fight/slash',
  'fight/burst',
  'draws/UIDrawPool',
  'cards/UICardList',
  'teams/UITeam',
];

/** Figures of the player's team, for its next fight. */
const team = (): string[] =>
  APP.DATA.Team.lineup.flatMap((card) =>
    card ? [`figure/${figureOf(APP.DATA.CardSkins.GetCardSkin(card.id))}`] : [],
  );

/** Loads them one after the other, so that a screen opened meanwhile doesn't wait for all of them. */
export async function preloadScreens(): Promise<void> {
  try {
    for (const path of [...ASSETS, ...team()]) await assetLoader.loadResArray([path], null, CARD_GAME);
  } catch {
    // Opening the screen loads them again, and reports an error
  }
}
