import { SystemConfig, settingOf } from '../../../config/legacy/system-config.ts';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import type { Color } from '../../../engine/look/color.ts';
import type { Point } from '../../../engine/node/matrix.ts';
import type { Node } from '../../../engine/node/node.ts';
import { word } from '../../ground/words.ts';
import type { MemberRecord, MemberRef, PetRecord } from '../../rules/report.ts';
import { BuffKind } from '../../tables/enums/fights.ts';
import type { StageConfig } from '../../tables/stages.ts';
import type { BattleHandler } from '../director/battle-handler.ts';
import { ExcutionTimeSpacingTime } from '../director/step-delays.ts';
import { HeadInfo } from '../hud/head-info.ts';
import type { AnchorKey } from '../timeline/params.ts';
import { ActorBehavior } from './actor-behavior.ts';
import type { Emiter } from './emiters.ts';
import { FIGURE, GetActorPrefabShownNames, haloColorOf } from './figures.ts';
import type { Anchor } from './formation.ts';
import { makeNode } from './prefabs.ts';

/** Points of a fighter's body, as shares of its width and height. Names ending in 一 are the same points. */
const POINTS: Partial<Record<AnchorKey, readonly [across: number, up: number]>> = {
  武器: [0.35, 0.45],
  武器一: [0.35, 0.45],
  左手: [-0.35, 0.4],
  左手一: [-0.35, 0.4],
  右手: [0.35, 0.4],
  右手一: [0.35, 0.4],
  头顶: [0, 1],
  头顶一: [0, 1],
  身体: [0, 0.48],
  身体一: [0, 0.48],
};

/** Scale of a large fighter's bar, and its distance from his head. */
const LARGE_BAR = 1.25;
const BAR_DISTANCE = 30;

/** Seconds that the effect of high talents lasts, and that the fight waits for a fighter who returns to the field. */
const SECONDS_AWAKENING = 0.8;
const SECONDS_LANDING = 3;

/** A fighter or a pet as the report lists it. Pets have neither life nor anger. */
export type FighterRecord = PetRecord & Partial<MemberRecord>;

export class Actor {
  readonly GO: Node;
  readonly ActorID: number;
  readonly Camp: MemberRef['order'];
  readonly Pos: number;
  readonly SkinID: number;
  readonly TalentLv: number;
  readonly figure: string;
  readonly HeadInfo: HeadInfo;
  readonly ActorBehavior: ActorBehavior;
  isAlived = true;
  /** The light around a clone. */
  private readonly CloneEffect: Emiter | null;

  constructor(
    private readonly battle: BattleHandler,
    Camp: MemberRef['order'],
    told: FighterRecord,
  ) {
    this.Camp = Camp;
    this.Pos = told.pos;
    this.ActorID = told.base_id;
    this.SkinID = told.skin_id ?? 0;
    this.TalentLv = (told.talent ?? []).reduce((sum, one) => sum + (one?.value ?? 0), 0);
    this.figure = GetActorPrefabShownNames(told);
    this.GO = makeNode('replay/ACTORS')!;
    this.ActorBehavior = new ActorBehavior(this);
    const bar = this.GO.getChild('bar')!;
    bar.active = !this.isPet;
    const { height } = this.ActorBehavior;
    if (this.growth > 1) bar.setScale(LARGE_BAR);
    // On a full field, bars cover the tips of ears and hats, as there is little room below the next row
    bar.y = this.growth > 1 ? height + BAR_DISTANCE : Math.max(bar.y, height);
    this.HeadInfo = new HeadInfo(this.isPet ? null : bar, Camp, told);
    battle.Arena.Area.addChild(this.GO);
    this.CloneEffect = this.GenerateCloneEffect(told.clone_id ?? 0);
  }

  private GenerateCloneEffect(clone: number): Emiter | null {
    const color = clone ? haloColorOf(clone) : undefined;
    if (color === undefined) return null;
    return this.ShowBehind('clone', 0, color);
  }

  /** Shows an effect behind the fighter's figure and bar. */
  private ShowBehind(name: string, seconds: number, color?: Color): Emiter | null {
    const light = this.battle.EmiterHandle.Show(name, this.GO, seconds, color);
    if (light) light.node.siblingIndex = 0;
    return light;
  }

  /** Size relative to a full field. */
  get growth(): number {
    return this.battle.growth;
  }

  get isPet(): boolean {
    return this.Pos > 100;
  }

  /** The fighter's own place. Pets stand beside the field. */
  get anchor(): Anchor {
    return this.battle.Arena.anchorOf(this);
  }

  /** Direction towards the enemy. */
  get Front(): Point {
    return this.anchor.right;
  }

  /** A point of the fighter's body, in coordinates of the field. */
  Bone(key: AnchorKey): Point {
    const [across, up] = POINTS[key] ?? [0, 0];
    const { GO, growth } = this;
    const { facing } = this.ActorBehavior.Mover;
    return {
      x: GO.x + across * FIGURE.width * growth * facing,
      y: GO.y + up * FIGURE.height * growth,
    };
  }

  /** Moves the fighter to its own place without an animation. */
  GoBack(): void {
    const { x, y } = this.anchor;
    this.GO.setPosition(x, y);
  }

  // --- Life

  /** Takes damage from the shield first, then from life. */
  TriggerDamage(amount: number): void {
    const { HeadInfo } = this;
    if (HeadInfo.ShieldHP > amount) {
      this.TriggerShieldDamager(amount);
      return;
    }
    HeadInfo.CurrentHP -= amount - HeadInfo.ShieldHP;
    HeadInfo.ShieldHP = 0;
    EventManager.TriggerListener(EventType.OnBattleDamage, this.Camp, this.Pos, amount);
  }

  /** Takes damage from the shield alone. */
  TriggerShieldDamager(amount: number): void {
    this.HeadInfo.ShieldHP -= amount;
    EventManager.TriggerListener(EventType.OnBattleDamage, this.Camp, this.Pos, amount);
  }

  /** False for invincible bosses (setting `InvincibleEnemy`), whose life bar doesn't change. */
  private IsAllowUpdateHP(): boolean {
    return !SystemConfig.Get('InvincibleEnemy')?.includes(this.ActorID);
  }

  UpdateHP(): void {
    if (!this.IsAllowUpdateHP()) return;
    this.HeadInfo.UpdateHP();
    this.HeadInfo.UpdateShieldHP();
  }

  /** Takes effect at once, even while animations run, as the fighter may be revived in the same attack. */
  DealDeath(): void {
    if (!this.isAlived) return;
    this.isAlived = false;
    if (this.CloneEffect) this.CloneEffect.node.active = false;
    this.HeadInfo.fall();
    this.battle.BuffHandle.DeleteActorAllEffects(this);
    this.ActorBehavior.DealDeath();
    this.battle.noteDeath(this);
  }

  Revive(anger: number, life: number, afterShow: () => void): void {
    this.isAlived = true;
    if (this.CloneEffect) this.CloneEffect.node.active = true;
    this.battle.BuffHandle.DeleteActorAllEffects(this);
    this.ShowBehind('rebirth', ExcutionTimeSpacingTime.Revived);
    this.ActorBehavior.Rise();
    Object.assign(this.HeadInfo, { Anger: anger, CurrentHP: life, ShieldHP: 0, isShown: true });
    this.UpdateHP();
    this.HeadInfo.UpdateAnger();
    afterShow();
  }

  // --- Buffs that change the fighter's behaviour

  DealBuffBehaviour(kind: number): void {
    if (kind === BuffKind.Dizzy) this.ActorBehavior.Dizzy();
    else if (kind === BuffKind.KnockFly) this.ActorBehavior.KnockFlyHide();
  }

  DeleteBuffBehaviour(kind: number): void {
    if (kind === BuffKind.Dizzy) this.ActorBehavior.Awake();
    if (kind !== BuffKind.KnockFly) return;
    this.ActorBehavior.KnockFlyBack();
    this.battle.Director.addTime = SECONDS_LANDING;
  }

  // --- Talking and effects

  /** Shows the enemy's text for this stage after some seconds. */
  TurnonMonsterTalk({ ID, Difficulty }: StageConfig): void {
    const next = settingOf('BattleChatNextTime');
    const stay = settingOf('BattleChatStopTime');
    this.battle.wait(next, () => {
      this.HeadInfo.Talk(word(`battle_chat_${ID}_${Difficulty}`));
      this.battle.wait(stay, () => this.HeadInfo.Talk(''));
    });
  }

  /** The effect on a fighter with high talents at the start of a fight. */
  GenFullTalentEffect(done?: () => void): void {
    this.battle.EmiterHandle.Show('awaken', this.GO, SECONDS_AWAKENING);
    if (done) this.battle.wait(SECONDS_AWAKENING, done);
  }

  // --- Hiding during a combined skill

  Show(): void {
    if (this.isAlived) this.ActorBehavior.fade(255);
  }

  Hide(): void {
    if (this.isAlived) this.ActorBehavior.fade(0);
  }
}
