/*
 * Checks through the clone screen that a set takes effect only when it is complete, and that the
 * tip names the strength the team gained.
 */
import { expect, test } from 'vitest';
import { gain } from '../../server/card-game/goods.ts';
import { NucleusConnectConfig } from '../../src/card-game/tables/cards.ts';
import { APP } from '../../src/card-game/toolbox/index.ts';
import { pass } from '../../src/engine/testing.ts';
import { POPPED } from '../game/home-game.ts';
import { find, press, textOf } from '../game/on-screen.ts';
import { CardGame } from './card-game.ts';

test('a complete set of clones makes the team stronger', async () => {
  const game = await CardGame.start({ past: 'grown' });
  const { Team, CardClone } = APP.DATA;
  const [first, ...others] = NucleusConnectConfig.Get(1)!.NucleusID;
  // Presses the button of the first row and tells whether set 1 is in effect afterwards.
  const begin = async () => {
    await press(find('UICardPanel/content/rows/view/content').children[0]!.find('action')!);
    await pass(0.1);
    return CardClone.IsEffect(1);
  };
  // Gives every card of the set but the first, so that the first try has to fail.
  game.world.act(() =>
    gain(
      game.player,
      others.map((id) => [id, 1] as const),
    ),
  );
  APP.BIZ.Active('BIZClone');
  await game.until(() => APP.GUI.Search('UICardPanel'));
  await pass(POPPED);
  expect(await begin()).toBe(false);

  game.world.act(() => gain(game.player, [[first!, 1]]));
  await pass(0.1);
  // Noted after the last card has arrived, so that the difference holds only what the set itself
  // adds.
  const before = Team.GetCE();
  expect([await begin(), Team.GetCE() > before]).toEqual([true, true]);
  await game.until(() => APP.GUI.Search('UITips'));
  expect(textOf('UITips/Content/BG/MSGContent')).toBe(`全队战力 +${Team.GetCE() - before}`);
});
