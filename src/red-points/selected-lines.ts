/*
 * Lists, for each event that reports a selection, the red points that belong to the selected
 * object. A function in `LINES` takes the event's values and builds the list anew, keeping no
 * state. Two helpers do the building: `lines` gives several types the same arguments, and `each`
 * does so for every number up to a count, appending the number. The order of arguments matters,
 * since they are what tells the lines of one type apart.
 */
import { EventType } from '../core/events/event-type.ts';

/** A type of red points for one object, such as a card or a shop, which its arguments name. */
export interface Line {
  ID: string | number;
  args: readonly unknown[];
}

/**
 * All lines of one call share the same `args` array, so it mustn't be changed in place.
 */
const lines = (args: readonly unknown[], ...types: string[]): Line[] => types.map((ID) => ({ ID, args }));

/** The same types for each number from 1 to `count`. */
const each = (count: number, args: readonly unknown[], ...types: string[]): Line[] =>
  Array.from({ length: count }, (_, i) => lines([...args, i + 1], ...types)).flat();

/**
 * This group and the next are used with `each` only: their lines name a card and a number from 1
 * to 4.
 */
const DEVELOP = ['EquipDevelopStreng', 'EquipDevelopDevelop', 'EquipDevelopAwake'];
const EQUIPMENT = ['LineupGirl_Equipment_CanLevelUp', 'LineupGirl_Equipment_CanReform'];
/**
 * This group and the three below name the card alone.
 */
const EXCLUSIVE = [
  'LineupGirl_CanEquip_Exclusive',
  'LineupGirl_CanEquipBetter_Exclusive',
  'LineupGirl_Exclusive_CanLevelUp',
];
const GROWTH = ['LineupGirl_CanLevelUp', 'LineupGirl_CanAwake', 'LineupGirl_CanAdvanceTalent'];
const CHANGE = ['LineupGirl_CanChangeBetter', 'LineupGirl_Can_Honor_LvUp'];
const GEAR = ['CanWearResArm', 'GemCanUpRedot', 'EquipDevelopOutterRedot'];

/**
 * Six lines for a card: numbers 1 to 4 of the first type, 1 and 2 of the second.
 */
const rareUps = (card: unknown): Line[] => [
  ...each(4, [card], 'RareUpItemFull'),
  ...each(2, [card], 'ExclusiveEvolution_CellMax'),
];

/**
 * Everything that depends on the card alone or on its numbered places, except the equipment and
 * development lines, which the callers add.
 */
const ofCard = (card: unknown): Line[] => [
  ...each(4, [card], 'LineupGirl_Honor_Put_Or_Cpmpos'),
  ...rareUps(card),
  ...lines([card], ...EXCLUSIVE, ...GROWTH, 'LineupGirl_CanActiveLink', 'HotSpringMemoryCanChallenge'),
  ...lines([card], ...CHANGE, 'LineupGirl_Can_Put_DNA', 'CloneGirl', 'CloneHandbook'),
  ...lines([card], 'TeamGirl_First_Get_Skin', 'RareUpGirl', 'ExclusiveEvolutionCanUp', ...GEAR),
];

/**
 * The red points of what the card game's screens have selected, by the event that reports the selection. Cards are
 * named by their places.
 */
export const LINES: Record<string, (...values: unknown[]) => Line[]> = {
  // Picks its types one by one instead of using `ofCard`, which holds more, such as 'CloneGirl'.
  [EventType.OnSwitchCard]: (card) => [
    ...lines([card], ...EXCLUSIVE, ...GROWTH, ...CHANGE, 'LineupGirl_Can_Put_DNA', 'RareUpGirl', ...GEAR),
    ...each(4, [card], 'LineupGirl_Honor_Put_Or_Cpmpos', ...DEVELOP),
    ...rareUps(card),
  ],
  [EventType.OnSelectLineUp]: (card) => [...each(4, [card], ...EQUIPMENT, ...DEVELOP), ...ofCard(card)],
  // Only the button's line names the part; the others cover the whole card, whichever part is
  // selected.
  [EventType.OnSelectEquip]: (card, part) => [
    ...lines([card, part], 'Button_LineupGirl_Equipment_CanReform'),
    ...each(4, [card], ...EQUIPMENT, 'LineupGirl_Equipment_CanLevelUpOrReform', ...DEVELOP),
    ...ofCard(card),
  ],
  // `shops` is a count, not a list: 3 shops give nine lines, with arguments from [tab, 1] to [tab,
  // 3]. A count of 0 gives none.
  [EventType.OnSwitchShopPage]: (tab, shops) =>
    each(
      Number(shops),
      [tab],
      'Shop_RefreshTime_Full',
      'Shop_Have_Good_Cost_Gold',
      'Shop_Condition_Good_CanBuy',
    ),
  // Without a selected pet, the lines name the numbers 1 to 6 instead, which makes 18 lines.
  [EventType.OnPetSelected]: (pet) =>
    pet
      ? lines([pet], 'Pet_CanLvUp', 'Pet_CanStrengthen')
      : each(6, [], 'Pet_Can_LineUp', 'Pet_CanLvUp', 'Pet_CanStrengthen'),
  // Builds names such as 'Recovery_Girl_AutoAddNum_Reached'.
  [EventType.OnSwitchRecovery]: (kind) =>
    lines(
      [kind],
      ...['Equipment', 'Treasure', 'Girl', 'Pet'].map((what) => `Recovery_${what}_AutoAddNum_Reached`),
    ),
  [EventType.OnSwitchCardPool]: (pool) => lines([pool], 'DrawCard_Act_Ten', 'DrawCard_Act_Single'),
};
