import { Helper_Condition } from '../../../data/functions/helper-condition.ts';
import { APP } from '../../ground/app.ts';
import { registerHelper } from '../../ground/records.ts';
import { toast } from '../../ground/toast.ts';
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

/** The second argument for the screen of a function that isn't its first page. */
const PAGES: Partial<Record<FunctionType, readonly number[]>> = {
  [FunctionType.DrawCore]: [1],
  // The hard difficulty
  [FunctionType.StageHard]: [2],
  // The first card's arms
  [FunctionType.ResArms]: [0, 2],
};

/** Values for a condition's text, where they differ from its two parameters. */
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

/** A stage's chapter and its place there: "3-2". */
function stageName(id: number, difficulty: number): string {
  const stage = StageConfig.Get(id, difficulty);
  const chapter = stage && ChapterConfig.Get(stage.ChapterID, difficulty);
  return chapter ? `${chapter.ID}-${chapter.Stages.indexOf(id) + 1}` : '-配置错误';
}

/** The live game's condition helper, extended by this game's conditions and functions. */
export class CardConditions extends Helper_Condition {
  override readonly hasLinks = false;

  /** Kind 0 means no condition. */
  IsConditionEnough(kind: number, first?: number, second?: number): boolean {
    return !kind || isMet(facts, kind, first, second);
  }

  IsCompositeConditionEnough(
    ...conditions: Parameters<typeof areMet> extends [unknown, ...infer R] ? R : never
  ) {
    return areMet(facts, ...conditions);
  }

  /** The condition as a text for the player. */
  GetConditionContent(kind: Kind, first = 0, second = 0): string {
    return word(`condition_des_${kind}`, ...(NAMED[kind]?.(first, second) ?? [first, second]));
  }

  GetStageShowName(stage: number, difficulty: number): string {
    return stageName(stage, difficulty);
  }

  // --- Functions. Those without a row in `FunctionOpenConfig` belong to the live game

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

  protected override levelText(level: number): string {
    return word('level_at_the_wall', level);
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

  /** Opens only this game's functions: no button leads back from the live game's screens. */
  override Goto(id: number, first?: unknown, second?: unknown, resetsHistory?: boolean | null): void {
    const { JumpTo } = FunctionOpenConfig.Get(id) ?? {};
    if (!JumpTo || !this.IsFunctionOpen(id)) return;
    if (resetsHistory) APP.BIZ.SetHistory(null);
    const [page, tab] = PAGES[id as FunctionType] ?? [];
    APP.BIZ.Active(JumpTo, first ?? page, second ?? tab);
  }

  // --- Opening hours

  /** Training rooms open on some weekdays: 1 is Monday, 0 is Sunday. */
  IsStageOpen(roomId: number): boolean {
    const days = TrainingRoomConfig.Get(roomId)?.AllowFightParam ?? [];
    return days.includes(APP.TIME.S2DByRefreshHour() % 7);
  }

  /**
   * `[true, stamina]` if a meal in the sanctuary is ready, else `[false, hour of the next one]`, or -1 for none
   * today.
   */
  IsCanGetStamina(): ReturnType<typeof mealAt> {
    return mealAt(APP.TIME.Now(), APP.TIME.GetTodayZeroTime(), APP.DATA.Player.refuge_last_get_stamina);
  }
}

registerHelper('ConditionHelper', CardConditions);

declare module '../../ground/app.ts' {
  interface CardHelpers {
    ConditionHelper: CardConditions;
  }
}
