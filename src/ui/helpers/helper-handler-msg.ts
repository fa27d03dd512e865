import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';

/** What has to do with several pop-ups at once. */
export class Helper_HandlerMsg {
  /** Holds back what tells the player that attributes have changed. */
  delayShowAttrChangeByData = false;
  private cacheFuntionID: number[] = [];
  private cacheBIZNames: string[][] = [];
  private registed = false;

  IsDelayShow(): boolean {
    return this.delayShowAttrChangeByData;
  }

  SetDataDelayShowAttrChange(isDelayed: boolean): void {
    this.delayShowAttrChangeByData = isDelayed;
  }

  /** Offers a skin that is for sale for a short time, unless the player has it. */
  PopRedSkin(skinId?: number | null): void {
    const offer = skinId ? APP.DATA.Operation?.GetSkinRecommendInfo(skinId) : null;
    if (offer && !offer.isBuy) APP.BIZ.Additive('BIZPopLimitSkinSell', skinId);
  }

  // --- The card game's tips for functions that have just opened: gone once the player has been there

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
}

declare module '../../core/app.ts' {
  interface Helpers {
    MsgHandler: Helper_HandlerMsg;
  }
}
