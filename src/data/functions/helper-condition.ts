import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { APP } from '../../core/app.ts';
import { FunctionType as Type } from '../../core/enums/function-type.ts';
import { ConditionType } from '../../core/enums/game.ts';
import { NotifyType } from '../../core/enums/social.ts';
import { toast } from '../../net/feedback.ts';
import type { BIZBase } from '../../ui/controller/biz-base.ts';
import { textOf } from '../../ui/toolbox/texts.ts';

type FunctionRow = RowOf<'TableFunOpen'>;
/** Whether a function is open, with its row if it has one. */
type OpenRow = [isOpen: boolean, row?: FunctionRow];

/** The part of the shop's controller that jumps use when the shop is open already. */
interface Shop extends BIZBase {
  ChangeToTap(tab: number): void;
  /** The item to which the materials tab scrolls; null for its start. */
  materialShopGoTo: unknown;
}

interface TabbedPopUp extends BIZBase {
  showTab?(tab: number): void;
}

const HOME = 'BIZHome';
const SHOP = 'BIZShop';
const BASES = 'BIZBases';
const GUILD = 'BIZGang';

const SHOP_TABS: Partial<Record<Type, number>> = {
  [Type.CoinShop]: 1,
  [Type.MaterialShop]: 1,
  [Type.Recharge]: 2,
  [Type.NormalMonthCard]: 3,
  [Type.AdvancedMonthCard]: 3,
};

/** Arguments that a jump passes to the screen. They replace `first` and `second` of `Goto`. */
const ARGUMENTS: Partial<Record<Type, { first?: number; second?: number }>> = {
  [Type.ShopNormalGacha]: { second: 0 },
  [Type.ShopAdvancedGacha]: { second: 0 },
  [Type.CoinShop]: { second: 1 },
  [Type.Recharge]: { second: 2 },
  [Type.NormalMonthCard]: { second: 3 },
  [Type.AdvancedMonthCard]: { second: 3 },
  [Type.GemBag]: { first: 0 },
  [Type.EquipBag]: { first: 1 },
  [Type.MaterialBag]: { first: 2 },
  [Type.WallLevelUp]: { first: 0 },
  [Type.WallSkin]: { first: 1 },
  [Type.Chat]: { first: NotifyType.BenFu },
  [Type.WeaponDevelop]: { first: 0 },
  [Type.WeaponSkin]: { first: 1 },
  [Type.WeaponSkillEquip]: { first: 2 },
  [Type.EquipForge]: { first: 0 },
};

const rowOf = (id: number): FunctionRow | undefined => ResTablesConfig.Ins.getTableFunOpen()[id];

/**
 * Decides which functions the player has unlocked, says what unlocks the others, and opens their screens. Unlock levels
 * and conditions: `content/tables/system/functions.ts`.
 */
export class Helper_Condition {
  /** Whether pop-ups such as item details link to other screens. The card game shares them, but not those screens. */
  readonly hasLinks: boolean = true;

  /** Whether a function is unlocked. If not, a toast says what unlocks it, unless `isSilent`. */
  IsFunctionOpenNew(id: number, isSilent?: boolean, withRow?: false): boolean;
  IsFunctionOpenNew(id: number, isSilent: boolean, withRow: true): OpenRow;
  IsFunctionOpenNew(id: number, isSilent = false, withRow = false): boolean | OpenRow {
    const row = rowOf(id);
    if (!row) console.error(`Function type: ${id} not found.`);
    const isOpen = !row || this.isOpen(row);
    if (!isOpen && !isSilent) this.showConditions(row!);
    if (!withRow) return isOpen;
    return row ? [isOpen, row] : [isOpen];
  }

  /** An older check that only considers the character's level. */
  IsFunctionOpen(id: number, isSilent?: boolean, withRow?: false): boolean;
  IsFunctionOpen(id: number, isSilent: boolean, withRow: true): OpenRow;
  IsFunctionOpen(id: number, isSilent = false, withRow = false): boolean | OpenRow {
    const row = rowOf(id);
    if (!row) console.error(`Function: ${id} lack of enum value.`);
    const isOpen = !row || (APP.DATA.PetData.GetCharacter()?.level ?? 0) >= row.openLv;
    if (!isOpen && !isSilent) this.showConditions(row!);
    if (!withRow) return isOpen;
    return row ? [isOpen, row] : [isOpen];
  }

  private isOpen({ openLv, openParam }: FunctionRow): boolean {
    return (
      APP.DATA.Role.level >= openLv &&
      openParam.every(([kind, value]) => this.IsConditionEnoughNew(kind, value))
    );
  }

  private showConditions({ openLv, openParam }: FunctionRow): void {
    const level = APP.DATA.Role.level < openLv ? this.levelText(openLv) : '';
    const conditions = openParam.map(([kind, value]) => this.GetConditionContentNew(kind, value));
    const pieces = [level, ...conditions].filter((piece) => piece !== '');
    toast(`${pieces.join(',')}开启`, 1.5);
  }

  /** How a missing level is named. The card game has levels of its own. */
  protected levelText(level: number): string {
    return `等级达到${level}级后`;
  }

  IsConditionEnoughNew(kind: number, value: number): boolean {
    if (kind === ConditionType.OpenServerDay) return APP.TIME.GetServerOpenDay_ByTwelve() >= value;
    if (kind !== ConditionType.StagePass) return false;
    const { highestStage } = APP.DATA.Stage;
    return highestStage !== null && highestStage.levId - 1 >= value;
  }

  /** What the player still has to do for a condition; empty if it is met. */
  GetConditionContentNew(kind: number, value: number): string {
    if (this.IsConditionEnoughNew(kind, value)) return '';
    if (kind === ConditionType.OpenServerDay) return textOf(10851, value); // 开服第{0}天
    return kind === ConditionType.StagePass ? textOf(10852, value) : ''; // 通关第{0}关后
  }

  /** Opens the function's screen, or says what unlocks it: `Goto(FunctionType.CoinShop)`. -1 stands for no argument. */
  Goto(id: number, first?: unknown, second?: unknown, resetsHistory?: boolean | null): void {
    const row = rowOf(id);
    if (!row) console.log(`FunctionOpenConfig Missing Data -> ${id}`);
    if (!row || !this.IsFunctionOpenNew(id) || row.JumpTo === '') return;
    const target = row.JumpTo.slice(row.JumpTo.lastIndexOf('/') + 1);
    // Some functions of the guild have no level of their own.
    if (target === GUILD && !this.IsFunctionOpenNew(Type.Guild)) return;
    const isBranch = row.JumpTo.indexOf('/') > 0;
    if (target === HOME) {
      if (APP.BIZ.Focus?.Name === HOME) APP.BIZ.Focus.CloseAllAddtive();
      else APP.BIZ.FallBack(HOME);
      return;
    }
    if (row.JumpTo.split('/')[0] === SHOP && APP.BIZ.Focus?.Name === SHOP) {
      openShopTab(APP.BIZ.Focus as Shop, id, first);
      return;
    }
    if (id === Type.MaterialShop) {
      const shop = APP.BIZ.Active(SHOP, 0, 1) as Shop | null;
      if (shop) shop.materialShopGoTo = first ?? null;
      return;
    }
    if (isBranch && target === APP.BIZ.Focus?.Name) {
      APP.BIZ.Focus.CloseAllAddtive();
      return;
    }
    if (resetsHistory || target === APP.BIZ.Focus?.Name) APP.BIZ.SetHistory(null);
    if (APP.BIZ.Focus?.Name === BASES) APP.BIZ.Focus.CloseAllAddtive();
    const own = ARGUMENTS[id as Type];
    const given = [own?.first ?? first, own?.second ?? second];
    // Screens have default values for missing arguments.
    const args = given.map((value) => (value === -1 ? undefined : (value ?? undefined)));
    if (isBranch && uncover(target, args[0])) return;
    if (isBranch) APP.BIZ.Additive(target, ...args);
    else APP.BIZ.Active(target, ...args);
  }
}

/** If a pop-up is open already, closes those over it and changes to the right tab, instead of opening it twice. */
function uncover(name: string, tab: unknown): boolean {
  const branches = APP.BIZ.Focus?.activeBranches() ?? [];
  const place = branches.findIndex((branch) => branch.Name === name);
  const open = branches[place] as TabbedPopUp | undefined;
  if (!open) return false;
  for (const branch of branches.slice(place + 1)) APP.BIZ.BranchClose(branch);
  if (typeof tab === 'number') open.showTab?.(tab);
  return true;
}

function openShopTab(shop: Shop, id: number, item: unknown): void {
  const tab = SHOP_TABS[id as Type];
  if (tab === undefined) return;
  if (id === Type.MaterialShop) shop.materialShopGoTo = item ?? null;
  shop.ChangeToTap(tab);
}

declare module '../../core/app.ts' {
  interface Helpers {
    ConditionHelper: Helper_Condition;
  }
}
