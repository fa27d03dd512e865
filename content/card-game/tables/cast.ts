/*
 * Holds the whole cast as plain data: who each card is, its three skills, and which cards form
 * pairs. The literal `members` is the single source; its keys become the type `CardId`, `cast` is
 * the same object under a wider type, and `allCards` flattens it into a list with numeric ids.
 * `cards.ts` turns that list and `pairs` into character and skill rows, while `cores.ts` looks
 * cards up in `cast` and demands a core for each `CardId`. Everything is built once on import, so
 * the short constants and `plainHit` must stand above `members`.
 */
import { CardRole, RaceType, Rarity } from '../../../src/card-game/tables/enums/cards.ts';
import { SkillTarget as At, SkillTrigger as When } from '../../../src/card-game/tables/enums/fights.ts';
import { anger, buff, cleanse, cure, dispel, hit, revive, type Skill } from './skills.ts';

/**
 * A card. Add a new one to `members`, its core to `cores.ts`, its stories to `love-stories.ts` and `dates.ts`, its head
 * to `content/card-game/figures/cast.ts`, under a name that no view has, and its figure to `bodies` beside that. All
 * other tables and pictures follow from these. Players draw the card by its race and rarity.
 *
 *     91026: {
 *       name: '下雨的云',
 *       figure: 'cloud',
 *       race: Sea,
 *       rarity: Blue,
 *       role: Helper,
 *       intro: '今天也带了伞。',
 *       normal: plainHit('滴一下', '正好滴在脖子里。'),
 *       rage: ['下个痛快', '衣服白洗了。', hit(At.AllEnemies, 800), buff(At.AllEnemies, 'bleary', 150, 2)],
 *       instinct: [When.HalfLife, 1000, ['放晴一会儿', '就一会儿。', cure(At.AllFriends, 400)]],
 *     },
 */
export interface Member {
  /**
   * Text for the player, copied unchanged into the character row. Nothing in these tables looks a
   * card up by it: ids, skills, pieces and cores all hang on the numeric key in `members`. A card
   * can therefore be renamed freely, while changing its key also means changing its entry in
   * `cores.ts` and any pair that lists it.
   */
  name: string;
  /** Name of its pictures: `figure/fox`, `face/fox`, `piece/fox`. */
  figure: string;
  /**
   * One of the four races that are named again below. Since draws go by race and rarity together,
   * each race needs somebody in each rarity that can be drawn. The present cast keeps to this:
   * each race has at least one blue and one purple card, and exactly two golden ones, of which one
   * is marked `isRare`. Moving a card to another race can empty such a slot: the elf, 91015, is
   * the only purple card of Meadow.
   */
  race: RaceType;
  /**
   * Decides more than the draw. Gold switches on `RareupSwitch` and `ExEffect` in the character
   * row and puts the card into `goldCards`. The card's own core follows it too, but never falls
   * below purple: a blue card such as 91004 gets a purple core, a golden one such as 91003 a
   * golden core. `isRare` is a separate mark that does not raise this value, so a card that has it
   * must still say Gold here.
   */
  rarity: Rarity;
  /** Belongs to the rarest class of golden cards. */
  isRare?: boolean;
  /**
   * Goes into the character row as `Type`, is handed to `normalRow` together with the normal
   * skill, and is the first of the card's tags. Tags are numbers of texts, and 5 and 6 already
   * stand for the rarest class and for cards in a pair, so a further role with one of these
   * numbers would show the wrong text. The rage and instinct skills are not derived from the role;
   * they have to be written to suit it.
   */
  role: CardRole;
  /** The line with which the card introduces itself. */
  intro: string;
  /** Skill of each turn. */
  normal: Skill;
  /** Skill at full anger, in place of the normal one. */
  rage: Skill;
  /** Skill that a trigger sets off, with a chance in thousandths. */
  instinct: readonly [when: When, chance: number, skill: Skill];
}

// Names of the races in this game
const { NewPlayer: Meadow, Change: Night, Animal: Workshop, Mechine: Sea } = RaceType;
/**
 * Short names keep the entries of `members` readable. Taking them out of the enum like this needs
 * an enum that exists at run time, which a `const enum` or a mere type does not. The cast has ten
 * blue, seven purple and eight golden cards. The enum has one more value, which `PIECES` in
 * `cards.ts` also prices, but no card uses it.
 */
const { Blue, Purple, Gold } = Rarity;
/**
 * What the roles mean in practice shows in the rage skills. Each Striker hits with it. Each
 * Nuisance hits and then lays a buff on the same targets, as 91003 does with `dizzy` on all
 * enemies. No Helper hits at all: they cure, cleanse, buff or give anger to friends. Walls are
 * mixed: some only protect, like 91006 with `pillow` for its row, others hit and weaken the enemy
 * opposite, like 91004. Nothing enforces this pattern, so a new card has to keep it by hand.
 */
const { Wall, Striker, Nuisance, Helper } = CardRole;

/** The normal skill of all cards: hits the nearest enemy with the full attack. */
const plainHit = (name: string, joke: string): Skill => [name, joke, hit(At.Opposite, 1000)];

/** No two cards share the targets, kinds of effects and trigger of a skill: `world.test.ts` checks it. */
const members = {
  91001: {
    name: '法棍骑士阿狐',
    figure: 'fox',
    race: Meadow,
    rarity: Gold,
    isRare: true,
    role: Striker,
    intro: '别看了，这就是剑。昨天出炉的，硬度正好。',
    normal: plainHit('法棍一敲', '隔夜的更疼。'),
    rage: ['早餐骑士团', '骑士团目前一人。', hit(At.FrontRow, 2000, 2), buff(At.Self, 'eager', 200, 2)],
    instinct: [When.HasKilled, 1000, ['再来一根', '面包管够。', anger(At.Self, 2)]],
  },
  91002: {
    name: '煎蛋大厨',
    figure: 'cook',
    race: Workshop,
    rarity: Purple,
    role: Helper,
    intro: '单面煎还是双面煎？他都煎糊。',
    normal: plainHit('平底锅', '锅是不粘的，人是粘的。'),
    rage: [
      '太阳蛋',
      '吃完像换了一个人。',
      cure(At.WeakestFriend, 2200),
      buff(At.WeakestFriend, 'porridge', 400, 2),
    ],
    instinct: [When.RoundBegins, 1000, ['加个蛋', '看谁脸色最差。', cure(At.WeakestFriend, 350)]],
  },
  91003: {
    name: '赖床公主',
    figure: 'princess',
    race: Night,
    rarity: Gold,
    role: Nuisance,
    intro: '王国的早会改到下午，然后取消了。',
    normal: plainHit('枕头砸', '鹅毛的，鹅还记着仇。'),
    rage: ['全员午睡', '圣旨：躺下。', hit(At.AllEnemies, 1050), buff(At.AllEnemies, 'dizzy', 0, 1, 250)],
    instinct: [When.HalfLife, 1000, ['翻个身', '疼的那面朝下。', cure(At.Self, 2200)]],
  },
  91004: {
    name: '近视狮王',
    figure: 'lion',
    race: Meadow,
    rarity: Blue,
    role: Wall,
    intro: '草原之王。草原在哪边？',
    normal: plainHit('挥一爪子', '大概是那个方向。'),
    rage: ['没看清的一掌', '打中了，算运气。', hit(At.Opposite, 2800), buff(At.Opposite, 'hungry', 250, 2)],
    instinct: [When.IsHit, 300, ['谁打我', '近了就看清了。', hit(At.Culprit, 700)]],
  },
  91005: {
    name: '夜班猫头鹰',
    figure: 'owl',
    race: Night,
    rarity: Blue,
    role: Nuisance,
    intro: '刚下班。所有的早安对他都是晚安。',
    normal: plainHit('瞪一眼', '黑眼圈自带威力。'),
    rage: [
      '困意会传染',
      '哈欠先传给左边。',
      hit(At.TwoRandomEnemies, 1300),
      buff(At.TwoRandomEnemies, 'dizzy', 0, 1, 500),
    ],
    instinct: [When.Dies, 1000, ['终于下班', '灯，你们关一下。', buff(At.Culprit, 'dizzy', 0, 1)]],
  },
  91006: {
    name: '怕冷企鹅',
    figure: 'penguin',
    race: Sea,
    rarity: Blue,
    role: Wall,
    intro: '搬来群岛是因为南极没有暖气。',
    normal: plainHit('滑一下', '肚皮朝下，没有刹车。'),
    rage: ['抱团取暖', '中间的位置是他的。', buff(At.OwnRow, 'pillow', 1500, 2)],
    instinct: [
      When.FightBegins,
      1000,
      ['躲我后面', '他说这话时也在往后躲。', buff(At.Behind, 'pillow', 900, 2)],
    ],
  },
  91007: {
    name: '打嗝小龙',
    figure: 'dragon',
    race: Meadow,
    rarity: Blue,
    role: Striker,
    intro: '不是喷火，是早饭吃急了。',
    normal: plainHit('嗝', '带一点火星。'),
    rage: ['连环饱嗝', '前排请后退一步。', hit(At.FrontRow, 1300), buff(At.FrontRow, 'grumpy', 250, 2)],
    instinct: [When.Dies, 1000, ['最后一个嗝', '憋了很久。', hit(At.AllEnemies, 600)]],
  },
  91008: {
    name: '走音歌手',
    figure: 'singer',
    race: Workshop,
    rarity: Blue,
    role: Nuisance,
    intro: '唱功不稳定，音量很稳定。',
    normal: plainHit('试麦', '喂，喂喂。'),
    rage: ['高八度早安', '邻居先倒下。', hit(At.AllEnemies, 800), buff(At.AllEnemies, 'hungry', 200, 2)],
    instinct: [When.RoundBegins, 400, ['点歌', '点的是安静。', buff(At.StrongestEnemy, 'gagged', 0, 1)]],
  },
  91009: {
    name: '挑食熊猫',
    figure: 'panda',
    race: Meadow,
    rarity: Blue,
    role: Wall,
    intro: '只吃竹子。只吃这根。只吃中间那一段。',
    normal: plainHit('坐一下', '一百公斤的意见。'),
    rage: ['嫩笋时间', '打架先放一放。', cure(At.Self, 2400), buff(At.Self, 'quilt', 500, 3)],
    instinct: [When.IsHit, 250, ['别碰我的饭', '碗先护住。', buff(At.Self, 'pillow', 800, 1)]],
  },
  91010: {
    name: '偷懒农夫',
    figure: 'farmer',
    race: Meadow,
    rarity: Blue,
    role: Helper,
    intro: '他种的是向日葵，因为它们自己会转。',
    normal: plainHit('叉子', '本来是叉草的。'),
    rage: ['你去干吧', '能者多劳。', buff(At.StrongestFriend, 'eager', 450, 2), anger(At.StrongestFriend, 2)],
    instinct: [When.TurnBegins, 400, ['顺手一递', '递完继续歇着。', anger(At.Behind, 1)]],
  },
  91011: {
    name: '恐高机长',
    figure: 'pilot',
    race: Sea,
    rarity: Purple,
    role: Striker,
    intro: '各位旅客，请不要往下看。我也没看。',
    normal: plainHit('紧急转弯', '眼睛是闭着的。'),
    rage: ['硬着头皮俯冲', '离地越近越勇敢。', hit(At.BackRow, 1850)],
    instinct: [When.HalfLife, 1000, ['系好安全带', '先给自己系。', buff(At.Self, 'nimble', 350, 3)]],
  },
  91012: {
    name: '周末女侠',
    figure: 'superhero',
    race: Workshop,
    rarity: Gold,
    role: Striker,
    intro: '工作日请找她的同事。她没有同事。',
    normal: plainHit('披风抽', '刚烫过，很有型。'),
    rage: ['正义大扫除', '连好状态也扫走。', hit(At.AllEnemies, 1100), dispel(At.AllEnemies, 1)],
    instinct: [When.FriendDies, 1000, ['算加班', '一小时顶三小时。', buff(At.Self, 'eager', 250, 0)]],
  },
  91013: {
    name: '忘词大法师',
    figure: 'mage',
    race: Sea,
    rarity: Gold,
    role: Striker,
    intro: '咒语前半句很准，后半句看天气。',
    normal: plainHit('那个什么术', '名字就在嘴边。'),
    rage: ['咒语忘一半', '剩下一半也够用。', hit(At.ThreeRandomEnemies, 1900)],
    instinct: [When.RoundBegins, 450, ['想起来了', '一拍脑门，怒气就来。', anger(At.Self, 1)]],
  },
  91014: {
    name: '泡茶消防员',
    figure: 'firefighter',
    race: Workshop,
    rarity: Purple,
    role: Helper,
    intro: '水烧开了才算出警。',
    normal: plainHit('斧头', '平时用来撬茶饼。'),
    rage: [
      '温水灭火',
      '多喝热水，确实有用。',
      cleanse(At.AllFriends, 1),
      buff(At.AllFriends, 'porridge', 750, 2),
    ],
    instinct: [When.TurnBegins, 350, ['吹一吹', '烫。', cleanse(At.Self, 1)]],
  },
  91015: {
    name: '迷路精灵',
    figure: 'elf',
    race: Meadow,
    rarity: Purple,
    role: Striker,
    intro: '森林是她家。她三天没找到家了。',
    normal: plainHit('随缘箭', '箭比她认路。'),
    rage: [
      '走错门的一箭',
      '开门的正是最能打的那个。',
      hit(At.StrongestEnemy, 2500),
      buff(At.StrongestEnemy, 'uncovered', 300, 2),
    ],
    instinct: [When.FightBegins, 1000, ['这次看地图', '地图是反的。', buff(At.Self, 'keen', 250, 3)]],
  },
  91016: {
    name: '怕黑伯爵',
    figure: 'vampire',
    race: Night,
    rarity: Purple,
    role: Striker,
    intro: '住古堡，开三盏夜灯。只喝番茄汁。',
    normal: plainHit('吸管', '环保的，能用三百年。'),
    rage: ['番茄汁续杯', '谁剩得最少，就先喝谁。', hit(At.WeakestEnemy, 2300), cure(At.Self, 1000)],
    instinct: [When.HasKilled, 1000, ['舔杯盖', '最浓的都在盖上。', cure(At.Self, 900)]],
  },
  91017: {
    name: '梦游忍者',
    figure: 'ninja',
    race: Night,
    rarity: Purple,
    role: Striker,
    intro: '任务都完成了，醒来问：“我是谁？”',
    normal: plainHit('闭眼一刀', '他是真的闭着眼。'),
    rage: ['梦里一刀', '先砍声音最大的。', hit(At.AngriestEnemy, 2800), anger(At.AngriestEnemy, -2)],
    instinct: [When.TurnBegins, 200, ['梦还没完', '续集比正片长。', buff(At.Self, 'again', 0, 1)]],
  },
  91018: {
    name: '慢半拍树懒',
    figure: 'sloth',
    race: Night,
    rarity: Blue,
    role: Wall,
    intro: '昨天的笑话，他刚刚笑完。',
    normal: plainHit('等我一下', '一会儿就到。'),
    rage: ['抱住不放', '没有恶意，只是累了。', hit(At.Opposite, 1900), buff(At.Opposite, 'dizzy', 0, 1, 800)],
    instinct: [When.FightBegins, 1000, ['还没反应过来', '疼痛正在路上。', buff(At.Self, 'snooze', 0, 0)]],
  },
  91019: {
    name: '数星宇航员',
    figure: 'astronaut',
    race: Sea,
    rarity: Purple,
    role: Helper,
    intro: '数羊对他没用，他数星星，还没数完。',
    normal: plainHit('失重一推', '推完自己也飘走了。'),
    rage: ['失重早操', '第三节，原地漂浮。', buff(At.AllFriends, 'pillow', 1000, 2)],
    instinct: [When.FriendDies, 350, ['备用氧气', '先帮别人戴好。', revive(At.FallenFriend, 300)]],
  },
  91020: {
    name: '早退海獭',
    figure: 'otter',
    race: Sea,
    rarity: Blue,
    role: Striker,
    intro: '肚子上放着贝壳、石头和请假条。',
    normal: plainHit('敲贝壳', '三下就开，人也一样。'),
    rage: [
      '贝壳飞刀',
      '正面上班，反面回家。',
      hit(At.TwoRandomEnemies, 1600),
      buff(At.TwoRandomEnemies, 'tails', 700, 2),
    ],
    instinct: [When.HalfLife, 1000, ['提前打卡', '走之前把事办了。', anger(At.Self, 3)]],
  },
  91021: {
    name: '堵车包工头',
    figure: 'builder',
    race: Workshop,
    rarity: Blue,
    role: Wall,
    intro: '马上到。他从七点开始马上到。',
    normal: plainHit('搬砖', '砖是别人的。'),
    rage: ['先围起来', '工期再议。', buff(At.AllFriends, 'quilt', 350, 2), buff(At.Self, 'pillow', 1200, 2)],
    instinct: [When.FriendDies, 1000, ['顶上去', '没办法，缺人。', cure(At.Self, 1200)]],
  },
  91022: {
    name: '懒飞独角兽',
    figure: 'unicorn',
    race: Meadow,
    rarity: Gold,
    role: Helper,
    intro: '会飞。但楼下也挺好。',
    normal: plainHit('顶一下', '角上挂着毛巾。'),
    rage: ['彩虹懒腰', '伸到哪里，哪里就不疼。', cure(At.AllFriends, 1700), cleanse(At.AllFriends, 1)],
    instinct: [
      When.FightBegins,
      1000,
      ['好天气', '适合躺着，也适合躲开。', buff(At.AllFriends, 'nimble', 150, 3)],
    ],
  },
  91023: {
    name: '加班月亮',
    figure: 'moon',
    race: Night,
    rarity: Gold,
    isRare: true,
    role: Helper,
    intro: '天都亮了还挂着。申请了换班，太阳没批。',
    normal: plainHit('月光', '二手的，太阳那儿来的。'),
    rage: ['夜班加时', '困的人先借点力气。', anger(At.AllFriends, 1), buff(At.AllFriends, 'eager', 250, 2)],
    instinct: [When.FightBegins, 1000, ['提神咖啡', '一人一杯，不许续。', anger(At.AllFriends, 1)]],
  },
  91024: {
    name: '铁面闹钟',
    figure: 'clock',
    race: Workshop,
    rarity: Gold,
    isRare: true,
    role: Nuisance,
    intro: '全群岛数它最招人烦。它不在乎，它只认钟点。',
    normal: plainHit('叮', '轻轻一下，够你记一天。'),
    rage: ['六点整', '后排的，说的就是你。', hit(At.BackRow, 1850), buff(At.BackRow, 'gagged', 0, 2, 600)],
    instinct: [When.RoundBegins, 700, ['整点报时', '没有静音键。', anger(At.AngriestEnemy, -1)]],
  },
  91025: {
    name: '起床号鲸鱼',
    figure: 'whale',
    race: Sea,
    rarity: Gold,
    isRare: true,
    role: Wall,
    intro: '一口气能吹三座岛。被子除外。',
    normal: plainHit('甩尾巴', '方圆一里都算早起。'),
    rage: ['起床号水柱', '门口集合，飞着去。', hit(At.Column, 2500), buff(At.Column, 'outside', 0, 1, 400)],
    instinct: [When.IsHit, 300, ['喷回去', '水还是温的。', buff(At.Culprit, 'bleary', 200, 2)]],
  },
} satisfies Record<number, Member>;

/** Records of type `Record<CardId, …>` must have an entry for each card. */
export type CardId = keyof typeof members;

/** All cards by id. */
export const cast: Readonly<Record<number, Member>> = members;

/** All cards with their ids: `allCards.filter(({ race }) => race === RaceType.Animal)`. */
export const allCards = Object.entries(cast).map(([id, member]) => ({ id: Number(id), ...member }));
/**
 * Golden cards in ascending order of id, because `Object.entries` lists whole-number keys that way
 * wherever they stand in `members`. The cards of the rarest class are included: of the eight
 * entries, 91001, 91023, 91024 and 91025 have `isRare`, and the other four do not. Code that wants
 * only one of the two kinds must filter again. The entries are the very objects of `allCards`, not
 * copies, so a change to one would show in both lists.
 */
export const goldCards = allCards.filter(({ rarity }) => rarity === Gold);

/** Pairs of cards that are stronger in the same team. */
export const pairs: readonly {
  /**
   * The order matters: the first card lends its id to the combined skill and to the bonus. For
   * 91003 and 91002, both character rows point to the combined skill of 91003. Two pairs that
   * begin with the same card would thus produce rows with equal ids, and swapping the two cards
   * changes the ids. A card should also stand in one pair only, as all fourteen do now, because
   * its row takes the combined skill of the first pair found. The type is a plain number, so the
   * compiler does not notice an id that no card has.
   */
  cards: readonly [number, number];
  /** Replaces the rage skills of both. */
  skill: Skill;
  /**
   * Share of the attack that both gain for ever, also in different teams, once the player has activated it. That is
   * free, and needs both cards.
   */
  bonus: number;
}[] = [
  {
    cards: [91003, 91002],
    skill: ['早餐送到床头', '托盘稳，公主更稳。', hit(At.AllEnemies, 1300), cure(At.AllFriends, 800)],
    bonus: 0.12,
  },
  {
    cards: [91001, 91024],
    skill: ['准点出炉', '六点零分，外脆里也脆。', hit(At.FrontRow, 2600, 2), anger(At.FrontRow, -1)],
    bonus: 0.12,
  },
  {
    cards: [91023, 91005],
    skill: [
      '夜班交接',
      '灯一关，谁都别动。',
      hit(At.AllEnemies, 1150),
      buff(At.AllEnemies, 'dizzy', 0, 1, 350),
    ],
    bonus: 0.1,
  },
  {
    cards: [91011, 91006],
    skill: [
      '迫降在冰面上',
      '机长闭眼，企鹅指路。',
      hit(At.BackRow, 2100),
      buff(At.AllFriends, 'pillow', 600, 2),
    ],
    bonus: 0.1,
  },
  {
    cards: [91012, 91014],
    skill: ['扫除带水枪', '边扫边冲，连地基都亮了。', hit(At.AllEnemies, 1500), dispel(At.AllEnemies, 2)],
    bonus: 0.12,
  },
  {
    cards: [91013, 91015],
    skill: [
      '问路咒',
      '两个人都不认路，于是哪都到了。',
      hit(At.ThreeRandomEnemies, 2400),
      buff(At.ThreeRandomEnemies, 'uncovered', 250, 2),
    ],
    bonus: 0.1,
  },
  {
    cards: [91025, 91020],
    skill: ['涨潮了', '早退的也被冲回来上班。', hit(At.Column, 2700), buff(At.Column, 'tails', 900, 2)],
    bonus: 0.1,
  },
];
