/*
 * Follows a new player through the first steps on the home screen: the greeting, the news strip,
 * the tiles of places and the events of the day. Goods and levels change on the server through
 * world.act, and after a pause the tests read what the client shows. The helpers below read texts
 * from the node tree, so they depend on the paths of the home screen and work only while it is
 * open.
 */
import { beforeEach, expect, test } from 'vitest';
import { levelOf } from '../../content/card-game/tables/functions.ts';
import { item } from '../../content/card-game/tables/ids.ts';
import { count, gain, spend } from '../../server/card-game/goods.ts';
import { profiles } from '../../server/card-game/player.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import { pass } from '../../src/engine/testing.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { find, press, textOf } from '../game/on-screen.ts';
import { CardGame } from './card-game.ts';

const HOME = 'UICardGame/content';
const TALK = `${HOME}/middle/showcase/talk`;
/**
 * An index into the children of the tile list, counted from 0.
 */
const CAMP = 2;

let game: HomeGame;
beforeEach(async () => {
  game = await CardGame.start();
});

const give = async (...goods: [id: number, amount: number][]) => {
  game.world.act(() => gain(game.player, goods));
  await pass(POPPED);
};
/**
 * Spends the whole stock of each item, however large it is, then visits the card list and comes
 * back, so that the next reading is of a home screen that has been opened anew.
 */
async function useUp(...ids: number[]): Promise<void> {
  game.world.act(() =>
    spend(
      game.player,
      ids.map((id) => [id, count(game.player, id)]),
    ),
  );
  APP.BIZ.Active('BIZCardList');
  await game.until(() => APP.GUI.Search('UICardList'));
  await home();
}
/**
 * The words may be broken into two lines. Removing the break lets toContain find a phrase that
 * runs across it.
 */
const words = () => textOf(`${TALK}/words`).replace('\n', '');
/**
 * Gives undefined while no strip is active, otherwise its name and its news joined by a full-width
 * colon.
 */
const news = () => {
  const [strip] = find(`${HOME}/tips`).children.filter(({ active }) => active);
  return strip && ['name', 'news'].map((part) => textOf(strip.find(part)!)).join('：');
};
const place = (i: number) => find(`${HOME}/places/tiles/view/content`).children[i]!;
const home = async () => {
  await APP.BIZ.FallBack(APP.BIZ.HOME);
  await pass(POPPED);
};

test('the greeting card names the next task and leads to it', async () => {
  // From here on, each step removes the reason for the current hint, so the next one appears: no
  // cards, then empty places, then tickets to spend, then food for the cards, and at last nothing
  // until tomorrow. The order of the steps therefore matters.
  expect(words()).toContain('抽张卡');
  await give([91001, 1], [91003, 1]);
  expect(words()).toContain('空位');
  await press(TALK);
  await game.until(() => APP.GUI.Search('UITeam'));
  await game.done((done) => APP.DATA.Team.SetBestLineUp(done));
  await home();
  expect(words()).toContain('去抽卡');
  await useUp(item.drawTicket);
  expect(words()).toContain('喂卡牌');
  await press(TALK);
  await game.until(() => APP.GUI.Search('UICardHome'));
  await home();
  await useUp(item.stamina, item.bread, item.pancakes);
  // Meals begin at a higher level
  expect(words()).toContain('明天再早');
  // Sets the level directly in the server's profile, to exactly the one at which Recovery unlocks.
  game.world.act(() => Object.assign(profiles.of(game.player), { level: levelOf(FunctionType.Recovery) }));
  await pass(POPPED);
  expect(words()).toContain('正好开饭');
});

test('the home screen announces each unlocked place until the player has opened it', async () => {
  // Before any level is gained there is no news, and the camp shows its lock. Pressing the locked
  // tile must open nothing.
  expect([news(), place(CAMP).find('lock')!.active]).toEqual([undefined, true]);
  await press(place(CAMP));
  expect(APP.GUI.Search('UICampJoin')).toBeNull();
  // Enough for level 3
  await give([item.experience, 180]);
  expect([news(), place(CAMP).find('lock')!.active]).toEqual(['任务：每天几件小事，做完有赏', false]);
  // Opening the announced place uses up its news, and the strip moves on to the next one, the
  // camp.
  await press(find(`${HOME}/tips`).children.find(({ active }) => active)!);
  await game.until(() => APP.BIZ.Focus?.Name === 'BIZWarToken');
  await home();
  expect(news()).toContain('营地');
});

test('a daily event shows on the home screen from the level that unlocks it', async () => {
  const events = () =>
    find(`${HOME}/middle/today`)
      .children.filter(({ active }) => active)
      .map((button) => textOf(button.find('name')!));
  // The time is right for the event from the start, so only the level can make the difference
  // between the two readings.
  game.world.clock.set('2027-01-06T08:10');
  await home();
  expect(events()).toEqual([]);
  await give([item.experience, 180]);
  expect(events()).toEqual(['早读']);
});
