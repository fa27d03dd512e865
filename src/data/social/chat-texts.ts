import type { Notice, NoticeKvPair, Plain } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { StringUtils } from '../../core/text/string-utils.ts';
import { plainText } from '../../engine/text/markup.ts';
import { QualityColors, QualityDirColorArr } from '../../ui/toolbox/quality.ts';
import { textOf } from '../../ui/toolbox/texts.ts';
import { fillPlaceholders } from './placeholders.ts';

type Pair = Plain<NoticeKvPair>;

const FACES = 23;
const VALUE_COLOR = 0x8fe3ff;
const LINE_VALUE = '<color=ffb926>%s</color>';
const LINE_VALUE_OF_UNKNOWN_QUALITY = '<color=dcffe0>%s</color>';

/** A player's message as rich text: the first "[f3]" becomes face 3. All other markup is shown as it is written. */
export function messageText(written: string): string {
  return withFaces(plainText(written));
}

function withFaces(text: string): string {
  if (!text.includes('[f')) return text;
  let shown = text;
  for (let n = 1; n <= FACES; n++) shown = shown.replace(`[f${n}]`, `<img src='face${n}'/>`);
  return shown;
}

/** A notice as an entry of a channel. */
export function noticeText({ id = 0, nkv = [] }: Plain<Notice>, isColored: boolean): string {
  const row = ResTablesConfig.Ins.getTableNotifyById(id);
  if (!row) return '';
  const text = row.text1 || textOf(row.text);
  return withFaces(isColored ? filled(text, nkv, inMessage) : text);
}

/** A notice for a toast or the marquee; empty if the tables don't contain it. */
export function noticeLine({ id = 0, nkv = [] }: Plain<Notice>): string {
  const row = ResTablesConfig.Ins.getTableNotifyById(id);
  return row ? filled(textOf(row.text), nkv, inLine) : '';
}

/** Values are escaped, as they can be players' names. */
function filled(text: string, pairs: Pair[], format: (parm: number) => string): string {
  const colored = pairs.map(({ key, value = '', parm = 0 }) => ({
    key,
    value: StringUtils.format(format(parm), plainText(value)),
  }));
  return fillPlaceholders(text, colored);
}

const inMessage = (parm: number) => `<font color = ${QualityDirColorArr[parm - 1] ?? VALUE_COLOR}>%s</font>`;

function inLine(parm: number): string {
  if (parm === 0) return LINE_VALUE;
  return parm <= 6 ? QualityColors[parm]! : LINE_VALUE_OF_UNKNOWN_QUALITY;
}
