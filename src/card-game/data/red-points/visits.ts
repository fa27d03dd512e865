import { type EventCallback, EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { SEEN_PASS, SEEN_TASKS } from '../modes/coop-invitation.ts';

/** Screens with a red point until the first visit of a day, and the storage keys of that visit. */
const MARKS = {
  BIZDungeon_Elite: 'elite_enter_day',
  BIZTeamArenaMain: 'today_enter_team_arena',
} as const;

export const wasOpenedToday = (screen: keyof typeof MARKS): boolean => APP.TIME.MarkDayIsToday(MARKS[screen]);

/** Screens whose red points go out with the first visit since the sign-in, and the marks of that visit. */
const ONCE = {
  BIZGachaCore: ['BIZGachaCore'],
  BIZTapResArms: ['BIZTapResArms'],
  BIZCoopTasks: [SEEN_TASKS, SEEN_PASS],
} as const;

export const wasSeen = (screen: keyof typeof ONCE): boolean =>
  ONCE[screen].every((mark) => APP.DATA.RedMarks.IsSee(mark));

class Visits {
  private readonly onOpen: EventCallback<'OnBIZActive'> = ([name]) => {
    if (name in MARKS) APP.TIME.MarkToday(MARKS[name as keyof typeof MARKS]);
    const once = name as keyof typeof ONCE;
    if (name in ONCE && !wasSeen(once)) for (const mark of ONCE[once]) APP.DATA.RedMarks.RecordSee(mark);
    if (name === 'BIZDungeon_EliteBoss') APP.DATA.Elite.SeeBosses();
  };

  Listen(): void {
    EventManager.AddListener(EventType.OnBIZActive, this.onOpen);
  }

  Clear(): void {
    EventManager.RemoveListener(EventType.OnBIZActive, this.onOpen);
  }
}

registerRecord('Visits', Visits);

declare module '../../ground/app.ts' {
  interface CardRecords {
    Visits: Visits;
  }
}
