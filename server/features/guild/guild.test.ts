/*
 * Plays the life of guilds through the requests of test players who share one world: founding,
 * joining, offices, donations, the boss and group buying. Before each test Anna and Ben get level
 * 30, 2000 diamonds and the same fixed noon. Most tests then call `found` and check replies,
 * pushed messages or the code of a refusal. Time passes only when a test moves the world's clock,
 * and a following request lets the server catch up. State that requests can't easily bring about
 * is written directly inside `world.act`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { diamonds, item } from '../../../content/tables/ids.ts';
import type { Guild, GuildMember } from '../../../src/codec/index.ts';
import { GangPosition, GuildQuery, GuildText, NotifyType } from '../../../src/core/enums/social.ts';
import { tables } from '../../tables.ts';
import { TestPlayer } from '../../testing.ts';
import type { Plain } from '../../wire/bodies.ts';
import { DAY } from '../../world/clock.ts';
import { memoryStorage } from '../../world/storage.ts';
import { World } from '../../world/world.ts';
import { FakeBattle } from '../battle/testing.ts';
import { count } from '../goods.ts';
import { isMadeUp } from '../people/made-up.ts';
import { guilds, leaderOf, memberOf } from './guilds.ts';

const { huiZhang, fuHuiZhang, chengYuan } = GangPosition;

let anna: TestPlayer;
let ben: TestPlayer;

beforeEach(() => {
  anna = new TestPlayer();
  // Ben is built on Anna's world, so she has to exist first. With a world of his own he would
  // never see her guild.
  ben = new TestPlayer(anna.world, 2);
  // Noon lies within the hours of group buying and leaves computer-run members time to act later
  // that day.
  anna.world.clock.set('2030-05-14T12:00');
  for (const client of [anna, ben]) {
    client.reachLevel(30);
    client.give(diamonds(2000));
  }
});

/**
 * Cuts off the four characters `S2C_`.
 */
const heard = (client: TestPlayer) => client.heard.map(({ name }) => name.slice(4));
const list = (op = GuildQuery.List, guild_name = '') =>
  anna.ask('C2S_QueryGuild', { op, guild_name, skip: 0 }) as { op: number; guild?: Plain<Guild>[] };
const members = (client: TestPlayer) => client.ask('C2S_GetGuildMember', {}).members as Plain<GuildMember>[];
/**
 * Throws code 14 for a player without a guild, which tests use to show that he is outside.
 */
const own = (client: TestPlayer) => client.ask('C2S_QueryGuildMall', {}).guild as Plain<Guild>;

/** Anna founds a guild. Ben joins it at once if it is open. */
function found(isCheck = true): number {
  anna.ask('C2S_CreateGuild', { guild_name: '晨光', declaration: '来吧', isCheck, icon: 2 });
  const { id } = own(anna);
  // A closed guild is left to the test, since there Ben's application would have to wait for
  // consent.
  if (isCheck) ben.ask('C2S_GuildApplication', { guild_id: id, op: 1 });
  return id!;
}

test('guilds of made-up players are found by name and id', () => {
  const { op, guild = [] } = list();
  expect([op, guild.length]).toEqual([GuildQuery.List, 4]);
  expect(guild[0]).toMatchObject({ name: '长夜守望', auto_check_app: 1, limit_lv: 20, has_application: 0 });
  expect(list(GuildQuery.Search, '骑士').guild).toMatchObject([{ name: '铁锅骑士团', member_num: 5 }]);
  expect(list(GuildQuery.Search, String(guild[1]!.id)).guild).toMatchObject([{ id: guild[1]!.id }]);
  // A search without a hit leaves the field out; it doesn't send an empty list.
  expect(list(GuildQuery.Search, 'x').guild).toBeUndefined();
});

test('members of a made-up guild have different costumes', () => {
  const { guild = [] } = list();
  const open = guild.find(({ name }) => name === '铁锅骑士团')!;
  anna.ask('C2S_GuildApplication', { guild_id: open.id, op: 1 });
  // Anna's own head is left out. The five others share four heads, so just two of them look alike.
  const heads = members(anna).flatMap(({ uid, head }) => (uid === 1 ? [] : [head]));
  expect([heads.length, new Set(heads).size]).toEqual([5, 4]);
});

test('founding costs diamonds, and the membership is sent after the reply', () => {
  const before = count(anna.player, item.diamonds);
  anna.ask('C2S_CreateGuild', { guild_name: '晨光', declaration: '来吧', isCheck: false, icon: 2 });
  const [reply, membership] = [heard(anna).indexOf('CreateGuild'), heard(anna).indexOf('GetUserGuildInfo')];
  expect(reply).toBeLessThan(membership);
  expect(count(anna.player, item.diamonds)).toBe(before - 400);
  // `has_application` is set although no player has applied: computer-run players apply to a
  // closed guild as soon as it is founded.
  expect(own(anna)).toMatchObject({ name: '晨光', leader_name: '守卫1', has_application: 1, icon: 2 });
  const again = (client: TestPlayer, guild_name: string) => client.ask('C2S_CreateGuild', { guild_name });
  // Anna is already in a guild, which is refused whatever the name. Ben gets as far as the check
  // of the name, and fails since it is taken.
  expect(() => again(anna, '夜色')).toThrow('code 1042');
  expect(() => again(ben, '晨光')).toThrow('code 1012');
  // Sets Ben's level down from 30, below what founding needs.
  ben.reachLevel(11);
  expect(() => again(ben, '夜色')).toThrow('code 1023');
});

test('a player who joins an open guild receives his membership first, the members a new entry', () => {
  anna.heard = [];
  const id = found();
  const news = heard(ben);
  expect(news.indexOf('GetUserGuildInfo')).toBeLessThan(news.indexOf('SimpleGuildChangedNotify'));
  expect(heard(anna)).toContain('SimpleGuildChangedNotify');
  expect(members(ben).find(({ uid }) => uid === 2)).toMatchObject({ position: chengYuan, offline: 0 });
  expect(() => ben.ask('C2S_GuildApplication', { guild_id: id, op: 1 })).toThrow('code 1042');
});

test("other guilds need their leader's consent, which made-up leaders give", () => {
  const id = found(false);
  ben.ask('C2S_GuildApplication', { guild_id: id, op: 1 });
  expect(() => members(ben)).toThrow('code 14');
  const applicants = anna.ask('C2S_GetGuildApplication', {}).applications as { uid: number }[];
  // Computer-run applicants are in the list as well, so Ben is only one of several.
  expect(applicants.map(({ uid }) => uid)).toContain(2);
  const answer = (op: number, ...application_ids: number[]) =>
    anna.ask('C2S_GuildCheckApplication', { application_ids, op });
  // Ben's id is sent twice on purpose. The reply repeats both, but names him once, and he becomes
  // a member once.
  expect(answer(1, 2, 2)).toMatchObject({ application_ids: [2, 2], userName: ['守卫2'] });
  // Accepting has used up the application, so a second attempt finds none.
  expect(() => answer(1, 2)).toThrow('code 1003');
  // `op` 2 declines. The first applicant is a computer-run one who came before Ben, and the member
  // list below shows that he stayed out.
  expect(answer(2, applicants[0]!.uid).userName).toBeUndefined();
  expect(members(anna).map(({ uid }) => uid)).toEqual([1, 2]);
  expect(() => ben.ask('C2S_GetGuildApplication', {})).toThrow('code 1046');

  const carl = new TestPlayer(anna.world, 3);
  // One level below the guild's `limit_lv` of 20; at exactly 20 the application is accepted.
  carl.reachLevel(19);
  const [night] = list().guild!;
  const apply = () => carl.ask('C2S_GuildApplication', { guild_id: night!.id!, op: 1 });
  expect(apply).toThrow('code 1022');
  carl.reachLevel(20);
  apply();
  // The membership is checked only after one more request, as the made-up leader's consent needn't
  // come with the reply to the application.
  carl.ask('C2S_KeepAlive', {});
  expect(own(carl).name).toBe('长夜守望');
});

test('a leader appoints officers, transfers the leadership and expels; leaving starts a waiting time', () => {
  const id = found();
  expect(() => ben.ask('C2S_GuildKick', { uid: 1 })).toThrow('code 1046');
  expect(() => ben.ask('C2S_GuildPromote', { uid: 1, position: chengYuan })).toThrow('code 1046');
  anna.ask('C2S_GuildPromote', { uid: 2, position: fuHuiZhang });
  anna.ask('C2S_GuildTransfer', { uid: 2 });
  expect(ben.ask('C2S_QueryGuildMall', {}).member).toMatchObject({ position: huiZhang });
  // The same request was refused above. It works now because the transfer has made Ben the leader.
  ben.ask('C2S_GuildPromote', { uid: 1, position: chengYuan });
  anna.heard = [];
  ben.ask('C2S_GuildKick', { uid: 1 });
  expect(anna.heard).toContainEqual({
    name: 'S2C_SimpleGuildChangedNotify',
    body: { member: { delete: [1] } },
  });
  expect(() => own(anna)).toThrow('code 14');
  // An expelled player may return at once. Only leaving of his own accord starts the waiting time,
  // which then blocks both joining and founding.
  anna.ask('C2S_GuildApplication', { guild_id: id, op: 1 });
  anna.ask('C2S_GuildLeave', {});
  // A member who leaves isn't told that he was expelled.
  expect(heard(anna)).not.toContain('SimpleGuildChangedNotify');
  expect(() => anna.ask('C2S_GuildApplication', { guild_id: id, op: 1 })).toThrow('code 1044');
  expect(() => anna.ask('C2S_CreateGuild', { guild_name: '夜色' })).toThrow('code 1044');
  const log = ben.ask('C2S_GetGuildLog', { tp: 0 }).notices as { notice: { type: number }[] }[];
  // Newest first: Anna's leaving, her return, her expulsion, a single 5 for the three changes of
  // position, and Ben's joining.
  expect(log[0]!.notice.map(({ type }) => type).slice(0, 5)).toEqual([6, 4, 8, 5, 4]);
});

test('a guild of players is led by a player, even if a computer player has given more', () => {
  const id = found();
  // Looks the guild up on each call instead of keeping the object, since the server may read its
  // stored guilds again.
  const guild = () => guilds.of(anna.world)[id]!;
  const lead = () => leaderOf(anna.world.act(guild));
  // An open guild has a computer-run member from the start, whereas a closed one only has
  // applicants.
  const computer = guild().members.find((member) => isMadeUp(member.id))!;
  // Gives the computer player a higher position and far more experience than Ben, so that only the
  // preference for real players can make Ben the leader.
  anna.world.act(() => Object.assign(memberOf(guild(), computer.id), { position: fuHuiZhang, total: 1e6 }));
  anna.ask('C2S_GuildLeave', {});
  expect(lead()).toBe(2);
  ben.ask('C2S_GuildLeave', {});
  // With no player left, the computer player leads after all.
  expect(lead()).toBe(computer.id);
  const carl = new TestPlayer(anna.world, 3);
  carl.reachLevel(30);
  carl.ask('C2S_GuildApplication', { guild_id: id, op: 1 });
  // Carl takes over on joining, although he is the newest member and has given nothing.
  expect(lead()).toBe(3);
});

test('a leader can hand over to a computer player, who leads until another player joins', () => {
  const id = found(false);
  const guild = () => guilds.of(anna.world)[id]!;
  // Founded as closed, so that there are applicants to accept, then opened by hand, so that Ben
  // can join without the consent of a computer-run leader.
  anna.world.act(() => Object.assign(guild(), { isOpen: true }));
  const computer = guild().applications[0]!;
  anna.ask('C2S_GuildCheckApplication', { application_ids: [computer], op: 1 });
  anna.ask('C2S_GuildTransfer', { uid: computer });
  // A refusal makes the server read the stored guilds again
  expect(() => anna.ask('C2S_GuildTransfer', { uid: 1 })).toThrow('code 1046');
  expect(leaderOf(anna.world.act(guild))).toBe(computer);
  ben.ask('C2S_GuildApplication', { guild_id: id, op: 1 });
  // Ben's joining ends the computer player's lead, but it goes to Anna, who was there before him.
  expect(leaderOf(guild())).toBe(1);
});

test('a new guild keeps nothing of a dissolved one', () => {
  // Closed, so Anna is the only member and her leaving dissolves the guild. Her chat message and
  // her boost are the traces looked for below.
  found(false);
  anna.ask('C2S_SendChatMsg', { channel: NotifyType.Gang, content: 'unter uns' });
  anna.ask('C2S_GuildBossBuyBuff', {});
  anna.ask('C2S_GuildLeave', {});
  ben.ask('C2S_CreateGuild', { guild_name: '夜色' });
  // No message at all is as good as one with 0 layers.
  expect(ben.heard.find(({ name }) => name === 'S2C_GetGuildBossInfo')?.body.stren ?? 0).toBe(0);
  const { chatHistoryMsg } = ben.ask('C2S_GetAllChatHistoryMsg', {});
  expect(JSON.stringify(chatHistoryMsg)).not.toContain('unter uns');
});

test('a leader who is offline for three days can be replaced, but not by a newcomer', () => {
  const id = found();
  const impeach = () => ben.ask('C2S_LeaderImpeachment', {});
  expect(impeach).toThrow('code 1004');
  anna.ask('C2S_KeepAlive', {});
  // A connection that drops whatever is sent. Opening and closing it marks noon of 14 May as the
  // start of Anna's absence.
  const line = { send() {}, kickOut() {} };
  anna.player.connect(line);
  anna.player.disconnect(line);
  // 71 hours after she left, one short of three days. At 12:01 the three days are over.
  anna.world.clock.set('2030-05-17T11:00');
  expect(impeach).toThrow('code 1004');
  anna.world.clock.set('2030-05-17T12:01');
  const carl = new TestPlayer(anna.world, 3);
  carl.reachLevel(30);
  carl.ask('C2S_GuildApplication', { guild_id: id, op: 1 });
  // Carl has only just joined, so he is refused at the very moment when Ben succeeds.
  expect(() => carl.ask('C2S_LeaderImpeachment', {})).toThrow('code 1004');
  impeach();
  expect(members(ben).map(({ uid, position }) => [uid, position])).toContainEqual([2, huiZhang]);
});

test('a leader whose file is damaged is listed as away, and can be replaced', () => {
  // The stored texts outlive the world: a second world on the same map acts like a restarted
  // server.
  const texts = new Map<string, string>();
  const start = () => new World(memoryStorage(texts), 1, true);
  const world = start();
  // Replaces the players of `beforeEach`, whose world has no storage that the test could damage.
  [anna, ben] = [new TestPlayer(world), new TestPlayer(world, 2)];
  for (const client of [anna, ben]) client.reachLevel(30);
  anna.give(diamonds(2000));
  found();
  // Not valid JSON, so Anna's file can't be read on the next start. The guild isn't stored in it
  // and still names her as leader.
  texts.set('player-1', '{');
  // Keeps the expected error about the file out of the test's output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const later = start();
  later.clock.skip(3 * DAY);
  ben = new TestPlayer(later, 2);
  const positions = () => members(ben).map(({ uid, position, offline }) => [uid, position, !!offline]);
  expect(positions()).toContainEqual([1, huiZhang, true]);
  ben.ask('C2S_LeaderImpeachment', {});
  expect(positions()).toContainEqual([2, huiZhang, false]);
});

test("the leader and vice leaders change the guild's texts and settings", () => {
  found();
  const say = (client: TestPlayer, type: GuildText, content: string) =>
    client.ask('C2S_SetGuildMessage', { type, content });
  expect(() => say(ben, GuildText.Announcement, 'x')).toThrow('code 1046');
  expect(() => say(anna, GuildText.Announcement, 'x'.repeat(1000))).toThrow('code 1030');
  say(anna, GuildText.Announcement, '今晚打BOSS');
  // Counted after the announcement, so the 100 diamonds are the price of the new name alone.
  const before = count(anna.player, item.diamonds);
  say(anna, GuildText.Name, '晚风');
  expect(count(anna.player, item.diamonds)).toBe(before - 100);
  anna.ask('C2S_SetGuildAutoCheck', { auto_check: 1 });
  // Read through Ben, to show that the changes hold for the whole guild and not just for the one
  // who made them.
  expect(own(ben)).toMatchObject({
    name: '晚风',
    announcement: '今晚打BOSS',
    auto_check_app: 1,
    limit_lv: 1,
  });
});

test("donations raise the guild's experience and level", () => {
  expect(() => anna.ask('C2S_ExecGuildDonation', { tp: 0 })).toThrow('code 14');
  found();
  expect(anna.ask('C2S_ExecGuildDonation', { tp: 1 }).awards).toContainEqual(
    expect.objectContaining({ value: item.guildCoin, size: 200 }),
  );
  expect(() => anna.ask('C2S_ExecGuildDonation', { tp: 1 })).toThrow('code 1005');
  // One free and two paid donations are the day's limit without a privilege; each kind is counted
  // for itself.
  anna.ask('C2S_ExecGuildDonation', { tp: 0 });
  anna.ask('C2S_ExecGuildDonation', { tp: 0 });
  expect(() => anna.ask('C2S_ExecGuildDonation', { tp: 0 })).toThrow('code 1005');
  // Three donations of 20 each. They count for the guild's fund and, below, for Anna's share of
  // today and in total.
  expect(own(anna)).toMatchObject({ level: 1, fund: 60 });
  expect(members(ben)[0]).toMatchObject({ today_contribution: 60, max_contribution: 60 });
  anna.give([27, item.guildExperience, 1000]);
  // 60 + 1000 = 1060; level 2 costs 1000, and the remaining 60 stay in the fund.
  expect(own(anna)).toMatchObject({ level: 2, fund: 60 });
});

test('made-up members donate and fight each day, and expelled ones apply again', () => {
  found(false);
  const applicants = () => (anna.ask('C2S_GetGuildApplication', {}).applications ?? []) as { uid: number }[];
  const [first, second] = applicants().map(({ uid }) => uid);
  anna.ask('C2S_GuildCheckApplication', { application_ids: [first!], op: 1 });
  // Declined, to see him apply again later.
  anna.ask('C2S_GuildCheckApplication', { application_ids: [second!], op: 2 });
  anna.world.clock.set('2030-05-14T23:00');
  // Moving the clock alone changes nothing for the client; this request makes the server catch up
  // on what the members did until 23:00.
  anna.ask('C2S_KeepAlive', {});
  expect(anna.heard).toContainEqual({
    name: 'S2C_SimpleGuildChangedNotify',
    body: { guild: { update: [expect.objectContaining({ fund: 20 })] } },
  });
  anna.ask('C2S_KeepAlive', {});
  // The second request of the same evening adds nothing: one computer-run member gives one
  // donation of 20 a day.
  expect([own(anna).fund, applicants().some(({ uid }) => uid === second)]).toEqual([20, true]);
  const [{ notice } = {}] = anna.ask('C2S_GetGuildLog', { tp: 0 }).notices as {
    notice?: { type: number; harm?: number }[];
  }[];
  // Newest first, so the fight with its `harm` came after the donation.
  expect(notice!.slice(0, 2)).toMatchObject([{ type: 2, harm: expect.any(Number) }, { type: 3 }]);
  anna.world.clock.set('2030-05-15T23:00');
  anna.ask('C2S_KeepAlive', {});
  expect(own(anna).fund).toBe(40);
});

const BOSS = 21001;

/** A lost battle against the guild boss. `before` runs before its end. */
function hurtBoss(client: TestPlayer, damage: number, before = () => {}): void {
  const battle = new FakeBattle(client, BOSS);
  const wave = battle.waves[0]!;
  // Takes the leading number of `animals` as the enemy to spawn, and ignores the text behind it.
  battle.hit(battle.spawn(wave, Number.parseInt(wave.animals, 10)).unitId, damage);
  // The hit has landed, but its damage reaches the guild only at the end of the fight. Whatever
  // happens here falls in between.
  before();
  battle.finish(false);
}

test('members fight the guild boss, stronger with each boost, for damage rewards', () => {
  expect(() => new FakeBattle(anna, BOSS)).toThrow('code 14');
  found();
  const attack = () =>
    new FakeBattle(anna, BOSS).fighter.pets![0]!.attrs!.find(({ k }) => k === 'attack')!.v!;
  const before = attack();
  anna.ask('C2S_GuildBossBuyBuff', {});
  expect(heard(anna)[0]).toBe('GuildBossBuyBuff');
  expect(anna.heard.find(({ name }) => name === 'S2C_GetGuildBossInfo')!.body).toMatchObject({ stren: 1 });
  expect(() => anna.ask('C2S_GuildBossBuyBuff', {})).toThrow('code 1005');
  ben.ask('C2S_GuildBossBuyBuff', {});
  // Two layers, one from each member, at 1 % each. The result is rounded down, as in
  // `applyGuildBoost`.
  expect(attack()).toBe(Math.floor(before * 1.02));

  const award = (id: number) => anna.ask('C2S_GuildBossAward', { id });
  expect(() => award(1)).toThrow('code 1004');
  hurtBoss(anna, 25_000);
  expect(anna.heard).toContainEqual({
    name: 'S2C_GetGuildBossInfo',
    body: expect.objectContaining({ totalHurt: 25_000 }),
  });
  expect(anna.ask('C2S_GuildBossDamageRank', { num: 50 })).toMatchObject({
    self_rank: expect.any(Number),
    last_damage_hp: 25_000,
  });
  // Claiming reward 2 also claims reward 1, which was ready too: 20 + 30 = 50 coins in one entry.
  // That is why reward 1 counts as taken afterwards.
  expect(award(2).awards).toMatchObject([{ value: item.guildCoin, size: 50 }]);
  expect(() => award(1)).toThrow('code 1013');
  expect(() => award(5)).toThrow('code 1004');
});

/** Sizes of the damage rewards that have come by mail. */
const mailedRewards = (client: TestPlayer) =>
  (client.ask('C2S_GetMail', {}).mails as { contents?: { value: string }[]; awards: { size: number }[] }[])
    .filter(({ contents }) => contents?.[0]?.value === '公会BOSS的伤害')
    .map(({ awards }) => awards.map(({ size }) => size));

test('a member who is expelled during his fight has fought for that guild, and gets his rewards', () => {
  found();
  const [, second, , , , guildFirst] = Object.values(tables.TableHurtReward);
  // Anna falls short of the guild's first reward by exactly Ben's damage, so the guild reaches it
  // only if his fight is counted there.
  hurtBoss(anna, guildFirst!.hurt - second!.hurt);
  hurtBoss(ben, second!.hurt, () => {
    anna.ask('C2S_GuildKick', { uid: 2 });
    // Ben is in another guild when his fight ends, but the fight began for Anna's.
    ben.ask('C2S_CreateGuild', { guild_name: '夜色' });
  });
  // The first two rewards for his own damage, in one mail. He gets none for the guild's damage.
  expect(mailedRewards(ben)).toEqual([[20, 30]]);
  expect(ben.ask('C2S_GuildBossDamageRank', { num: 50 }).rank_data).toBeUndefined();
  expect(anna.ask('C2S_GuildBossAward', { id: guildFirst!.id }).awards).toHaveLength(1);
});

test('damage to the boss stays with the guild when a member is expelled, who gets the rewards for his own', () => {
  found();
  const [, second, , , , guildFirst] = Object.values(tables.TableHurtReward);
  hurtBoss(ben, second!.hurt);
  hurtBoss(anna, guildFirst!.hurt - second!.hurt);
  anna.ask('C2S_GuildKick', { uid: 2 });
  expect(mailedRewards(ben)).toEqual([[20, 30]]);
  expect(anna.ask('C2S_GuildBossAward', { id: guildFirst!.id }).awards).toHaveLength(1);

  // In his next guild he starts from 0, and gets nothing twice
  ben.ask('C2S_CreateGuild', { guild_name: '夜色' });
  expect(ben.ask('C2S_GuildBossDamageRank', { num: 50 }).rank_data).toBeUndefined();
  // His own damage of the day goes with him and would still suffice, but the expulsion has
  // recorded the reward as claimed.
  expect(() => ben.ask('C2S_GuildBossAward', { id: second!.id })).toThrow('code 1013');
  // Past midnight, when unclaimed rewards are mailed. Nothing is left to send, so it stays at one
  // mail.
  ben.world.clock.set('2030-05-15T12:00');
  ben.ask('C2S_KeepAlive', {});
  expect(mailedRewards(ben)).toHaveLength(1);
});

test("each bargain lowers the day's price for all members, who can buy once a day", () => {
  found();
  const price = () => {
    const told = anna.heard.findLast(({ name }) => name === 'S2C_UpdateTeamBuyInfo')!.body;
    return (told.teamBuy as { price: number }).price;
  };
  // Only members who have bargained may buy, so this is refused before any diamonds are taken.
  expect(() => anna.ask('C2S_BuyTeamBuyItem', {})).toThrow('code 1004');
  anna.ask('C2S_CutTeamBuyPrice', {});
  const first = price();
  expect(() => anna.ask('C2S_CutTeamBuyPrice', {})).toThrow('code 1017');
  ben.ask('C2S_CutTeamBuyPrice', {});
  expect(price()).toBeLessThan(first);
  const before = count(anna.player, item.diamonds);
  const now = price();
  expect(anna.ask('C2S_BuyTeamBuyItem', {}).awards).toHaveLength(1);
  // Anna pays the price as lowered by both bargains, not the one after her own.
  expect(count(anna.player, item.diamonds)).toBe(before - now);
  expect(() => anna.ask('C2S_BuyTeamBuyItem', {})).toThrow('code 1017');

  // Another guild's offer counts, too
  anna.ask('C2S_GuildLeave', {});
  // An hour is enough for the waiting time after leaving, and it is still the same day within the
  // opening hours.
  anna.world.clock.skip(3600);
  anna.give(diamonds(5000));
  anna.ask('C2S_CreateGuild', { guild_name: '夜色' });
  anna.ask('C2S_CutTeamBuyPrice', {});
  const { rd } = anna.heard.findLast(({ name }) => name === 'S2C_UpdateTeamBuyInfo')!.body;
  // Her purchase is kept with the player, so the new guild's list already shows her as a buyer.
  expect(rd).toContainEqual(expect.objectContaining({ uid: 1, state: 1 }));
  expect(() => anna.ask('C2S_BuyTeamBuyItem', {})).toThrow('code 1017');
  anna.world.clock.set('2030-05-15T12:00');
  anna.ask('C2S_CutTeamBuyPrice', {});
  anna.ask('C2S_BuyTeamBuyItem', {});
  // One minute before group buying opens. Although the new day would allow a bargain, the hours
  // are checked first.
  anna.world.clock.set('2030-05-16T09:59');
  expect(() => anna.ask('C2S_CutTeamBuyPrice', {})).toThrow('code 1024');
});
