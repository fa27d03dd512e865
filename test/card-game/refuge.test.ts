import { beforeEach, expect, test } from 'vitest';
import { APP } from '../../src/card-game/ground/app.ts';
import { pass } from '../../src/engine/testing.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { find, press, textOf } from '../game/on-screen.ts';
import { CardGame } from './CardGame.ts';

let game: HomeGame;
beforeEach(async () => {
  game = await CardGame.start({ past: 'grown' });
});

/** From the home through the sanctuary, as a player goes. */
async function enter(button: string, tab = 0): Promise<void> {
  APP.BIZ.Active('BIZSanctuaryNew');
  await game.until(() => APP.GUI.Search('UISanctuary'));
  await pass(POPPED);
  await press(find('UISanctuary/content/btnRoot').children[tab]!);
  const list = tab ? 'chaPanel/loopcha' : 'snsPanel/loopsns';
  await press(`UISanctuary/content/${list}/view/content/${button}`);
  await game.until(() => APP.GUI.Search('UICardPanel'));
  await pass(POPPED);
}

/** To the end of a fight, and back to where it was begun. */
async function watch(): Promise<void> {
  await game.until(() => APP.GUI.Search('UIReplay'));
  await pass(POPPED);
  const isSeen = () => APP.GUI.Search('UICardResult');
  await game.until(() => isSeen() || find('UIReplay/content/btnSkip').active);
  if (!isSeen()) await press('UIReplay/content/btnSkip');
  await game.until(isSeen);
  await pass(POPPED);
  await press('UICardResult/content/ways/btnBack');
  await pass(POPPED);
}

const next = 'UICardPanel/content/shelf/btnNext';
const state = () => textOf('UICardPanel/content/state/now/stateText');

test('three floors up the tower a chest stands in the way, and the fourth comes behind it', async () => {
  await enter('btnTower');
  for (let floor = 1; floor <= 3; floor++) {
    await press(next);
    await watch();
    expect(state()).toBe(`第${floor}层`);
  }
  expect(textOf(`${next}/label`)).toBe('打开楼层宝箱');
  await press(next);
  await pass(POPPED);
  APP.BIZ.Focus?.CloseBranch('BIZGetItemNew');
  expect(textOf(`${next}/label`)).toBe('挑战第4层');
});

test('whoever bathes for half an hour comes out fonder of the player', async () => {
  await enter('btnHotSpring');
  await press(next);
  const { kids } = APP.DATA.HotSpring.GirlHotSpringInfo!;
  const love = () =>
    kids.map((id) => APP.DATA.CardBag.Get(id)!).map(({ loveLevel, loveExp }) => 1000 * loveLevel + loveExp);
  const before = love();
  game.world.clock.skip(1800);
  APP.TIME.startTime += 1800;
  await pass(2);
  expect(state()).toBe('泡好了');
  await press(next);
  expect(love().map((now, i) => now > before[i]!)).toEqual(kids.map(() => true));
});

test.each(['btnTraining', 'btnShelter'])(
  'a victory behind %s costs stamina, turns it into experience, and leads back',
  async (button) => {
    await enter(button);
    const stamina = () => APP.DATA.ItemBag.GetCount(3);
    const [before, { exp }] = [stamina(), { ...APP.DATA.Player }];
    await press(next);
    await watch();
    expect(find('UICardPanel').active).toBe(true);
    expect(APP.DATA.Player.exp - exp).toBe(10 * (before - stamina()));
    expect(stamina()).toBeLessThan(before);
  },
);
