/*
 * Fills a row in the list of stages and decides what its button and a click on it do. `showStage`
 * combines three facts: whether the stage is open, whether its extra condition is met and how many
 * stars the player has. The caller supplies `fight` and `sweep`; story replays and jumps to other
 * screens are handled here.
 */
import { playStory } from '../panels/biz-story.ts';
import { NORMAL } from '../rules/chapters.ts';
import { ALL_STARS } from '../rules/report.ts';
import { BattleStoryConfig, type StageConfig } from '../tables/stages.ts';
import {
  APP,
  at,
  Button,
  GetPVESweepInfo,
  GetStagePieces,
  GoodsRow,
  ImageChange,
  Label,
  Node,
  onClick,
  PriceButton,
  type Row,
  StarRow,
  Sweep,
  toast,
  word,
} from '../toolbox/index.ts';

/** Parts of a row in the list of stages. */
export const STAGE_CELL = {
  look: at('', ImageChange),
  title: Label,
  boss_tip: Node,
  facts: Node,
  stars: StarRow,
  cost: Label,
  need: Label,
  goods: GoodsRow,
  action: PriceButton,
  btn_playBack: Button,
};

const BOSS = 2;

/** Number and name: "1-3 拖鞋少了一只" */
export const stageTitle = ({ ID, name, Difficulty }: StageConfig): string =>
  `${APP.Helper.ConditionHelper.GetStageShowName(ID, Difficulty)} ${name}`;

/** Stages whose second story, after the fight, can't be replayed. */
const TOLD_ONCE = [101, 103, 104];

/** Stories around a stage that the player has won. He can replay them. */
function scenesOf({ ID, BattleID }: StageConfig): string[] {
  // Asks for the normal difficulty whatever the row shows, so a hard stage also offers its stories
  // once the normal one is won.
  if (!APP.DATA.Dungeons.IsStageClear(ID, NORMAL)) return [];
  const { Path = '', RealBefore = '', After = '' } = BattleStoryConfig.Get(BattleID) ?? {};
  // The second story is dropped only if there is a first: stage 101 with nothing but `After` would
  // keep it.
  const scenes = RealBefore && TOLD_ONCE.includes(ID) ? [RealBefore] : [RealBefore, After];
  return scenes.filter(Boolean).map((scene) => Path + scene);
}

/**
 * Plays the first scene and leaves the rest to its callback, so they run one after another; the
 * empty list ends the chain.
 */
function playScenes([scene, ...others]: readonly string[]): void {
  if (scene) playStory(scene, () => playScenes(others));
  else APP.DATA.OtherData.SetStoryCachaSpeed(0);
}

/** Last day of the sign-in rewards for new players. */
const LAST_DAY = 7;

/** Opens the screen where the player can fulfil the stage's condition. */
function openJumpTarget({ JumpTo, JumpTo1 }: StageConfig): void {
  // Only the last part of the path is compared, while the final branch opens the whole `JumpTo`.
  const screen = JumpTo.split('/').at(-1);
  if (screen === 'BIZSevenDays' && APP.TIME.GetServerOpenDay() > LAST_DAY) toast(word('sevenday_is_over'), 1);
  else if (screen === 'BIZBag') APP.BIZ.Active('BIZCardBag', Number(JumpTo1) - 1);
  else APP.BIZ.Active(JumpTo);
}

interface StageActions {
  fight(stage: StageConfig): void;
  sweep(stage: StageConfig): void;
}

export function showStage(
  row: Row<typeof STAGE_CELL>,
  stage: StageConfig,
  { fight, sweep }: StageActions,
): void {
  const { ID, ChapterID, Difficulty, CostCnt, OpenCondition, OpenParam1, OpenParam2 } = stage;
  const { Dungeons } = APP.DATA;
  const { ConditionHelper } = APP.Helper;
  const record = Dungeons.GetStageInfo(ID, Difficulty);
  const isOpen = Dungeons.ChapterIsUnlock(ChapterID, Difficulty) && Dungeons.StageIsUnlock(ID, Difficulty);
  // A stage that has stars stays allowed even if its condition no longer holds. Of the conditions,
  // only the first is checked.
  const isAllowed =
    !!record?.star ||
    !OpenCondition.length ||
    ConditionHelper.IsConditionEnough(OpenCondition[0]!, OpenParam1[0], OpenParam2[0]);
  const isNext = isOpen && !record;
  row.look.ShowImage(Number(isNext));
  row.title.text = stageTitle(stage);
  row.boss_tip.active = stage.IfBoss === BOSS;
  row.stars.lit = record?.star ?? 0;
  row.cost.text = String(CostCnt);
  row.facts.active = isAllowed;
  row.need.text = isAllowed
    ? ''
    : ConditionHelper.GetConditionContent(OpenCondition[0]!, OpenParam1[0], OpenParam2[0]);
  row.goods.Show(GetStagePieces(stage.DropGroup), true);
  const story = scenesOf(stage);
  row.btn_playBack.node.active = story.length > 0;
  onClick(row.btn_playBack, () => playScenes(story));
  // The order matters: an open stage with an unmet condition gets a jump if it has a target, and
  // only otherwise appears as locked.
  if (isOpen && !isAllowed && stage.JumpTo) {
    row.action.Show({ text: word('stage_goto'), tone: 'blue', go: () => openJumpTarget(stage) });
  } else if (!isOpen || !isAllowed) {
    row.action.Show({ text: word('stage_locked') });
  } else if (record?.star === ALL_STARS) {
    const { state, text } = GetPVESweepInfo(stage, record);
    row.action.Show({
      text: state === Sweep.NeedsReset ? text : word('stage_sweep'),
      go: () => sweep(stage),
    });
  } else {
    row.action.Show({ text: word('stage_fight'), tone: isNext ? 'gold' : 'blue', go: () => fight(stage) });
  }
  // A click on the row itself starts a fight even where the button offers a sweep.
  onClick(row.node, () => {
    if (!isOpen) toast(word('stage_is_closed'));
    else if (isAllowed) fight(stage);
    else toast(row.need.text);
  });
}
