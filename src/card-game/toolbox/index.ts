/**
 * All that the screens of the card game are made with, by one import. Where the live game has something of the same name
 * (`APP`, `ask`, `FastGet`), this is the card game's.
 */

// Views, parts, lists, taps, dialogs, texts: as in the live game
export * from '../../ui/index.ts';
// The player's records, the server, words, views and places of the home
export { APP } from '../ground/app.ts';
export { type Place, registerPlace } from '../ground/places.ts';
export { ask, askOnce, C2S, hear, report, S2C } from '../ground/requests.ts';
export { cardPicture, cardView } from '../ground/views.ts';
export { word } from '../ground/words.ts';
export { FunctionType } from '../tables/enums/functions.ts';
export { ItemIDEnum } from '../tables/enums/items.ts';

// Colours: of rarities, of having enough
export * from './colors.ts';
// Figures of cards, skins and bosses
export * from './figures.ts';
// What the player has of something, or of its pieces
export * from './holdings.ts';
// Pictures into a given sprite
export * from './icons.ts';
// What a group of goods holds
export * from './item-groups.ts';
// Names in their colours
export * from './names.ts';
// Passives, attributes and skills in words
export * from './passive-texts.ts';
// Whether there is enough, and the way to more
export { canPay, leadToCoins, timesPaid } from './paying.ts';
// Pictures of whatever has a number, by one table
export { Pictures } from './pictures-by-path.ts';
// Cutting, joining and checking texts
export * from './plain-texts.ts';
// A question that can be answered for the day
export { DialogCanSkip, SkippableQuestion } from './pop-ups/biz-dialog-can-skip.ts';
// What ranks bring
export * from './ranks.ts';
// What has come
export { showAwards } from './show-awards.ts';
// Fighting a won stage again, and what stands in its way
export * from './sweep.ts';
// Ways to what the player lacks, and to explanations
export * from './ways.ts';
export { FastGet, ShowItemDetails, ShowItemDetails as ShowItemDetail } from './ways.ts';
export type { Goods } from './widgets/index.ts';
// Cells, rows, buttons, the purse
export * from './widgets/index.ts';
