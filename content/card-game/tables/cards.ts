import { Rarity } from '../../../src/card-game/tables/enums/cards.ts';
import { SkillFunction, SkillType } from '../../../src/card-game/tables/enums/fights.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { AttibuteName as Attribute, ItemMajorType } from '../../../src/core/enums/game.ts';
import { buffs } from './buffs.ts';
import { allCards, type Member, pairs } from './cast.ts';
import { curveOf } from './growth.ts';
import { chipOf, coreOf, skillOf } from './ids.ts';
import { combinedRow, instinctRow, normalRow, rageRow } from './skills.ts';

const kindOf = Object.fromEntries(Object.values(buffs).map(({ id, kind }) => [id, kind]));

/** Pairs that include the card. A pair's combined skill and bonus have the id of its first card. */
const pairsOf = (card: number) => pairs.filter(({ cards }) => cards.includes(card));

/** Tags of a card, as numbers of the texts `girl_tag_…`: its role, 5 for the rarest class, 6 for a card in a pair. */
const tagsOf = (card: number, { role, isRare }: Member): number[] => [
  role,
  ...(isRare ? [5] : []),
  ...(pairsOf(card).length ? [6] : []),
];

/** Kinds of buffs that the card's rage skill gives. The fight's statistics count them. */
const countedBuffs = ({ rage: [, , ...steps] }: Member): number[] =>
  steps.flatMap(({ effect: [kind, buff] }) => (kind === SkillFunction.Buff ? [kindOf[buff!]!] : []));

/** Pieces that make a whole card or core, by rarity. */
const PIECES: Readonly<Record<Rarity, number>> = { 1: 5, 2: 10, 3: 20, 4: 40 };

export const cardRows: CardRows = {
  CharacterConfig: allCards.map(({ id: ID, ...member }, ordering) => ({
    ID,
    show: 1,
    Type: member.role,
    Race: member.race,
    Rarity: member.rarity,
    Rarity2: member.isRare ? 1 : 0,
    LevelQ: curveOf(member),
    AwakeQ: curveOf(member),
    HonorQ: 1,
    RareupSwitch: member.rarity === Rarity.Gold ? 1 : 0,
    Skills: [SkillType.Normal, SkillType.Rage, SkillType.Instinct].map((type) => skillOf(ID, type)),
    CombSkill: pairsOf(ID).map(({ cards }) => skillOf(cards[0], SkillType.Combined))[0] ?? 0,
    ActivableFetters: pairsOf(ID).map(({ cards }) => cards[0]),
    Chip: chipOf(ID),
    Exclusive: coreOf(ID),
    TAG: tagsOf(ID, member),
    CharacterVoice: 1,
    // Golden cards glow with a feature gem
    ExEffect: member.rarity === Rarity.Gold ? 1 : 0,
    StaticsType: countedBuffs(member),
    ordering: ordering + 1,
    figure: member.figure,
    name: member.name,
    intro: member.intro,
  })),
  NewSkillConfig: [
    ...allCards.flatMap(({ id, ...member }) => [
      normalRow(skillOf(id, SkillType.Normal), member.normal, member.role),
      rageRow(skillOf(id, SkillType.Rage), member.rage),
      instinctRow(skillOf(id, SkillType.Instinct), ...member.instinct),
    ]),
    ...pairs.map(({ cards, skill }) => combinedRow(skillOf(cards[0], SkillType.Combined), cards, skill)),
  ],
  ActivableFetterConfig: pairs.map(({ cards, skill: [name], bonus }) => ({
    ID: cards[0],
    Type: 1,
    Targets: [...cards],
    PropTypes: [Attribute.ATKPercent],
    PropValues: [bonus],
    name,
  })),
  DebrisComposeConfig: Object.entries(PIECES).flatMap(([rarity, NeedCount]) =>
    [ItemMajorType.Card, ItemMajorType.Exclusive].map((kind) => ({
      ID: kind,
      Rare: Number(rarity),
      NeedCount,
    })),
  ),
};
