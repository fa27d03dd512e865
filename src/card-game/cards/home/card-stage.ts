import { CanShowTag } from '../../data/cards/helper/identity.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import {
  APP,
  at,
  Button,
  CardCell,
  CardFigure,
  copies,
  GetRaceText,
  GetRarityText,
  ImageChange,
  Label,
  madeOf,
  Node,
  onClick,
  Pictures,
  plainName,
  put,
  SetRace,
  Shine,
  Sprite,
  StarRow,
  shownRarity,
  toast,
  word,
} from '../../toolbox/index.ts';

/** Height of the stage on the shortest phone, and the figure's largest scale on taller ones. */
const SHORTEST = 630;
const MAX_SCALE = 1.2;

/** Scale of a card and its platform on a stage of this height. */
export const scaleOn = (height: number): number => Math.min(MAX_SCALE, height / SHORTEST);

/** A small round button beside the card. */
export interface StageButton {
  name: string;
  picture: string;
  hasNews?: boolean;
  go(): void;
}

/** A card on its island, with name, race, job, rarity and stars. Used by all screens that show one large card. */
export class CardStage extends madeOf({
  light: Sprite,
  platform: Sprite,
  shadow: Node,
  shine: Shine,
  figure: CardFigure,
  framed: Node,
  zzz: Node,
  card: CardCell,
  stars: at('island/things/stars', StarRow),
  gain: Label,
  things: Node,
  btnLeft: Button,
  btnRight: Button,
  rank: ImageChange,
  rankText: Label,
  name: at('who/name', Label),
  race: at('who/race', ImageChange),
  raceText: Label,
  job: Sprite,
  rare: Sprite,
  ways: copies({ picture: Sprite, text: Label, dot: Node }),
}) {
  /** Enlarges the figure on tall screens. */
  private scaleToHeight(): void {
    this.ui.things.setScale(scaleOn(this.node.height));
  }

  /**
   * Shows a card as a figure, or as a picture. `awake` is its number of stars; undefined if the player doesn't have
   * it. Without `rarity`, a raised card shows its raised one.
   */
  Show(cardId: number, awake?: number, isPicture = false, rarity = shownRarity(cardId)): void {
    const { ui } = this;
    const row = CharacterConfig.Get(cardId) ?? new CharacterConfig();
    this.scaleToHeight();
    SetRace(row.Race, ui.platform, ui.light);
    ui.rank.ShowImage(rarity - 1);
    ui.rankText.text = GetRarityText(rarity);
    ui.name.text = [...plainName(cardId)].join('\n');
    ui.race.ShowImage(row.Race - 1);
    ui.raceText.text = GetRaceText(row.Race);
    Pictures.GetJobIcon3(row.Type, ui.job);
    onClick(ui.race, () => toast(word(`race_tips_${row.Race}`), 2));
    onClick(ui.job, () => toast(word(`battle_location_tips_${row.Type}`), 2));
    ui.rare.node.active = CanShowTag(cardId, ui.rare);
    ui.stars.node.active = awake !== undefined;
    ui.stars.lit = awake ?? 0;
    // The card hasn't been awakened yet
    ui.zzz.active = awake === 0 && !isPicture;
    ui.shine.Show(isPicture || awake === undefined ? 0 : (APP.DATA.CardBag.Get(cardId)?.GemBrightLevel ?? 0));
    for (const node of [ui.figure.node, ui.shadow]) node.active = !isPicture;
    ui.framed.active = isPicture;
    if (isPicture) ui.card.Show(cardId, { rarity });
    else ui.figure.ShowDressed(cardId, rarity);
    onClick(ui.figure.node, () => this.Cheer());
  }

  /** Shows the figure in a skin, even if the card doesn't wear it. */
  ShowSkin(skinId: number): void {
    this.ui.figure.Show(skinId);
  }

  /** Hides the island for pages that need the room. */
  ShowIsland(isShown: boolean): void {
    this.ui.things.active = isShown;
  }

  Cheer(): void {
    this.ui.figure.Play('atk1');
  }

  /** Shows a text above the figure, such as gained levels. */
  ShowGain(text: string): void {
    this.ui.gain.text = text;
  }

  ShowButtons(ways: readonly StageButton[]): void {
    this.ui.ways.show(ways, ({ node, picture, text, dot }, { name, picture: path, hasNews = false, go }) => {
      put(picture, path);
      text.text = name;
      dot.active = hasNews;
      onClick(node, go);
    });
  }

  /** Shows arrows to step through a list: `turn` receives -1 or 1. */
  ShowArrows(hasBefore: boolean, hasNext: boolean, turn: (step: number) => void): void {
    const { ui } = this;
    ui.btnLeft.node.active = hasBefore;
    ui.btnRight.node.active = hasNext;
    onClick(ui.btnLeft, () => turn(-1));
    onClick(ui.btnRight, () => turn(1));
  }
}
