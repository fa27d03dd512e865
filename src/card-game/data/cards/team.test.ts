/*
 * Checks how a card's life and a team's power follow from its level, place, equipment, line-up and
 * resonance. Each test starts from the same two main teams, three cards and one piece of
 * equipment, with team 1 on battle. The tests then change teams, cards or the player's level and
 * read the results again, so they also show that cached attributes are dropped in time.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { AttibuteName as A } from '../../../core/enums/game.ts';
import { APP } from '../../ground/app.ts';
import { PassiveTarget, PassiveType, TeamType } from '../../tables/enums/cards.ts';
import { beginRecords, cardRecord } from '../testing.ts';

const { MAIN_TEAM, TOPTIME_TEAM } = TeamType;
/**
 * A table row that gives only life at level 1; it serves for cards and equipment alike.
 */
const life = (ID: number, value: number) => ({ ID, Level: 1, PropTypes: [A.HP], PropValues: [value] });
/** Packs an equipment key from four bytes: kind, team, place from 0, part. */
const key = (...bytes: number[]) => bytes.reduce((sum, byte) => sum * 256 + byte, 0);
/**
 * Fills up to six places with 0, which stands for an empty place.
 */
const team = (teamid: number, ...baseids: number[]) => ({
  teamid,
  name: `${teamid}`,
  baseids: [...baseids, 0, 0, 0, 0, 0, 0].slice(0, 6),
  formation: [],
});

let end: () => void;
beforeEach(() => {
  // The numbers can be checked by hand: a card has 100 life at level 1 and 500 at level 9, and the
  // piece adds 40.
  end = beginRecords({
    parameters: { CE_Ratios: [1000, 0, 0, 0], TeamPosUnlockLevels: [1, 1, 1, 3, 5, 8] },
    CharacterConfig: [11, 12, 13].map((ID) => ({
      ID,
      Rarity: 3,
      Race: ID === 13 ? 2 : 1,
      LevelQ: 1,
      AwakeQ: 1,
    })),
    CharactorLevelDataConfig: [life(1, 100), { ...life(1, 500), Level: 9 }],
    CharacterAwakeDataConfig: [{ ID: 1, Level: 1 }],
    CharacterAwakePassiveConfig: [
      // A passive that acts on the whole line-up and grows with the number of cards of its race
      {
        ID: 11,
        Level: 1,
        PassiveType: PassiveType.RaceAttChange,
        PassiveTarget: PassiveTarget.SelfTeam,
        PassiveParams: [A.HP, 10, 5],
        CE: 7,
      },
    ],
    CharacterAwakeCostConfig: [
      { ID: 3, Level: 0 },
      { ID: 3, Level: 1 },
    ],
    EquipmentConfig: [{ ID: 31, Part: 4, LevelQ: 1 }],
    EquipmentLevelDataConfig: [life(1, 40)],
    CabinConfig: [{ CabinID: 1, ResonateSource: 1, OpenCondition: [1], OpenParam1: [5], OpenParam2: [0] }],
  });
  const { CardBag, CardEquipment, Team } = APP.DATA;
  // Teams may arrive before the cards and the equipment
  Team.InitByServer({
    teamtype: MAIN_TEAM,
    teamidonbattle: 1,
    teams: [team(1, 11, 0, 12), team(2, 13, 11)],
    equipment_team: [
      { Key: key(1, 1, 2, 4), Value: 900 },
      { Key: key(1, 2, 1, 4), Value: 900 },
      { Key: key(2, 1, 0, 4), Value: 900 },
    ],
  });
  // Teams hold only ids, and cards are looked up when the line-up is read. Card 11 is awakened
  // once, which gives it the passive.
  CardBag.SetData([cardRecord(11, { awake: 1 }), cardRecord(12), cardRecord(13)]);
  CardEquipment.SetData([{ id: 900, baseid: 31, level: 1, refinelevel: 0, refineawake: 0, refineexp: 0 }]);
});
afterEach(() => end());

const lifeOf = (id: number) => APP.DATA.CardBag.Get(id)!.GetAttributeValue(A.HP);

test('a card is worth what its place, its equipment and its line-up make of it', () => {
  const { CardBag, CardEquipment, Team } = APP.DATA;
  // Two cards of race 1 make the passive worth 10 + 5 = 15. Card 12 also wears the piece in place
  // 2: 100 + 15 + 40 = 155. Card 13 is outside the line-up and counts alone. The key of kind 2
  // gives card 11 nothing.
  expect([11, 12, 13].map(lifeOf)).toEqual([115, 155, 100]);
  // The passive counts with its own power of 7, not with the life that it adds: 100 + 100 + 40 + 7
  // = 247 for either team. A team type without a record has 0.
  expect([Team.GetCE(), Team.GetTeamCE(MAIN_TEAM, 2), Team.GetTeamCE(TOPTIME_TEAM, 1)]).toEqual([
    247, 247, 0,
  ]);
  expect(CardEquipment.Get(900)!.ownerId).toBe(12);

  // A change of team moves the equipment to the card that now has its place
  Team.InitByServer({ teamtype: MAIN_TEAM, teamidonbattle: 2 });
  // Card 11 is now the only one of its race, so the passive gives 10 to both cards in the line-up:
  // 100 + 40 + 10 = 150 and 100 + 10 = 110.
  expect([11, 12, 13].map(lifeOf)).toEqual([150, 100, 110]);
  expect(CardEquipment.Get(900)!.ownerId).toBe(11);
  CardBag.OpData({ update: [cardRecord(13, { level: 9 })] });
  // Level 9 gives 500, and the passive of card 11 still adds 10.
  expect(lifeOf(13)).toBe(510);
});

test('asking for another team leaves the line-up as it is', () => {
  const { Team } = APP.DATA;
  // Card 13 stands in place 0 here, while the piece belongs to place 2, so only its own 100
  // counts.
  expect(Team.GetTeamCE(MAIN_TEAM, 1, [13])).toBe(100);
  // Card 11 keeps place 1 of team 2 and with it the piece: 100 + 40 + 10.
  expect(Team.GetTempCardAttrs(MAIN_TEAM, 2, 11, [0, 11])![A.HP]).toBe(150);
  expect(lifeOf(11)).toBe(115);
  expect([Team.lineupCount, Team.CardContains(12), Team.CardIsLineUp(13)]).toEqual([2, [true, 2], false]);
});

test('with resonance a card has the level of the strongest, until it is one itself', () => {
  const { CardBag, Player, Resonance } = APP.DATA;
  const places = [{ pos: 1, baseid: 12, cdtime: 0 }];
  CardBag.AddData(cardRecord(13, { level: 9, awake: 7 }));
  Resonance.SetData({ resonatesource: [{ pos: places, buycount: 0 }] });
  // The resonance needs player level 5, so the card in its place has its own level until then.
  expect(CardBag.Get(12)!.level).toBe(1);
  Player.SetData({ level: 5 });
  // Its rarity limits the borrowed awakening level
  expect([CardBag.Get(12)!.level, CardBag.Get(12)!.awakeLevel, lifeOf(12)]).toEqual([9, 2, 555]);
  // At level 10 card 12 passes card 13 and takes the single source's place, so it can't borrow any
  // longer. Refresh picks the sources anew.
  CardBag.AddData(cardRecord(12, { level: 10, awake: 7 }));
  Resonance.Refresh();
  expect([CardBag.Get(12)!.level, Resonance.isPositionGirl(12)]).toEqual([10, false]);
});
