/*
 * Checks fights from the server's side and the client's. Some tests call the server's functions
 * directly to build line-ups and reports, while others open screens or send requests through APP,
 * the client's state. A test that grants goods on the server waits until the client has heard of
 * them before it goes on. Reports are judged by checkReport, which returns a list of what is
 * wrong, so an empty list is a pass.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { fight, playerLineUp } from '../../server/card-game/fights.ts';
import { gain } from '../../server/card-game/goods.ts';
import { checkReport } from '../../server/card-game/report/check-testing.ts';
import { battleLineUp } from '../../server/card-game/report/line-up.ts';
import type { BIZCardHome } from '../../src/card-game/cards/home/biz-card-home.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { ask, C2S } from '../../src/card-game/ground/requests.ts';
import { CARD_PAGES } from '../../src/card-game/panels/card-pages.ts';
import type { BattleReport, TestMember } from '../../src/card-game/rules/report.ts';
import { TeamType } from '../../src/card-game/tables/enums/cards.ts';
import { StageConfig } from '../../src/card-game/tables/stages.ts';
import { testBattle } from '../../src/card-game/trials/trials.ts';
import { AttibuteName as A } from '../../src/core/enums/game.ts';
import { Node } from '../../src/engine/node/node.ts';
import { stage } from '../../src/engine/node/scene.ts';
import { pass } from '../../src/engine/testing.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { pressText, textOf } from '../game/on-screen.ts';
import { CardGame, formStrongTeam, seeResult } from './card-game.ts';

let game: HomeGame;
beforeEach(async () => {
  game = await CardGame.start();
});

test('cards fight with the attributes that their pages show', async () => {
  game.world.act(() =>
    gain(game.player, [
      [91001, 1],
      [91009, 1],
    ]),
  );
  const { CardBag, Team } = APP.DATA;
  // The server grants the cards at once, but the client's bag learns of them later. Without this
  // wait, the Get calls below could find nothing, and their "!" would hide it.
  await game.until(() => CardBag.GetTotalCount() === 2);
  await game.done((done) => Team.SetLineUp(0, CardBag.Get(91009)!, done));
  // Place 1 stays empty on purpose: with a gap between the cards, a fighter at the wrong position
  // cannot go unnoticed.
  await game.done((done) => Team.SetLineUp(2, CardBag.Get(91001)!, done));

  const attack = playerLineUp(game.player, TeamType.MAIN_TEAM, 1);
  // The client counts places from 0 and the report from 1, so the cards in places 0 and 2 become
  // positions 1 and 3. flatMap drops the empty places, since the server lists fighters only.
  const shown = Team.lineup.flatMap((card, i) =>
    card ? [[i + 1, card.finalAttributes, card.baseRage]] : [],
  );
  expect(attack.fighters.map(({ pos, attributes, anger }) => [pos, attributes, anger])).toEqual(shown);

  const report = fight(game.player, { attack, defense: battleLineUp(StageConfig.Get(101, 1)!.BattleID) });
  // A report without defenders would give checkReport little to look at.
  expect(report.defense_members.length).toBeGreaterThan(0);
  expect(checkReport(report)).toEqual([]);
});

test.each([
  [true, '胜利'],
  [false, '没打过'],
  [120, '打完了'],
])('the result of a fight with the outcome %s is called %s', async (outcome, title) => {
  // The outcome goes straight to the result screen and no fight takes place. It is either a
  // boolean or a number, and the number gets a title of its own.
  APP.BIZ.Additive('BIZBattleResult_DailyCopy', undefined, outcome);
  await game.until(() => APP.GUI.Search('UICardResult'));
  await pass(POPPED);
  expect(textOf('UICardResult/content/banner/ribbon/title')).toBe(title);
});

test('a test fight can be requested, and is refused if two fighters share a place', async () => {
  // PropTypes and PropBases belong together by index: here HP is 3000, ATK 400, DEF 100 and Rage
  // 2.
  const member = (TeamPos: number, TeamMemberID: number): TestMember => ({
    TeamPos,
    TeamMemberID,
    PropTypes: [A.HP, A.ATK, A.DEF, A.Rage],
    PropBases: [3000, 400, 100, 2],
  });
  const team = (id: number) => [1, 2, 3, 4, 5, 6].map((pos) => member(pos, id));
  const bare = { maxround: 5, atkteam: team(91001), defteam: team(91009), atkPets: [], defPets: [] };
  let report: BattleReport | undefined;
  await game.done((done) =>
    ask(C2S('cs.TestBattle'), bare, (reply) => {
      report = reply.report;
      done();
    }),
  );
  // The seventh member takes place 1, which the first of the six already holds.
  const crowd = { ...bare, atkteam: [...team(91001), member(1, 91001)] };
  // A reply would put a new object into report, so the same reference afterwards proves that the
  // callback of the refused request has not run.
  const again = report;
  ask(C2S('cs.TestBattle'), crowd, (reply) => {
    report = reply.report;
  });
  // A callback that must not run cannot be awaited, so a fixed time passes before the tip is
  // looked for.
  await pass(POPPED);
  expect([report === again, APP.GUI.Search('UITips') !== null]).toEqual([true, true]);

  // This is still the report of the first request, which was checked for identity above.
  expect(report!.attack_members).toHaveLength(6);
  expect(report!.rounds.length).toBeLessThanOrEqual(5);
  expect(checkReport(report!)).toEqual([]);
});

test('a trial for developers loads when its component starts', async () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  const node = new Node('trial');
  node.addComponent('TestProto');
  stage.addChild(node);
  // Each attempt moves the engine on by 0.1 before it looks at the log, because the component
  // needs time to start and load.
  await vi.waitFor(async () => {
    await pass(0.1);
    expect(log).toHaveBeenCalledWith(expect.any(String), expect.objectContaining({ device_id: '8513215' }));
  });
  log.mockRestore();
});

test('developers can watch a fight between any two cards', async () => {
  testBattle(91001, 91005);
  await game.until(() => APP.GUI.Search('UIReplay'));
});

test('after a defeat, the way to levels leads to the strongest card that can still grow', async () => {
  await formStrongTeam(game);
  const { Resonance, Team } = APP.DATA;
  // filter makes a new array, so sorting by ce, highest first, leaves the order of the real
  // line-up alone.
  const [strongest, next] = Team.lineup.filter((card) => card !== undefined).sort((a, b) => b.ce - a.ce);
  // Only the strongest card counts as a position girl now, so the way to levels has to pass it
  // over and choose the second strongest.
  vi.spyOn(Resonance, 'isPositionGirl').mockImplementation((id) => id === strongest!.id);
  APP.BIZ.Additive('BIZBattleResult_Tower', 0, false);
  await seeResult(game);
  await pressText('卡牌升级');
  await game.until(() => APP.GUI.Search('UICardHome'));
  const { currentCard, currentSelectIndex } = APP.BIZ.Focus as BIZCardHome;
  expect([currentCard, currentSelectIndex]).toEqual([next, CARD_PAGES.growth]);
});
