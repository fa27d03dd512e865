import { Helper_Condition } from '../../../data/functions/helper-condition.ts';
import { toast } from '../../../net/feedback.ts';
import { APP } from '../../ground/app.ts';
import { lend } from '../../ground/slots.ts';
import { word } from '../../ground/words.ts';
import { areMet, isMet } from '../../rules/conditions.ts';
import { mealAt } from '../../rules/meals.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { ConditionType as Kind } from '../../tables/enums/conditions.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { TrainingRoomConfig } from '../../tables/modes.ts';
import { ChapterConfig, FunctionOpenConfig, StageConfig } from '../../tables/stages.ts';
import { GetMilitaryName } from '../../toolbox/names.ts';
import { facts } from './facts.ts';

type FunctionRow = InstanceType<typeof FunctionOpenConfig>;
type Condition = [kind: number, first: number, second: number];

const opening = (row: FunctionRow): Condition => [row.OpenCondition, row.OpenParam1, row.OpenParam2];

/** Of the screen that a jump opens, where the function isn't its first one. */
const PAGES: Partial<Record<FunctionType, number>> = {
  [FunctionType.DrawCore]: 1,
  // On Mondays
  [FunctionType.StageHard]: 2,
};

/** What a condition's text names, where it isn't its first parameter. */
const NAMED: Partial<Record<Kind, (first: number, second: number) => (string | number)[]>> = {
  [Kind.StageOpen]: (stage, difficulty) => [stageName(stage, difficulty)],
  [Kind.StagePass]: (stage, difficulty) => [stageName(stage, difficulty)],
  [Kind.LoveLevel]: (card, level) => [CharacterConfig.Get(card)?.name ?? '', level],
  [Kind.EquipCountEnough]: (count, rarity) => [word(`item_color_${rarity}`), count],
  [Kind.RarityGirlNum]: (rarity, count) => [word(`item_color_${rarity}`), count],
  [Kind.MilitaryRank]: (rank) => [GetMilitaryName(rank)],
  [Kind.OpenTakeDays]: (days) => [days + 1],
  [Kind.ByFunctype]: (id) => [FunctionOpenConfig.Get(id)?.name ?? ''],
};

/** Chapter and place in it: "3-2". */
function stageName(id: number, difficulty: number): string {
  const stage = StageConfig.Get(id, difficulty);
  const chapter = stage && ChapterConfig.Get(stage.ChapterID, difficulty);
  return chapter ? `${chapter.ID}-${chapter.Stages.indexOf(id) + 1}` : '-配置错误';
}

/** The live game's helper, which also knows this game's conditions and functions. */
export class CardConditions extends Helper_Condition {
  /** Without a kind there is nothing to meet. */
  IsConditionEnough(kind: number, first?: number, second?: number): boolean {
    return !kind || isMet(facts, kind, first, second);
  }

  IsCompositeConditionEnough(
    ...conditions: Parameters<typeof areMet> extends [unknown, ...infer R] ? R : never
  ) {
    return areMet(facts, ...conditions);
  }

  /** What is still to be done. */
  GetConditionContent(kind: Kind, first = 0, second = 0): string {
    return word(`condition_des_${kind}`, ...(NAMED[kind]?.(first, second) ?? [first, second]));
  }

  GetStageShowName(stage: number, difficulty: number): string {
    return stageName(stage, difficulty);
  }

  // --- Functions: those without a row here are the live game's

  override IsFunctionOpen(id: number, isSilent?: boolean, withRow?: false): boolean;
  override IsFunctionOpen(
    id: number,
    isSilent: boolean,
    withRow: true,
  ): ReturnType<Helper_Condition['IsFunctionOpen']>;
  override IsFunctionOpen(id: number, isSilent = false, withRow = false) {
    const row = FunctionOpenConfig.Get(id);
    if (!row) return withRow ? super.IsFunctionOpen(id, isSilent, true) : super.IsFunctionOpen(id, isSilent);
    const isOpen = this.IsConditionEnough(...opening(row)) && this.IsOpenTimeEnough(id);
    if (!isOpen && !isSilent) this.ShowConditionUnlockTips(id, ...opening(row));
    return withRow ? [isOpen] : isOpen;
  }

  IsOpenTimeEnough(id: number): boolean {
    const time = FunctionOpenConfig.Get(id)?.OpenTime;
    return !time || APP.TIME.FormatTimeToTimeStamp(time) <= APP.TIME.Now();
  }

  IsFunctionCanShow(id: number, tells = false): boolean {
    const row = FunctionOpenConfig.Get(id);
    if (!row) return true;
    const condition: Condition = [row.ShowCondition, row.ShowParam1, row.ShowParam2];
    const isShown = this.IsConditionEnough(...condition) && this.IsOpenTimeEnough(id);
    if (!isShown && tells) this.ShowConditionUnlockTips(id, ...condition);
    return isShown;
  }

  ShowConditionUnlockTips(id: number, ...condition: Condition): void {
    const { name = '', OpenTime = '' } = FunctionOpenConfig.Get(id) ?? {};
    if (!this.IsOpenTimeEnough(id)) toast(word('condition_time_limit', OpenTime, name), 1);
    else if (id === FunctionType.Command) toast(APP.DATA.Resonance.ShowConditionStr(), 1);
    else toast(this.GetConditionContent(...condition) + word('open') + name, 1);
  }

  override Goto(id: number, first?: unknown, second?: unknown, resetsHistory?: boolean | null): void {
    const row = FunctionOpenConfig.Get(id);
    if (!row) super.Goto(id, first, second, resetsHistory);
    else if (this.IsFunctionOpen(id) && row.JumpTo) {
      if (resetsHistory) APP.BIZ.SetHistory(null);
      APP.BIZ.Active(row.JumpTo, first ?? PAGES[id as FunctionType], second);
    }
  }

  // --- What opens by the clock

  /** A training room opens on some days of the week; 0 is the seventh. */
  IsStageOpen(roomId: number): boolean {
    const days = TrainingRoomConfig.Get(roomId)?.AllowFightParam ?? [];
    return days.includes(APP.TIME.S2DByRefreshHour() % 7);
  }

  /** Whether the sanctuary's stamina waits, with its amount; otherwise the hour at which it does next, or -1. */
  IsCanGetStamina(): ReturnType<typeof mealAt> {
    return mealAt(APP.TIME.Now(), APP.TIME.GetTodayZeroTime(), APP.DATA.Player.refuge_last_get_stamina);
  }
}

lend('ConditionHelper', CardConditions);

declare module '../../ground/app.ts' {
  interface CardHelpers {
    ConditionHelper: CardConditions;
  }
}
