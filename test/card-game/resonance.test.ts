/*
 * Checks resonance, in which weak cards borrow levels from the three strongest, once through
 * direct requests and once through the dormitory screen. The first test compares the client's
 * attributes with those the server takes into a fight, and tries requests that must be refused.
 * The second follows a player who moves a card in, wakes it and buys a bed.
 */
import { expect, test } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import { cards } from '../../server/card-game/belongings.ts';
import { playerLineUp } from '../../server/card-game/fights.ts';
import { gain } from '../../server/card-game/goods.ts';
import { profiles } from '../../server/card-game/player.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { ask, C2S } from '../../src/card-game/ground/requests.ts';
import { TeamType } from '../../src/card-game/tables/enums/cards.ts';
import { pass } from '../../src/engine/testing.ts';
import { POPPED } from '../game/home-game.ts';
import { find, press, textOf } from '../game/on-screen.ts';
import { CardGame } from './card-game.ts';

const GROWN = [91001, 91003, 91012];
const [SMALL, OTHER] = [91004, 91002];

test("a card in resonance is as strong on its page as in fights, and can't be levelled up", async () => {
  const game = await CardGame.start();
  const { player } = game;
  game.world.act(() => {
    profiles.of(player).level = 30;
    gain(
      player,
      [...GROWN, SMALL, OTHER, 91011].map((id) => [id, 1]),
    );
    gain(player, [[item.honey, 5]]);
    // The levels become 40, 41 and 42, so a guest gets 40, the lowest of them.
    for (const [i, id] of GROWN.entries()) Object.assign(cards.of(player)[id]!, { level: 40 + i, awake: 4 });
  });
  await game.until(() => APP.DATA.CardBag.GetTotalCount() === 6);
  const { CardBag, Resonance, Team } = APP.DATA;
  await game.done((done) => Team.SetLineUp(0, { id: SMALL }, done));
  // Position 1 unless told otherwise; a baseid of 0 empties it.
  const place = (baseid: number, pos = 1) =>
    game.done((done) => ask(C2S('cultivate.ResonanceOnBattle'), { pos, baseid }, done));
  await place(SMALL);
  const small = CardBag.Get(SMALL)!;
  // The borrowed level is what the card shows, while its own level 1 is kept beside it and comes
  // back when it leaves.
  expect([small.level, small.originLevel, Resonance.isPositionGirl(SMALL)]).toEqual([40, 1, true]);
  const [fighter] = playerLineUp(player, TeamType.MAIN_TEAM, 1).fighters;
  expect(fighter!.attributes).toEqual(small.finalAttributes);

  const feast = { baseid: SMALL, items: [{ id: item.honey, num: 1 }] };
  await expect(game.done((done) => ask(C2S('cultivate.KnightLevelUp'), feast, done))).rejects.toThrow();
  // A card that lends its level can't be a guest at the same time.
  await expect(place(GROWN[0]!, 2)).rejects.toThrow();
  await place(0);
  expect(small.level).toBe(1);
});

test('a weak card borrows levels while it lives in the dormitory', async () => {
  const game = await CardGame.start({ past: 'grown' });
  const { Resonance } = APP.DATA;
  // The third lender sets the level that guests get. Lowering it to 20 makes the expected label
  // 1→20 below.
  const [, , weakest] = Resonance.ResonanceGirls();
  game.world.act(() => {
    Object.assign(cards.of(game.player)[weakest!.id]!, { level: 20 });
    gain(game.player, [[weakest!.id, 1]]);
  });
  await game.until(() => weakest!.originLevel === 20);
  APP.BIZ.Active('BIZGirlResonance');
  await pass(POPPED);
  expect(textOf('UIDorm/content/shelf/btnNext/label')).toBe('请人住进来');
  await press('UIDorm/content/shelf/btnNext');
  await pass(POPPED);
  await press(find('UISwitchShowGirl_CardBag4GirlFlow/content/cards/view/content').children[0]!);
  await pass(POPPED);
  // Read after the move, because the test taps the first card on offer without knowing which it
  // is.
  const [sleeper] = Resonance.effects;
  const levels = () => textOf('UIDorm/scene/room1/moving/body/asleep/levels');
  expect([APP.DATA.CardBag.Get(sleeper!)!.level, levels()]).toEqual([20, '1→20级']);
  // The alarm wakes the sleeper, who leaves the bed, and then disappears itself.
  await press('UIDorm/scene/alarm1');
  await pass(1);
  expect([Resonance.effects, find('UIDorm/scene/alarm1').active]).toEqual([[], false]);
  // A further bed costs diamonds, so the game asks first
  const beds = () => Resonance.GetBuyCount();
  await press('UIDorm/scene/room4');
  // The tap alone must not buy anything; the count rises to 1 once the dialog is confirmed.
  expect(beds()).toBe(0);
  await press('UIDialog/Content/btnEnsure');
  expect(beds()).toBe(1);
});
