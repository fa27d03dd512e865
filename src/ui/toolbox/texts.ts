import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { toast } from '../../net/feedback.ts';

/** A text of the text table, with `values` in its placeholders. */
export const textOf = (id: number | string, ...values: unknown[]) =>
  APP.moreLanguageMgr.getMoreStr(id, values);

export function GetLvString(level: number): string {
  return `Lv.${level}`;
}

/** A level as text: "5级". */
export function GetLevelText(level: number): string {
  return textOf(10093, level); // %s级
}

/** A stage's number, followed by its name if it has one. */
export function GetChapterName(battleId: number, withName = true): string {
  const stage = ResTablesConfig.Ins.getTableByName('battleInfoTable')[battleId];
  if (!stage) return textOf(10807); // 无
  const number = textOf(10089, stage.levId); // 第%s关
  return withName && stage.levName ? `${number}.${textOf(stage.levName)}` : number;
}

const ONLINE = 10771; // 在线
/** Text ids of 天以上, 小时前, 分钟前. */
const SEEN = [10684, 10685, 10686] as const;
/** Text ids of 天前, 小时前, 分钟前. */
const AGO = [10730, 10731, 10732] as const;

/** When another player was last online. `offline` is in seconds since 1970, 0 for a player who is online. */
export function GetLastSeen(offline: number): string {
  return offline > 0 ? ago(APP.TIME.Now() - offline, SEEN) : textOf(ONLINE);
}

/** Formats a time `seconds` ago as "3天前", with `mostDays` as the upper limit. */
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

/** Text ids of each game's first tip. The others follow. */
const FIRST_TIP = 9001;
const FIRST_CARD_TIP = 9021;
const TIP_COUNT = 20;

/** A random tip for loading screens, about the game that opens after the sign-in. */
export function GetRandomTip(): string {
  return textOf((APP.OpenOtherGame ? FIRST_CARD_TIP : FIRST_TIP) + Math.floor(Math.random() * TIP_COUNT));
}

// --- Rich text

export function GetRichText(text: string | number, color: string, size?: number | null): string {
  const colored = `<color=${color}>${text}</color>`;
  return size ? `<size=${size}>${colored}</size>` : colored;
}

// --- Player names

const FORBIDDEN_CHARACTERS = /[ @$%^&*()_+\-=[\]{}\\|;‘’“”，。《》<>/]/;

/** Whether a name is allowed. If not, a toast gives the reason. */
export function IsUserNameInLow(name?: string | null): boolean {
  if (name && !FORBIDDEN_CHARACTERS.test(name)) return true;
  const reason = name ? 'have_special_char' : 'user_not_be_empty';
  toast(APP.I18nManager.GetUIWord(reason), 1);
  return false;
}
