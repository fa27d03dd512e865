import { SystemConfig } from '../../../config/legacy/SystemConfig.ts';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import type { AttackRecord, MemberRef, RoundRecord } from '../../rules/report.ts';
import { BattleMemberType } from '../../tables/enums/fights.ts';
import type { Actor } from '../stage/actor.ts';
import { hitsOf } from '../stage/effects.ts';
import type { Emiter } from '../stage/emiters.ts';
import { BIZACDriver } from '../timeline/ac-driver.ts';
import { type ActionRecord, actionKinds } from '../timeline/action.ts';
import { timelineOf } from '../timeline/timelines.ts';
import type { BattleHandler } from './battle-handler.ts';
import { SkinRules } from './skin-rules.ts';

/** Where in the report the replay is, who acts in it, and the drama that plays. */
export class Director {
  private Rounds: readonly RoundRecord[] = [];
  RoundIndex = 0;
  AttackIndex = 0;
  /** The blow of the skill that comes next, from 1 on. */
  HitIndex = 1;

  Caster: Actor | null = null;
  /** The other one of a skill that two do together. */
  Supporter: Actor | null = null;
  Targets: readonly Actor[] = [];

  /** Seconds that the next turn begins later: somebody is on the way back. */
  addTime = 0;
  readonly skins = new SkinRules();
  /** Effects by the number under which a timeline has sent them, so that it can send them on. */
  readonly DicEffectRecord = new Map<number, readonly Emiter[]>();

  private onDramaOver: (() => void) | null = null;
  private readonly Player: BIZACDriver;

  constructor(private readonly battle: BattleHandler) {
    // A drama that has no end of its own is over when it has run through
    this.Player = new BIZACDriver(
      (record) => this.Execute(record),
      () => this.ExecuteDramaOver(),
    );
  }

  // --- The report

  InsertAllRounds(rounds: readonly RoundRecord[]): void {
    this.Rounds = rounds;
  }

  /** None behind the last one. */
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

  /** To the next attack, and behind the last one to the next round. Returns the number of a round that ends with it. */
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

  // --- Who is there

  /** Both camps, without their pets. */
  GetAllActors(): Actor[] {
    const { BattleMembers } = this.battle.Arena;
    return [...BattleMembers[BattleMemberType.ATTACK], ...BattleMembers[BattleMemberType.DEFENSE]];
  }

  /** Of those who fight and of the pets. */
  ActorInAnchor(ref: MemberRef): Actor | undefined {
    return this.battle.Arena.ActorInAnchor(ref);
  }

  ResetAllRealAnger(): void {
    for (const { HeadInfo } of this.GetAllActors()) HeadInfo.ResetZeroRealAnger();
  }

  /** The greatest show what they are. */
  ShowAwakeningAnim(done: () => void): void {
    const [least = Number.POSITIVE_INFINITY] = SystemConfig.Get('ShowBattleLogo') ?? [];
    const awake = this.GetAllActors().filter(({ TalentLv }) => TalentLv >= least);
    const last = awake.pop();
    for (const actor of awake) actor.GenFullTalentEffect();
    if (last) last.GenFullTalentEffect(done);
    else done();
  }

  // --- Dramas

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

  /** Blows of the present skill: the longest of its hits. */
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
