/*
 * Draws a red frame around a bullet's hit area on a node of its own, which lives from the
 * constructor until `remove`.
 */
import { Graphics } from '../../engine/look/graphics.ts';
import { Node } from '../../engine/node/node.ts';
import { MyTS } from '../core/my-ts.ts';
import type { BulletBody } from './bullet-body.ts';

const RED = 0xff0000;

/** Draws a bullet's hit area, for debugging. */
export class Outline {
  private readonly graphics: Graphics;

  constructor() {
    const node = new Node('bulletMask');
    this.graphics = node.addComponent(Graphics);
    MyTS.uiUpNode.addChild(node);
  }

  draw(bullet: BulletBody): void {
    // Earlier frames would otherwise stay visible behind the new one.
    this.graphics.clear();
    if (bullet.isTurned) {
      const { line1PosX, line1PosY, line2PosX, line2PosY } = bullet;
      const { line3PosX, line3PosY, line4PosX, line4PosY } = bullet;
      const near = [line1PosX, line1PosY, line2PosX, line2PosY];
      const far = [line3PosX, line3PosY, line4PosX, line4PosY];
      // The first corner is repeated at the end to close the frame.
      const points = [...near, ...far, line1PosX, line1PosY];
      this.graphics.draw({ kind: 'line', points, color: RED, width: 10 });
    } else {
      const width = bullet.getBulletWidth();
      const height = bullet.getBulletHeight();
      // The box starts at its corner, not its centre: a centre at 100 and a width of 40 give 80.
      const x = bullet.getCollisionPosX() - width / 2;
      const y = bullet.getCollisionPosY() - height / 2;
      this.graphics.draw({ kind: 'box', x, y, width, height, color: RED, filled: false });
    }
  }

  remove(): void {
    // Destroys the node along with the drawing, so a later outline needs a new instance.
    this.graphics.node.destroy();
  }
}
