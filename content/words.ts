import { tableOf } from './table.ts';

const trade = ['外挂', '私服', '代充', '代练', '卖号', '刷钻'];
const insults = ['滚蛋', '笨蛋', '蠢货', '废物'];
const impostors = ['系统管理员', '官方客服', '游戏官方'];

/** What players may not write in names and chat. */
export const forbidden = [...trade, ...insults, ...impostors];
/** Longer texts are checked for the worst alone. */
export const forbiddenInNotices = [...trade, ...insults];

export const login = tableOf('login', 'json', { ForbiddenWords: { NameList: forbidden } });
