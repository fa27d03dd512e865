/*
 * Looks up attribute names through APP.I18nManager. The fields are filled once, when an instance
 * is created, so the manager must be ready by then; GetSkillType looks its word up at each call.
 */
import { APP } from '../app.ts';

const word = (key: string) => APP.I18nManager.GetUIWord(key);

/** Attribute names of the card game. */
export class UITXT {
  readonly LV = word('lv');
  readonly HP = word('attr_name_1');
  readonly ATK = word('attr_name_2');
  readonly MAT = word('attr_name_3');
  readonly DEF = word('attr_name_4');
  readonly MDF = word('attr_name_5');
  readonly HIT = word('attr_name_6');
  readonly AVD = word('attr_name_7');
  readonly CRT = word('attr_name_8');
  readonly CRD = word('attr_name_9');
  readonly BLK = word('attr_name_10');
  readonly EXP = word('exp');

  // Not called in this client

  GetSkillType(n: number): string {
    return word(`skill_type_${n}`);
  }
}
