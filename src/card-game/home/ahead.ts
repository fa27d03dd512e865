import { assetLoader } from '../../core/resources/asset-loader.ts';
import { CARD_GAME } from '../ground/views.ts';

/** Where most go from the home, the first stage before all else. With one face come all of them. */
const NEXT = [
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

/** One after the other: nothing that is opened meanwhile shall wait for it. */
export async function loadAhead(): Promise<void> {
  try {
    for (const path of NEXT) await assetLoader.loadResArray([path], null, CARD_GAME);
  } catch {
    // Whoever opens it asks again, and tells
  }
}
