import type { AttributeRow } from '../../rules/attributes.ts';
import type { Attributes } from '../../rules/card.ts';
import { type Names, namesOf } from '../../wire/names.ts';
import { dropAttributeCaches } from '../attribute-cache.ts';
import { CardPiece } from '../worn/equipment.ts';
import { Exclusive } from '../worn/exclusives.ts';
import { Card } from './card.ts';
import { Team } from './team.ts';

// Attributes, passives and power are computed when they are read. Functions that compute a part of them anew only drop
// what is cached.

const OF_CARDS = `InitAttribute UpdateLevelAttributes UpdateAwakeAttribute UpdateRareUpAttribute UpdateEquipmentsAttribute
  UpdateExclusiveAttribute UpdateActivableFetters UpdateHeartAttribute UpdateGemAttribute UpdateFinalAttributes
  UpdateEffectSuitInfo UpdateAwakePassives UpdateArmsAttribute UpdateDNAPassives DealAllPassives DealPassives
  AddTeamPassive EffectPassives`;
const OF_EQUIPMENT = 'UpdateLevelAttributes UpdateRefineAttributes UpdateFinalAttributes';
const OF_CORES = 'UpdateLevelAttributes UpdateLevelPassives';
const OF_TEAMS = 'SetEquips UpdateTeamCE';

const recomputing = <Text extends string>(names: Text) =>
  Object.fromEntries(namesOf(names).map((name) => [name, () => dropAttributeCaches()])) as Recomputing<Text>;
type Recomputing<Text extends string> = Record<Names<Text>, () => void>;

Object.assign(CardPiece.prototype, recomputing(OF_EQUIPMENT));
Object.assign(Exclusive.prototype, recomputing(OF_CORES));
Object.assign(Team.prototype, recomputing(OF_TEAMS));

/** Changes what a card wears in this client only, for a preview. Equipment belongs to places of a team instead. */
const wearing = {
  AddExclusive(this: Card, uniqueId: number): void {
    this.exclusiveid = uniqueId;
    dropAttributeCaches();
  },
  ClearExclusive(this: Card): void {
    this.AddExclusive(0);
  },
  /** An imprint for a slot, which counts from 0. */
  AddDna(this: Card, uniqueId: number, slot: number): void {
    this.markids = Object.assign([...this.markids], { [slot]: uniqueId });
    dropAttributeCaches();
  },
  DelDna(this: Card, slot: number): void {
    this.AddDna(0, slot);
  },
  /** The slots are read from the ids in them. */
  FreshDna: (): void => dropAttributeCaches(),

  ApplyFetter(attributes: Attributes | null, { PropTypes, PropValues }: AttributeRow): void {
    if (attributes) for (const [i, type] of PropTypes.entries()) attributes[type]! += PropValues[i]!;
  },
  /** Bonds don't depend on it. */
  FetterActivated: (_fetter: number): boolean => false,
};

Object.assign(Card.prototype, recomputing(OF_CARDS), wearing);

type Wearing = typeof wearing;

declare module './card.ts' {
  interface Card extends Recomputing<typeof OF_CARDS>, Wearing {}
}
declare module './team.ts' {
  interface Team extends Recomputing<typeof OF_TEAMS> {}
}
declare module '../worn/equipment.ts' {
  interface CardPiece extends Recomputing<typeof OF_EQUIPMENT> {}
}
declare module '../worn/exclusives.ts' {
  interface Exclusive extends Recomputing<typeof OF_CORES> {}
}
