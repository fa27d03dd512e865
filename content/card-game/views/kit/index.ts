/**
 * Everything from which the card game's views are built. It extends the live game's kit (`content/views/kit/index.ts`
 * explains how views are written), and replaces its buttons, bars, ribbons and pop-ups by those of the card game:
 *
 *     export const bakery = views('card-game', {
 *       'shops/UIBakery': morningScreen([
 *         purse(),
 *         ribbon('title', '面包房', { hold: { top: 110, centerX: 0 } }),
 *         paper('sheet', { width: 600, height: 300 }, [
 *           goodsRow('goods', { y: 60 }),
 *           priceButton('btnBuy', '买下', { y: -70 }),
 *         ]),
 *         bottomBar([button('btnNext', '出炉', { tone: 'gold', width: 400, height: 112 })]),
 *       ]),
 *     });
 *
 * A controller loads this view with `cardView('shops/UIBakery')`. A screen has one golden button, the largest: its next
 * step.
 *
 * | to build                                 | see                                  |
 * | ---------------------------------------- | ------------------------------------ |
 * | whole screens                            | `scenery.ts`, `pages.ts` (with tabs) |
 * | places: scenes with objects to tap       | `place.ts`, `things.ts`              |
 * | buttons, progress bars, the bottom bar   | `controls.ts`                        |
 * | headings, sheets, name plates, tags      | `frames.ts`                          |
 * | cards, portraits, pairs, teams           | `cards.ts`, `bonds.ts`, `teams.ts`   |
 * | items, the player's goods, power         | `goods.ts`, `purse.ts`, `power.ts`   |
 * | level-ups, counts                        | `growth.ts`                          |
 * | figures                                  | `crew.ts`, `guest.ts`                |
 *
 * "For the widget `X`" in their comments means a class in `src/card-game/toolbox/widgets` that fills the part. Widgets
 * of a single screen are beside its controller.
 * `/tools/page.html?tools/screens/card-widgets.ts` shows all parts in use while `npm start` runs.
 */
import * as kit from '../../../views/kit/index.ts';
import { withDayTheme } from './day-theme.ts';

export { palette, TOUCH } from '../../../style.ts';
export * from '../../../views/kit/index.ts';
export { type ButtonTone, buttonColors, cardRarities, morning, races, rarities } from '../../style.ts';
export { attributeRow, pairRow } from './bonds.ts';
export { CARD_SIZE, cardCell, RACE_PICTURES, roundFace } from './cards.ts';
export { type BarTone, bottomBar, button, priceButton, progressBar } from './controls.ts';
export { crew } from './crew.ts';
export { lockSign, paper, plate, ribbon, tag } from './frames.ts';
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

// Parts of the live game's kit in the card game's look
export const popup = withDayTheme(kit.popup);
export const tabBar = withDayTheme(kit.tabBar);
export const checkbox = withDayTheme(kit.checkbox);
export const editBox = withDayTheme(kit.editBox);
export const slider = withDayTheme(kit.slider);
