import { SystemConfig } from '../../../config/legacy/system-config.ts';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import type { AttackRecord, MemberRef, RoundRecord } from '../../rules/report.ts';
import { BattleMemberType } from '../../tables/enums/fights.ts';
import type { Actor } from '../stage/actor.ts';
import { hitsOf } from '../stage/effect-paths.ts';
import type { Emiter } from '../stage/emiters.ts';
import { BIZACDriver } from '../timeline/ac-driver.ts';
import { type ActionRecord, actionKinds } from '../timeline/action.ts';
import { timelineOf } from '../timeline/timelines.ts';
import type { BattleHandler } from './battle-handler.ts';
import { SkinRules } from './skin-rules.ts';

/** Holds the replay's position in the report and the fighters of the current attack, and plays timelines. */
export class Director {
  private Rounds: readonly RoundRecord[] = [];
  RoundIndex = 0;
  AttackIndex = 0;
  /** The skill's next hit, from 1. */
  HitIndex = 1;

  Caster: Actor | null = null;
  /** The partner in a combined skill. */
  Supporter: Actor | null = null;
  Targets: readonly Actor[] = [];

  /** Seconds added before the next attack, for a fighter that is returning to the field. */
  addTime = 0;
  readonly skins = new SkinRules();
  /** Effects by the record id that a timeline has given them, so that later clips can move them. */
  readonly DicEffectRecord = new Map<number, readonly Emiter[]>();

  private onDramaOver: (() => void) | null = null;
  private readonly Player: BIZACDriver;

  constructor(private readonly battle: BattleHandler) {
    // A timeline without an `Action_Function_Over` ends with its last clip
    this.Player = new BIZACDriver(
      (record) => this.Execute(record),
      () => this.ExecuteDramaOver(),
    );
  }

  // --- Position in the report

  InsertAllRounds(rounds: readonly RoundRecord[]): void {
    this.Rounds = rounds;
  }

  /** Undefined after the last round. */
  GetCurrentRound(): RoundRecord | undefined {
    return this.Rounds[this.RoundIndex];
  }

  GetCurrentAttack(): AttackRecord {
    return this.GetCurrentRound()!.attacks[this.AttackIndex]!;
  }

  private get AllAttackCount(): number {
    return this.GetCurrentRound()?.attacks.length ?? 0;
  }

  get isFirstAttack(): boolean {
    return this.AttackIndex === 0;
  }

  get isLastAttack(): boolean {
    return this.AttackIndex >= this.AllAttackCount - 1;
  }

  /**
   * Goes on to the next attack, or to the next round. Returns the number of the round that has ended with it, if one
   * has.
   */
  DynamicChangeIndexInAttackContent(): number | undefined {
    this.AttackIndex++;
    const isRoundOver = this.AttackIndex >= this.AllAttackCount;
    if (isRoundOver) {
      this.AttackIndex = 0;
      this.RoundIndex++;
      EventManager.TriggerListener(EventType.OnBattleRoundChange, this.RoundIndex + 1);
    }
    this.battle.BuffHandle.CheckOnceBuff();
    return isRoundOver ? this.RoundIndex : undefined;
  }

  // --- Fighters

  /** The fighters of both camps, without pets. */
  GetAllActors(): Actor[] {
    const { BattleMembers } = this.battle.Arena;
    return [...BattleMembers[BattleMemberType.ATTACK], ...BattleMembers[BattleMemberType.DEFENSE]];
  }

  /** The fighter or pet at a place. */
  ActorInAnchor(ref: MemberRef): Actor | undefined {
    return this.battle.Arena.ActorInAnchor(ref);
  }

  ResetAllRealAnger(): void {
    for (const { HeadInfo } of this.GetAllActors()) HeadInfo.ResetZeroRealAnger();
  }

  /** Shows an effect on fighters with high talents (setting `ShowBattleLogo`) at the start of the fight. */
  ShowAwakeningAnim(done: () => void): void {
    const [least = Number.POSITIVE_INFINITY] = SystemConfig.Get('ShowBattleLogo') ?? [];
    const awake = this.GetAllActors().filter(({ TalentLv }) => TalentLv >= least);
    const last = awake.pop();
    for (const actor of awake) actor.GenFullTalentEffect();
    if (last) last.GenFullTalentEffect(done);
    else done();
  }

  // --- Timelines

  ExecuteDrama(drama: string | number, done: () => void): void {
    const timeline = timelineOf(drama, this.hits);
    if (!timeline) {
      console.error(`AC${drama} is not exist...`);
      done();
      return;
    }
    this.onDramaOver = done;
    this.Player.Execute(timeline);
  }

  /** Number of hits of the current skill. */
  get hits(): number {
    return hitsOf(this.GetCurrentRound()?.attacks[this.AttackIndex] ?? {});
  }

  ExecuteDramaOver(): void {
    const done = this.onDramaOver;
    this.onDramaOver = null;
    done?.();
  }

  Execute({ id, content }: ActionRecord): void {
    const kind = actionKinds.get(id);
    if (kind) kind.Play(this.battle, (content ?? []) as never);
    else console.error(`${id} is not exist...`);
  }

  UpdateTimeLine(seconds: number): void {
    this.Player.onUpdate(seconds);
  }

  Offline(): void {
    this.Player.Clean();
    this.onDramaOver = null;
  }
}
