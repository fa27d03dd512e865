import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
import { APP } from '../../core/app.ts';
import { toast } from '../../net/feedback.ts';

/** A text of the tables, with values in its gaps. */
export const textOf = (id: number | string, ...values: unknown[]) =>
  APP.moreLanguageMgr.getMoreStr(id, values);

export function GetLvString(level: number): string {
  return `Lv.${level}`;
}

/** "5级" */
export function GetLevelText(level: number): string {
  return textOf(10093, level);
}

/** The stage's number, and its name if it has one. */
export function GetChapterName(battleId: number, withName = true): string {
  const stage = ResTablesConfig.Ins.getTableByName('battleInfoTable')[battleId];
  if (!stage) return textOf(10807);
  const number = textOf(10089, stage.levId);
  return withName && stage.levName ? `${number}.${textOf(stage.levName)}` : number;
}

const ONLINE = 10771;
/** 天以上, 小时前, 分钟前. */
const SEEN = [10684, 10685, 10686] as const;
/** 天前, 小时前, 分钟前. */
const AGO = [10730, 10731, 10732] as const;

/** When another player was last there, by the device's clock: `offline` is 0 for who is still there. */
export function GetLastSeen(offline: number): string {
  return offline > 0 ? ago(Math.floor(Date.now() / 1000) - offline, SEEN) : textOf(ONLINE);
}

/** "3天前", for what was so many seconds ago. */
export function GetTimeAgo(seconds: number, mostDays = Number.POSITIVE_INFINITY): string {
  return ago(seconds, AGO, mostDays);
}

function ago(seconds: number, words: readonly [number, number, number], mostDays = Number.POSITIVE_INFINITY) {
  const [day, hour, minute] = words;
  const hours = Math.floor(seconds / 3600);
  if (hours >= 24) return Math.min(Math.floor(hours / 24), mostDays) + textOf(day);
  if (hours > 0) return hours + textOf(hour);
  return Math.max(1, Math.floor(seconds / 60)) + textOf(minute);
}

const FIRST_TIP = 9001;
const TIPS = 20;

/** One line about the game, for those who wait. */
export function GetRandomTip(): string {
  return textOf(FIRST_TIP + Math.floor(Math.random() * TIPS));
}

// --- Rich text

export function GetRichText(text: string | number, color: string, size?: number | null): string {
  const colored = `<color=${color}>${text}</color>`;
  return size ? `<size=${size}>${colored}</size>` : colored;
}

/** In a colour, with an outline in another, or only with one of them. */
export function GetRichTextContent(text: string, color?: string | null, outline?: string | null): string {
  const colored = color ? GetRichText(text, color) : text;
  return outline ? `<outline color=${outline} width=2>${colored}</outline>` : colored;
}

// --- Names that players choose

const REFUSED = /[ @$%^&*()_+\-=[\]{}\\|;‘’“”，。《》<>/]/;

/** Whether a player may have the name; if not, a toast says why. */
export function IsUserNameInLow(name?: string | null): boolean {
  if (name && !REFUSED.test(name)) return true;
  const reason = name ? 'have_special_char' : 'user_not_be_empty';
  toast(APP.I18nManager.GetUIWord(reason), 1);
  return false;
}
