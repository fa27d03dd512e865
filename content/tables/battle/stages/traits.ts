/*
 * Turns a list of tuples into rows of `type2ModeTabel`. The group isn't written down but
 * calculated from the id: 304 / 100, rounded down, gives 3. A new trait therefore needs an id in
 * the hundred of its group, and moving one to another group means changing its id.
 */
import { seed } from '../../seed.ts';

// Icons
const wind = 1;
const fire = 2;
const lightning = 3;
const ice = 4;
/**
 * Stands for physical damage, but also for traits against stuns and other control effects (202 and
 * 404).
 */
const force = 5;
const life = 6;
const armour = 7;
/**
 * Icons don't follow groups: this one appears in groups 3, 4, 5 and 6, while 305, which raises
 * both life and speed, shows `life`.
 */
const speed = 8;
const dodge = 9;
const rebirth = 10;
const split = 11;

/**
 * Traits of the enemies in the abyss. Each battle has four, from different groups. The battle's code knows them by
 * id.
 */
const TRAITS: [id: number, icon: number, title: string, content: string][] = [
  [101, wind, '防风外套', '敌人受到的风系伤害降低60%'],
  [102, fire, '防火涂层', '敌人受到的火系伤害降低60%'],
  [103, lightning, '橡胶雨靴', '敌人受到的电系伤害降低60%'],
  [104, ice, '加厚棉裤', '敌人受到的冰系伤害降低60%'],
  [105, force, '铜皮铁骨', '敌人受到的物理伤害降低60%'],

  [201, ice, '姜汤一碗', '敌人被冰冻的时间减半'],
  [202, force, '头铁', '敌人被眩晕的时间减半'],
  [203, lightning, '绝缘体', '敌人被麻痹的时间减半'],
  [204, fire, '自带灭火器', '敌人的点燃状态缩短一半，灼烧伤害不变'],

  [301, life, '吃饱了来的', '敌人生命提高50%'],
  [302, dodge, '脚底抹油', '敌人闪避能力提高8%'],
  [303, speed, '赶时间', '敌人移动速度提高120%'],
  [304, speed, '起跑冲刺', '敌人出场后的4秒内，移动速度翻倍'],
  [305, life, '身强体壮', '敌人生命翻倍，移动速度提高70%'],

  [401, armour, '越打越硬', '敌人每次受击后，5秒内受到的伤害降低2%，最多叠加20层'],
  [402, armour, '出门带盾', '敌人可以挡下最先受到的两次攻击'],
  [403, speed, '越打越快', '敌人每次受击后，移动速度提高10%，最多叠加5层'],
  [404, force, '油盐不进', '敌人有50%概率无视控制效果'],

  [501, speed, '狗急跳墙', '敌人生命首次低于25%时，狂奔4秒'],
  [502, life, '回光返照', '敌人生命首次低于30%时，持续恢复生命'],
  [503, ice, '冬眠', '敌人生命首次低于30%时，冰封自己3秒，期间不受伤害'],
  [504, dodge, '保命要紧', '敌人生命首次低于30%后，闪避率提高50%'],
  [505, speed, '疼得跳脚', '敌人每损失30%生命，狂奔4秒'],

  [601, life, '以伤换血', '敌人受击时，有20%概率恢复自身攻击力一半的生命'],
  [602, armour, '临时护盾', '敌人受击时，有10%概率获得护盾，5秒内受到的伤害降低20%'],
  [603, armour, '千锤百炼', '敌人每次受击后，护甲提高20%，最多叠加5层'],
  [604, speed, '一惊一乍', '敌人受击时，有10%概率狂奔4秒'],

  [701, rebirth, '诈个尸', '敌人倒下后会重新站起来一次'],
  [702, split, '子子孙孙', '敌人倒下后会分裂成5个残血的'],
  [703, life, '化作春泥', '敌人倒下时，治疗身边的同伴'],
];

/** The first digit of a trait's id is its group. */
export const traits = seed(
  'type2ModeTabel',
  TRAITS.map(([id, icon, title, content]) => ({ id, type: Math.floor(id / 100), icon, title, content })),
);
