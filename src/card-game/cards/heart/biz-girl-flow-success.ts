import { SingleCard } from '../../panels/portrait.ts';
import { registerController, toast, word } from '../../toolbox/index.ts';

/** A card has come so far in its heart that it looks better than its rarity. */
export class BIZGirlFlowSuccess extends SingleCard {
  override OnOpen(cardId: number): void {
    this.pass(cardId);
    toast(word('girl_flow_success'));
  }
}

registerController('BIZGirlFlowSuccess', BIZGirlFlowSuccess);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZGirlFlowSuccess: BIZGirlFlowSuccess;
  }
}
