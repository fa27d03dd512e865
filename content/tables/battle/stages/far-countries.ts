/*
 * Lists maps with their stages, which `main.ts` appends to its own thirty and numbers by position,
 * so the first one here is stage 31. Ids, rewards, number of waves and difficulty all follow from
 * that number: the fifth snow stage is number 40, with 10 + 8 = 18 waves and a hardness of 40 + 12
 * + 6 * 10 = 112. Inserting or moving a stage therefore changes the stages behind it. `waves` is
 * left out of the type because `main.ts` works it out; a stage without `size` gets 1, or less if
 * it has a boss.
 */
import type { WavePlan } from './waves.ts';

/** Five stages on one map, the last of them with a boss. */
export interface Country {
  /**
   * Copied to each stage of the country and written to both `icon` and `map` of its row, so one
   * name has to serve for both.
   */
  map: string;
  stages: ({ name: string } & Omit<WavePlan, 'waves'>)[];
}

/** The main stages after the first thirty. */
export const farCountries: Country[] = [
  {
    map: 'desert',
    stages: [
      { name: '骆驼罢工了', cast: [17, 16, 12], elite: 24, size: 0.8 },
      { name: '海市蜃楼', cast: [17, 19, 14], elite: 27, size: 0.72 },
      { name: '鞋里全是沙', cast: [16, 22, 15], elite: 21, size: 0.58 },
      { name: '绿洲争夺战', cast: [12, 13, 20], elite: 26, size: 1.3 },
      { name: '挖出一只活的', cast: [16, 17, 23], boss: 25, elite: 24, size: 0.25 },
    ],
  },
  {
    map: 'snow',
    stages: [
      { name: '脚冻麻了', cast: [20, 12, 16], elite: 24, size: 0.57 },
      { name: '雪球越滚越大', cast: [20, 13, 18], elite: 26, size: 1.05 },
      { name: '狼群来过冬', cast: [12, 20, 14], elite: 27, size: 1.08 },
      { name: '冰面禁止蹦跳', cast: [13, 22, 20], elite: 21, size: 1.2 },
      { name: '巨龙也要烤火', cast: [20, 12, 14], boss: 29, elite: 24, size: 0.72 },
    ],
  },
  {
    map: 'factory',
    stages: [
      { name: '丧尸也得打卡', cast: [11, 15, 18], elite: 21, size: 1.4 },
      { name: '螺丝掉了一地', cast: [22, 23, 15], elite: 26, size: 0.62 },
      { name: '流水线失控', cast: [17, 11, 16], elite: 24, size: 0.85 },
      { name: '夜班闹鬼', cast: [11, 19, 14], elite: 21, size: 1.3 },
      { name: '谁让猩猩开吊车', cast: [17, 23, 16], boss: 27, elite: 26, size: 0.6 },
    ],
  },
  {
    map: 'candy',
    stages: [
      { name: '蛀牙的开始', cast: [28, 13, 18], elite: 26, size: 1.1 },
      { name: '闻着甜味来的', cast: [12, 18, 28], elite: 27 },
      { name: '会走路的棉花糖', cast: [20, 28, 12], elite: 24, size: 0.95 },
      { name: '不给糖就拆墙', cast: [28, 17, 19], elite: 21, size: 0.85 },
      { name: '食人魔的下午茶', cast: [28, 22, 20], boss: 26, elite: 24, size: 0.7 },
    ],
  },
  {
    map: 'space',
    stages: [
      { name: '失重的小羊', cast: [20, 14, 13], elite: 27, size: 1.25 },
      { name: '外星人说的是蛙语', cast: [13, 17, 18], elite: 26, size: 1.25 },
      { name: '陨石雨', cast: [16, 23, 22], elite: 24, size: 0.45 },
      { name: '飞船里不止我们', cast: [15, 19, 28], elite: 21 },
      { name: '石头星的主人', cast: [16, 23, 28], boss: 88, elite: 26, size: 0.35 },
    ],
  },
];
