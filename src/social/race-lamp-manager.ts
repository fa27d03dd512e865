import type { Notice, Plain } from '../codec/index.ts';
import { noticeLine } from '../data/index.ts';
import { APP, EventManager, EventType, ResTablesConfig, TimeUtil } from '../ui/index.ts';
import type { BIZRaceLamp } from './biz-race-lamp.ts';

const WAY_THERE = '<color=32CD32>前往</color>';
/** Seconds after which a marquee that was switched off comes back by itself. */
const PAUSE = 15;

/** Turns the server's notices into lines for the marquee, which is there for as long as it has some. */
export class RaceLampManager {
  private static instance: RaceLampManager | undefined;

  static getInstance(): RaceLampManager {
    RaceLampManager.instance ??= new RaceLampManager();
    return RaceLampManager.instance;
  }

  /** Where the latest notice leads. */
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

  /** Out of the way for a while. */
  handShowOnOff(isOn: boolean): void {
    this.isOn = isOn;
    TimeUtil.cancelTimeout(this.pause);
    if (!isOn) this.pause = TimeUtil.setTimeout(PAUSE, () => this.handShowOnOff(true));
    this.lamp?.handOnOff(isOn);
  }

  clearData(): void {
    this.lamp?.Leave();
    this.lamp = null;
  }

  handleLampComp(): void {
    this.clearData();
  }
}
