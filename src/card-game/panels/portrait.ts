/*
 * Draws one card of a list at full size and steps through the list with two arrow buttons. `show`
 * stores the list, the start position and the offer, and `turn` then draws everything from these
 * three fields. A variant for a single card runs a stored callback after it has closed.
 */
import { at, Button, ImageChange, Label, onClick, StarRow, withView } from '../../ui/index.ts';
import { APP } from '../ground/app.ts';
import { cardView } from '../ground/views.ts';
import { CharacterConfig } from '../tables/cards.ts';
import { CardFigure, Shine } from '../toolbox/widgets/index.ts';

/** The action button for a card; null hides the button. */
type Offer = (card: number) => { text: string; go(): void } | null;

/** Shows a card in full size, with arrows if there are several. */
export class Portrait extends withView({
  name: 'UICardPortrait',
  load: cardView('panels/UICardPortrait'),
  layer: 3,
  back: ['content/shelf/btnBack'],
  ui: {
    figure: CardFigure,
    shine: Shine,
    name: at('content/middle/plate/text', Label),
    race: ImageChange,
    stars: StarRow,
    intro: Label,
    btnLeft: Button,
    btnRight: Button,
    btnGo: Button,
    goText: at('content/shelf/btnGo/label', Label),
  },
}) {
  private cards: readonly number[] = [];
  private place = 0;
  private offer: Offer = () => null;

  protected show(cards: readonly number[], card: number, offer: Offer = () => null): void {
    const { ui } = this;
    // A card that isn't in the list gives -1, which becomes 0, so the first card shows.
    Object.assign(this, { cards, offer, place: Math.max(0, cards.indexOf(card)) });
    const isAlone = cards.length < 2;
    for (const [button, step] of [
      [ui.btnLeft, -1],
      [ui.btnRight, 1],
    ] as const) {
      button.node.active = !isAlone;
      onClick(button, () => this.turn(step));
    }
    onClick(ui.figure.node, () => ui.figure.Play('atk1'));
    // A step of 0 draws the start card without moving.
    this.turn(0);
  }

  private turn(step: number): void {
    const { ui, cards } = this;
    // Adding the length keeps the place from going negative: of 3 cards, a step of -1 from place 0
    // gives (0 - 1 + 3) % 3 = 2, the last one.
    this.place = (this.place + step + cards.length) % cards.length;
    const id = cards[this.place]!;
    const row = CharacterConfig.Get(id) ?? new CharacterConfig();
    const owned = APP.DATA.CardBag.Get(id);
    ui.figure.ShowDressed(id);
    ui.shine.Show(owned?.GemBrightLevel ?? 0);
    ui.name.text = row.name;
    // Races count from 1, images from 0.
    ui.race.ShowImage(row.Race - 1);
    ui.stars.node.active = owned !== undefined;
    ui.stars.lit = owned?.awakeLevel ?? 0;
    ui.intro.text = row.intro;
    const offered = this.offer(id);
    ui.btnGo.node.active = offered !== null;
    ui.goText.text = offered?.text ?? '';
    onClick(ui.btnGo, () => offered?.go());
  }
}

/** Shows one card, and calls `goOn` when it is closed, also if it couldn't be loaded. */
export class SingleCard extends Portrait {
  protected goOn: (() => void) | null = null;

  protected showCard(card: number): void {
    this.show([card], card, () => ({ text: '早', go: () => this.Leave() }));
  }

  override GiveUp(): void {
    this.Leave();
  }

  override Leave(): void {
    const { goOn } = this;
    // Cleared before the screen closes, so a second call of `Leave` can't run the callback again.
    this.goOn = null;
    super.Leave();
    goOn?.();
  }
}
