/*
 * Delays, drops or refuses the server's replies and checks that the screens cope when the player
 * has moved on in the meantime. Most tests follow one pattern: open a screen at normal speed, set
 * game.delay or game.losesReplies, act, leave or continue, and then see where the result appears.
 * Every test begins at level 40 with a strong team. APP.BIZ.Focus tells which screen the player is
 * on, while isOpen asks for a view by name, pop-ups included.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { handleRequest } from '../../server/game/answers.ts';
import { Code } from '../../server/game/refusal.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { encode } from '../../src/card-game/wire/messages.ts';
import { stage } from '../../src/engine/node/scene.ts';
import { pass, tap } from '../../src/engine/testing.ts';
import { View } from '../../src/ui/view/view.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { find, press, textOf, textsOf } from '../game/on-screen.ts';
import { CardGame, endFight, formStrongTeam, seeResult } from './card-game.ts';
import { enrich, moveOn, type Opening } from './moving-on.ts';

/**
 * Used both as the delay of replies and as the time to wait for them.
 */
const LATE = 2;
const RESULT = 'UICardResult';
const isOpen = (view: string) => APP.GUI.Search(view) !== null;

let game: HomeGame;
beforeEach(async () => {
  game = await CardGame.start({ level: 40 });
  await formStrongTeam(game);
});
afterEach(() => {
  vi.restoreAllMocks();
});

/**
 * Waits for the view and then for POPPED, so that the presses that follow meet a screen that has
 * settled.
 */
async function open(screen: 'BIZGachaMain' | 'BIZDungeon' | 'BIZSevenDays', view: string) {
  APP.BIZ.Active(screen);
  await game.until(() => APP.GUI.Search(view));
  await pass(POPPED);
}

/** Opens the first stage's pop-up on the map, and fights. */
async function fightStage(): Promise<void> {
  APP.PlayerPrefsManager.SetInt('Guide/Guide-24-0', 1);
  await open('BIZDungeon', 'UIDungeons');
  // More than one story may open in a row, and each has to be skipped before a stage can be
  // pressed.
  while (isOpen('UICardStory')) await press('UICardStory/content/btnSkip');
  await press(
    find('UIDungeons/content/chapter/stages/view/content')
      .children.find(({ active }) => active)!
      .find('action')!,
  );
  await press('UIStageInfo/content/ways/btnChallenge');
}

test('drawn cards show wherever the player is, and lead back there', async () => {
  await open('BIZGachaMain', 'UIDrawPool');
  // Set only now, after the pool has loaded, so that the draw is what comes late.
  game.delay = LATE;
  await press('UIDrawPool/content/btnTen');
  // Leaves before the reply is there. The reveal must then open over the home screen, but not
  // before the cards have arrived.
  APP.BIZ.FallBack();
  await game.until(() => isOpen('UICardGame'));
  expect(isOpen('UIDrawCardShow')).toBe(false);
  await game.until(() => isOpen('UIDrawCardShow'));
  await pass(POPPED);
  await press('UIDrawCardShow/content/btnSkip');
  await game.until(() => isOpen('UIGachaCardOverview'));
  // Taps count when all cards have dropped
  await pass(1);
  await press('UIGachaCardOverview/content/btnOK');
  await game.until(() => APP.BIZ.Focus?.Name === 'BIZCardGame' && isOpen('UICardGame'));
});

test('drawn cards show in the results if their reveal fails to load, and lead back to the same pool', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await enrich(game);
  APP.BIZ.Active('BIZGachaMain', 1);
  await game.until(() => isOpen('UIDrawPool'));
  await pass(POPPED);
  const title = () => textOf('UIDrawPool/content/ribbon/title');
  const first = title();
  await press(find('UIDrawPool/content/chips').children[1]!);
  const chosen = title();
  // If both pools had the same title, the comparison at the end would prove nothing.
  expect(chosen).not.toBe(first);
  // Finds the reveal among the registered views, so that its load alone fails while all other
  // views open as usual.
  const reveal = View.all.find(({ options }) => options.name === 'UIDrawCardShow')!;
  const load = vi.spyOn(reveal.options, 'load').mockRejectedValue(new Error('no link'));
  await press('UIDrawPool/content/btnTen');
  await game.until(() => isOpen('UIDialog'));
  // Declining the dialog gives up on the reveal, and the cards appear in the overview instead.
  await press('UIDialog/Content/btnCancel');
  await game.until(() => isOpen('UIGachaCardOverview'));
  load.mockRestore();
  await pass(1);
  await press('UIGachaCardOverview/content/btnOK');
  await game.until(() => isOpen('UIDrawPool'));
  expect(title()).toBe(chosen);
});

test('a spinner shows while the report of a fight is late, and leaves with it', async () => {
  const isTurning = () => isOpen('UISmallLoading');
  game.delay = 4;
  await fightStage();
  // The spinner does not appear at once. It comes only when the reply has kept the player waiting
  // for a while.
  expect(isTurning()).toBe(false);
  await game.until(isTurning);
  await game.until(() => isOpen('UIReplay'));
  expect(isTurning()).toBe(false);
});

test('a fight that the player has left shows only its result, where he is', async () => {
  game.delay = LATE;
  await fightStage();
  // Closes the stage before the report arrives. The replay is then left out, and only the result
  // opens over the map.
  await press('UIStageInfo/content/btnClose');
  await seeResult(game);
  expect([isOpen('UIReplay'), APP.BIZ.Focus?.Name]).toEqual([false, 'BIZDungeon']);
  // The test does not fix who wins. It compares the title with what the dungeon data say: a
  // cleared stage means a victory.
  expect(textOf(`${RESULT}/content/banner/ribbon/title`)).toBe(
    APP.DATA.Dungeons.IsStageClear(101, 1) ? '胜利' : '没打过',
  );
  await press(`${RESULT}/content/ways/btnDetail`);
  await pass(POPPED);
  expect(isOpen('UIBattleStatistics')).toBe(true);
  await press('UIBattleStatistics/content/btnClose');
  await press(`${RESULT}/content/ways/btnBack`);
  await pass(POPPED);
  expect([isOpen(RESULT), APP.BIZ.Focus?.Name]).toEqual([false, 'BIZDungeon']);
});

test('a fight that the player has left counts in the records of its mode', async () => {
  const train = () => APP.DATA.NewCommonBattleData.BaseData!.cur_stage_info!.cur_stage_id;
  APP.BIZ.Active('BIZExpedition');
  await pass(1);
  // Read before the fight, as the record has to be higher afterwards.
  const before = train();
  game.delay = LATE;
  await press('UIExpedition/content/shelf/btnNext');
  APP.BIZ.FallBack();
  await seeResult(game);
  // From here on replies are quick again, so that the new record can arrive within the wait below.
  game.delay = 0;
  await press(`${RESULT}/content/ways/btnBack`);
  await pass(LATE);
  expect(train()).toBeGreaterThan(before);
});

test('rewards that arrive during a fight show after it', async () => {
  await open('BIZSevenDays', 'UICalendar');
  // The delay covers only the claim of the rewards. It is taken away before the fight, whose
  // report is not held up by it.
  game.delay = LATE;
  await press('UICalendar/content/shelf/btnNext');
  game.delay = 0;
  await fightStage();
  await game.until(() => isOpen('UIReplay'));
  // Twice the delay is more than enough for the rewards to arrive, so if they are not on the
  // screen, they are being held back until the fight ends.
  await pass(2 * LATE);
  expect([isOpen('UIReplay'), isOpen('UIGetItemNew')]).toEqual([true, false]);
  await endFight(game);
  await game.until(() => isOpen('UIGetItemNew'));
  expect(APP.BIZ.Focus?.Name).toBe('BIZDungeon');
});

test('rewards show at home if the player leaves while they rise out of their object', async () => {
  await open('BIZSevenDays', 'UICalendar');
  // A bare tap and a short wait of 0.1 catch the moment after the claim in which the pop-up has
  // not opened yet.
  await tap(find('UICalendar/content/shelf/btnNext'));
  await pass(0.1);
  expect(isOpen('UIGetItemNew')).toBe(false);
  APP.BIZ.FallBack();
  await game.until(() => isOpen('UIGetItemNew'));
  expect(APP.BIZ.Focus?.Name).toBe('BIZCardGame');
});

test('after a lost reply, a fight that was followed by another one shows its result at once', async () => {
  // The server carries out the fight, but the client never hears of it.
  game.losesReplies = true;
  await fightStage();
  // Sent to the server directly, past the client, so that the fight with the lost reply is no
  // longer the last one there.
  const next = encode({ type: 1, sid: 102, serial: 1 });
  handleRequest(game.player, 'mainchapter.C2S_ChallengeStage' as never, next);
  // Replies must get through again before the link is renewed, or the repeated answer would be
  // lost too.
  game.losesReplies = false;
  game.loseLink();
  game.connect();
  await game.until(() => isOpen(RESULT));
  expect([isOpen('UIReplay'), APP.BIZ.Focus?.Name]).toEqual([false, 'BIZDungeon']);
});

test('a screen that is opened again before its data have arrived shows them', async () => {
  const firstRow = () =>
    textOf(find('UICardPanel/content/rows/view/content').children[0]!.find('words/name')!);
  game.delay = 1;
  // The screen is opened at 0, left at 0.3 and opened again at 0.6, all within the delay of 1. The
  // reply to the first opening thus arrives while the second is waiting.
  for (const screen of ['BIZTeamArenaMain', 'BIZCardGame', 'BIZTeamArenaMain']) {
    APP.BIZ.Active(screen);
    await pass(0.3);
  }
  await pass(3);
  const shown = firstRow();
  // Opens the screen once more without any delay, to learn what the row should say.
  game.delay = 0;
  APP.BIZ.Active('BIZCardGame');
  await pass(1);
  APP.BIZ.Active('BIZTeamArenaMain');
  await pass(1);
  expect(shown).toBe(firstRow());
});

// The texts are what the screens would say if missing data were taken for real ones, such as a
// camp that does not exist or a count of 0/0.
test.each([
  ['BIZCampJoin', '还没有营地'],
  ['BIZGirlTrial', '箱子 0/0'],
  ['BIZLimitCopy', '0/0'],
])('%s says nothing like "%s" before its data have arrived', async (screen, text) => {
  // The dots stand in the text that a screen shows while it loads.
  const isLoading = () => textsOf(stage).some((each) => each.includes('……'));
  game.delay = 1;
  APP.BIZ.Active(screen);
  // Still within the delay of 1, so no reply can have arrived.
  await pass(0.8);
  expect(isLoading()).toBe(true);
  expect(textsOf(stage).filter((each) => each.includes(text))).toEqual([]);
  await pass(3);
  expect(isLoading()).toBe(false);
});

test('a panel whose data are refused shows what it has', async () => {
  const rows = () => find('UICardPanel/content/rows/view/content').children.filter(({ active }) => active);
  game.delay = 1;
  // The refusal is delayed like any other reply. The panel therefore stays empty at 0.8 and must
  // fill its rows once the refusal is known.
  game.refusing.set('cs.C2S_NewGirlPVEInfo', Code.NOT_OPEN);
  APP.BIZ.Active('BIZLimitCopy');
  await pass(0.8);
  expect(rows()).toHaveLength(0);
  await pass(2);
  expect(rows().length).toBeGreaterThan(0);
});

// Each row is a screen followed by the arguments for opening it. The first five open the same card
// at different tabs.
test.each<Opening>([
  ...[1, 2, 5, 6, 8].map((tab): Opening => ['BIZCardHome', undefined, 91001, tab]),
  ['BIZAcitivityExchange'],
  ['BIZCardShop'],
  ['BIZCoopStageMapManger'],
  ['BIZGemCompose'],
  ['BIZGirlFlow', 91001],
  ['BIZMagicCubeWorld'],
  ['BIZMapBattleSelect'],
  ['BIZRelicMain'],
  ['BIZTeam'],
])('%s keeps what the player has chosen since his last request', async (...opening: unknown[]) => {
  // Takes the place of the game from beforeEach, because these screens need the progress of a
  // grown account.
  game = await CardGame.start({ past: 'grown' });
  await enrich(game);
  // The test taps faster than sounds end
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const { count, wrong } = await moveOn(game, opening as unknown as Opening);
  expect(wrong).toEqual([]);
  // An empty list of wrongs means something only if at least one thing has been tried.
  expect(count).toBeGreaterThan(0);
});
