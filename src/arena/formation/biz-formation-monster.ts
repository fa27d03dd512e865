/*
 * Registers a pop-up that shows one monster of the arena defence with its name, description and
 * figure. While the monster is locked, one button offers one of two routes, chosen by the row
 * given to OnOpen. A price in diamonds leads through a confirmation to `pay`; any other condition
 * closes the pop-up and, for a stage, goes on to the main stages.
 */
import {
  APP,
  CostUnit,
  FigurePlace,
  FunctionType,
  ItemIDEnum,
  Label,
  Node,
  onClick,
  ResTablesConfig,
  RichText,
  registerController,
  resourceManager,
  textOf,
  withPopUp,
} from '../../ui/index.ts';
import {
  BY_DIAMONDS,
  BY_STAGE,
  conditionOf,
  confirm,
  diamonds,
  type FormationRow,
  pay,
} from './unlocking.ts';

/**
 * A monster that can defend in the arena, and how to unlock it. Conditions and prices:
 * `content/tables/social/arena.ts`.
 */
class BIZFormationMonster extends withPopUp({
  name: 'UIFormationMonster',
  load: () => resourceManager.resArena.loadUIFormationMonster(),
  ui: {
    monsterName: Label,
    desc: Label,
    spine: FigurePlace,
    unlock: Node,
    unlockTip: RichText,
    cost: CostUnit,
    btnUnlock: Node,
  },
}) {
  override OnOpen(row: FormationRow): void {
    const { ui } = this;
    // A monster without a row in the table gets empty texts.
    const { animalName = '', animalDesc = '' } =
      ResTablesConfig.Ins.getTableByName('animalTable')[row.monsterId] ?? {};
    ui.monsterName.text = animalName;
    ui.desc.text = animalDesc;
    ui.spine.ShowMonster(row.monsterId);
    const isSold = row.unlockType === BY_DIAMONDS;
    ui.unlock.active = !APP.DATA.Arena.GetIsMonsterUnlocked(row.id);
    ui.cost.node.active = isSold;
    // Filled for every unlock type, though `param` is a price just for diamonds; the line above
    // hides it otherwise.
    ui.cost.Show(ItemIDEnum.DIAMOND, row.param);
    ui.unlockTip.node.active = !isSold;
    ui.unlockTip.text = textOf(10868, conditionOf(row)); // {0}可解锁此怪物
    onClick(ui.btnUnlock, () => (isSold ? this.buy(row) : this.go(row)));
  }

  private buy(row: FormationRow): void {
    // Leave runs in the callback of `pay`, so the pop-up stays open when the player can't afford
    // the price.
    confirm(null, textOf(10872, diamonds(row.param)), () => pay(row, row.param, () => this.Leave())); // 确认花费{0}钻石解锁改怪物
  }

  /** For a stage condition, opens the main stages; otherwise returns to the challenges. */
  private go({ unlockType }: FormationRow): void {
    this.Leave();
    if (unlockType === BY_STAGE) APP.Helper.ConditionHelper.Goto(FunctionType.Home);
  }
}

registerController('BIZFormationMonster', BIZFormationMonster);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZFormationMonster: BIZFormationMonster;
  }
}
