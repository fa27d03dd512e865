/*
 * Sends the client's requests for cards, teams, events and stamina to the server, and checks what
 * comes back into `APP.DATA`. The hook starts a new game with two cards and one honey, and lets a
 * test begin only when both cards have reached the client. From there a test changes the server's
 * records or its clock directly, or sends a request through `game.done`, which waits for the
 * reply. Refused requests never call back, so they are tested by waiting for a fixed time instead.
 * Some tests also listen to the client's events, and take their listener away before they check
 * what was heard.
 */
import { beforeEach, expect, test } from 'vitest';
import { levelOf } from '../../content/card-game/tables/functions.ts';
import { chipOf, coreOf, item } from '../../content/card-game/tables/ids.ts';
import { gain, spend } from '../../server/card-game/goods.ts';
import { profiles } from '../../server/card-game/player.ts';
import { HOUR } from '../../server/world/clock.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { leave } from '../../src/card-game/ground/main-layer.ts';
import { ask, C2S } from '../../src/card-game/ground/requests.ts';
import { TeamType } from '../../src/card-game/tables/enums/cards.ts';
import { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import { ActivityStatus, ActivityType } from '../../src/card-game/tables/enums/modes.ts';
import { EventManager } from '../../src/core/events/event-manager.ts';
import { EventType } from '../../src/core/events/event-type.ts';
import { pass } from '../../src/engine/testing.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { CardGame, openCards } from './card-game.ts';

const { MAIN_TEAM } = TeamType;

let game: HomeGame;
beforeEach(async () => {
  game = await CardGame.start();
  game.world.act(() =>
    gain(game.player, [
      [91001, 1],
      [91002, 1],
      [item.honey, 1],
    ]),
  );
  await game.until(() => APP.DATA.CardBag.GetTotalCount() === 2);
});

test('a card can be put into the team and levelled up, and the server stores both', async () => {
  const { CardBag, ItemBag, Team } = APP.DATA;
  // The same card is put into place 1 and then into place 0. It has to move, not stand in both, so
  // the lineup below has it once, followed by five empty places.
  await game.done((done) => Team.SetLineUp(1, CardBag.Get(91001)!, done));
  await game.done((done) => Team.SetLineUp(0, CardBag.Get(91001)!, done));
  expect(Team.lineup.map((card) => card?.id)).toEqual([91001, ...Array(5)]);
  const before = Team.GetCE();
  const feed = { baseid: 91001, items: [{ id: item.honey, num: 1 }] };
  await game.done((done) => ask(C2S('cultivate.KnightLevelUp'), feed, done));
  expect(CardBag.Get(91001)!.level).toBeGreaterThan(1);
  expect([Team.GetCE() > before, ItemBag.GetCount(item.honey)]).toEqual([true, 0]);

  // The strength is noted before leaving, to be compared with the team that the client builds from
  // the server's data after it comes back.
  const power = Team.GetCE();
  leave();
  await game.until(() => APP.GUI.Search('UIBottom'));
  expect(ItemBag.Dic.has(item.honey)).toBe(false);
  await openCards(game);
  // Goes through `APP.DATA` again instead of using the `Team` from above, so that it reads the
  // team as it is after the return.
  expect([APP.DATA.Team.GetCE(), APP.DATA.Team.lineupCount]).toEqual([power, 1]);
});

test('a card awakens at its level cap, learns a talent and wears its core', async () => {
  const { CardBag, ExclusiveBag, Team } = APP.DATA;
  await game.done((done) => Team.SetLineUp(0, { id: 91001 }, done));
  game.world.act(() =>
    gain(game.player, [
      [item.toothbrush, 99],
      [chipOf(91001), 99],
      [item.honey, 5],
      [coreOf(91001), 1],
    ]),
  );
  // The three requests have different bodies, and `as never` turns off the type check for them. A
  // wrong field would therefore show only when the test runs.
  const grow = (name: 'KnightLevelUp' | 'KnightPotentialUp' | 'KnightUpGrade', more = {}) =>
    game.done((done) => ask(C2S(`cultivate.${name}`), { baseid: 91001, ...more } as never, done));
  await grow('KnightLevelUp', { items: [{ id: item.honey, num: 5 }] });
  // `capped` is kept and read again after the later requests, which works only because the bag
  // updates a card's object in place. The same holds for `core` below.
  const capped = CardBag.Get(91001)!;
  expect(capped.level).toBe(10);
  const steps = [Team.GetCE()];
  await grow('KnightPotentialUp', { cost_items: [] });
  steps.push(Team.GetCE());
  await grow('KnightUpGrade');
  steps.push(Team.GetCE());
  const core = ExclusiveBag.Array[0]!;
  await game.done((done) =>
    ask(C2S('cultivate.ExclusiveOnBattle'), { id: core.uniqueId, baseid: 91001 }, done),
  );
  steps.push(Team.GetCE());
  expect([capped.awakeLevel, capped.upgradelevel, core.ownerId]).toEqual([1, 1, 91001]);
  // Nothing is fed after the card stopped at 10, so it is the awakening that lets the level rise
  // further.
  expect(capped.level).toBeGreaterThan(10);
  // Checks that each step made the team strictly stronger. A step without effect, such as 5, 7, 7,
  // would shrink to 5, 7 in the set and differ; a fall would differ after sorting.
  expect(steps).toEqual([...new Set(steps)].sort((a, b) => a - b));
});

test('closed places, unknown cards and missing food are refused without a change', async () => {
  const { Team } = APP.DATA;
  // A request counts as refused if a tip is shown and `done` wasn't called. Inside this function
  // `ask` is the parameter, not the imported function.
  const refused = async (ask: (done: () => void) => void) => {
    let isDone = false;
    ask(() => {
      isDone = true;
    });
    await pass(POPPED);
    return !isDone && APP.GUI.Search('UITips') !== null;
  };
  // Place 5 is still closed to this player, card 91003 isn't owned, and the feast below asks for
  // two honey where there is one.
  expect(await refused((done) => Team.SetLineUp(5, { id: 91001 }, done))).toBe(true);
  expect(await refused((done) => Team.SetLineUp(0, { id: 91003 }, done))).toBe(true);
  const feast = { baseid: 91001, items: [{ id: item.honey, num: 2 }] };
  expect(await refused((done) => ask(C2S('cultivate.KnightLevelUp'), feast, done))).toBe(true);
  // The one honey is still there: a request for too much must not spend a part of it.
  expect([Team.lineupCount, APP.DATA.ItemBag.GetCount(item.honey)]).toEqual([0, 1]);
});

test('another team can become the active one', async () => {
  const { Team } = APP.DATA;
  game.world.act(() => gain(game.player, [[item.experience, 5000]]));
  // The last argument is the number of the team. It is filled and named while another one is
  // active, and only then takes its place.
  await game.done((done) => Team.SetLineUp(0, { id: 91002 }, done, MAIN_TEAM, 2));
  await game.done((done) => Team.ChangeName('早起队', MAIN_TEAM, 2, done));
  await game.done((done) => Team.SetTeamOnBattle(MAIN_TEAM, 2, done));
  // These two are read without a team number, so they show the active team.
  expect([Team.teamName, Team.validArrangement]).toEqual(['早起队', [91002]]);
});

test('the schedule has the start of each event', async () => {
  const heard: unknown[][] = [];
  const note = (values: unknown[]) => heard.push(values);
  EventManager.AddListener(EventType.OnActivityAnnouncement, note);
  expect(APP.DATA.Activity.GetNearestActivity()).toMatchObject({ id: ActivityType.ZombieRunaway });
  // Two hours and one minute: the extra minute puts the clock past the start of the event, not
  // exactly on it.
  game.world.clock.skip(2 * HOUR + 60);
  await game.ask('C2S_KeepAlive', {});
  EventManager.RemoveListener(EventType.OnActivityAnnouncement, note);
  expect(heard).toContainEqual([ActivityType.CampBoss, ActivityStatus.UnderWay]);
  expect(APP.DATA.Activity.ActivityState(ActivityType.CampBoss)[0]).toBe(2);
});

test('stamina is restored by time, and once by each meal', async () => {
  game.world.act(() => Object.assign(profiles.of(game.player), { level: levelOf(FunctionType.Recovery) }));
  const stamina = () => APP.DATA.ItemBag.GetCount(item.stamina);
  game.world.act(() => {
    profiles.of(game.player).level = 5;
    spend(game.player, [[item.stamina, 120]]);
  });
  // Stamina was spent before, and 150 minutes bring it to 25, one point for every six minutes. The
  // same skip also takes the clock past noon, which the meal below needs.
  game.world.clock.skip(2.5 * HOUR);
  await game.ask('C2S_KeepAlive', {});
  expect(stamina()).toBe(25);
  // Lunch is served from noon on
  const eat = () => game.done((done) => ask(C2S('useract.RefugeGetStamina'), {}, done));
  expect(APP.Helper.ConditionHelper.IsCanGetStamina()).toEqual([true, 40]);
  await eat();
  // The meal adds the 40 that were promised: 25 + 40 = 65. After that it can't be eaten again, and
  // the second try is rejected.
  expect([stamina(), APP.Helper.ConditionHelper.IsCanGetStamina()]).toEqual([65, [false, 18]]);
  await expect(eat()).rejects.toThrow();
});

test("after a reconnect changed records arrive, and the others aren't marked as new", async () => {
  const heard: unknown[][] = [];
  const note = (values: unknown[]) => heard.push(values);
  EventManager.AddListener(EventType.OnActivityAnnouncement, note);
  game.loseLink();
  // Both changes happen while the link is down, so the client can learn of them only by connecting
  // again.
  game.world.act(() => {
    gain(game.player, [[91003, 1]]);
    spend(game.player, [[item.honey, 1]]);
  });
  game.connect();
  await game.until(() => APP.DATA.CardBag.IsHaveTheHero(91003));
  EventManager.RemoveListener(EventType.OnActivityAnnouncement, note);
  // `heard` must be empty: events that were already known before the link was lost must not be
  // announced again.
  expect([APP.DATA.CardBag.GetTotalCount(), APP.DATA.ItemBag.GetCount(item.honey), heard]).toEqual([
    3,
    0,
    [],
  ]);
});
