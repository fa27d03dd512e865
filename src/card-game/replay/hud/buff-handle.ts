import { BuffKind } from '../../tables/enums/fights.ts';
import { NewBuffConfig } from '../../tables/stages.ts';
import type { BattleHandler } from '../director/battle-handler.ts';
import type { Actor } from '../stage/actor.ts';
import { BuffUnit } from './buff-unit.ts';

/** Effects that disappear after a moment (`MOMENT`, in seconds), even if their buff lasts longer. */
const ClearEFF = ['STAR_FIRE', 'OVERLOAD'];
const MOMENT = 0.2;

/** All active buffs, by the ids that the report gives them. */
export class BuffHandle {
  private readonly units = new Map<Actor, BuffUnit>();
  private readonly owners = new Map<number, Actor>();

  constructor(private readonly battle: BattleHandler) {}

  private GetBuffUnit(actor: Actor): BuffUnit {
    const unit = this.units.get(actor) ?? new BuffUnit(actor, this.battle.EmiterHandle);
    this.units.set(actor, unit);
    return unit;
  }

  GenerateBuff(actor: Actor, id: number, buff: number, value: number): void {
    if (actor.isPet || this.owners.has(id)) return;
    const row = NewBuffConfig.Get(buff);
    this.owners.set(id, actor);
    this.GetBuffUnit(actor).Insert(id, { row, value });
    if (!row) {
      console.warn(
        `[Show-Buff-Effect]Can't Find NewBuffConfig! BUFF-UniqueID|BUFF-ID<-xxxxx-> ${id}|${buff}`,
      );
      return;
    }
    if (row.BuffIcon) actor.HeadInfo.GenerateBuffIcon(row.BuffIcon);
    if (row.buffType === BuffKind.Shield) {
      actor.HeadInfo.ShieldHP += value;
      actor.HeadInfo.UpdateShieldHP();
    }
    actor.DealBuffBehaviour(row.buffType);
  }

  DeleteBuff(id: number): void {
    const actor = this.owners.get(id);
    if (!actor) return;
    this.owners.delete(id);
    const unit = this.GetBuffUnit(actor);
    const row = unit.Delete(id)?.row;
    if (!actor.isAlived || !row) return;
    const { HeadInfo } = actor;
    if (row.BuffIcon) HeadInfo.DeleteBuffIcon(row.BuffIcon);
    if (row.buffType === BuffKind.Shield) {
      // The shield can't be larger than what the remaining shield buffs have given
      HeadInfo.ShieldHP = Math.min(HeadInfo.ShieldHP, unit.shield);
      HeadInfo.UpdateShieldHP();
    }
    actor.DeleteBuffBehaviour(row.buffType);
  }

  /** Removes all buffs of a fighter that dies or is revived. */
  DeleteActorAllEffects(actor: Actor): void {
    for (const [id, owner] of this.owners) if (owner === actor) this.owners.delete(id);
    this.GetBuffUnit(actor).ClearAll();
    actor.HeadInfo.DeleteBuffIcons();
  }

  /** Removes the short effects. Runs after each attack. */
  CheckOnceBuff(): void {
    for (const unit of this.units.values()) {
      for (const name of ClearEFF)
        if (unit.IsHaveTheEffect(name)) this.battle.wait(MOMENT, () => unit.DeleteEffect(name));
    }
  }
}
