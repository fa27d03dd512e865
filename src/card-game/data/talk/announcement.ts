import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { hear, S2C } from '../../ground/requests.ts';
import type { WorldEvent } from '../../wire/talk.ts';
import { announcementLine } from './announcement-lines.ts';

const { OnReceiveAnnouncement, SHOWLAMPCOMP } = EventType;
/** Storage key of the player's setting: 0 switches the marquee off. */
const WANTED = 'RaceToggle';

/**
 * Announcements that run across the screen. The chat lists them, too. What is announced: `server/card-game/talk.ts`.
 */
export class Announcement {
  private lamp: { addLamp(line: string): void; Leave(): void } | null = null;

  Listen(): void {
    hear(S2C('cs.UserNotify'), (event) => this.AddData(event));
    EventManager.AddListener(SHOWLAMPCOMP, this.end);
  }

  AddData(event: WorldEvent): void {
    EventManager.TriggerListener(OnReceiveAnnouncement, event);
    if (APP.PlayerPrefsManager.GetInt(WANTED, 1) === 1) this.AddContent(announcementLine(event));
  }

  AddContent(line: string): void {
    if (!line) return;
    this.lamp ??= APP.BIZ.Achieve('BIZRaceLamp', true);
    // The colours are made for light paper, and the marquee is dark
    this.lamp?.addLamp(line.replace(/<\/?color[^>]*>/g, ''));
  }

  private readonly end = (): void => {
    this.lamp?.Leave();
    this.lamp = null;
  };

  Clear(): void {
    EventManager.RemoveListener(SHOWLAMPCOMP, this.end);
    this.end();
  }
}

registerRecord('Announcement', Announcement);

declare module '../../ground/app.ts' {
  interface CardRecords {
    Announcement: Announcement;
  }
}
