import { type Color, WHITE } from '../../engine/look/color.ts';
import { Component } from '../../engine/node/component.ts';
import { Label } from '../../engine/text/label.ts';
import { EventString, GameEvent } from './game-event.ts';
import { effectRandom } from './local-random.ts';
import { MyTS } from './my-ts.ts';

const RED: Color = 0xff0000;
/** A light outline for red digits, which vanish on a dark one. */
const PALE: Color = 0xfff1d6;
const DARK: Color = 0x3b2438;
const GREEN: Color = 0x00ff00;

interface Style {
  frames: number;
  size: number;
  color: Color;
  sign?: string;
  /** Never flies downwards. */
  isUpward?: boolean;
}

const STYLES: Record<number, Style | undefined> = {
  /** 1: damage to an enemy, 2: a heal of an enemy. */
  1: { frames: 18, size: 10, color: WHITE },
  2: { frames: 18, size: 10, color: GREEN },
  /** A word over an enemy, such as "dodged". */
  6: { frames: 18, size: 25, color: WHITE },
  /** 7: a heal of the wall, 8: damage to the wall. */
  7: { frames: 30, size: 10, color: GREEN, sign: '+', isUpward: true },
  8: { frames: 30, size: 10, color: RED, sign: '-', isUpward: true },
};

/** Font size gained per frame in the first half of the flight. */
const GROWTH = 2;
const CRITICAL_GROWTH = 4;
/** Distance that numbers keep from the buttons at the upper edge. */
const TOP_MARGIN = 24;
/** Speed in the second half of the flight, in units per frame, and how many times faster it starts. */
const SPEED = 0.8;
const START_SPEED_FACTOR = 10;
/** The label keeps this font size and its node is scaled: that is cheaper than a new layout in every frame. */
const FONT_SIZE = 40;

/**
 * A floating damage number, heal or word. It flies away from what was hit, slows down, grows during the first half
 * and disappears after `frames` of its style: 18 for damage to enemies.
 */
export class HitDamage extends Component {
  private frame = 0;
  private totalFrame = 0;
  private size = 0;
  private growth = 0;
  private stepX = 0;
  private stepY = 0;

  /** `style`: a key of `STYLES`. */
  setAttri(x: number, y: number, text: string | number, style: number, isCritical = false): void {
    const look = STYLES[style];
    if (!look) {
      MyTS.error('setAttri.showType有误：', style);
      return;
    }
    const angle = (effectRandom.next() - 0.5) * Math.PI * (look.isUpward ? 1 : 2);
    this.stepX = SPEED * Math.sin(angle);
    this.stepY = SPEED * Math.cos(angle);
    this.frame = 0;
    this.totalFrame = look.frames;
    this.size = look.size;
    const isRed = isCritical && style === 1;
    this.growth = isRed ? CRITICAL_GROWTH : GROWTH;
    const label = this.node.getComponent(Label)!;
    label.fontSize = FONT_SIZE;
    label.color = isRed ? RED : look.color;
    label.outlineColor = label.color === RED ? PALE : DARK;
    label.text = `${look.sign ?? ''}${text}`;
    this.moveTo(x, y);
    this.show(Math.floor(look.size / 2));
  }

  /** Runs in engine frames: numbers keep flying while the battle is paused. */
  override update(): void {
    this.frame++;
    const half = this.totalFrame / 2;
    const haste = Math.max(1, START_SPEED_FACTOR + (this.frame / half) * (1 - START_SPEED_FACTOR));
    const { node } = this;
    this.moveTo(node.x + this.stepX * haste, node.y + this.stepY * haste);
    if (this.frame <= half) this.size += this.growth;
    this.show(this.size);
    if (this.frame >= this.totalFrame) GameEvent.dispathEvent(EventString.HitDamagePlayOver, this);
  }

  private moveTo(x: number, y: number): void {
    this.node.setPosition(x, Math.min(y, MyTS.rootHeight / 2 - TOP_MARGIN));
  }

  private show(size: number): void {
    this.node.setScale(size / FONT_SIZE);
  }
}
