/*
 * Adds further text getters to `MoreLanguageManager` by copying them onto its prototype when this
 * module is loaded. Most are made by `word` from a fixed text id; the others compute an id or
 * format a text. The interface at the end tells the type checker about them.
 */
import { CONFIG } from '../config.ts';
import { StringUtils } from '../text/string-utils.ts';
import { MoreLanguageManager, withLineBreaks } from './more-language-manager.ts';

/**
 * Returns a `function`, not an arrow function, so that `this` is the manager on which the getter
 * is called. The text is looked up at each call.
 */
const word = (id: number) =>
  function (this: MoreLanguageManager): string {
    return this.getMoreStr(id);
  };

const methods = {
  /** Fills the placeholders of a given text. */
  getMoreStrTwo(text: string, values: readonly unknown[] = []): string {
    // Line breaks are converted before the values are filled in, so the values themselves don't
    // pass through `withLineBreaks`.
    return StringUtils.format$(withLineBreaks(text), ...values);
  },

  getJson(name: string): string {
    return `${name}${CONFIG.LanguageType}_json`;
  },

  getBigChina(this: MoreLanguageManager, n: number): string | undefined {
    if (n === 0) return '0';
    // 1 gives id 1000595 and 7 gives 1000601; numbers outside 0 to 7 give undefined.
    return n >= 1 && n <= 7 ? this.getMoreStr(1000594 + n) : undefined;
  },

  getJisiName(this: MoreLanguageManager, n: number): string {
    return this.getMoreStr(90 + n);
  },

  getCampNameByCamp(this: MoreLanguageManager, camp: number): string {
    // Indexed by camp. The 0 in front is falsy, so camp 0 gets the fallback text 3000434, as does
    // a camp beyond 6; `??` would let the 0 through.
    const ids = [0, 1000778, 7002490, 1000779, 1000780, 1000781, 1000782];
    return this.getMoreStr(ids[camp] || 3000434);
  },

  getSeconds: word(1000001), // 秒
  getFen: word(1001368), // 分
  getXiaoShi: word(1000003), // 小时
  getDay: word(1000004), // 日
  getTian: word(10061), // 天
  getMon: word(1000005), // 月
  getYear: word(1000006), // 年
  getItemNotEnough: word(1000007), // 道具不足
  getQueDing: word(10110), // 确定
  getDiamond: word(993), // 钻石
  getChineseYuan: word(10054), // ￥
  getHuoDongYiJieShu: word(1000504), // 活动已结束
  getHuoDongWeiKaiQi: word(1000338), // 活动未开启
  getTiShi: word(1000411), // 提示
  getQuXiao: word(1000751), // 取消
  getShi: word(1000658), // 是
  getAttack: word(1000767), // 攻击
  getDef: word(1000768), // 防御
  getHp: word(1000766), // 生命
  getBaoJi: word(1001015), // 暴击
  getBaoShang: word(1001016), // 暴伤
  getZengShang: word(1000764), // 增伤
  getJianShang: word(1000765), // 减伤
  getMianBao: word(1001017), // 免暴
  getMianKong: word(1001018), // 免控
  getPoFang: word(1001019), // 破防
  getZhiLiao: word(1001020), // 治疗
  getGongSu: word(1001021), // 攻速
  getMingZhong: word(1001022), // 命中
  getShanBi: word(1001023), // 闪避
  getRenXing: word(3000093), // 韧性
  getShouliao: word(2010001), // 受疗
};

Object.assign(MoreLanguageManager.prototype, methods);

type Methods = typeof methods;

declare module './more-language-manager.ts' {
  // Exists only for the type checker: without the `Object.assign` above, calls would compile but
  // fail at run time.
  interface MoreLanguageManager extends Methods {}
}
