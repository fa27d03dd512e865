import { clone } from '../../../engine/assets/instantiate.ts';
import { type Bound, bindParts, Label, Node, Sprite, tween } from '../../../ui/index.ts';
import type { MemberRecord, MemberRef } from '../../rules/report.ts';
import { GetBattleBuffIcon } from '../../toolbox/icons.ts';

/** Anger needed for a rage skill. */
const FULL_ANGER = 4;
const SMALLEST_SHARE = 0.04;
/** Buff icons that fit above a fighter. */
const MOST_ICONS = 4;

const PARTS = {
  life: [Sprite],
  lost: Sprite,
  shield: Sprite,
  multiple: Label,
  rage: Sprite,
  raging: Sprite,
  flame: Node,
  angerNumber: Label,
  buffs: Node,
  buff: Sprite,
  talk: Node,
  words: Label,
} as const;

interface Icon {
  node: Node;
  count: number;
}

/** A fighter's life, shield and anger, and the bar above it that shows them. Pets have no bar. */
export class HeadInfo {
  CurrentHP: number;
  HP: number;
  ShieldHP = 0;
  Anger: number;
  private readonly ui: Bound<typeof PARTS> | null;
  private readonly life: Sprite | null;
  /** The bar's usual height. */
  private readonly place: number;
  private readonly icons = new Map<string, Icon>();

  constructor(
    private readonly cacheTrans: Node | null,
    camp: MemberRef['order'],
    { hp = 0, max_hp = 0, anger = 0 }: Partial<MemberRecord>,
  ) {
    this.CurrentHP = hp;
    this.HP = max_hp;
    this.Anger = anger;
    this.place = cacheTrans?.y ?? 0;
    this.ui = cacheTrans && bindParts(cacheTrans, PARTS);
    this.life = this.ui?.life[camp - 1] ?? null;
    if (!this.ui || !this.life) return;
    this.life.node.active = true;
    this.ui.lost.share = this.share;
    this.UpdateHP();
    this.UpdateShieldHP();
    this.UpdateAnger();
  }

  get isShown(): boolean {
    return this.cacheTrans?.active ?? false;
  }
  set isShown(value: boolean) {
    if (this.cacheTrans) this.cacheTrans.active = value;
  }

  /** Raises the bar above a fighter that is scaled up. */
  lift(height: number): void {
    if (this.cacheTrans)
      tween(this.cacheTrans)
        .to(0.16, { y: this.place + height })
        .start();
  }

  /** Share of the life bar. It stays visible while any life is left. */
  private get share(): number {
    return this.HP > 0 && this.CurrentHP > 0 ? Math.max(SMALLEST_SHARE, this.CurrentHP / this.HP) : 0;
  }

  // --- Life, shield and anger

  /** Shortens the life bar at once, and the part that shows the loss a moment later. */
  UpdateHP(): void {
    if (this.HP > 0) this.CurrentHP = Math.min(this.CurrentHP, this.HP);
    if (!this.ui || !this.life || this.life.share === this.share) return;
    this.life.share = this.share;
    tween(this.ui.lost).delay(0.18).to(0.25, { share: this.share }, 'quadOut').start();
  }

  UpdateShieldHP(): void {
    if (!this.ui) return;
    const { shield, multiple } = this.ui;
    const times = this.HP > 0 ? this.ShieldHP / this.HP : 0;
    shield.node.active = this.ShieldHP > 0;
    shield.share = Math.max(0.08, times);
    // Shields larger than a whole life show how many lives they are worth
    multiple.node.active = times >= 1;
    multiple.text = `x${Math.floor(times) + 1}`;
  }

  UpdateAnger(): void {
    if (!this.ui) return;
    const share = Math.min(1, Math.max(0, this.Anger) / FULL_ANGER);
    const isFull = share === 1;
    this.ui.rage.share = share;
    this.ui.rage.node.active = !isFull;
    this.ui.raging.node.active = isFull;
    this.ui.flame.active = isFull;
    // Anger above the full bar shows as a number
    this.ui.angerNumber.text = this.Anger > FULL_ANGER ? String(this.Anger) : '';
  }

  ResetZeroRealAnger(): void {
    this.Anger = Math.max(0, this.Anger);
  }

  /** Empties and hides the bar of a dead fighter. */
  fall(): void {
    Object.assign(this, { CurrentHP: 0, ShieldHP: 0, isShown: false });
    this.DeleteBuffIcons();
    this.UpdateHP();
  }

  // --- Buffs

  /** Adds an icon for a buff. Buffs with the same icon share it, and it shows their number. */
  GenerateBuffIcon(name: string): void {
    if (!this.ui || name === '0') return;
    let icon = this.icons.get(name);
    if (!icon) {
      const node = clone(this.ui.buff.node);
      node.active = true;
      GetBattleBuffIcon(name, node.getComponent(Sprite)!);
      this.ui.buffs.addChild(node);
      icon = { node, count: 0 };
      this.icons.set(name, icon);
    }
    icon.count++;
    this.showIcons();
  }

  DeleteBuffIcon(name: string): void {
    const icon = this.icons.get(name);
    if (!icon) return;
    icon.count--;
    if (icon.count <= 0) {
      icon.node.destroy();
      this.icons.delete(name);
    }
    this.showIcons();
  }

  DeleteBuffIcons(): void {
    for (const { node } of this.icons.values()) node.destroy();
    this.icons.clear();
  }

  private showIcons(): void {
    [...this.icons.values()].forEach(({ node, count }, i) => {
      node.active = i < MOST_ICONS;
      node.getComponentInChildren(Label)!.text = String(count);
    });
  }

  // --- Speech bubble

  Talk(text: string): void {
    if (!this.ui) return;
    this.ui.words.text = text;
    this.ui.talk.active = text !== '';
  }
}
