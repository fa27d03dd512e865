/*
 * Rebuilds life, shield, anger and buffs from a battle report's own records and the buff table,
 * and notes where they contradict each other. `play` starts from the opening records and feeds in
 * each round's buffs and turns in a fixed order. The steps for hits, buffs and deaths all change
 * the same `members`, so their order decides the result. `fault` notes a problem with the current
 * `place` and lets the replay go on. State is tested after each turn, and the survivors and winner
 * once at the end.
 */
import {
  AngerType,
  type AttackRecord,
  type BattleReport,
  type BuffAddition,
  BuffEffectType,
  type BuffRemoval,
  type HitRecord,
  HitType,
  type MemberRecord,
  type MemberRef,
} from '../../../src/card-game/rules/report.ts';
import { BattleMemberType, BuffKind } from '../../../src/card-game/tables/enums/fights.ts';
import { NewBuffConfig } from '../../../src/card-game/tables/stages.ts';

interface Shown {
  ref: MemberRef;
  life: number;
  max: number;
  shield: number;
  anger: number;
  stands: boolean;
  /** Row and amount of each buff, by id. */
  buffs: Map<number, { row: number; value: number }>;
}

/**
 * Plays a report through like the replay and returns its contradictions. For example, only members who stand can act,
 * be hit or get buffs, and the survivors must match those in the report.
 */
export function checkReport(report: BattleReport): string[] {
  return new Player(report).play();
}

/**
 * One instance plays one report once, because `members`, `known` and `problems` are never reset.
 */
class Player {
  private readonly problems: string[] = [];
  private readonly members: Shown[];
  /**
   * Ids of buffs given so far, also resisted ones and those for defeated members. Nothing is taken
   * out, so `remove` can tell an invented id from a buff that is already gone.
   */
  private readonly known = new Set<number>();
  private place = '';

  constructor(private readonly report: BattleReport) {
    const { attack_members, defense_members } = report;
    this.members = [
      ...attack_members.map((record) => shown(BattleMemberType.ATTACK, record)),
      ...defense_members.map((record) => shown(BattleMemberType.DEFENSE, record)),
    ];
  }

  play(): string[] {
    const { rounds, attack_members_final, defense_members_final, is_win } = this.report;
    rounds.forEach((round, r) => {
      this.place = `before round ${r + 1}`;
      for (const addition of round.add_before_round) this.add(addition);
      for (const removal of round.del_before_round) this.remove(removal);
      if (!round.attacks.length) this.fault('nobody acts');
      round.attacks.forEach((attack, a) => {
        this.place = `round ${r + 1}, turn ${a + 1}`;
        this.attack(attack);
        // Waits for the end of the turn, since a member hit down to 0 life keeps `stands` until
        // its death is applied. If no record tells of the death, this finds it standing without
        // life.
        this.compare();
      });
      this.place = `after round ${r + 1}`;
      for (const addition of round.add_after_round) this.add(addition);
      for (const removal of round.del_after_round) this.remove(removal);
    });
    this.place = 'the end';
    this.survivors(BattleMemberType.ATTACK, attack_members_final);
    this.survivors(BattleMemberType.DEFENSE, defense_members_final);
    // Running out of rounds counts as a defeat: with two attackers and one defender left, `is_win`
    // must be false.
    if (is_win !== (attack_members_final.length > 0 && !defense_members_final.length))
      this.fault('the wrong camp has won');
    return this.problems;
  }

  private fault(text: string, ref?: MemberRef): void {
    this.problems.push(`${this.place}: ${ref ? `${ref.order}|${ref.pos} ` : ''}${text}`);
  }

  private find({ order, pos }: MemberRef): Shown | undefined {
    return this.members.find(({ ref }) => ref.order === order && ref.pos === pos);
  }

  /** Finds a member, and reports a problem if it is defeated. */
  private standing(ref: MemberRef, what: string): Shown | undefined {
    // Returns a defeated member too, so the replay continues after the fault. Only an unknown
    // place gives undefined.
    const member = this.find(ref);
    if (!member?.stands) this.fault(`${what} though it isn't standing`, ref);
    return member;
  }

  private attack(attack: AttackRecord): void {
    // Pets have places above 100 and aren't in `members`, so looking one up would report each of
    // its turns.
    const isPet = attack.attack_pos.pos > 100;
    const caster = isPet ? undefined : this.standing(attack.attack_pos, 'acts');
    for (const addition of attack.before_action_addbuffs) this.add(addition);
    for (const removal of attack.before_action_delbuffs) this.remove(removal);
    this.standingBuffs(attack);
    // Checked after the removals at the start of the turn, so a sleep that ends there doesn't
    // count. Turns without a skill are allowed.
    if (attack.skill_id && caster && this.has(caster, BuffKind.Dizzy))
      this.fault('acts in its sleep', caster.ref);

    for (const { member, type, value } of attack.angers)
      if (type === AngerType.Spent) this.standing(member, 'spends anger')!.anger -= value;
    // All direct hits land before any death is applied, because one member can be in several
    // records and would otherwise be hit while defeated.
    for (const hit of attack.attack_direct_infos) this.hit(hit, bonusOf(attack, hit));
    for (const { defense_member, is_live } of attack.attack_direct_infos)
      if (!is_live) this.die(defense_member);

    for (const hit of attack.attack_indirect_infos) this.hit(hit, 0);
    for (const addition of attack.add_buffs) {
      // Extra points recorded for this buff id are summed and become part of its amount.
      const bonus = attack.biolog_shield.reduce(
        (sum, one) => sum + (one.common_type === 1 && one.buff_id === addition.id ? one.num : 0),
        0,
      );
      // With `correct` 3, an addition that totals 0 is skipped and its id stays unknown. A value
      // of 0 with 40 extra points is still added, as 40.
      if (addition.correct !== 3 || addition.value + bonus) this.add(addition, bonus);
    }
    // Gains come after the deaths from direct hits, so members who fell to those get no anger.
    for (const { member, type, value } of attack.angers)
      if (type === AngerType.Gained && this.find(member)?.stands) this.find(member)!.anger += value;
    for (const removal of attack.del_buff) this.remove(removal);
    // Members revived in this turn skip `die` for indirect hits, as the revival below replaces
    // their life, anger, shield and buffs anyway.
    const revived = attack.revive_buffs.map(({ target }) => this.find(target));
    for (const { defense_member, is_live } of attack.attack_indirect_infos)
      if (!is_live && !revived.includes(this.find(defense_member))) this.die(defense_member);
    for (const { target, anger, value } of attack.revive_buffs)
      Object.assign(this.find(target)!, { life: value, anger, shield: 0, stands: true, buffs: new Map() });
    // These entries are applied as buffs gained, not taken off. They follow the revivals, which
    // would clear them.
    for (const control of attack.remove_controls) this.add({ ...control, is_resist: false, is_live: true });
    if (!attack.is_live && !attack.fake_die && caster?.stands) this.die(attack.attack_pos);
  }

  private standingBuffs({ buff_effects, biolog_shield, del_buff_before, ...attack }: AttackRecord): void {
    for (const { type, target, value, id } of buff_effects) {
      const member = this.standing(target, 'has a buff that strikes');
      if (!member) continue;
      // Runs before `del_buff_before` is applied, so a buff can still strike in the turn in which
      // it ends.
      if (!member.buffs.has(id)) this.fault(`suffers from buff ${id}, which it hasn't got`, target);
      // Takes only the last matching entry, unlike the sum for new buffs in `attack`.
      const bonus = biolog_shield.findLast((one) => one.common_type === 1 && one.buff_id === id)?.num ?? 0;
      if (type === BuffEffectType.Damage) hurt(member, value + bonus);
      else if (type === BuffEffectType.Heads) hurt(member, value);
      else if (type === BuffEffectType.Cure) member.life += value;
      else if (type === BuffEffectType.AngerUp) member.anger += value;
      else if (type === BuffEffectType.AngerDown) member.anger -= value;
    }
    for (const removal of del_buff_before) this.remove(removal);
    // A member with a skill in this turn isn't removed here even if its buffs used up its life.
    // Its death waits for the end of `attack`.
    const diesNow = !attack.is_live && !attack.fake_die && !attack.die_release && !attack.skill_id;
    if (buff_effects.length && diesNow) this.die(attack.attack_pos);
  }

  private hit({ defense_member, type, value }: HitRecord, bonus: number): void {
    const member = this.standing(defense_member, 'is hit');
    if (!member) return;
    // Each amount is a separate blow and gets the whole bonus: 30 and 20 with a bonus of 5 take 35
    // and 25.
    for (const amount of value)
      if (type === HitType.Damage) hurt(member, amount + bonus);
      else member.life += amount;
  }

  private add({ target, id, buff_id, value, is_resist, is_live }: BuffAddition, bonus = 0): void {
    if (this.known.has(id)) this.fault(`gets buff ${id} a second time`, target);
    // Noted before the early return, so that a later removal of a resisted buff isn't reported.
    this.known.add(id);
    const member = this.find(target);
    // The member may have been defeated earlier in the same turn
    if (!member?.stands || is_resist) return;
    member.buffs.set(id, { row: buff_id, value: value + bonus });
    if (isShield(buff_id)) member.shield += value + bonus;
    if (!is_live) this.die(target);
  }

  private remove({ id }: BuffRemoval): void {
    if (!this.known.has(id)) this.fault(`takes off buff ${id}, which nobody ever had`);
    const member = this.members.find(({ buffs }) => buffs.has(id));
    // No bearer is fine for a known id: the buff was resisted, or a death or revival cleared it.
    if (!member) return;
    member.buffs.delete(id);
    const remaining = [...member.buffs.values()].filter(({ row }) => isShield(row));
    // Caps the shield at what the remaining buffs gave. With buffs of 100 and 50 and 80 points
    // left, losing the 100 leaves 50, but losing the 50 leaves 80.
    member.shield = Math.min(
      member.shield,
      remaining.reduce((sum, { value }) => sum + value, 0),
    );
  }

  private die(ref: MemberRef): void {
    const member = this.find(ref)!;
    if (member.life > 0) this.fault(`dies with ${member.life} life`, ref);
    // Applied even after a fault. Life below 0 from a heavy blow becomes 0, while anger stays.
    Object.assign(member, { life: 0, shield: 0, stands: false, buffs: new Map() });
  }

  private has({ buffs }: Shown, kind: BuffKind): boolean {
    return [...buffs.values()].some(({ row }) => NewBuffConfig.Get(row)?.buffType === kind);
  }

  /** Checks all members after each turn. */
  private compare(): void {
    for (const member of this.members) {
      const { ref, life, max, shield, anger, stands } = member;
      if (stands && (life <= 0 || life > max)) this.fault(`stands with ${life} of ${max} life`, ref);
      if (stands && anger < 0) this.fault(`has ${anger} anger`, ref);
      // A shield buff and shield points must exist together, so a used-up shield has to lose its
      // buff within the same turn.
      if (this.has(member, BuffKind.Shield) !== shield > 0) this.fault(`has a shield of ${shield}`, ref);
    }
  }

  private survivors(order: BattleMemberType, records: readonly MemberRecord[]): void {
    const standing = this.members.filter(({ ref, stands }) => ref.order === order && stands);
    const told = records.map(({ pos, hp, anger }) => `${pos} with ${hp} life and ${anger} anger`);
    const played = standing.map(({ ref, life, anger }) => `${ref.pos} with ${life} life and ${anger} anger`);
    // Compares joined texts, so the survivors must also be listed in their starting order.
    if (told.join() !== played.join()) this.fault(`left are ${played.join()}, and not ${told.join()}`);
  }
}

const shown = (order: MemberRef['order'], { pos, hp, max_hp, anger }: MemberRecord): Shown => ({
  ref: { order, pos },
  life: hp,
  max: max_hp,
  shield: 0,
  anger,
  stands: true,
  buffs: new Map(),
});

const isShield = (row: number) => NewBuffConfig.Get(row)?.buffType === BuffKind.Shield;

/** Takes damage from the shield first, then from the life. */
function hurt(member: Shown, amount: number): void {
  // 50 damage against a shield of 30 empties the shield and takes 20 life. Life may fall below 0
  // here.
  const absorbed = Math.min(member.shield, amount);
  member.shield -= absorbed;
  member.life -= amount - absorbed;
}

/** The part of a turn's bonus damage that belongs to one blow. */
function bonusOf(
  { biolog_shield }: AttackRecord,
  { defense_member: { order, pos }, value }: HitRecord,
): number {
  // Each entry is split over the blows and rounded up: 10 over 3 blows gives 4 for each, 12 in
  // total.
  return biolog_shield.reduce(
    (sum, one) =>
      one.common_type === 2 && one.target.order === order && one.target.pos === pos
        ? sum + Math.ceil(one.num / value.length)
        : sum,
    0,
  );
}
