import { ANGER_PER_STRIKE, FULL_ANGER } from '../../../src/card-game/rules/fight.ts';
import { type AttackRecord, newTurn } from '../../../src/card-game/rules/report.ts';
import type { NewSkillConfig } from '../../../src/card-game/tables/cards.ts';
import {
  BuffKind,
  SkillFunction,
  type SkillTarget,
  SkillTrigger,
  SkillType,
} from '../../../src/card-game/tables/enums/fights.ts';
import { Deeds, type Event } from './deeds.ts';
import type { Field } from './field.ts';
import type { Member } from './member.ts';
import { targetsOf } from './targets.ts';

/** Steps that come before the caster's standing buffs strike. */
const PREPARES: readonly SkillFunction[] = [SkillFunction.Buff, SkillFunction.Cleanse];

/** One member's turn, from its standing buffs to what the others answer. */
export class Turn {
  readonly record: AttackRecord;
  readonly deeds: Deeds;
  /** Each instinct answers once a turn, so that two of them can't go on forever. */
  private readonly answered = new Set<string>();

  constructor(
    private readonly field: Field,
    private readonly caster: Member,
    talents: number[] = [],
  ) {
    this.record = { ...newTurn(caster.ref), talent_id: talents };
    this.deeds = new Deeds(field, caster, this.record);
  }

  act(): AttackRecord {
    const { caster, deeds } = this;
    const instincts = this.instinctsOf({ trigger: SkillTrigger.TurnBegins, member: caster });
    for (const skill of instincts) this.prepare(skill);
    deeds.suffer();
    if (caster.canAct) {
      for (const skill of instincts)
        this.perform(skill, caster, { only: (kind) => !PREPARES.includes(kind) });
      this.use(this.chooseSkill());
    }
    this.settleEvents();
    deeds.age();
    deeds.end();
    return this.record;
  }

  /** What a member does by itself before the round, if it has an instinct for it. */
  answerRound(trigger: SkillTrigger): AttackRecord | undefined {
    this.answer({ trigger, member: this.caster });
    this.settleEvents();
    this.deeds.end();
    return this.answered.size ? this.record : undefined;
  }

  private settleEvents(): void {
    // Answers add further events
    for (const event of this.deeds.events) this.answer(event);
  }

  /** The best that it can do now, and that reaches anybody. */
  private chooseSkill(): NewSkillConfig | undefined {
    const { caster, field } = this;
    const isFull = caster.anger >= FULL_ANGER && !caster.has(BuffKind.Silence);
    const combined = isFull ? caster.skill(SkillType.Combined) : undefined;
    const rage = isFull ? caster.skill(SkillType.Rage) : undefined;
    const reach = field.reachOf(caster);
    return [
      combined && this.partnerIsReady(combined) ? combined : undefined,
      rage,
      caster.skill(SkillType.Normal),
    ].find((skill) => skill?.Targets.some((whom) => targetsOf(whom, reach).length > 0));
  }

  private partnerIsReady({ CombRoles }: NewSkillConfig): boolean {
    const partner = CombRoles.find((id) => id !== this.caster.fighter.id);
    return this.field.friendsOf(this.caster).some((friend) => friend.fighter.id === partner && friend.canAct);
  }

  private use(skill: NewSkillConfig | undefined): void {
    if (!skill) return;
    const { caster, deeds } = this;
    this.record.skill_id = skill.ID;
    const isStrike = skill.Type === SkillType.Normal;
    if (!isStrike) deeds.changeAnger(caster, -FULL_ANGER);
    this.perform(skill, caster, { direct: true });
    if (isStrike && !caster.isPet) deeds.changeAnger(caster, ANGER_PER_STRIKE);
  }

  /** `direct` blows are shown while the skill plays, all others together after it. */
  private perform(
    skill: NewSkillConfig,
    by: Member,
    {
      culprit,
      direct = false,
      only = () => true,
    }: { culprit?: Member; direct?: boolean; only?: (kind: SkillFunction) => boolean },
  ): void {
    for (const { kind, measure, target } of this.stepsOf(skill, by, culprit))
      if (only(kind)) this.deeds.step(kind, measure, by, target, direct);
  }

  /** Steps for the same kind of target reach the same members, even where chance or an earlier step would choose others. */
  private *stepsOf(skill: NewSkillConfig, by: Member, culprit?: Member) {
    const reached = new Map<SkillTarget, Member[]>();
    for (const [i, [kind, ...measure]] of skill.Functions.entries()) {
      const whom: SkillTarget = skill.Targets[i]!;
      if (!reached.has(whom)) reached.set(whom, targetsOf(whom, this.field.reachOf(by, culprit)));
      for (const target of reached.get(whom)!) yield { kind: kind as SkillFunction, measure, target };
    }
  }

  /** What an instinct changes of buffs before the turn already helps against what the caster suffers. */
  private prepare(skill: NewSkillConfig): void {
    const { caster, deeds, record } = this;
    for (const { kind, measure, target } of this.stepsOf(skill, caster))
      if (kind === SkillFunction.Buff) deeds.give(caster, target, measure, record.before_action_addbuffs);
      else if (kind === SkillFunction.Cleanse)
        deeds.cleanse(caster, target, measure, record.before_action_delbuffs);
  }

  private answer(event: Event): void {
    for (const skill of this.instinctsOf(event)) this.perform(skill, event.member, event);
  }

  /** Those that the event sets off. */
  private instinctsOf({ trigger, member }: Event): NewSkillConfig[] {
    // Who dies has a last deed; all others have to be awake
    if (trigger === SkillTrigger.Dies ? member.stands : !member.canAct) return [];
    return member.skills.filter((skill) => {
      if (skill.Type !== SkillType.Instinct || skill.Trigger !== trigger) return false;
      const key = `${member.ref.order} ${member.ref.pos} ${skill.ID}`;
      if (this.answered.has(key) || this.field.random.next() * 1000 >= (skill.Chance || 1000)) return false;
      this.answered.add(key);
      return true;
    });
  }
}
