import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../../ui/nodes/clicks.ts';
import { at, madeOf } from '../../ui/view/parts.ts';
import { StarRow } from '../../ui/widgets/star-row.ts';
import { APP } from '../ground/app.ts';
import { staminaHint, teamHint } from '../panels/hints.ts';
import { CharacterConfig } from '../tables/cards.ts';
import { CardFigure } from '../toolbox/widgets/index.ts';
import { bubbleLines } from './bubble-lines.ts';

/** Greets a player who has no cards yet. */
const GREETER = {
  figure: 'fox',
  name: '阿狐先起了',
  lines: ['早。床先借我，\n你去抽张卡。', '别看了，\n这就是剑。'],
};

/**
 * The card on the home screen that the player has chosen. It talks when it is tapped. He chooses it for free in
 * `BIZSwitchShowGirl` (`panels/biz-portraits.ts`); until then it is the rarest of his first cards.
 */
export class Showcase extends madeOf({
  figure: CardFigure,
  words: Label,
  plate: Node,
  name: at('plate/text', Label),
  stars: StarRow,
  talk: Node,
}) {
  private lines: readonly string[] = [];
  private line = 0;

  Show(): void {
    const { ui } = this;
    const { CardBag, Player } = APP.DATA;
    const card = CardBag.Get(Player.defaulthome) ?? CardBag.Array[0];
    const row = card && CharacterConfig.Get(card.id);
    // The speech bubble is on the left
    ui.figure.looksRight = true;
    if (row) ui.figure.ShowDressed(row.ID);
    else ui.figure.ShowFigure(GREETER.figure);
    ui.name.text = row?.name ?? GREETER.name;
    ui.stars.node.active = card !== undefined;
    ui.stars.lit = card?.awakeLevel ?? 0;
    onClick(ui.plate, () => card && APP.BIZ.Additive('BIZSwitchShowGirl', card.id));
    const next = row && (teamHint() ?? staminaHint());
    this.lines = row ? [...(next ? bubbleLines(next.text) : []), ...bubbleLines(row.intro)] : GREETER.lines;
    onClick(ui.talk, next?.go ?? (() => APP.BIZ.Active(row ? 'BIZDungeon' : 'BIZGachaMain')));
    this.say(0);
    onClick(ui.figure.node, () => {
      ui.figure.Play('atk1');
      this.say(this.line + 1);
    });
  }

  private say(line: number): void {
    this.line = line % this.lines.length;
    this.ui.words.text = this.lines[this.line]!;
  }
}
