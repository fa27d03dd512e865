/*
 * Plays through the camps and their features by sending the same named requests as clients, in a
 * world whose clock the tests move. Before each test a new `founder`, who has id 1, gets a world
 * of his own, and further players join it by being constructed with that world and another id.
 * Replies come back from `named`, refusals are thrown as errors with their code, and pushed
 * messages collect in `heard`. Computer players come, and rewards for past runs are paid, when a
 * player's time passes: so the tests choose with `skip` whose turn it is, or move the clock alone
 * to keep everyone waiting.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { levelOf } from '../../../content/card-game/tables/functions.ts';
import { item } from '../../../content/card-game/tables/ids.ts';
import { HELP, LEADER_ABSENCE, REJOIN_WAIT } from '../../../src/card-game/rules/camp.ts';
import { AbyssLayerConfig, AbyssScoreRewardConfig } from '../../../src/card-game/tables/camp.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { ItemIDEnum } from '../../../src/card-game/tables/enums/items.ts';
import type { CampRecord } from '../../../src/card-game/wire/camp.ts';
import type { BodyOf, NamedRequest, ReplyTo } from '../../../src/card-game/wire/messages.ts';
import { TestPlayer } from '../../testing.ts';
import { passTime } from '../../world/passing.ts';
import { memoryStorage } from '../../world/storage.ts';
import { World } from '../../world/world.ts';
import { cards } from '../belongings.ts';
import { cast } from '../cast.ts';
import { count, gain } from '../goods.ts';
import { Limited } from '../limits-testing.ts';
import { profiles } from '../player.ts';
import { addMember, ownCamp } from './camps.ts';

const CARDS = [91001, 91004, 91007];
/**
 * Refusals that several tests expect: something is outside its hours, or has been received before.
 */
const CLOSED = 'code 1024';
const TAKEN = 'code 1013';

/**
 * A test player with typed requests and shortcuts for what most camp tests need. He starts at the
 * level that opens the abyss, so that level checks don't get in the way of the features tested
 * here.
 */
class Camper extends TestPlayer {
  constructor(...args: ConstructorParameters<typeof TestPlayer>) {
    super(...args);
    this.world.act(() => Object.assign(profiles.of(this.player), { level: levelOf(FunctionType.Abysm) }));
  }

  named<Name extends NamedRequest>(name: Name, body: BodyOf<Name> = {} as never): BodyOf<ReplyTo<Name>> {
    return this.ask(name as never, body as never) as BodyOf<ReplyTo<Name>>;
  }

  /** Lets time pass and sends a keep-alive. */
  skip(seconds: number): void {
    // The clock moves for the whole world, but time passes for this player alone: others notice it
    // at their own turn. `heard` is emptied in between, so afterwards it holds what this pass has
    // pushed and nothing older.
    this.world.clock.skip(seconds);
    this.heard = [];
    this.world.act(() => passTime(this.player));
  }

  /**
   * Without cards on the field, the boss refuses the fight. The three cards take the positions 0
   * to 2 of team 1, for both team types that the tests use.
   */
  arm(): void {
    this.world.act(() =>
      gain(
        this.player,
        CARDS.map((id) => [id, 1]),
      ),
    );
    for (const teamtype of [1, 5])
      for (const [tarpos, baseid] of CARDS.entries())
        this.named('cultivate.C2S_KnightOnBattle', { teamtype, teamid: 1, tarpos, baseid });
  }

  found(name: string): void {
    this.named('camp.C2S_CampCreate', { name, notice: '', decl: '', column_name: [] });
  }
}

let founder: Camper;
// The fixed time matters: with the clock at 12:30 the boss can be fought, while two hours more
// bring the tests past the end of its run.
beforeEach(() => {
  founder = new Camper();
  // A Tuesday, half an hour after the boss has appeared
  founder.world.clock.set('2027-01-05T12:30');
  founder.named('cs.C2S_Flush');
});

// `skip(0)` is enough for the first computer member, since the wait is 120 seconds times the
// number of those already there, so 0. The list then shows two members, and the guest makes three.
// He becomes leader although the computer player joined before him. The founder needn't wait for
// `REJOIN_WAIT`, because founding a camp doesn't check it.
test('a new camp has its price, is sent to its owner, and soon gets members', () => {
  founder.found('早八营');
  expect(count(founder.player, ItemIDEnum.Coin)).toBe(15_000);
  expect(founder.heard.map(({ name }) => name as string)).toContain('camp.S2C_CampChangeNotify');
  founder.skip(0);
  const guest = new Camper(founder.world, 2);
  const camp = guest.named('camp.C2S_CampGetList', { startIndex: 1, length: 50 }).camps.at(-1)!;
  expect([camp.name, camp.cnt]).toEqual(['早八营', 2]);
  expect(guest.named('camp.C2S_CampApply', { id: camp.id, isapply: true })).toMatchObject({ autoadd: true });
  expect(founder.named('camp.C2S_CampMembers', { op_type: 0 }).users).toHaveLength(3);
  // When the leader leaves, another member becomes leader
  founder.named('camp.C2S_CampQuit');
  const [owner] = guest.named('camp.C2S_CampMembers', { op_type: 0 }).users;
  expect([owner!.uid, owner!.pos]).toEqual([2, 16]);
  expect(() => founder.found('早九营')).not.toThrow();
});

// Computer players accept after 300 seconds. After 100 the application is still listed; after 100
// + 250 = 350 the founder is a member, and the camp counts six with him.
test('computer-run camps accept applications after a while', () => {
  const { camps } = founder.named('camp.C2S_CampGetList', { startIndex: 1, length: 50 });
  const { id } = camps.find(({ name }) => name === '被窝远征队')!;
  expect(founder.named('camp.C2S_CampApply', { id, isapply: true })).toMatchObject({ autoadd: false });
  founder.skip(100);
  expect(founder.named('camp.C2S_CampOwnApply').campIds).toEqual([id]);
  founder.skip(250);
  expect(founder.named('camp.C2S_CampMembers', { op_type: 0 }).users).toHaveLength(6);
});

// Nobody calls `skip` here, so no computer player applies or joins, and the lists of members can
// be compared exactly.
test('a leader accepts an application, promotes the member and expels him', () => {
  founder.found('早八营');
  founder.named('camp.C2S_CampSetAutoAgreePower', { auto_agree_power: 1 });
  const guest = new Camper(founder.world, 2);
  const camp = guest.named('camp.C2S_CampGetList', { startIndex: 1, length: 50 }).camps.at(-1)!;
  expect(guest.named('camp.C2S_CampApply', { id: camp.id, isapply: true })).toMatchObject({ autoadd: false });
  const people = () => founder.named('camp.C2S_CampMembers', { op_type: 0 }).users.map(({ uid }) => uid);
  guest.world.act(() => Object.assign(profiles.of(guest.player), { level: 12 }));
  expect(founder.named('camp.C2S_CampGetApply').users).toMatchObject([{ uid: 2, level: 12 }]);
  founder.named('camp.C2S_CampAgree', { uid: 2 });
  expect(people()).toEqual([1, 2]);
  // Accepting has used up the application, so there is none left to accept a second time.
  expect(() => founder.named('camp.C2S_CampAgree', { uid: 2 })).toThrow('code 1003');
  // Members can't promote themselves, expel the leader, or replace him while he is there
  for (const tries of [
    () => guest.named('camp.C2S_CampSetPos', { uid: 2, pos: 3 }),
    () => guest.named('camp.C2S_KickOutMember', { uid: 1 }),
    () => guest.named('camp.C2S_CampImpeach'),
  ])
    expect(tries).toThrow(/code (1055|1004)/);
  // An ordinary member may move himself to another column, but neither move others nor rename a
  // column.
  guest.named('camp.C2S_MoveColumnMember', { uid: 2, column: 3 });
  expect(() => guest.named('camp.C2S_MoveColumnMember', { uid: 1, column: 3 })).toThrow('code 1055');
  expect(() => guest.named('camp.C2S_ModifyColumnName', { column: 3, name: '离锅最近' })).toThrow(
    'code 1055',
  );
  // This position brings the right to change the notice, but not to dissolve the camp.
  founder.named('camp.C2S_CampSetPos', { uid: 2, pos: 3 });
  expect(guest.named('camp.C2S_ChangeCampNotice', { notice: '轻点' })).toBeDefined();
  expect(() => guest.named('camp.C2S_DismissCamp')).toThrow('code 1055');
  founder.named('camp.C2S_KickOutMember', { uid: 2 });
  expect(guest.heard.map(({ name }) => name as string)).toContain('camp.S2C_NotifyForceQuit');
  expect(people()).toEqual([1]);
  expect(() => guest.named('camp.C2S_CampGetLog')).toThrow('code 1050');
  expect(founder.named('camp.C2S_CampGetLog').logs).toHaveLength(4);
  founder.named('camp.C2S_DismissCamp');
  const { camps } = founder.named('camp.C2S_CampGetList', { startIndex: 1, length: 50 });
  expect(camps.map(({ id }) => id)).not.toContain(camp.id);
});

// Two conditions are told apart: how long the leader has been away, and how long the member has
// belonged to the camp. The friend joins before the absence and the stranger after it, so for the
// same absent leader one succeeds and the other is refused.
test('only members of a week can replace a leader who has been away for as long', () => {
  founder.found('早八营');
  founder.named('camp.C2S_CampSetAutoAgreePower', { auto_agree_power: 1 });
  const [friend, stranger] = [new Camper(founder.world, 2), new Camper(founder.world, 3)];
  const join = (one: Camper) => founder.world.act(() => addMember(ownCamp(founder.player), one.player));
  join(friend);
  founder.skip(0);
  const line = { send() {}, kickOut() {} };
  // Connecting and disconnecting marks the moment at which the leader was last there. From then on
  // the clock is moved alone, as time passing for the founder isn't part of his absence.
  founder.player.connect(line);
  founder.player.disconnect(line);
  founder.world.clock.skip(LEADER_ABSENCE);
  join(stranger);
  expect(() => stranger.named('camp.C2S_CampImpeach')).toThrow('code 1004');
  friend.named('camp.C2S_CampImpeach');
  expect(friend.named('camp.C2S_CampMembers', { op_type: 0 }).users[0]).toMatchObject({ uid: 2, pos: 16 });
});

// The list of members begins with the leader, so `users[0]` is the founder and `users[1]` the
// computer player whom `skip(0)` has brought.
test('computer players lead a camp only while no player is in it', () => {
  founder.found('早八营');
  founder.skip(0);
  const leader = () => founder.named('camp.C2S_CampMembers', { op_type: 0 }).users[0]!;
  const { uid } = founder.named('camp.C2S_CampMembers', { op_type: 0 }).users[1]!;
  expect(() => founder.named('camp.C2S_CampSetPos', { uid, pos: 4 })).toThrow('code 1055');
  const { id } = ownCamp(founder.player);
  founder.named('camp.C2S_CampQuit');
  const { camps } = founder.named('camp.C2S_CampGetList', { startIndex: 1, length: 50 });
  expect(camps.find((camp) => camp.id === id)!.ownerid).toBe(uid);
  // After the pause the founder applies to his old camp, which is still open and takes him in at
  // once. As a real player he replaces the computer player who led it meanwhile.
  founder.skip(REJOIN_WAIT);
  founder.named('camp.C2S_CampApply', { id, isapply: true });
  expect(leader().uid).toBe(1);
  founder.named('camp.C2S_CampQuit');
  founder.skip(REJOIN_WAIT);
  // Camps founded by computer players keep their leaders
  founder.named('camp.C2S_CampApply', { id: camps[0]!.id, isapply: true });
  expect(leader()).toMatchObject({ uid: camps[0]!.ownerid, isMadeUp: true });
});

// Both worlds share the map `texts` as their storage, so creating the second one acts as a
// restart. Between them the leader's file is replaced by broken JSON, while the camp itself is
// stored elsewhere and survives.
test('after a restart, a member can replace a leader whose file is damaged', () => {
  const texts = new Map<string, string>();
  const start = () => new World(memoryStorage(texts), 1, true);
  const world = start();
  const [leader, member] = [1, 2].map((id) => new Camper(world, id)) as [Camper, Camper];
  leader.found('早八营');
  world.act(() => addMember(ownCamp(leader.player), member.player));
  texts.set('player-1', '{');
  // Keeps the expected complaint about the damaged file out of the test's output.
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const later = start();
  later.clock.skip(LEADER_ABSENCE);
  const first = () => new Camper(later, 2).named('camp.C2S_CampMembers', { op_type: 0 }).users[0]!;
  // The leader stays in the list although his own data can't be read. He must also count as absent
  // for long enough, or the camp could never get another leader.
  expect(first()).toMatchObject({ uid: 1, pos: 16 });
  expect(later.clock.now() - first().offline).toBeGreaterThanOrEqual(LEADER_ABSENCE);
  new Camper(later, 2).named('camp.C2S_CampImpeach');
  expect(first()).toMatchObject({ uid: 2, pos: 16 });
  new Camper(later, 2).named('camp.C2S_DismissCamp');
  const { camps } = new Camper(later, 3).named('camp.C2S_CampGetList', { startIndex: 1, length: 50 });
  expect(camps.map(({ name }) => name)).not.toContain('早八营');
  log.mockRestore();
});

// Each case is one way to lose a camp, and runs after the member has fought for it. His damage
// stays with that camp, so neither its end nor better rivals in the next one may cost him his
// place.
test.each<[string, (leader: Camper, member: Camper) => void]>([
  ['is expelled', (leader) => leader.named('camp.C2S_KickOutMember', { uid: 2 })],
  ['loses his camp', (leader) => leader.named('camp.C2S_DismissCamp')],
  ['leaves', (_, member) => member.named('camp.C2S_CampQuit')],
])('a member who %s keeps his place at the boss and the rewards for his tasks', (_, part) => {
  founder.found('早八营');
  const member = new Camper(founder.world, 2);
  founder.world.act(() => addMember(ownCamp(founder.player), member.player));
  member.arm();
  member.named('campboss.C2S_CampBossChallenge', { teamID: 1 });
  part(founder, member);
  // In his next camp three others are better
  const rivals = [3, 4, 5].map((id) => new Camper(founder.world, id));
  rivals[0]!.found('早九营');
  founder.world.act(() => {
    const camp = ownCamp(rivals[0]!.player);
    for (const one of [...rivals.slice(1), member]) addMember(camp, one.player);
  });
  // The member doesn't fight for the second camp. If his earlier damage moved there with him,
  // these three would push him down its ranking.
  for (const rival of rivals) {
    rival.arm();
    rival.named('campboss.C2S_CampBossChallenge', { teamID: 1 });
  }
  const before = count(member.player, item.sunbeam);
  // Two hours lead past the end of the run, when the boss pays him. The next day then brings the
  // reward for his tasks, which he never claimed himself.
  member.skip(2 * 3600);
  expect(count(member.player, item.sunbeam)).toBeGreaterThan(before);
  const bread = count(member.player, item.bread);
  member.skip(24 * 3600);
  expect(count(member.player, item.bread)).toBeGreaterThan(bread);
});

// One attack is enough for the first box but not for the last. A box opens when the best damage is
// greater than its threshold, and the threshold also serves as the box's id in requests.
test("the camp's boss can be fought during its hours, with boxes for damage and a ranking at the end", () => {
  founder.found('早八营');
  founder.arm();
  const { hurt } = founder.named('campboss.C2S_CampBossChallenge', { teamID: 1 });
  // Fights need a pause between them
  expect(() => founder.named('campboss.C2S_CampBossChallenge', { teamID: 1 })).toThrow('code 1027');
  const { status, maxHurt } = founder.named('campboss.C2S_CampBossEnter');
  expect(maxHurt).toBe(hurt);
  const [first, , last] = status.map(({ key }) => key);
  founder.named('campboss.C2S_CampBossDamgeAward', { stageID: first! });
  expect(() => founder.named('campboss.C2S_CampBossDamgeAward', { stageID: first! })).toThrow(TAKEN);
  expect(() => founder.named('campboss.C2S_CampBossDamgeAward', { stageID: last! })).toThrow('code 1004');
  // The run ends during this pass. `skip` has emptied `heard` before, so the message found there
  // was sent at the end and not by the fight.
  founder.skip(2 * 3600);
  expect(
    founder.heard.find(({ name }) => (name as string) === 'campboss.S2C_CampBossEndNotify')?.body,
  ).toMatchObject({
    cnt: 1,
    score: hurt,
  });
  expect(() => founder.named('campboss.C2S_CampBossEnter')).toThrow(CLOSED);
});

// There are no items at 12:30, while the boss is still there; at 14:30 they are on sale. The
// founder has no camp coins yet, so he gets item 1 for nothing, but can't pay for item 2.
test('each auction item is sold once in a camp, and the first purchase is free', () => {
  founder.found('早八营');
  const lots = () => founder.named('cs.C2S_GetAuctionList').auction_list;
  const buy = (auction_id: number) => founder.named('cs.C2S_AuctionBuy', { auction_id });
  expect(lots()).toEqual([]);
  founder.skip(2 * 3600);
  expect(founder.named('cs.C2S_GuideAuctions').guide_items).toHaveLength(1);
  expect(buy(1).award).toHaveLength(1);
  expect(() => buy(1)).toThrow('code 1005');
  expect(() => buy(2)).toThrow('code 1002');
  // With plenty of coins, the refusal at 20:30 can come from nothing but the closed sale.
  founder.world.act(() => gain(founder.player, [[ItemIDEnum.CampCoin, 10_000]]));
  founder.skip(6 * 3600);
  expect(lots()).toEqual([]);
  expect(() => buy(2)).toThrow(CLOSED);
});

// A purchase that costs nothing must not take an item from the other members, while one that is
// paid for does. Apart from that, each player remembers what he has bought, so that changing camps
// doesn't let him buy it again.
test('a free auction item stays on sale for the others, and nobody buys one twice, in whatever camp', () => {
  founder.found('早八营');
  const [guest, other, newcomer] = [2, 3, 4].map((id) => new Camper(founder.world, id)) as [
    Camper,
    Camper,
    Camper,
  ];
  founder.world.act(() => {
    addMember(ownCamp(founder.player), guest.player);
    for (const one of [founder, guest, other]) gain(one.player, [[ItemIDEnum.CampCoin, 10_000]]);
  });
  other.found('早九营');
  founder.skip(2 * 3600);
  const buy = (one: Camper, auction_id: number) => one.named('cs.C2S_AuctionBuy', { auction_id });
  buy(founder, 1);
  buy(guest, 2);
  buy(founder, 2);
  expect(() => buy(guest, 2)).toThrow('code 1005');
  // Now the camp has paid for it
  expect(
    guest
      .named('cs.C2S_GetAuctionList')
      .auction_list.map(({ buyer }) => buyer)
      .slice(0, 3),
  ).toEqual(['', '守卫2', '']);
  // The founder had item 1 for free, and it showed no buyer, so the guest can still get it.
  buy(guest, 1);
  founder.world.act(() => addMember(ownCamp(founder.player), newcomer.player));
  // The newcomer joined after this sale had begun, so he is refused although item 1 was still open
  // to the guest a moment ago.
  expect(() => buy(newcomer, 1)).toThrow('code 1028');
  founder.named('camp.C2S_CampQuit');
  founder.world.act(() => addMember(ownCamp(other.player), founder.player));
  // In the other camp nobody has bought these items. The refusal comes from the founder's own
  // purchases, and item 3, which he hasn't bought anywhere, shows that he may otherwise buy there.
  for (const lot of [1, 2]) expect(() => buy(founder, lot)).toThrow('code 1005');
  buy(founder, 3);
  // From 14:30 this leads to 22:30, when the next sale is open and earlier purchases no longer
  // count.
  founder.skip(8 * 3600);
  buy(founder, 1);
});

// Takes two cards whose rarity allows gifts of pieces. The founder owns one piece of each, so a
// gift of the wrong card would show in what he has left.
test('members give pieces only of the card that they have seen, and the other one hears of it', () => {
  const [before, now] = cast().filter(({ Rarity }) => HELP.pieces[Rarity]);
  founder.found('早八营');
  const friend = new Camper(founder.world, 2);
  friend.named('cs.C2S_Flush');
  founder.world.act(() => {
    addMember(ownCamp(founder.player), friend.player);
    for (const { ID, Chip } of [before!, now!]) {
      gain(friend.player, [[ID, 1]]);
      gain(founder.player, [[Chip, 1]]);
    }
  });
  const help = (card: number) => founder.named('camp.C2S_CampHelp', { uid: friend.player.id, card });
  friend.named('camp.C2S_CampAskHelp', { baseid: before!.ID });
  founder.skip(24 * 3600);
  // The new request replaces yesterday's. A client that still shows the old card gets a refusal,
  // and the founder keeps that piece: in the end he has one of the first kind and none of the
  // second.
  friend.named('camp.C2S_CampAskHelp', { baseid: now!.ID });
  expect(() => help(before!.ID)).toThrow('code 1003');
  friend.heard = [];
  help(now!.ID);
  expect(friend.heard.map(({ name }) => name as string)).toContain('camp.S2C_CampChangeNotify');
  expect([before!, now!].map(({ Chip }) => count(founder.player, Chip))).toEqual([1, 0]);
});

// The first player to return settles the places for everybody. Otherwise the damage of the noon
// run would be gone by the time the guest comes back, since the evening's run replaces it.
test("places in the boss's ranking don't depend on who returns first", () => {
  founder.found('早八营');
  // Computer players wait at the door
  founder.named('camp.C2S_CampSetAutoAgreePower', { auto_agree_power: 1 });
  const guest = new Camper(founder.world, 2);
  founder.world.act(() => addMember(ownCamp(founder.player), guest.player));
  for (const one of [founder, guest]) one.arm();
  // An empty first position weakens the guest's team, which makes the order of the two certain.
  guest.named('cultivate.C2S_KnightOnBattle', { teamtype: 1, teamid: 1, tarpos: 0, baseid: 0 });
  const strike = (one: Camper) => one.named('campboss.C2S_CampBossChallenge', { teamID: 1 }).hurt;
  expect(strike(founder)).toBeGreaterThan(strike(guest));
  // The founder also fights the evening's boss before the guest is back
  founder.world.clock.set('2027-01-05T20:30');
  // This attack begins a new run for the founder, so he is paid for noon first: his place and the
  // guest's are stored together, and then the camp's damage starts again from nothing. The guest
  // later reads his stored place.
  strike(founder);
  const placeOf = (one: Camper) =>
    one.heard.find(({ name }) => (name as string) === 'campboss.S2C_CampBossEndNotify')?.body.rank;
  expect(placeOf(founder)).toBe(1);
  guest.skip(0);
  expect(placeOf(guest)).toBe(2);
});

// Computer players get their damage calculated from their membership, not from a real fight.
// Without the check of when they joined, those who come after the run would appear in its ranking.
test('whoever joins a camp after a run of the boss takes no place from its members', () => {
  founder.found('早八营');
  const guest = new Camper(founder.world, 2);
  founder.world.act(() => addMember(ownCamp(founder.player), guest.player));
  founder.arm();
  founder.named('campboss.C2S_CampBossChallenge', { teamID: 1 });
  // Moves the clock alone, so that the founder isn't paid before the others have joined.
  founder.world.clock.skip(2 * 3600);
  // A computer player joins each time
  for (let i = 0; i < 5; i++) guest.skip(0);
  expect(ownCamp(founder.player).members).toHaveLength(7);
  founder.skip(0);
  const end = founder.heard.find(({ name }) => (name as string) === 'campboss.S2C_CampBossEndNotify');
  expect(end?.body.rank).toBe(1);
});

// The founder is made the weakest, so any better player who vanished from the ranking would move
// him up. The stranger is stronger too, but his damage belongs to the camp that he led at the
// time.
test('nobody gains a place at the boss by changing camps, or because the leader expels those who were better', () => {
  const [first, second, third, stranger] = [2, 3, 4, 5].map((id) => new Camper(founder.world, id)) as [
    Camper,
    Camper,
    Camper,
    Camper,
  ];
  for (const one of [founder, first, second, third, stranger]) one.arm();
  founder.named('cultivate.C2S_KnightOnBattle', { teamtype: 1, teamid: 1, tarpos: 0, baseid: 0 });
  const strike = (one: Camper) => one.named('campboss.C2S_CampBossChallenge', { teamID: 1 }).hurt;
  stranger.found('早九营');
  founder.found('早八营');
  const join = (one: Camper) => founder.world.act(() => addMember(ownCamp(founder.player), one.player));
  for (const one of [first, second, third]) join(one);
  const hurt = strike(founder);
  for (const one of [first, second, third, stranger]) expect(strike(one)).toBeGreaterThan(hurt);
  // A computer player joins and attacks
  founder.skip(3000);
  const ranking = () => founder.named('campboss.C2S_CampBossMemberRank', { bossid: 1 }).rank;
  const before = ranking();
  expect(before).toHaveLength(5);
  const others = founder.named('camp.C2S_CampMembers', { op_type: 0 }).users.filter(({ uid }) => uid !== 1);
  // Expelling must not change the ranking. Real players have their damage stored already, but what
  // a computer player has done has to be written down before he leaves, as it is calculated for
  // members only.
  for (const { uid } of others) founder.named('camp.C2S_KickOutMember', { uid });
  stranger.named('camp.C2S_DismissCamp');
  join(stranger);
  expect(ranking()).toEqual(before);
  founder.skip(2 * 3600);
  const end = founder.heard.find(({ name }) => (name as string) === 'campboss.S2C_CampBossEndNotify');
  expect(end?.body.rank).toBe(1 + before.findIndex(({ uid }) => uid === 1));
});

// In the first camp the founder comes second behind the rival, whose team is complete. In the
// second he is the only one who fights, so he comes first. Both camps are settled when he is paid,
// and the lower number, 1, is kept.
test('the best place counts for a member who is expelled from two camps in a run of the boss', () => {
  const [rival, other] = [2, 3].map((id) => new Camper(founder.world, id)) as [Camper, Camper];
  for (const one of [founder, rival]) one.arm();
  founder.named('cultivate.C2S_KnightOnBattle', { teamtype: 1, teamid: 1, tarpos: 0, baseid: 0 });
  for (const [leader, name] of [[rival, '早八营'] as const, [other, '早九营'] as const]) {
    leader.found(name);
    // Ten minutes let the pause between two attacks go by, while both fights stay within the same
    // run.
    founder.skip(600);
    founder.world.act(() => addMember(ownCamp(leader.player), founder.player));
    for (const one of leader === rival ? [rival, founder] : [founder])
      one.named('campboss.C2S_CampBossChallenge', { teamID: 1 });
    leader.named('camp.C2S_KickOutMember', { uid: 1 });
  }
  founder.skip(2 * 3600);
  const end = founder.heard.find(({ name }) => (name as string) === 'campboss.S2C_CampBossEndNotify');
  expect(end?.body.rank).toBe(1);
});

// The founder's camp is closed and the other one is open, so the same request leaves an
// application in the first and a membership in the second. Joining must also clear the application
// and tell the founder's camp, or its officers would go on seeing an applicant who is no longer
// free.
test('officers see at once that an applicant has joined another camp, and members what a fight brings', () => {
  const [other, guest] = [2, 3].map((id) => new Camper(founder.world, id)) as [Camper, Camper];
  founder.found('早八营');
  founder.named('camp.C2S_CampSetAutoAgreePower', { auto_agree_power: 1 });
  founder.named('cs.C2S_Flush');
  guest.named('camp.C2S_CampApply', { id: ownCamp(founder.player).id, isapply: true });
  other.found('早九营');
  other.named('cs.C2S_Flush');
  const heardBy = (one: Camper) =>
    one.heard.findLast(({ name }) => (name as string) === 'camp.S2C_CampChangeNotify')?.body.camp;
  expect(heardBy(founder)).toMatchObject({ applies: 1 });
  guest.named('camp.C2S_CampApply', { id: ownCamp(other.player).id, isapply: true });
  expect(heardBy(founder)).toMatchObject({ applies: 0 });
  guest.arm();
  guest.named('campboss.C2S_CampBossChallenge', { teamID: 1 });
  // One fight brings the camp 50 popularity.
  expect(heardBy(other)).toMatchObject({ popularity: 50 });
});

// One fighter left on the defending side at the end means that the boss is still standing,
// although the team did more than 150,000 damage.
test("the camp's boss survives the strongest teams", () => {
  const veteran = Limited.begin();
  veteran.change(() => {
    for (const card of Object.values(cards.of(veteran.player))) Object.assign(card, { level: 60, awake: 5 });
  });
  const { report, hurt } = veteran.named('campboss.C2S_CampBossChallenge', { teamID: 1 });
  expect(hurt).toBeGreaterThan(150_000);
  expect(report.defense_members_final).toHaveLength(1);
});

// With two members, the bag of 100 gems has two shares. Their sizes vary, but they add up to 100,
// and neither is below 25, half of an equal share.
test('a red bag has one share for each member, and camp tasks are rewarded once a day', () => {
  founder.found('早八营');
  const guest = new Camper(founder.world, 2);
  const camp = guest.named('camp.C2S_CampGetList', { startIndex: 1, length: 50 }).camps.at(-1)!;
  guest.named('camp.C2S_CampApply', { id: camp.id, isapply: true });
  founder.world.act(() => gain(founder.player, [[ItemIDEnum.Gem, 100]]));
  founder.named('camp.C2S_SendRedBag');
  expect(guest.heard.map(({ name }) => name as string)).toContain('camp.S2C_RedBagNotify');
  const [bag] = guest.named('camp.C2S_GetRedBagInfo').bags;
  expect(bag).toMatchObject({ isRewardGetted: 0, left: 2 });
  const parts = [founder, guest].map(
    (one) => one.named('camp.C2S_RecieveRedBag', { id: bag!.id }).awards[0]!.size,
  );
  expect(parts[0]! + parts[1]!).toBe(100);
  expect(Math.min(...parts)).toBeGreaterThanOrEqual(25);
  guest.world.act(() => gain(guest.player, [[ItemIDEnum.Gem, 100]]));
  guest.named('camp.C2S_SendRedBag');
  const late = new Camper(founder.world, 3);
  late.named('camp.C2S_CampApply', { id: camp.id, isapply: true });
  const [next] = late.named('camp.C2S_GetRedBagInfo').bags;
  // A bag is meant for those who were members when it was sent. For someone who joins later it is
  // marked as received from the start, while both shares are still left for the others.
  expect(next).toMatchObject({ isRewardGetted: 1, left: 2 });
  expect(() => late.named('camp.C2S_RecieveRedBag', { id: next!.id })).toThrow(TAKEN);
  expect(() => guest.named('camp.C2S_RecieveRedBag', { id: bag!.id })).toThrow(TAKEN);
  founder.arm();
  const thank = () => founder.named('camp.C2S_CampTaskGetAward', { taskid: 1 });
  // The task asks for a fight against the boss: its reward is refused before the fight, given once
  // after it, and then refused for the rest of the day.
  expect(thank).toThrow('code 1004');
  founder.named('campboss.C2S_CampBossChallenge', { teamID: 1 });
  expect(thank().awards.length).toBeGreaterThan(0);
  expect(thank).toThrow(TAKEN);
});

// Outside of the quiz, all answers are shown. While it runs, a result appears only for a question
// that the player has answered: here question 2, at index 1, with 0 for the rest. A second try is
// refused even with another answer, and at 19:00 sharp the quiz is closed.
test('the quiz lasts an hour, and its answers are sent afterwards', () => {
  const answers = () => founder.named('answer.C2S_GetAnswerInfo').questions.map(({ result }) => result);
  expect(answers().every(Boolean)).toBe(true);
  founder.world.clock.set('2027-01-05T18:05');
  expect(answers().some(Boolean)).toBe(false);
  const { result } = founder.named('answer.C2S_AnswerQuestion', { questionNO: 2, answerID: 1 });
  expect(answers()).toEqual(answers().map((_, i) => (i === 1 ? result.result : 0)));
  expect(() => founder.named('answer.C2S_AnswerQuestion', { questionNO: 2, answerID: 2 })).toThrow(
    'code 1017',
  );
  founder.world.clock.set('2027-01-05T19:00');
  expect(() => founder.named('answer.C2S_AnswerQuestion', { questionNO: 3, answerID: 1 })).toThrow(CLOSED);
});

test('each score that the abyss rewards is unique, since claims are stored by it', () => {
  const scores = AbyssScoreRewardConfig.rows().map(({ AllScore }) => AllScore);
  // An empty table would pass the check for duplicates, so its size is checked first.
  expect(scores.length).toBeGreaterThan(20);
  expect(new Set(scores).size).toBe(scores.length);
});

// Both camps defeat the same monster, so each has boxes for it. The founder opens his in the first
// camp and then tries the second one, where the same position is still free.
test('a player who changes camps gets no second box of the same monster', () => {
  const other = new Camper(founder.world, 2);
  for (const [one, name] of [[founder, '早八营'] as const, [other, '早九营'] as const]) {
    one.found(name);
    one.arm();
    one.named('abysm.C2S_AbysmChanllengeData', { teamID: 1, monsterid: 112 });
  }
  const box = { stage: 1, layer: 1, monster_id: 112, pos: 7 };
  founder.named('abysm.C2S_AbysmDrawBox', box);
  founder.named('camp.C2S_CampQuit');
  // Long enough for the pause that players have after leaving a camp.
  founder.skip(600);
  const { camps } = founder.named('camp.C2S_CampGetList', { startIndex: 1, length: 50 });
  founder.named('camp.C2S_CampApply', { id: camps.find(({ name }) => name === '早九营')!.id, isapply: true });
  expect(() => founder.named('abysm.C2S_AbysmDrawBox', box)).toThrow(TAKEN);
  // The refused attempt hasn't used up the box: the other player still gets it.
  other.named('abysm.C2S_AbysmDrawBox', box);
});

// The founder's victory counts for the guest too, who hasn't fought and joined later. Two rules
// limit the boxes: a member gets one for each monster, whichever position he picks, and a position
// that someone has opened is gone for the others.
test('a monster of the abyss is defeated for the whole camp, with a box for each member', () => {
  founder.found('早八营');
  founder.arm();
  founder.named('abysm.C2S_AbysmChanllengeData', { teamID: 1, monsterid: 112 });
  const { player, stages } = founder.named('abysm.C2S_AbysmGetData');
  expect([player.atkcnt, player.score, stages[0]?.monsters]).toEqual([1, 100, [112]]);
  const box = { stage: 1, layer: 1, monster_id: 112, pos: 7 };
  const { awards } = founder.named('abysm.C2S_AbysmDrawBox', box);
  expect(awards.length).toBeGreaterThan(0);
  expect(() => founder.named('abysm.C2S_AbysmDrawBox', { ...box, pos: 8 })).toThrow(TAKEN);
  const guest = new Camper(founder.world, 2);
  const { camps } = guest.named('camp.C2S_CampGetList', { startIndex: 1, length: 50 });
  guest.named('camp.C2S_CampApply', { id: camps.at(-1)!.id, isapply: true });
  expect(() => guest.named('abysm.C2S_AbysmDrawBox', box)).toThrow('code 1028');
  expect(() => guest.named('abysm.C2S_AbysmDrawBox', { ...box, pos: 8 })).not.toThrow();
  // The abyss resets each week
  founder.skip(7 * 24 * 3600);
  expect(founder.named('abysm.C2S_AbysmGetData')).toMatchObject({ player: { score: 0, atkboss: [] } });
});

// Compares what is really given with the ranges that the preview shows. The same goods may come
// from the fight, the first victory and the box, so the amounts are added up before they are
// compared.
test('the preview of the abyss lists what a fight, a first victory and a box give', () => {
  founder.found('早八营');
  founder.arm();
  const { Reward, Num } = AbyssLayerConfig.Get(1, 1)!;
  // The first part of each text is skipped, and the other two are the least and the most: "7-2-5"
  // would become 2 and 5.
  const ranges = new Map(Reward.map((id, i) => [id, Num[i]!.split('-').slice(1).map(Number)]));
  const { awards, firstAwards } = founder.named('abysm.C2S_AbysmChanllengeData', {
    teamID: 1,
    monsterid: 112,
  });
  const box = founder.named('abysm.C2S_AbysmDrawBox', { stage: 1, layer: 1, monster_id: 112, pos: 7 });
  const got = new Map<number, number>();
  for (const { value, size } of [...awards, ...firstAwards, ...box.awards])
    got.set(value, (got.get(value) ?? 0) + size);
  expect(got.size).toBeGreaterThan(2);
  for (const [id, size] of got) {
    // Goods that the preview doesn't list get the range 0 to 0, so receiving any of them fails the
    // test.
    const [least = 0, most = 0] = ranges.get(id) ?? [];
    expect(size, `${id}`).toBeGreaterThanOrEqual(least);
    expect(size, `${id}`).toBeLessThanOrEqual(most);
  }
  // The box holds them for sure
  expect(got.get(item.abyssCoin)).toBe(ranges.get(item.abyssCoin)![1]);
});

// Three kinds of damage are put into the stored world: a list in place of the notice, a text that
// is far too long as declaration, and a list in place of the first column's name.
test('invalid texts in a stored camp are repaired', () => {
  const texts = new Map<string, string>();
  const start = (id = 1) => new Camper(new World(memoryStorage(texts), 1, true), id);
  const leader = start();
  leader.named('cs.C2S_Flush');
  leader.named('camp.C2S_CampCreate', {
    name: '早八营',
    notice: '喂',
    decl: '嗯',
    column_name: ['哈', '欸'],
  });
  const huge = JSON.stringify('长'.repeat(5_000_000));
  const faulty = [
    ['"喂"', `[${huge}]`],
    ['"嗯"', huge],
    ['"哈"', `[${huge}]`],
  ] as const;
  // Works on the stored JSON itself. The short texts chosen above are distinctive, so each
  // replacement hits the field it is meant for.
  for (const [text, instead] of faulty) texts.set('world', texts.get('world')!.replace(text, instead));

  const again = start();
  again.named('cs.C2S_Flush');
  const told = again.heard.find(({ name }) => (name as string) === 'camp.S2C_CampChangeNotify')!;
  const { notice, declaration, column_name } = told.body.camp as CampRecord;
  // What isn't a text becomes empty, and a text that is too long is cut to 200 characters. The
  // second column's name was valid and stays, so a repair doesn't discard its neighbours.
  expect([notice, declaration.length, column_name]).toEqual(['', 200, ['', '欸']]);
  // The stored world is small again, so the repaired texts have also replaced the huge ones in
  // storage and not just in memory.
  expect(texts.get('world')!.length).toBeLessThan(100_000);
  again.named('camp.C2S_ChangeCampNotice', { notice: '早' });
});
