import { energy, item } from '../../content/tables/ids.ts';
import { itemType } from '../../content/tables/items.ts';
import { relations } from '../../server/features/friends.ts';
import { gain } from '../../server/features/goods.ts';
import { guildDay } from '../../server/features/guild/records.ts';
import { sendMail } from '../../server/features/mail.ts';
import { cards } from '../../server/features/month-cards.ts';
import { addDamage } from '../../server/features/people/boss-damage.ts';
import { neighbours } from '../../server/features/people/people.ts';
import { battlesTodayIn, progressOf } from '../../server/features/stages.ts';
import { progress } from '../../server/features/tasks.ts';
import { users } from '../../server/features/user.ts';
import { tables } from '../../server/tables.ts';
import { APP } from '../../src/core/app.ts';
import { BattleType } from '../../src/core/enums/game.ts';
import { TaskTarget } from '../../src/core/enums/task-target.ts';
import { EventManager } from '../../src/core/events/event-manager.ts';
import { EventType } from '../../src/core/events/event-type.ts';
import type { ArenaTeamInfo } from '../../src/data/index.ts';
import { until } from '../../src/engine/testing.ts';
import { BIZBase } from '../../src/ui/controller/biz-base.ts';
import { replaceController } from '../../src/ui/controller/registry.ts';
import { View } from '../../src/ui/view/view.ts';
import { HomeGame } from './home-game.ts';
import { type ScreenCall, tryScreens } from './try-screens.ts';

/** The player's opponents in the arena, as the server has last sent them. */
const opponents: ArenaTeamInfo[] = [];

/** Screens to start from. The test finds all others by taps. */
const FIRST: ScreenCall[] = [
  ['Additive', 'BIZShop'],
  ['Additive', 'BIZBag'],
  ['Additive', 'BIZCore'],
  ['Additive', 'BIZBases'],
  ['Additive', 'BIZGang'],
  ['Additive', 'BIZGangMain'],
  ['Additive', 'BIZAdventure'],
  ['Additive', 'BIZCompetition'],
  ['Additive', 'BIZMail'],
  ['Additive', 'BIZFriend'],
  ['Additive', 'BIZChat'],
  ['Additive', 'BIZMission'],
  ['Additive', 'BIZSettings'],
  ['Additive', 'BIZChapterAfk'],
  ['Additive', 'BIZFanpai', 6],
  ['Additive', 'BIZZhuanPan', 5],
  ['Additive', 'BIZActivityLayer', 1],
  ['Additive', 'BIZActivityLayer', 3],
  ['Additive', 'BIZSevenDayLoginAward'],
  ['Additive', 'BIZActPerfectClear'],
  ['Additive', 'BIZFirstPay'],
  // Other screens open these only after a reply, and the test refuses each request
  ['Additive', 'BIZArena'],
  ['Additive', 'BIZArenaChallenge', opponents],
  ['Additive', 'BIZArenaRank', opponents],
  ['Additive', 'BIZArenaRecord'],
  ['Additive', 'BIZWorldBoss'],
  ['Additive', 'BIZWorldBossRankAward'],
  ['Additive', 'BIZGangApplication'],
  ['Additive', 'BIZRankAward'],
  ['Additive', 'BIZSevenDay'],
  ['Additive', 'BIZEquipDecompose'],
];

replaceController('BIZBattle', class extends BIZBase {});

async function start(): Promise<HomeGame> {
  const game = await HomeGame.start({ past: 'grown' });
  game.give(energy(100));
  // Loaded in advance, so that each screen opens within a few frames.
  for (const { options } of View.all) await until(options.load());
  // The home screen loads these, too.
  await game.done((done) => APP.DATA.Stage.GetProgressRewardAvailableStages(done));
  EventManager.AddListener(EventType.OnArenaMatchListRefresh, ([teams]) => {
    opponents.splice(0, opponents.length, ...teams);
  });
  await game.done((done) => APP.DATA.Arena.GetMatchList(() => done()));
  return game;
}

/** Item types of which players can own any number. */
const KINDS: number[] = [
  itemType.material,
  itemType.currency,
  itemType.gem,
  itemType.rune,
  itemType.equipment,
];
const GOODS = Object.values(tables.TableItem).filter(({ type }) => KINDS.includes(type));
/** Number of groups into which the items are divided; each call of `change` gives one of them. */
const SHARES = 7;
const LETTER = 1003;

/** Gives experience and items, sends a mail, advances a task, and sends a friend request. */
function change({ player }: HomeGame, time: number): void {
  users.of(player).exp += 10;
  const share = GOODS.filter((_, i) => i % SHARES === time % SHARES);
  gain(
    player,
    share.map(({ type, id }) => [type, id, 3]),
  );
  sendMail(player, LETTER, { content: `${time}` });
  progress(player, TaskTarget.Spend, item.diamonds, 50);
  const { requests } = relations.of(player);
  const stranger = neighbours(player).find(({ id }) => !requests.includes(id));
  if (stranger) requests.push(stranger.id);
}

/** More battles and donations than a player without month cards has, on the day on which they end. */
function useUp({ player }: HomeGame): void {
  const { clock } = player.world;
  for (const line of [BattleType.Main, BattleType.Abyss, BattleType.FreeMode, BattleType.Mutation])
    Object.assign(battlesTodayIn(player, line), { num: 3, buy_num: 1, swpNum: 11 });
  for (const boss of [BattleType.WorldBoss, BattleType.GuildBoss]) {
    battlesTodayIn(player, boss).num = 1;
    progressOf(player, boss)!.lftTm = clock.now();
    addDamage(player, boss, 1e6);
  }
  Object.assign(guildDay.of(player), { boosts: 1, paidDonations: 4, freeDonations: 1 });
  for (const card of Object.values(cards.of(player)))
    Object.assign(card, { state: 1, expired_time: clock.now() + 2 });
}

tryScreens({
  start,
  useUp,
  change,
  isReadable: true,
  first: FIRST,
  open: (game, [, name, ...args]) => game.popUp(name, ...args),
  expectedRequests: ['C2S_CardLuckDraw', 'C2S_PetEquipStren', 'C2S_SwpStage'],
});
