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
import { withDayTheme } from './day-theme.ts';

export { palette, TOUCH } from '../../../style.ts';
export * from '../../../views/kit/index.ts';
export { type ButtonTone, buttonColors, morning, races, rarities } from '../../style.ts';
export { attributeRow, pairRow } from './bonds.ts';
export { CARD_SIZE, cardCell, RACE_PICTURES, roundFace } from './cards.ts';
export { type BarTone, bottomBar, button, priceButton, progressBar } from './controls.ts';
export { crew } from './crew.ts';
export { toDayTheme } from './day-theme.ts';
export { paper, plate, ribbon, section, tag } from './frames.ts';
export { GOODS_SIZE, goodsCell, goodsRow, TILE_PICTURES } from './goods.ts';
export { compareRow, countChoice, heldCell, teamChoice } from './growth.ts';
export { guest } from './guest.ts';
export { pageHost } from './pages.ts';
export { placeScreen } from './place.ts';
export { powerMeter } from './power.ts';
export { playerPlate, purse } from './purse.ts';
export { morningScreen, SIDE_MARGIN, sky } from './scenery.ts';
export { TEAM_SIZE, teamRow } from './teams.ts';
export {
  goodsSign,
  type Motion,
  moving,
  priceTag,
  sleeper,
  speech,
  spot,
  thing,
} from './things.ts';

export const popup = withDayTheme(kit.popup);
export const hub = withDayTheme(kit.hub);
export const tabBar = withDayTheme(kit.tabBar);
export const checkbox = withDayTheme(kit.checkbox);
export const editBox = withDayTheme(kit.editBox);
export const slider = withDayTheme(kit.slider);
