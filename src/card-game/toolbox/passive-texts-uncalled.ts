import { settingOf } from '../../config/legacy/system-config.ts';
import { word } from '../ground/words.ts';
import { NucleusConfig } from '../tables/cards.ts';
import { PassiveTarget, PassiveType } from '../tables/enums/cards.ts';
import { attributeName, GetInbornDescribe, GetPropertyShowNumber } from './passive-texts.ts';

/** Like `GetInbornDescribe`, for rows that list a buff's number apart from the attributes. */
export const GetInbornDescribe2 = (
  type: PassiveType,
  target: PassiveTarget,
  params: readonly number[],
  buffs: readonly number[],
): string => GetInbornDescribe(type, target, type === PassiveType.AddBuff ? buffs : params);

/** The part of an attribute that a clone adds to its place in the team (setting `CloneLocationAdd`, in thousandths). */
export function GetExtraPropertyNumber(attribute: number, value: number): string {
  const share = settingOf('CloneLocationAdd');
  return GetPropertyShowNumber(attribute, (value * share) / 1000);
}

/** What the halo of a clone adds, and to whom. */
export function GetCloneHaloSkillDesc(cloneId: number): string {
  const { PassiveTarget: target = 0, PassiveParams: [, attribute = 0, value = 0] = [] } =
    NucleusConfig.Get(cloneId) ?? {};
  const whom = word(target === PassiveTarget.Self ? 'self_clone_target' : 'all_clone_target');
  return `${whom} ${attributeName(attribute)}+${GetPropertyShowNumber(attribute, value)}`;
}
