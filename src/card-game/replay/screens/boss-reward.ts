/*
 * Shows one chest per goal, closed at first, and opens them in order as the reported damage grows.
 * `Begin` must run before each fight, since it resets the count of opened chests.
 */
import { tween } from '../../../engine/clock/tween.ts';
import { cell, ImageChange, Label, madeOf } from '../../../ui/index.ts';
import { shortCount } from '../../toolbox/plain-texts.ts';

/** The chests of the camp's boss. Each opens when the damage of the fight exceeds its goal. */
export class BossReward extends madeOf({ chest: [cell({ look: ImageChange, goal: Label })] }) {
  private goals: readonly number[] = [];
  private opened = 0;

  Begin(goals: readonly number[]): void {
    this.goals = goals;
    this.opened = 0;
    this.node.active = true;
    for (const [i, { node, look, goal }] of this.ui.chest.entries()) {
      node.active = i < goals.length;
      look.ShowImage(0);
      goal.text = shortCount(goals[i] ?? 0);
    }
  }

  ShowDamage(damage: number): void {
    // Goals must ascend. With goals 100 and 200, damage 200 opens one chest and 201 both.
    while (this.opened < this.goals.length && damage > this.goals[this.opened]!) {
      const { look } = this.ui.chest[this.opened++]!;
      look.ShowImage(1);
      look.node.setScale(1.5);
      tween(look.node).to(0.3, { scaleX: 1, scaleY: 1 }, 'backOut').start();
    }
  }
}
