import { Button, Label, onClick, registerController, withView } from '../../ui/index.ts';
import { APP } from '../ground/app.ts';
import { toast } from '../ground/toast.ts';
import { cardView } from '../ground/views.ts';
import { ItemConfig } from '../tables/goods.ts';
import { GoodsCell } from '../toolbox/widgets/index.ts';

type Confirmed = () => void;

/** Asks the player to confirm a price. */
class Question extends withView({
  name: 'UICardAsk',
  load: cardView('panels/UICardAsk'),
  layer: 5,
  pop: 'content',
  back: ['mask', 'content/btnClose', 'content/btnNo'],
  ui: { goods: GoodsCell, words: Label, btnYes: Button },
}) {
  private question: { words: string; item: number; count: number; yes: Confirmed } | null = null;

  protected ask(words: string, item: number, count: number, yes: Confirmed): void {
    this.question = { words, item, count, yes };
    this.Refresh();
  }

  override OnRefresh(): void {
    const { ui, question } = this;
    if (!question) return;
    const { words, item, count, yes } = question;
    ui.words.text = words;
    ui.goods.node.active = item > 0;
    if (item) ui.goods.Show({ value: item, size: count });
    onClick(ui.btnYes, () => {
      this.Leave();
      yes();
    });
  }
}

class BIZExchangeDialog extends Question {
  override OnOpen(item: number, price: number, yes: Confirmed): void {
    this.ask(`花${price}个${ItemConfig.Get(item)?.name ?? ''}，换吗？`, item, price, yes);
  }
}

interface Pieces {
  itemID: number;
  /** How many pieces are needed. */
  rest_piece_num: number;
  enough: boolean;
}

/** Asks whether universal pieces may replace missing ones. `ShowMsg` has the parameters of the common dialog. */
class BIZDialog4GirlFlow extends Question {
  ShowMsg(
    _type: number,
    words: string,
    yes?: Confirmed | null,
    _no?: Confirmed | null,
    _yesText?: string | null,
    _noText?: string | null,
    _layer?: number | null,
    { itemID, rest_piece_num, enough }: Pieces = { itemID: 0, rest_piece_num: 0, enough: true },
  ): void {
    this.ask(words, itemID, rest_piece_num, () => {
      if (enough) yes?.();
      else toast(`${ItemConfig.Get(itemID)?.name ?? ''}不够`);
    });
  }
}

/** Covers the screen while the teams change between two rounds of a fight. */
class BIZTeamArenaBattleLoading extends withView({
  name: 'UICardInterlude',
  load: cardView('panels/UICardInterlude'),
  layer: 3,
  ui: {},
}) {
  /** Only the start of a round opens it to stay. If the player comes back to it, it goes back further. */
  override OnOpen(isBeforeRound = false): void {
    if (!isBeforeRound) APP.BIZ.FallBack();
  }
}

registerController('BIZExchangeDialog', BIZExchangeDialog);
registerController('BIZDialog4GirlFlow', BIZDialog4GirlFlow);
registerController('BIZTeamArenaBattleLoading', BIZTeamArenaBattleLoading);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZExchangeDialog: BIZExchangeDialog;
    BIZDialog4GirlFlow: BIZDialog4GirlFlow;
    BIZTeamArenaBattleLoading: BIZTeamArenaBattleLoading;
  }
}
