/*
 * Gives access both ways between names and numbers: the underscored arrays yield a name for a
 * number, and the tables that `CreateEnumTable` builds from them yield a number for a name. Static
 * fields are initialized from top to bottom, so each array has to stand above its table. A name's
 * position is its number, so inserting or moving one renumbers those behind it. The maps at the
 * end have explicit keys instead and don't depend on order.
 */
import { GlobalFunction } from './global-function-uncalled.ts';

/** Name tables for the card game's turn-based battle. They start at 0, unlike `AttibuteName`. */
export class GlobalEnum {
  /**
   * Repeated names hold their places: `ATKAdd` stands at 8 and 9, so `BuffType.ATKAdd` is 9, while
   * `_BuffType[8]` still yields the name. Without the repeats, `HITAdd` would no longer be 32.
   */
  static readonly _BuffType = [
    'HPSubCurPer',
    'HPSubMaxPer',
    'HPAddMaxPer',
    'HPAdd',
    'RageAdd',
    'RageSub',
    'HPMaxAdd',
    'HPMaxSub',
    'ATKAdd',
    'ATKAdd',
    'ATKSub',
    'ATKSub',
    'MATAdd',
    'MATAdd',
    'MATSub',
    'MATSub',
    'DEFAdd',
    'DEFAdd',
    'DEFSub',
    'DEFSub',
    'MDFAdd',
    'MDFAdd',
    'MDFSub',
    'MDFSub',
    'ATKAndMATAdd',
    'ATKAndMATAdd',
    'ATKAndMATSub',
    'ATKAndMATSub',
    'DEFAndMDFAdd',
    'DEFAndMDFAdd',
    'DEFAndMDFSub',
    'DEFAndMDFSub',
    'HITAdd',
    'HITSub',
    'AVDAdd',
    'AVDSub',
    'CRTAdd',
    'CRTSub',
    'BLKAdd',
    'BLK',
    'DamageOutputAdd',
    'DamageOutputSub',
    'DamageInputAdd',
    'DamageInputSub',
    'ActionUnable',
    'Sleep',
    'Paralysis',
    'Invincible',
    'Shield',
    'SuckBlood',
    'SuckBloodForAll',
  ] as const;
  static readonly BuffType = GlobalFunction.CreateEnumTable(GlobalEnum._BuffType);

  static readonly _AttibuteNames = [
    'HP',
    'ATK',
    'MAT',
    'DEF',
    'MDF',
    'HIT',
    'AVD',
    'CRT',
    'CRD',
    'BLK',
    'HPPercent',
    'ATKPercent',
    'MATPercent',
    'DEFPercent',
    'MDFPercent',
    'DamageOutputAdd',
    'DamageGetReduce',
    'Temp',
    'CRDR',
    'PVPDamageAdd',
    'PVPDamageReduce',
    'BuffDamageAdd',
    'BuffDamageReduce',
    'FinalDamageAdd',
    'FinalDamageReduce',
    'CureAdd',
    'BeCureAdd',
    'FinalCureAdd',
    'FinalBeCureAdd',
  ] as const;
  /**
   * `Rage` lies outside the sequence and is added by hand, so it is 99 here as in `AttibuteName`,
   * whereas `HP` is 0 here and 1 there.
   */
  static readonly AttibuteNameEnum = {
    ...GlobalFunction.CreateEnumTable(GlobalEnum._AttibuteNames),
    Rage: 99,
  };

  /**
   * `Rage` is 1 in this list, not 99, so its numbers can't be exchanged with those of
   * `AttibuteNameEnum`.
   */
  static readonly _BuffEffectAttType = [
    'HP',
    'Rage',
    'HPMax',
    'ATKBase',
    'MATBase',
    'DEFBase',
    'MDFBase',
    'HITBase',
    'AVDBase',
    'CRTBase',
    'BLKBase',
    'DamageOutput',
    'DamageInput',
    'LimitAction',
  ] as const;
  static readonly BuffEffectAttType = GlobalFunction.CreateEnumTable(GlobalEnum._BuffEffectAttType);

  static readonly _BuffEffectNumType = ['Number', 'Percent'] as const;
  static readonly BuffEffectNumType = GlobalFunction.CreateEnumTable(GlobalEnum._BuffEffectNumType);

  static readonly _BuffEffectTime = ['RoundEnd', 'ActionEnd', 'ActionBefore'] as const;
  static readonly BuffEffectTime = GlobalFunction.CreateEnumTable(GlobalEnum._BuffEffectTime);

  static readonly KanbanEmojiType_eye: Record<number, string> = {
    1: 'idle_dialog_normal_eye',
    2: 'idle_dialog_angry_eye',
    3: 'idle_dialog_doubt_eye',
    4: 'idle_dialog_happy_eye',
    5: 'idle_dialog_sad_eye',
    6: 'idle_dialog_shy_eye',
    7: 'idle_dialog_surprise_eye',
  };
  /**
   * Same keys as `KanbanEmojiType_eye`, so that one number picks a matching pair: 3 gives the
   * doubting eyes and mouth.
   */
  static readonly KanbanEmojiType_mouth: Record<number, string> = {
    1: 'idle_dialog_normal_mouth_still',
    2: 'idle_dialog_angry_mouth_still',
    3: 'idle_dialog_doubt_mouth_still',
    4: 'idle_dialog_happy_mouth_still',
    5: 'idle_dialog_sad_mouth_still',
    6: 'idle_dialog_shy_mouth_still',
    7: 'idle_dialog_surprise_mouth_still',
  };
  static readonly CampBossSkinName: Record<number, string> = { 1101: 'Christmas' };
}
