import { APP } from '../ground/app.ts';
import { registerPlace } from '../ground/places.ts';
import { ActivityType } from '../tables/enums/modes.ts';

function isRunning(kind: ActivityType): boolean {
  const { st = 0, et = 0 } = APP.DATA.Activity.GetActivityInfo(kind) ?? {};
  const now = APP.TIME.Now();
  return st <= now && now < et;
}

/** The bell has rung for questions that the player hasn't looked at today, or the boss waits for his first blow. */
function hasNews(): boolean {
  const { Campsite, CampBoss } = APP.DATA;
  if (!Campsite.GetSelfCampsite()) return false;
  const isAsked = isRunning(ActivityType.CampExam) && !APP.TIME.MarkDayIsToday('camp_activity_exam_time');
  return isAsked || (isRunning(ActivityType.CampBoss) && !CampBoss.GetAtkcnt());
}

registerPlace({
  /** Whoever has a camp goes there. It is asked before there are records, too. */
  get screen() {
    return APP.DATA?.Campsite?.GetSelfCampsite() ? ('BIZCampsiteMap' as const) : ('BIZCampJoin' as const);
  },
  name: '营地',
  picture: 'place/camp',
  at: 'row',
  order: 3,
  hasNews,
});
