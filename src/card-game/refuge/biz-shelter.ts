/*
 * Shows the shelter's stages by chapter, each chapter followed by its reward box, and starts
 * fights for them. The panel is built after `GirlMember` has synced, and nearly everything in it
 * follows from two of its values: the id of the next stage to win and the number of fights left
 * today. Rows and the large button start fights through the same function, which passes the reply
 * on to the battle display.
 */
import { settingOf } from '../../config/legacy/system-config.ts';
import { ShelterBox } from '../data/refuge/shelter.ts';
import { withMode } from '../panels/mode-panel.ts';
import type { Panel, PanelRow } from '../panels/panel.ts';
import { fightFor } from '../panels/with-team.ts';
import { RewardGroup } from '../tables/enums/rewards.ts';
import { ShelterStageConfig } from '../tables/modes.ts';
import { APP, faceOf, GetAwardsByDropId, ItemIDEnum, registerController } from '../toolbox/index.ts';

/**
 * Repeats over the chapters: chapter 4 gives (4 - 1) % 3 = 0 and so the first text again.
 */
const ROOFS = ['漏雨的屋顶', '吱呀响的门', '没关好的窗'];

/**
 * The stage's cost goes along with the fight as a pair of item and amount. The reply calls its
 * goods `award`, while the display expects `awards`.
 */
function fight({ ID, BattleID, CostType, CostCnt }: ShelterStageConfig): void {
  const { GirlMember } = APP.DATA;
  fightFor(
    BattleID,
    // A stage that was fought before can be skipped at once
    { result: 'BIZBattleResult_Member', ...(GirlMember.IsFirstChallenge(ID) ? {} : { skipRound: 0 }) },
    (show) => GirlMember.ChallengeStage(ID, ({ report, award }) => show({ report, awards: award })),
    [CostType, CostCnt],
  );
}

function stageRow(stage: ShelterStageConfig): PanelRow {
  const { ID, name, EnemySpine, CostType, CostCnt, DropGroup } = stage;
  const { GirlMember } = APP.DATA;
  // Zero or missing means that no stage is left to win, so every stage counts as open and won.
  const next = GirlMember.nextstageid;
  // Relies on ids that rise in playing order. With 5 as the next stage, 4 is open and won, 5 is
  // open but not won, and 6 is locked.
  const isOpen = !next || ID <= next;
  const isWon = !next || ID < next;
  // A won stage can be fought again, but it uses up the same daily fights. With none left, the
  // button keeps its text and price but has no action.
  const canFight = isOpen && GirlMember.GetChallengeCnt() > 0;
  return {
    picture: faceOf(EnemySpine),
    rarity: isWon ? 1 : isOpen ? 3 : 0,
    name,
    text: isWon
      ? GirlMember.IstodayChallenge(ID)
        ? '今天修过了，还能再修'
        : '修好了，风一吹又松了'
      : isOpen
        ? '有人正从这儿往里钻'
        : '先修好上一处',
    goods: GetAwardsByDropId(DropGroup).slice(0, 3),
    action: {
      text: isOpen ? (isWon ? '再修修' : '去堵') : '还没到',
      price: { value: CostType, size: CostCnt },
      go: canFight ? () => fight(stage) : undefined,
    },
  };
}

function boxRow(panel: Panel, chapter: number): PanelRow {
  const { GirlMember } = APP.DATA;
  // Also picks the button's text from a list of four, so it has to lie between 0 and 3. Only a
  // waiting box can be opened.
  const state = GirlMember.BoxState(chapter);
  const open = () => GirlMember.GetChapterReward(chapter, panel.ShowTaken);
  return {
    picture: 'item/package',
    rarity: 3,
    name: `第${chapter}层的工具箱`,
    text: '整层修好了，箱子归你',
    goods: GetAwardsByDropId(RewardGroup.Great).slice(0, 3),
    action: {
      text: ['', '没修完', '拿过了', '打开'][state]!,
      go: state === ShelterBox.Waits ? open : undefined,
    },
  };
}

/**
 * The shelter: stages in chapters, of which the latest one is listed first. Fights a day: `ShelterChallengeTimes` in
 * `content/card-game/tables/modes/refuge.ts`. Only victories count and cost stamina. The day ends at midnight. It opens
 * with the refuge: `Recovery` in `content/card-game/tables/functions.ts`.
 */
class BIZShelter extends withMode(
  (then) => APP.DATA.GirlMember.Sync(then),
  (panel) => {
    const { GirlMember } = APP.DATA;
    const stages = ShelterStageConfig.rows();
    // The table has a row per stage, so chapter ids repeat; the set keeps each once.
    const chapters = [...new Set(stages.map(({ ChapterID }) => ChapterID))];
    const now = GirlMember.GetnewChapter();
    // `filter` returns a new array, so sorting it in place leaves `chapters` as it was.
    const shown = chapters.filter((id) => GirlMember.IsChallenge(id)).sort((a, b) => b - a);
    // Counts the stages before the next one: with ids 1 to 10 and 5 as the next, 4 are won; with
    // no next stage, all 10.
    const won = stages.filter(({ ID }) => !GirlMember.nextstageid || ID < GirlMember.nextstageid).length;
    // Only the total in the note. Whether a fight is possible depends on `GetChallengeCnt`, the
    // number left.
    const all = settingOf('ShelterChallengeTimes');
    // Undefined once everything is won; then the headline says that nothing leaks and there is no
    // large button.
    const next = stages.find(({ ID }) => ID === GirlMember.nextstageid);
    return {
      title: '屋顶保卫战',
      line: '打赢一处，堵上一处',
      scene: 'roof',
      purse: [ItemIDEnum.Stamina, ItemIDEnum.Coin],
      state: {
        text: next ? (ROOFS[(now - 1) % ROOFS.length] ?? '') : '不漏了',
        note: `今天 ${GirlMember.GetChallengeCnt()}/${all}`,
        progress: { now: won, all: stages.length, text: `修好${won}/${stages.length}处` },
        next: { text: '修完一层有', goods: GetAwardsByDropId(RewardGroup.Great).slice(0, 3) },
      },
      rows: shown.flatMap((chapter) => [
        ...stages.filter(({ ChapterID }) => ChapterID === chapter).map(stageRow),
        boxRow(panel, chapter),
      ]),
      next:
        next && GirlMember.GetChallengeCnt() > 0 ? { text: '去堵下一处', go: () => fight(next) } : undefined,
      isDone: GirlMember.GetChallengeCnt() <= 0,
    };
  },
) {}

registerController('BIZShelter', BIZShelter);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZShelter: BIZShelter;
  }
}
