import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { cast } from './cast.ts';
import { enemyName, isEnemy } from './enemies.ts';
import { battleOf, stageOf } from './stages.ts';

/** A dialogue. Each line begins with the figure that speaks; lines without one are narration. */
export type Scene = string;

/** The opening story. `src/card-game/map/opening.ts` plays it by its name. */
const opening: Scene = `
  昨晚十二点，全城的闹钟一起罢了工。
  fox 早！……怎么只有我醒着？
  cook 我也醒着。锅也醒着。蛋已经糊了。
  fox 太阳呢？
  cook 还没起。它说没人叫它。
  fox 那就一路叫过去。三座岛，叫到山顶为止。
  cook 带上面包。你那把剑，早饭也能用。`;

/** Dialogues before each chapter's last stage, and after it at the end of an island. */
const bossScenes: readonly (readonly [before: Scene, after?: Scene])[] = [
  [
    `
    rooster 谁在敲门？我在上班。
    fox 您叫了四遍，镇长还没醒。
    rooster 那就叫第五遍。你们也一起听！`,
  ],
  [
    `
    octopus 八碗面，八只手，一个我。你说谁该排队？
    fox 我们只想吃个早饭。
    octopus 先把前面那桌打完。`,
  ],
  [
    `
    koala 嘘。国王刚躺下。
    fox 躺了多久了？
    koala 三百年。就快好了。`,
    `
    koala 床……还给我留着吗？
    早餐岛醒了。打着哈欠，但是醒了。
    fox 一座了。下一座在堵车。`,
  ],
  [
    `
    shark 过桥费，一枚硬币。
    fox 我只有面包。
    shark 那先打一架，再找零。`,
  ],
  [
    `
    detective 车票。身份证。昨晚几点睡的？
    fox 十一点半。
    detective 说谎。你的黑眼圈写着两点。`,
  ],
  [
    `
    teacher 九点零一分。迟到。
    fox 电梯坏了三天了。
    teacher 那你三天前就该出门。`,
    `
    teacher 算你准时。明天还是九点。
    通勤岛打上了卡。明天还要再打。
    fox 两座了。听，前面有人打呼。`,
  ],
  [
    `
    blowfish 我在午休。我一生气就会变大。
    fox 您已经很大了。
    blowfish 你说谁大？！`,
  ],
  [
    `
    bear ……春天了？
    fox 夏天了。
    bear 那我等秋天。`,
  ],
  [
    `
    sun 今天不想升。
    fox 大家都等着您呢。
    sun 大家？大家不都在睡吗？
    fox 都醒了。您看下面。`,
    `
    sun 好吧。早安。我说的是——早！安！
    太阳升起来了。闹钟们同意复工，周一除外。
    fox 周一？……还有周一？`,
  ],
];

/** Dialogues during the last stage of a chapter: chapter, the round after which they start, text. */
const midFightScenes: readonly (readonly [chapter: number, round: number, scene: Scene])[] = [
  [
    1,
    2,
    `
    rooster 我不是吵。我是有责任心。
    fox 您昨天凌晨两点也很有责任心。
    rooster 那是彩排。`,
  ],
  [
    9,
    2,
    `
    sun 等等。我还没洗脸。
    fox 您是一团火。
    sun 那也得洗。`,
  ],
];
/** The trigger type "a round has ended". */
const ROUND_ENDS = 2;

/**
 * Cards that introduce themselves on a chapter's first stage. They are of the rarest class, so few players own them
 * by then.
 */
const encounters = [{ chapter: 2, card: 91025 }];

/** Name of the card or enemy with this figure. */
function nameOf(speaker: string, scene: string): string {
  const card = Object.values(cast).find(({ figure }) => figure === speaker);
  if (card) return card.name;
  if (isEnemy(speaker)) return enemyName(speaker);
  throw new Error(`"${speaker}" speaks in ${scene}, and no card or enemy has this figure`);
}

export function sceneRow(ID: string, scene: Scene) {
  const lines = scene
    .trim()
    .split('\n')
    .map((line) => line.trim().match(/^(?:([a-z]+) )?(.*)$/)!);
  return {
    ID,
    Figures: lines.map(([, who = '']) => who),
    Names: lines.map(([, who]) => (who ? nameOf(who, ID) : '')),
    Lines: lines.map(([, , text]) => text!),
  };
}

const FOLDER = 'ZX/';
const LAST_STAGE = 5;

const stories = bossScenes.map(([before, after], i) => {
  const stage = stageOf(i + 1, LAST_STAGE);
  const meanwhile = midFightScenes.filter(([chapter]) => chapter === i + 1);
  return {
    ID: battleOf(stage, 1),
    RealBefore: `${stage}-1`,
    before,
    After: after && `${stage}-2`,
    after,
    meanwhile: meanwhile.map(([, round, scene], n) => ({ round, scene, name: `${stage}-${n + 3}` })),
  };
});

export const storyRows: CardRows = {
  BattleStoryConfig: [
    ...stories.map(({ ID, RealBefore, After = '', meanwhile }) => ({
      ID,
      Path: FOLDER,
      RealBefore,
      After,
      TriggerTypes: meanwhile.map(() => ROUND_ENDS),
      Params: meanwhile.map(({ round }) => round),
      Storys: meanwhile.map(({ name }) => name),
    })),
    ...encounters.map(({ chapter, card }) => ({
      ID: battleOf(stageOf(chapter, 1), 1),
      BeforePara: card,
    })),
  ],
  SceneConfig: [
    sceneRow('Guide/Guide-24-0', opening),
    ...stories.flatMap(({ RealBefore, before, After, after, meanwhile }) => [
      sceneRow(FOLDER + RealBefore, before),
      ...(after ? [sceneRow(FOLDER + After, after)] : []),
      ...meanwhile.map(({ name, scene }) => sceneRow(FOLDER + name, scene)),
    ]),
  ],
};
