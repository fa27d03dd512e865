import { APP } from '../../core/app.ts';
import { shared } from '../toolbox/shared.ts';

/** Screens over which nothing may open. The home screen shows the card later. */
const BUSY = ['BIZBattle', 'BIZLogin'];
/** Views that a card mustn't cover if its payment is confirmed late. It shows when they close. */
const MOMENTS = ['BIZMonthCard', 'BIZGetItemNew', 'BIZGachaGetNewItem', 'BIZLevelUp'];

/** Celebrates a month card that was just paid for, by its id in `TableVipYK`. */
export function celebrateCard(id: number): void {
  shared.boughtCards.push(id);
  TryShowBoughtCard();
}

/** Opens the view of the next bought month card, if there is one. */
export function TryShowBoughtCard(): ReturnType<typeof APP.BIZ.Additive> {
  const { Focus } = APP.BIZ;
  const isFree =
    Focus && !BUSY.includes(Focus.Name) && !MOMENTS.some((name) => Focus.GetBranch(name)?.IsActive);
  return isFree && shared.boughtCards.length > 0 ? APP.BIZ.Additive('BIZMonthCard') : null;
}
