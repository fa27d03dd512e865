import { Helper_Character } from '../../../../data/growth/helper-character.ts';
import { registerHelper } from '../../../ground/records.ts';
import { finalValue, powerOf } from '../../../rules/attributes.ts';
import * as uncalled from './all-uncalled.ts';
import * as bonds from './bonds.ts';
import * as orders from './card-orders.ts';
import * as growing from './growing.ts';
import * as honors from './honors.ts';
import * as identity from './identity.ts';
import * as lineUp from './line-up.ts';

const rules = { ...identity, ...lineUp, ...bonds, ...growing, ...honors, ...orders, ...uncalled };
type Rules = typeof rules;

/**
 * `APP.Helper.CharacterHelper`: all functions of this folder under one name. Screens import those that they need from
 * their files: `CanActiveFetter` from `bonds.ts`.
 */
export class CardHelper extends Helper_Character {
  /** Talents that have just opened, until the card's page has shown them. */
  private readonly unlocked = new Set<string>();

  constructor() {
    super();
    Object.assign(this, rules);
  }

  AddShowTalentUnlock(uniqueId: number, talent: number): void {
    this.unlocked.add(`${uniqueId} ${talent}`);
  }

  /** True once for each talent that has opened. */
  NeedShowTalentUnlock(uniqueId: number, talent: number): boolean {
    return this.unlocked.delete(`${uniqueId} ${talent}`);
  }

  // Not called in this client

  readonly GetFinalAttributeValue = finalValue;
  readonly GetCE = powerOf;
}

registerHelper('CharacterHelper', CardHelper as new () => CardHelper & Rules);

declare module '../../../ground/app.ts' {
  interface CardHelpers {
    CharacterHelper: CardHelper & Rules;
  }
}
