import {
  ANGER_PER_KILL,
  type Blow,
  cureBlow,
  damageBlow,
  SHIELD_BONUS,
} from '../../../src/card-game/rules/fight.ts';
import {
  AngerType,
  type AttackRecord,
  type BuffAddition,
  BuffEffectType,
  type BuffRemoval,
  CombatTag,
  HitType,
} from '../../../src/card-game/rules/report.ts';
import { BuffKind, SkillFunction, SkillTrigger } from '../../../src/card-game/tables/enums/fights.ts';
import { NewBuffConfig } from '../../../src/card-game/tables/stages.ts';
import { added, type Field } from './field.ts';
import { type Buff, HURTS, isControl, type Member } from './member.ts';

// What strikes, cures and buffs do. Damage formula: `src/card-game/rules/fight.ts`; buffs:
// `content/card-game/tables/buffs.ts`.

/** Something that can trigger instinct skills. */
export interface Event {
  trigger: SkillTrigger;
  member: Member;
  culprit?: Member;
}

/**
 * Applies one turn to the members and records it. The replay shows the skill's blows first, then all others, new
 * buffs, and revivals last. So shields and lives given in a turn only count after it.
 */
export class TurnEffects {
  readonly events: Event[] = [];
  /** The buff that gives the caster another turn. */
  again = 0;
  private readonly fresh = new Set<Buff>();
  private readonly atEnd: (() => void)[] = [];

  constructor(
    private readonly field: Field,
    private readonly caster: Member,
    private readonly record: AttackRecord,
  ) {}

  /** `direct` blows are shown while the skill's animation plays, all others together after it. */
  step(kind: SkillFunction, measure: readonly number[], by: Member, target: Member, direct: boolean): void {
    if (kind === SkillFunction.Revive) this.revive(by, target, measure);
    if (!target.stands) return;
    const [first = 0, second = 1] = measure;
    if (kind === SkillFunction.Damage) this.strike(by, target, first / 1000, second, direct);
    else if (kind === SkillFunction.Cure) this.cure(by, target, first / 1000, direct);
    else if (kind === SkillFunction.Buff) this.give(by, target, measure, this.record.add_buffs);
    else if (kind === SkillFunction.Anger) this.changeAnger(target, first);
    else if (kind === SkillFunction.Cleanse) this.cleanse(by, target, measure);
    else if (kind === SkillFunction.Dispel) this.dispel(target, first);
  }

  end(): void {
    for (const settle of this.atEnd) settle();
    this.record.is_live = this.caster.stands;
  }

  // --- Steps of skills

  private strike(by: Member, target: Member, rate: number, blows: number, direct: boolean): void {
    const { amount, tag } = damageBlow(by, target, rate, this.field);
    // A second direct blow on the same target is shown after the skill, as one number
    const isShown = direct && !this.isHitDirectly(target);
    if (!isShown && !amount) return;
    const count = isShown ? blows : 1;
    const each = amount && Math.max(1, Math.round(amount / count));
    const bonus = isShown && amount ? Math.floor((by.shield * SHIELD_BONUS) / count) : 0;
    const due = (each + bonus) * count;
    const { shield } = target;
    const dealt = this.hurt(target, due, this.record.del_buff);
    const told =
      tag ?? (shield && dealt ? { id: CombatTag.Shielded, value: Math.min(shield, dealt) } : undefined);
    if (bonus && dealt === due)
      this.record.biolog_shield.push({ common_type: 2, target: target.ref, num: bonus * count });
    (isShown ? this.record.attack_direct_infos : this.record.attack_indirect_infos).push({
      defense_member: target.ref,
      type: HitType.Damage,
      value: dealt === due ? Array(count).fill(each) : split(dealt, count),
      hurt_infos: isShown && told ? [told] : [],
      is_live: target.stands,
    });
    if (amount) this.noteHit(target, by);
  }

  private isHitDirectly(target: Member): boolean {
    return this.record.attack_direct_infos.some(({ defense_member }) => defense_member === target.ref);
  }

  /** Takes life and returns the damage dealt. The last-breath buff leaves one point of life. */
  private hurt(target: Member, due: number, removals: BuffRemoval[]): number {
    const breath = target.buffs.find(({ row }) => row.buffType === BuffKind.LastBreath);
    const isSaved = breath !== undefined && due >= target.life + target.shield;
    const dealt = isSaved ? target.life + target.shield - 1 : due;
    const absorbed = Math.min(target.shield, dealt);
    target.shield -= absorbed;
    target.life = Math.max(0, target.life - (dealt - absorbed));
    if (isSaved) this.takeOff(target, breath, removals);
    if (!target.shield)
      for (const buff of target.buffs.filter(({ row }) => row.buffType === BuffKind.Shield))
        this.takeOff(target, buff, removals);
    return dealt;
  }

  private noteHit(target: Member, by: Member): void {
    // Pets can't be attacked
    const culprit = by.isPet ? undefined : by;
    if (!target.stands) {
      this.noteDeath(target, culprit);
      return;
    }
    this.events.push({ trigger: SkillTrigger.IsHit, member: target, culprit });
    if (target.wasHalved || target.life > target.maxLife / 2) return;
    target.wasHalved = true;
    this.events.push({ trigger: SkillTrigger.HalfLife, member: target, culprit });
  }

  private noteDeath(target: Member, culprit?: Member): void {
    // The replay drops a defeated member's buffs by itself
    for (const buff of [...target.buffs]) target.lose(buff);
    if (!target.wasRevived) this.field.fallen.push(target);
    this.events.push({ trigger: SkillTrigger.Dies, member: target, culprit });
    for (const member of this.field.friendsOf(target))
      this.events.push({ trigger: SkillTrigger.FriendDies, member, culprit });
    if (!culprit?.stands) return;
    this.changeAnger(culprit, ANGER_PER_KILL);
    this.events.push({ trigger: SkillTrigger.HasKilled, member: culprit, culprit: target });
  }

  private cure(by: Member, target: Member, rate: number, direct: boolean): void {
    const blow: Blow = cureBlow(by, target, rate, this.field.random);
    const amount = Math.min(Math.round(blow.amount), target.maxLife - target.life);
    const isShown = direct && !this.isHitDirectly(target);
    if (!isShown && !amount) return;
    target.life += amount;
    (isShown ? this.record.attack_direct_infos : this.record.attack_indirect_infos).push({
      defense_member: target.ref,
      type: HitType.Cure,
      value: amount ? [amount] : [],
      hurt_infos: isShown && amount && blow.tag ? [blow.tag] : [],
      is_live: true,
    });
  }

  give(by: Member, target: Member, measure: readonly number[], additions: BuffAddition[]): void {
    const [id = 0, , , chance] = measure;
    const row = NewBuffConfig.Get(id);
    if (row?.buffType === BuffKind.ExtraAttack && target === this.caster) this.again = id;
    const buff = this.field.makeBuff(by, target, measure);
    if (!buff || buff.row.buffType === BuffKind.ExtraAttack) return;
    const addition = added(target, buff);
    additions.push(addition);
    const isSpared =
      isControl(buff.row) && (target.isRested || target.buffs.some(({ row }) => isControl(row)));
    if (isSpared || !this.mayLeave(buff, target) || this.field.random.next() * 1000 >= (chance || 1000)) {
      addition.is_resist = true;
      return;
    }
    this.putOn(target, buff, additions !== this.record.add_buffs);
    this.growBehindShield(by, buff);
  }

  /** Whether a member can be thrown off the field. One of each side must stay as a target. */
  private mayLeave({ row }: Buff, target: Member): boolean {
    return (
      row.buffType !== BuffKind.KnockFly || this.field.friendsOf(target).some((friend) => friend !== target)
    );
  }

  private putOn(target: Member, buff: Buff, atOnce = false): void {
    this.fresh.add(buff);
    if (atOnce || buff.row.buffType !== BuffKind.Shield) target.gain(buff);
    else this.atEnd.push(() => target.stands && target.gain(buff));
  }

  private growBehindShield(by: Member, buff: Buff): void {
    const num = HURTS.includes(buff.row.buffType) ? Math.floor(by.shield * SHIELD_BONUS) : 0;
    if (!num) return;
    buff.value += num;
    this.record.biolog_shield.push({ common_type: 1, buff_id: buff.id, num });
  }

  changeAnger(target: Member, change: number): void {
    const value = Math.abs(Math.max(change, -target.anger));
    if (!value) return;
    target.anger += change < 0 ? -value : value;
    this.record.angers.push({
      member: target.ref,
      type: change < 0 ? AngerType.Spent : AngerType.Gained,
      value,
    });
  }

  /** Revives a member, at most once a fight: two members could revive each other for ever. */
  private revive(by: Member, target: Member, [life = 0, anger = 0, buff_id = 0]: readonly number[]): void {
    const { fallen } = this.field;
    if (!fallen.includes(target)) return;
    target.wasRevived = true;
    fallen.splice(fallen.indexOf(target), 1);
    const value = Math.max(1, Math.round((target.maxLife * life) / 1000));
    this.record.revive_buffs.push({ target: target.ref, origin: by.ref, anger, value, buff_id });
    this.atEnd.push(() => Object.assign(target, { life: value, anger, isRested: false }));
  }

  /** Removes up to `count` harmful buffs. `given` is a buff that the member gets instead. */
  cleanse(
    by: Member,
    target: Member,
    [count = 0, ...given]: readonly number[],
    removals = this.record.del_buff,
  ): void {
    const bad = target.buffs.filter(({ row }) => row.IsHarm).slice(0, count);
    for (const buff of bad) this.takeOff(target, buff, removals);
    const buff = bad.length ? this.field.makeBuff(by, target, given) : undefined;
    if (!buff) return;
    this.putOn(target, buff);
    const { id, buff_id, value } = added(target, buff);
    this.record.remove_controls.push({ target: target.ref, origin: by.ref, id, buff_id, value });
  }

  /** Removes good buffs. Shields can't be removed, only broken. */
  private dispel(target: Member, count: number): void {
    const good = target.buffs.filter(({ row }) => !row.IsHarm && row.buffType !== BuffKind.Shield);
    for (const buff of good.slice(0, count)) this.takeOff(target, buff);
  }

  private takeOff(target: Member, buff: Buff, removals = this.record.del_buff): void {
    target.lose(buff);
    removals.push({ id: buff.id });
  }

  // --- The caster's buffs at the start of a turn

  /** Applies the caster's own buffs before its skill. The coin buff comes last. */
  suffer(): void {
    const { caster, record } = this;
    const isCoin = ({ row }: Buff) => row.buffType === BuffKind.Coin;
    const coin = caster.buffs.find(isCoin);
    for (const buff of [...caster.buffs.filter((buff) => !isCoin(buff)), ...(coin ? [coin] : [])]) {
      const effect = caster.stands && this.effectOf(buff);
      if (!effect) continue;
      const [type, value] = effect;
      record.buff_effects.push({ type, target: caster.ref, value, buff_id: buff.row.BuffID, id: buff.id });
    }
    if (caster.stands) return;
    this.noteDeath(caster);
    record.die_release = caster.skills.some((skill) => skill.Trigger === SkillTrigger.Dies) ? 1 : 0;
  }

  private effectOf({ row: { buffType }, value }: Buff): [BuffEffectType, number] | undefined {
    const { caster, record } = this;
    const hurt = () => this.hurt(caster, value, record.del_buff_before);
    if (HURTS.includes(buffType)) return [BuffEffectType.Damage, hurt()];
    if (buffType === BuffKind.Coin)
      return this.field.random.next() < 0.5 ? [BuffEffectType.Heads, hurt()] : [BuffEffectType.Tails, 0];
    if (buffType === BuffKind.Regrow) {
      const cured = Math.min(value, caster.maxLife - caster.life);
      caster.life += cured;
      return cured ? [BuffEffectType.Cure, cured] : undefined;
    }
    if (buffType === BuffKind.Anger) {
      const change = Math.max(value, -caster.anger);
      caster.anger += change;
      return change
        ? [change > 0 ? BuffEffectType.AngerUp : BuffEffectType.AngerDown, Math.abs(change)]
        : undefined;
    }
    return undefined;
  }

  /** Buffs end after a number of their bearer's turns. Members who were thrown off the field return after the round. */
  age(): void {
    const { caster } = this;
    caster.isRested = false;
    for (const buff of [...caster.buffs]) {
      if (this.fresh.has(buff) || buff.row.buffType === BuffKind.KnockFly) continue;
      if (--buff.left <= 0) this.takeOff(caster, buff);
    }
  }
}

/** Divides an amount into whole parts. The last part gets the rest. */
function split(amount: number, parts: number): number[] {
  const each = Math.floor(amount / parts);
  return Array.from({ length: parts }, (_, i) => (i < parts - 1 ? each : amount - each * (parts - 1)));
}
