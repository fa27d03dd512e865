import { settingOf } from '../../../config/legacy/SystemConfig.ts';
import { Widget } from '../../../engine/layout/widget.ts';
import { openWardrobe } from '../../panels/open-wardrobe.ts';
import { CharacterConfig } from '../../tables/cards.ts';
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
  RoundFace,
  registerController,
  rows,
  ShowItemDetails,
  withView,
  word,
} from '../../toolbox/index.ts';
import type { BIZTapCardInfoFull } from '../home/biz-tap-card-info-full.ts';
import { CardStage, type Way } from '../home/card-stage.ts';

const SECONDS_TO_SCROLL = 0.3;
/** The strip of faces, above the page. */
const STRIP = 104;

/** Looks a card up, also one that the player has never met. The arrows lead through the list that it stands in. */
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
  private place = 0;
  private hasStrip = false;
  /** Whether the heart is opened as the player's own; he himself decides without it. */
  private isOwnHeart: boolean | undefined;
  private isPicture = false;
  private info: BIZTapCardInfoFull | null = null;

  /** Places count from 0. On the way back to it nothing is told: all stays as it was. */
  override OnOpen(
    place?: number,
    ids?: readonly number[],
    strip?: unknown,
    _?: unknown,
    isOwnHeart?: boolean,
  ): void {
    if (place !== undefined) this.place = place;
    if (ids) this.ids = ids;
    if (strip !== undefined || isOwnHeart !== undefined) {
      this.hasStrip = Boolean(strip);
      this.isOwnHeart = isOwnHeart;
    }
    this.isPicture = false;
    const { ui } = this;
    ui.purse.Show([ItemIDEnum.Coin, ItemIDEnum.Gem, ItemIDEnum.Stamina]);
    ui.CardGroup.list.node.active = this.hasStrip;
    ui.RootInfo.top = this.hasStrip ? STRIP : 0;
    ui.RootInfo.updateAlignment();
    onClick(ui.btnGetWay, () => ShowItemDetails(this.cardId));
    this.info = this.Additive('BIZTapCardInfoFull', ui.RootInfo.node);
    this.ShowGirl();
  }

  private get cardId(): number {
    return this.ids[this.place] ?? this.ids[0] ?? 0;
  }

  private get hasHeart(): boolean {
    const least = settingOf('HeartGirlRareLimit');
    const { Rarity = 0 } = CharacterConfig.Get(this.cardId) ?? {};
    return Rarity >= least && APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.GirlFlow, true);
  }

  ShowGirl(): void {
    const { ui, cardId, ids, place } = this;
    const row = CharacterConfig.Get(cardId);
    if (!row) return;
    ui.stage.Show(cardId, APP.DATA.CardBag.Get(cardId)?.awakeLevel, this.isPicture);
    ui.stage.ShowArrows(place > 0, place < ids.length - 1, (step) => this.turn(place + step));
    ui.stage.ShowWays(this.ways());
    ui.tags.show(row.TAG, ({ tagDes }, tag) => {
      tagDes.text = word(`girl_tag_${tag}`);
    });
    this.info?.FillData(null, cardId);
    ui.CardGroup.show(this.hasStrip ? ids : [], ({ node, icon, select }, id, i) => {
      icon.Show(id);
      select.active = i === this.place;
      onClick(node, () => this.turn(i));
    });
  }

  private turn(place: number): void {
    this.place = place;
    this.ShowGirl();
    if (this.hasStrip) this.ui.CardGroup.list.scrollTo(place - 1, SECONDS_TO_SCROLL);
  }

  private ways(): Way[] {
    const { cardId } = this;
    const { CardBag, CollectionBag } = APP.DATA;
    const isOwned = CardBag.IsHaveTheHero(cardId);
    const ways: (Way | false)[] = [
      CollectionBag.IsHave(cardId) && {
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
        go: () => APP.BIZ.Active('BIZGirlFlow', cardId, this.isOwnHeart ?? isOwned),
      },
      APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Skin, true) && {
        name: '换装',
        picture: 'item/t-shirt',
        go: () => openWardrobe(cardId),
      },
    ];
    return ways.filter((way) => way !== false);
  }
}

registerController('BIZGirlDetailInfo', BIZGirlDetailInfo);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZGirlDetailInfo: BIZGirlDetailInfo;
  }
}
