/*
 * Fills a pop-up for one card id: name, figure, race, job, tags, and a note if the player owns the
 * card. Everything is set once in OnOpen from the card's table row, and the attributes come from
 * an info page attached at the end.
 */
import { CharacterConfig } from '../../tables/cards.ts';
import {
  APP,
  at,
  CardFigure,
  cardView,
  copies,
  GetRaceText,
  ImageChange,
  Label,
  Node,
  Pictures,
  plainName,
  registerController,
  SetRace,
  Sprite,
  withPopUp,
  word,
} from '../../toolbox/index.ts';

/** A pop-up with everything about a card, for rewards and shops. */
export class BIZPopCardDetails extends withPopUp({
  name: 'UIPopCardDetails',
  load: cardView('cards/UIPopCardDetails', 'cards/TapCardInfoFull'),
  layer: 3,
  ui: {
    title: at('content/title', Label),
    light: Sprite,
    platform: Sprite,
    figure: CardFigure,
    race: ImageChange,
    raceText: Label,
    job: Sprite,
    tags: copies({ tagDes: Label }),
    owned: Label,
    RootInfo: Node,
  },
}) {
  override OnOpen(cardId: number): void {
    const { ui } = this;
    // An id without a row gets a default row, so the destructuring doesn't fail.
    const { Race, Type, TAG } = CharacterConfig.Get(cardId) ?? new CharacterConfig();
    ui.title.text = plainName(cardId);
    ui.figure.Show(cardId);
    SetRace(Race, ui.platform, ui.light);
    // Races count from 1 and images from 0: race 3 shows image 2.
    ui.race.ShowImage(Race - 1);
    ui.raceText.text = GetRaceText(Race);
    Pictures.GetJobIcon3(Type, ui.job);
    ui.tags.show(TAG, ({ tagDes }, tag) => {
      tagDes.text = word(`girl_tag_${tag}`);
    });
    ui.owned.text = APP.DATA.CardBag.IsHaveTheHero(cardId) ? word('card_is_here') : '';
    this.Additive('BIZTapCardInfoFull', ui.RootInfo)?.FillData(null, cardId);
  }
}

registerController('BIZPopCardDetails', BIZPopCardDetails);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZPopCardDetails: BIZPopCardDetails;
  }
}
