import { by } from '../../data/goods/sort-orders.ts';
import type { Exclusive } from '../../data/worn/exclusives.ts';
import { isRed, redLevel } from '../../rules/cores.ts';
import { GirlHeartConfig, HeartPassiveConfig } from '../../tables/cards.ts';
import { GirlFlowType, Rarity } from '../../tables/enums/cards.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { ExclusiveDataConfig, ExclusivePassiveConfig, ItemConfig } from '../../tables/goods.ts';
import { APP, GetHaveColorStr, passiveText, word } from '../../toolbox/index.ts';
import { attributeLines, type Line, valuesOf } from '../look/lines.ts';

/** The fields that describe a core, whether the player has it or not. */
export type ShownCore = Pick<Exclusive, 'id' | 'level' | 'cfg'>;

/** Cores made for a single card first, then by rarity and level. */
export const bestCoreFirst = by<ShownCore>(
  ({ cfg }) => -Number(cfg.CharactorID > 0),
  ({ cfg }) => -cfg.Rare,
  ({ level }) => -level,
  ({ cfg }) => -cfg.ID,
);

export const capOf = ({ id, cfg }: ShownCore): number =>
  APP.Helper.SystemHelper.ExlusiveTotalMaxAwakeLevel(cfg.Rare, id);

export const levelRow = ({ cfg, level }: ShownCore, more = 0) =>
  ExclusiveDataConfig.Get(cfg.LevelQ, level + more);

export interface Step {
  level: number;
  isSpecial: boolean;
  text: string;
}

/** The passives of a core and the levels that unlock them, up to its highest one. */
export function stepsOf(core: ShownCore): Step[] {
  return Object.values(ExclusivePassiveConfig.data?.[core.id] ?? {})
    .filter(({ Level }) => Level <= capOf(core))
    .map((row) => ({
      level: row.Level,
      isSpecial: Boolean(row.PassiveDes) || row.IsSpecial === 1,
      text: passiveText(row),
    }))
    .sort((a, b) => a.level - b.level);
}

export function stepLines(core: ShownCore, isSpecial: boolean): Line[] {
  const steps = stepsOf(core).filter((step) => step.isSpecial === isSpecial);
  return steps.map(({ level, text }) => {
    const isReached = level <= core.level;
    return { effect: isReached ? GetHaveColorStr(text) : `+${level}　${text}`, isReached };
  });
}

/** Passives from the heart of the core's owner, of those entries that a level of the core unlocks. */
function heartLines({ cfg: { CharactorID } }: ShownCore): Line[] {
  const card = APP.DATA.CardBag.Get(CharactorID);
  return GirlHeartConfig.rows()
    .filter(({ ActiveType }) => ActiveType.includes(GirlFlowType.ExclusiveNum))
    .flatMap(({ Entry }) => {
      const row = Object.values(HeartPassiveConfig.data?.[CharactorID]?.[Entry] ?? {}).at(-1);
      if (!row) return [];
      const isReached = (card?.heartlevel[Entry]?.value ?? 0) >= row.Level;
      const text = passiveText(row);
      const when = `（${word(`girl_flow_title_${Entry}`)} Lv.${row.Level}）`;
      return { effect: isReached ? GetHaveColorStr(text) : text + when, isReached };
    });
}

const canTurnRed = (cfg: ShownCore['cfg']): boolean => Number.isFinite(redLevel(cfg));

/** All that a core gives. If it can turn red later, a button calls `turn` to switch to a preview of that and back. */
export function coreLines(core: ShownCore, isTried: boolean, turn: () => void): Line[] {
  const { id, level, cfg } = core;
  const [specials, talents] = [stepLines(core, true), [...stepLines(core, false), ...heartLines(core)]];
  return [
    { text: ItemConfig.Get(id)?.desc ?? '' },
    { head: '属性', note: `${level}/${capOf(core)}级` },
    ...attributeLines(valuesOf(levelRow(core)).map(({ type, now }) => ({ type, now }))),
    ...(canTurnRed(cfg) && !isRed(core)
      ? [
          {
            hint: isTried ? word('red_exclusive_change_tip2', redLevel(cfg)) : '它会红',
            button: isTried ? '看过了' : '先看看',
            go: turn,
          },
        ]
      : []),
    ...(specials.length ? [{ head: '绝活' }, ...specials] : []),
    ...(talents.length ? [{ head: '基本功' }, ...talents] : []),
  ];
}

/** Why the core can't grow any further: it is at its last level, or red cores aren't unlocked yet. */
export function fullText({ cfg }: ShownCore): string {
  if (!cfg.CharactorID || cfg.Rare < Rarity.Gold) return word('core_is_full');
  if (!APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.RedExclusive, true))
    return word('core_can_be_red');
  return word(canTurnRed(cfg) ? 'core_is_full' : 'core_never_red');
}

/** The next passive to unlock. */
export function nextStep(core: ShownCore): Step | undefined {
  return stepsOf(core).find(({ level }) => level > core.level);
}
