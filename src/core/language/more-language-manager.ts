import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { CONFIG } from '../config.ts';
import { StringUtils } from '../text/string-utils.ts';

type Texts = Record<string | number, { tp: string } | undefined>;

function withLineBreaks(text: string): string {
  return text.replaceAll('\\n', '\n');
}

/** Numbers the "%s" placeholders: "%s/%s" becomes "{0}/{1}". */
function numberPlaceholders(text: string): string {
  let next = 0;
  return text.replaceAll('%s', () => `{${next++}}`);
}

/** Name of the text table for the build's language. */
export const textTableName = () => (CONFIG.LanguageType === 2 ? 'TableLanager2' : 'TableLanager');

/** All texts of the live game, by their id in the language's text table. */
export class MoreLanguageManager {
  private _TableLanager?: Texts;

  /** Returns a text with `values` in place of "{0}", "{1}" and so on, or of each "%s" in turn. */
  getMoreStr(id: number | string, values: readonly unknown[] = []): string {
    if (!this._TableLanager) this.initTableLanger();
    const row = this._TableLanager![id];
    if (!row) return `语言表没有配置id=${id}`;
    if (row.tp.includes('\\n')) row.tp = withLineBreaks(row.tp);
    // Without values, placeholders are kept for the caller to fill.
    if (values.length === 0) return row.tp;
    const text = numberPlaceholders(row.tp);
    values.forEach((_, i) => {
      if (!text.includes(`{${i}}`)) console.log(`id没有找到对应占位符------${id}`);
    });
    return StringUtils.format$(text, ...values);
  }

  /** Selects the text table. The tables must have been loaded before. */
  initTableLanger(): void {
    this._TableLanager = ResTablesConfig.Ins.getTableByName(textTableName());
  }

  /** Chinese numerals 一 to 十. */
  getChineseNum(n: number): string {
    return n >= 1 && n <= 10 ? this.getMoreStr(10707 + n) : '';
  }

  getQuality(quality: number): string {
    return this.getMoreStr(100 + quality);
  }

  private word(id: number): () => string {
    return () => this.getMoreStr(id);
  }

  // --- Single words

  readonly getSec = this.word(1000001); // 秒
  readonly getMin = this.word(1000002); // 分钟
  readonly getHour = this.word(1000003); // 小时

  // Not called in this client

  /** Fills the placeholders of a given text. */
  getMoreStrTwo(text: string, values: readonly unknown[] = []): string {
    return StringUtils.format$(withLineBreaks(text), ...values);
  }

  getJson(name: string): string {
    return `${name}${CONFIG.LanguageType}_json`;
  }

  getBigChina(n: number): string | undefined {
    if (n === 0) return '0';
    return n >= 1 && n <= 7 ? this.getMoreStr(1000594 + n) : undefined;
  }

  getJisiName(n: number): string {
    return this.getMoreStr(90 + n);
  }

  getCampNameByCamp(camp: number): string {
    const ids = [0, 1000778, 7002490, 1000779, 1000780, 1000781, 1000782];
    return this.getMoreStr(ids[camp] || 3000434);
  }

  readonly getSeconds = this.word(1000001); // 秒
  readonly getFen = this.word(1001368); // 分
  readonly getXiaoShi = this.word(1000003); // 小时
  readonly getDay = this.word(1000004); // 日
  readonly getTian = this.word(10061); // 天
  readonly getMon = this.word(1000005); // 月
  readonly getYear = this.word(1000006); // 年
  readonly getItemNotEnough = this.word(1000007); // 道具不足
  readonly getQueDing = this.word(10110); // 确定
  readonly getDiamond = this.word(993); // 钻石
  readonly getChineseYuan = this.word(10054); // ￥
  readonly getHuoDongYiJieShu = this.word(1000504); // 活动已结束
  readonly getHuoDongWeiKaiQi = this.word(1000338); // 活动未开启
  readonly getTiShi = this.word(1000411); // 提示
  readonly getQuXiao = this.word(1000751); // 取消
  readonly getShi = this.word(1000658); // 是
  readonly getAttack = this.word(1000767); // 攻击
  readonly getDef = this.word(1000768); // 防御
  readonly getHp = this.word(1000766); // 生命
  readonly getBaoJi = this.word(1001015); // 暴击
  readonly getBaoShang = this.word(1001016); // 暴伤
  readonly getZengShang = this.word(1000764); // 增伤
  readonly getJianShang = this.word(1000765); // 减伤
  readonly getMianBao = this.word(1001017); // 免暴
  readonly getMianKong = this.word(1001018); // 免控
  readonly getPoFang = this.word(1001019); // 破防
  readonly getZhiLiao = this.word(1001020); // 治疗
  readonly getGongSu = this.word(1001021); // 攻速
  readonly getMingZhong = this.word(1001022); // 命中
  readonly getShanBi = this.word(1001023); // 闪避
  readonly getRenXing = this.word(3000093); // 韧性
  readonly getShouliao = this.word(2010001); // 受疗
}
