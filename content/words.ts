import english from 'naughty-words/en.json' with { type: 'json' };
import chinese from 'naughty-words/zh.json' with { type: 'json' };
import { tableOf } from './table.ts';

const trade = ['外挂', '私服', '代充', '代练', '卖号', '刷钻'];
const insults = ['滚蛋', '笨蛋', '蠢货', '废物'];
const impostors = ['系统管理员', '官方客服', '游戏官方'];

/** Of the lists: words that others hold (体操, 靠背椅, grape), as a word is found wherever its letters stand. */
const HARMLESS = new Set(
  `靠背 激情 成人 祖宗 处女 花柳 老二 老味 九游 刚度 13. 13点
  anal rape cock cocks scat spic coon coons mong wank`.split(/\s+/),
);
const SHORTEST = { chinese: 2, english: 4 };

const curses = [
  ...chinese.filter((word) => word.length >= SHORTEST.chinese),
  ...english.filter((word) => word.length >= SHORTEST.english),
].filter((word) => !HARMLESS.has(word));

/** What players may not write in names and chat. */
export const forbidden = [...new Set([...trade, ...insults, ...impostors, ...curses])];
/** Longer texts are checked for the worst alone. */
export const forbiddenInNotices = [...new Set([...trade, ...insults, ...curses])];

export const login = tableOf('login', 'json', { ForbiddenWords: { NameList: forbidden } });
