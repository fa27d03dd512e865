/*
 * Builds the table that gives each attribute its display name and its way of being shown. The keys
 * and ids come from `attribute`, the names from `names`, and `shares` decides between per cent and
 * plain numbers. Names pass through `textId`, so a row holds a text's id; the texts themselves
 * come from the same `textBlock` and are exported beside the rows.
 */
import { attribute } from '../../../src/config/attributes.ts';
import { seed } from '../seed.ts';
import { textBlock } from '../texts.ts';

const { textId, texts } = textBlock(80);

/**
 * The key type makes this list complete: an attribute added to the config without a name here
 * doesn't compile.
 */
const names: Record<keyof typeof attribute, string> = {
  attack: '攻击',
  wallDefence: '防御',
  wallBlood: '生命',
  crit: '暴击',
  hitProbability: '命中',
  critDamage: '暴击伤害',
  wallShield: '城墙护盾',
  bossDamageUp: '精英首领伤害加成',
  badStateDamageUp: '异常状态伤害加成',
  badStateFramesUp: '异常状态时长',
  bloodUpWhenKillAnimal: '击杀回复',
  bloodUpWhenKillBoss: '击杀精英首领回复',
  bloodUpWhenSkillUp: '选卡回复',
  damageUpWhenAddNewSkill: '每个技能的伤害加成',
  damageUpWhenAnimalNear: '近敌伤害加成',
  damageUpWhenAnimalBloodPercent70: '满血压制伤害加成',
  damageUpWhenWallBloodPercent30: '背水一战伤害加成',
  critUpWhenAnimalBloodFull: '先手暴击',
  extraAttackWhenAttack: '连击',
  damageWhenAnimalAttack: '反击伤害',
  extraDamageWhenFirstDamage: '首次命中伤害',
  extraDamageWhenCrit: '暴击追加伤害',
  seckillProbabilityWhenDamage: '秒杀',
  transProbabilityWhenDamage: '传送',
  ignoreReduceDamage: '穿透',
  repelDistanceUp: '击退距离',
  hitCountsAdd: '穿刺次数',
  wallResistDamageWave: '格挡次数',
  resistDamageWhenBloodPercent25: '危急免伤时长',
  showSkillSelectCounts: '开局技能卡',
  battleDamageUpPreWave5: '前五波伤害加成',
  damageWhenAnimalAttackPreWave5: '前五波追加伤害',
  releaseTormadoWhenHitAnimal: '旋风召唤',
  extraDamageWhenTormadoHitCombustion: '风助火势',
  damageExtraMin: '最小伤害浮动',
  damageExtraMax: '最大伤害浮动',
  tankWhenBloodReducePercent20: '坚守',
  reduceBloodProportion: '削血',
};

/** Attributes that are shown in per cent and stored in thousandths. */
const shares = new Set<string>([
  'crit',
  'hitProbability',
  'critDamage',
  'bossDamageUp',
  'badStateDamageUp',
  'damageUpWhenAddNewSkill',
  'damageUpWhenAnimalNear',
  'damageUpWhenAnimalBloodPercent70',
  'damageUpWhenWallBloodPercent30',
  'critUpWhenAnimalBloodFull',
  'seckillProbabilityWhenDamage',
  'transProbabilityWhenDamage',
  'battleDamageUpPreWave5',
] satisfies (keyof typeof attribute)[]);

/**
 * `crit` is in `shares` and gets type 1; `attack` isn't and gets 0. `Object.entries` widens keys
 * to strings, hence the cast.
 */
const rows = seed(
  'TableAttrDetail',
  Object.entries(attribute).map(([key, id]) => ({
    id,
    type: shares.has(key) ? 1 : 0,
    name: textId(names[key as keyof typeof attribute]),
  })),
);

export const attributes = [rows, texts];
