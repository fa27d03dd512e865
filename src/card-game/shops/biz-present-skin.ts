/*
 * One pop-up with two modes: writing a letter that goes with a skin, and reading the letters
 * received. `offer` decides: with one, `write` fills the view and `send` gives the skin away;
 * without one, `read` shows the first waiting letter and `receive` takes its skin. Each change of
 * friend or letter goes through `Refresh`, which draws the mode again.
 */
import {
  APP,
  at,
  Button,
  CardFigure,
  canPay,
  cardView,
  EditBox,
  eachSecond,
  GetItemName,
  Label,
  onClick,
  PriceButton,
  registerController,
  showAwards,
  toast,
  withPopUp,
  word,
} from '../toolbox/index.ts';
import type { SkinOffer } from '../wire/shops.ts';
import type { Friend } from './biz-select-friend.ts';
import { firstOf } from './counters.ts';

/**
 * Kinds for `OnOpen`. Callers outside pass the bare number, so these values must stay.
 */
const LETTER = { PRESENT: 1, RECEIVE: 2 } as const;

/**
 * Takes seconds, while `Date` wants milliseconds. `getMonth` counts from 0, so January needs the 1
 * added. The day is that of the device's time zone.
 */
const dateOf = (time: number) => {
  const date = new Date(time * 1000);
  return `${date.getFullYear()}/${date.getMonth() + 1}/${date.getDate()}`;
};

/**
 * Gives a skin to a friend with a letter, or opens the letters that friends have sent. It costs the full price in
 * diamonds, without a limit: `content/card-game/tables/skins.ts`. What friends get who have the skin already, and the
 * longest letter: `server/card-game/shops/skins.ts`.
 */
class BIZPresentSkin extends withPopUp({
  name: 'UIPresentSkin',
  load: cardView('shops/UIPresentSkin'),
  ui: {
    title: Label,
    figure: CardFigure,
    plate: at('content/plate/text', Label),
    to: Label,
    btnFriend: Button,
    letter: EditBox,
    words: Label,
    from: Label,
    btnSend: PriceButton,
  },
}) {
  /**
   * Null means reading.
   */
  private offer: SkinOffer | null = null;
  private friend: Friend | null = null;

  override OnOpen(kind: number = LETTER.RECEIVE, offer?: SkinOffer): void {
    // Writing needs an offer: without one, even `PRESENT` opens the letters.
    this.offer = kind === LETTER.PRESENT ? (offer ?? null) : null;
    this.friend = null;
    // The letter is emptied here and not in `write`, which runs again after a friend is chosen and
    // would wipe what the player has typed.
    this.ui.letter.text = '';
    eachSecond(this.ui.from, () => this.sign());
  }

  /** Shows the sender and the date: that of today while writing. */
  private sign(): void {
    // The same first letter that `read` shows, so the signature matches the text above it.
    const [gift] = APP.DATA.CardWardrobe.GetGiveSkins();
    const [name, time] = this.offer
      ? [APP.DATA.Role.name, APP.TIME.Now()]
      : [gift?.name ?? '', gift?.tm ?? 0];
    this.ui.from.text = `${word('from_name', name)}　${dateOf(time)}`;
  }

  override OnRefresh(): void {
    const { ui, offer } = this;
    // The view holds the parts of both modes, so each refresh hides those of the other.
    ui.btnFriend.node.active = offer !== null;
    ui.letter.node.active = offer !== null;
    ui.words.node.active = offer === null;
    if (offer) this.write(offer);
    else this.read();
  }

  private write(offer: SkinOffer): void {
    const { ui, friend } = this;
    ui.title.text = word('present_title');
    ui.figure.Show(offer.skin_id);
    ui.plate.text = GetItemName(offer.skin_id);
    ui.to.text = word('letter_to', friend?.name ?? '……');
    this.sign();
    onClick(ui.btnFriend, () =>
      APP.BIZ.Additive('BIZSelectFriend', (chosen) => {
        this.friend = chosen;
        this.Refresh();
      }),
    );
    ui.btnSend.Show({
      text: word('ensure_present'),
      tone: 'gold',
      price: firstOf([[offer.givetype, offer.giveval]]),
      go: () => this.send(offer),
    });
  }

  /**
   * Checks the friend, then the text, then the money, and stops at the first that fails. A letter
   * of spaces alone is trimmed to nothing and counts as empty.
   */
  private send(offer: SkinOffer): void {
    const { friend } = this;
    const text = this.ui.letter.text.trim();
    if (!friend) toast(word('select_a_friend'), 1);
    else if (!text) toast(word('input_cannot_empty'), 1);
    else if (canPay([[offer.givetype, offer.giveval]]))
      APP.DATA.CardWardrobe.GiveSkin(offer, friend.uid, text, () => {
        toast(word('present_success'), 1);
        if (this.IsActive) this.Leave();
      });
  }

  private read(): void {
    const { ui } = this;
    // Three waiting letters show the first and a title that counts the other 2; a single one gets
    // the plain title.
    const [gift, ...others] = APP.DATA.CardWardrobe.GetGiveSkins();
    if (!gift) {
      // Also how the pop-up closes after the last letter: `receive` refreshes, and nothing is left
      // to read.
      this.Leave();
      return;
    }
    ui.title.text = others.length ? word('letters_wait', others.length) : word('present_for_you');
    ui.figure.Show(gift.skin_id);
    ui.plate.text = GetItemName(gift.skin_id);
    ui.to.text = word('letter_to', APP.DATA.Role.name);
    ui.words.text = gift.content;
    this.sign();
    ui.btnSend.Show({ text: word('receive'), tone: 'gold', go: () => this.receive(gift.mailid) });
  }

  /** Takes the skin, or its substitute if the player has it. Then the next letter opens. */
  private receive(mail: number): void {
    APP.DATA.CardWardrobe.ReceiveSkin(mail, (award) => {
      // Moving on relies on `GetGiveSkins` no longer listing the letter just taken; otherwise the
      // same one would show again.
      if (this.IsActive) this.Refresh();
      showAwards(award);
    });
  }
}

registerController('BIZPresentSkin', BIZPresentSkin);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZPresentSkin: BIZPresentSkin;
  }
}
