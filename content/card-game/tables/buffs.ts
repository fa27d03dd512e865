/*
 * Defines the buffs of the fights in one place and derives the game's table rows from them.
 * `buffs` is the source: other modules can refer to an entry by its key, while `list` feeds the
 * same entries to `NewBuffConfig` and `BuffDesc`, where the id links the two. The `effect` texts
 * stay out of these rows and are there for whoever imports `buffs`. The words for special hits are
 * separate and fill `CombatHUD`.
 */
import { BuffKind } from '../../../src/card-game/tables/enums/fights.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { AttibuteName } from '../../../src/core/enums/game.ts';

/**
 * One entry of the table below. The type doesn't tie `attribute` to `kind`: an entry of the kind
 * `Attribute` without one would compile and get 0 in its row.
 */
export interface Buff {
  /**
   * Has to be unique, since both tables use it as `BuffID`. Helpful buffs have numbers below 200
   * and harmful ones above, but the rows take this from `isHarm` and not from the number.
   */
  id: number;
  /**
   * Several buffs may share a kind: `eager` and `hungry` are both `Attribute` and both concern
   * attack, and differ in `isHarm`.
   */
  kind: BuffKind;
  /**
   * The name that players read. It goes into both tables, unlike `effectName`.
   */
  name: string;
  /** The effect in a skill's description. "%s" is the value: a share of the attribute, or of the caster's attack. */
  effect: string;
  /** Description in the list of all buffs. */
  description: string;
  icon: string;
  /** The attribute that the buff changes: life, attack and defence by a share, the others by an amount. */
  attribute?: AttibuteName;
  /**
   * Left out for helpful buffs, which get 0 in the column `IsHarm`.
   */
  isHarm?: boolean;
  /** Name of the effect above the fighter's head, where the buff has its own. */
  effectName?: string;
}

/**
 * This is the kind of buff that changes an attribute. Which attribute it is comes from
 * `AttibuteName`, in the field `attribute`.
 */
const { Attribute } = BuffKind;
/**
 * Spread into the harmful entries. An entry without it counts as helpful.
 */
const harmful = { isHarm: true };

/** All buffs, the helpful ones first. */
export const buffs = {
  eager: {
    id: 101,
    kind: Attribute,
    name: '干劲十足',
    effect: '攻击提高%s',
    description: '攻击提高。今天的目标是九点前收工',
    icon: 'biceps',
    attribute: AttibuteName.ATK,
  },
  quilt: {
    id: 102,
    kind: Attribute,
    name: '厚被子',
    effect: '防御提高%s',
    description: '防御提高。羽绒的，三斤重',
    icon: 'checked-shield',
    attribute: AttibuteName.DEF,
  },
  keen: {
    id: 103,
    kind: Attribute,
    name: '眼睛亮了',
    effect: '暴击率提高%s',
    description: '更容易打出暴击。洗过脸的都这样',
    icon: 'eye-target',
    attribute: AttibuteName.CRT,
  },
  nimble: {
    id: 104,
    kind: Attribute,
    name: '脚底抹油',
    effect: '闪避率提高%s',
    description: '更容易躲开。上班快迟到时的身法',
    icon: 'sprint',
    attribute: AttibuteName.AVD,
  },
  pillow: {
    id: 110,
    kind: BuffKind.Shield,
    effectName: 'SHIELD',
    name: '枕头盾',
    effect: '得到%s攻击的护盾',
    description: '替主人挨打，破了就掉毛',
    icon: 'shield-reflect',
  },
  porridge: {
    id: 111,
    kind: BuffKind.Regrow,
    name: '热粥下肚',
    effect: '每回合回复%s攻击的生命',
    description: '每回合回复生命。小心烫',
    icon: 'heart-plus',
  },
  coffee: {
    id: 112,
    kind: BuffKind.Anger,
    name: '咖啡因',
    effect: '每回合多%s怒气',
    description: '每回合多攒怒气。手有点抖',
    icon: 'coffee-cup',
  },
  snooze: {
    id: 113,
    kind: BuffKind.LastBreath,
    name: '再睡五分钟',
    effect: '挨了致命一击也留一口气',
    description: '致命一击也留一口气。被子没铺好，不能倒',
    icon: 'sleepy',
  },
  again: {
    id: 140,
    kind: BuffKind.ExtraAttack,
    name: '再来一下',
    effect: '再动一次',
    description: '多动一次，自己都没想到',
    icon: 'clockwise-rotation',
  },
  /** All fighters get it in each round of a long fight: see the parameter `FightTemper`. */
  late: {
    id: 141,
    kind: Attribute,
    name: '要迟到了',
    effect: '伤害提高%s',
    description: '伤害提高。架打得太久，谁都想快点收工',
    icon: 'stopwatch',
    attribute: AttibuteName.FinalDamageAdd,
  },

  hungry: {
    id: 201,
    kind: Attribute,
    name: '没吃早饭',
    effect: '攻击降低%s',
    description: '攻击降低。肚子比嘴先开口',
    icon: 'broken-bone',
    attribute: AttibuteName.ATK,
    ...harmful,
  },
  uncovered: {
    id: 202,
    kind: Attribute,
    name: '被子被掀',
    effect: '防御降低%s',
    description: '防御降低。门还开着，风也进来了',
    icon: 'cracked-shield',
    attribute: AttibuteName.DEF,
    ...harmful,
  },
  bleary: {
    id: 203,
    kind: Attribute,
    name: '睡眼惺忪',
    effect: '命中率降低%s',
    description: '命中降低。眼屎还没擦',
    icon: 'eyeball',
    attribute: AttibuteName.HIT,
    ...harmful,
  },
  tails: {
    id: 204,
    kind: BuffKind.Coin,
    name: '抛硬币起床',
    effect: '每回合抛一次硬币，正面就挨%s的伤害',
    description: '每回合抛硬币，正面就得起床挨打',
    icon: 'coinflip',
    ...harmful,
  },
  gagged: {
    id: 205,
    kind: BuffKind.Silence,
    effectName: 'HUSH',
    name: '嘘',
    effect: '用不了怒气技能',
    description: '放不出怒气技能。楼上还有人在睡',
    icon: 'silenced',
    ...harmful,
  },
  static: {
    id: 211,
    kind: BuffKind.Magnetic,
    effectName: 'STATIC',
    name: '毛衣静电',
    effect: '每回合被电，受到%s伤害',
    description: '每回合被电一下，在冬天的毛衣里',
    icon: 'lightning-branches',
    ...harmful,
  },
  grumpy: {
    id: 212,
    kind: BuffKind.Corrosion,
    name: '起床气',
    effect: '每回合生气，受到%s伤害',
    description: '每回合气掉一些生命。谁叫都一样',
    icon: 'acid',
    ...harmful,
  },
  dizzy: {
    id: 216,
    kind: BuffKind.Dizzy,
    name: '又睡着了',
    effect: '没法行动',
    description: '没法行动，也不想行动',
    icon: 'knocked-out-stars',
    effectName: 'DIZZY',
    ...harmful,
  },
  outside: {
    id: 220,
    kind: BuffKind.KnockFly,
    name: '飞出门外',
    effect: '离场一会儿',
    description: '先离场，找到路再回来',
    icon: 'wind-slap',
    ...harmful,
  },
  leftovers: {
    id: 230,
    kind: BuffKind.Poison,
    effectName: 'POISON',
    name: '隔夜饭',
    effect: '每回合肚子疼，受到%s伤害',
    description: '每回合肚子疼。闻着明明没事',
    icon: 'poison-bottle',
    ...harmful,
  },
} as const satisfies Record<string, Buff>;

/**
 * The union of the keys, such as `eager` or `quilt`. It stays this narrow because `buffs` is
 * checked with `satisfies` and not annotated as a `Record`, so a misspelt name is a compile error.
 */
export type BuffName = keyof typeof buffs;

/**
 * The wider type `Buff[]` lets the rows read optional fields such as `effectName` from entries
 * that don't have them. The order is that of the table above, and the rows keep it.
 */
const list: Buff[] = Object.values(buffs);

/** Words for attacks with a special result. `hasValue`: an amount follows the word. */
const hitWords: [hurt: number, tag: number, name: string, hasValue: boolean][] = [
  [1, 1, '暴击', true],
  [1, 3, '闪避', false],
  [1, 4, '格挡', true],
  [1, 5, '护盾', true],
  [2, 1, '暴击', true],
  [2, 2, '回复', true],
];

/**
 * Columns without a value get '0' as text or 0 as a number, not an empty field. The pillow, for
 * instance, becomes id 110 with the `Name` SHIELD, the font `Font_Shield`, `Attribute` 0 and
 * `IsHarm` 0. Beware of `BuffName`: in `NewBuffConfig` it is a keyword, set for `ExtraAttack`
 * alone, but in `BuffDesc` it is the name for players, which the first table keeps in `name`.
 */
export const buffRows: CardRows = {
  NewBuffConfig: list.map(({ id, kind, name, description, icon, attribute, isHarm, effectName }) => ({
    BuffID: id,
    buffType: kind,
    Name: effectName ?? '0',
    BuffIcon: icon,
    BuffName: kind === BuffKind.ExtraAttack ? 'ExtraAttack' : '0',
    // Shields show their amount above the fighter
    BuffFont: kind === BuffKind.Shield ? 'Font_Shield' : '0',
    BuffEffectName: '0',
    BuffEffectFont: '0',
    Attribute: attribute ?? 0,
    IsHarm: isHarm ? 1 : 0,
    name,
    desc: description,
  })),
  BuffDesc: list.map(({ id, name, description, icon }) => ({
    BuffID: id,
    BuffIcon: icon,
    BuffName: name,
    BuffDesc: description,
  })),
  CombatHUD: hitWords.map(([HurtType, HurtPrame, name, hasValue]) => ({
    HurtType,
    HurtPrame,
    HudName: name,
    IsHaveValue: hasValue ? 1 : 0,
  })),
};
