import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { RaceLampManager } from '../../../data/social/race-lamp-manager.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { hear, S2C } from '../../ground/requests.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { Rarity } from '../../tables/enums/cards.ts';
import type { WorldEvent } from '../../wire/talk.ts';
import { announcementLine, cardsIn } from './announcement-lines.ts';

/** Storage key of the player's setting: 0 switches the marquee off. */
const WANTED = 'RaceToggle';

/** A text that the operator shows for some time, in seconds. */
interface OperatorNotice {
  id: number;
  gm_notify: string;
  time: number;
  duration: number;
  intervaltime: number;
}

/**
 * Announcements that run across the screen, in the same marquee as the live game's notices. The chat lists them, too.
 * What is announced: `server/card-game/talk.ts`.
 */
export class Announcement {
  /** All lines since the player has entered the game, oldest first. */
  tableAnnouncement: string[] = [];
  /** Stands in `tableAnnouncement` for a line about a winged card. */
  readonly DynamicFlag = 'dynamic';
  /** The events behind such lines. */
  tableDynamicParams: WorldEvent[] = [];
  IsLimitedShown = false;
  GMNotifyContent: Record<number, (OperatorNotice & { endtime: number }) | undefined> = {};

  Listen(): void {
    hear(S2C('cs.UserNotify'), (event) => this.AddData(event));
  }

  Clear(): void {
    RaceLampManager.getInstance().clearData();
  }

  AddData(event: WorldEvent): void {
    EventManager.TriggerListener(EventType.OnReceiveAnnouncement, event);
    if (APP.PlayerPrefsManager.GetInt(WANTED, 1) !== 1) return;
    const line = announcementLine(event);
    if (!line) return;
    const isDynamic = this.DynamicContent(cardsIn(event));
    if (isDynamic) this.tableDynamicParams.push(event);
    this.tableAnnouncement.push(isDynamic ? this.DynamicFlag : line);
    run(line);
  }

  /** Whether one of the cards has wings, which only the rarest have. */
  DynamicContent(cards: readonly number[]): boolean {
    return cards.some((id) => {
      const card = CharacterConfig.Get(id);
      return card?.Rarity === Rarity.Gold && card.Rarity2 === 1;
    });
  }

  // Not called in this client

  SetData(): void {
    Object.assign(this, { tableAnnouncement: [], tableDynamicParams: [], IsLimitedShown: false });
  }

  /** Shows a text in the marquee and in the chat. */
  AddContent(text: string): void {
    if (!text) return;
    this.tableAnnouncement.push(text);
    APP.DATA.ChatContent.AddAnnouncementData(text);
    run(text);
  }

  /** Index of the newest line. */
  get announcementCount(): number {
    return Math.max(0, this.tableAnnouncement.length - 1);
  }

  /** Takes the newest line. The first one always stays. */
  GetLastesdAnnouncement(): string {
    return (this.announcementCount && this.tableAnnouncement.pop()) || '';
  }

  GetLastDynamicAnnouncement = (): WorldEvent | undefined => this.tableDynamicParams.pop();

  AddGMNotify(notice: OperatorNotice): void {
    this.GMNotifyContent[notice.id] = { ...notice, endtime: notice.time + notice.duration };
  }

  ClearTimeoutNotify(): void {
    const now = APP.TIME.Now();
    for (const [id, notice] of Object.entries(this.GMNotifyContent))
      if (notice && notice.endtime <= now) this.GMNotifyContent[Number(id)] = undefined;
  }
}

/** The colours are made for light paper, and the marquee is dark. */
const run = (line: string): void =>
  RaceLampManager.getInstance().addLine(line.replace(/<\/?color[^>]*>/g, ''));

registerRecord('Announcement', Announcement);

declare module '../../ground/app.ts' {
  interface CardRecords {
    Announcement: Announcement;
  }
}
