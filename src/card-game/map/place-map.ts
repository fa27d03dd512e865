import { APP } from '../ground/app.ts';
import { registerPlace } from '../ground/places.ts';

registerPlace({
  screen: 'BIZDungeon',
  name: '出征',
  picture: 'home/next',
  at: 'start',
  note() {
    const { Dungeons } = APP.DATA;
    const stage = Dungeons.nextStage(Dungeons.currentDifficult);
    return stage
      ? `${APP.Helper.ConditionHelper.GetStageShowName(stage.ID, stage.Difficulty)} ${stage.name}`
      : '';
  },
});
