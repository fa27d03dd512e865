/*
 * Registers the home screen's entry for the map, with the next stage as its note. `nextStage` is
 * passed as a function, so the note can follow the player's progress.
 */
import { lit } from '../data/red-points/red-points.ts';
import { APP } from '../ground/app.ts';
import { registerPlace } from '../ground/places.ts';
import { word } from '../ground/words.ts';
import { NORMAL } from '../rules/chapters.ts';
import { RedPointType as Type } from '../tables/enums/red-points.ts';
import { StageConfig } from '../tables/stages.ts';

/** The next stage, for the home screen's button: "1-3 拖鞋少了一只", or "周一 1-3" if it is hard. */
function nextStage(): string {
  const { Dungeons } = APP.DATA;
  // Searches the difficulty that is chosen now, which also decides the form of the note. Without a
  // next stage the note is empty.
  const next = Dungeons.nextStage(Dungeons.currentDifficult);
  if (!next) return '';
  const place = APP.Helper.ConditionHelper.GetStageShowName(next.ID, next.Difficulty);
  return next.Difficulty === NORMAL
    ? `${place} ${StageConfig.Get(next.ID, NORMAL)?.name}`
    : `${word('map_hard')} ${place}`;
}

registerPlace({
  screen: 'BIZDungeon',
  name: '出征',
  picture: 'home/next',
  at: 'start',
  note: nextStage,
  hasNews: lit(Type.Dungeon_CanGet_Award, Type.MainQuestsAward),
});
