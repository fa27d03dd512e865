/*
 * Tells by a card's `uniqueId` whether it is a clone.
 */
import { APP } from '../../../ground/app.ts';
import type { Card } from '../card.ts';

export const isClone = ({ uniqueId }: Card): boolean => APP.DATA.CardClone.IsCloneGirl(uniqueId);
