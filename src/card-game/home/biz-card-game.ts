import { APP, Button, Label, onClick, registerController, rows, Sprite, withView } from '../../ui/index.ts';
import { leave } from '../ground/house.ts';
import { type Place, places } from '../ground/places.ts';
import { cardPicture, cardView } from '../ground/views.ts';

/** Where the player begins in the card game, and comes back to. */
class BIZCardGame extends withView({
  name: 'UICardGame',
  load: cardView('home/UICardGame'),
  layer: 1,
  ui: {
    btnNext: Button,
    btnDraw: Button,
    tiles: rows({ name: Label, picture: Sprite }),
    btnLeave: Button,
  },
}) {
  override OnOpen(): void {
    const { btnNext, btnDraw, tiles, btnLeave } = this.ui;
    const go = ({ screen }: Place) => APP.BIZ.Active(screen as string);
    for (const place of places('start')) onClick(btnNext, () => go(place));
    for (const place of places('draw')) onClick(btnDraw, () => go(place));
    tiles.show(places('row'), (tile, place) => {
      tile.name.text = place.name;
      cardPicture(place.picture, tile.picture);
      onClick(tile.node, () => go(place));
    });
    onClick(btnLeave, leave);
  }
}

registerController('BIZCardGame', BIZCardGame);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZCardGame: BIZCardGame;
  }
}
