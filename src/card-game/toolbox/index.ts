/**
 * What the screens of the card game take from here, beside `src/ui/index.ts`. Names are the same in both where they do
 * the same.
 */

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
// A question that can be answered for the day
export { DialogCanSkip } from './pop-ups/biz-dialog-can-skip.ts';
// Stars of cards
export * from './stars.ts';
// Fighting a won stage again, and what stands in its way
export * from './sweep.ts';
// Ways to what the player lacks, and to explanations
export * from './ways.ts';
// Cells, rows, buttons, the purse
export * from './widgets/index.ts';
