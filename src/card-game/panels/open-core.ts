import type { Card } from '../data/cards/card.ts';
import { GetShowExclusive } from '../data/cards/helper/identity.ts';
import { FunctionType } from '../tables/enums/functions.ts';
import { APP, FastGet } from '../toolbox/index.ts';

/** Handles a tap on a card's core: opens its core, lets the player choose one, or shows where to get it. */
export function openCore(card: Card, opener: unknown): void {
  if (!APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.ExclusiveCore)) return;
  const own = GetShowExclusive(card);
  if (card.exclusive) APP.BIZ.Active('BIZExclusive', card, 1);
  else if (!own || APP.DATA.ExclusiveBag.GetOriExclusive().length)
    APP.BIZ.Additive('BIZExclusiveDress', card, opener);
  else FastGet(own);
}
