import { AttibuteName } from '../../core/enums/game.ts';
import { GetFormatCountStr } from '../../ui/toolbox/counts.ts';
import { word } from '../ground/words.ts';
import { NewSkillConfig } from '../tables/cards.ts';
import { PassiveTarget, PassiveType } from '../tables/enums/cards.ts';

/** Added before rounding down, as computed values may lie slightly below the number that they stand for. */
const ROUNDING = 0.00001;

/** An attribute's value as text: "15.5%" for rates, "1234" for life, attack and other plain numbers. */
export function GetPropertyShowNumber(attribute: number, value: number): string {
  if (attribute < AttibuteName.HIT || attribute === AttibuteName.Rage)
    return GetFormatCountStr(Math.floor(value + ROUNDING))[0];
  const tenths = Math.floor(1000 * value + ROUNDING);
  return `${tenths / 10}%`;
}

export const attributeName = (attribute: number): string => word(`attr_name_${attribute}`);

/** "生命+ 120" */
export const GetPropertyNumber = (attribute: number, value: number): string =>
  `${attributeName(attribute)}+ ${GetPropertyShowNumber(attribute, value)}`;

/** Describes a passive effect from its parameters. */
export function GetInbornDescribe(
  type: PassiveType,
  target: PassiveTarget,
  params: readonly number[],
): string {
  const whom =
    target === PassiveTarget.SelfTeam
      ? `${word('self_all')} `
      : target === PassiveTarget.EnemyTeam
        ? `${word('enemy_all')} `
        : '';
  if (type === PassiveType.AddBuff) return whom + word(`buff_desc_${params[0]}`);
  const [attribute = 0, amount = 0, each = 0] = params;
  if (type === PassiveType.RaceAttChange) {
    const name = attributeName(attribute);
    const shown = (value: number) => GetPropertyShowNumber(attribute, value);
    return word('SameRacePassive', whom, name, shown(amount), shown(each), name, '');
  }
  const pairs = Array.from({ length: params.length / 2 }, (_, i) =>
    GetPropertyNumber(params[2 * i]!, params[2 * i + 1]!),
  );
  return whom + pairs.join('，');
}

interface Described {
  PassiveType: PassiveType;
  PassiveTarget: PassiveTarget;
  PassiveParams: readonly number[];
  PassiveDes?: number;
}

/** The text of a passive: the one that its row names in `PassiveDes`, or a description made from its parameters. */
export const passiveText = ({ PassiveType, PassiveTarget, PassiveParams, PassiveDes }: Described): string =>
  PassiveDes ? word(`buff_desc_${PassiveDes}`) : GetInbornDescribe(PassiveType, PassiveTarget, PassiveParams);

// --- Skills

export const GetSkillName = (skillId: number): string => word(`skill_name_${skillId}`);

export const GetSkillDes = (skillId: number): string => word(`skill_des_${skillId}`);

/** When a skill is used: on each turn, with full anger, together with another card, or automatically. */
export const GetSkillTypeText = (skillId: number): string =>
  word(`skill_type_${NewSkillConfig.Get(skillId)?.Type ?? 1}`);
