import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import type { Prefab } from '../../engine/assets/asset.ts';
import { clone, instantiate } from '../../engine/assets/instantiate.ts';
import { clock, ROUNDING } from '../../engine/clock/clock.ts';
import { ProgressBar } from '../../engine/controls/progress-bar.ts';
import { type Color, WHITE } from '../../engine/look/color.ts';
import { Graphics } from '../../engine/look/graphics.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { SkillIconPath } from '../../ui/toolbox/paths.ts';
import type { SkillSelectTabel } from '../cards/skill-select-tabel.ts';
import { MyTS } from '../core/my-ts.ts';
import type { AnimalTabel } from './animal-tabel.ts';

/** Effects of states on an enemy, named like their template nodes. */
export type EffectName =
  'frost' | 'vertigo' | 'paralysis' | 'combustiono' | 'damageShield' | 'iceShield' | 'fireWheel';

/** These effects circle above the enemy's head. */
const ABOVE: readonly EffectName[] = ['vertigo', 'paralysis'];

/** Units by which the mark over the character's target moves up and down. */
const BOB = 20;

/** Degrees per frame. */
const WHEEL_TURN = 20;

/** How far a hit pushes the figure back, in its own units, and battle frames until it has returned. */
const RECOIL = 16;
const RECOIL_FRAMES = 8;

const MASK = { kind: 'box', color: 0xff0000, filled: true } as const;

/** The picture of an enemy: animations, hit box, state effects, blood bar and target mark. */
export class AnimalFigure {
  readonly node: Node;
  /** The hit box at scale 1: its centre, relative to the enemy's position, and its size. */
  readonly box: { readonly x: number; readonly y: number; readonly width: number; readonly height: number };
  /** Start of the enemy's projectiles, relative to its position. */
  readonly attackPosition = { x: 0, y: 0 };

  private readonly skeleton: Skeleton;
  private readonly mark: Node | null;
  private readonly markY: number;
  private markStep = 1;
  private readonly bloodBar: ProgressBar | null;
  private readonly effects: Partial<Record<EffectName, Node>> = {};
  /** Seconds left of an animation that plays once. */
  private left = Number.POSITIVE_INFINITY;
  private recoilFrames = 0;

  /** Without a prefab the enemy is invisible, but the battle goes on. */
  constructor(
    private readonly parent: Node,
    prefab: Prefab | null,
    kind: AnimalTabel,
    private readonly templates: Node,
  ) {
    this.node = prefab ? instantiate(prefab) : new Node();
    this.skeleton = this.node.getComponent(Skeleton) ?? this.node.addComponent(Skeleton);
    const [box, mark = null] = this.node.children;
    if (!box?.width) MyTS.error('没有碰撞检测层。');
    const { x = 0, y = 0, width = 0, height = 0 } = box ?? {};
    this.box = { x, y, width, height };
    this.mark = mark;
    this.markY = mark?.y ?? 0;

    const muzzle = this.node.getChild('attackPosition');
    if (kind.attackRange && muzzle) this.attackPosition = { x: muzzle.x, y: muzzle.y };
    else if (kind.attackRange) MyTS.error('远程怪未设置攻击点：', kind.id);
    const bar = this.node.getChild('bloodBar');
    this.bloodBar = (kind.isBoss() && bar?.getComponent(ProgressBar)) || null;
    if (kind.isBoss() && !this.bloodBar) MyTS.error('Boss怪没有血条：', kind.id);

    muzzle?.removeFromParent();
    if (!this.bloodBar) bar?.removeFromParent();
    box?.removeFromParent();
    if (MyTS.isShowMask) this.showBox();
    parent.addChild(this.node);
  }

  private showBox(): void {
    const { x, y, width, height } = this.box;
    const mask = new Node('mask');
    mask.opacity = 150;
    mask.addComponent(Graphics).draw({ ...MASK, x: x - width / 2, y: y - height / 2, width, height });
    this.node.addChild(mask);
  }

  // --- Motion

  get speed(): number {
    return this.skeleton.timeScale;
  }
  set speed(value: number) {
    this.skeleton.timeScale = value;
  }

  play(animation: string, loop: boolean): void {
    const { animation: found } = this.skeleton.setAnimation(0, animation, loop);
    this.left = loop ? Number.POSITIVE_INFINITY : (found?.length ?? 0);
  }

  /**
   * Runs one battle frame. True when an animation that plays once has ended. The battle times this itself, as
   * displayed frames vary in length.
   */
  run(): boolean {
    if (this.recoilFrames > 0) this.lean(this.recoilFrames - 1);
    this.left -= this.speed / clock.frameRate;
    if (this.left > ROUNDING) return false;
    this.left = Number.POSITIVE_INFINITY;
    return true;
  }

  // --- Look

  /** Resets the picture for a new enemy. */
  reset(): void {
    for (const effect of Object.values(this.effects)) effect.active = false;
    this.node.active = true;
    this.color = WHITE;
    this.lean(0);
    this.showMark(false);
    this.showBlood(1);
  }

  /** Plays the recoil of a hit. The hit box doesn't move. */
  recoil(): void {
    this.lean(RECOIL_FRAMES);
  }

  private lean(frames: number): void {
    this.recoilFrames = frames;
    this.node.y = (RECOIL * frames) / RECOIL_FRAMES;
  }

  set color(value: Color) {
    this.skeleton.color = value;
  }

  showBlood(share: number): void {
    if (this.bloodBar) this.bloodBar.progress = share;
  }

  /** Shows the card in a bottle, and how many more hits the bottle takes. */
  showBottle(card: SkillSelectTabel | null, leftBlood: number): void {
    const sprite = this.node.getChild('skillIcon')?.getComponent(Sprite);
    const icon =
      card && (ResTablesConfig.Ins.getTableByName('skillTable')[card.skillId]?.icon ?? card.skillId);
    if (icon) resourceManager.loadSprite$(SkillIconPath + icon, sprite);
    this.showCounts(leftBlood);
  }

  showCounts(leftBlood: number): void {
    const label = this.node.getChild('leftCounts')?.getComponent(Label);
    if (label) label.text = String(Math.ceil(leftBlood));
  }

  /** Shows or hides the mark of the character's target. */
  showMark(isShown: boolean): void {
    if (!this.mark) return;
    this.mark.active = isShown;
    this.mark.y = this.markY;
    this.markStep = 1;
  }

  bobMark(): void {
    const { mark, markY } = this;
    if (!mark) return;
    mark.y += this.markStep;
    if (mark.y >= markY + BOB) this.markStep = -1;
    else if (mark.y <= markY) this.markStep = 1;
  }

  show(name: EffectName, isShown: boolean): void {
    const effect = this.effects[name];
    if (effect) effect.active = isShown;
    else if (isShown) this.effects[name] = this.addEffect(name);
  }

  /** Created when first needed: most enemies never burn. */
  private addEffect(name: EffectName): Node {
    const { x, y, height } = this.box;
    const effect = clone(this.templates.getChild(name)!);
    effect.active = true;
    effect.setPosition(x, ABOVE.includes(name) ? y + height / 2 : y);
    this.parent.addChild(effect);
    return effect;
  }

  /** On the fire wheel, only the wheel is visible. */
  rideWheel(isRiding: boolean): void {
    this.node.active = !isRiding;
    this.show('fireWheel', isRiding);
    if (isRiding) this.effects.fireWheel!.angle -= WHEEL_TURN;
  }
}
