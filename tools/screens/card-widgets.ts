/*
 * Fills three demo views with fixed sample values and shows them as pages of one host. Each class
 * gets its widgets through `this.ui` and sets them up in `OnOpen`; the callbacks given there only
 * change local counters, show toasts or move a widget. The order at the end matters: the pages are
 * registered and the card tables filled before the host is opened.
 */
import { cast } from '../../content/card-game/tables/cast.ts';
import { item } from '../../content/card-game/tables/ids.ts';
import { cardView } from '../../src/card-game/ground/views.ts';
import { type PageHost, withPages } from '../../src/card-game/panels/page-host.ts';
import { fillCardTables } from '../../src/card-game/tables/fill.ts';
import {
  AttributeRow,
  CardCell,
  CompareUnit,
  DragItem,
  DropItemContainer,
  GoodsRow,
  GoodsSign,
  PairRow,
  PowerMeter,
  RepeatTriggerItemUnit,
  Thing,
  Walker,
} from '../../src/card-game/toolbox/widgets/index.ts';
import { APP } from '../../src/core/app.ts';
import { assetLoader } from '../../src/core/resources/asset-loader.ts';
import { Node } from '../../src/engine/node/node.ts';
import { Label } from '../../src/engine/text/label.ts';
import { toast } from '../../src/net/feedback.ts';
import { registerController } from '../../src/ui/controller/registry.ts';
import { onClick } from '../../src/ui/nodes/clicks.ts';
import { at } from '../../src/ui/view/parts.ts';
import { withView } from '../../src/ui/view/screen.ts';
import './page.ts';

/** Shows the card game's common widgets: `/tools/page.html?tools/screens/card-widgets.ts`. */
class BIZCardWidgets extends withView({
  name: 'UICardWidgets',
  load: cardView('demo/UICardWidgets'),
  layer: 1,
  ui: { card: [CardCell], pair: PairRow, attribute: [AttributeRow], goods: GoodsRow },
}) {
  /** Called by the question mark of the page. */
  onClickTips = () => toast('每一页都可以解释自己');

  /**
   * `host` is optional, so the page can also open on its own; it then skips the request for the
   * two goods.
   */
  override OnOpen(host?: PageHost): void {
    host?.RefreshAssest([item.diamond, item.drawTicket]);
    const { card, pair, attribute, goods } = this.ui;
    // Keys that are whole numbers come in ascending order, so the indices below pick cards by id
    // and not by their place in the source of `cast`.
    const cards = Object.keys(cast).map(Number);
    card[0]!.Show(cards[0]!, { level: 24, stars: 3 });
    card[1]!.Show(cards[1]!, { isNew: true });
    card[2]!.Show(cards[3]!, { level: 1, stars: 0, isChosen: true, hasNews: true });
    pair.Show([cards[2]!, cards[1]!], '早餐送到床头', '两人同队，攻击+12%', true);
    const names = ['生命', '攻击', '防御', '速度'];
    // The names and pictures have four entries each, so the view may have at most four of these
    // rows. The first row gets no second value, the others get 2596.
    for (const [i, row] of attribute.entries())
      row.Show(
        names[i]!,
        ['item/red-heart', 'item/crossed-swords', 'item/shield', 'item/running-shoe'][i]!,
        '2480',
        i ? '2596' : undefined,
      );
    // The sizes are powers of nine, 1, 9, 81, 729 and 6561, which tries the row with amounts of
    // one to four digits.
    goods.Show(
      [item.coin, item.diamond, item.bread, item.honey, 91003].map((value, i) => ({ value, size: 9 ** i })),
    );
  }
}

registerController('BIZCardWidgets', BIZCardWidgets);

/** Widgets for upgrades, and one that can be dragged. */
class BIZCardGrowth extends withView({
  name: 'UICardGrowth',
  load: cardView('demo/UICardGrowth'),
  layer: 1,
  ui: {
    power: PowerMeter,
    food: [RepeatTriggerItemUnit],
    change: [CompareUnit],
    place: [Node],
    piece: DragItem,
    card: at('content/all/places/place0/piece', CardCell),
    overlay: Node,
  },
}) {
  override OnOpen(): void {
    const { power, food, change, place, piece, card, overlay } = this.ui;
    let value = 18_640;
    // Keeps the running value in this call of `OnOpen`, so opening the view again begins at 18640.
    // The last argument of `Show` stays 420 even when nothing is added.
    const grow = (more: number) => {
      value += more;
      power.Show(this, value, 420);
    };
    // Shows the start value before the first tap. The taps then lead to 19060, 19480 and so on.
    grow(0);
    onClick(power.node, () => grow(420));
    const foods = [item.bread, item.pancakes, item.friedEgg, item.honey];
    for (const [i, cell] of food.entries()) {
      // Each cell has its own count. It isn't set back between holds, so the toast tells the total
      // since `OnOpen`.
      let eaten = 0;
      cell.SetIcon(foods[i]!);
      cell.SetBNum(['经验+50', '经验+200', '经验+1000', '经验+5000'][i]!);
      cell.SetRBNum('');
      cell.Hold(
        () => cell.SetRBNum(++eaten),
        () => toast(`吃了${eaten}个`),
      );
    }
    change[0]!.SetData('等级', 24, 25);
    // The difference is passed in and must fit the two values: 431 - 412 = 19. The other two units
    // get none, and the last one gets words in place of numbers.
    change[1]!.SetData('攻击', 412, 431, 19);
    change[2]!.SetData('胃口', '还行');
    card.Show(Number(Object.keys(cast)[1]), { level: 3, stars: 2 });
    piece.Join(new DropItemContainer(place), overlay);
    piece.OnDragEnd = (from, to) => {
      toast(to ? `从${from}到${to}` : '那里没有床');
      // Runs after a hit as well as a miss. No new place is stored, so the piece can be dragged
      // from its old one again.
      piece.MoveBack();
    };
  }
}

registerController('BIZCardGrowth', BIZCardGrowth);

/** Map objects that can be selected. A long press explains them. */
class BIZCardThings extends withView({
  name: 'UICardThings',
  load: cardView('demo/UICardThings'),
  layer: 1,
  ui: { bread: Thing, closed: Thing, sign: GoodsSign, line: Label, walker: Walker },
}) {
  override OnOpen(): void {
    const { bread, closed, sign, line, walker } = this.ui;
    const tell = ({ name, text }: { name: string; text: string }) => toast(`${name}：${text}`);
    const price = { value: item.coin, size: 300 };
    // The bread's action carries this function as `go`, and the last callback of `bread.Show`
    // calls it. Nothing here takes the price of 300 coins.
    const round = () => {
      walker.Go(
        [
          [185, -293],
          [185, -400],
          [-195, -293],
        ],
        () => toast('绕了一圈'),
      );
    };
    bread.Show(
      {
        name: '面包',
        text: '还烫',
        progress: { now: 1, all: 3 },
        action: { text: '拿走', price, go: round },
      },
      tell,
      ({ go }) => go?.(),
    );
    // This action has neither a price nor a `go`, and its callback is empty, so only `tell` can
    // answer for this object.
    closed.Show(
      { picture: 'item/bed', name: '床', text: '有人了', action: { text: '锁着' } },
      tell,
      () => {},
    );
    sign.Show(
      '早餐站',
      [item.coin, item.bread, item.alarmClock].map((value) => ({ value, size: 3 })),
    );
    line.text = '本站不下客';
    walker.Show(0);
  }
}

registerController('BIZCardThings', BIZCardThings);

/**
 * The import of `page.ts` has started the game by now, which the loader needs.
 */
const { json } = await assetLoader.loadRes('tables', 'json', null, 'card-game');
fillCardTables(json as Parameters<typeof fillCardTables>[0]);
registerController(
  'BIZCardPages',
  class extends withPages({
    name: 'UICardPages',
    view: 'demo/UICardPages',
    pages: ['BIZCardWidgets', 'BIZCardGrowth', 'BIZCardThings', ''],
  }) {},
);
APP.BIZ.Additive('BIZCardPages' as string);
