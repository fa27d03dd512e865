import { Button, onClick, registerController, withView } from '../../ui/index.ts';
import { leave } from '../ground/house.ts';
import { cardView } from '../ground/views.ts';

/** Where the player begins in the card game, and comes back to. */
class BIZCardGame extends withView({
  name: 'UICardGame',
  load: cardView('home/UICardGame'),
  layer: 1,
  ui: { btnLeave: Button },
}) {
  override OnOpen(): void {
    onClick(this.ui.btnLeave, leave);
  }
}

registerController('BIZCardGame', BIZCardGame);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZCardGame: BIZCardGame;
  }
}
