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
import type { Field } from './field.ts';
import type { Member } from './member.ts';
import { targetsOf } from './targets.ts';
import { type Event, TurnEffects } from './turn-effects.ts';

// Which skill a member uses in its turn, and what triggers others. The skills of cards are in
// `content/card-game/tables/cast.ts`, those of enemies in `enemies.ts` beside it.

/** Steps of instinct skills that run before the caster's own buffs take effect. */
const EARLY_STEPS: readonly SkillFunction[] = [SkillFunction.Buff, SkillFunction.Cleanse];

/** One member's turn, with the instinct skills that it triggers. */
export class Turn {
  readonly record: AttackRecord;
  readonly effects: TurnEffects;
  /**
   * Instinct skills that were used in this turn. Each works once, so that two of them can't trigger each other for
   * ever.
   */
  private readonly answered = new Set<string>();

  constructor(
    private readonly field: Field,
    private readonly caster: Member,
    talents: number[] = [],
  ) {
    this.record = { ...newTurn(caster.ref), talent_id: talents };
    this.effects = new TurnEffects(field, caster, this.record);
  }

  act(): AttackRecord {
    const { caster, effects: deeds } = this;
    const instincts = this.instinctsOf({ trigger: SkillTrigger.TurnBegins, member: caster });
    for (const skill of instincts) this.prepare(skill);
    deeds.suffer();
    if (caster.canAct) {
      for (const skill of instincts)
        this.perform(skill, caster, { only: (kind) => !EARLY_STEPS.includes(kind) });
      this.use(this.chooseSkill());
    }
    this.settleEvents();
    deeds.age();
    deeds.end();
    return this.record;
  }

  /** Runs a member's instinct skills for the start of a fight or round. Returns undefined if it has none. */
  answerRound(trigger: SkillTrigger): AttackRecord | undefined {
    this.answer({ trigger, member: this.caster });
    this.settleEvents();
    this.effects.end();
    return this.answered.size ? this.record : undefined;
  }

  private settleEvents(): void {
    // The loop also covers events that are added by it
    for (const event of this.effects.events) this.answer(event);
  }

  /** The member's best skill that is ready and has a target. */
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
    const { caster, effects: deeds } = this;
    this.record.skill_id = skill.ID;
    const isStrike = skill.Type === SkillType.Normal;
    if (!isStrike) deeds.changeAnger(caster, -FULL_ANGER);
    this.perform(skill, caster, { direct: true });
    if (isStrike && !caster.isPet) deeds.changeAnger(caster, ANGER_PER_STRIKE);
  }

  /** `direct` blows are shown while the skill's animation plays, all others together after it. */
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
      if (only(kind)) this.effects.step(kind, measure, by, target, direct);
  }

  /** Steps with the same kind of target hit the same members, also for random targets. */
  private *stepsOf(skill: NewSkillConfig, by: Member, culprit?: Member) {
    const reached = new Map<SkillTarget, Member[]>();
    for (const [i, [kind, ...measure]] of skill.Functions.entries()) {
      const whom: SkillTarget = skill.Targets[i]!;
      if (!reached.has(whom)) reached.set(whom, targetsOf(whom, this.field.reachOf(by, culprit)));
      for (const target of reached.get(whom)!) yield { kind: kind as SkillFunction, measure, target };
    }
  }

  /** Changes buffs by an instinct skill before the caster's own buffs take effect. */
  private prepare(skill: NewSkillConfig): void {
    const { caster, effects: deeds, record } = this;
    for (const { kind, measure, target } of this.stepsOf(skill, caster))
      if (kind === SkillFunction.Buff) deeds.give(caster, target, measure, record.before_action_addbuffs);
      else if (kind === SkillFunction.Cleanse)
        deeds.cleanse(caster, target, measure, record.before_action_delbuffs);
  }

  private answer(event: Event): void {
    for (const skill of this.instinctsOf(event)) this.perform(skill, event.member, event);
  }

  /** The member's instinct skills that an event triggers. */
  private instinctsOf({ trigger, member }: Event): NewSkillConfig[] {
    // Defeated members can only use skills that are triggered by their defeat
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
