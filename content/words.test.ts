/*
 * Checks the word list from both sides: it must catch clear insults and offers, yet leave ordinary
 * chat and the project's own texts alone. The check is a plain substring search, so a short entry
 * can also hit inside longer words or across two neighbouring ones.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { forbidden, forbiddenInNotices } from './words.ts';

/**
 * Returns the matching words rather than a boolean, so that a failure names the culprit.
 * `impostors` are not part of `forbidden`, which is why chat about 官方客服 passes.
 */
const found = (text: string) => forbidden.filter((word) => text.includes(word));

it.each(['傻逼公会', 'fuck off', '操你妈', '他妈的', '便宜卖外挂，加我', '代练接单'])(
  'refuses %s',
  (text) => {
    expect(found(text)).not.toEqual([]);
  },
);

/**
 * Many lines hide a listed word across a word boundary, such as 外阴 in 窗外阴天. Add a line here when a
 * harmless text gets refused.
 */
const CHAT = `
  大家早上好呀|今日你打BOSS了吗|这关怎么过啊，求大佬带|我第九关卡了三天了|本月经验翻倍，快上线|公会还收人吗|刚抽到金色伙伴，开心
  妈妈的话要听，先去写作业|你妈妈叫你吃饭了吧|今晚几点打公会boss|周几八点开打？|点那个button就行了|basement那张图好难|谁有多余的宝石
  体操比赛你看了吗|窗外阴天，适合在家打游戏|我在路口交警旁边等你|一次性交完钱就行|女性爱用这个皮肤吧|角色情况怎么样|表情色彩好丰富
  手机八折，要不要换|司机巴士开太快了|外卖比堂食便宜|我妈比你妈还会玩|不干你的事，别管|做操你去不去|你先干你的活，我等你|打炮台要用火箭
  打飞机的小游戏也挺好玩|发射精准，一枪一个|加农炮射你一脸羊毛|小狗日常太可爱了|老母鸡汤好了，来喝|新娘的裙子真好看|秘密洞穴在哪一层
  血肉壁垒这个技能强吗|书包皮质不错|水乳交融的配合|后庭院里种了白菜|百分之七十三点五的胜率|今天的私服穿搭好好看|墙外挂满了灯笼
  他开外挂了吧，伤害不对|我真是个笨蛋，又忘了领体力|废物利用一下旧装备|炸鸡八块钱一个|今晚吃鸡吧|小鸡鸡蛋都孵出来了|牛肉棒好吃吗
  西瓜批发多少钱|合肥西站下车|进口肯德基优惠券|胆小鬼公会招人啦|偷懒叫你写作业|海浪叫醒了我|靠北边的那面墙要守住|靠爸爸充的月卡
  你是鸡还是鸭？我是羊|祝你全家新年快乐|你奶奶身体好些了吗|他奶奶也玩这个|打几巴掌就老实了|野鸡大王第几章出来|乌龟头上有个蛋
  屁股都坐疼了|生日快乐！|晚安，明天见|网好卡，又掉线了|客服说明天补偿|官方客服回我了|游戏官方什么时候修bug|月卡值得买吗
  新手先升城墙还是武器|体力不够了，等会儿再打|钻石留着抽伙伴|扫荡券哪里来的|谁能帮我看看阵容|这个超级子弹好帅|排行榜第一太猛了
  竞技场又被打下来了|邮件里有奖励，记得领|新活动什么时候开始|转盘转了十次都是金币|签到第七天送什么|副会长在吗，批一下申请
  公会捐献别忘了|今天又是努力守墙的一天|羊群来了快放大招|冰冻和火焰哪个好|穿透弹配分裂弹无敌|我奶茶到了，先退了|加个好友一起玩吧
  taste my new build|how to kill the boss|big black sheep incoming|this therapist card sucks lol|twinkle twinkle little star|harpoon or spoon?
  escort mission is hard|saltwater level next|thumping music|manuscript page 3|specialist needed|scraping by with 1 hp|booby trap works
  生日你妈妈送什么|谁做爱心便当|饼干七八块一袋|夕阳具有魔力|天阴户外活动取消|今天带我妈BOSS战|昏迷药水有用吗|小狗屁股真圆
  save scumming is cheating|strap on your helmet|get the white power gem
`
  .split(/[|\n]/)
  .map((line) => line.trim())
  .filter(Boolean);

it('accepts everyday chat', () => {
  // Without this, an empty list after a broken split would pass the next check.
  expect(CHAT.length).toBeGreaterThanOrEqual(100);
  expect(CHAT.flatMap((line) => found(line).map((word) => `${word}: ${line}`))).toEqual([]);
});

it('accepts all texts of the games', () => {
  const words = [...new Set([...forbidden, ...forbiddenInNotices])];
  // The folders are relative, so the test has to run from the project's root.
  const files = ['content', 'src', 'server'].flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => join(folder, file)),
  );
  // Tests are left out because they quote forbidden words, and words.ts because it defines them.
  const speaking = files.filter(
    (file) => /(?<!\.test)\.ts$/.test(file) && file !== join('content', 'words.ts'),
  );
  // Guards against a search that finds too few files and so proves nothing.
  expect(speaking.length).toBeGreaterThan(1000);
  // Reads the whole source, so identifiers and comments count too: `button` passes because "butt"
  // is among the harmless entries.
  const refused = speaking.flatMap((file) => {
    const text = readFileSync(file, 'utf8');
    return words.filter((word) => text.includes(word)).map((word) => `${file}: ${word}`);
  });
  expect(refused).toEqual([]);
});
