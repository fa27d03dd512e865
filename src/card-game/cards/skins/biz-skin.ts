import { GetOriginID } from '../../rules/skins.ts';
import { SkinConfig } from '../../tables/goods.ts';
import {
  APP,
  at,
  audioManager,
  Button,
  cardView,
  copies,
  EmojiItem,
  FastGet,
  faceOf,
  ImageChange,
  ItemIDEnum,
  Label,
  Node,
  onClick,
  Purse,
  plainName,
  put,
  rarityIndex,
  registerController,
  rows,
  Sprite,
  toast,
  withView,
  word,
} from '../../toolbox/index.ts';
import { CardStage } from '../home/card-stage.ts';

/** Stands for a skin in the list of a card that has none. */
const NO_SKIN = 0;

/**
 * The skins of a card: wear them, or see where to get them. Prices: `content/card-game/tables/skins.ts`. Changing skins
 * is free.
 */
export class BIZSkin extends withView({
  name: 'UISkin',
  load: cardView('cards/UISkin'),
  layer: 2,
  isFull: true,
  back: ['content/shelf/btnBack'],
  ui: {
    stage: at('content/RootCard', CardStage),
    purse: Purse,
    name: at('content/sheet/RootDetailInfo/plate/text', Label),
    desc: Label,
    skins: rows({ tile: ImageChange, face: Sprite, worn: Node, lock: Node, select: Node, name: Label }),
    emojis: copies({ emoji: at('', EmojiItem) }),
    btnWear: Button,
    wearText: at('content/shelf/btnWear/label', Label),
  },
}) {
  private cardId = 0;
  /** The selected skin, or the card's own id for its first look. */
  private chosen = 0;

  /** `kind` is always 2, for cards. */
  override OnOpen(kind = 2, skinId?: number): void {
    if (skinId !== undefined) this.Init(kind, skinId);
    this.cardId ||= APP.DATA.Player.defaulthome;
    this.chosen ||= this.cardId;
    this.ui.purse.Show([ItemIDEnum.Coin, ItemIDEnum.Gem]);
  }

  /** Selects a skin and its card. Other screens call it when the player returns with a new one. */
  Init(_kind: number, skinId = this.chosen): void {
    this.cardId = GetOriginID(skinId);
    this.chosen = skinId;
    this.Refresh();
  }

  override OnRefresh(): void {
    const { ui, cardId, chosen } = this;
    const { CardSkins, CardBag } = APP.DATA;
    const worn = CardSkins.GetCardSkin(cardId);
    const skins = SkinConfig.rows().filter(({ GirlID }) => GirlID === cardId);
    ui.stage.Show(cardId, CardBag.Get(cardId)?.awakeLevel);
    ui.stage.ShowSkin(chosen);
    ui.stage.ShowArrows(false, false, () => {});
    ui.stage.ShowButtons([]);
    ui.name.text = plainName(chosen);
    ui.desc.text = chosen === cardId ? word('skin_of_birth') : word(`skin_des_${chosen}`);
    const others = skins.map(({ SkinID }) => SkinID);
    ui.skins.show([cardId, ...(others.length ? others : [NO_SKIN])], (row, id) => {
      const isThere = id !== NO_SKIN;
      row.node.opacity = isThere ? 255 : 150;
      row.tile.ShowImage(isThere ? rarityIndex(SkinConfig.Get(id)?.Rare ?? 2) : 0);
      put(row.face, isThere ? faceOf(id) : 'item/t-shirt');
      row.worn.active = id === worn;
      row.lock.active = isThere && !CardSkins.IsHaveSkin(id);
      row.select.active = id === chosen;
      row.name.text = !isThere ? word('skin_none') : id === cardId ? word('skin_plain') : plainName(id);
      onClick(row.node, () => (isThere ? this.Init(2, id) : toast(word('skin_none_yet'))));
    });
    this.showEmojis(SkinConfig.Get(chosen)?.EmojiID ?? []);
    const isHeld = CardSkins.IsHaveSkin(chosen);
    const isOwned = CardBag.IsHaveTheHero(cardId);
    ui.btnWear.node.active = chosen !== worn && (isOwned || !isHeld);
    ui.wearText.text = word(isHeld ? 'skin_wear' : 'skin_get');
    onClick(ui.btnWear, () => (isHeld ? this.wear(chosen, worn) : FastGet(chosen)));
  }

  /** Shows the emojis that come with the skin. A tap plays one. */
  private showEmojis(ids: readonly number[]): void {
    let last: EmojiItem | null = null;
    this.ui.emojis.show(ids, ({ node, emoji }, id) => {
      emoji.Show(id);
      onClick(node, () => {
        last?.Stop();
        last = emoji;
        emoji.Play();
      });
    });
  }

  private wear(skinId: number, worn: number): void {
    const { cardId } = this;
    const isPlain = skinId === cardId;
    APP.DATA.CardSkins.WearSkin(isPlain ? worn : skinId, Number(!isPlain), cardId, () => {
      audioManager.playEffect('sound_change');
      if (this.IsActive) this.Refresh();
    });
  }
}

registerController('BIZSkin', BIZSkin);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZSkin: BIZSkin;
  }
}
