/*
 * Works out the attributes, skills and power of one enemy from its table row and level.
 * `InitByConfig` comes first: until then the attributes are empty, and the getters read a blank
 * row.
 */
import { finalValue, powerOf } from '../../rules/attributes.ts';
import type { Attributes } from '../../rules/card.ts';
import { enemyAttributes } from '../../rules/enemy.ts';
import { EnemyConfig } from '../../tables/stages.ts';
import { Buffed } from '../cards/buffed.ts';
import { type Skill, skillOf } from '../cards/card.ts';

/**
 * An enemy whose attributes grow with its level. `GetAttributeValue` counts attributes from 0: one less than their
 * ids.
 */
export class Enemy extends Buffed {
  readonly isEnemy = true;
  readonly baseRage = 0;
  id = 0;
  level = 1;
  cfg = new EnemyConfig();
  /** Life left from an earlier fight against the same enemy. */
  leaveHP: number | undefined;
  private attributes: Attributes = {};

  InitByConfig(id: number, level: number): this {
    Object.assign(this, { id, level });
    // An unknown id gets a blank row, so `cfg` can be read without a check.
    this.cfg = EnemyConfig.Get(id) ?? new EnemyConfig();
    // Needs the id and level set above. Whoever changes `level` later must call `InitAttribute`
    // again, since the attributes are stored.
    this.InitAttribute();
    return this;
  }

  InitAttribute(): void {
    this.attributes = enemyAttributes(this.id, this.level);
  }

  get imageID(): number {
    return this.cfg.ImageID;
  }

  get skills(): Skill[] {
    return this.cfg.Skills.map(skillOf);
  }

  GetAttributeValue(place: number): number {
    // Place 0 reads attribute 1.
    return this.attributes[place + 1]!;
  }

  GetFinalAttributeValue(place: number): number {
    return finalValue(place + 1, this.attributes);
  }

  GetCE(): number {
    return powerOf(this.attributes);
  }

  SetLeaveHP(life: number): void {
    this.leaveHP = life;
  }

  ClearLeaveHP(): void {
    this.leaveHP = undefined;
  }
}
