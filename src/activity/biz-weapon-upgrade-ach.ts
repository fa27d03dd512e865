/*
 * Narrows the shared task pop-up to one kind and one group of tasks, and sets its title on
 * opening. Fetching, sorting and redrawing stay in the base class, which reads the two fields
 * below.
 */
import { TaskKind } from '../data/index.ts';
import { registerController, TaskGroup, textOf } from '../ui/index.ts';
import { TaskBoard } from './task-board.ts';

const TITLE = 10899;

/** Achievements: a reward for every fifth level of the weapon. Goods: `content/tables/activity/achievements.ts`. */
class BIZWeaponUpgradeAch extends TaskBoard {
  protected readonly kind = TaskKind.Achievements;
  protected readonly sysType = TaskGroup.Weapon;

  override OnOpen(): void {
    super.OnOpen();
    this.ui.title.text = textOf(TITLE);
  }
}

registerController('BIZWeaponUpgradeAch', BIZWeaponUpgradeAch);

declare module '../core/screens.ts' {
  interface Screens {
    BIZWeaponUpgradeAch: BIZWeaponUpgradeAch;
  }
}
