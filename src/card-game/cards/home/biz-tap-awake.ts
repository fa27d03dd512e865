/*
 * Draws a row for each star of a card, with its bonus text and the card level that it asks for,
 * and marks the stars that are reached and the one that comes next. A refresh derives all of it
 * from the card: the rows from its ID, the bonus figures from the card itself, the needed level
 * from its rarity. The page sends nothing to the server; the button of the next star leaves for
 * the growth page through the host.
 */
import { awakeRows, GetCardAwakeParams } from '../../data/cards/helper/growing.ts';
import { GetShowConfig } from '../../data/cards/helper/identity.ts';
import { stepOf } from '../../data/cards/step.ts';
import { CARD_PAGES, registerCardTab, withCardPage } from '../../panels/card-pages.ts';
import { CharacterAwakeCostConfig } from '../../tables/cards.ts';
import {
  at,
  Button,
  cardView,
  FunctionType,
  GetHaveColorStr,
  GetInbornDescribe,
  ImageChange,
  Label,
  onClick,
  RichText,
  registerController,
  rows,
  word,
} from '../../toolbox/index.ts';

/**
 * Lists the bonus and cost of each star. The next star's button opens the page where it is earned. Values:
 * `content/card-game/tables/growth.ts`.
 */
class BIZTapAwake extends withCardPage({
  name: 'TapAwake',
  load: cardView('cards/TapAwake'),
  ui: {
    stars: rows({
      look: at('', ImageChange),
      sign: ImageChange,
      number: Label,
      level: Label,
      text: RichText,
      btnGrow: Button,
      growText: at('btnGrow/label', Label),
    }),
  },
}) {
  override OnRefresh(): void {
    const { ui, card, host } = this;
    const { ID, Rarity } = GetShowConfig(card);
    const params = GetCardAwakeParams(card);
    const step = stepOf(card);
    const isFed = step === 'wake';
    ui.stars.show(awakeRows(ID), (row, { Level, PassiveType, PassiveTarget }) => {
      // With an awake level of 2, rows 1 and 2 are reached, row 3 is the next one and row 4 is
      // neither.
      const isReached = Level <= card.awakeLevel;
      // Stars that resonance lends don't lead to a next one
      const isNext = step !== 'lent' && Level === card.awakeLevel + 1;
      const text = GetInbornDescribe(PassiveType, PassiveTarget, params[Level]!);
      // Cost rows are keyed by the star that the card leaves, so star 3 reads the row of awake
      // level 2. A missing row and a needed level of 0 both become level 1.
      const needed = CharacterAwakeCostConfig.Get(Rarity, Level - 1)?.NeedLevel || 1;
      row.look.ShowImage(Number(isNext));
      row.sign.ShowImage(Number(isReached));
      row.number.text = String(Level);
      row.level.text =
        word('level_potential', needed, Level) + (isNext ? `（${word('awake_will_active')}）` : '');
      row.text.text = isReached ? GetHaveColorStr(text) : text;
      row.btnGrow.node.active = isNext;
      row.growText.text = word(isFed ? 'go_awake' : 'go_level_up');
      onClick(row.btnGrow, () => host.OpenPage(CARD_PAGES.growth));
    });
  }
}

registerController('BIZTapAwake', BIZTapAwake);
registerCardTab({
  index: 3,
  screen: 'BIZTapAwake',
  name: '星级',
  picture: 'tab/stars',
  opensWith: FunctionType.CardAwake,
});

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZTapAwake: BIZTapAwake;
  }
}
