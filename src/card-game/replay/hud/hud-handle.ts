import type { Node } from '../../../ui/index.ts';
import { BuffEffectType, CombatTag, HitType } from '../../rules/report.ts';
import { CombatHUD, type NewBuffConfig } from '../../tables/stages.ts';
import type { Actor } from '../stage/actor.ts';
import { HudDriver, type HudKind } from './hud-driver.ts';

/** From the middle of a fighter. Names of buffs stay longer and several at a time: they stand between two fighters. */
const ASIDE = 78;
const BETWEEN = 114;
const NAMES: readonly HudKind[] = ['good', 'bad', 'amount'];
const UP = 24;

/** What shows beside a fighter for each thing that can happen to him. Whoever is hit loses at least 1. */
export class HUDHandle {
  private readonly driver: HudDriver;

  constructor(parent: Node) {
    this.driver = new HudDriver(parent);
  }

  ShowNormalDamage(actor: Actor, value: number): void {
    this.jump('damage', actor, `-${Math.max(1, value)}`);
  }

  ShowNormalCure(actor: Actor, value: number): void {
    if (value > 0) this.jump('cure', actor, `+${value}`);
  }

  /** With a word for what was special about it, or that word alone. */
  ShowCombatDamage(actor: Actor, type: HitType, tag: CombatTag, value: number): void {
    const word = CombatHUD.Get(type, tag)?.HudName ?? '';
    if (!value) this.jump('bad', actor, word);
    else if (type === HitType.Cure) this.jump('cure', actor, `+${value}`, word);
    else if (tag === CombatTag.Critical) this.jump('critical', actor, String(value), word);
    else this.jump('damage', actor, `-${value}`, word);
  }

  ShowTalent(actor: Actor, name: string): void {
    this.jump('good', actor, name);
  }

  /** With how much it is, where that can be counted. */
  ShowBuffHud(actor: Actor, { IsHarm, name, BuffFont }: NewBuffConfig, value: number): void {
    if (value && BuffFont && BuffFont !== '0') this.jump('amount', actor, `+${value}`, name);
    else this.jump(IsHarm ? 'bad' : 'good', actor, name);
  }

  ShowDotHud(actor: Actor, type: BuffEffectType, name: string, value: number): void {
    if (type === BuffEffectType.Damage) this.jump('lasting', actor, `-${Math.max(1, value)}`, name);
    else if (type === BuffEffectType.Cure) this.jump('cure', actor, `+${value}`, name);
    else this.jump('amount', actor, `${type === BuffEffectType.AngerUp ? '+' : '-'}${value}`, name);
  }

  ShowResisted(actor: Actor): void {
    this.jump('bad', actor, '没中招');
  }

  private jump(kind: HudKind, actor: Actor, text: string, tag = ''): void {
    const { x, y } = actor.Bone('脚底');
    // Not before his face, and not where whoever strikes him stands
    const side = x > 0 ? 1 : -1;
    const aside = side * (NAMES.includes(kind) ? BETWEEN : ASIDE);
    if (text) this.driver.Jump(kind, actor, { x: x + aside, y: y + UP }, text, tag);
  }
}
