import { audioManager } from '../../../ui/index.ts';
import { BuffEffectType, CombatTag, HitType } from '../../rules/report.ts';
import { NewSkillConfig } from '../../tables/cards.ts';
import { SkillType } from '../../tables/enums/fights.ts';
import { CombatHUD, NewBuffConfig } from '../../tables/stages.ts';
import type { BattleHandler } from '../director/battle-handler.ts';
import type { Actor } from '../stage/actor.ts';
import type { HUDHandle, HudKind } from './hud-handle.ts';

/** What the screen around the field shows. */
export interface BattleFrame {
  /** From 1 on. */
  showRound(round: number): void;
  showSkill(caster: Actor | null, supporter: Actor | null, name: string): void;
  /** Of a skill with several blows or targets; 0 takes it away. */
  showTotal(kind: 'damage' | 'cure', amount: number): void;
  showCombo(isShown: boolean): void;
}

/** Tells in numbers, words and sounds what happens to whom, and takes it off their lives. */
export class BattleHud {
  private totalDamageNumber = 0;
  private totalCureNumber = 0;
  /** Of the skill that plays; none while nobody uses one. */
  private blows: number | null = null;
  private round = 0;

  constructor(
    private readonly battle: BattleHandler,
    private readonly numbers: HUDHandle,
    private readonly frame: BattleFrame,
  ) {}

  SetRoundShowNumber(round: number): void {
    if (round === this.round) return;
    this.round = round;
    this.frame.showRound(round);
  }

  BeginSkill(skill: number): void {
    this.totalDamageNumber = this.totalCureNumber = this.blows = 0;
    const { Caster, Supporter } = this.battle.Director;
    const row = NewSkillConfig.Get(skill);
    if (row && row.Type !== SkillType.Normal) this.frame.showSkill(Caster, Supporter, row.name);
  }

  EndSkill(): void {
    this.blows = null;
    this.frame.showTotal('damage', 0);
    this.frame.showCombo(false);
  }

  ShowCombo(isShown: boolean): void {
    this.frame.showCombo(isShown);
  }

  // --- Blows and cures

  ShowDamageInfo(actor: Actor, amount: number, isOther = true): void {
    this.settle(actor, HitType.Damage, amount);
    this.write('damage', actor, `-${Math.max(1, amount)}`);
    if (isOther) audioManager.playEffect('bulletBaseHit1');
  }

  ShowCureInfo(actor: Actor, amount: number): void {
    this.settle(actor, HitType.Cure, amount);
    if (amount > 0) this.write('cure', actor, `+${amount}`);
  }

  /** With a word for what was special about it. */
  ShowCombat(actor: Actor, type: HitType, tag: CombatTag, amount: number): void {
    this.settle(actor, type, amount);
    const row = CombatHUD.Get(type, tag);
    const isCritical = tag === CombatTag.Critical;
    const word = row?.HudName ?? '';
    if (!amount) {
      this.write('bad', actor, word);
      return;
    }
    if (type === HitType.Cure) this.write('cure', actor, `+${amount}`, word);
    else this.write(isCritical ? 'critical' : 'damage', actor, `${isCritical ? '' : '-'}${amount}`, word);
    if (isCritical && type === HitType.Damage) this.battle.Impact(1);
    audioManager.playEffect(isCritical ? 'bulletBaseHit2' : 'bulletBaseHit1');
  }

  private settle(actor: Actor, type: HitType, amount: number): void {
    if (type === HitType.Damage) {
      actor.TriggerDamage(amount);
      this.totalDamageNumber += amount;
    } else {
      actor.HeadInfo.CurrentHP += amount;
      this.totalCureNumber += amount;
    }
    actor.UpdateHP();
    if (this.blows === null || ++this.blows < 2) return;
    const isCure = this.totalCureNumber > this.totalDamageNumber;
    this.frame.showTotal(isCure ? 'cure' : 'damage', isCure ? this.totalCureNumber : this.totalDamageNumber);
  }

  // --- Buffs

  ShowTalentBuff(actor: Actor, buff: number): void {
    const name = NewBuffConfig.Get(buff)?.name;
    if (name) this.write('good', actor, name);
  }

  ShowBuffCombat(actor: Actor, buff: number, _amount: number): void {
    const row = NewBuffConfig.Get(buff);
    if (row) this.write(row.IsHarm ? 'bad' : 'good', actor, row.name);
  }

  ShowResisted(actor: Actor): void {
    this.write('bad', actor, '没中招');
  }

  ShowDotBuffCombat(actor: Actor, type: BuffEffectType, buff: number, amount: number): void {
    const name = NewBuffConfig.Get(buff)?.name ?? '';
    if (type === BuffEffectType.Damage) this.write('lasting', actor, `-${Math.max(1, amount)}`, name);
    else if (type === BuffEffectType.Cure) this.write('cure', actor, `+${amount}`, name);
    else this.write(type === BuffEffectType.AngerUp ? 'good' : 'bad', actor, name);
  }

  private write(kind: HudKind, actor: Actor, text: string, tag = ''): void {
    const { x, y } = actor.Bone('头顶');
    if (text) this.numbers.Show(kind, actor, { x, y: y - 40 }, text, tag);
  }
}
