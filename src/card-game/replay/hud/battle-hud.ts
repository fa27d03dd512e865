import { audioManager } from '../../../ui/index.ts';
import { type BuffEffectType, CombatTag, HitType } from '../../rules/report.ts';
import { NewSkillConfig } from '../../tables/cards.ts';
import { SkillType } from '../../tables/enums/fights.ts';
import { NewBuffConfig } from '../../tables/stages.ts';
import type { BattleHandler } from '../director/battle-handler.ts';
import type { Actor } from '../stage/actor.ts';
import type { HUDHandle } from './hud-handle.ts';

/** What the frame around the battlefield shows. */
export interface BattleFrame {
  /** `round` counts from 1. */
  showRound(round: number): void;
  showSkill(caster: Actor | null, supporter: Actor | null, name: string): void;
  /** The total of a skill with several hits or targets; 0 hides it. */
  showTotal(kind: 'damage' | 'cure', amount: number): void;
  showCombo(isShown: boolean): void;
}

/** Applies damage and cures to the fighters, and shows them as numbers, words and sounds. */
export class BattleHud {
  private totalDamageNumber = 0;
  private totalCureNumber = 0;
  /** Hits of the current skill so far; null between two skills. */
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
    this.HideCombo();
  }

  ShowCombo(): void {
    this.frame.showCombo(true);
  }

  HideCombo(): void {
    this.frame.showCombo(false);
  }

  // --- Damage and cures

  /** Shows and applies a hit. `tag` marks a special one, such as a critical hit. */
  ShowHit(actor: Actor, type: HitType, tag: CombatTag | undefined, amount: number, isOther: boolean): void {
    if (tag) this.ShowCombat(actor, type, tag, amount);
    else if (type === HitType.Damage) this.ShowDamageInfo(actor, amount, isOther);
    else this.ShowCureInfo(actor, amount);
  }

  ShowDamageInfo(actor: Actor, amount: number, isOther = true): void {
    this.settle(actor, HitType.Damage, amount);
    this.numbers.ShowNormalDamage(actor, amount);
    if (isOther) audioManager.playEffect('bulletBaseHit1');
  }

  ShowCureInfo(actor: Actor, amount: number): void {
    this.settle(actor, HitType.Cure, amount);
    this.numbers.ShowNormalCure(actor, amount);
  }

  ShowCombat(actor: Actor, type: HitType, tag: CombatTag, amount: number): void {
    this.settle(actor, type, amount);
    this.numbers.ShowCombatDamage(actor, type, tag, amount);
    if (!amount) return;
    const isCritical = tag === CombatTag.Critical;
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

  /** Shows a triggered talent's name in the colour of good effects, even if it harms an enemy. */
  ShowTalentBuff(actor: Actor, buff: number): void {
    const row = NewBuffConfig.Get(buff);
    if (row) this.numbers.ShowTalent(actor, row.name);
  }

  /** Shows the name of the buff that has revived a fighter. */
  ShowRevived(actor: Actor, buff: number): void {
    this.numbers.ShowTalent(actor, NewBuffConfig.Get(buff)?.name ?? '又起来了');
  }

  ShowBuffCombat(actor: Actor, buff: number, amount: number): void {
    const row = NewBuffConfig.Get(buff);
    if (row) this.numbers.ShowBuffHud(actor, row, amount);
  }

  ShowDotBuffCombat(actor: Actor, type: BuffEffectType, buff: number, amount: number): void {
    this.numbers.ShowDotHud(actor, type, NewBuffConfig.Get(buff)?.name ?? '', amount);
  }
}
