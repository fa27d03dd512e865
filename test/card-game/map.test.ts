import { beforeEach, expect, test } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import { gain } from '../../server/card-game/goods.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { pass } from '../../src/engine/testing.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { find, press, textOf } from '../game/on-screen.ts';
import { CardGame } from './CardGame.ts';

const MAP = 'UIDungeons/content';
const firstStage = () => find(`${MAP}/chapter/stages/view/content`).children.find(({ active }) => active)!;

let game: HomeGame;
beforeEach(async () => {
  game = await CardGame.start();
});

test('a new player fights the first stage, sees how it went and comes back to the next one', async () => {
  await press('UICardGame/content/places/btnNext');
  await game.until(() => APP.GUI.Search('UIDungeons'));
  await pass(POPPED);
  expect(textOf(firstStage().find('title')!)).toContain('1-1');
  game.world.act(() =>
    gain(
      game.player,
      [91001, 91003, 91009].map((card) => [card, 1]),
    ),
  );
  const { Dungeons, ItemBag, Team } = APP.DATA;
  for (const [place, card] of [91001, 91003, 91009].entries())
    await game.done((done) => Team.SetLineUp(place, { id: card }, done));

  await press(firstStage().find('action')!);
  await press('UIStageInfo/content/ways/btnChallenge');
  await game.until(() => APP.GUI.Search('UIReplay'));
  await pass(POPPED);
  await press('UIReplay/content/btnSkip');
  await game.until(() => APP.GUI.Search('UICardResult'));
  await pass(POPPED);
  await press('UICardResult/content/ways/btnBack');
  await pass(POPPED);
  expect([Dungeons.IsStageClear(101, 1), ItemBag.GetCount(item.stamina)]).toEqual([true, 114]);
  expect(textOf(firstStage().find('title')!)).toContain('1-2');
});
