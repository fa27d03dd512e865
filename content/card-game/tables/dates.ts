/*
 * Stores two short scenes for each card and turns them into the rows of two tables. `stories`
 * comes first: it pairs each card with its scenes and gives every scene an id made from the card's
 * number. `dateRows` then reads that one list twice, once for a row per card that names the scenes
 * and the love levels they need, and once for a row per scene with its text. Because both tables
 * take their ids from the same list, an invitation and its scene can't drift apart.
 */
import { ConditionType as If } from '../../../src/card-game/tables/enums/conditions.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import type { CardId } from './cast.ts';
import { REWARD } from './modes/fights.ts';
import { type Scene, sceneRow } from './stories.ts';

/**
 * Stories that each card tells at the hot spring, once it loves the player enough: first about itself, then about
 * him.
 */
const dates: Readonly<Record<CardId, readonly [first: Scene, second: Scene]>> = {
  91001: [
    `
    fox 跟你说个秘密：这根法棍，不是第一根。
    fox 第一根在打赢的那天，被我吃了。
    你问味道怎么样。
    fox 像胜利。有点干。`,
    `
    fox 骑士团招新了。要求不高，会起床就行。
    你说自己勉强够格。
    fox 那就宣誓：早餐在，人在。
    他把法棍掰成两半，大的那半给了你。`,
  ],
  91002: [
    `
    cook 其实我煎出过一个不糊的蛋。就一次。
    你问那个蛋呢。
    cook 没人信是我煎的，就放凉了。`,
    `
    cook 今天这个是给你的。慢慢吃，别看背面。
    你翻过来看了一眼。背面也是金黄的。
    cook ……我练了一个月。别告诉别人，他们会天天来。`,
  ],
  91003: [
    `
    princess 你知道我的王冠为什么是软的吗？
    princess 枕头做的。硬的那顶，睡觉硌人。
    她扶正枕头，睡着了。`,
    `
    princess 国王问我长大想做什么。我说，想自然醒。
    你说这个愿望可不小。
    princess 今天就是自然醒的。醒来第一件事，是来找你。
    princess 好了，说完了。我回去接着睡。`,
  ],
  91004: [
    `
    lion 刚才在池边冲我笑的，是你吧？
    你说，那是一把水壶。
    lion 难怪它一直不说话。我还以为它害羞。`,
    `
    lion 我配了眼镜。第一次看清草原，原来有这么多草。
    lion 也是第一次看清你。
    他看了很久，又把眼镜摘了下来。
    lion 没事。看清一次，就记住了。`,
  ],
  91005: [
    `
    owl 早安。……不对，我该说晚安。
    你说，那就各安各的。
    owl 安。`,
    `
    owl 夜里没人说话，我就数你们的窗户，看哪盏灯最晚灭。
    owl 总是你那盏。
    owl 今晚早点关吧。城里我替你看着。`,
  ],
  91006: [
    `
    penguin 水温四十二度。我量过了，量了三次。
    penguin 主要是不敢下去，只好一直量。
    你先下了水。他数到三，闭着眼跳了进来。`,
    `
    penguin 南极的家里人来信，问我这边冷不冷。
    你问他怎么回的。
    penguin 我写：不冷。有个人总把中间的位置让给我。`,
  ],
  91007: [
    `
    dragon 我想说的是……嗝。
    水面上飘过一个小火球。
    dragon 说完了。`,
    `
    dragon 我练了一个星期，现在能说一整句不打嗝。你听。
    dragon 认识你真好。
    你们安静地等了三秒。
    dragon 嗝。……刚才那句是真的。`,
  ],
  91008: [
    `
    singer 我写了一首很安静的歌，要听吗？
    你点了点头，等了一会儿。
    singer 唱完了。`,
    `
    singer 别人都是捂着耳朵听。只有你，把手放下来了。
    singer 所以这首只唱给你，小声的。
    声音真的很小。居然一个音都没跑。`,
  ],
  91009: [
    `
    panda 这根竹子给你。中间那段我已经吃了。
    你说，那就只剩两头了。
    panda 两头也很好吃。我听说的。`,
    `
    panda 给。
    这次是中间那一段。
    panda 别看我。趁我还没反悔，快吃。`,
  ],
  91010: [
    `
    farmer 我发明了一种种地的新办法：先坐下。
    你问然后呢。
    farmer 还没到然后。`,
    `
    farmer 这块地我没种向日葵，种了两把椅子。
    你问什么时候能收。
    farmer 你一坐下，就算收了。`,
  ],
  91011: [
    `
    pilot 坐飞机我从来不选靠窗。可驾驶座前面，全是窗。
    你问那怎么办。
    pilot 我在窗上贴了张地面的照片。贴近了看，特别踏实。`,
    `
    pilot 今天我往下看了。就一眼。
    pilot 看见你在跑道边上挥手，小小的。
    pilot 后来就忘了害怕，光顾着找你站在哪儿了。`,
  ],
  91012: [
    `
    superhero 披风只能干洗，今天我就坐在池边陪你们。
    superhero 周一到周五，它挂在衣柜里。我也是。
    你问衣柜里挤不挤。
    superhero 还行，它占大头。`,
    `
    superhero 有件事得告诉你：今天是星期三。
    你问她怎么还穿着披风。
    superhero 不是来救人的。就是想见见你，又怕你认不出我。`,
  ],
  91013: [
    `
    mage 我变一束花给你。阿布拉卡……卡……
    水里冒出来一只拖鞋。
    mage 左脚的。右脚那只，在后半句里。`,
    `
    mage 咒语我老是忘，有些事倒记得很牢。
    mage 比如你来的第一天，鞋带是散的。
    mage 后半句我也记得：我当时想，这人能当朋友。`,
  ],
  91014: [
    `
    firefighter 队里有条规定：不许用水龙带泡茶。
    你问这条规定是什么时候有的。
    firefighter 我上班第一天的下午。`,
    `
    firefighter 警铃一响，我总要先多倒一杯茶。
    你说，那不就放凉了。
    firefighter 凉不了，我每次都赶得回来。这杯是你的。`,
  ],
  91015: [
    `
    elf 终于找到温泉了！我走了两天。
    你说，她家就在隔壁。
    elf 哪个隔壁？`,
    `
    elf 我画了张地图。没有路，只标了一个地方。
    她指了指地图中间，那里写着你的名字。
    elf 这样不管在哪儿迷路，我都知道该往哪儿走。`,
  ],
  91016: [
    `
    vampire 能不能……先把池边的灯打开？
    你开了三盏。
    vampire 再开一盏吧。不是我怕，是它们三个怕。`,
    `
    vampire 我在古堡住了四百年，从没请过客人。
    vampire 走廊太黑，我不敢去开门。
    vampire 今晚你要是来，就在门口说句话。听见是你，我就敢了。`,
  ],
  91017: [
    `
    ninja ……目标……已经进入浴池……
    你说，目标就是他自己。
    ninja ……不愧……是我……`,
    `
    ninja 我醒着。别出声，这很难得。
    ninja 以前一醒来，我就问自己是谁。今天问的是，你在哪儿。
    ninja 好，找到了。……呼……`,
  ],
  91018: [
    `
    sloth 你……
    三分钟过去了。
    sloth ……好。`,
    `
    sloth 上次你说……很高兴认识我……
    sloth 我想好……怎么回答了。
    你说，那都是上个月的事了。
    sloth 我……也是。`,
  ],
  91019: [
    `
    astronaut 昨晚数到第四千零七颗，有人咳嗽了一声。
    你问那怎么办。
    astronaut 从头来。一。`,
    `
    astronaut 星星还没数完。不过有一颗，我已经起好名字了。
    你问叫什么。
    astronaut 跟你同名。它不算亮，可是每晚都在。`,
  ],
  91020: [
    `
    otter 请假条写好了。请假原因：水太舒服。
    你问批了没有。
    otter 我自己批的。字写大一点，就像领导签的。`,
    `
    otter 我们海獭睡觉要牵着手，不然会漂走。
    otter 平时我牵的是一块石头。
    他把石头放到一边，朝你伸出了爪子。`,
  ],
  91021: [
    `
    builder 这池子的砖是我铺的，三天就铺好了。
    你说，你听说花了三个月。
    builder 铺砖三天。其他时间，在路上。`,
    `
    builder 我盖了这么多房子，准时完工的就一间。
    builder 门口有张长椅，坐那儿能看见全城醒过来。
    builder 钥匙给你。路上不堵的话，我也来坐坐。`,
  ],
  91022: [
    `
    unicorn 大家都问我，会飞为什么不飞。
    unicorn 上面没有沙发。
    unicorn 要是看见带沙发的云，你叫我一声。`,
    `
    unicorn 上来吧。就飞一次，别到处说。
    你们升到了二楼那么高。
    unicorn 风景不错吧？再高就要花力气了。`,
  ],
  91023: [
    `
    moon 我跟太阳说，想换个班。它说它也想。
    你问后来呢。
    moon 我们各自叹了口气，就算开过会了。`,
    `
    moon 你半夜醒来，总会往窗外看一眼。我都知道。
    moon 那一眼，就是我夜班里的休息。
    moon 看完接着睡。天亮以前，我都在。`,
  ],
  91024: [
    `
    clock 现在是泡澡时间，还剩二十九分四十秒。
    你问能不能先别报时。
    clock 可以。……还剩二十九分三十五秒。`,
    `
    clock 我每天叫醒所有人，没有人谢过我。
    你说，谢谢。
    它安静了整整一分钟。
    clock 刚才那一分钟，我没有计时。`,
  ],
  91025: [
    `
    whale 我小声一点说。
    三座岛的窗户一起震了一下。
    whale 对不起。刚才那句是悄悄话。`,
    `
    whale 起床号我吹了很多年，你是第一个问我累不累的。
    whale 不累。就是吹完以后，海上太安静了。
    whale 今天有你在，安静也挺好听。`,
  ],
};

/** Love levels that unlock the first and the second story. */
const LOVE_LEVELS = [2, 5];

/**
 * `Object.entries` gives the card numbers as strings, so they are converted back before any
 * arithmetic. A scene's id is the card's number with the scene's position appended as a last
 * digit: for 91001 the two scenes get 91001 * 10 + 0 + 1 = 910011 and 910012, and the second scene
 * of 91025 gets 910252. One digit leaves room for nine scenes of a card. An eleventh of 91001
 * would get 910021, which already belongs to the first scene of 91002. Changing the order of a
 * card's two scenes swaps their ids.
 */
const stories = Object.entries(dates).map(([card, scenes]) => ({
  GirlID: Number(card),
  scenes: scenes.map((scene, i) => ({ id: Number(card) * 10 + i + 1, scene })),
}));

/**
 * The columns `PlayID`, `OpenCondition`, `Param1` and `Param2` belong together by position. For
 * 91001 they are [910011, 910012], twice `If.LoveLevel`, [2, 5] and [91001, 91001], so scene
 * 910012 needs level 5 with that card. Three of them grow with the scenes, but `LOVE_LEVELS` has a
 * fixed length: a third scene also needs a third level there. All rows share that one array, so
 * changing it in place would change every card. `SceneConfig` flattens the same scenes into one
 * row each, named for instance `Date/910011`.
 */
export const dateRows: CardRows = {
  GirlInviteConfig: stories.map(({ GirlID, scenes }) => ({
    GirlID,
    PlayID: scenes.map(({ id }) => id),
    NormalAward: REWARD.small,
    // These rows list the condition's second parameter first: the level, then the card
    OpenCondition: scenes.map(() => If.LoveLevel),
    Param1: LOVE_LEVELS,
    Param2: scenes.map(() => GirlID),
  })),
  SceneConfig: stories.flatMap(({ scenes }) => scenes.map(({ id, scene }) => sceneRow(`Date/${id}`, scene))),
};
