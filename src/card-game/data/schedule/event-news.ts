import { type EventCallback, EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { toast } from '../../ground/toast.ts';
import { word } from '../../ground/words.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { ActivityType as Kind, ActivityStatus as Status } from '../../tables/enums/modes.ts';

const isOpen = (id: FunctionType) => APP.Helper.ConditionHelper.IsFunctionOpen(id, true);
const hasCamp = () => APP.DATA.Campsite.GetSelfCampsite() !== null;

/** Whether the player can take part in an event. Others aren't announced. */
const CONCERNS: Partial<Record<number, () => boolean>> = {
  [Kind.CampBoss]: () => hasCamp() && isOpen(FunctionType.CampBoss),
  [Kind.CampExam]: () => hasCamp() && isOpen(FunctionType.CampAnswer),
  [Kind.ZombieRunaway]: () => isOpen(FunctionType.ZombieRunaway),
  [Kind.RaceBattle]: () => APP.DATA.RaceBattle.IsFunctionOpen(true),
};

const TOAST_SECONDS = 3;
/** The screen of a fight, which shows no announcements. */
const FIGHT = 'BIZReplay';

function textOf(kind: number, status: Status, winner?: string): string | undefined {
  const name = word(`camp_activity_type_${kind}`);
  if (status === Status.End && winner) return word('event_winner', name, winner);
  const seconds = APP.DATA.Activity.ActivityState(kind)[1];
  // The task ran late, as the device was asleep
  if (status === Status.NeedPreAnnouncement && seconds <= 0) return undefined;
  return word(`event_news_${status}`, name, Math.ceil(seconds / 60));
}

/** Shows a toast when an event is about to begin, has begun, or is over. */
class EventNews {
  private readonly onAnnouncement: EventCallback<'OnActivityAnnouncement'> = ([kind, status, winner]) => {
    if (APP.BIZ.Focus?.Name === FIGHT || !CONCERNS[kind]?.()) return;
    const text = textOf(kind, status, winner);
    if (text) toast(text, TOAST_SECONDS);
  };

  Listen(): void {
    EventManager.AddListener(EventType.OnActivityAnnouncement, this.onAnnouncement);
  }

  Clear(): void {
    EventManager.RemoveListener(EventType.OnActivityAnnouncement, this.onAnnouncement);
  }
}

registerRecord('EventNews', EventNews);

declare module '../../ground/app.ts' {
  interface CardRecords {
    EventNews: EventNews;
  }
}
