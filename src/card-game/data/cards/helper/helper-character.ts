import { Helper_Character } from '../../../../data/growth/helper-character.ts';
import { lend } from '../../../ground/slots.ts';
import { finalValue, powerOf } from '../../../rules/attributes.ts';
import * as orders from './card-orders.ts';
import * as changes from './changes.ts';
import * as growing from './growing.ts';
import * as honors from './honors.ts';
import * as identity from './identity.ts';
import * as standing from './standing.ts';

const rules = { ...identity, ...orders, ...changes, ...growing, ...honors, ...standing };

/** All that can be asked about cards: `APP.Helper.CharacterHelper.IsLineUp(card)`. Each rule stands in a file beside this. */
export class CardHelper extends Helper_Character {
  readonly GetFinalAttributeValue = finalValue;
  readonly GetCE = powerOf;

  /** Talents that have just opened and wait to be shown. */
  private readonly unlocked = new Set<string>();

  constructor() {
    super();
    Object.assign(this, rules);
  }

  AddShowTalentUnlock(uniqueId: number, talent: number): void {
    this.unlocked.add(`${uniqueId} ${talent}`);
  }

  /** Once for each. */
  NeedShowTalentUnlock(uniqueId: number, talent: number): boolean {
    return this.unlocked.delete(`${uniqueId} ${talent}`);
  }
}

lend('CharacterHelper', CardHelper as new () => CardHelper & typeof rules);

declare module '../../../ground/app.ts' {
  interface CardHelpers {
    CharacterHelper: CardHelper & typeof rules;
  }
}
