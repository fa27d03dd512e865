import { Act_Id, type ActFanpaiInfo, ActivityManager } from '../../data/index.ts';
import { ResTablesConfig, type RowOf } from '../../ui/index.ts';

export const FLIP = Act_Id.Act_FanPai;

export const LAYER = 10836;
export const NOT_COMPLETE = 10834;

/** The player's state in the card-flip activity; null until the server has sent it. */
export const flipInfo = (): ActFanpaiInfo | null => ActivityManager.getInstance().getFanpaiDataByActId(FLIP);
export const flipRules = (): RowOf<'TableFanpai'> => ResTablesConfig.Ins.getTableByName('TableFanpai')[FLIP]!;
export const flipPrizes = (): Record<number, RowOf<'TableFanpaiAwardPool'>> =>
  ResTablesConfig.Ins.getTableByName('TableFanpaiAwardPool');
