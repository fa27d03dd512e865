/*
 * Plays generated battle reports through the game's replay on a simulated clock, and checks how
 * fights end, what they leave behind and how failed loading is survived. A test opens the replay
 * with begin, steps the clock until the replay calls onFinished, and then compares the arena with
 * the final members in the report. The helpers standing and told turn both sides into the same
 * sentences, so that they can be compared directly. The tests share the game started before each
 * of them and the global APP, whose state has to be reached in order: open the panel, wait for its
 * nodes, then press or step.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { cardGameRows } from '../../content/card-game/tables/index.ts';
import { fillTestWorld, randomFight } from '../../server/card-game/report/testing.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { BattleResult } from '../../src/card-game/panels/battle-result.ts';
import { playStory } from '../../src/card-game/panels/biz-story.ts';
import { SingleCard } from '../../src/card-game/panels/portrait.ts';
import { actionKinds } from '../../src/card-game/replay/timeline/action.ts';
import '../../src/card-game/replay/timeline/effects-uncalled.ts';
import '../../src/card-game/replay/timeline/judgement-uncalled.ts';
import '../../src/card-game/replay/timeline/scene-uncalled.ts';
import '../../src/card-game/replay/timeline/skins-uncalled.ts';
import type { BattleReport } from '../../src/card-game/rules/report.ts';
import { BattleMemberType, BattleType, BuffKind } from '../../src/card-game/tables/enums/fights.ts';
import { ItemIDEnum } from '../../src/card-game/tables/enums/items.ts';
import { CardFirstShow } from '../../src/card-game/toolbox/navigation.ts';
import { audioManager } from '../../src/core/audio/audio-manager.ts';
import { assetLoader } from '../../src/core/resources/asset-loader.ts';
import { clock } from '../../src/engine/clock/clock.ts';
import { countTimers } from '../../src/engine/clock/scheduler.ts';
import { countTweens } from '../../src/engine/clock/tween.ts';
import { stage } from '../../src/engine/node/scene.ts';
import { platform } from '../../src/engine/platform/services.ts';
import { pass } from '../../src/engine/testing.ts';
import { Label, Sprite } from '../../src/ui/index.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { find, press, textOf } from '../game/on-screen.ts';
import { CardGame } from './card-game.ts';

const { ATTACK, DEFENSE } = BattleMemberType;
/** The longest duration of a fight's replay, in seconds. */
const LONGEST = 400;
/** Seconds until the home screen has all its replies. */
const QUIET = 11;
/** Length of a simulated frame, in seconds. */
const STEP = 0.1;

let game: HomeGame;
// The spies sit on shared singletons and prototypes, so without this a failing loader or a muted
// console would carry over into the next test.
afterEach(() => vi.restoreAllMocks());
beforeEach(async () => {
  game = await CardGame.start();
  // The rest of the game runs on and needs its tables.
  fillTestWorld(cardGameRows);
  // Hours pass in moments here, so sounds would pile up
  vi.spyOn(audioManager, 'playEffect').mockImplementation(() => {});
});

/**
 * Returns an object that the callback changes later. Callers must keep the object and read isOver
 * from it, because a destructured isOver would stay false.
 */
async function begin(report: BattleReport) {
  const replay = APP.BIZ.Active('BIZReplay', 0, BattleType.PVE, report)!;
  const told = { isOver: false, replay };
  // Set before the first wait, so that the end can't be missed.
  replay.onFinished = () => {
    told.isOver = true;
  };
  // The condition stays falsy while the panel is missing, while it has no field, and while the
  // field has zero children, so the fight is under way with nodes on the field when this returns.
  await game.until(() => APP.GUI.Search('UIReplay')?.find('field/Area')?.children.length);
  return told;
}

/** Plays a report from its opening to its end. */
async function watch(report: BattleReport): Promise<void> {
  // The loop steps the clock without awaiting, about 4000 frames at the utmost, so no promise
  // callback runs between two frames. A replay that needed a promise to settle in order to go on
  // would run into the limit.
  const told = await begin(report);
  let seconds = 0;
  for (; !told.isOver && seconds < LONGEST; seconds += STEP) clock.step(STEP);
  // A replay that never finishes leaves the loop by the time limit and fails here instead of
  // hanging the run.
  expect(seconds).toBeLessThan(LONGEST);
}

/**
 * The wait lets the screen change finish before the next fight opens or nodes are counted.
 */
async function leave(): Promise<void> {
  await APP.BIZ.FallBack();
  await pass(POPPED);
}

/**
 * Describes the living fighters of a camp in the wording of told, such as "2 with 310 life and 50
 * anger". The dead are left out, so the final members of a report must be the survivors. The
 * arena's own order is kept, and comparisons are sensitive to it.
 */
const standing = (camp: typeof ATTACK | typeof DEFENSE) =>
  APP.BattleHandler.Arena.BattleMembers[camp]
    .filter(({ isAlived }) => isAlived)
    .map(({ Pos, HeadInfo: { CurrentHP, Anger } }) => `${Pos} with ${CurrentHP} life and ${Anger} anger`);

/** Also covers pets. */
const notAtHome = () =>
  Object.values(APP.BattleHandler.Arena.BattleMembers)
    .flat()
    .filter(({ GO, anchor }) => Math.hypot(GO.x - anchor.x, GO.y - anchor.y) > 1)
    .map(({ Camp, Pos }) => `${Camp}-${Pos}`);

/**
 * Sorting goes by the text, which starts with the position, so single-digit positions come out in
 * ascending order. The arena has to list its members in that order too for the comparison to hold.
 */
const told = (members: BattleReport['attack_members']) =>
  members.map(({ pos, hp, anger }) => `${pos} with ${hp} life and ${anger} anger`).sort();

test('every replay ends as its report says, and leaves no nodes or timers', async () => {
  // The spy has no replacement, so errors are still printed while their calls are recorded for the
  // check at the end.
  const error = vi.spyOn(console, 'error');
  // The number of nodes at home, where events appear and disappear with time.
  const atHome = () => [...APP.GUI.Search('UICardGame')!.descendants()].length;
  // The nodes of the home screen are subtracted because their number changes with time; what
  // remains should be the same before and after the fights.
  const left = () => [countTimers(), countTweens(), [...stage.descendants()].length - atHome()];
  // One fight is played before the first count, so that what is created once and then kept belongs
  // to the baseline and doesn't look like a leak.
  await watch(randomFight(1));
  await leave();
  await pass(QUIET);
  const before = left();
  for (let seed = 1; seed <= 120; seed++) {
    const report = randomFight(seed);
    await watch(report);
    // The seed stands on both sides, so it never causes a difference itself, but a failure prints
    // which fight went wrong.
    expect({ seed, ours: standing(ATTACK), theirs: standing(DEFENSE), away: notAtHome() }).toEqual({
      seed,
      ours: told(report.attack_members_final),
      theirs: told(report.defense_members_final),
      away: [],
    });
    await leave();
  }
  // The same pause as before the first count, so that the timers of the home screen have settled
  // in both.
  await pass(QUIET);
  expect(left()).toEqual(before);
  expect(error.mock.calls).toEqual([]);
});

test('a malformed report is still replayed to its end', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const report = randomFightOf((attack) => ({ ...attack, skill_id: 1, talent_id: [7] }));
  // Taken before the rounds are replaced below, because a copy of it without attacks is appended
  // as an additional last round.
  const [first] = report.rounds;
  const nobody = { order: ATTACK, pos: 9 };
  const hit = { defense_member: nobody, type: 1, value: [5], hurt_infos: [], is_live: false };
  // The real rounds stand between broken ones, and the expected final members stay as generated.
  // The added rounds must therefore change neither life nor anger: the hit of 5 on nobody has to
  // vanish, not land on some fighter. The cast lets rounds with missing fields pass the type
  // check.
  report.rounds = [
    // Reports in which nobody acts or fields are missing
    { add_before_round: [{ target: nobody, id: 1, buff_id: 1, value: 1, is_resist: false, is_live: true }] },
    { attacks: [{ attack_pos: nobody, skill_id: 1 }, { attack_direct_infos: [hit] }, {}] },
    ...report.rounds,
    { ...first, attacks: [] },
  ] as BattleReport['rounds'];
  await watch(report);
  expect(standing(ATTACK)).toEqual(told(report.attack_members_final));
  expect(standing(DEFENSE)).toEqual(told(report.defense_members_final));
});

/** A random fight with a change to each of its attacks. */
function randomFightOf(
  change: (attack: BattleReport['rounds'][0]['attacks'][0]) => BattleReport['rounds'][0]['attacks'][0],
): BattleReport {
  // Changes the generated report in place, attack by attack; the final members stay untouched, so
  // a change must not be one that should alter the outcome.
  const report = randomFight(5);
  for (const round of report.rounds) round.attacks = round.attacks.map(change);
  return report;
}

test('a replay can be skipped, and played again', async () => {
  const over = await begin(randomFight(2));
  // Makes skipping possible from the start; the button may still take a while to appear, hence the
  // wait before the press.
  over.replay.SetSkipRound(0);
  await game.until(() => find('UIReplay/content/btnSkip').active);
  await press('UIReplay/content/btnSkip');
  expect(over.isOver).toBe(true);
  // Has to be reset before the second run, or the loop below would stop before its first frame.
  // The same replay object is used again, so its onFinished still reports to this object.
  over.isOver = false;
  over.replay.OnClear();
  over.replay.StartBattle();
  for (let seconds = 0; !over.isOver && seconds < LONGEST; seconds += STEP) clock.step(STEP);
  // The expected members come from a second call with the same seed, which relies on randomFight
  // giving equal reports for equal seeds.
  expect(standing(ATTACK)).toEqual(told(randomFight(2).attack_members_final));
});

test('a replay whose files fail to load can be retried, and its end loads no further files', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Rejects each load until it is restored, so the replay can't get as far as its panel and asks
  // the player instead.
  const load = vi.spyOn(assetLoader, 'loadRes').mockRejectedValue(new Error('no link'));
  const replay = APP.BIZ.Active('BIZReplay', 0, BattleType.PVE, randomFight(3))!;
  const dialog = () => APP.GUI.Search('UIDialog');
  await game.until(dialog);
  expect(replay.ui).toBeUndefined();
  // Must come before the press: the button starts the retry, which would otherwise fail again.
  load.mockRestore();
  await press('UIDialog/Content/btnEnsure');
  await game.until(() => APP.GUI.Search('UIReplay'));
  // From here on, reading a file fails. If the result still needed one that wasn't loaded with the
  // replay, the dialog would open again, which the last line rules out.
  vi.spyOn(platform.files, 'json').mockRejectedValue(new Error('no link'));
  vi.spyOn(platform.files, 'picture').mockRejectedValue(new Error('no link'));
  replay.onFinished = () => replay.ShowResult('BIZBattleResult_Tower', 0, true);
  replay.SetSkipRound(0);
  await game.until(() => find('UIReplay/content/btnSkip').active);
  await press('UIReplay/content/btnSkip');
  await game.until(() => APP.GUI.Search('UICardResult'));
  expect(dialog()).toBeNull();
});

test('a fight whose files fail to load shows its result when the player gives up', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Remembered before the replay takes the focus, to show at the end that the result lies over the
  // screen from which the fight was started.
  const before = APP.BIZ.Focus!.Name;
  const load = vi.spyOn(assetLoader, 'loadRes').mockRejectedValue(new Error('no link'));
  const replay = APP.BIZ.Active('BIZReplay', 0, BattleType.PVE, randomFight(3))!;
  // The callback has to be in place before the player gives up, since cancelling the dialog is
  // what leads to the result. The third argument false makes it a defeat, which the title
  // confirms.
  replay.onFinished = () => replay.ShowResult('BIZBattleResult_Tower', 0, false);
  await game.until(() => APP.GUI.Search('UIDialog'));
  load.mockRestore();
  await press('UIDialog/Content/btnCancel');
  await game.until(() => APP.GUI.Search('UICardResult'));
  expect([APP.BIZ.Focus!.Name, textOf('UICardResult/content/banner/ribbon/title')]).toEqual([
    before,
    '没打过',
  ]);
});

test('a fight begins even if the card that it introduces fails to load', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Replaced on the prototype because the instance is created inside CardFirstShow, out of the
  // test's reach.
  vi.spyOn(SingleCard.prototype, 'OnActive').mockRejectedValue(new Error('no link'));
  // Hides the helper of the same name within this test. It must stay uncalled while the dialog is
  // open and run once after cancelling.
  const begin = vi.fn();
  CardFirstShow({ BeforePara: 91001 }, begin);
  await game.until(() => APP.GUI.Search('UIDialog'));
  expect(begin).not.toHaveBeenCalled();
  await press('UIDialog/Content/btnCancel');
  expect(begin).toHaveBeenCalledOnce();
});

test.each([
  ['BIZBattleResult_Tower', 0.5],
  ['BIZBattleResult_CampsiteBoss', 2],
] as const)('%s ignores taps for %d seconds', async (name, seconds) => {
  const result = APP.BIZ.Additive(name, 0)!;
  result.onBack = vi.fn();
  await game.until(() => APP.GUI.Search('UICardResult'));
  // Tapped as soon as the panel exists. The final count of exactly one call shows that this early
  // tap is dropped and not merely delayed.
  await press('UICardResult/content/ways/btnBack');
  expect(result.onBack).not.toHaveBeenCalled();
  await pass(seconds);
  await press('UICardResult/content/ways/btnBack');
  expect(result.onBack).toHaveBeenCalledOnce();
});

test('a story runs at its own speed, whatever the speed of the fight', async () => {
  // The story has to hold the pace at 1 although 3 was set before it and 2 during it. After it is
  // skipped the pace is 2, so the latest setting counts and not the one from when the story began.
  APP.TimeScaleManager.SetTimeScale(3);
  playStory('Guide/Guide-24-0');
  await game.until(() => APP.GUI.Search('UICardStory'));
  // Slow motion may end meanwhile
  APP.TimeScaleManager.SetTimeScale(2);
  expect(clock.pace(1)).toBe(1);
  await press('UICardStory/content/btnSkip');
  expect(clock.pace(1)).toBe(2);
  // The time scale isn't a mock, so restoring the mocks wouldn't reset it for later tests.
  APP.TimeScaleManager.SetTimeScale(1);
});

test('a fighter that was thrown off the field stays away after a combined skill', async () => {
  await begin(randomFight(2));
  const { Arena, Director } = APP.BattleHandler;
  // Stops the fight's own timeline, so that nothing but the calls below moves or hides the
  // fighter.
  vi.spyOn(Director, 'UpdateTimeLine').mockImplementation(() => {});
  const [thrown] = Arena.BattleMembers[DEFENSE];
  thrown!.DealBuffBehaviour(BuffKind.KnockFly);
  await pass(0.5);
  // Hiding and showing is what a combined skill does to bystanders. Show must not make the fighter
  // visible while KnockFly lasts; removing the buff brings him back to full opacity.
  thrown!.Hide();
  thrown!.Show();
  await pass(0.5);
  expect(thrown!.GO.opacity).toBe(0);
  thrown!.DeleteBuffBehaviour(BuffKind.KnockFly);
  expect(thrown!.GO.opacity).toBe(255);
});

test('giving up on a result that fails to load leads back to the screen before the fight', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const before = APP.BIZ.Focus!.Name;
  const { replay } = await begin(randomFight(3));
  // Replaced after the replay has begun, so that the failure hits the result and not the fight.
  vi.spyOn(BattleResult.prototype, 'OnActive').mockRejectedValue(new Error('no link'));
  replay.ShowResult('BIZBattleResult_Tower', 0, true);
  await game.until(() => APP.GUI.Search('UIDialog'));
  await press('UIDialog/Content/btnCancel');
  // The wait is itself the check: it can't succeed unless the focus returns to the remembered
  // screen.
  await game.until(() => APP.BIZ.Focus!.Name === before);
});

test('stories of a round play right after it, also after the last round', async () => {
  const report = randomFight(6);
  const over: [round: number, next: number][] = [];
  // The attack index is read at the moment of the call, as it moves on with the fight. Three
  // rounds must give [1, 0], [2, 0], [3, 0]: rounds count from 1, and the index is already back at
  // 0 when a story may start.
  vi.spyOn(APP.BattleStory, 'TryTriggerRoundOver').mockImplementation((round) => {
    over.push([round, APP.BattleHandler.Director.AttackIndex]);
  });
  await watch(report);
  expect(over).toEqual(report.rounds.map((_, i) => [i + 1, 0]));
});

test('a defeat shows advice, and no stars in modes without them', async () => {
  // Takes the first lost fight among the seeds 0 to 19. If they were all won, the next line would
  // throw.
  const report = [...Array(20).keys()].map(randomFight).find(({ is_win }) => !is_win)!;
  // A single attacker leaves the other places empty, which the advice mentions, and explains why
  // exactly one member is masked below.
  report.attack_members = report.attack_members.slice(0, 1);
  const { replay } = await begin(report);
  const result = replay.ShowResult('BIZBattleResult_Tower', 0, false)!;
  await game.until(() => APP.GUI.Search('UICardResult'));
  // One of the open places is taken by the attacker, so with 3 open places the text has to speak
  // of 2 empty ones.
  const places = APP.DATA.Team.openPlaces - 1;
  expect(textOf('UICardResult/content/spoils/player/lesson')).toContain(`空着${places}个位子`);
  expect(find('UICardResult/content/banner/stars').active).toBe(false);
  // The defeated go back to sleep
  const masked = find('UICardResult/content/team').children.filter((member) =>
    member.getComponentsInChildren(Sprite).some(({ picture }) => picture?.name === 'mask'),
  );
  expect(masked).toHaveLength(1);
  result.ShowStars(2);
  expect(find('UICardResult/content/banner/stars').active).toBe(true);
});

test("the damage to the camp's boss is counted up to its total, and opens the chests", async () => {
  const report = randomFight(7);
  // The damage of 100 reaches the first threshold of 1 but not the second of 1e9, so the first
  // chest must open and the second stay shut.
  vi.spyOn(APP.DATA.CampBoss, 'GetDamagesRankGroup').mockReturnValue([1, 1e9]);
  const replay = APP.BIZ.Active('BIZReplay', 0, BattleType.campBoss, report)!;
  let isOver = false;
  // Assigned before waiting for the panel, so that it is in place when the battle starts.
  replay.battleStart = () => replay.ActiveBaseBossReward(100);
  replay.onFinished = () => {
    isOver = true;
  };
  await game.until(() => APP.GUI.Search('UIReplay'));
  const total = find('UIReplay/content/middle/total');
  const looks = () =>
    [0, 1].map((i) => find(`UIReplay/content/reward/chest${i}/look`).getComponent(Sprite)!.picture?.name);
  await game.until(() => find('UIReplay/content/reward').active);
  expect([total.active, looks()]).toEqual([false, ['box1', 'box2']]);
  for (let seconds = 0; !isOver && seconds < LONGEST; seconds += STEP) clock.step(STEP);
  expect([textOf('UIReplay/content/middle/total/totalText'), looks()]).toEqual([
    '100',
    ['box1-open', 'box2'],
  ]);
});

test('all awards drop by the end, and a surviving card speaks on the result', async () => {
  const report = [...Array(20).keys()].map(randomFight).find(({ is_win }) => is_win)!;
  const cards = cardGameRows.CharacterConfig!.map(({ ID }) => Number(ID));
  // Both lists get their card by position, so a fighter keeps the same card from the beginning to
  // the end. Otherwise the speaker couldn't be looked up among the final members.
  for (const member of [...report.attack_members, ...report.attack_members_final])
    member.base_id = cards[member.pos]!;
  const over = await begin(report);
  const [first, second, third] = cards.map((value) => ({ value, size: 1 }));
  // The bag must end at 3: the three cards are counted one by one, while the 500 coins don't add
  // to the number.
  over.replay.SetDrop([{ value: ItemIDEnum.Coin, size: 500 }, first!, second!, third!]);
  for (let seconds = 0; !over.isOver && seconds < LONGEST; seconds += STEP) clock.step(STEP);
  expect(APP.GUI.Search('UIReplay')!.find('content/pocket/bag/dropCount')!.getComponent(Label)!.text).toBe(
    '3',
  );
  const { randomGirlID } = APP.BattleHandler;
  expect(report.attack_members_final.map(({ base_id }) => base_id)).toContain(randomGirlID);
});

test('every timeline action runs, with and without a supporter, a caster and targets', async () => {
  const error = vi.spyOn(console, 'error');
  await begin(randomFight(4));
  const { Director, Arena } = APP.BattleHandler;
  const [caster, supporter] = Arena.BattleMembers[ATTACK];
  // The three casts cover a full one, a pet without a supporter acting on its own camp, and nobody
  // at all. If the fight has no pet, an ordinary fighter takes its part.
  const casts = [
    { Caster: caster!, Supporter: supporter!, Targets: Arena.BattleMembers[DEFENSE] },
    {
      Caster: Arena.BattleMembers[BattleMemberType.ATTACK_PET][0] ?? caster!,
      Supporter: null,
      Targets: [caster!],
    },
    { Caster: null, Supporter: null, Targets: [] },
  ];
  for (const cast of casts) {
    for (const { id, content } of actionKinds.values()) {
      // Assigned anew for each action, because the action before it may have changed the cast.
      Object.assign(Director, cast);
      Director.Execute({ id, content: content.map(({ value }) => (value === '' ? 'puff$awaken' : value)) });
      clock.step(STEP);
    }
  }
  // Guards the loop above, which would pass without running anything if the kinds weren't
  // registered. Adding or removing a kind means changing this number.
  expect(actionKinds.size).toBe(45);
  expect(error.mock.calls).toEqual([]);
});
