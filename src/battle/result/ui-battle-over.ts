import { type Award, longToNumber, plain } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { audioManager } from '../../core/audio/audio-manager.ts';
import { BattleType } from '../../core/enums/game.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { tween } from '../../engine/clock/tween.ts';
import { Button } from '../../engine/controls/button.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../../ui/nodes/clicks.ts';
import { showAwards } from '../../ui/rewards/show-ui-rewards.ts';
import { GetQualityBg$ } from '../../ui/toolbox/quality.ts';
import { shared } from '../../ui/toolbox/shared.ts';
import { BaseComponent, withParts } from '../../ui/view/base-component.ts';
import { at } from '../../ui/view/parts.ts';
import { cell, type Row } from '../../ui/view/rows.ts';
import type { BattleStatistics } from '../core/battle-statistics.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import { showPortrait } from '../core/portrait.ts';
import type { PetBulletManager } from '../referee/pet-bullet-manager.ts';
import { adviceFor } from './advice.ts';
import { AwardList } from './award-list.ts';
import { damageText, recountBattleResult, type StatisStru } from './damage-table.ts';
import { DoubleRewards } from './double-rewards.ts';
import { Honours } from './honours.ts';
import { ResultLayout } from './result-layout.ts';
import { switchUI } from './screen-after-battle.ts';
import { sendResult } from './send-result.ts';
import { statisticsBattleData } from './trace-states.ts';

/** Why the panel is open. Giving up in a pause is a defeat. */
export type Mark = 'win' | 'lose' | 'pause';

// Results in the stage record
const WON = 1;
const LOST = 2;
const GIVEN_UP = 3;

/** The wall counts as undamaged if less blood than this is missing. */
const ROUNDING = 0.1;
/** Seconds in which the damage numbers count up. */
const COUNT_UP_SECONDS = 0.6;
/** Seconds between the end of the battle and this panel. */
const PANEL_DELAY = 0.5;

/** The guide's entry about the end of a battle. */
export const BATTLE_END = 2004;

const TITLES = {
  battleResult: Node,
  battleSuccess: Node,
  battlePerfectClear: Node,
  battleClear: Node,
  battleFail: Node,
  battlePause: Node,
};
const SKILL = { skillIcon: Sprite, qualityBg: Sprite, skillName: Label, damage: Label };

const PARTS = {
  ...TITLES,
  back: Node,
  resultBack: Node,
  skills: Node,
  bottomBtn: Node,
  gain: Skeleton,
  advice: Node,
  adviceText: Label,
  tableHead: Node,
  skill: [cell(SKILL)],
  confirm: Button,
  confirmText: at('content/bottomBtn/confirm/Label', Label),
  quick: Button,
} as const;

/**
 * The panel after a battle or in a pause: the result, the rewards, and the damage of each skill. Giving up in a pause
 * is a defeat, and pays like one (`server/features/battle/finish.ts`). The energy or challenge that the battle has cost
 * isn't given back. Closing the game instead brings no rewards: the battle can't be continued.
 */
export class UIBattleOver extends withParts(BaseComponent, PARTS) {
  private pet_bulletManager!: PetBulletManager;
  private mark!: Mark;
  private statistics!: BattleStatistics;
  private awards!: AwardList;
  private doubling!: DoubleRewards;
  private layout!: ResultLayout;
  private honours: Honours | null = null;
  private rows: StatisStru[] = [];

  /** Call this before the panel is added to the screen. */
  init(pet_bulletManager: PetBulletManager, mark: Mark, statistics: BattleStatistics): void {
    this.pet_bulletManager = pet_bulletManager;
    this.mark = mark;
    this.statistics = statistics;
  }

  override start(): void {
    this.awards = new AwardList(this.node);
    this.doubling = new DoubleRewards(this.node, this.awards);
    const title = titleOf(this.mark);
    this.showTitle(title);
    this.showDamage();
    if (this.mark === 'win')
      this.honours = new Honours(this.node, this[title].getChild('sign')!, this.bestPartner());
    this.layout = new ResultLayout(this.node, (scale) => this.honours?.place(scale));
    this.appear();
    onClick(this.confirm, () => this.clickConfirm());
    if (this.mark === 'pause') this.pause();
    else this.end(this.mark === 'win');
  }

  // --- Pause, victory and defeat

  /** Shows the rewards that giving up would bring now. */
  private pause(): void {
    const { battleId, mainBulletUpCounts, passedLevels } = MyTS;
    const counts = new Map<number, number>();
    for (const { tid, tm } of ResTablesConfig.Ins.getStageRewardInWave(
      battleId,
      mainBulletUpCounts,
      passedLevels,
    ))
      counts.set(tid, (counts.get(tid) ?? 0) + tm);
    this.awards.show([...counts].map(([id, count]) => ({ id, count })));
    this.confirmText.text = '继续';
    onClick(this.quick, () => this.clickQuick());
  }

  private end(isWon: boolean): void {
    const { battleId, leftBlood, wallBlood } = MyTS;
    if (!isWon) shared.FirstPayPopUp = true;
    audioManager.playEffect(isWon ? 'sound_fightsuccess' : 'sound_fightfail');
    if (isWon) APP.DATA.Stage?.ClearStage(battleId, WON, leftBlood / wallBlood);
    else APP.DATA.Stage?.ClearStage(battleId, LOST);
    MyTS.trace(`当前城墙血量：${leftBlood}，城墙总血量：${wallBlood}`);
    this.quick.node.destroy();
    if (!isWon) this.advise();
    sendResult(isWon, (awards) => {
      if (this.node.isValid) this.getBattleResultData(awards);
      // The player has closed the panel before the reply.
      else showAwards(plain(awards));
    });
    this.doubling.offer();
  }

  private advise(): void {
    this.advice.active = true;
    this.adviceText.text = adviceFor(this.statistics, this.pet_bulletManager.petBulletData);
  }

  private clickQuick(): void {
    APP.DATA.Stage?.ClearStage(MyTS.battleId, GIVEN_UP);
    this.mark = 'lose';
    this.showTitle('battleFail');
    this.quick.node.destroy();
    this.confirm.node.x = 0;
    this.confirmText.text = '确定';
    grow(this.bottomBtn);
    const take = (awards: readonly Award[]) => {
      // The player has seen these rewards already, in the pause.
      if (!this.node.isValid) return;
      this.getBattleResultData(awards);
      this.doubling.offer(true);
    };
    sendResult(false, take, true);
  }

  private getBattleResultData(awards: readonly Award[]): void {
    if (awards.length === 0) MyTS.error('没有奖励数据');
    const numberOf = (value: Award['value']) => (value ? longToNumber(value) : 0);
    this.awards.show(awards.map(({ value, size }) => ({ id: numberOf(value), count: numberOf(size) })));
  }

  private clickConfirm(): void {
    if (this.doubling.isPlaying) return;
    this.node.destroy();
    if (this.mark === 'pause') GameEvent.dispathEvent(EventString.ClosePauseUI);
    else switchUI();
  }

  // --- Animations and texts

  private appear(): void {
    const { back, resultBack, skills, bottomBtn } = this;
    for (const node of [back, resultBack, skills, bottomBtn]) node.opacity = 0;
    resultBack.scaleY = 0;
    bottomBtn.setScale(0);
    if (this.mark === 'pause') this.unfold();
    else this.scheduleOnce(() => this.unfoldAfterGuide(), PANEL_DELAY);
  }

  /** Opens after the guide's entry about the battle, which would cover the rewards. */
  private unfoldAfterGuide(): void {
    if (APP.GUIDE?.STEP?.entry === BATTLE_END) this.scheduleOnce(() => this.unfoldAfterGuide());
    else this.unfold();
  }

  private unfold(): void {
    const { back, resultBack, skills, bottomBtn } = this;
    tween(back).to(0.2, { opacity: 255 }).start();
    tween(resultBack).to(0.25, { opacity: 255, scaleY: 1 }).start();
    tween(skills)
      .delay(0.05)
      .to(0.25, { opacity: 255 })
      .call(() => {
        if (this.mark === 'win') this.celebrate();
        this.awards.appear();
        this.countUp();
        grow(bottomBtn);
      })
      .start();
  }

  private celebrate(): void {
    this.honours?.appear(this.layout.figureScale);
    this.gain.node.active = true;
    this.gain.setAnimation(0, 'VFX_UI_Congratulation_Gain');
  }

  private showTitle(shown: keyof typeof TITLES): void {
    for (const title of Object.keys(TITLES) as (keyof typeof TITLES)[]) this[title].active = title === shown;
  }

  private showDamage(): void {
    const { petBulletData } = this.pet_bulletManager;
    const rows = recountBattleResult(this.statistics.skills.values(), petBulletData);
    this.rows = rows;
    this.tableHead.active = rows.length > 0;
    this.skill.forEach((cell, i) => {
      const row = rows[i];
      cell.node.active = row !== undefined;
      if (row) updateSkillDamage(cell, row);
    });
    for (const { showName, killCounts, totalDamage } of rows) {
      MyTS.trace(`${showName}->击杀Animal数量：${killCounts}；总伤害：${totalDamage}`);
    }
    statisticsBattleData(this.statistics, petBulletData);
  }

  private countUp(): void {
    // A long battle may have fired more skills than the panel has rows.
    this.skill.forEach(({ damage }, i) => {
      const { totalDamage } = this.rows[i] ?? {};
      if (totalDamage === undefined) return;
      const counter = { damage: 0 };
      const show = () => {
        damage.text = damageText(counter.damage);
      };
      tween(counter).to(COUNT_UP_SECONDS, { damage: totalDamage }, 'quadOut', show).start();
    });
  }

  /** Item of the partner who has done the most damage. Without partners, the character celebrates with his robot. */
  private bestPartner(): number {
    const partners = this.rows.filter(({ pet }) => pet !== null);
    return partners.toSorted((a, b) => b.totalDamage - a.totalDamage)[0]?.pet?.itemId ?? MyTS.robotSkin;
  }
}

function titleOf(mark: Mark): keyof typeof TITLES {
  if (mark === 'pause') return 'battlePause';
  const { battleType, wallBlood, leftBlood } = MyTS;
  // Every level of an abyss chain counts as a success, unless the player gives up.
  if (mark === 'lose') return battleType === BattleType.Abyss ? 'battleClear' : 'battleFail';
  if (battleType !== BattleType.Main) return 'battleClear';
  return wallBlood - leftBlood < ROUNDING ? 'battlePerfectClear' : 'battleSuccess';
}

function grow(node: Node): void {
  node.opacity = 0;
  node.setScale(0);
  tween(node).to(0.3, { opacity: 255 }).start();
  tween(node).to(0.2, { scaleX: 1.05, scaleY: 1.05 }).to(0.1, { scaleX: 1, scaleY: 1 }).start();
}

function updateSkillDamage(
  { skillIcon, qualityBg, skillName, damage }: Row<typeof SKILL>,
  { showName, picture, pet }: StatisStru,
): void {
  skillName.text = showName;
  if (picture) resourceManager.loadSprite$(picture, skillIcon);
  else showPortrait(skillIcon);
  const quality = pet && ResTablesConfig.Ins.getItemData(pet.itemId)?.quality;
  if (quality) GetQualityBg$(quality, qualityBg);
  damage.text = damageText(0);
}
