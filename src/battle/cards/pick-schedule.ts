import { BattleType } from '../../core/enums/game.ts';
import { ProgressBar, toShare } from '../../engine/controls/progress-bar.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { MyTS } from '../core/my-ts.ts';
import type { UICue } from './ui-cue.ts';

/** Battle types in which kills lead to card picks. */
const BY_KILLS: number[] = [BattleType.Main, BattleType.WorldBoss, BattleType.Mutation];

/** Picks in an abyss chain: at its first level, and at each other one until the player has made `ENOUGH_PICKS`. */
const FIRST_LEVEL_PICKS = 5;
const LATER_LEVEL_PICKS = 2;
const ENOUGH_PICKS = 20;

/** There is no further pick. */
const NONE = -1;

const PARTS = { value1: Label, valueLine: Node, selectSkill: ProgressBar };

/**
 * Decides when cards are offered. In most battles, a pick comes after the kills of each wave with `isShowSelectSkill`
 * (`content/tables/battle/stages/waves.ts`), and the first at once (`showSkillSelectCounts` in
 * `content/tables/growth/character.ts`). Levels of the abyss begin with their picks. In free mode, cards come from
 * bottles. A pick that is due during another one follows it. How many cards a pick offers: `CARDS_PER_PICK` in
 * `src/battle/core/my-ts.ts`.
 */
export class PickSchedule {
  private readonly ui: Bound<typeof PARTS>;
  private killAnimalCounts = 0;
  private killBottleCounts = 0;
  /** Kills needed for the next pick: all, and those still missing. */
  private selectSkillTotalAnimalCounts = NONE;
  private selectSkillLeftAnimalCounts = NONE;
  /** Picks that wait until the open one is over. In the abyss: picks left, and all picks of this level. */
  private skillSelectLeftOpenCounts = 0;
  private type2CurLevTotalOpenCounts = 0;

  constructor(
    view: Node,
    private readonly uiCue: UICue,
  ) {
    this.ui = bindParts(view, PARTS);
    const { value1, valueLine } = this.ui;
    if (MyTS.battleType === BattleType.Abyss) {
      value1.node.destroy();
      valueLine.destroy();
    } else if (MyTS.battleType === BattleType.FreeMode) value1.text = '0';
    else this.showPicks();
  }

  private showPicks(): void {
    this.ui.value1.text = String(MyTS.mainBulletUpCounts + 1);
  }

  private showBar(share: number): void {
    this.ui.selectSkill.progress = toShare(share);
  }

  // --- Levels

  reset(): void {
    this.killAnimalCounts = 0;
    this.killBottleCounts = 0;
    this.showBar(0);
    if (MyTS.battleType !== BattleType.Abyss) return;
    const { mainBulletUpCounts } = MyTS;
    const picks =
      mainBulletUpCounts === 0
        ? FIRST_LEVEL_PICKS
        : mainBulletUpCounts < ENOUGH_PICKS
          ? LATER_LEVEL_PICKS
          : 0;
    this.type2CurLevTotalOpenCounts = picks;
    this.skillSelectLeftOpenCounts = picks;
  }

  /** Called when the level's waves are loaded. */
  begin(): void {
    if (MyTS.battleType === BattleType.Abyss) this.uiCue.addType2Mode();
    else if (BY_KILLS.includes(MyTS.battleType)) {
      this.startNextPick();
      this.openIfDue();
    } else if (MyTS.battleType !== BattleType.FreeMode) MyTS.error('没有设置的战斗模式：', MyTS.battleType);
  }

  // --- Kills

  killed(isBottle: boolean): void {
    // A burning enemy may die after the wall has fallen.
    if (MyTS.isBattleOver) return;
    this.killAnimalCounts++;
    if (isBottle) this.killBottleCounts++;
    if (MyTS.battleType === BattleType.Abyss) this.showBar(this.killAnimalCounts / MyTS.levAnimalCounts);
    else if (MyTS.battleType === BattleType.FreeMode) {
      this.ui.value1.text = String(this.killBottleCounts);
      this.showBar(this.killBottleCounts / MyTS.levBottleCounts);
    } else {
      if (this.selectSkillLeftAnimalCounts > 0) this.selectSkillLeftAnimalCounts--;
      this.openIfDue();
    }
  }

  private startNextPick(): void {
    const kills = MyTS.selectSkillNeedAnimalCountsArr.shift() ?? NONE;
    this.selectSkillTotalAnimalCounts = kills;
    this.selectSkillLeftAnimalCounts = kills;
  }

  private openIfDue(): void {
    if (this.selectSkillLeftAnimalCounts === 0) {
      if (this.uiCue.isUICueOpening) this.skillSelectLeftOpenCounts++;
      else this.uiCue.addSkillSelect();
      this.startNextPick();
    }
    this.showProgress();
  }

  private showProgress(): void {
    const { selectSkillTotalAnimalCounts: total, selectSkillLeftAnimalCounts: left } = this;
    this.showBar(left === NONE ? 1 : (total - left) / total);
  }

  // --- After a pick

  /** Called when the cards or the abyss rules have closed. Opens the next pick if one is due. */
  closed(): void {
    if (this.selectSkillLeftAnimalCounts === 0) {
      this.uiCue.addSkillSelect();
      this.startNextPick();
      this.showProgress();
      return;
    }
    if (MyTS.battleType !== BattleType.Abyss) this.showPicks();
    if (this.skillSelectLeftOpenCounts === 0) return;
    const total = this.type2CurLevTotalOpenCounts;
    const order = total - this.skillSelectLeftOpenCounts + 1;
    this.skillSelectLeftOpenCounts--;
    this.uiCue.addSkillSelect(total, order);
  }
}
