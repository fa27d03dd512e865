import { Node } from '../../engine/node/node.ts';
import { cos as cosOf, sin as sinOf } from '../core/angles.ts';
import type { BulletTabel } from './bullet-tabel.ts';
import { BulletViews } from './bullet-views.ts';

const TURNED = 1;

/**
 * Position, picture and hit area of a bullet. The hit area is an upright box, or a rectangle turned to the bullet's
 * direction.
 */
export class BulletBody extends Node {
  /** The part of the view that is turned and scaled. */
  bulletNode!: Node;
  /** The glow at the end of a focus beam, where it touches its target. */
  otherEffect: Node | null = null;

  // Size of the hit area at scale 1
  bulletWidth = 0;
  bulletHeight = 0;
  /** From the bullet's position to the centre of its hit area. */
  collisionCorrectX = 0;
  collisionCorrectY = 0;
  /** From the bullet's position to the near end of a turned rectangle. */
  rectCorrectX = 0;
  /** Factors on the skill's own scale. */
  battleScaleX = 1;
  battleScaleY = 1;

  // Corners of a turned rectangle: two at its near end, then two at its far end
  line1PosX = 0;
  line1PosY = 0;
  line2PosX = 0;
  line2PosY = 0;
  line3PosX = 0;
  line3PosY = 0;
  line4PosX = 0;
  line4PosY = 0;
  irregularRectLeftX = 0;
  irregularRectRightX = 0;

  constructor(readonly bulletTabel: BulletTabel) {
    super('bullet');
  }

  get isTurned(): boolean {
    return this.bulletTabel.collision === TURNED;
  }

  protected createView(): void {
    const { prefabName, collision, otherSetting } = this.bulletTabel;
    const view = otherSetting.noPlayAttackEffect ? new Node() : BulletViews.create(prefabName);
    this.addChild(view);
    this.bulletNode = view.getChild('effect') ?? view;
    this.otherEffect = view.getChild('bomb');
    const box = collision === 0 ? null : BulletViews.boxOf(prefabName);
    if (!box) return;
    this.bulletWidth = box.width;
    this.bulletHeight = box.height;
    this.collisionCorrectX = box.x;
    this.collisionCorrectY = box.y;
    if (this.isTurned) this.rectCorrectX = box.x - box.width / 2;
  }

  updateBulletScale(): void {
    this.bulletNode.setScale(this.getBulletScaleX(), this.getBulletScaleY());
  }

  getBulletScaleX(): number {
    return this.bulletTabel.getBulletScale() * this.battleScaleX;
  }

  getBulletScaleY(): number {
    return this.bulletTabel.getBulletScale() * this.battleScaleY;
  }

  getCorrectX(): number {
    return this.collisionCorrectX * this.getBulletScaleX();
  }

  getCorrectY(): number {
    return this.collisionCorrectY * this.getBulletScaleY();
  }

  getCollisionPosX(): number {
    return this.x + this.getCorrectX();
  }

  getCollisionPosY(): number {
    return this.y + this.getCorrectY();
  }

  getBulletWidth(): number {
    return this.bulletWidth * this.getBulletScaleX();
  }

  getBulletHeight(): number {
    return this.bulletHeight * this.getBulletScaleY();
  }

  getBulletHarfWidth(): number {
    return this.getBulletWidth() / 2;
  }

  getBulletHarfHeight(): number {
    return this.getBulletHeight() / 2;
  }

  /** Moves the bullet so that the centre of its hit area is at this point. */
  setBulletPosion(x: number, y: number): void {
    this.setPosition(x - this.getCorrectX(), y - this.getCorrectY());
  }

  /** Turns the hit rectangle to this direction. */
  recountLine(radian: number): void {
    const cos = cosOf(radian);
    const sin = sinOf(radian);
    const scaleX = this.getBulletScaleX();
    const scaleY = this.getBulletScaleY();
    const halfThickness = (this.bulletHeight / 2) * scaleY;
    const acrossX = halfThickness * sin;
    const acrossY = halfThickness * cos;
    const near = this.rectCorrectX * scaleX;
    const far = near + this.bulletWidth * scaleX;
    const nearX = this.x + near * cos;
    const nearY = this.y + near * sin;
    const farX = this.x + far * cos;
    const farY = this.y + far * sin;
    this.line1PosX = nearX + acrossX;
    this.line1PosY = nearY - acrossY;
    this.line2PosX = nearX - acrossX;
    this.line2PosY = nearY + acrossY;
    this.line3PosX = farX - acrossX;
    this.line3PosY = farY + acrossY;
    this.line4PosX = farX + acrossX;
    this.line4PosY = farY - acrossY;
    const reach = Math.abs(acrossX);
    this.irregularRectLeftX = Math.min(nearX, farX) - reach;
    this.irregularRectRightX = Math.max(nearX, farX) + reach;
    // These are scaled already, and `getCorrectX` scales them again: servers that check hits calculate the same.
    this.collisionCorrectX = ((near + far) / 2) * cos;
    this.collisionCorrectY = ((near + far) / 2) * sin;
  }
}
