/*
 * Checks how levels, passives and worn things add up to a card's attributes and power, with tables
 * small enough to reckon by hand. The rows from `beforeEach` serve the first tests. A test that
 * calls `fillCardTables` again works with its own rows instead, so the cards there get no 1000 HP
 * from their level. Many expected values are written as sums, one term for each source, so that a
 * wrong total shows which source is missing or counted twice.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { SystemConfig } from '../../config/legacy/system-config.ts';
import { AttibuteName as A } from '../../core/enums/game.ts';
import { PassiveTarget, PassiveType } from '../tables/enums/cards.ts';
import { fillCardTables } from '../tables/fill.ts';
import { attributesOf, finalValue, powerOf } from './attributes.ts';
import type { GrownCard } from './card.ts';
import { baseWavePower, enemyAttributes } from './enemy.ts';
import { sheetOf, teamPower, teamSheets } from './sheet.ts';

/**
 * Without `sameRace`, `lent` and `holds`, nothing from a line-up or from outside the card enters
 * the sheet.
 */
const alone = { playerLevel: 10 };
const card = (id: number, grown: Partial<GrownCard> = {}): GrownCard => ({
  id,
  level: 1,
  awake: 0,
  talent: 0,
  ...grown,
});
/**
 * The parameters bear the names of the table columns, so the shorthand yields part of a row to
 * spread. Inside this function they hide the imported enums of the same names.
 */
const passive = (PassiveType: number, PassiveTarget: number, PassiveParams: number[], CE = 0) => ({
  PassiveType,
  PassiveTarget,
  PassiveParams,
  CE,
});

// Cards 1 and 2 share a race, and all three share the level row. There is no awakening row for
// level 0, so card 3 gets no awakening passives. The passive with 9999 needs awakening level 3,
// which no card here reaches: if it were counted by mistake, the sums would be far off.
beforeEach(() =>
  fillCardTables({
    parameters: {
      CE_Ratios: [1000, 2000, 1500, 500],
      Base_ExtraProps: [950, 50, 100, 50, 500],
      BattleBaseRage: [2],
      imprintOpenLevel: [4],
    },
    CharacterConfig: [1, 2, 3].map((ID) => ({ ID, Race: ID === 3 ? 2 : 1, LevelQ: 1, AwakeQ: 1 })),
    CharactorLevelDataConfig: [{ ID: 1, Level: 1, PropTypes: [A.HP, A.ATK], PropValues: [1000, 100] }],
    CharacterAwakeDataConfig: [
      { ID: 1, Level: 1 },
      { ID: 1, Level: 2, PropTypes: [A.ATK], PropValues: [50] },
    ],
    CharacterAwakePassiveConfig: [
      {
        ID: 1,
        Level: 1,
        ...passive(PassiveType.AttChange, PassiveTarget.SelfTeam, [A.ATK, 10, A.Rage, 1], 30),
      },
      { ID: 1, Level: 2, ...passive(PassiveType.RaceAttChange, PassiveTarget.Self, [A.ATK, 100, 50], 5) },
      { ID: 1, Level: 3, ...passive(PassiveType.AttChange, PassiveTarget.Self, [A.ATK, 9999], 9999) },
      { ID: 2, Level: 1, ...passive(PassiveType.AddBuff, PassiveTarget.Self, [501, 3]) },
    ],
    GiftPassiveConfig: [
      {
        ID: 2,
        GiftType: 1,
        Level: 1,
        ...passive(PassiveType.LevelAttChange, PassiveTarget.Self, [A.DEF, 20, 3]),
      },
    ],
  }),
);
afterEach(() => {
  // The tables are shared by all tests of the file, so rows left here would leak into the next
  // one.
  fillCardTables({});
  SystemConfig.data = undefined;
});

// HP is 1000 × 1.1 = 1100, attack 100 × 2 = 200, and the two defenses 50 × 1.5 = 75 each, together
// 1450. The rates 0.05 and 0.1 make it 1450 × 1.15 = 1667.5, of which 1667 is left.
test('the power is that of the great attributes with their percentages, times the rates', () => {
  const PropTypes = [A.HP, A.HPPercent, A.ATK, A.DEF, A.MDF, A.HIT, A.CRT];
  const attributes = attributesOf({ PropTypes, PropValues: [1000, 0.1, 100, 50, 50, 0.05, 0.1] });
  expect(powerOf(attributes)).toBe(1667);
  // Base rates count in fights and on screens, but not in the power
  expect(finalValue(A.HIT, attributes)).toBeCloseTo(1);
  // The card has neither of these two attributes, so the values come from `Base_ExtraProps` alone.
  expect(finalValue(A.BLK, attributes)).toBeCloseTo(0.05);
  expect(finalValue(A.CRD, attributes)).toBeCloseTo(0.5);
});

test('a passive for the line-up acts on all its cards and gives its power to the one that has it', () => {
  const around = { playerLevel: 10, sameRace: (race: number) => (race === 1 ? 2 : 1) };
  const sheets = teamSheets([card(1, { awake: 2 }), card(2, { awake: 1, talent: 1 }), card(3)], around);
  // 100 by level, 50 by awakening, 10 for the whole line-up, and 100 + 50 for one more card of the same race
  expect(sheets.map(({ attributes }) => attributes[A.ATK])).toEqual([310, 110, 110]);
  // The base of 2 from `BattleBaseRage`, and 1 from the first card's passive for the line-up.
  expect(sheets.map(({ rage }) => rage)).toEqual([3, 3, 3]);
  // Attack counts here as 150 and 100, without what passives give, because `finish` takes the
  // power before it adds them. The first card has 30 + 5 from its passive rows instead; the other
  // two get the 10 attack but no power for it.
  expect(sheets.map(({ ce }) => ce)).toEqual([1000 + 150 * 2 + 35, 1200, 1200]);
  expect(teamPower(sheets)).toBe(1335 + 2400);
  // The talent grows with the player's level; the buff counts in the fight
  expect(sheets[1]!.attributes[A.DEF]).toBe(20 + 3 * (10 - 4));
  expect(sheets[1]!.buffs).toMatchObject([{ params: [501, 3] }]);
  // Outside a line-up, passives don't grow with the race
  expect(sheetOf(card(1, { awake: 2 }), alone).attributes[A.ATK]).toBe(150);
});

// The card has no rows of its own here, so everything comes from what it wears. Three of the four
// pieces belong to suit 7: the bonuses for two and for three add up, and the 400 for four stays
// out.
test('suits give the bonus of each number of pieces, and worn things count by their level', () => {
  fillCardTables({
    EquipmentConfig: [1, 2, 3, 4].map((ID) => ({ ID, Part: ID, SuitID: ID < 4 ? 7 : 0, LevelQ: 1 })),
    EquipmentLevelDataConfig: [{ ID: 1, Level: 1, PropTypes: [A.HP], PropValues: [1] }],
    RefinementConfig: [{ Part: 2, Level: 5, PropTypes: [A.HP], PropValues: [10] }],
    SuitConfig: [2, 3, 4].map((Count) => ({
      SuitID: 7,
      Count,
      PropTypes: [A.HP],
      PropValues: [100 * Count],
    })),
    RefineUpConfig: [
      { Part: 2, Order: 1, ...passive(PassiveType.AttChange, PassiveTarget.Self, [A.DEF, 4]), ForceAdd: 40 },
      { Part: 2, Order: 2, ...passive(PassiveType.AttChange, PassiveTarget.Self, [A.DEF, 5]) },
    ],
    ExclusiveConfig: [{ ID: 9, LevelQ: 3 }],
    ExclusiveDataConfig: [{ ID: 3, Level: 2, PropTypes: [A.HP], PropValues: [5000] }],
  });
  // At level 0 a piece already has the attributes of the row for level 1, hence 4 HP from four
  // pieces. Only part 2 has refining rows.
  const equipment = [1, 2, 3, 4].map((id) => ({ id, level: 0, refineLevel: 5, refineAwake: 1 }));
  const sheet = sheetOf(card(1, { equipment, exclusive: { id: 9, level: 2 } }), alone);
  expect(sheet.attributes[A.HP]).toBe(4 + 10 + 200 + 300 + 5000);
  // `refineAwake` is 1, so the passive of order 2 with its 5 doesn't act yet.
  expect(sheet.attributes[A.DEF]).toBe(4);
  expect(sheet.extraCE).toBe(40);
});

// Each gem is worth 10 by its level and 1 by its entry, 22 for two. Their levels together make 6,
// which opens the first effect (100) but not the second, which needs 7.
test('a feature gem counts while the gems in all slots have its pattern, level and condition', () => {
  fillCardTables({
    GemConfig: [1, 2].map((GemID) => ({ GemID, GemTile: GemID, LevelQ: 1 })),
    GemLevelDataConfig: [{ QID: 1, Level: 3, PropTypes: [A.ATK], PropValues: [7], CE: 10 }],
    GemEntryProbConfig: [{ ID: 5, PropTypes: [A.MAT], PropValues: [2], CE: 1 }],
    GemFeatureConfig: [{ ID: 8, GemType: [2, 1] }],
    GemFeatureUnlockConfig: [
      { GemFID: 8, EffectPos: 1, GemLvl: 6, FeatureCE: 100 },
      { GemFID: 8, EffectPos: 2, GemLvl: 7, FeatureCE: 1000 },
      { GemFID: 8, EffectPos: 3, GemLvl: 1, UnlockCond: [1], Param1: [30], Param2: [0], FeatureCE: 5000 },
    ],
  });
  const gem = (id: number) => ({ id, level: 3, entries: [{ key: 1, value: 5 }] });
  // By default no condition holds, so the third effect stays shut although its level is reached.
  const gemsOf = (gems: GrownCard['gems'], holds = () => false) =>
    sheetOf(card(1, { gems, featureGem: 8 }), { ...alone, holds });
  // `ce` equals `gemCE`: the 14 attack and 4 `MAT` from the gems add nothing to the power by
  // themselves.
  expect(gemsOf([gem(1), gem(2)])).toMatchObject({ gemCE: 122, ce: 122 });
  expect(gemsOf([gem(1), gem(2)]).attributes).toMatchObject({ [A.ATK]: 14, [A.MAT]: 4 });
  expect(gemsOf([gem(1), gem(2)], () => true).gemCE).toBe(5122);
  // Two gems of the same tile don't fill the pattern, and neither does an empty slot; the gems
  // that are there keep their own power.
  expect(gemsOf([gem(1), gem(1)]).gemCE).toBe(22);
  expect(gemsOf([gem(1), undefined]).gemCE).toBe(11);
});

test('a broken passive ends them and keeps what came before', () => {
  const said = vi.spyOn(console, 'error').mockImplementation(() => {});
  const change = (...params: number[]) => passive(PassiveType.AttChange, PassiveTarget.Self, params);
  // The middle passive lacks its value. The awakening row needs no attributes, but it must exist,
  // since `begin` reads no awakening passives without it.
  fillCardTables({
    CharacterConfig: [{ ID: 1, AwakeQ: 1 }],
    CharacterAwakeDataConfig: [{ ID: 1, Level: 3 }],
    CharacterAwakePassiveConfig: [change(A.HP, 1), change(A.HP), change(A.HP, 5)].map((row, i) => ({
      ID: 1,
      Level: i + 1,
      ...row,
    })),
  });
  expect(sheetOf(card(1, { awake: 3 }), alone).attributes[A.HP]).toBe(1);
  expect(said).toHaveBeenCalledWith('error: passive attribute params length error');
  said.mockRestore();
});

// `PropAdds` counts for each level above the first: 1000 + 10 × 100 = 2000 at level 11.
test('enemies grow by level, and a battle is as strong as its enemies begin', () => {
  const PropTypes = [A.HP, A.HPPercent];
  fillCardTables({
    EnemyConfig: [
      { ID: 3001, PropTypes, PropBases: [1000, 0.5], PropAdds: [100, 0] },
      { ID: 3002, PropTypes, PropBases: [10, 0] },
    ],
    BattleConfig: [{ ID: 1, Wave1: [3001, 0, 3002] }],
  });
  expect(enemyAttributes(3001, 1)[A.HP]).toBe(1000);
  expect(enemyAttributes(3001, 11)[A.HP]).toBe(2000);
  // The 0 in the wave is an empty place, and the 50 percent of HP isn't counted: 1000 + 10.
  expect(baseWavePower(1)).toBe(1010);
  expect(baseWavePower(1, [3002])).toBe(10);
  // A battle without a row has no power, even if enemies are named.
  expect(baseWavePower(2, [3002])).toBe(0);
});
