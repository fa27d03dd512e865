import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { CONFIG } from '../config.ts';
import { StringUtils } from '../text/string-utils.ts';

type Texts = Record<string | number, { tp: string } | undefined>;

export function withLineBreaks(text: string): string {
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
}
