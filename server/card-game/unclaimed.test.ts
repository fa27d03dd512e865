/*
 * Checks that rewards left unclaimed reach the player once their day, week or run is over, and
 * that claimed ones do not come twice. The tests put progress into a player's state, move the
 * clock past one or more midnights and read the notice of the home screen. Two of them compare a
 * pair of players with the same progress, one who claims in time and one who forgets. Reading the
 * notice with `shown` also confirms it, so a second call returns only what has come since the
 * first.
 */
import { expect, test } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import { parcels } from '../../content/card-game/tables/offers.ts';
import { BOXES_OF_A_BOSS } from '../../src/card-game/rules/abyss.ts';
import { HELP } from '../../src/card-game/rules/camp.ts';
import { POINTS_OF_A_TASK } from '../../src/card-game/rules/events/boards.ts';
import { stepsOf } from '../../src/card-game/rules/events/steps.ts';
import { AbyssMonsterConfig, AbyssScoreRewardConfig } from '../../src/card-game/tables/camp.ts';
import { Board, Deed } from '../../src/card-game/tables/enums/events.ts';
import { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import { ItemGroupConfig } from '../../src/card-game/tables/goods.ts';
import type { Gained } from '../../src/card-game/wire/records.ts';
import { users } from '../features/user.ts';
import { DAY } from '../world/clock.ts';
import { damageMonster, descentOf, lifeOf, monstersOf } from './camps/abyss-state.ts';
import { campOf, removeMember } from './camps/camps.ts';
import { cast } from './cast.ts';
import { countDeed, doneIn } from './events/deeds.ts';
import { Limited } from './limits-testing.ts';
import { profiles } from './player.ts';

interface Told {
  from: (string | undefined)[];
  award: Gained[];
}

/** What the home screen shows of forgotten rewards. */
function shown(me: Limited): Told {
  // The notice has to be read before `C2S_NotifyReadedMail` is sent, because that request empties
  // the stored list.
  me.named('cs.C2S_Flush', {});
  const { body } = me.heard.find(({ name }) => String(name) === 'cs.S2C_NotifyNewMail')!;
  const { from, award } = body as { from: FunctionType[]; award: Gained[] };
  me.named('cs.C2S_NotifyReadedMail', {});
  return { from: from.map((id) => FunctionType[id]), award };
}

/** A player who has seen all that earlier days have left. */
function begin(): Limited {
  // `shown` is called here only for its effect: it confirms older rewards, so that the tests can
  // later expect an empty notice or an exact list.
  const me = Limited.begin();
  me.named('campboss.C2S_CampBossEnter', {});
  shown(me);
  return me;
}

/** Hides this week's monsters in the abyss: the boxes of defeated ones would be given on Monday, too. */
const avoidBoxes = (me: Limited) =>
  me.change(() => Object.assign(descentOf(me.world, campOf(me.player)!), { layer: 0 }));

/**
 * Moves on by one day with each call, so a loop of seven calls passes seven midnights.
 */
const midnight = (me: Limited) => me.waitUntil(me.world.clock.midnight() + DAY);

// The quick player sends the claim at once and the forgetful one after the given number of days,
// when it has to fail. The progress must therefore be enough for the claim to succeed on the first
// day.
test.each<
  [
    from: keyof typeof FunctionType,
    days: number,
    part: string,
    earned: object,
    claim: (me: Limited) => unknown,
  ]
>([
  [
    'Camp',
    1,
    'card camp deeds',
    { counts: [1, 2, 0] },
    (me) => me.named('camp.C2S_CampTaskGetAward', { taskid: 1 }),
  ],
  [
    'Camp',
    1,
    'card camp help',
    { card: cast().find(({ Rarity }) => HELP.pieces[Rarity])!.ID, asked: 0, computers: 3 },
    (me) => me.named('camp.C2S_CampDrawHelp', {}),
  ],
  [
    'Intrusion',
    1,
    'card infection',
    { hurt: 1000 },
    (me) => me.named('cs.C2S_InfectionInvasionRankAward', { taskid: 1 }),
  ],
  [
    'TeamArena',
    1,
    'card arena today',
    { wins: 1 },
    (me) => me.named('group_arena.C2S_GroupArenaGetWinNumReward', { win_id: 1 }),
  ],
  [
    'TeamArena',
    28,
    'card arena',
    { score: 1200 },
    (me) => me.named('group_arena.C2S_GroupArenaGetScoreReward', { sel_id: 1 }),
  ],
  [
    'DNAImprint',
    1,
    'card paid today',
    { cents: 600 },
    (me) => me.named('cs.C2S_GetActiveMarkRechargeAward', { taskid: 1 }),
  ],
  [
    'Abysm',
    7,
    'card climb',
    { score: 200 },
    (me) => me.named('abysm.C2S_AbysmDrawTaskReward', { source: 200 }),
  ],
  [
    'CampBoss',
    1,
    'card boss run',
    { count: 1, best: 10_000 },
    (me) => {
      // The key of a box is known only from the reply on entering, so the claim enters first and
      // takes the first box.
      const [box] = me.named('campboss.C2S_CampBossEnter', {}).status;
      return me.named('campboss.C2S_CampBossDamgeAward', { stageID: box!.key });
    },
  ],
  [
    'Outings',
    14,
    'card coop',
    { counts: [3, 2, 1] },
    (me) => {
      // The pass belongs to the same function as the task. Its rewards are claimed too, or the
      // quick player would still find `Outings` in his notice. Only the reply for the task is
      // returned and compared.
      const reply = me.named('coopinvitation.C2S_GetCoopInvitationTaskAward', { cubeid: 1 });
      const pass = { level: 0, id: 0, allget: true };
      me.named('coopinvitation.C2S_GetCoopInvitationBattlePassAward', pass);
      return reply;
    },
  ],
  [
    'Outings',
    7,
    'card limited copy',
    { fights: 5 },
    (me) => me.named('cs.C2S_NewGirlPVEGetTaskAward', { taskid: 21 }),
  ],
  [
    'Outings',
    14,
    'card cube',
    { levels: { 101: { levelid: 101, status: 1, help_cnt: 0, last_time: 0, cur_help_npc: [] } } },
    (me) => me.named('magic_cube.C2S_GetMagicLevelAward', { levelid: 101 }),
  ],
])('%s gives an unclaimed reward after its %i days, once', (from, days, part, earned, claim) => {
  const [forgetful, quick] = [begin(), begin()];
  for (const me of [forgetful, quick]) {
    // Each player gets his own copy of the progress, so that the claim of one cannot mark the
    // reward as taken for the other.
    me.set(part, structuredClone(earned));
    if (from === 'Abysm') avoidBoxes(me);
  }
  // Some replies name their goods `award` and others `awards`, so both are accepted from here on.
  const { award, awards } = claim(quick) as { award?: Gained[]; awards?: Gained[] };
  // What the forgetful player holds of each reward before the days pass, in the order of the
  // reward list.
  const held = (award ?? awards!).map(({ value }) => forgetful.has(value));
  for (const me of [forgetful, quick]) for (let day = 0; day < days; day++) midnight(me);
  // The period is over, so a late claim is refused. The goods must come from the notice alone.
  expect(() => claim(forgetful)).toThrow('code');
  const found = shown(forgetful);
  expect(found.from).toContain(from);
  for (const [i, { value, size }] of (award ?? awards!).entries()) {
    // At least the claimed amount, not exactly: the notice adds up equal goods, and other
    // functions may have given the same item in these days.
    expect(found.award.find((one) => one.value === value)?.size).toBeGreaterThanOrEqual(size);
    // Goods of which he held none before are checked only in the notice.
    if (held[i]) expect(forgetful.has(value) - held[i]).toBeGreaterThanOrEqual(size);
  }
  // The quick player has claimed everything of this function, so it must not appear for him.
  expect(shown(quick).from).not.toContain(from);
  // The first call of `shown` confirmed the notice, so the second finds nothing.
  expect(shown(forgetful)).toEqual({ from: [], award: [] });
});

test('unclaimed rewards of boards are given at the end of their period, with the points for tasks', () => {
  const me = begin();
  me.change(() => countDeed(me.player, Deed.Growth, 3));
  // This task is claimed by hand before `before` is read, so its points are not part of the
  // difference that the test measures.
  const [daily] = stepsOf(Board.DailyTasks).filter(({ deed }) => deed === Deed.Day);
  me.named('task.C2S_DailyTaskGetAward', { taskid: daily!.id });
  // Points are counted over the month, because the count has to include both sides of the
  // midnight.
  const before = doneIn(me.player, Deed.Point, 'month');
  midnight(me);
  const { from, award } = shown(me);
  expect(from).toContain('Tasks');
  const [growth] = stepsOf(Board.DailyTasks).filter(({ deed }) => deed === Deed.Growth);
  expect(award.map(({ value }) => value)).toEqual(expect.arrayContaining(growth!.goods.map(([id]) => id)));
  // Exactly one more task may bring points at midnight. If the claimed one were paid again, the
  // sum would be too high.
  expect(doneIn(me.player, Deed.Point, 'month')).toBe(before + POINTS_OF_A_TASK);
  expect(shown(me)).toEqual({ from: [], award: [] });
});

test('boxes of the camp boss are given once, with the thresholds of their run and the goods of the rank', () => {
  const [forgetful, quick] = [begin(), begin()];
  // Prepares a player with three days' worth of nothing but one boss run, then opens the first
  // `count` boxes. The forgetful player opens two and the quick one three, so the reply for the
  // third box is what the forgetful one is still owed.
  const claim = (me: Limited, count: number) => {
    // The boss becomes stronger on the eighth day
    const create_time = me.world.clock.now() - 6 * DAY;
    // The creation time is set before the player enters, since the list of boxes is read from the
    // reply. The VIP level brings the additional `vipawards`.
    me.change(() => Object.assign(users.of(me.player), { create_time, vip: 3 }));
    me.set('card boss run', { count: 1, best: 300_000 });
    const boxes = me.named('campboss.C2S_CampBossEnter', {}).status.slice(0, count);
    return boxes.map(({ key }) => me.named('campboss.C2S_CampBossDamgeAward', { stageID: key }));
  };
  claim(forgetful, 2);
  const { awards, vipawards } = claim(quick, 3).at(-1)!;
  const coinsIn = (goods: Gained[]) =>
    goods.reduce((sum, { value, size }) => sum + (value === item.campCoin ? size : 0), 0);
  for (const me of [forgetful, quick]) midnight(me);
  // The notice merges all goods of the run, so the coins of both lists in the reply have to be
  // added before comparing.
  expect(coinsIn(shown(forgetful).award)).toBe(coinsIn([...awards, ...vipawards]));
  expect(shown(quick).from).not.toContain('CampBoss');
});

test('pieces that camp members have given stay with a player who leaves the camp', () => {
  const me = begin();
  const { ID, Chip } = cast().find(({ Rarity }) => HELP.pieces[Rarity])!;
  me.named('camp.C2S_CampAskHelp', { baseid: ID });
  // One hour, in which other members give pieces. The check below makes sure that there is
  // something to lose.
  me.wait(DAY / 24);
  const { given } = me.named('camp.C2S_CampGetSelfHelpInfo', {});
  expect(given).toBeGreaterThan(0);
  // He leaves before the balance is read and before midnight, so the difference shows only what
  // arrives after he has gone.
  me.change(() => removeMember(campOf(me.player)!, me.player));
  const before = me.has(Chip);
  midnight(me);
  expect(me.has(Chip) - before).toBeGreaterThanOrEqual(given);
});

test('boxes of the abyss that a player has not opened are given on Monday, also if he leaves the camp', () => {
  // Both monsters are defeated, but only the box of the second is opened. The first is the one
  // that must be paid out.
  const [monster, other] = [111, 112];
  const goodsIn = (id: number) => ItemGroupConfig.Get(AbyssMonsterConfig.Get(id)!.BoxReward)!;
  const [coins] = goodsIn(monster).Items;
  const me = begin();
  const camp = campOf(me.player)!;
  me.change(() => {
    const descent = descentOf(me.world, camp);
    // Damage equal to the monster's life defeats it in one blow.
    for (const id of [monster, other]) damageMonster(me.world, camp, descent, id, lifeOf(descent, id));
  });
  // Finds the first place whose box is still closed, since other members may have opened some
  // already. If places 0 and 1 are taken, it is 2.
  const pos = Array.from({ length: BOXES_OF_A_BOSS }, (_, i) => i).find(
    (i) => !descentOf(me.world, camp).fallen[other]!.boxes.some((box) => box.pos === i),
  )!;
  me.named('abysm.C2S_AbysmDrawBox', { stage: 1, layer: 1, monster_id: other, pos });
  me.change(() => removeMember(camp, me.player));
  // From Tuesday to Sunday
  for (let day = 0; day < 5; day++) midnight(me);
  // Nothing may come before the week ends. The next midnight is the one that starts Monday.
  expect(shown(me).from).not.toContain('Abysm');
  midnight(me);
  const { from, award } = shown(me);
  expect(from).toContain('Abysm');
  // The exact amount of a single box: the one already opened must not be given again.
  expect(award.find(({ value }) => value === coins)!.size).toBe(goodsIn(monster).Cnts[0]);
});

test('rewards for the score in the abyss depend on the stage that the camp has reached without the player', () => {
  const me = begin();
  const camp = campOf(me.player)!;
  // The third row of the second chapter. Its score also covers the two rows before it if the rows
  // are sorted by score.
  const [, , own] = AbyssScoreRewardConfig.rows().filter(({ ChapterID }) => ChapterID === 2);
  me.set('card climb', { score: own!.AllScore });
  me.change(() => {
    // Defeats the monsters layer by layer until the camp leaves the first stage. The list is read
    // again in each round, as it changes with the layer.
    const descent = descentOf(me.world, camp);
    while (descent.stage === 1)
      for (const id of monstersOf(descent)) damageMonster(me.world, camp, descent, id, lifeOf(descent, id));
    // The player has left before he could claim
    removeMember(camp, me.player);
  });
  // Clears the boxes of the defeated monsters, whose goods would otherwise mix with those for the
  // score.
  me.set('card abyss boxes', { monsters: [] });
  for (let day = 0; day < 6; day++) midnight(me);
  const due = AbyssScoreRewardConfig.rows().filter(
    ({ ChapterID, AllScore }) => ChapterID <= 2 && AllScore <= own!.AllScore,
  );
  // `Items` and `Cnts` run in parallel, so the index of the magnet finds its amount. Each due
  // group has to contain magnets, or the sum would become NaN.
  const magnets = due.reduce((sum, { ItemGroup }) => {
    const { Items, Cnts } = ItemGroupConfig.Get(ItemGroup)!;
    return sum + Cnts[Items.indexOf(item.magnet)]!;
  }, 0);
  expect(shown(me).award.find(({ value }) => value === item.magnet)?.size).toBe(magnets);
});

test('rewards for payments are given at any level, and others only for unlocked functions', () => {
  const me = begin();
  // At level 1 functions are still locked, while the count of 1000 would be enough for rewards if
  // they were open. Only the payment may show up.
  me.change(() => {
    profiles.of(me.player).level = 1;
    countDeed(me.player, Deed.Growth, 1000);
  });
  me.set('card paid today', { cents: 600 });
  midnight(me);
  expect(shown(me).from).toEqual(['DNAImprint']);
});

test('bought parcels of draws that were not taken are given after their last day', () => {
  const me = begin();
  const { offer, size, ticket } = parcels;
  me.set('card parcels', { period: 2 });
  me.named('recharge.C2S_TicketBuyItem', { itemid: offer });
  // Takes one parcel by hand. The balance is read after it, so the two that remain must account
  // for the whole increase, 2 * `size`.
  me.named('useract.C2S_GetCardsAward', { period: 2, id: 1 });
  const before = me.has(ticket);
  for (let day = 0; day < 3; day++) midnight(me);
  expect(me.has(ticket) - before).toBe(2 * size);
  expect(shown(me).from).toContain('Gacha');
});
