import type { Notice, Plain } from '../codec/index.ts';
import { noticeLine } from '../data/index.ts';
import { APP, EventManager, EventType, ResTablesConfig, TimeUtil } from '../ui/index.ts';
import type { BIZRaceLamp } from './biz-race-lamp.ts';

const WAY_THERE = '<color=32CD32>前往</color>';
/** Seconds after which a marquee that was switched off returns. */
const PAUSE_SECONDS = 15;

/**
 * Turns the server's notices into lines of the marquee, which is open only while it has some. They announce rare prizes
 * of draws and the wheel (`server/features/draws.ts`, `wheel.ts`).
 */
export class RaceLampManager {
  private static instance: RaceLampManager | undefined;

  static getInstance(): RaceLampManager {
    RaceLampManager.instance ??= new RaceLampManager();
    return RaceLampManager.instance;
  }

  /** Function that the latest notice links to. */
  toid = 0;
  private lamp: BIZRaceLamp | null = null;
  private isOn = true;
  private pause = 0;

  private constructor() {
    EventManager.AddListener(EventType.SHOWLAMPCOMP, () => this.handleLampComp());
  }

  initAndShow(notice: Plain<Notice>): void {
    const row = ResTablesConfig.Ins.getTableNotifyById(notice.id ?? 0);
    if (!row) return;
    this.toid = row.toid;
    this.lamp ??= APP.BIZ.Achieve('BIZRaceLamp', this.isOn);
    this.lamp?.addLamp(noticeLine(notice) + (row.toid > 0 ? WAY_THERE : ''));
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
