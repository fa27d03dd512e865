/*
 * Checks that a client which missed the server's replies has the same records after reconnecting
 * as after a fresh sign-in. Each entry in the table of changes sends its requests straight to the
 * server while replies get lost. Then the link breaks and comes back, and two snapshots of the
 * client's data are compared. All entries act on one world that is started once, so they run in
 * the order of the table and later ones build on earlier ones: skins are put on before they are
 * taken off, and the guild is managed before it is left.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { activityId } from '../../content/tables/activity/tasks.ts';
import { anyGem, item, shardOf, supplies, things } from '../../content/tables/ids.ts';
import { itemType } from '../../content/tables/items.ts';
import { holderOf } from '../../server/features/arena/places.ts';
import { equipment, gems, items } from '../../server/features/bag.ts';
import { relations } from '../../server/features/friends.ts';
import { gain } from '../../server/features/goods.ts';
import { guildOf } from '../../server/features/guild/guilds.ts';
import { sendMail } from '../../server/features/mail.ts';
import { addDamage } from '../../server/features/people/boss-damage.ts';
import { neighbours } from '../../server/features/people/people.ts';
import { character, gemPlans, pets } from '../../server/features/pets.ts';
import { partOf } from '../../server/features/pieces.ts';
import { progressOf } from '../../server/features/stages.ts';
import { progress } from '../../server/features/tasks.ts';
import type { RequestName } from '../../server/game/answers.ts';
import { deliver } from '../../server/login/orders.ts';
import { ask } from '../../server/pasts/ask.ts';
import { winStage } from '../../server/pasts/battle.ts';
import { tables } from '../../server/tables.ts';
import type { Body } from '../../server/wire/bodies.ts';
import type { Player } from '../../server/world/player.ts';
import { APP } from '../../src/core/app.ts';
import { ArrangeType, BattleType, GachaType, SkinKind } from '../../src/core/enums/game.ts';
import { GangPosition, GuildQuery, GuildText, NotifyType } from '../../src/core/enums/social.ts';
import { ActivityManager } from '../../src/data/activity/activity-manager.ts';
import { TaskManager } from '../../src/data/activity/task-manager.ts';
import { GangManager } from '../../src/data/guild/gang-manager.ts';
import { ChatManager } from '../../src/data/social/chat-manager.ts';
import { pass } from '../../src/engine/testing.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { WAITS } from '../../src/net/socket/link-state.ts';
import { HomeGame } from './home-game.ts';

/** Sends a request that the server accepts. */
type Send = <Name extends RequestName>(name: Name, body?: Body<Name>) => void;

const PARTNER = 101040;
const FRIENDSHIP = 1;
const BLOCKING = 2;
const ACCEPT = 1;
const LETTER = 1003;

/**
 * Object keys are strings, while the tables and requests work with numbers. Integer keys of a
 * plain object come in ascending order, so the first result is the lowest id.
 */
const ids = (records: object) => Object.keys(records).map(Number);
/** A place in the arena that no player holds. */
const robotsPlace = (player: Player) =>
  [...Array(50).keys()].findLast((place) => holderOf(player, place) === 0)!;

/** Requests that change something, each kind at least once. */
const CHANGES: Record<string, (player: Player, send: Send) => void> = {
  upgrades(player, send) {
    const { id: petId, equips } = character(player);
    // Takes two pieces, because the first is put on and the second is sold. With fewer than two in
    // the bag, this entry throws.
    const [piece, spare] = Object.values(equipment.of(player));
    send('C2S_PetEquipStren', { petId, pos: 1, lv: 1 });
    send('C2S_EquipQualityUp', { petId, id: equips[0]!.base_id, pos: partOf(equips[0]!) });
    send('C2S_AddFightPetEquip', { pet_id: petId, pos: partOf(piece!), pet_equip_id: piece!.id });
    send('C2S_SellItems', { awards: [{ id: spare!.id, size: 1 }] });
    send('C2S_CoreSkillUpLv', { skillId: 10110, lv: 1 });
    send('C2S_WeaponStren', { petId });
    send('C2S_WallStren');
  },
  companions(player, send) {
    // Looks the pet up anew at each call, so it can also find one that an earlier request of this
    // entry created. It throws if the player has no pet of that kind.
    const ofKind = (id: number) => Object.values(pets.of(player)).find(({ baseId }) => baseId === id)!.id;
    gain(player, [things(shardOf(PARTNER), 200), things(401010, 5)]);
    send('C2S_ComposeItem', { award: { value: shardOf(PARTNER), size: 50 } });
    send('C2S_PetLvUp', { petId: ofKind(PARTNER) });
    send('C2S_PetQuUp', { petId: ofKind(PARTNER) });
    send('C2S_SetFightPets', { tp: ArrangeType.Partner, pets: [{ k: 1, v: ofKind(PARTNER) }] });
    send('C2S_UpgradeAoshuSkill', { id: ofKind(401010) });
  },
  skins(player, send) {
    const ptId = character(player).id;
    const [weaponId, petSkinId, wall, core] = [item.weapon + 3, 905040, item.wall + 2, item.core + 2];
    // Each kind of skin goes through the same order: activated, then given a star, then worn. The
    // second and third request name the skin that the first one unlocks.
    send('C2S_WeaponSkinAct', { weaponId });
    send('C2S_WeaponSkinStarUp', { wpSkinId: weaponId });
    send('C2S_WearWeaponSkin', { ptId, weaponId });
    send('C2S_PetSkinAct', { petSkinId });
    send('C2S_PetSkinStarUp', { petSkinId });
    send('C2S_WearPetSkin', { ptId, petSkinId });
    send('C2S_WallSkinAct', { skinId: wall });
    send('C2S_WallSkinStarUp', { skinId: wall });
    send('C2S_WearWallSkin', { skinId: wall });
    send('C2S_CoreSkinAct', { skinId: core });
    send('C2S_CoreSkinStarUp', { skinId: core });
    send('C2S_WearCoreSkin', { skinId: core });
    const skillId = tables.TableCoreSkin[core]!.add_attrs[0]![1];
    send('C2S_SkinSkillOnOff', { tp: 0, skillId, skinTp: SkinKind.Core });
    send('C2S_ChangeRoleHead', { head: petSkinId });
    send('C2S_WearFrame', { frameId: 0 });
    send('C2S_ChangeRoleName', { name: '晨星' });
  },
  'taking skins off'(player, send) {
    const ptId = character(player).id;
    send('C2S_UnWearWeaponSkin', { ptId });
    send('C2S_UnWearPetSkin', { ptId });
    send('C2S_UnWearWallSkin');
    send('C2S_UnWearCoreSkin');
  },
  'gems and runes'(player, send) {
    // Picks a gem that is already set, along with its position, since it has to be in place to be
    // taken off. The same gem then goes to the same position under index 2.
    const [{ k: pos, v: id }] = gemPlans.of(player)[0]!.jewells[0]!.data as [{ k: number; v: number }];
    const rune = ids(items.of(player)).find((id) => tables.TableRune[id])!;
    const slotLv = tables.TableRune[rune]!.slot;
    gain(player, [things(anyGem(5), 1), things(id, 1), things(rune, 5)]);
    const washed = ids(gems.of(player)).find((id) => tables.TableItem[id]!.quality === 5)!;
    send('C2S_JewellOff', { idx: 1, id, pos });
    send('C2S_JewellOn', { idx: 2, id, pos });
    send('C2S_UseJewellPlan', { petId: character(player).id, idx: 2 });
    send('C2S_WashJewell', { id: washed });
    send('C2S_JewellLocker', { id, state: 1 });
    send('C2S_FuwenMerge', { items: [{ id: rune, num: 5 }] });
    send('C2S_WearSlotFuwen', { fuwenId: 0, slotLv, pos: 0 });
    send('C2S_SwitchFuwenSlot', { pos: 1 });
    send('C2S_LockFuwen', { id: rune, state: 1 });
    // Five of the same gem are merged, and the bag may hold fewer. So a gem of quality 4 is chosen
    // first, and five more of it are given.
    const merged = ids(gems.of(player)).find((id) => tables.TableItem[id]!.quality === 4)!;
    gain(player, [things(merged, 5)]);
    send('C2S_JewellMerge', { items: [{ id: merged, num: 5 }] });
  },
  rewards(player, send) {
    const [one, two] = Object.values(tables.TableTask).filter(({ countType }) => countType === 1);
    // Adds the whole target of each task to its progress, so both are complete when they are
    // claimed: one alone, the other through the request that takes a list.
    for (const { tarType, comNum2, comNum } of [one!, two!]) progress(player, tarType, comNum2, comNum);
    deliver(player, 2011);
    send('C2S_AwardEnergyCollect', { tp: 1 });
    send('C2S_GetOfflineAward');
    send('C2S_GetStageServerReward');
    send('C2S_GetMonthCardAward', { recharge_id: 1 });
    send('C2S_GetAchTaskAward', { id: one!.id });
    send('C2S_OneKeyGetAchTaskAward', { achs: [{ id: two!.id }] });
    send('C2S_ReceiveDayChargeReward', { cr_id: 100001, day: [0] });
    send('C2S_GetAwardsCode', { awards_code: 'BAOXIANG' });
    send('C2S_OpenBoxAward', { id: supplies(1) });
    send('C2S_UpdateGuideId', { guide_id: 1, tp: 1 });
  },
  'shops and draws'(_, send) {
    const { wheel, cardFlip: act_id, dayGifts } = activityId;
    const gifts = Object.values(tables.TableActivitySevendDayAct);
    send('C2S_BuyShopItem', { shop_type: 1, pid: 2, num: 1 });
    send('C2S_GetAchTaskAward', { id: gifts.find(({ combineIds }) => combineIds === dayGifts)!.id });
    send('C2S_CardLuckDraw', { id: ids(tables.TableDrawCard)[0], type: GachaType.One });
    for (const t of [0, 5, 5]) send('C2S_DrawTurnTable', { t_tp: wheel, t });
    send('C2S_AwardLuckNumAward', { t_tp: wheel, t: 10 });
    // Opens the sixteen cells before asking for the boxes, the next layer and the refresh. A
    // refusal throws, so the order has to stay one that the server accepts.
    for (let cell_id = 1; cell_id <= 16; cell_id++) send('C2S_LotteryOpenCell', { act_id, cell_id });
    send('C2S_LotteryOpenLayerBox', { act_id, box_id: 1 });
    send('C2S_LotteryOpenScoreBox', { act_id, box_id: 10 });
    send('C2S_LotteryGetLayer', { act_id, layer: 2 });
    send('C2S_LotteryRefresh', { act_id, layer_id: 1 });
  },
  mails(player, send) {
    sendMail(player, LETTER, { content: '早' });
    send('C2S_OneKeyMail');
    send('C2S_DealMail', { id: APP.DATA.MailCenter.GetMailList().length + 21 });
    // Covers the ids 0 to 99 in one request, so the test needn't know which ids the mails have.
    send('C2S_DelMail', { id: Array.from({ length: 100 }, (_, id) => id) });
  },
  'friends and chats'(player, send) {
    const [friend, stranger] = relations.of(player).requests as [number, number];
    // Four players apart from the two with pending requests. Each gets one role, as friend,
    // blocked player, talk partner or receiver of a message, so the requests don't interfere with
    // each other.
    const [one, two, three, four] = neighbours(player).flatMap(({ id }) =>
      [player.id, friend, stranger].includes(id) ? [] : [id],
    );
    send('C2S_ConfirmAddFriend', { id: friend, accept: true });
    send('C2S_ConfirmAddFriend', { id: stranger, accept: false });
    send('C2S_FriendPresent', { id: [friend] });
    send('C2S_GetFriendPresent', { id: 0 });
    send('C2S_DelFriend', { id: friend, tp: FRIENDSHIP });
    send('C2S_AddFriend', { uids: [one!], tp: FRIENDSHIP });
    send('C2S_AddFriend', { uids: [two!], tp: BLOCKING });
    send('C2S_AddOrDelTalkList', { id: three, oper: 1 });
    send('C2S_SendChatMsg', { channel: NotifyType.SiRen, receiver_id: four, content: '早' });
    send('C2S_SendChatMsg', { channel: NotifyType.World, content: '早' });
  },
  'the arena'(player, send) {
    const locked = Object.values(tables.TableArenaFormation).find(({ param }) => param === 1000)!;
    const rank = robotsPlace(player);
    send('C2S_ArenaBookUnlock', { id: locked.id });
    send('C2S_SetArenaDefTeam', { team: [{ k: 4, v: 20 }] });
    send('C2S_RefreshMatchList');
    send('C2S_ArenaFight', { rank, uid: 0 });
    send('C2S_ArenaFightEnd');
    send('C2S_ArenaBuyNum');
    // The client has counted this fight already; the server does so with its first report.
    APP.DATA.Arena.Challenge(rank, 0);
    // No end is reported for this fight, so the link breaks while it is still running.
    send('C2S_ArenaFight', { rank, uid: 0 });
  },
  battles(player, send) {
    const { Main, Abyss, FreeMode, WorldBoss } = BattleType;
    const stageOf = (line: BattleType) => progressOf(player, line)!.stage_id;
    // Kept from before the win, because the box asked for below belongs to the stage that is won,
    // not to the one that is current afterwards.
    const stage = stageOf(Main);
    winStage(player, stage);
    send('C2S_StageDoubleReward', { tp: Main });
    send('C2S_StageBoxAward', { stage_id: stage });
    send('C2S_SwpStage', { tp: Main });
    winStage(player, stageOf(FreeMode));
    send('C2S_BuyStageFightNum', { tp: FreeMode });
    for (const line of [Abyss, WorldBoss]) {
      send('C2S_StageStartFight', { stageId: stageOf(line) });
      send('C2S_StageFinished', { win: 0, tp: line });
    }
  },
  'the guild'(player, send) {
    const guild = guildOf(player)!;
    const [one, two] = guild.members.flatMap(({ id }) => (id === player.id ? [] : [id]));
    addDamage(player, BattleType.GuildBoss, 60_000);
    send('C2S_ExecGuildDonation', { tp: 1 });
    send('C2S_GuildBossBuyBuff');
    send('C2S_GuildBossAward', { id: 1 });
    send('C2S_CutTeamBuyPrice');
    send('C2S_BuyTeamBuyItem');
    send('C2S_SetGuildMessage', { content: '早', type: GuildText.Announcement });
    send('C2S_SetGuildAutoCheck', { auto_check: 1, limit_lv: 1 });
    send('C2S_GuildKick', { uid: one });
    // The member expelled above applies again, so the next request has an application to accept.
    // It is that player's own request, so it goes through `ask` and not through `send`, which
    // speaks for the player under test.
    ask(player.world.player(one!), 'C2S_GuildApplication', { guild_id: guild.id, op: 1 });
    send('C2S_GuildCheckApplication', { application_ids: [one!], op: ACCEPT });
    send('C2S_GuildPromote', { uid: two, position: GangPosition.fuHuiZhang });
    // Comes last because it gives the lead of the guild away, and the requests before it manage
    // the guild.
    send('C2S_GuildTransfer', { uid: two });
  },
  'leaving the guild'(_, send) {
    send('C2S_GuildLeave');
  },
  'founding a guild'(player, send) {
    // The clock counts in seconds but is set with a date in milliseconds: from 1,000 seconds it
    // moves to 4,600, passed as 4,600,000. An hour thus lies between leaving one guild and
    // founding the next.
    player.world.clock.set(new Date((player.world.clock.now() + 3600) * 1000));
    send('C2S_CreateGuild', { guild_name: '晨光', declaration: '来吧', isCheck: true });
  },
  'an expulsion'(player, send) {
    // Needs a guild with a second member, who first gets the lead and then expels the player.
    const other = guildOf(player)!.members.find(({ id }) => id !== player.id)!.id;
    send('C2S_GuildTransfer', { uid: other });
    ask(player.world.player(other), 'C2S_GuildKick', { uid: player.id });
  },
};

let game: HomeGame;

beforeAll(async () => {
  game = await HomeGame.start({ past: 'grown' });
  game.skipsListenerCheck = true;
  vi.spyOn(APP.BIZ, 'Additive').mockReturnValue(null);
  const materials = Object.values(tables.TableItem).filter(({ type }) => type === itemType.material);
  game.give(...materials.map(({ id }) => things(id, 1000)));
});

beforeEach(async () => {
  // A test that failed midway may have left this on, and then the sign-in would get no replies.
  game.losesReplies = false;
  await game.signIn(game.player);
  // Lets the connection count as stable: the client gives up one that breaks too often.
  GameSocket.Ins.update(WAITS.logins);
});

/** Times and counters of the client alone. */
const OWN = ['idle', 'since', 'updates', 'updatedAt'];

/** A copy of everything that the client knows about the account, after loading what screens load when they open. */
async function records(): Promise<unknown> {
  const { Stage, Arena, Friends } = APP.DATA;
  const guild = GangManager.getInstance();
  const chat = ChatManager.getInstance();
  await game.done((done) => Stage.GetProgressRewardAvailableStages(done));
  await game.done((done) => Stage.SendGetStageData(1010, done));
  await game.done((done) => Arena.GetArenaRank(done));
  await game.done((done) => Friends.GetFriendsData(done));
  // When this check returns false, it leaves the callback to the caller; calling it here ends the
  // wait.
  await game.done((done) => chat.ckIsFirstSend(done) || done());
  await game.done((done) => guild.C2S_QuieryGuild(GuildQuery.List, '', 0, done));
  await game.ask('C2S_GetMail', {});
  if (guild.isJoinGang) {
    await game.done((done) => guild.C2S_QueryGuildMall(done));
    await game.ask('C2S_GetGuildMember', {});
  }
  const all = {
    ...APP.DATA,
    guild,
    chat,
    tasks: TaskManager.getInstance(),
    events: ActivityManager.getInstance(),
  };
  // JSON would write a map or a set as an empty object and so hide differences in it. Maps become
  // objects, whose values pass through this function in turn. Sets become sorted arrays, so the
  // order in which members were added doesn't count.
  const plain = (key: string, value: unknown) => {
    if (OWN.includes(key)) return undefined;
    if (value instanceof Map) return Object.fromEntries(value);
    return value instanceof Set ? [...value].sort() : value;
  };
  // The round trip detaches the copy from the live objects, which a later sign-in may change in
  // place. Without it, both sides of the comparison could be the same objects. It also drops
  // methods and undefined values.
  return JSON.parse(JSON.stringify(all, plain));
}

test.each(Object.entries(CHANGES))(
  'after lost replies about %s, the records equal those of a new sign-in',
  async (_, change) => {
    // Fills the client's records first, so that the change makes them outdated. Data that was not
    // loaded yet couldn't be stale after the reconnect.
    await records();
    game.losesReplies = true;
    // Speaks to the server directly, past the client's own managers. A refusal throws, since a
    // change that didn't happen would prove nothing.
    change(game.player, (name, body = {} as never) => {
      if (!ask(game.player, name, body)) throw new Error(`the server refuses ${name}`);
    });
    // Replies have to get through again before the link is restored, or the reconnect itself would
    // lose its answers.
    game.losesReplies = false;
    game.loseLink();
    game.connect();
    await pass(0.1);
    // Taken before the new sign-in, which reloads the records and would cover up whatever the
    // reconnect missed.
    const restored = await records();
    await game.signIn(game.player);
    expect(restored).toEqual(await records());
  },
);
