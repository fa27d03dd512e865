import { Helper_Character } from '../../../../data/growth/helper-character.ts';
import { registerHelper } from '../../../ground/records.ts';
import { finalValue, powerOf } from '../../../rules/attributes.ts';
import * as bonds from './bonds.ts';
import * as bondsUncalled from './bonds-uncalled.ts';
import * as orders from './card-orders.ts';
import * as ordersUncalled from './card-orders-uncalled.ts';
import * as changesUncalled from './changes-uncalled.ts';
import * as clonesUncalled from './clones-uncalled.ts';
import * as growing from './growing.ts';
import * as growingUncalled from './growing-uncalled.ts';
import * as honorsUncalled from './honors-uncalled.ts';
import * as identity from './identity.ts';
import * as identityUncalled from './identity-uncalled.ts';
import * as lineUp from './line-up.ts';
import * as lineUpUncalled from './line-up-uncalled.ts';

const called = { ...identity, ...lineUp, ...bonds, ...growing, ...orders };
const uncalled = {
  ...identityUncalled,
  ...lineUpUncalled,
  ...bondsUncalled,
  ...growingUncalled,
  ...ordersUncalled,
  ...clonesUncalled,
  ...honorsUncalled,
  ...changesUncalled,
};
type Rules = typeof called & typeof uncalled;

/**
 * `APP.Helper.CharacterHelper`: all functions of this folder under one name. Screens import those that they need from
 * their files: `CanActiveFetter` from `bonds.ts`.
 */
export class CardHelper extends Helper_Character {
  /** Talents that have just opened, until the card's page has shown them. */
  private readonly unlocked = new Set<string>();

  constructor() {
    super();
    Object.assign(this, called, uncalled);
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
