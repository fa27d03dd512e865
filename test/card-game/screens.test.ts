/*
 * Drives the home screen, the result panel, the choice of a team and the choice of a portrait by
 * taps, as a player would. Each test first puts data into the client or the server, then waits for
 * the panel or the data to arrive, and reads texts and callbacks afterwards. The waits are needed
 * because panels open and news arrives with a delay.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import { gain } from '../../server/card-game/goods.ts';
import { profiles } from '../../server/card-game/player.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { TeamType } from '../../src/card-game/tables/enums/cards.ts';
import { List } from '../../src/engine/controls/list.ts';
import { pass } from '../../src/engine/testing.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { find, press, textOf } from '../game/on-screen.ts';
import { CardGame } from './card-game.ts';

const HOME = 'UICardGame/content';

let game: HomeGame;
beforeEach(async () => {
  game = await CardGame.start();
});

test('the home screen shows the chosen card, and announces a new function until it is visited', async () => {
  game.world.act(() => gain(game.player, [[91003, 1]]));
  await game.until(() => APP.DATA.CardBag.GetTotalCount() === 1);
  // Set on the client alone, and after the card has arrived, since the showcase has to find it in
  // the bag.
  APP.DATA.Player.SetData({ level: 3, defaulthome: 91003 });
  await pass(0.1);
  expect(textOf(`${HOME}/middle/showcase/plate/text`)).toBe('赖床公主');
  // The text is remembered and not spelled out, because the test merely needs the visited
  // announcement to be replaced by something else.
  const news = textOf(`${HOME}/tips/template/name`);
  await press(`${HOME}/tips/template`);
  expect(APP.BIZ.Focus?.Name).not.toBe(APP.BIZ.HOME);
  await APP.BIZ.FallBack();
  await pass(POPPED);
  expect(textOf(`${HOME}/tips/template/name`)).not.toBe(news);
});

test('the arrow on the home screen scrolls on until the last place, and then back to the first', async () => {
  APP.DATA.Player.SetData({ level: 60 });
  await pass(0.1);
  const list = find(`${HOME}/places/tiles`).getComponent(List)!;
  const steps: number[] = [];
  for (let i = 0; i < 3; i++) {
    await press(`${HOME}/places/more`);
    await pass(0.5);
    steps.push(list.offsetX);
  }
  // The list can't scroll further than the width of its content minus its own, for example 300 for
  // 1000 and 700. The first tap must stop short of that, the second land exactly on it, and the
  // third return to 0.
  const end = list.content!.width - list.node.width;
  expect(steps).toEqual([expect.any(Number), end, 0]);
  expect(steps[0]).toBeLessThan(end);
});

test('a result shows the data that it is given, and its button runs the given callback', async () => {
  const result = APP.BIZ.Additive('BIZBattleResult_Tower', 1, true)!;
  Object.assign(result, { onPlayback: vi.fn(), onBack: vi.fn() });
  // Three rewards are given but two cells are expected: experience is shown as the player's gain
  // and not among the goods.
  result.ShowRewards([
    { value: item.coin, size: 240 },
    { value: item.experience, size: 18 },
    { value: item.bread, size: 2 },
  ]);
  await game.until(() => APP.GUI.Search('UICardResult'));
  await pass(0.1);
  const goods = find('UICardResult/content/spoils/goods').children.filter(({ active }) => active);
  expect(goods.map((cell) => textOf(cell.find('count')!))).toEqual(['240', '2']);
  expect(textOf('UICardResult/content/spoils/player/gain')).toContain('18');
  await press('UICardResult/content/ways/btnReplay');
  // The panel ignores early taps. After the pause of 2.1 seconds both buttons work, and one call
  // each shows that the first tap wasn't kept for later.
  expect(result.onPlayback).not.toHaveBeenCalled();
  await pass(2.1);
  await press('UICardResult/content/ways/btnReplay');
  await press('UICardResult/content/ways/btnBack');
  expect([result.onPlayback, result.onBack].map((spy) => vi.mocked(spy!).mock.calls.length)).toEqual([1, 1]);
});

test('the choice of a team returns the one that the player taps', async () => {
  const { CardBag, Team } = APP.DATA;
  const type = TeamType.MAIN_TEAM;
  game.world.act(() =>
    gain(game.player, [
      [91001, 1],
      [91002, 1],
    ]),
  );
  await game.until(() => CardBag.GetTotalCount() === 2);
  // Six places with a card in the first one; zeros stand for empty places.
  const baseids = [91001, 0, 0, 0, 0, 0];
  const teams = [1, 2].map((teamid) => ({ teamid, name: '', baseids, formation: baseids }));
  // Team 1 is set as the current one, so the 2 passed to the callback can only come from the tap
  // on the second entry.
  Team.InitByServer({ teamtype: type, teamidonbattle: 1, teams });
  const done = vi.fn();
  APP.BIZ.Active('BIZNewCommonBattle', 1, 0, type, 1, done);
  await game.until(() => APP.GUI.Search('UICardLineUp'));
  await pass(0.1);
  await press(find('UICardLineUp/content/teams/view/content').children[1]!);
  await press('UICardLineUp/content/shelf/btnGo');
  expect(done).toHaveBeenCalledExactlyOnceWith(2);
});

test('the player chooses another card for the home screen, and the server stores it', async () => {
  const { CardBag, Player } = APP.DATA;
  game.world.act(() =>
    gain(game.player, [
      [91001, 1],
      [91003, 1],
    ]),
  );
  await game.until(() => CardBag.GetTotalCount() === 2);
  await press(`${HOME}/middle/showcase/plate`);
  const PORTRAIT = 'UICardPortrait/content';
  await press(`${PORTRAIT}/middle/btnRight`);
  // Read before confirming, because the choice is whatever card lies to the right of the current
  // one.
  const chosen = textOf(`${PORTRAIT}/middle/plate/text`);
  await press(`${PORTRAIT}/shelf/btnGo`);
  expect(textOf(`${HOME}/middle/showcase/plate/text`)).toBe(chosen);
  // Compares the server's stored card with the client's, so a change that merely showed on the
  // screen would fail here.
  expect(profiles.of(game.player).defaulthome).toBe(Player.defaulthome);
});
