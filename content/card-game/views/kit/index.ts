/**
 * What the views of the card game are written with: the kit of all views (`content/views/kit`), with its buttons, bars,
 * ribbons and pop-ups in the morning's look, and what this game alone has.
 *
 *     'cards/UICardList': morningScreen([ribbon('title', '卡牌'), list('cards', …, cardCell('card')), shelf()]),
 *
 * - `morningScreen` stands under the sky; what it holds keeps clear of notches. `shelf` is its lower edge with the way
 *   back: code names "btnBack" in `back`.
 * - One `button` of tone "gold" a screen, the largest: the next step. `price` puts a picture and a number inside.
 * - Typed widgets for code that fills these stand in `src/card-game/toolbox/widgets`, by the same names.
 */
import * as kit from '../../../views/kit/index.ts';
import { byDay } from './repaint.ts';

export { palette, TOUCH } from '../../../style.ts';
export * from '../../../views/kit/index.ts';
export { type ButtonTone, buttonColors, morning, races, rarities } from '../../style.ts';
export { attributeRow, pairRow } from './bonds.ts';
export { CARD, cardCell, RACES, roundFace } from './cards.ts';
export { type BarTone, button, priceButton, progressBar, shelf } from './controls.ts';
export { crew } from './crew.ts';
export { paper, plate, ribbon, section, tag } from './frames.ts';
export { GOODS, goodsCell, goodsRow, TILES } from './goods.ts';
export { compareRow, countChoice, heldCell, teamChoice } from './growth.ts';
export { guest } from './guest.ts';
export { pageHost } from './pages.ts';
export { placeScreen } from './place.ts';
export { powerMeter } from './power.ts';
export { playerPlate, purse } from './purse.ts';
export { repainted } from './repaint.ts';
export { EDGE, morningScreen, sky } from './scenery.ts';
export { TEAM, teamRow } from './teams.ts';
export {
  goodsSign,
  type Moves,
  moving,
  priceTag,
  sleeper,
  speech,
  spot,
  thing,
} from './things.ts';

export const popup = byDay(kit.popup);
export const hub = byDay(kit.hub);
export const tabBar = byDay(kit.tabBar);
export const checkbox = byDay(kit.checkbox);
export const editBox = byDay(kit.editBox);
export const slider = byDay(kit.slider);
