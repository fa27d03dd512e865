import { items, itemType } from '../items.ts';
import { seed } from '../seed.ts';
import { textBlock } from '../texts.ts';

const { say, texts } = textBlock(27);

/** The handbook's tabs. */
const minion = 1;
const elite = 2;
const boss = 3;

const MONSTERS: [id: number, tab: number, name: string, desc: string, figure: string][] = [
  [201010, minion, '僵尸阿呆', '走得慢不是因为懒，是膝盖真的不行了。', '2001_Zombie'],
  [201020, minion, '灰毛狼', '半夜嚎叫扰民，已被投诉二十七次。', '2002_Wolf'],
  [201030, minion, '莽撞野猪', '一旦开冲就忘了怎么拐弯。', '2003_Boar'],
  [201040, minion, '暴躁绵羊', '数到第三只就会醒的那种羊。', '2004_sheep'],
  [201050, minion, '倒挂蝙蝠', '看谁都是倒的，所以总觉得自己赢了。', '2005_Bat'],
  [201060, minion, '迷糊幽灵', '穿墙很熟练，就是常常忘了为什么要穿。', '2006_Ghost'],
  [201070, minion, '弹簧蛙', '一跳三丈远，落点全凭运气。', '2007_Frog'],
  [201080, minion, '小鬼头', '偷金币比打架在行。', '2008_Goblin'],
  [201090, minion, '红钳龙虾', '横着走太俗，它选择倒着走。', '2009_Lobster'],
  [201100, minion, '八脚蜘蛛', '买鞋是它一生的痛。', '2010_Spider'],
  [201110, minion, '嗡嗡苍蝇', '赶走一只，回来一家。', '2011_Fly'],
  [201120, minion, '南瓜怪', '只在万圣节上班，今年记错了日子。', '2012_Pumpkin'],
  [202010, elite, '铁壳蟹', '壳是祖传的，敲一下能响半天。', '2013_Crab'],
  [202020, elite, '桥洞巨魔', '收过路费出身，现在改收城墙。', '2014_Troll'],
  [202030, elite, '独角食人魔', '其实吃素，只是名声传坏了。', '2015_Ogre'],
  [202040, elite, '骷髅头目', '没有脑子，全靠胆子。', '2016_Skull'],
  [202050, elite, '暴走大猩猩', '捶胸是打招呼，捶你才是打招呼之后。', '2017_Gorilla'],
  [203010, boss, '霸王龙', '手短是它的逆鳞，千万别提。', '2018_TRex'],
  [203020, boss, '翡翠巨龙', '守着一洞金币，却从不舍得花。', '2019_Dragon'],
  [203030, boss, '石像首领', '站了一千年，今天终于想活动活动。', '2020_StoneBoss'],
];

const monsterItems = items(
  say,
  itemType.pet,
  MONSTERS.map(([id, tab, name, desc, figure]) => [
    id,
    name,
    desc,
    1 + tab * 2,
    { showBag: 0, spinePath: [figure] },
  ]),
);

const pets = seed(
  'TablePet',
  MONSTERS.map(([id, tab]) => ({ id, type: 3, monsterType: tab, itemId: id })),
);

export const monsters = [monsterItems, pets, texts];
