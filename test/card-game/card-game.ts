import { item } from '../../content/card-game/tables/ids.ts';
import { gain } from '../../server/card-game/goods.ts';
import { profiles } from '../../server/card-game/player.ts';
import { serverDay } from '../../server/features/functions.ts';
import { enter } from '../../src/card-game/entry.ts';
import { APP as CardAPP } from '../../src/card-game/ground/app.ts';
import { APP } from '../../src/core/app.ts';
import { resourceManager } from '../../src/core/resources/resource-manager.ts';
import { DAY } from '../../src/core/time/calendar.ts';
import { pass, until } from '../../src/engine/testing.ts';
import { closeMainLayer } from '../../src/net/feedback.ts';
import { HomeGame, POPPED } from '../game/home-game.ts';
import { find, press } from '../game/on-screen.ts';

type Beginning = Parameters<typeof HomeGame.start>[0];

/**
 * Opens the card game as a player does, with the server's world in the same process:
 *
 *     const game = await CardGame.start({ past: 'grown' });
 *     APP.BIZ.Active('BIZCardList');
 *
 * `level` is the player's level in both games. The result works as in `HomeGame`; `answer`, `refusing` and `asked`
 * also know the card game's requests.
 */
export const CardGame = {
  async start(beginning: Beginning = {}): Promise<HomeGame> {
    // An earlier game would still be subscribed to messages.
    if (APP.MainLayer) closeMainLayer();
    const game = await HomeGame.start(beginning);
    const { level } = beginning;
    if (level) game.world.act(() => Object.assign(profiles.of(game.player), { level }));
    // Screens of the live game, which are needed when the player leaves.
    await until(resourceManager.resPrefabHome.load());
    // Comes with the list of servers
    APP.DATA.serverOpenTime = game.world.clock.now() - DAY * (serverDay(game.player) - 1);
    await openCards(game);
    return game;
  },
};

/** Opens the card game, as after a sign-in with `?game=cards`. */
export async function openCards(game: HomeGame): Promise<void> {
  void enter();
  await game.until(() => APP.GUI.Search('UICardGame'));
}

/** Gives a new player some levels and four golden cards, and puts these into his team. */
export async function formStrongTeam(game: HomeGame): Promise<void> {
  const { CardBag, Team } = CardAPP.DATA;
  game.world.act(() =>
    gain(game.player, [
      ...[91001, 91003, 91012, 91009].map((card) => [card, 1] as const),
      [item.experience, 9000],
    ]),
  );
  await game.until(() => CardBag.GetTotalCount() === 4);
  await game.done((done) => Team.SetBestLineUp(done));
}

/** Skips a fight until its result shows. The first rounds can't be skipped, and short fights end with them. */
export async function watchFight(game: HomeGame): Promise<void> {
  await game.until(() => APP.GUI.Search('UIReplay'));
  await pass(POPPED);
  const isSeen = () => APP.GUI.Search('UICardResult');
  await game.until(() => isSeen() || find('UIReplay/content/btnSkip').active);
  if (!isSeen()) await press('UIReplay/content/btnSkip');
  await seeResult(game);
}

/** Waits until the result of a fight shows and takes taps. */
export const seeResult = (game: HomeGame): Promise<void> =>
  game.until(() => APP.GUI.Search('UICardResult') && !find('UICardResult/content/cover').active);

/** Watches a fight and returns to the screen before it. */
export async function endFight(game: HomeGame): Promise<void> {
  await watchFight(game);
  await press('UICardResult/content/ways/btnBack');
  await pass(POPPED);
}
