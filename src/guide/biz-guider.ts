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
import { hush } from './biz-guide-dialogue.ts';
import { hold } from './checks.ts';
import { shownControls } from './controls.ts';
import { operations, type Stop } from './operations.ts';
import { Pointer } from './pointer.ts';
import { Progress } from './progress.ts';
import { isOfBattle, type Step } from './steps.ts';

const BATTLE = 'BIZBattle';
/** Seconds that a battle stands still for a control that doesn't show. */
const PATIENCE = 3;
const FINISHED = 1;

/** Leads a new player by the hand: one step at a time, each when its moment has come. */
export class BIZGuider extends withView({
  // Nothing to see: it calls each frame.
  name: 'UIGuider',
  load: () => resourceManager.resPrefabCommon.loadUIGuider(),
  layer: 0,
  ui: {},
}) {
  /** The step in progress: it waits for its delay, then for its control, then for the player. */
  STEP: Step | null = null;
  /** The step's battle isn't there yet. */
  awaitBattleLoad = false;
  /** The stage of the battle that the player is in, or 0. */
  battleId = 0;
  private readonly progress = new Progress();
  private pointer: Pointer | null = null;
  private Delay = 0;
  private inPause = false;
  /** A battle has asked for this one. */
  private TriggerUnit: Step | null = null;
  /** What waits for the player. */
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

  /** After each sign-in, once the player's data is there. */
  StartUp(onStarted?: () => void): void {
    this.pointer ??= new Pointer();
    this.progress.begin();
    APP.GUI.AddOnUIShowEvent('GUIDE', () => this.lookAround());
    this.OnStartJudgment();
    onStarted?.();
  }

  /** Forgets the player. */
  override Clear(): void {
    this.drop();
    this.progress.clear();
    this.TriggerUnit = null;
    this.awaitBattleLoad = false;
    this.inPause = false;
  }

  get IsGuiding(): boolean {
    return !this.inPause && this.STEP !== null;
  }

  /** The step in progress isn't the last of its entry. */
  IsInGuiding(): boolean {
    return this.IsGuiding && this.STEP?.nextEntry !== 0;
  }

  GetStep(entry: number, id: number): Step | null {
    return this.progress.get(entry, id);
  }

  GetGuidePlayerPrefs(key: string): number {
    return APP.PlayerPrefsManager.GetInt(key, 0, true);
  }

  /** Noted once. */
  SetGuidePlayerPrefs(key: string, value: number): void {
    if (this.GetGuidePlayerPrefs(key) <= 0) APP.PlayerPrefsManager.SetInt(key, value, true);
  }

  // --- How a step begins

  /** Whoever changes what the player can do may ask for it; each view that shows does. */
  OnStartJudgment(): void {
    if (this.STEP) return;
    const isInBattle = APP.BIZ.Focus?.Name === BATTLE;
    const step = this.progress.choose((entry) => !isInBattle || isOfBattle(entry));
    if (!step) return;
    // The battle says when it is there.
    if (isOfBattle(step.entry) && step.id === 1) this.awaitBattleLoad = true;
    this.begin(step, '触发');
  }

  /** Between two steps the player may have gone anywhere: what leads from there may begin. */
  private lookAround(): void {
    if (this.STEP) return;
    this.progress.offer((entry) => !isOfBattle(entry));
    this.OnStartJudgment();
  }

  private begin(step: Step, how: string): void {
    console.log(` - ${how} - ${step.entry}|${step.id}`);
    this.STEP = step;
    this.Delay = step.delay;
    this.cover(step.mask);
    EventManager.TriggerListener(EventType.OnGuideStart, step);
  }

  private cover(isMasked: boolean): void {
    if (this.pointer) this.pointer.isMasked = isMasked;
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
    // What it leads to has opened while it waited, as after a battle.
    const over =
      this.progress.goal(step) ?? (step.overMethods.length && hold(step.overMethods) ? step : null);
    if (over) {
      this.complete(over);
      return;
    }
    const controls = shownControls(step);
    if (step.controls.length && !controls.length) {
      if (!isOfBattle(step.entry)) {
        // The player has left before it began.
        if (!hold(step.startMethods)) this.Reverse();
      } else if (this.Delay < -PATIENCE) {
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

  // --- How it ends

  private complete(step: Step): void {
    const next = this.progress.goOn(step);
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
    // Between two lines nothing flickers.
    if (next?.operation.name !== 'Dialogue') hush();
  }

  /** Lets go of the player in the middle of a step. */
  private drop(): void {
    this.cover(false);
    this.end();
  }

  /** The player has left the way: looks where he is. */
  Reverse(): void {
    this.drop();
    this.progress.offer();
    this.OnStartJudgment();
  }

  Pause(): void {
    this.inPause = true;
    this.drop();
  }

  Resume(): void {
    this.inPause = false;
  }

  // --- Battles

  private enterBattle(stageId: number): void {
    this.battleId = stageId;
    this.drop();
    this.OnStartJudgment();
  }

  /** What it had begun belongs to this battle alone. */
  private leaveBattle(): void {
    this.battleId = 0;
    this.awaitBattleLoad = false;
    this.TriggerUnit = null;
    if (this.STEP && isOfBattle(this.STEP.entry)) this.drop();
    this.progress.offer(isOfBattle);
  }

  /** Battles say so whenever it might be the moment. */
  private trigger(entry: number): void {
    const step = this.GetStep(entry, 1);
    if (!step?.isTrigger || this.progress.isFinished(entry)) return;
    if (hold(step.startMethods)) this.TriggerUnit ??= step;
  }

  /** Begins a step that waits to be asked for, unless another one runs. */
  TurnonGUIDETrigger(entry: number, id: number): void {
    const step = this.GetStep(entry, id);
    if (step?.isTrigger) this.TriggerUnit ??= step;
    else if (step) console.log(`BIZGUIDE////>该 EntryID=${entry} , StepID=${id} 引导段非触发式引导段。`);
  }

  // --- From the debug panel

  /** `isOnlyCurrent`: all entries keep their places. */
  ClearGuide(isOnlyCurrent = false): void {
    this.drop();
    if (!isOnlyCurrent) this.progress.offer();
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
