import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
import { audioManager } from '../../core/audio/audio-manager.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../../ui/nodes/clicks.ts';
import { SkillIconPath } from '../../ui/toolbox/paths.ts';
import { bindParts } from '../../ui/view/parts.ts';
import { cell } from '../../ui/view/rows.ts';
import type { SkillSelectTabel } from './skill-select-tabel.ts';

/** Displayed frames in which cards slide in, and in which they go. */
const ENTRY = 10;
const EXIT = 12;
/** How far above their place they begin. */
const RISE = 200;
/** By how much less those that weren't chosen are seen in each frame. */
const FADE = 45;

const PARTS = {
  skillSelect: [cell({ title: Label, skillIcon: Sprite, content: Label, new: Node, select: Node })],
} as const;

export interface CardRowPlan {
  /** The cards' places, as many as there are cards. */
  xs: readonly number[];
  scale: number;
  /** What chosen cards gain in size in each frame while they go. */
  growth: number;
  /** Without it cards are only shown. */
  onChoose?: (place: number) => void;
}

/** The cards of a pick on the screen: how they come, look and go. */
export class CardRow {
  private readonly cards;
  private readonly plan: CardRowPlan;
  private readonly restY: number;
  private entry = 0;
  private exit = 0;
  /** Places, from 1. */
  private chosen: readonly number[] = [];

  constructor(view: Node, plan: CardRowPlan) {
    this.plan = plan;
    const cards = bindParts(view, PARTS).skillSelect;
    for (const { node } of cards.splice(plan.xs.length)) node.destroy();
    this.cards = cards;
    this.restY = cards[0]!.node.y;
    const { onChoose } = plan;
    if (onChoose) cards.forEach(({ node }, i) => onClick(node, () => onChoose(i + 1)));
  }

  get isLeaving(): boolean {
    return this.exit > 0;
  }

  enter(shown: readonly SkillSelectTabel[]): void {
    audioManager.playEffect('cards');
    this.mark([]);
    this.entry = ENTRY;
    this.exit = 0;
    this.cards.forEach((card, i) => {
      const data = shown[i];
      card.node.active = data !== undefined;
      if (!data) return;
      card.title.text = data.title;
      card.content.text = data.content;
      card.new.active = data.isNewSkill;
      resourceManager.loadSprite$(SkillIconPath + iconOf(data), card.skillIcon);
      card.node.opacity = 255;
    });
    this.place();
  }

  /** Shows which are chosen. */
  mark(chosen: readonly number[]): void {
    this.chosen = chosen;
    this.cards.forEach(({ select }, i) => {
      select.active = chosen.includes(i + 1);
    });
  }

  leave(chosen: readonly number[]): void {
    audioManager.playEffect('cardTaken');
    this.chosen = chosen;
    this.entry = 0;
    this.exit = EXIT;
    this.place();
  }

  /** Each displayed frame; tells when they have come or gone. */
  run(): 'come' | 'gone' | null {
    if (this.entry > 0) {
      this.entry--;
      this.place();
      return this.entry === 0 ? 'come' : null;
    }
    if (this.exit === 0) return null;
    this.exit--;
    const { scale, growth } = this.plan;
    this.cards.forEach(({ node }, i) => {
      if (this.chosen.includes(i + 1)) node.setScale(Math.max(0, scale + growth * (EXIT - this.exit)));
      else node.opacity = Math.max(0, node.opacity - FADE);
    });
    return this.exit === 0 ? 'gone' : null;
  }

  /** They turn their faces to the player while they slide down. */
  private place(): void {
    const { scale, xs } = this.plan;
    const left = this.entry / ENTRY;
    this.cards.forEach(({ node }, i) => {
      node.setPosition(xs[i]!, this.restY + RISE * left);
      node.setScale(scale * Math.cos((left * Math.PI) / 2), scale);
    });
  }
}

/** The wall's card has a picture of its own. */
function iconOf({ skillId }: SkillSelectTabel): number {
  return ResTablesConfig.Ins.getTableByName('skillTable')[skillId]?.icon ?? skillId;
}
