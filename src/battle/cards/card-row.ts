import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { audioManager } from '../../core/audio/audio-manager.ts';
import { BattleType } from '../../core/enums/game.ts';
import { Bundle_Name } from '../../core/resources/bundle-name.ts';
import { resourceLoader } from '../../core/resources/resource-loader.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { instantiate } from '../../engine/assets/instantiate.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../../ui/nodes/clicks.ts';
import { SkillIconPath } from '../../ui/toolbox/paths.ts';
import { bindParts } from '../../ui/view/parts.ts';
import { cell } from '../../ui/view/rows.ts';
import type { SkillSelectTabel } from './skill-select-tabel.ts';

/** Displayed frames in which cards slide in, and in which they leave. */
const ENTRY_FRAMES = 10;
const EXIT_FRAMES = 12;
/** Height above their place at which cards start. */
const START_HEIGHT = 200;
/** Opacity that cards not chosen lose per frame. */
const FADE = 45;

const PARTS = {
  skillSelect: [
    cell({ picture: Node, title: Label, skillIcon: Sprite, content: Label, new: Node, select: Node }),
  ],
} as const;

interface CardRowPlan {
  /** x of each card. */
  xs: readonly number[];
  scale: number;
  /** Scale that chosen cards gain per frame while they leave. */
  growth: number;
}

const THREE: CardRowPlan = { xs: [-220, 0, 220], scale: 0.9, growth: 0.03 };
const PLANS: Record<number, CardRowPlan | undefined> = {
  [BattleType.Abyss]: { xs: [-270, -90, 90, 270], scale: 0.75, growth: -0.05 },
  [BattleType.FreeMode]: { xs: [0], scale: 0.9, growth: 0.03 },
};

/** The row of cards in a pick, with its animations. */
export class CardRow {
  private readonly cards;
  private readonly plan: CardRowPlan;
  private readonly restY: number;
  private entry = 0;
  private exit = 0;
  private shown: readonly SkillSelectTabel[] = [];
  /** Places of the chosen cards, from 1. */
  private chosen: readonly number[] = [];

  /** `onChoose`: called with the place of a tapped card, from 1. Without it, cards are only shown. */
  constructor(view: Node, battleType: number, onChoose?: (place: number) => void) {
    this.plan = PLANS[battleType] ?? THREE;
    const cards = bindParts(view, PARTS).skillSelect;
    for (const { node } of cards.splice(this.plan.xs.length)) node.destroy();
    this.cards = cards;
    this.restY = cards[0]!.node.y;
    if (onChoose) cards.forEach(({ node }, i) => onClick(node, () => onChoose(i + 1)));
  }

  get isLeaving(): boolean {
    return this.exit > 0;
  }

  enter(shown: readonly SkillSelectTabel[]): void {
    audioManager.playEffect('cards');
    this.mark([]);
    this.entry = ENTRY_FRAMES;
    this.exit = 0;
    this.shown = shown;
    this.cards.forEach((card, i) => {
      const data = shown[i];
      card.node.active = data !== undefined;
      if (!data) return;
      card.title.text = data.title;
      card.content.text = data.content;
      card.new.active = data.isNewSkill;
      resourceManager.loadSprite$(SkillIconPath + iconOf(data), card.skillIcon);
      card.node.opacity = 255;
      void this.showBullet(i, data);
    });
    this.place();
  }

  /** Shows what the skill fires. Cards that improve a skill share its picture. */
  private async showBullet(i: number, card: SkillSelectTabel): Promise<void> {
    const { shown } = this;
    const { picture } = this.cards[i]!;
    for (const old of [...picture.children]) old.destroy();
    const path = `battle/card${card.skillId}`;
    const prefab = await resourceLoader.loadRes(path, 'prefab', null, Bundle_Name.UI);
    // Other cards may have come meanwhile.
    if (prefab && picture.isValid && this.shown === shown) picture.addChild(instantiate(prefab));
  }

  /** Marks the cards at these places as chosen. */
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
    this.exit = EXIT_FRAMES;
    this.place();
  }

  /** Called in each displayed frame. Returns `come` when all cards are in place, `gone` when all have left. */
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
      if (this.chosen.includes(i + 1)) node.setScale(Math.max(0, scale + growth * (EXIT_FRAMES - this.exit)));
      else node.opacity = Math.max(0, node.opacity - FADE);
    });
    return this.exit === 0 ? 'gone' : null;
  }

  /** The cards turn round to the player while they slide down. */
  private place(): void {
    const { scale, xs } = this.plan;
    const left = this.entry / ENTRY_FRAMES;
    this.cards.forEach(({ node }, i) => {
      node.setPosition(xs[i]!, this.restY + START_HEIGHT * left);
      node.setScale(scale * Math.cos((left * Math.PI) / 2), scale);
    });
  }
}

/** Cards for the wall have no skill: their icon is named like `skillId`. */
function iconOf({ skillId }: SkillSelectTabel): number {
  return ResTablesConfig.Ins.getTableByName('skillTable')[skillId]?.icon ?? skillId;
}
