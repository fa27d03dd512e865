import type { Node } from '../../../ui/index.ts';
import { BuffEffectType, CombatTag, HitType } from '../../rules/report.ts';
import { CombatHUD, type NewBuffConfig } from '../../tables/stages.ts';
import type { Actor } from '../stage/actor.ts';
import { HudDriver, type HudKind } from './damage-numbers.ts';

/** Distance of labels from a fighter's middle. Names of buffs are wider and stand between two fighters. */
const NUMBER_DISTANCE = 78;
const NAME_DISTANCE = 114;
const NAME_KINDS: readonly HudKind[] = ['good', 'bad', 'amount'];
const LABEL_HEIGHT = 24;

/** Chooses the floating label for each event in a fight. Damage shows as at least 1. */
export class HUDHandle {
  private readonly driver: HudDriver;

  /** `growth` is the size of fighters, relative to a full field. */
  constructor(
    parent: Node,
    private readonly growth: number,
  ) {
    this.driver = new HudDriver(parent);
  }

  ShowNormalDamage(actor: Actor, value: number): void {
    this.jump('damage', actor, `-${Math.max(1, value)}`);
  }

  ShowNormalCure(actor: Actor, value: number): void {
    if (value > 0) this.jump('cure', actor, `+${value}`);
  }

  /** A hit with a tag, such as a critical or a blocked one. Without damage, only the tag's word shows. */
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

  /** The name of a buff, with its amount if it has one. */
  ShowBuffHud(actor: Actor, { IsHarm, name, BuffFont }: NewBuffConfig, value: number): void {
    if (value && BuffFont && BuffFont !== '0') this.jump('amount', actor, `+${value}`, name);
    else this.jump(IsHarm ? 'bad' : 'good', actor, name);
  }

  ShowDotHud(actor: Actor, type: BuffEffectType, name: string, value: number): void {
    if (type === BuffEffectType.Damage) this.jump('lasting', actor, `-${Math.max(1, value)}`, name);
    else if (type === BuffEffectType.Cure) this.jump('cure', actor, `+${value}`, name);
    else this.jump('amount', actor, `${type === BuffEffectType.AngerUp ? '+' : '-'}${value}`, name);
  }

  private jump(kind: HudKind, actor: Actor, text: string, tag = ''): void {
    const { x, y } = actor.Bone('脚底');
    // Beside the fighter, towards the screen's edge, so that it covers neither its face nor an attacker
    const side = x > 0 ? 1 : -1;
    const aside = side * this.growth * (NAME_KINDS.includes(kind) ? NAME_DISTANCE : NUMBER_DISTANCE);
    if (text) this.driver.Jump(kind, actor, { x: x + aside, y: y + LABEL_HEIGHT }, text, tag);
  }
}
