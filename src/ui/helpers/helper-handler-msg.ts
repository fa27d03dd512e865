import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';

/** Shared state of pop-ups: delayed notices and tips for new functions. */
export class Helper_HandlerMsg {
  /** Notices about changed attributes wait until this is false. */
  delayShowAttrChangeByData = false;
  private cacheFuntionID: number[] = [];
  private cacheBIZNames: string[][] = [];
  private registed = false;

  IsDelayShow(): boolean {
    return this.delayShowAttrChangeByData;
  }

  // --- Card game: tips for functions that have just opened, hidden once the player has opened the function

  CacheOpenFunctionID(functionIds: number[], controllerNames: string[][]): void {
    this.cacheFuntionID = functionIds;
    this.cacheBIZNames = controllerNames;
  }

  CacheActiveBIZ(): void {
    if (this.registed) return;
    this.registed = true;
    EventManager.AddListener(EventType.OnBIZActive, ([name]) => this.markSeen(name));
  }

  private markSeen(opened: string): void {
    this.cacheFuntionID.forEach((id, i) => {
      const names = this.cacheBIZNames[i] ?? [];
      if (!names.some((name) => APP.BIZ.GetRealBizName(name) === opened)) return;
      for (const name of names) APP.PlayerPrefsManager.SetInt(`function_tip_home_${id}${name}`, 1);
    });
  }

  // Not called in this client

  SetDataDelayShowAttrChange(isDelayed: boolean): void {
    this.delayShowAttrChangeByData = isDelayed;
  }

  /** Offers a skin that is on sale for a short time, unless the player owns it. */
  PopRedSkin(skinId?: number | null): void {
    const offer = skinId ? APP.DATA.Operation?.GetSkinRecommendInfo(skinId) : null;
    if (offer && !offer.isBuy) APP.BIZ.Additive('BIZPopLimitSkinSell', skinId);
  }
}

declare module '../../core/app.ts' {
  interface Helpers {
    MsgHandler: Helper_HandlerMsg;
  }
}
