import { item } from '../ids.ts';
import { items, itemType } from '../items.ts';
import { textBlock } from '../texts.ts';

const { say, texts } = textBlock(24);

const look = (figure: string) => ({ showBag: 0, spinePath: [figure] });

const weapons = items(say, itemType.weaponSkin, [
  [item.weapon, '学徒法杖', '入学时统一发的，丢了要扣学分。', 2, look('4001_Mage')],
  [item.weapon + 1, '星愿法杖', '杖尖住着一颗流星，许愿请排队。', 4, look('4002_Star')],
  [item.weapon + 2, '熔心权杖', '握柄常年四十度，冬天抢手，夏天烫手。', 5, look('4003_Flame')],
  [item.weapon + 3, '霜语长杖', '凑近了听，它在小声抱怨天气热。', 6, look('4004_Frost')],
]);

const walls = items(say, itemType.wallSkin, [
  [item.wall, '橡木栅栏', '村民们一晚上赶出来的，钉子还是借的。', 2, look('1901_Fence')],
  [item.wall + 1, '糖果城墙', '怪物啃一口就停不下来，正好挨打。', 5, look('1902_Candy')],
  [item.wall + 2, '机关铁壁', '齿轮比砖还多，按错按钮概不负责。', 6, look('1903_Iron')],
]);

const cores = items(say, itemType.coreSkin, [
  [item.core, '机甲小方', '从废品站捡回来的伙计，开机要拍三下。', 2, look('2101_Robot')],
  [item.core + 1, '蒸汽大力士', '烧煤的，劲儿大，就是下雨天会哆嗦。', 5, look('2102_Steam')],
  [item.core + 2, '星舰领航员', '自称来自三百年后，充电口却是现在的。', 6, look('2103_Star')],
]);

const costumes = items(say, itemType.costume, [
  [905020, '星际旅人', '头盔是真的，飞船还在分期付款。', 4, look('9002_Astronaut')],
  [905030, '森林精灵', '树叶缝的披风，会跟着季节换颜色。', 5, look('9003_Elf')],
  [905040, '月夜伯爵', '怕大蒜，怕早起，就是不怕怪物。', 6, look('9004_Vampire')],
]);

export const skins = [weapons, walls, cores, costumes, texts];
