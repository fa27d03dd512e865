import { schedule, type TimerOwner, unscheduleAll } from '../../../engine/clock/scheduler.ts';
import type { Node } from '../../../engine/node/node.ts';
import { BattleAnalyse } from '../../rules/battle-analyse.ts';
import type { BattleReport } from '../../rules/report.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { type BattleFrame, BattleHud } from '../hud/battle-hud.ts';
import { BuffHandle } from '../hud/buff-handle.ts';
import { HUDHandle } from '../hud/hud-handle.ts';
import type { Actor } from '../stage/actor.ts';
import { Arena2 } from '../stage/arena.ts';
import { BattleDepthMgr } from '../stage/battle-depth-mgr.ts';
import { BIZEmiterManager, type Layer } from '../stage/emiters.ts';
import { growthOf } from '../stage/figures.ts';
import { completeReport } from './complete-report.ts';
import { Director } from './director.ts';
import { AC001 } from './opening.ts';
import { AC003 } from './round-loop.ts';

/** The nodes of the battlefield's layers. */
export type Stage = Readonly<Record<Layer | 'numbers' | 'BG', Node>>;

/** What the screen shows during a fight. The fight itself only waits for `between`. */
export interface BattleShow extends BattleFrame {
  /** Shakes the field and slows time down for a moment. 1 is the strength for a critical hit. */
  impact(strength: number): void;
  fallen(actor: Actor): void;
  /**
   * Plays stories that are due between two attacks, then calls `then`. `roundOver` is the number of a round that has
   * just ended.
   */
  between(then: () => void, roundOver?: number): void;
}

/** Replays one report, from the opening to the end. Leaving it cancels its timers. */
export class BattleHandler implements TimerOwner {
  isValid = true;
  readonly isRunning = true;

  readonly report: BattleReport;
  /** Size of fighters and effects, relative to a full field. */
  readonly growth: number;
  readonly Arena: Arena2;
  private readonly BattleDepthMgr: BattleDepthMgr;
  readonly Director: Director;
  readonly EmiterHandle: BIZEmiterManager;
  readonly BuffHandle: BuffHandle;
  readonly Hud: BattleHud;
  readonly BattleAnalyze: BattleAnalyse;
  /**
   * The card that speaks on the result screen: a random one of the player's with a voice, after a victory one that
   * survived.
   */
  readonly randomGirlID: number | null;

  constructor(
    readonly battleID: number,
    report: BattleReport,
    stage: Stage,
    private readonly show: BattleShow,
  ) {
    this.report = completeReport(report);
    this.randomGirlID = pickVoice(this.report);
    this.BattleAnalyze = new BattleAnalyse(this.report);
    this.growth = growthOf(this.report);
    this.EmiterHandle = new BIZEmiterManager(stage, this.growth);
    this.BuffHandle = new BuffHandle(this);
    this.Hud = new BattleHud(this, new HUDHandle(stage.numbers, this.growth), show);
    this.Arena = new Arena2(stage.Area, stage.BG, this.growth > 1);
    this.BattleDepthMgr = new BattleDepthMgr(stage.Area);
    this.Director = new Director(this);
    this.Director.InsertAllRounds(this.report.rounds);
    this.Arena.InitBattleArena(this, this.report);
  }

  get isWin(): boolean {
    return this.report.is_win;
  }

  play(onFinished: () => void): void {
    AC001(this, () => AC003(this, onFinished));
  }

  update(seconds: number): void {
    this.Director.UpdateTimeLine(seconds);
    this.EmiterHandle.update(seconds);
    this.BattleDepthMgr.update(seconds);
  }

  /** Calls `then` after some seconds of replay time, or at once for 0. */
  wait(seconds: number, then: () => void): void {
    if (seconds <= 0) then();
    else schedule(() => then(), this, { delay: seconds, repeat: 0 });
  }

  /** Stops the replay. Its nodes are destroyed with the screen. */
  Leave(): void {
    this.isValid = false;
    unscheduleAll(this);
    this.Director.Offline();
  }

  // --- Called by its parts

  Impact(strength: number): void {
    this.show.impact(strength);
  }

  /** Lets the screen play stories between two attacks, then calls `then`. */
  between(then: () => void, roundOver?: number): void {
    this.show.between(then, roundOver);
  }

  noteDeath(actor: Actor): void {
    this.show.fallen(actor);
  }
}

function pickVoice({ is_win, attack_members, attack_members_final }: BattleReport): number | null {
  const ours = is_win ? attack_members_final : attack_members;
  const voices = ours.filter(({ base_id }) => CharacterConfig.Get(base_id)?.CharacterVoice === 1);
  return voices[Math.floor(Math.random() * voices.length)]?.base_id ?? null;
}
