import { Sprite } from '../../../engine/look/sprite.ts';
import { Node } from '../../../engine/node/node.ts';
import { Label } from '../../../engine/text/label.ts';
import { copies } from '../../../ui/view/copies.ts';
import { at, madeOf } from '../../../ui/view/parts.ts';
import { ImageChange } from '../../../ui/widgets/image-change.ts';
import { StarRow } from '../../../ui/widgets/star-row.ts';
import { APP } from '../../ground/app.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { ExclusiveConfig } from '../../tables/goods.ts';
import { cardShade, faceOf, facePath, figureOf, itemPath, put } from './pictures.ts';

/** What a cell shows of an owned card besides its table row. */
export interface CardState {
  level?: number;
  /** The level is borrowed from stronger cards (resonance). */
  isLent?: boolean;
  stars?: number;
  /** A raised rarity, in place of the table's. */
  rarity?: number;
  /** An own card, shown in the skin that it wears. */
  isDressed?: boolean;
  isNew?: boolean;
  isChosen?: boolean;
  hasNews?: boolean;
}

/** Text colours of a card's own level and of a borrowed one. */
const [OWN, LENT] = [0xffffff, 0x75edf6];

/** A card in lists, teams and draws. A core is shown like a card of its owner. */
export class CardCell extends madeOf({
  back: ImageChange,
  face: Sprite,
  name: Label,
  stars: StarRow,
  diamonds: copies({ picture: at('', ImageChange) }),
  race: ImageChange,
  level: Node,
  levelText: at('level/text', Label),
  news: Node,
  check: Node,
  dot: Node,
}) {
  Show(cardId: number, state: CardState = {}): void {
    const { ui } = this;
    const { level, stars, isDressed = false, isNew = false, isChosen = false, hasNews = false } = state;
    const shown = isDressed ? APP.DATA.CardSkins.GetCardSkin(cardId) : cardId;
    const core = ExclusiveConfig.Get(cardId);
    const row = CharacterConfig.Get(core?.CharactorID ?? cardId) ?? new CharacterConfig();
    const shade = cardShade(core?.Rare ?? state.rarity ?? row.Rarity);
    ui.back.ShowImage(shade);
    put(ui.face, core ? itemPath(cardId) : faceOf(shown));
    ui.name.text = core?.name ?? row.name;
    ui.stars.node.active = stars !== undefined;
    ui.stars.lit = stars ?? 0;
    ui.diamonds.show(Array(shade + 1).fill(shade), ({ picture }) => picture.ShowImage(shade));
    ui.race.node.active = row.Race > 0;
    if (row.Race) ui.race.ShowImage(row.Race - 1);
    ui.level.active = level !== undefined && !isNew;
    ui.levelText.text = `Lv.${level}`;
    ui.levelText.color = state.isLent ? LENT : OWN;
    ui.news.active = isNew;
    ui.check.active = isChosen;
    ui.dot.active = hasNews;
  }
}

/** A card's face in a ring. */
export class RoundFace extends madeOf({ face: Sprite }) {
  Show(cardId: number, isGrey = false): void {
    this.ShowFigure(figureOf(cardId));
    this.ui.face.isGrey = isGrey;
  }

  /** An own card, in the skin that it wears. */
  ShowDressed(cardId: number): void {
    this.Show(APP.DATA.CardSkins.GetCardSkin(cardId));
  }

  ShowFigure(figure: string): void {
    this.ShowSign(facePath(figure));
  }

  /** Any picture, such as a plus for an empty place. */
  ShowSign(picture: string): void {
    put(this.ui.face, picture);
  }
}
