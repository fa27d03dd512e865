/*
 * Shows a list of awards one at a time in the same pop-up, and closes after the last one. Each tap
 * passes the remaining goods to `OnOpen` again, so the list itself carries the progress. The
 * registered controllers differ only in their text key.
 */
import { guardStrayTaps } from '../../../ui/controller/openings.ts';
import { at, Button, Label, onClick, RichText, registerController, withView } from '../../../ui/index.ts';
import { cardView } from '../../ground/views.ts';
import { word } from '../../ground/words.ts';
import { GetColoredName } from '../names.ts';
import { type Goods, GoodsCell } from '../widgets/goods-cell.ts';

/** Shows a special award by itself; several follow one after the other. */
export class OneGift extends withView({
  name: 'UIOneGift',
  load: cardView('toolbox/UIOneGift'),
  layer: 2,
  pop: 'content',
  ui: {
    title: at('content/title', Label),
    cell: GoodsCell,
    name: at('content/name', RichText),
    tips: Label,
    btnConfirm: Button,
  },
}) {
  /** `key` is the text key of the title, and `${key}_line` that of the sentence below it. */
  constructor(private readonly key: string) {
    super();
  }

  override OnOpen(goods: readonly Goods[], onClose?: (() => void) | null): void {
    const { ui, key } = this;
    const [first, ...others] = goods;
    const next = () => {
      if (others.length) {
        // With three goods, the first tap reopens with two and the second with one. The third
        // finds `others` empty, leaves, and calls `onClose` just once.
        this.OnOpen(others, onClose);
        return;
      }
      this.Leave();
      onClose?.();
    };
    onClick(ui.btnConfirm, next);
    onClick(ui.node.find('mask')!, guardStrayTaps()(next));
    // The taps are set up before this check, so that a pop-up opened with an empty list can still
    // be closed.
    if (!first) return;
    ui.title.text = word(key);
    ui.tips.text = word(`${key}_line`);
    ui.cell.Show(first);
    ui.name.text = GetColoredName(first.value);
  }
}

/**
 * Makes a subclass whose constructor needs no arguments, with the key already bound. `new_emoji`,
 * for example, takes its title from `new_emoji` and its sentence from `new_emoji_line`.
 */
const gift = (key: string) =>
  class extends OneGift {
    constructor() {
      super(key);
    }
  };

registerController('BIZGetEmoji', gift('new_emoji'));
registerController('BIZGetHeadFrame', gift('new_frame'));
registerController('BIZLotteryBigAward', gift('big_award'));
registerController('BIZPopAutoRecoveryReward', gift('elite_stamp'));

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZGetEmoji: OneGift;
    BIZGetHeadFrame: OneGift;
    BIZLotteryBigAward: OneGift;
    BIZPopAutoRecoveryReward: OneGift;
  }
}
