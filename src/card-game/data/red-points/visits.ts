import { type EventCallback, EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';

/** Screens with a red point until the first visit of a day, and the storage keys of that visit. */
const MARKS = {
  BIZDungeon_Elite: 'elite_enter_day',
  BIZTeamArenaMain: 'today_enter_team_arena',
} as const;

export const wasOpenedToday = (screen: keyof typeof MARKS): boolean => APP.TIME.MarkDayIsToday(MARKS[screen]);

class Visits {
  private readonly onOpen: EventCallback = ([name]) => {
    if (name in MARKS) APP.TIME.MarkToday(MARKS[name as keyof typeof MARKS]);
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
