import type { Card } from '../data/cards/card.ts';
import { GetShowExclusive } from '../data/cards/helper/identity.ts';
import { FunctionType } from '../tables/enums/functions.ts';
import { APP, FastGet } from '../toolbox/index.ts';

/** What a tap on the place for a card's core leads to: growing the one that it wears, or finding it one. */
export function openCore(card: Card, opener: unknown): void {
  if (!APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.ExclusiveCore)) return;
  const own = GetShowExclusive(card);
  if (card.exclusive) APP.BIZ.Active('BIZExclusive', card, 1);
  else if (!own || APP.DATA.ExclusiveBag.GetOriExclusive().length)
    APP.BIZ.Additive('BIZExclusiveDress', card, opener);
  else FastGet(own);
}
