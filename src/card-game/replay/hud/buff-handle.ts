import { BuffKind } from '../../tables/enums/fights.ts';
import { NewBuffConfig } from '../../tables/stages.ts';
import type { BattleHandler } from '../director/battle-handler.ts';
import type { Actor } from '../stage/actor.ts';
import type { Emiter } from '../stage/emiters.ts';

interface Held {
  actor: Actor;
  /** None for a buff that nobody knows. */
  row: NewBuffConfig | null | undefined;
  value: number;
}

/** These show for a moment only, however long their buffs last. */
const ClearEFF = ['STAR_FIRE', 'OVERLOAD'];
const MOMENT = 0.2;
/** Until somebody who was thrown off the field stands again. */
const LANDING = 0.4;

/** Buffs by the ids that the server has given them, and what of them shows over those who have them. */
export class BuffHandle {
  private readonly held = new Map<number, Held>();
  /** By fighter and name: several buffs of one name share an effect. */
  private readonly effects = new Map<Actor, Map<string, Emiter>>();

  constructor(private readonly battle: BattleHandler) {}

  GenerateBuff(actor: Actor, id: number, buff: number, value: number): void {
    if (actor.isPet || this.held.has(id)) return;
    const row = NewBuffConfig.Get(buff);
    this.held.set(id, { actor, row, value });
    if (!row) {
      console.warn(
        `[Show-Buff-Effect]Can't Find NewBuffConfig! BUFF-UniqueID|BUFF-ID<-xxxxx-> ${id}|${buff}`,
      );
      return;
    }
    this.showEffect(actor, row.Name);
    if (row.BuffIcon) actor.HeadInfo.GenerateBuffIcon(row.BuffIcon);
    if (row.buffType === BuffKind.Shield) {
      actor.HeadInfo.ShieldHP += value;
      actor.HeadInfo.UpdateShieldHP();
    } else if (row.buffType === BuffKind.Dizzy) actor.ActorBehavior.Dizzy();
    else if (row.buffType === BuffKind.KnockFly) actor.ActorBehavior.KnockFlyHide();
  }

  DeleteBuff(id: number): void {
    const buff = this.held.get(id);
    if (!buff) return;
    this.held.delete(id);
    const { actor, row } = buff;
    if (!actor.isAlived || !row) return;
    if (row.BuffIcon) actor.HeadInfo.DeleteBuffIcon(row.BuffIcon);
    if (!this.has(actor, ({ Name }) => Name === row.Name)) this.hideEffect(actor, row.Name);
    if (row.buffType === BuffKind.Shield) this.lowerShield(actor);
    else if (row.buffType === BuffKind.Dizzy) actor.ActorBehavior.Awake();
    else if (row.buffType === BuffKind.KnockFly) {
      actor.ActorBehavior.KnockFlyBack();
      this.battle.Director.addTime = LANDING;
    }
  }

  /** No more is left than the other shields have given. */
  private lowerShield(actor: Actor): void {
    const { HeadInfo } = actor;
    const shields = [...this.held.values()].filter(
      (one) => one.actor === actor && one.row?.buffType === BuffKind.Shield,
    );
    HeadInfo.ShieldHP = Math.min(
      HeadInfo.ShieldHP,
      shields.reduce((sum, { value }) => sum + value, 0),
    );
    HeadInfo.UpdateShieldHP();
  }

  private has(actor: Actor, matches: (row: NewBuffConfig) => boolean): boolean {
    return [...this.held.values()].some((one) => one.actor === actor && !!one.row && matches(one.row));
  }

  /** Whoever falls loses all, and begins anew when he is woken. */
  DeleteActorAllEffects(actor: Actor): void {
    for (const [id, one] of this.held) if (one.actor === actor) this.held.delete(id);
    for (const emiter of this.effects.get(actor)?.values() ?? []) emiter.Recycle();
    this.effects.delete(actor);
    actor.HeadInfo.DeleteBuffIcons();
  }

  // --- Effects over the head

  private showEffect(actor: Actor, name: string): void {
    if (!name || name === '0') return;
    const own = this.effects.get(actor) ?? new Map<string, Emiter>();
    this.effects.set(actor, own);
    const emiter = own.has(name) ? null : this.battle.EmiterHandle.Show(name, actor.GO);
    if (emiter) own.set(name, emiter);
  }

  private hideEffect(actor: Actor, name: string): void {
    const own = this.effects.get(actor);
    own?.get(name)?.Recycle();
    own?.delete(name);
  }

  /** With each next attack. */
  CheckOnceBuff(): void {
    for (const [actor, own] of this.effects) {
      for (const name of ClearEFF)
        if (own.has(name)) this.battle.wait(MOMENT, () => this.hideEffect(actor, name));
    }
  }
}
