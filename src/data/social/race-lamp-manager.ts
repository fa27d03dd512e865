import type { Notice, Plain } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import type { ScreenOf } from '../../core/screens.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { noticeLine } from './chat-texts.ts';

const WAY_THERE = '<color=32CD32>前往</color>';
/** Seconds after which a marquee that was switched off returns. */
const PAUSE_SECONDS = 15;

/**
 * Opens the marquee while it has lines. The live game's are notices of the server about rare prizes of draws and the
 * wheel (`server/features/draws.ts`, `wheel.ts`); the card game adds its announcements.
 */
export class RaceLampManager {
  private static instance: RaceLampManager | undefined;

  static getInstance(): RaceLampManager {
    RaceLampManager.instance ??= new RaceLampManager();
    return RaceLampManager.instance;
  }

  /** Function that the latest notice links to. */
  toid = 0;
  private lamp: ScreenOf<'BIZRaceLamp'> | null = null;
  private isOn = true;
  private pause = 0;

  private constructor() {
    EventManager.AddListener(EventType.SHOWLAMPCOMP, () => this.handleLampComp());
  }

  initAndShow(notice: Plain<Notice>): void {
    const row = ResTablesConfig.Ins.getTableNotifyById(notice.id ?? 0);
    if (!row) return;
    this.toid = row.toid;
    this.addLine(noticeLine(notice) + (row.toid > 0 ? WAY_THERE : ''));
  }

  /** Shows a line after those that wait already. */
  addLine(line: string): void {
    if (!this.lamp) {
      this.lamp = APP.BIZ.Achieve('BIZRaceLamp');
      this.lamp?.handOnOff(this.isOn);
    }
    this.lamp?.addLamp(line);
  }

  clearData(): void {
    this.lamp?.Leave();
    this.lamp = null;
  }

  handleLampComp(): void {
    this.clearData();
  }

  // Not called in this client

  /** Switches the marquee on, or off for `PAUSE_SECONDS`. */
  handShowOnOff(isOn: boolean): void {
    this.isOn = isOn;
    TimeUtil.cancelTimeout(this.pause);
    if (!isOn) this.pause = TimeUtil.setTimeout(PAUSE_SECONDS, () => this.handShowOnOff(true));
    this.lamp?.handOnOff(isOn);
  }
}
