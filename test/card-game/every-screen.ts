import { vi } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import { history } from '../../server/card-game/belongings.ts';
import { gain } from '../../server/card-game/goods.ts';
import type { CardRecords } from '../../src/card-game/ground/app.ts';
import { ItemConfig } from '../../src/card-game/tables/goods.ts';
import { APP } from '../../src/core/app.ts';
import { pass, until } from '../../src/engine/testing.ts';
import { View } from '../../src/ui/view/view.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { type ScreenCall, type TestPart, tryScreens } from '../game/try-screens.ts';
import { CardGame } from './card-game.ts';

const HOME = 'BIZCardGame';

async function start(): Promise<HomeGame> {
  const game = await CardGame.start({ past: 'grown' });
  for (const { options } of View.all) await until(options.load());
  // For new cards, the arrows that turn to them send a request
  game.world.act(() => {
    for (const entry of Object.values(history.of(game.player))) entry.value = 0;
  });
  // Pop-ups that open by themselves once would be missing when the screen is opened anew
  const { Abysm, HotSpring, SanctuaryInvade } = APP.DATA as unknown as CardRecords;
  vi.spyOn(Abysm, 'isNewWeek', 'get').mockReturnValue(false);
  vi.spyOn(SanctuaryInvade, 'TriggerInvadeBossFind').mockReturnValue(null);
  // The guests of the hot spring are random
  const guests = HotSpring.GetRandomGirlIDs();
  vi.spyOn(HotSpring, 'GetRandomGirlIDs').mockImplementation(() => {
    HotSpring.RandomGirlIDs = guests;
    return guests;
  });
  // Without a boss in the area, the player has to choose a card for it.
  const { Patrol } = APP.DATA as unknown as CardRecords;
  await game.done((done) => Patrol.Sync(() => Patrol.ChallengeBoss(1, done)));
  return game;
}

async function open(_: HomeGame, [how, name, ...args]: ScreenCall): Promise<void> {
  APP.BIZ.Active(HOME);
  await pass(POPPED);
  if (name !== HOME) APP.BIZ[how](name, ...args);
  await pass(POPPED);
}

/** Number of groups into which the items are divided; each call of `change` gives one of them. */
const SHARES = 7;

/** Gives goods of all kinds, including cards, and experience. */
function change({ player }: HomeGame, time: number): void {
  const share = ItemConfig.rows().filter((_, i) => i % SHARES === time % SHARES);
  gain(
    player,
    share.map(({ ID }) => [ID, 3]),
  );
  gain(player, [[item.experience, 500]]);
}

/** Tests all screens of the card game. The test files beside this one run a part of them each. */
export const tryEveryScreen = (share: TestPart): void =>
  tryScreens({
    share,
    start,
    change,
    first: [
      ['Active', HOME],
      ['Active', 'BIZCampsiteMap'],
      ['Active', 'BIZCardBag', 5],
      // Lies below the visible part of the sanctuary's lists
      ...['BIZRelicMain', 'BIZPatrol', 'BIZExpedition', 'BIZMemories'].map(
        (name): ScreenCall => ['Active', name],
      ),
      // Other screens open these only after a reply, and the test refuses each request
      ...[
        'BIZOutings',
        'BIZCoopStageMapManger',
        'BIZCoopTasks',
        'BIZGirlTrial',
        'BIZMapBattleSelect',
        'BIZMagicCubeWorld',
        'BIZLimitCopy',
        'BIZLimitCopyShop',
        'BIZSanctuaryInvade',
        'BIZDungeon_Elite',
        'BIZDungeon_EliteStage',
        'BIZDungeon_EliteBoss',
        'BIZTeamArenaMain',
        'BIZDungeonInvade',
        'BIZDrawActivity',
        'BIZAbysmIntegral',
        'BIZAbysmTeam',
        'BIZRanks',
        'BIZFirstDays',
        'BIZRaceBattle_SignUp',
      ].map((name): ScreenCall => ['Active', name]),
      ...[
        'BIZAbysmBox',
        'BIZAbysmPreview',
        'BIZAbysmRank',
        'BIZTower_Rank',
        'BIZThirtyCards',
        'BIZFriendRequst',
        'BIZRaceBattle_Schedule',
        'BIZCampJoin',
        'BIZInvadeRank',
        'BIZTeamArenaReports',
        'BIZCDK',
        'BIZDestinyAward',
      ].map((name): ScreenCall => ['Additive', name]),
      // Shows only before a payment
      ['Additive', 'BIZDialogCanSkip', '花100钻石？', () => {}],
      ['Active', 'BIZGemChange', false, 1, 91001],
      ['Active', 'BIZGemProgramme', 91001],
      // The card's details, and its equipment
      ...[0, 5, 7, 9].map((tab): ScreenCall => ['Active', 'BIZCardHome', undefined, 91001, tab]),
    ],
    isReadable: true,
    open,
    // The button back to the live game.
    exits: /btnLeave/,
    gains: /^BIZ(AbysmTips|BattleResult|DrawCore|GachaCardDisplay|GetItem_Ten|LotteryBigAward)/,
    expectedRequests: ['cultivate.C2S_DrawCard'],
  });
