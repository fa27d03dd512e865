import { BATTLE_FRAMES, FASTEST_FRAMES } from '../../config/limits.ts';
import { APP } from '../../core/app.ts';
import { BattleType } from '../../core/enums/game.ts';
import { clock } from '../../engine/clock/clock.ts';
import { Button } from '../../engine/controls/button.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../../ui/nodes/clicks.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { Cue } from '../core/cue.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';

/** Battle speeds 1 and 2, in displayed frames per second. Each of them runs one battle frame. */
const SLOW = BATTLE_FRAMES;
const FAST = FASTEST_FRAMES;
/** Frames per second while the battle is paused: only a few figures move then. */
const PAUSE_RATE = 30;

const PARTS = {
  autoBtn: Button,
  autoIcon: Node,
  accelerateBtn: Button,
  accelerateValue: Label,
  pauseBtn: Button,
  pauseIcon: Node,
  continueIcon: Node,
};

/**
 * Buttons for pause, battle speed and automatic card picks. A pause stops all battle frames and may last for ever. The
 * battle also stands still while the game is in the background. Speed 2 is free, and battles begin with it, but not on
 * the newest main stage: it must be won first. Only a month card unlocks the automatic picks (`AutoSelect` in
 * `content/tables/activity/privileges.ts`).
 */
export class BattleControls {
  private readonly ui: Bound<typeof PARTS>;
  private speed = SLOW;

  constructor(view: Node) {
    this.ui = bindParts(view, PARTS);
    const { autoBtn, accelerateBtn, pauseBtn } = this.ui;
    this.setSpeed(this.isNewStage ? SLOW : FAST);
    onClick(autoBtn, () => this.clickAutoBtn());
    onClick(accelerateBtn, () => this.clickAccelerate());
    onClick(pauseBtn, () => this.clickPauseBtn());
    this.gameContinue();
    GameEvent.addEventListener(EventString.ClosePauseUI, this.gameContinue, this);
  }

  classOver(): void {
    GameEvent.removeListenersOf(this);
  }

  run(): void {
    if (MyTS.isAutoSelect) this.ui.autoIcon.angle -= 5;
  }

  // --- Speed

  /** The speed of the player's newest main stage is always 1. */
  private get isNewStage(): boolean {
    return MyTS.battleType === BattleType.Main && MyTS.battleId === MyTS.maxLevId;
  }

  private clickAccelerate(): void {
    if (MyTS.isBattleOver) return;
    if (this.isNewStage) {
      Cue.addCue('首次挑战不能加速，通关后再来！');
      return;
    }
    this.setSpeed(this.speed === SLOW ? FAST : SLOW);
    GameEvent.dispathEvent(EventString.ResetSkeTimeScale);
  }

  private setSpeed(frameRate: number): void {
    this.speed = frameRate;
    if (MyTS.isContinue) clock.frameRate = frameRate;
    this.ui.accelerateValue.text = frameRate === SLOW ? '1' : '2';
  }

  // --- Cards

  private clickAutoBtn(): void {
    if (!MyTS.canAutoSelect()) {
      Cue.addCue('购买特权月卡，激活自动战斗！');
      return;
    }
    MyTS.isAutoSelect = !MyTS.isAutoSelect;
    Cue.addCue(MyTS.isAutoSelect ? '开启自动模式' : '关闭自动模式');
    APP.PlayerPrefsManager.SetInt('isAutoSelect', MyTS.isAutoSelect);
  }

  // --- Pause

  private clickPauseBtn(): void {
    if (MyTS.isBattleOver) return;
    if (MyTS.isContinue) this.gameStop();
    else this.gameContinue();
  }

  private gameContinue(): void {
    this.setContinue(true);
  }

  private gameStop(): void {
    this.setContinue(false);
    GameEvent.dispathEvent(EventString.ShowPauseUI);
  }

  private setContinue(isContinue: boolean): void {
    MyTS.isContinue = isContinue;
    clock.frameRate = isContinue ? this.speed : PAUSE_RATE;
    clock.isLively = isContinue;
    this.ui.continueIcon.active = !isContinue;
    this.ui.pauseIcon.active = isContinue;
    GameEvent.dispathEvent(EventString.ResetSkeTimeScale);
  }
}
