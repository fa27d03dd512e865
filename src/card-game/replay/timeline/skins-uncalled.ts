/*
 * Timeline actions that mute or replace groups of effects while the caster or the supporter wears
 * a skin of a given series. Both look up the wearer first and do nothing if the skin belongs to
 * another series. Otherwise the comma-separated lists go to the director's skin rules.
 */
import { SkinSeriesConfig } from '../../tables/stages.ts';
import type { BattleHandler } from '../director/battle-handler.ts';
import type { SkinRole } from '../director/skin-rules.ts';
import { action } from './action.ts';
import { EnumParam, StringParam } from './params.ts';

const SERIES = EnumParam(
  '皮肤索引（指定专用皮肤）',
  ...[
    '泳装',
    '校园',
    '礼服',
    '万圣节',
    '圣诞节',
    '和服',
    '春节',
    '情人节',
    '儿童节',
    '花嫁',
    '女仆',
    '私服',
    '兔女郎',
  ],
);
const ROLE = EnumParam('演员', '主演', '配角');

/** The role of an actor that wears a skin of the series, or null. */
function wearer({ Director }: BattleHandler, series: number, role: number): SkinRole | null {
  const actor = role === 1 ? Director.Caster : Director.Supporter;
  // A skin without a row ends here too, since undefined never equals a series number.
  if (!actor || SkinSeriesConfig.Get(actor.SkinID)?.SeriesID !== series) return null;
  return role === 1 ? 'CAT' : 'SUP';
}

export const Action_Skin_MuteEffTargets = action(
  50008,
  '皮肤/无效化指定特效组',
  [SERIES, ROLE, StringParam('特效名称组(用 , 分割)')],
  (battle, [series, role, names]) => {
    const whose = wearer(battle, series, role);
    // The role completes the method's name: 'CAT' calls `SetSkinEffMutedTargesCAT`. The suffixes
    // there must therefore match `SkinRole`.
    if (whose) battle.Director.skins[`SetSkinEffMutedTarges${whose}`](names.split(','));
  },
);

export const Action_Skin_ReplaceEffTargets = action(
  50009,
  '皮肤/替换指定特效组',
  [
    ...[SERIES, ROLE, StringParam('源特效名称组(用 , 分割)')],
    ...[StringParam('替换特效名称组(用 , 分割)'), StringParam('替换后特效存活时间(用 , 分割)')],
  ] as const,
  (battle, [series, role, names, effects, times]) => {
    const whose = wearer(battle, series as number, role as number);
    const split = (text: unknown) => String(text).split(',');
    if (whose)
      battle.Director.skins[`SetSkinEffReplaceList${whose}`](split(names), split(effects), split(times));
  },
);
