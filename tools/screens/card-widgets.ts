import { cast } from '../../content/card-game/tables/cast.ts';
import { item } from '../../content/card-game/tables/ids.ts';
import { cardView } from '../../src/card-game/ground/views.ts';
import { type PageHost, withPages } from '../../src/card-game/panels/page-host.ts';
import { fillCardTables } from '../../src/card-game/tables/fill.ts';
import { AttributeRow, CardCell, GoodsRow, PairRow } from '../../src/card-game/toolbox/widgets/index.ts';
import { APP } from '../../src/core/app.ts';
import { assetLoader } from '../../src/core/resources/asset-loader.ts';
import { toast } from '../../src/net/feedback.ts';
import { registerController } from '../../src/ui/controller/registry.ts';
import { withView } from '../../src/ui/view/screen.ts';
import './page.ts';

/** The card game's common widgets, to look at and to try: `/tools/page.html?tools/screens/card-widgets.ts`. */
class BIZCardWidgets extends withView({
  name: 'UICardWidgets',
  load: cardView('demo/UICardWidgets'),
  layer: 1,
  ui: { card: [CardCell], pair: PairRow, attribute: [AttributeRow], goods: GoodsRow },
}) {
  /** For the question mark of the host. */
  onClickTips = () => toast('每一页都可以解释自己');

  override OnOpen(host?: PageHost): void {
    host?.RefreshAssest([item.diamond, item.drawTicket]);
    const { card, pair, attribute, goods } = this.ui;
    const cards = Object.keys(cast).map(Number);
    card[0]!.Show(cards[0]!, { level: 24, stars: 3 });
    card[1]!.Show(cards[1]!, { isNew: true });
    card[2]!.Show(cards[3]!, { level: 1, stars: 0, isChosen: true, hasNews: true });
    pair.Show([cards[2]!, cards[1]!], '早餐送到床头', '两人同队，攻击+12%', true);
    const names = ['生命', '攻击', '防御', '速度'];
    for (const [i, row] of attribute.entries())
      row.Show(
        names[i]!,
        ['item/red-heart', 'item/crossed-swords', 'item/shield', 'item/running-shoe'][i]!,
        '2480',
        i ? '2596' : undefined,
      );
    goods.Show(
      [item.coin, item.diamond, item.bread, item.honey, 91003].map((value, i) => ({ value, size: 9 ** i })),
    );
  }
}

registerController('BIZCardWidgets', BIZCardWidgets);

const { json } = await assetLoader.loadRes('tables', 'json', null, 'card-game');
fillCardTables(json as Parameters<typeof fillCardTables>[0]);
registerController(
  'BIZCardPages',
  class extends withPages({
    name: 'UICardPages',
    view: 'demo/UICardPages',
    pages: ['BIZCardWidgets', '', '', ''],
  }) {},
);
APP.BIZ.Additive('BIZCardPages' as string);
