import type { Exclusive } from '../../data/worn/exclusives.ts';
import { GirlHeartConfig, HeartPassiveConfig } from '../../tables/cards.ts';
import { ExclusiveDataConfig, ExclusivePassiveConfig } from '../../tables/goods.ts';
import { APP, GetHaveColorStr, GetInbornDescribe, word } from '../../toolbox/index.ts';
import type { Line } from '../look/lines.ts';

/** What is shown of a core, also of one that nobody has. */
export type ShownCore = Pick<Exclusive, 'id' | 'level' | 'cfg'>;

interface Passive {
  PassiveType: number;
  PassiveTarget: number;
  PassiveParams: readonly number[];
  PassiveDes?: number;
}

export const passiveText = ({ PassiveType, PassiveTarget, PassiveParams, PassiveDes }: Passive): string =>
  PassiveDes ? word(`buff_desc_${PassiveDes}`) : GetInbornDescribe(PassiveType, PassiveTarget, PassiveParams);

export const capOf = ({ id, cfg }: ShownCore): number =>
  APP.Helper.SystemHelper.ExlusiveTotalMaxAwakeLevel(cfg.Rare, id);

export const levelRow = ({ cfg, level }: ShownCore, more = 0) =>
  ExclusiveDataConfig.Get(cfg.LevelQ, level + more);

export interface Step {
  level: number;
  isSpecial: boolean;
  text: string;
}

/** What the core gives at its levels, as far as it can grow. */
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
    return { told: isReached ? GetHaveColorStr(text) : `+${level}　${text}`, isReached };
  });
}

/** Of the entries of a heart, the ones that also speak through the core. */
const THROUGH_CORE = 2;

/** What its owner's heart adds. */
export function heartLines({ cfg: { CharactorID } }: ShownCore): Line[] {
  const card = APP.DATA.CardBag.Get(CharactorID);
  return GirlHeartConfig.rows()
    .filter(({ ActiveType }) => ActiveType.includes(THROUGH_CORE))
    .flatMap(({ Entry }) => {
      const row = Object.values(HeartPassiveConfig.data?.[CharactorID]?.[Entry] ?? {}).at(-1);
      if (!row) return [];
      const isReached = (card?.heartlevel[Entry]?.value ?? 0) >= row.Level;
      const text = passiveText(row);
      const when = `（${word(`girl_flow_title_${Entry}`)} Lv.${row.Level}）`;
      return { told: isReached ? GetHaveColorStr(text) : text + when, isReached };
    });
}

/** The next thing to look forward to. */
export function nextStep(core: ShownCore): Step | undefined {
  return stepsOf(core).find(({ level }) => level > core.level);
}
