import { APP } from '../ground/app.ts';
import { registerPlace } from '../ground/places.ts';
import { NORMAL } from '../rules/chapters.ts';
import { StageConfig } from '../tables/stages.ts';

/** Names say nothing of Mondays then. */

/** Where the player goes next: "1-3 拖鞋少了一只". */
function nextStage(): string {
  const { Dungeons } = APP.DATA;
  const next = Dungeons.nextStage(Dungeons.currentDifficult);
  if (!next) return '';
  const place = APP.Helper.ConditionHelper.GetStageShowName(next.ID, next.Difficulty);
  return `${place} ${StageConfig.Get(next.ID, NORMAL)?.name}`;
}

registerPlace({ screen: 'BIZDungeon', name: '出征', picture: 'home/next', at: 'start', note: nextStage });
