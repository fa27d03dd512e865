import { BattleType } from '../../core/enums/game.ts';
import { ProgressBar, toShare } from '../../engine/controls/progress-bar.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { MyTS } from '../core/my-ts.ts';
import type { UICue } from './ui-cue.ts';

/** Types in which picks come with kills. */
const BY_KILLS: number[] = [BattleType.Main, BattleType.WorldBoss, BattleType.Mutation];

/** Picks of an abyss level: for the first one, and for the others until there are enough. */
const FIRST_PICKS = 5;
const PICKS = 2;
const ENOUGH = 20;

/** Nothing more to come. */
const NONE = -1;

const PARTS = { value1: Label, valueLine: Node, selectSkill: ProgressBar };

/** When the player may pick cards, and how far it is to the next time. */
export class PickSchedule {
  private readonly ui: Bound<typeof PARTS>;
  private killAnimalCounts = 0;
  private killBottleCounts = 0;
  /** Kills from the last pick to the next, and those still missing. */
  private selectSkillTotalAnimalCounts = NONE;
  private selectSkillLeftAnimalCounts = NONE;
  /** Picks that wait for the overlay; in the abyss those of the level. */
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

  private showShare(share: number): void {
    this.ui.selectSkill.progress = toShare(share);
  }

  // --- Levels

  reset(): void {
    this.killAnimalCounts = 0;
    this.killBottleCounts = 0;
    this.showShare(0);
    if (MyTS.battleType !== BattleType.Abyss) return;
    const { mainBulletUpCounts } = MyTS;
    const picks = mainBulletUpCounts === 0 ? FIRST_PICKS : mainBulletUpCounts < ENOUGH ? PICKS : 0;
    this.type2CurLevTotalOpenCounts = picks;
    this.skillSelectLeftOpenCounts = picks;
  }

  /** The level's waves are there. */
  begin(): void {
    if (MyTS.battleType === BattleType.Abyss) this.uiCue.addType2Mode();
    else if (BY_KILLS.includes(MyTS.battleType)) {
      this.next();
      this.check();
    } else if (MyTS.battleType !== BattleType.FreeMode) MyTS.error('没有设置的战斗模式：', MyTS.battleType);
  }

  // --- Kills

  killed(isBottle: boolean): void {
    // Who burns may still die when the wall has fallen.
    if (MyTS.isBattleOver) return;
    this.killAnimalCounts++;
    if (isBottle) this.killBottleCounts++;
    if (MyTS.battleType === BattleType.Abyss) this.showShare(this.killAnimalCounts / MyTS.levAnimalCounts);
    else if (MyTS.battleType === BattleType.FreeMode) {
      this.ui.value1.text = String(this.killBottleCounts);
      this.showShare(this.killBottleCounts / MyTS.levBottleCounts);
    } else {
      if (this.selectSkillLeftAnimalCounts > 0) this.selectSkillLeftAnimalCounts--;
      this.check();
    }
  }

  private next(): void {
    const kills = MyTS.selectSkillNeedAnimalCountsArr.shift() ?? NONE;
    this.selectSkillTotalAnimalCounts = kills;
    this.selectSkillLeftAnimalCounts = kills;
  }

  private check(): void {
    if (this.selectSkillLeftAnimalCounts === 0) {
      if (this.uiCue.isUICueOpening) this.skillSelectLeftOpenCounts++;
      else this.uiCue.addSkillSelect();
      this.next();
    }
    this.showWay();
  }

  private showWay(): void {
    const { selectSkillTotalAnimalCounts: total, selectSkillLeftAnimalCounts: left } = this;
    this.showShare(left === NONE ? 1 : (total - left) / total);
  }

  // --- After a pick

  /** Cards or rules have gone: the next pick that is due comes at once. */
  closed(): void {
    if (this.selectSkillLeftAnimalCounts === 0) {
      this.uiCue.addSkillSelect();
      this.next();
      this.showWay();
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
