/*
 * Checks the red point rules in a started game. Server messages are delivered by hand, then
 * `points` recalculates and records what gets lit. A table of cases compares the points before and
 * after one change; the separate tests cover the flags for quality upgrades, the choice of rules
 * by screen, a rule that throws, and the delay after events. All tests share one game, so the
 * data, screen, clock and locks are reset before each.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { equipOf, gemOf, item, runeOf } from '../../content/tables/ids.ts';
import { ResTablesConfig } from '../config/res-tables-config.ts';
import { APP } from '../core/app.ts';
import { CharacterBaseId } from '../core/enums/default-looks.ts';
import { FunctionType } from '../core/enums/function-type.ts';
import { BattleType } from '../core/enums/game.ts';
import { RedPointType } from '../core/enums/red-point-type.ts';
import { GangPosition, NotifyType } from '../core/enums/social.ts';
import { EventManager } from '../core/events/event-manager.ts';
import { EventType } from '../core/events/event-type.ts';
import { ChatManager } from '../data/social/chat-manager.ts';
import { deliver } from '../data/testing.ts';
import { pass } from '../engine/testing.ts';
import { startGame } from '../start/testing.ts';
import { BIZBase } from '../ui/controller/biz-base.ts';
import { replaceController } from '../ui/controller/registry.ts';

class Place extends BIZBase {}
// The rules ask only for the name of the focused screen, so empty controllers are enough. Each
// name gets a class of its own.
for (const name of ['BIZBag', 'BIZCostume', 'BIZBattle']) replaceController(name, class extends Place {});

/** Functions that are locked for the player. */
let closed: FunctionType[];

beforeAll(async () => {
  await startGame();
});
beforeEach(() => {
  // The game starts only once, so data from the test before has to go.
  APP.DATA.Clear();
  closed = [];
  // Reads `closed` at each call, so a test can lock functions midway by assigning a new list.
  vi.spyOn(APP.Helper.ConditionHelper, 'IsFunctionOpenNew').mockImplementation(
    (id: number) => !closed.includes(id) as never,
  );
  // A screen with the tab bar, on which nearly all groups run.
  APP.BIZ.Active('BIZBag');
  at('12:00');
});
// Also undoes the fixed clock and the spies that single tests set.
afterEach(() => vi.restoreAllMocks());

/** The lit points, such as "Shop_Tap 3". */
function points(): string[] {
  // The spy still passes calls on; it only records them.
  const light = vi.spyOn(APP.REDOT, 'AddTips');
  // Called directly, without the delay that `Refresh` adds.
  APP.Helper.RedPointHelper.RealRefresh();
  // Turns the number of the type back into its name and appends the node: type `Shop_Tap` with
  // node 3 becomes "Shop_Tap 3".
  const lit = light.mock.calls.map(([type, ...args]) => [RedPointType[type as number], ...args].join(' '));
  // Without this, a second call in the same test would also count the points of the first.
  light.mockRestore();
  return lit;
}

/**
 * Fixes the clock until the next call or the end of the test. Without a zone, the time is read as
 * local time.
 */
const at = (time: string) => vi.spyOn(APP.TIME, 'Date').mockReturnValue(new Date(`2024-05-14T${time}`));
const hold = (...things: [id: number, num: number][]) =>
  deliver('S2C_GetItem', { items: things.map(([id, num]) => ({ id, num })) });
const gems = (num: number) => deliver('S2C_GetJewell', { items: [{ id: gemOf(1, 1, 1), num }] });
const hero = (more = {}) =>
  deliver('S2C_GetPet', { pets: [{ id: 1, baseId: CharacterBaseId, schPid: 1, ...more }] });
/**
 * By default an ordinary member whose free donation is used up, so the donation point is dark.
 * `more` replaces whole fields: a new `donation_info` isn't merged with this one.
 */
const guild = (more = {}) =>
  deliver('S2C_GetUserGuildInfo', {
    joined: true,
    guild_info: { position: GangPosition.chengYuan, donation_info: { freeNum: 1 }, ...more },
  });
const bargained = () => deliver('S2C_GetTeamBuyInfo', { rd: [{ uid: 0, state: 0 }] });

// `notYet` stops just short of the condition and `now` meets it, as with 9 and then 10 tickets.
// This pins the limit from both sides.
test.each<[what: string, notYet: () => void, now: () => void, expected: string[]]>([
  [
    'tickets for ten draws',
    () => hold([item.gemTicket, 9]),
    () => hold([item.gemTicket, 10]),
    ['Shop_Tap 0', 'Shop_CanNormalGachaTen'],
  ],
  [
    "a month card's reward",
    () => deliver('S2C_GetMonthCardInfo', { cards: [{ recharge_id: 1, state: 1, awarded: false }] }),
    () => deliver('S2C_GetMonthCardInfo', { cards: [{ recharge_id: 1, state: 1, awarded: true }] }),
    ['Shop_Tap 3'],
  ],
  ['gems to merge', () => gems(4), () => gems(5), ['Bag_CanGemSynthesis']],
  [
    'a rune for an open slot',
    () => [hero({ wpStren: 1 }), hold([runeOf(1, 1, 1), 1])],
    () => hero({ wpStren: 500 }),
    ['Bag_CanWeaponSkillEquip', 'Bag_WeaponDevelopTab 2'],
  ],
  [
    'a core skin to activate',
    () => deliver('S2C_GetCoreSkin', { update: [{ id: item.core + 1, ac: 1, star: 1 }] }),
    () => deliver('S2C_GetCoreSkin', { update: [{ id: item.core + 1, ac: 0 }] }),
    ['Core_CanCoreSkinActive', 'Core_CoreDevelopTab 0'],
  ],
  [
    'a meal',
    () => deliver('S2C_GetEnergy', { info: { num: 5 } }),
    () => deliver('S2C_GetEnergy', { info: { num: 5, collect: [{ id: 'a', num: 15 }] } }),
    ['Bases_CanteenOnceNotice'],
  ],
  [
    'the world boss',
    () => {
      const others = [BattleType.Abyss, BattleType.FreeMode, BattleType.Mutation];
      deliver('S2C_GetStage', { stage: others.map((tp) => ({ tp, num: 999 })) });
      // Only the clock differs between the two halves: 16:00 is too early for the boss, 18:00
      // isn't.
      at('16:00');
    },
    () => at('18:00'),
    ['Bases_CanChallengeAdventure'],
  ],
  ['a donation', () => guild(), () => guild({ donation_info: { freeNum: 0 } }), ['Guild_JuanXian']],
  [
    'applications, which the leader answers',
    () => guild({ has_applicaiton: true }),
    () => guild({ has_applicaiton: true, position: GangPosition.huiZhang }),
    ['Guild_Application'],
  ],
  ['buying together', () => [guild(), at('09:59')], () => at('10:00'), ['Guild_TuanGou']],
  ['nothing more to buy', () => [guild(), bargained(), at('09:59')], () => at('10:00'), []],
  [
    'a message in a channel that is not open',
    () => {
      // The private channel is the one on show, so the world message below arrives in a channel
      // that isn't open.
      vi.spyOn(APP.BIZ, 'GetBranch').mockReturnValue({ showingModule: NotifyType.SiRen } as never);
      ChatManager.getInstance().chatDMRed = true;
    },
    () => {
      ChatManager.getInstance().chatWorldRed = true;
    },
    ['Chat_World', 'Chat_Tab 1'],
  ],
])('%s', (_, notYet, now, expected) => {
  notYet();
  const before = points();
  now();
  // Points that were lit before drop out, so a case needn't silence unrelated rules. The order
  // counts: it is that in which the rule lists its points.
  expect(points().filter((point) => !before.includes(point))).toEqual(expected);
});

test('a possible quality upgrade has a red point until the player has opened it', () => {
  const piece = { id: 5, base_id: equipOf(1, 3, 1), quality: 1, lv: 0 };
  // Reads the price from the same entry as the rule does, so the test holds when the tables
  // change.
  const { cost } = ResTablesConfig.Ins.getEquipQualityUpData({
    id: piece.base_id,
    quality: 1,
    level: 0,
  })![1]!;
  // The high levels keep the strengthening rule dark. Its slot points would otherwise match
  // /Equip/ below.
  hero({ equips: [piece], stren: [1, 2, 3, 4, 5, 6].map((k) => ({ k, v: 9999 })) });
  // Each cost has three values; the item's id and number are the last two.
  hold(...cost.map(([, id, num]) => [id, num] as [number, number]));
  const expected = ['Bag_EquipSlot_Left 2', 'Bag_CanEquipQualityUp 2', 'Bag_EquipDevelopTab 1'];
  expect(points()).toEqual(expect.arrayContaining(expected));
  // Does what the player's look does: the upgrade stays affordable, but its point goes.
  APP.Helper.RedPointHelper.EquipQualityUpFlag[2] = false;
  expect(points()).not.toEqual(expect.arrayContaining([expect.stringMatching(/Equip/)]));
  // With the flags emptied, the part would light again, so only the saved setting can hide it in
  // the last check.
  APP.Helper.RedPointHelper.EquipQualityUpFlag = {};
  APP.PlayerPrefsManager.SetInt('equip_quality_up_red_lighted', 1, true);
  expect(points()).not.toContain('Bag_CanEquipQualityUp 2');
});

test('each screen lights its own points, and locked functions light none', () => {
  // A costume that is owned but not yet active.
  deliver('S2C_GetPetSkin', { petSkins: [{ id: 905020, ac: 0 }] });
  const costume = ['Bag_CanCostumeActive', 'Bag_CostumeDevelopTab 0'];
  expect(points()).toEqual(expect.arrayContaining([...costume, 'Bases_CanJoinGuild']));
  // Locks the whole base, which takes the guild's rules with it although the guild function itself
  // is open.
  closed = [FunctionType.Base];
  expect(points()).not.toContain('Bases_CanJoinGuild');
  APP.BIZ.Active('BIZCostume');
  // An exact match: this screen runs the costume rules and no others.
  expect(points()).toEqual(costume);
  // Has neither the tab bar nor rules of its own.
  APP.BIZ.Active('BIZBattle');
  expect(points()).toEqual([]);
});

test("a failing rule is logged once, and doesn't stop the others", () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  hold([item.gemTicket, 10]);
  vi.spyOn(APP.DATA.EquipmentBag, 'GetRed').mockImplementation(() => {
    throw new Error('no table');
  });
  // Recalculates twice in all, so that the single log entry below shows that the repeated failure
  // isn't logged again.
  points();
  // The shop's rules run after the failing one, so this point shows that the run went on.
  expect(points()).toContain('Shop_CanNormalGachaTen');
  expect(error.mock.calls).toEqual([['red points: betterEquipment', new Error('no table')]]);
});

test('several events in a row cause one recalculation', async () => {
  // Lets a recalculation that is still due from the setup run before the spy counts.
  await pass(1);
  const refresh = vi.spyOn(APP.Helper.RedPointHelper, 'RealRefresh');
  // Events come at 0, 0.04 and 0.08 s, and the loop ends at 0.12 s.
  for (let i = 0; i < 3; i++) {
    EventManager.TriggerListener(EventType.OnServerTold);
    await pass(0.04);
  }
  // Now 0.16 s have passed since the first event but only 0.08 s since the last, less than the
  // delay of 0.1 s. A timer that events didn't restart would have fired by now.
  await pass(0.04);
  expect(refresh).not.toHaveBeenCalled();
  // At 0.2 s, the last event is 0.12 s ago, so the one remaining timer has fired.
  await pass(0.04);
  expect(refresh).toHaveBeenCalledTimes(1);
});
