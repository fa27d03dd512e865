/*
 * Registers a tab for the widgets about growth: stars, boosts, costs, prices and wall skins. The
 * values are fixed samples, except for the skins, whose ids come from the game's table. A click on
 * a skin changes the chosen place and draws the whole list again.
 */
import { item } from '../../../content/tables/ids.ts';
import { ResTablesConfig } from '../../../src/config/res-tables-config.ts';
import { registerController } from '../../../src/ui/controller/registry.ts';
import { onClick } from '../../../src/ui/nodes/clicks.ts';
import { at } from '../../../src/ui/view/parts.ts';
import { rows } from '../../../src/ui/view/rows.ts';
import { withView } from '../../../src/ui/view/screen.ts';
import { BoostRow } from '../../../src/ui/widgets/boost-row.ts';
import { CostList } from '../../../src/ui/widgets/cost-list.ts';
import { CostUnit } from '../../../src/ui/widgets/cost-unit.ts';
import { SkinCell } from '../../../src/ui/widgets/skin-cell.ts';
import { StarRow } from '../../../src/ui/widgets/star-row.ts';
import { UIRoleHead } from '../../../src/ui/widgets/ui-role-head.ts';
import { loadWidgets } from './load.ts';

class BIZWidgetGrowth extends withView({
  name: 'UIWidgetGrowth',
  load: loadWidgets,
  layer: 1,
  ui: {
    UIRoleInfo: UIRoleHead,
    stars: at('paper/parts/stars', StarRow),
    boosts: rows({ boost: at('', BoostRow) }),
    costs: CostList,
    price: [CostUnit],
    skins: rows({ skin: at('', SkinCell) }),
  },
}) {
  override OnOpen(): void {
    const { stars, boosts, costs, price, skins } = this.ui;
    stars.lit = 3;
    boosts.show([0, 1, 2], ({ boost }, place) => {
      // The key in the second argument joins the first two numbers of the first: 0 and 3 give
      // `0_3`. Both must change together.
      if (place === 0) boost.ShowAttribute([0, 3, 1500], { '0_3': 1000 });
      if (place === 1) boost.ShowAttribute([1, 10010002, 22], { '1_10010002': 21 });
      if (place === 2) boost.Show('23级', '24级');
    });
    costs.Show([
      [3, item.weaponWood, 12],
      [15, item.coins, 8668],
    ]);
    price[0]!.Show(item.energy, 50);
    price[1]!.Show(item.diamonds, 1280);
    const all = Object.keys(ResTablesConfig.Ins.getTableByName('TableWallSkin')).map(Number);
    let chosen = 0;
    // The ids are repeated three times for a longer list, so an id doesn't identify a cell; the
    // choice is kept as an index.
    const show = () =>
      skins.show([...all, ...all, ...all], ({ skin }, id, i) => {
        // The index spreads the states over the cells: 2, 6 and 10 are locked, 1 is worn, 3 has
        // the red flag, and stars run from 0 to 5.
        skin.Show(id, { star: i % 6, isUnlocked: i % 4 !== 2, isWorn: i === 1, isRed: i === 3 });
        skin.SetSelect(i === chosen);
        onClick(skin.node, () => {
          chosen = i;
          show();
        });
      });
    show();
  }
}

registerController('BIZWidgetGrowth', BIZWidgetGrowth);
