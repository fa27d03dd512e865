import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { cell } from '../../ui/view/rows.ts';
import { DataHandle } from '../core/data-handle.ts';
import { MyTS } from '../core/my-ts.ts';

type Rule = RowOf<'type2ModeTabel'>;

const RULE_COUNT = 4;
const RULE_EVENTS = 3;

// The bars slide in from the left and out to the right, one after the other.
const OUTSIDE = 800;
const SPEED = 110;
const FRAMES_BETWEEN = 3;

const PARTS = {
  type2Mode: Node,
  type2Other: Node,
  type2Bar: [cell({ barTitle: Label, barIcon: Sprite, barContent: Label })],
} as const;

/**
 * Draws the abyss rules of a battle, each of another `type`. They hold for all its levels. All rules:
 * `content/tables/battle/stages/traits.ts`.
 */
export function drawRules(): Rule[] {
  const pool = Object.values(ResTablesConfig.Ins.getTableByName('type2ModeTabel'));
  const rules: Rule[] = [];
  while (rules.length < RULE_COUNT && pool.length > 0) {
    const random = DataHandle.getImportantRandomStru();
    const { battleId } = MyTS;
    const { length } = pool;
    DataHandle.useRandom(RULE_EVENTS, 'type2 mode battle', battleId, length, random.id, random.value, length);
    const [rule] = pool.splice(random.index(length), 1);
    if (rule!.active && !rules.some(({ type }) => type === rule!.type)) rules.push(rule!);
  }
  if (rules.length < RULE_COUNT) MyTS.error('selectType2Mode，条数不够。');
  return rules;
}

/** Shows the abyss rules before the first pick, on bars that slide across the screen. */
export class RuleBars {
  private readonly ui: Bound<typeof PARTS>;
  private frame = 0;
  private state: 'coming' | 'going' | null = null;

  constructor(view: Node) {
    this.ui = bindParts(view, PARTS);
    this.ui.type2Mode.active = false;
  }

  /** Removes the bars in battles without abyss rules. */
  remove(): void {
    this.ui.type2Mode.destroy();
    this.ui.type2Other.destroy();
  }

  enter(rules: readonly Rule[]): void {
    this.ui.type2Mode.active = true;
    this.ui.type2Bar.forEach(({ barTitle, barIcon, barContent }, i) => {
      const rule = rules[i];
      if (!rule) return;
      barTitle.text = rule.title;
      barContent.text = rule.content;
      resourceManager.loadSprite$(`Textures/BuffIcon/${rule.icon}`, barIcon);
    });
    this.begin('coming');
  }

  leave(): void {
    if (this.state === null) this.begin('going');
  }

  /** Called in each displayed frame. Returns `come` when all bars are in place, `gone` when all have left. */
  run(): 'come' | 'gone' | null {
    const { state } = this;
    if (!state) return null;
    this.frame++;
    if (!this.place()) return null;
    this.state = null;
    if (state === 'coming') return 'come';
    this.ui.type2Mode.destroy();
    return 'gone';
  }

  private begin(state: 'coming' | 'going'): void {
    this.state = state;
    this.frame = 0;
    this.place();
  }

  /** Moves the bars. True when the last one has arrived. */
  private place(): boolean {
    const from = this.state === 'coming' ? -OUTSIDE : 0;
    let way = 0;
    this.ui.type2Bar.forEach(({ node }, i) => {
      way = SPEED * Math.max(0, this.frame - FRAMES_BETWEEN * i);
      node.x = from + Math.min(OUTSIDE, way);
    });
    return way >= OUTSIDE;
  }
}
