import {
  ActivableFetterConfig,
  CharacterAwakeDataConfig,
  CharacterConfig,
  CharactorLevelDataConfig,
  HeartLevelConfig,
  RareUpConfig,
} from '../tables/cards.ts';
import { PassiveTarget, RareUpType } from '../tables/enums/cards.ts';
import { addAttributes, attributesOf, noAttributes, powerOf } from './attributes.ts';
import type { AroundCard, Attributes, CardSheet, GrownCard, Passive } from './card.ts';
import { honorAttributes } from './honors.ts';
import {
  actsOn,
  awakePassives,
  effectsOf,
  heartPassives,
  imprintPassives,
  refiningPassives,
  withRace,
} from './passives.ts';
import {
  armsPassives,
  equipmentAttributes,
  exclusiveAttributes,
  exclusivePassives,
  gemAttributes,
  gemPower,
  suitAttributes,
} from './worn-attributes.ts';

// A card's attributes and combat power: the sum of its growth (`content/card-game/tables/growth.ts`, `bonds.ts`) and of
// what it wears (`worn-attributes.ts`). The weights of the combat power: `powerOf` in `attributes.ts`.

type Sources = Omit<CardSheet['sources'], 'passives'>;

/** Computes a card alone, without bonuses of a line-up. */
export const sheetOf = (card: GrownCard, around: AroundCard): CardSheet => finish(begin(card), [], around);

/** Computes the cards of a line-up. Passives for the whole line-up count for each of them. */
export function teamSheets(cards: readonly GrownCard[], around: AroundCard): CardSheet[] {
  const begun = cards.map(begin);
  const shared = begun.flatMap(({ dealt }) => dealt.filter(actsOn(PassiveTarget.SelfTeam)));
  return begun.map((one) => finish(one, shared, around));
}

export const teamPower = (sheets: readonly CardSheet[]): number =>
  sheets.reduce((sum, { ce }) => sum + ce, 0);

interface Begun {
  card: GrownCard;
  sources: Sources;
  passives: CardSheet['passives'];
  /** All passives, in the order in which they take effect. */
  dealt: Passive[];
}

function begin(card: GrownCard): Begun {
  const { equipment = [], exclusive, gems = [], arms = [], imprints = [] } = card;
  const awakeRow = awakeRowOf(card);
  const passives = {
    awake: awakeRow ? awakePassives(card) : [],
    imprints: imprintPassives(imprints),
    hearts: heartPassives(card),
    arms: arms.flatMap(armsPassives),
    equipment: refiningPassives(equipment),
    exclusive: exclusive ? exclusivePassives(exclusive) : [],
  };
  const sources = {
    level: levelAttributes(card),
    awake: attributesOf(awakeRow),
    rareUp: rareUpAttributes(card),
    honor: honorAttributes(card),
    equipment: sumOf([...equipment.map(equipmentAttributes), suitAttributes(equipment)]),
    exclusive: exclusive ? exclusiveAttributes(exclusive) : noAttributes(),
    fetters: attributesOf(...(card.fetters ?? []).map((id) => ActivableFetterConfig.Get(id))),
    hearts: heartAttributes(card),
    gems: gemAttributes(gems),
  };
  return { card, sources, passives, dealt: withRace(Object.values(passives).flat(), card.id) };
}

/** Attributes from passives and gems don't count in the power by themselves: their rows have a power of their own. */
function finish({ card, sources, passives, dealt }: Begun, shared: Passive[], around: AroundCard): CardSheet {
  const {
    attributes: given,
    rage,
    buffs,
  } = effectsOf([...dealt.filter(actsOn(PassiveTarget.Self)), ...shared], around);
  const { gems, ...grown } = sources;
  const attributes = sumOf([...Object.values(grown), ...(around.lent ?? [])]);
  const gemCE = gemPower(card, around.holds);
  const extraCE = dealt.reduce((sum, passive) => sum + passive.extraCE, 0);
  const ce = powerOf(attributes) + extraCE + gemCE;
  addAttributes(attributes, given);
  addAttributes(attributes, gems);
  return { sources: { ...sources, passives: given }, passives, attributes, buffs, rage, gemCE, extraCE, ce };
}

function sumOf(parts: readonly Attributes[]): Attributes {
  const sum = noAttributes();
  for (const part of parts) addAttributes(sum, part);
  return sum;
}

function levelAttributes({ id, level }: GrownCard): Attributes {
  const row = CharacterConfig.Get(id);
  return attributesOf(row && CharactorLevelDataConfig.Get(row.LevelQ, level));
}

function awakeRowOf({ id, awake }: GrownCard) {
  const row = CharacterConfig.Get(id);
  return row && CharacterAwakeDataConfig.Get(row.AwakeQ, awake);
}

/** The rows whose attributes a card has after its rarity was raised so many times. */
export const rareUpRows = (times: number) =>
  Array.from({ length: times }, (_, i) => RareUpConfig.Get(RareUpType.Card, i + 1));

const rareUpAttributes = ({ rareUp = 0 }: GrownCard): Attributes => attributesOf(...rareUpRows(rareUp));

/** Only the row of an entry's present level counts. */
function heartAttributes({ id, hearts = [] }: GrownCard): Attributes {
  const rare = CharacterConfig.Get(id)?.Rarity2 ?? 0;
  return attributesOf(...hearts.map(({ key, value }) => HeartLevelConfig.Get(key, value, rare)));
}
