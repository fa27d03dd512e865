/*
 * Draws the parts of a fight that lie around the fighters and lets short tweens show and hide
 * them. A special skill darkens the field through the shade, then shows either a banner for one
 * caster or two figures for a combined skill. Popups share one pattern: stop the node's running
 * tweens, activate it, animate it, and for skills deactivate it at the end. `clear` puts these
 * popups away at once, whatever state they are in.
 */
import { stopTweens, tween } from '../../../engine/clock/tween.ts';
import type { Point } from '../../../engine/node/matrix.ts';
import { ImageChange, Label, madeOf, Node, Sprite } from '../../../ui/index.ts';
import { APP } from '../../ground/app.ts';
import type { BattleReport, MemberRecord } from '../../rules/report.ts';
import { CardFigure, facePath, put } from '../../toolbox/widgets/index.ts';
import type { Actor } from '../stage/actor.ts';
import { GetActorPrefabShownNames, nameOf } from '../stage/figures.ts';

/** Opacity of the shade behind a special skill. */
const SHADE_OPACITY = 105;
/** Final and first position of the banner with a skill's name. */
const BANNER_X = { x: -228, away: -540 };
/** First and final distance of a combined skill's two figures from the middle. */
const DUO_DISTANCE = { from: 560, to: 250 };

/** The frame around the battlefield: both sides' leaders, the round, skill names and totals. */
export class FightFrame extends madeOf({
  field: Node,
  shade: Node,
  face: [Sprite],
  name: [Label],
  caption: Label,
  roundText: Label,
  banner: Node,
  band: ImageChange,
  duo: Node,
  duoBand: ImageChange,
  duoLeft: CardFigure,
  duoRight: CardFigure,
  duoName: Label,
  skillFace: Sprite,
  skillName: Label,
  total: Node,
  totalCaption: Label,
  totalText: Label,
  combo: Node,
  pocket: Node,
  bag: Node,
  dropCount: Label,
}) {
  /** By default, the first name is the player's and the second that of the strongest enemy. */
  showSides({ attack_members, defense_members }: BattleReport, names: readonly string[]): void {
    const { face, name } = this.ui;
    [attack_members, defense_members].forEach((members, i) => {
      const leader = strongest(members);
      // An empty side has no leader, which is why the figure lookup is guarded here.
      put(face[i]!, leader ? facePath(GetActorPrefabShownNames(leader)) : '');
      name[i]!.text = names[i] ?? (i ? nameOf(leader?.base_id ?? 0) : APP.DATA.Role.name);
    });
  }

  /** `caption` is the word for a round, or says which of several fights this one is. */
  showRound(round: number, most: number, caption: string): void {
    const { roundText } = this.ui;
    this.ui.caption.text = caption;
    // The total never falls below the current round: round 16 of 15 reads 16/16.
    roundText.text = `${round}/${Math.max(round, most)}`;
    roundText.node.setScale(1.6);
    tween(roundText.node).to(0.25, { scaleX: 1, scaleY: 1 }, 'backOut').start();
  }

  showSkill(caster: Actor | null, supporter: Actor | null, name: string): void {
    if (!caster) return;
    const { shade } = this.ui;
    // An earlier skill's tween would otherwise go on and hide the shade in the middle of this one.
    stopTweens(shade);
    shade.active = true;
    // The shade takes 0.92 seconds in all, so it outlasts the duo (0.82) but not the banner
    // (1.05).
    tween(shade)
      .to(0.12, { opacity: SHADE_OPACITY })
      .delay(0.5)
      .to(0.3, { opacity: 0 })
      .call(hide(shade))
      .start();
    if (supporter) this.showDuo(caster, supporter, name);
    else this.showBanner(caster, name);
  }

  private showDuo(caster: Actor, supporter: Actor, name: string): void {
    const { duo, duoBand, duoLeft, duoRight, duoName } = this.ui;
    // Camps count from 1 and images from 0, so camp 1 gets image 0.
    duoBand.ShowImage(caster.Camp - 1);
    duoName.text = name;
    stopTweens(duo);
    duo.active = true;
    duo.opacity = 0;
    tween(duo).to(0.08, { opacity: 255 }).delay(0.62).to(0.12, { opacity: 0 }).call(hide(duo)).start();
    // The side is the sign of x: the caster slides from -560 to -250, the supporter from 560 to
    // 250.
    for (const [figure, actor, side] of [
      [duoLeft, caster, -1],
      [duoRight, supporter, 1],
    ] as const) {
      figure.ShowFigure(actor.figure);
      figure.node.x = side * DUO_DISTANCE.from;
      tween(figure.node)
        .to(0.2, { x: side * DUO_DISTANCE.to }, 'backOut')
        .start();
    }
  }

  private showBanner(caster: Actor, name: string): void {
    const { banner, band, skillFace, skillName } = this.ui;
    put(skillFace, facePath(caster.figure));
    band.ShowImage(caster.Camp - 1);
    skillName.text = name;
    stopTweens(banner);
    banner.active = true;
    // Starts from the outer position even if an earlier banner was cut short halfway.
    banner.x = BANNER_X.away;
    tween(banner)
      .to(0.16, { x: BANNER_X.x }, 'backOut')
      .delay(0.75)
      .to(0.14, { x: BANNER_X.away }, 'quadIn')
      .call(hide(banner))
      .start();
  }

  showTotal(kind: 'damage' | 'cure', amount: number): void {
    const { total, totalCaption, totalText } = this.ui;
    // Also cancels a fade that is still waiting, so a new total is not faded out by the old one.
    stopTweens(total);
    // Zero ends the display. The node stays active at opacity 0, which is why a new amount sets
    // the opacity back to 255.
    if (!amount) {
      // Stays readable for a moment
      tween(total).delay(0.3).to(0.2, { opacity: 0 }).start();
      return;
    }
    total.active = true;
    total.opacity = 255;
    totalCaption.text = kind === 'cure' ? '总回复' : '总伤害';
    totalText.text = String(amount);
  }

  showCombo(isShown: boolean): void {
    this.ui.combo.active = isShown;
  }

  /** The point of the field to which dropped goods fly. */
  get endPos(): Point {
    // The pocket's place is taken in world coordinates and converted to the field's own, so the
    // two nodes need not share a parent.
    const { field, pocket } = this.ui;
    const { x, y } = pocket.worldPosition;
    return field.toLocal(x, y);
  }

  ShowDropCount(count: number): void {
    const { bag, dropCount } = this.ui;
    bag.active = true;
    dropCount.text = String(count);
    bag.setScale(1.35);
    tween(bag).to(0.2, { scaleX: 1, scaleY: 1 }, 'backOut').start();
  }

  shake(strength: number): void {
    // Swings to one side, less far to the other, then back, within 0.12 seconds. The last step
    // goes to 0, 0, so the field must have its resting place there.
    tween(this.ui.field)
      .to(0.03, { x: 9 * strength, y: -7 * strength })
      .to(0.04, { x: -7 * strength, y: 5 * strength })
      .to(0.05, { x: 0, y: 0 })
      .start();
  }

  clear(): void {
    const { shade, banner, duo, total, combo, bag } = this.ui;
    // Tweens are stopped first, as a leftover one could still change or hide a node that the next
    // fight shows.
    for (const node of [shade, banner, duo, total, combo, bag]) {
      stopTweens(node);
      node.active = false;
    }
  }
}

/**
 * Returns a callback for the end of a tween, so the node is hidden then and not while the tween is
 * being built.
 */
const hide = (node: Node) => () => {
  node.active = false;
};

/**
 * Strength means the highest `max_hp`; on a tie the earlier member wins. The list is copied
 * because sorting would reorder the report's own members. An empty list gives undefined.
 */
const strongest = (members: readonly MemberRecord[]): MemberRecord | undefined =>
  [...members].sort((a, b) => b.max_hp - a.max_hp)[0];
