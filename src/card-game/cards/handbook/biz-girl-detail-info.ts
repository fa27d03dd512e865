/*
 * Draws one card out of a list of ids: the stage with its arrows and buttons, the tags, an
 * optional strip of faces, and an info page attached below. The ids and the current place decide
 * which card it is, while two switches decide how it looks: as picture or figure, and with its own
 * or a raised rarity. OnOpen sets this state and attaches the info page. After that, arrows, faces
 * and two of the buttons change the state and call ShowGirl, which draws the page anew.
 */
import { settingOf } from '../../../config/legacy/system-config.ts';
import { Widget } from '../../../engine/layout/widget.ts';
import { openWardrobe } from '../../panels/open-wardrobe.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { Rarity } from '../../tables/enums/cards.ts';
import {
  APP,
  at,
  Button,
  cardView,
  copies,
  FunctionType,
  ItemIDEnum,
  Label,
  Node,
  onClick,
  Purse,
  RED,
  RoundFace,
  registerController,
  rows,
  ShowItemDetails,
  withView,
  word,
} from '../../toolbox/index.ts';
import type { BIZTapCardInfoFull } from '../home/biz-tap-card-info-full.ts';
import { CardStage, type StageButton } from '../home/card-stage.ts';

const SECONDS_TO_SCROLL = 0.3;
/** Height of the row of faces above the page. */
const FACES_HEIGHT = 104;

/**
 * Shows any card of the game with its attributes and skills. The arrows step through the list that it was opened
 * from.
 */
export class BIZGirlDetailInfo extends withView({
  name: 'UICardHandbook',
  load: cardView('cards/UICardHandbook', 'cards/TapCardInfoFull'),
  layer: 2,
  isFull: true,
  back: ['content/shelf/btnBack'],
  ui: {
    stage: at('content/RootCard', CardStage),
    purse: Purse,
    RootInfo: Widget,
    CardGroup: rows({ icon: RoundFace, select: Node }),
    tags: copies({ tagDes: Label }),
    btnGetWay: Button,
  },
}) {
  private ids: readonly number[] = [];
  /**
   * Index into `ids`, not a card id. It also decides which arrows are shown and which face is
   * marked.
   */
  private place = 0;
  private hasStrip = false;
  /** Whether the heart opens as that of an owned card. If undefined, it depends on whether the player has the card. */
  private isOwnHeart: boolean | undefined;
  /**
   * Stays as it is when the player turns to another card, unlike `isRaised`, which belongs to the
   * card in view.
   */
  private isPicture = true;
  /** Shows a golden card as it looks after its rarity has been raised. */
  private isRaised = false;
  private info: BIZTapCardInfoFull | null = null;

  /** Opens the card at index `place` of `ids`. Without arguments, as on the way back, it shows the same card again. */
  override OnOpen(
    place?: number,
    ids?: readonly number[],
    strip?: unknown,
    _?: unknown,
    isOwnHeart?: boolean,
  ): void {
    if (place !== undefined) this.place = place;
    if (ids) this.ids = ids;
    // These two are taken as a pair: if either is given, both are replaced. Passing just
    // `isOwnHeart` therefore also hides the strip.
    if (strip !== undefined || isOwnHeart !== undefined) {
      this.hasStrip = Boolean(strip);
      this.isOwnHeart = isOwnHeart;
    }
    this.isPicture = true;
    this.isRaised = false;
    const { ui } = this;
    ui.purse.Show([ItemIDEnum.Coin, ItemIDEnum.Gem, ItemIDEnum.Stamina]);
    ui.CardGroup.list.node.active = this.hasStrip;
    ui.RootInfo.top = this.hasStrip ? FACES_HEIGHT : 0;
    ui.RootInfo.updateAlignment();
    onClick(ui.btnGetWay, () => ShowItemDetails(this.cardId));
    // Has to come before ShowGirl, which fills this page through `info` and skips that step while
    // it is null.
    this.info = this.Additive('BIZTapCardInfoFull', ui.RootInfo.node);
    this.ShowGirl();
  }

  private get cardId(): number {
    // A place outside the list falls back to the first card, and an empty list gives 0. With ids
    // [11, 12] and place 5 the result is 11.
    return this.ids[this.place] ?? this.ids[0] ?? 0;
  }

  private get hasHeart(): boolean {
    const least = settingOf('HeartGirlRareLimit');
    // A card without a row counts as rarity 0.
    const { Rarity = 0 } = CharacterConfig.Get(this.cardId) ?? {};
    return Rarity >= least && APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.GirlFlow, true);
  }

  ShowGirl(): void {
    const { ui, cardId, ids, place } = this;
    const row = CharacterConfig.Get(cardId);
    // An id without a row leaves the page as it was drawn before.
    if (!row) return;
    // A card that the player has never had shows only its picture
    if (!APP.DATA.CollectionBag.IsHave(cardId)) this.isPicture = true;
    // Changes just the look on the stage. The buttons read the rarity from the table again, so the
    // way back from the raised look stays available.
    const rarity = this.isRaised ? RED : row.Rarity;
    ui.stage.Show(cardId, APP.DATA.CardBag.Get(cardId)?.awakeLevel, this.isPicture, rarity);
    // With three ids, place 0 has just the arrow forward, place 1 has both, and place 2 has just
    // the arrow back.
    ui.stage.ShowArrows(place > 0, place < ids.length - 1, (step) => this.turn(place + step));
    ui.stage.ShowButtons(this.buttons());
    ui.tags.show(row.TAG, ({ tagDes }, tag) => {
      tagDes.text = word(`girl_tag_${tag}`);
    });
    this.info?.FillData(null, cardId);
    // An empty list is drawn without the strip, so that no faces remain from an earlier opening.
    ui.CardGroup.show(this.hasStrip ? ids : [], ({ node, icon, select }, id, i) => {
      icon.Show(id);
      select.active = i === this.place;
      onClick(node, () => this.turn(i));
    });
  }

  private turn(place: number): void {
    this.place = place;
    this.isRaised = false;
    this.ShowGirl();
    // The target is the face before the chosen one: for place 4 it scrolls to 3.
    if (this.hasStrip) this.ui.CardGroup.list.scrollTo(place - 1, SECONDS_TO_SCROLL);
  }

  private buttons(): StageButton[] {
    const { cardId } = this;
    const { CardBag, CollectionBag } = APP.DATA;
    const isOwned = CardBag.IsHaveTheHero(cardId);
    const isCollected = CollectionBag.IsHave(cardId);
    const { Rarity: rarity, RareupSwitch } = CharacterConfig.Get(cardId) ?? new CharacterConfig();
    // Conditions that don't hold leave `false` in the list, which the filter at the end removes.
    // The order here is the order on the stage.
    const buttons: (StageButton | false)[] = [
      isCollected && {
        name: word(this.isPicture ? 'battle' : 'card_img'),
        picture: this.isPicture ? 'item/crossed-swords' : 'item/joker',
        go: () => {
          this.isPicture = !this.isPicture;
          this.ShowGirl();
        },
      },
      isOwned && {
        name: '立绘',
        picture: 'item/mirror',
        go: () => this.Additive('BIZDrawing', 1, cardId, () => {}),
      },
      this.hasHeart && {
        name: '羁绊',
        picture: 'item/red-heart',
        // A given `isOwnHeart` wins even if it is false, so an owned card can be opened as a mere
        // preview.
        go: () => APP.BIZ.Active('BIZGirlFlow', cardId, this.isOwnHeart ?? isOwned),
      },
      APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Skin, true) && {
        name: '换装',
        picture: 'item/t-shirt',
        go: () => openWardrobe(cardId),
      },
      isCollected &&
        rarity === Rarity.Gold &&
        RareupSwitch === 1 && {
          name: word(this.isRaised ? 'back' : 'See_Limit'),
          picture: this.isRaised ? 'icon/star' : 'tab/awaken',
          go: () => {
            this.isRaised = !this.isRaised;
            this.ShowGirl();
          },
        },
    ];
    return buttons.filter((button) => button !== false);
  }
}

registerController('BIZGirlDetailInfo', BIZGirlDetailInfo);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZGirlDetailInfo: BIZGirlDetailInfo;
  }
}
