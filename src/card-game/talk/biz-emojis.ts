/*
 * Shows a pop-up with a row for each emoji id in `CardSkins` and gives the tapped id to a callback
 * from the screen that opened it. It knows nothing of chat channels, so the caller decides where
 * the emoji goes. A button leads to the emoji shop, which helps most when the list is empty.
 */
import { ShopType } from '../tables/enums/shops.ts';
import {
  APP,
  Button,
  cardView,
  EmojiItem,
  Label,
  onClick,
  plainName,
  registerController,
  rows,
  withPopUp,
} from '../toolbox/index.ts';

/**
 * Lists the player's emojis; a tap sends one. Prices of emojis: `content/card-game/tables/skins.ts`. Some skins include
 * one.
 */
class BIZEmojis extends withPopUp({
  name: 'UIEmojis',
  load: cardView('talk/UIEmojis'),
  layer: 3,
  ui: { emojis: rows({ emoji: EmojiItem, name: Label }), none: Label, btnShop: Button },
}) {
  /**
   * `send` gets the bare emoji id; turning it into message text is up to the caller. The list is
   * read once, on opening.
   */
  override OnOpen(send: (emoji: number) => void): void {
    const { ui } = this;
    const { emoji_ids } = APP.DATA.CardSkins;
    ui.emojis.show(emoji_ids, ({ node, emoji, name }, id) => {
      emoji.Show(id);
      emoji.Play();
      name.text = plainName(id);
      onClick(node, () => {
        // Closes first, so the pop-up is already leaving when the callback runs, and one tap gives
        // one id.
        this.Leave();
        send(id);
      });
    });
    // Cleared explicitly when there are emojis, so the text for an empty list shows only with zero
    // rows.
    ui.none.text = emoji_ids.length ? '' : '一个也没有，只好用说的';
    onClick(ui.btnShop, () => APP.BIZ.Active('BIZCardShop', ShopType.EmojiShop));
  }
}

registerController('BIZEmojis', BIZEmojis);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZEmojis: BIZEmojis;
  }
}
