/*
 * Fills a small panel with a skill's name and its values, and shows or hides it. `show` reads the
 * values once, when it is called, so an open panel doesn't follow later changes. Whether the panel
 * is open is stored in the node's `active` alone, which `isShown` reads.
 */
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { at, type Bound, bindParts } from '../../ui/view/parts.ts';
import type { Pet2 } from '../bullets/pet2.ts';
import { MyTS } from '../core/my-ts.ts';

const PARTS = {
  skillTips: Node,
  title: at('elements/skillTips/boarder/title', Label),
  content: at('elements/skillTips/boarder/content', [Label]),
} as const;

/** The current values of a skill, shown while the player holds its icon. The battle pauses meanwhile. */
export class SkillTips {
  private readonly ui: Bound<typeof PARTS>;

  constructor(view: Node) {
    this.ui = bindParts(view, PARTS);
    this.hide();
  }

  get isShown(): boolean {
    return this.ui.skillTips.active;
  }

  hide(): void {
    this.ui.skillTips.active = false;
  }

  show(pet: Pet2 | undefined): void {
    // An icon's place may have no skill; the panel then stays as it is.
    if (!pet) return;
    const { title, content, skillTips } = this.ui;
    title.text = pet.bulletTabel.bulletName;
    // Texts and labels are matched by position, so the view needs a label for each of the eight
    // texts, in the order of `describe`.
    describe(pet).forEach((text, i) => {
      content[i]!.text = text;
    });
    skillTips.active = true;
  }
}

/** Level, damage, size, attacks, pierced enemies, seconds between attacks, range, bonus for its nature. */
function describe({ bulletTabel, petAttriStru }: Pet2): string[] {
  // Up to 99 hits are shown as a number: 5 gives '5', 100 gives 'MAX', and 0 or less gives '无'.
  const hits = bulletTabel.getHitCounts();
  return [
    `${bulletTabel.skillUpCounts}`,
    `${bulletTabel.getShowDamage(petAttriStru.attack)}`,
    `${bulletTabel.bulletScaleUp / 10}%`,
    `${bulletTabel.totalAttackCounts}`,
    hits > 99 ? 'MAX' : hits <= 0 ? '无' : `${hits}`,
    `${(bulletTabel.getAttackFrequency() / MyTS.normalFrame).toFixed(2)}秒`,
    `${(100 * bulletTabel.attackRange) / 1000}%`,
    `${Math.floor(bulletTabel.natureUp / 10)}%`,
  ];
}
