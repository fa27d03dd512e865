/*
 * Checks that another player's team is worked out from that player's own items and handbook, even
 * when item and card numbers clash with the viewer's. The tables give each source of life a
 * different amount, so a power shows which sources went into it.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { AttibuteName as A } from '../../../core/enums/game.ts';
import { APP } from '../../ground/app.ts';
import { keyOf } from '../../rules/equipment-key.ts';
import { beginRecords, cardRecord } from '../testing.ts';

/**
 * A growth row for level 1. The `LevelQ` of a card or item below is the `ID` of its row.
 */
const life = (ID: number, value: number) => ({ ID, Level: 1, PropTypes: [A.HP], PropValues: [value] });

/**
 * Set anew before each test, and called after it.
 */
let end: () => void;
beforeEach(() => {
  end = beginRecords({
    parameters: { CE_Ratios: [1000, 0, 0, 0] },
    CharacterConfig: [11, 12].map((ID) => ({ ID, LevelQ: 1, Rarity: 3 })),
    CharactorLevelDataConfig: [life(1, 100)],
    ExclusiveConfig: [61, 62].map((ID) => ({ ID, LevelQ: ID })),
    ExclusiveDataConfig: [life(61, 1000), life(62, 20)],
    EquipmentConfig: [{ ID: 31, Part: 4, LevelQ: 1 }],
    EquipmentLevelDataConfig: [life(1, 3)],
    GirlManualConfig: [{ Rarity: 3, ManualLv: 2, AttributeType: [A.HP], AttributeValue: [5] }],
  });
});
afterEach(() => end());

test('the cards of another player wear what is theirs, though ours have the same numbers', () => {
  const worn = { id: 1, level: 1 };
  APP.DATA.ExclusiveBag.SetData([{ ...worn, base_id: 61 }]);
  APP.DATA.CardBag.SetData([cardRecord(11, { exclusiveid: 1 })]);
  const { OtherTeamHelper } = APP.Helper;
  OtherTeamHelper.SetData({
    level: 9,
    power: 0,
    knight: [cardRecord(11, { exclusiveid: 1 }), cardRecord(12)],
    exclusives: [{ ...worn, base_id: 62 }],
    equipments: [{ id: 7, baseid: 31, level: 1, refinelevel: 0, refineawake: 0, refineexp: 0 }],
    equipment_team: [{ Key: keyOf({ teamId: 1, position: 4, part: 4 }), Value: 7 }],
    knight_manual: [{ key: 12, value: 2 }],
    first_team: [11, 0, 0, 0, 12, 0],
    first_formation: [],
  });
  // Places count from 0, so place 4 is card 12, which also wears the equipment keyed to position
  // 4.
  const [theirs, other] = [0, 4].map((place) => OtherTeamHelper.GetCardByIndex(place)!);
  // The handbook's 5 life count for both cards of the other player
  expect([theirs!.ce, other!.ce, APP.DATA.CardBag.Get(11)!.ce]).toEqual([125, 108, 1100]);
  // Both exclusives have id 1, but `ownerId` is set just on the viewer's own. The powers above are
  // 100 + 20 + 5, 100 + 3 + 5 and 100 + 1000.
  expect([theirs!.isSelf, theirs!.exclusive!.ownerId]).toEqual([false, undefined]);
  expect(APP.DATA.ExclusiveBag.Get(1)!.ownerId).toBe(11);
});
