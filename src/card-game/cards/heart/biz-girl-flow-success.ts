import { SingleCard } from '../../panels/portrait.ts';
import { registerController, toast, word } from '../../toolbox/index.ts';

/** Shown when a card's heart reaches the level from which the card looks one rarity higher. */
export class BIZGirlFlowSuccess extends SingleCard {
  override OnOpen(cardId: number): void {
    this.showCard(cardId);
    toast(word('girl_flow_success'));
  }
}

registerController('BIZGirlFlowSuccess', BIZGirlFlowSuccess);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZGirlFlowSuccess: BIZGirlFlowSuccess;
  }
}
