import english from 'naughty-words/en.json' with { type: 'json' };
import chinese from 'naughty-words/zh.json' with { type: 'json' };
import { assetTable } from './asset-table.ts';

/** Offers that break the rules. Only whole offers: players also complain about cheaters, and 私服 can mean clothes. */
const trade = [
  '卖外挂',
  '外挂群',
  '外挂下载',
  '私服群',
  '私服开区',
  '代充值',
  '代练接单',
  '卖账号',
  '刷钻石',
];
const insults = ['滚蛋', '蠢货'];
/** Names that pretend to be staff. They are allowed in chat, where players talk about staff. */
export const impostors = ['系统管理员', '官方客服', '游戏官方'];

/**
 * Entries of the word lists that also occur in harmless texts. A word is found anywhere in a text: in longer words
 * (体操比赛, button), or across two (今日你, 路口交警).
 */
const HARMLESS = new Set([
  ...`
    13. 13点 九游 乳交 交配 他奶奶 他奶奶的 他妈 他娘 他马的 你全家 你奶奶的 你她马的 你妈 你妈的 你娘 你是鸡 你是鸭 你老闆 你马的 做爱 几八 几巴 刚度 包皮 十三点 卖B 卖比
    口交 口肯 叫床 吃屎 后庭 吹箫 塞你公 处女 外阴 奶子 她妈的 她马的 妈B 妈妈的 妈比 妈的 娘的 密洞 射你 射精 小肉粒 小鸡鸡 屁股 干七八 干你 性交 性器 性爱 情色 想上你 懒8
    懒八 懒叫 懒教 成人 扒光 打炮 打飞机 插你 撒尿 操你 操比 放荡 日你 日你妈 日批 月经 机八 机巴 杂种 浪叫 激情 烂货 狗屁 狗日 玉杵 瓜批 白烂 硬膠 祖宗 私服 笨蛋 粉腸 精子
    老二 老味 老母 肉壁 肉棒 肥西 色情 花柳 贝肉 迷药 野鸡 阳具 阴户 阴道 靠北 靠母 靠爸 靠背 靠腰 鬼公 鸡8 鸡八 鸡吧 鸡鸡 龟头
  `.split(/\s+/),
  ...`
    anal anus beaner boner boob butt cialis clit cock cocks coon coons cumming domination ecchi escort eunuch fecal guro
    hardcore hooker horny humping lolita mong negro nude orgy paki pegging pikey poof poon quim rape raping rapist
    rimming scat scissoring semen shota shrimping skeet smut snatch snowballing spastic spic spunk suck sucks swinger
    throating topless tosser twat twink twinkie undressing wank
  `.split(/\s+/),
  ...`
    alaskan pipeline|baby batter|baby juice|ball gravy|ball kicking|beaver cleaver|big black|blue waffle|booty call
    brunette action|chocolate rosebuds|dirty pillows|donkey punch|girl on|girl on top|hard core|hot chick|how to kill
    how to murder|huge fat|jelly donut|lemon party|make me come|mr hands|strap on|tainted love|taste my|tea bagging|tied up
    tight white|tongue in a|violet wand|white power|wrapping men
  `.split(/\s*[|\n]\s*/),
]);
const SHORTEST = { chinese: 2, english: 4 };

const curses = [
  ...chinese.filter((word) => word.length >= SHORTEST.chinese),
  ...english.filter((word) => word.length >= SHORTEST.english),
].filter((word) => !HARMLESS.has(word));

/** Words that players can't use in names and chat. */
export const forbidden = [...new Set([...trade, ...insults, ...curses])];
/** Words that players can't use in longer texts, such as a guild's announcement. */
export const forbiddenInNotices = [...new Set([...trade, ...curses])];

export const login = assetTable('login', 'json', {
  ForbiddenWords: { NameList: [...forbidden, ...impostors] },
});
