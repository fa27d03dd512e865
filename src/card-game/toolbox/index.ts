/**
 * Everything that the card game's screens are made with, in one import. Where the live game has a function of the
 * same name (`APP`, `ask`, `FastGet`), this exports the card game's.
 */

// The live game's toolbox: views, parts, lists, taps, dialogs, texts
export * from '../../ui/index.ts';
// The player's records, requests, texts, views and places of the home screen
export { APP } from '../ground/app.ts';
export { NOT_LOADED } from '../ground/first-data.ts';
export { type Place, registerPlace } from '../ground/places.ts';
export { ask, askForFight, askWithRetry, C2S, hear, report, S2C } from '../ground/requests.ts';
export { toast } from '../ground/toast.ts';
export { cardPicture, cardView } from '../ground/views.ts';
export { word } from '../ground/words.ts';
export { FunctionType } from '../tables/enums/functions.ts';
export { ItemIDEnum } from '../tables/enums/items.ts';
// Music
export { playMusic } from './audio/music.ts';
// Checks whether the player can pay, and opens the source of what is missing
export { confirmPurchase, isDear } from './buying.ts';
// Text colours: by rarity, by whether there is enough
export * from './colors.ts';
// Figures of cards, skins and bosses
export * from './figures.ts';
// Shows what the player has gained, after a running fight
export { showGain } from './gains.ts';
// How many of an item or of its pieces the player owns
export * from './holdings.ts';
// Pictures shown in a sprite
export * from './icons.ts';
// Contents of item groups
export * from './item-groups.ts';
// Keeps the player's choice on a page while its screen is open or on the back stack
export { keptBy } from './kept.ts';
// Coloured names
export * from './names.ts';
// Navigation to the source of an item, to chats and explanations
export * from './navigation.ts';
export { FastGet, ShowItemDetails, ShowItemDetails as ShowItemDetail } from './navigation.ts';
// Texts of passives, attributes and skills
export * from './passive-texts.ts';
export { affordableTimes, canPay, openCoinSource } from './paying.ts';
// Pictures by the numbers of cards, items, skills and others
export { Pictures } from './pictures-by-path.ts';
// Short numbers and times
export * from './plain-texts.ts';
// Shows moves before the server has answered them
export { Plan } from './plan.ts';
// A question with "don't ask again today"
export { DialogCanSkip, SkippableQuestion } from './pop-ups/biz-dialog-can-skip.ts';
// Offers the next VIP rank
export * from './ranks.ts';
// Shows awards
export { showAwards } from './show-awards.ts';
// Repeating a won stage without a fight
export * from './sweep.ts';
export type { Goods } from './widgets/index.ts';
// Cells, rows, buttons and other widgets
export * from './widgets/index.ts';
