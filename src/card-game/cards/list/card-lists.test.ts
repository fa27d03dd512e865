/*
 * Checks how cardsByRace splits cards into two lists and orders each. Before each test, small
 * config tables, a mocked item count, four owned cards and a main team with one member are set up,
 * so that each card differs in what decides its place. The test then compares plain ids for two
 * races.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { SystemConfig } from '../../../config/legacy/system-config.ts';
import { beginRecords, cardRecord } from '../../data/testing.ts';
import '../../data/cards/helper/helper-character.ts';
import { TeamType } from '../../tables/enums/cards.ts';
import { APP } from '../../toolbox/index.ts';
import { cardsByRace } from './card-lists.ts';

/**
 * The offset keeps ids of pieces apart from those of cards, as both are rows of ItemConfig.
 */
const chip = (card: number) => 100 + card;
const GOLD = 4;
const [PLAIN, FIGHTS, LEARNS, RAREST, WHOLE, SOME, NONE, FOREIGN] = [1, 2, 3, 4, 5, 6, 7, 8];
const cards = [PLAIN, FIGHTS, LEARNS, RAREST, WHOLE, SOME, NONE, FOREIGN];

let end = () => {};
beforeEach(() => {
  end = beginRecords({
    CharacterConfig: cards.map((ID) => ({
      ID,
      show: 1,
      Race: ID === FOREIGN ? 2 : 1,
      Rarity: GOLD,
      Rarity2: ID === RAREST ? 1 : 0,
      Chip: chip(ID),
      ordering: ID,
    })),
    ItemConfig: cards.flatMap((ID) => [
      { ID, MajorType: 3, Rare: GOLD },
      { ID: chip(ID), MajorType: 1, MinorType: 4001, ItemEffect: ID },
    ]),
    DebrisComposeConfig: [{ ID: 3, Rare: GOLD, NeedCount: 40 }],
    GiftCostConfig: [0, 1].map((Rarity2) => ({ Rarity: GOLD, Rarity2, GiftType: 1, CostNum: [0, 10] })),
  });
  SystemConfig.data = { ...SystemConfig.data, RarityHaveAwakeSkillNum: [0, 0, 0, 4] } as never;
  // WHOLE has exactly the 40 pieces needed and SOME one less, so they sit on either side of the
  // limit. LEARNS has the 10 that its talent costs.
  const held: Record<number, number> = { [chip(LEARNS)]: 10, [chip(WHOLE)]: 40, [chip(SOME)]: 39 };
  vi.spyOn(APP.DATA.ItemBag, 'GetCount').mockImplementation((id) => held[id] ?? 0);
  APP.DATA.CardBag.SetData([PLAIN, FIGHTS, LEARNS, RAREST].map((id) => cardRecord(id)));
  const team = { teamid: 1, name: '', baseids: [FIGHTS, 0, 0, 0, 0, 0], formation: [] };
  APP.DATA.Team.InitByServer({ teamtype: TeamType.MAIN_TEAM, teamidonbattle: 1, teams: [team] });
});
afterEach(() => end());

test('cards that can be made come first, then those that can learn a talent, those in the line-up, and the rarest', () => {
  // RAREST precedes PLAIN through Rarity2, although its ordering is higher.
  const ids = (race: number) => cardsByRace(race).map((list) => list.map(({ id }) => id));
  expect(ids(1)).toEqual([
    [WHOLE, LEARNS, FIGHTS, RAREST, PLAIN],
    [SOME, NONE],
  ]);
  // FOREIGN is listed with 0 pieces because its show is 1.
  expect(ids(2)).toEqual([[], [FOREIGN]]);
});
