/*
 * Maps the number of an event to what its button does. A handler opens a screen, or ends early, in
 * two of the cases with a toast, when its checks find that the player can't enter yet. The map is
 * partial, so a lookup can come back empty.
 */
import { SystemConfig, settingOf } from '../../../config/legacy/system-config.ts';
import { APP } from '../../ground/app.ts';
import { toast } from '../../ground/toast.ts';
import { word } from '../../ground/words.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { ActivityType } from '../../tables/enums/modes.ts';

const isOpen = (id: FunctionType, isSilent = false) =>
  APP.Helper.ConditionHelper.IsFunctionOpen(id, isSilent);

/** What the button of each event does. */
export const eventButtons: Partial<Record<number, () => void>> = {
  [ActivityType.CampBoss]() {
    if (!isOpen(FunctionType.CampBoss)) return;
    // Without a record of the activity the start is 0, which counts as begun.
    const start = APP.DATA.Activity.GetActivityInfo(ActivityType.CampBoss)?.st ?? 0;
    APP.BIZ.Active(start > APP.TIME.Now() ? 'BIZBaseBossClose' : 'BIZBaseBoss');
  },

  [ActivityType.CampExam]() {
    if (APP.DATA.Campsite?.GetSelfCampsite()) {
      APP.BIZ.Active('BIZBaseAnswer');
      return;
    }
    toast(word('join_camp_frist'));
    if (isOpen(FunctionType.Camp, true)) APP.BIZ.Additive('BIZCampJoin');
  },

  [ActivityType.ZombieRunaway]() {
    if (!isOpen(FunctionType.ZombieRunaway)) return;
    if (APP.TIME.Now() < firstRun()) toast(word('ZombieRunaway_open_tip_first_day'), 1);
    else APP.BIZ.Active('BIZZombieRunawayTrackView', 1);
  },
};

/** The first run of a new server; 0 once the server's first days are over. */
function firstRun(): number {
  const firstDay = settingOf('GhostRunOpen');
  // 0 lies before the current time, so the button then leads straight to the screen.
  if (APP.TIME.GetServerOpenDay() >= firstDay) return 0;
  const [, hours = 0, minutes = 0] = SystemConfig.Get('GhostRunFirstDayStartTime') ?? [];
  return APP.TIME.GetServerOpenTimeZeroTime() + APP.TIME.H2S(hours) + APP.TIME.M2S(minutes);
}
