import { C2S_UpdateGuideId, S2C_SendGuideInfo } from '../codec/index.ts';
import { ROUNDING } from '../engine/clock/clock.ts';
import {
  APP,
  EventManager,
  EventType,
  hear,
  registerController,
  report,
  resourceManager,
  withView,
} from '../ui/index.ts';
import { closeDialogue } from './biz-guide-dialogue.ts';
import { allHold } from './checks.ts';
import { shownControls } from './controls.ts';
import { operations, type Stop } from './operations.ts';
import { Pointer } from './pointer.ts';
import { Progress } from './progress.ts';
import { isOfBattle, type Step } from './steps.ts';

const BATTLE = 'BIZBattle';
/** Seconds that a battle pauses for a control that doesn't appear. */
const CONTROL_TIMEOUT = 3;
const FINISHED = 1;

/**
 * The tutorial (guide): leads new players step by step. `TableGuide` (`content/tables/system/guide.ts`) says when each
 * step starts, what it asks for and when it is done. Players can't skip it. Who quits in the middle continues after the
 * next sign-in, from what he has done so far (`progress.ts`).
 */
export class BIZGuider extends withView({
  // An empty view, opened for its calls in each frame.
  name: 'UIGuider',
  load: () => resourceManager.resPrefabCommon.loadUIGuider(),
  layer: 0,
  ui: {},
}) {
  /** The running step. It waits for its delay, then for its control, then for the player. */
  STEP: Step | null = null;
  private isAwaitingBattle = false;
  /** Stage of the running battle, or 0. */
  battleId = 0;
  private readonly progress = new Progress();
  private pointer: Pointer | null = null;
  private Delay = 0;
  private inPause = false;
  /** A triggered step, which starts in the next frame. */
  private TriggerUnit: Step | null = null;
  /** Waits for the player's action; `stop` ends the wait. */
  private Operation: { stop?: Stop } | null = null;

  override OnAwake(): void {
    EventManager.AddListener(EventType.OnEnterBattle, ([stageId]) => this.enterBattle(stageId));
    EventManager.AddListener(EventType.OnBIZPassive, ([name]) => name === BATTLE && this.leaveBattle());
    EventManager.AddListener(EventType.OnTriggerGuide, ([entry]) => this.trigger(entry));
    hear(S2C_SendGuideInfo, ({ guideIds = [] }) => {
      this.progress.finished = guideIds;
    });
  }

  override OnOpen(): void {
    this.OnUpdate = (seconds) => this.update(seconds);
  }

  /** Starts the guide after each sign-in, once the player's records have arrived. */
  StartUp(onStarted?: () => void): void {
    this.pointer ??= new Pointer();
    this.progress.begin();
    APP.GUI.AddOnUIShowEvent('GUIDE', () => this.resumeFromScreen());
    this.OnStartJudgment();
    onStarted?.();
  }

  /** Forgets the player's progress, for the next sign-in. */
  override Clear(): void {
    this.abortStep();
    this.progress.clear();
    this.TriggerUnit = null;
    this.awaitBattleLoad = false;
    this.inPause = false;
  }

  /** Whether the step waits for its battle to load. */
  get awaitBattleLoad(): boolean {
    return this.isAwaitingBattle;
  }
  set awaitBattleLoad(isAwaited: boolean) {
    if (isAwaited === this.isAwaitingBattle) return;
    this.isAwaitingBattle = isAwaited;
    if (this.STEP) this.cover(this.STEP.mask);
  }

  get IsGuiding(): boolean {
    return !this.inPause && this.STEP !== null;
  }

  /** Whether a step is running that isn't the last of its entry. */
  IsInGuiding(): boolean {
    return this.IsGuiding && this.STEP?.nextEntry !== 0;
  }

  GetStep(entry: number, id: number): Step | null {
    return this.progress.get(entry, id);
  }

  GetGuidePlayerPrefs(key: string): number {
    return APP.PlayerPrefsManager.GetInt(key, 0, true);
  }

  /** Stores a value only once. */
  SetGuidePlayerPrefs(key: string, value: number): void {
    if (this.GetGuidePlayerPrefs(key) <= 0) APP.PlayerPrefsManager.SetInt(key, value, true);
  }

  // --- Starting a step

  /**
   * Starts the next step whose conditions hold. Call it after anything that may fulfil one; every opened view does. After
   * a sign-in, lessons outside battles wait for the won stages: the first one leads to their chests.
   */
  OnStartJudgment(): void {
    if (this.STEP) return;
    const isInBattle = APP.BIZ.Focus?.Name === BATTLE;
    const isHomeReady = !isInBattle && APP.DATA.Stage.knowsClears;
    const step = this.progress.choose((entry) => isHomeReady || isOfBattle(entry));
    if (!step) return;
    // `OnEnterBattle` follows once the battle has loaded.
    if (isOfBattle(step.entry) && step.id === 1) this.awaitBattleLoad = true;
    this.begin(step, '触发');
  }

  /** Looks for a step from the current screen on: between two steps the player may have gone anywhere. */
  private resumeFromScreen(): void {
    if (this.STEP) return;
    this.progress.resume((entry) => !isOfBattle(entry));
    this.OnStartJudgment();
  }

  private begin(step: Step, how: string): void {
    console.log(` - ${how} - ${step.entry}|${step.id}`);
    this.STEP = step;
    this.Delay = step.delay;
    this.cover(step.mask);
    EventManager.TriggerListener(EventType.OnGuideStart, step);
  }

  /** Shows or hides the mask. Until the battle has loaded, it would only darken the loading screen. */
  private cover(isMasked: boolean): void {
    if (this.pointer) this.pointer.isMasked = isMasked && !this.awaitBattleLoad;
  }

  private update(seconds: number): void {
    const { TriggerUnit } = this;
    this.TriggerUnit = null;
    if (TriggerUnit && !this.STEP) this.begin(TriggerUnit, 'Trigger触发');
    if (this.inPause || this.awaitBattleLoad || !this.STEP) return;
    this.Delay -= seconds;
    if (this.pointer?.isLost) this.Reverse();
    else if (this.Operation) this.pointer?.follow();
    else if (this.Delay <= ROUNDING) this.run(this.STEP);
  }

  private run(step: Step): void {
    // The player may have reached the step's goal during the wait, for example after a battle.
    const over =
      this.progress.finishedElsewhere(step) ??
      (step.overMethods.length && allHold(step.overMethods) ? step : null);
    if (over) {
      this.complete(over);
      return;
    }
    const controls = shownControls(step);
    if (step.controls.length && !controls.length) {
      if (!isOfBattle(step.entry)) {
        // The player went elsewhere before the step began.
        if (!allHold(step.startMethods)) this.Reverse();
      } else if (this.Delay < -CONTROL_TIMEOUT) {
        this.complete(step);
      }
      return;
    }
    if (controls[0]) this.pointer?.pointAt(controls[0], step);
    const operation: { stop?: Stop } = {};
    const ifRunning = (then: () => void) => () => {
      if (this.Operation === operation) then();
    };
    this.Operation = operation;
    const done = ifRunning(() => this.complete(step));
    const lost = ifRunning(() => this.Reverse());
    const stop = operations[step.operation.name]!({ step, controls, done, lost });
    if (this.Operation === operation) operation.stop = stop;
    else stop();
  }

  // --- Ending a step

  private complete(step: Step): void {
    const next = this.progress.advance(step);
    if (!next) {
      report(C2S_UpdateGuideId, { guide_id: step.entry, tp: FINISHED });
    }
    this.cover(step.maskAfter);
    this.end(next);
    this.OnStartJudgment();
  }

  private end(next: Step | null = null): void {
    const { Operation } = this;
    this.STEP = null;
    this.Operation = null;
    this.pointer?.hide();
    Operation?.stop?.();
    // Keeps the dialogue open between two lines, to avoid flickering.
    if (next?.operation.name !== 'Dialogue') closeDialogue();
  }

  /** Aborts the running step. */
  private abortStep(): void {
    this.cover(false);
    this.end();
  }

  /** Aborts the step, and continues from what the player has done so far. */
  Reverse(): void {
    this.abortStep();
    this.progress.resume();
    this.OnStartJudgment();
  }

  // --- Battles

  private enterBattle(stageId: number): void {
    this.battleId = stageId;
    this.abortStep();
    this.OnStartJudgment();
  }

  /** Steps of a battle end with it. */
  private leaveBattle(): void {
    this.battleId = 0;
    this.TriggerUnit = null;
    if (this.STEP && isOfBattle(this.STEP.entry)) this.abortStep();
    this.awaitBattleLoad = false;
    this.progress.resume(isOfBattle);
  }

  /** Battles call this whenever a triggered step might fit. */
  private trigger(entry: number): void {
    const step = this.GetStep(entry, 1);
    if (!step?.isTrigger || this.progress.isFinished(entry)) return;
    if (allHold(step.startMethods)) this.TriggerUnit ??= step;
  }

  // --- For the debug panel

  /** `isOnlyCurrent`: ends only the running step, and keeps the progress of all entries. */
  ClearGuide(isOnlyCurrent = false): void {
    this.abortStep();
    if (!isOnlyCurrent) this.progress.resume();
    console.log(`已清除${isOnlyCurrent ? '当前' : ''}引导`);
  }

  ClearGuideRecord(): void {
    this.progress.forget();
    this.ClearGuide();
    console.log('已清除引导记录');
  }

  GuideDebug(entry: number): void {
    this.ClearGuide();
    const step = this.GetStep(entry, 1);
    if (!step) {
      console.error(`没有找到引导: ${entry}`);
      return;
    }
    this.progress.forget(entry);
    this.begin(step, 'DEBUG');
  }

  // Not called in this client

  Pause(): void {
    this.inPause = true;
    this.abortStep();
  }

  Resume(): void {
    this.inPause = false;
  }

  /** Starts a triggered step, unless another one is running. */
  TurnonGUIDETrigger(entry: number, id: number): void {
    const step = this.GetStep(entry, id);
    if (step?.isTrigger) this.TriggerUnit ??= step;
    else if (step) console.log(`BIZGUIDE////>该 EntryID=${entry} , StepID=${id} 引导段非触发式引导段。`);
  }
}

registerController('BIZGuider', BIZGuider);

declare module '../core/screens.ts' {
  interface Screens {
    BIZGuider: BIZGuider;
  }
}

declare module '../core/app.ts' {
  interface Guide extends BIZGuider {}
}

declare module '../core/events/event-values.ts' {
  interface EventValues {
    OnGuideStart: [step: Step];
  }
}
