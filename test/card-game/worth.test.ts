/*
 * Checks that a card has the same attributes on its page as the server gives its fighter. The test
 * writes the card's levels and gear straight into the server's records, waits until the client's
 * team has both cards, then compares the two results. A last step proves that the parts really
 * contribute, because a part that is missing on both sides would otherwise go unnoticed.
 */
import { expect, test } from 'vitest';
import { coreOf } from '../../content/card-game/tables/ids.ts';
import {
  arms,
  cards,
  equipment,
  exclusives,
  featureGems,
  gems,
  imprints,
} from '../../server/card-game/belongings.ts';
import { playerLineUp } from '../../server/card-game/fights.ts';
import { gain } from '../../server/card-game/goods.ts';
import { profiles } from '../../server/card-game/player.ts';
import { teamsOf } from '../../server/card-game/teams.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { DNAImprintConfig, HonorItemConfig } from '../../src/card-game/tables/cards.ts';
import { TeamType } from '../../src/card-game/tables/enums/cards.ts';
import { CardGame } from './card-game.ts';

const { MAIN_TEAM } = TeamType;
const [FIRST, SECOND] = [91001, 91005];
/** One gem of each kind, and the feature gem for this pattern. */
const GEMS = [72014, 72023, 72034, 72044, 72101];
const ARMS = 71001;
const KEEPSAKE = 71102;

test("a card's power on its page matches its attributes in fights, with all gear", async () => {
  const game = await CardGame.start();
  const { player } = game;
  game.world.act(() => {
    Object.assign(profiles.of(player), { level: 40, cloneconnects: [1] });
    const [imprint] = DNAImprintConfig.rows();
    gain(
      player,
      [FIRST, SECOND, ...GEMS, ARMS, coreOf(FIRST), ...(imprint ? [imprint.ID] : [])].map((id) => [id, 1]),
    );
    // Reads the ids back from the server's records, because gems, cores and imprints are kept
    // there under ids of their own, not under those passed to `gain`.
    const ids = (kept: { of(owner: typeof player): object }) => Object.keys(kept.of(player)).map(Number);
    const [card, other] = [cards.of(player)[FIRST]!, cards.of(player)[SECOND]!];
    Object.assign(card, {
      level: 45,
      awake: 5,
      upgrade: 2,
      heartlevel: [{ key: 1, value: 10 }],
      limitlevel: 2,
      honorlevel: 4,
      honoritems: HonorItemConfig.rows().map(({ ID }) => ID),
      gems: ids(gems),
      gemfeature: ids(featureGems)[0],
      exclusiveid: ids(exclusives)[0],
      markids: ids(imprints),
      resarms: [ARMS],
    });
    Object.assign(other, { level: 20, awake: 2 });
    exclusives.of(player)[card.exclusiveid]!.level = 10;
    // Enough items in each slot for its effect
    for (const slot of arms.of(player)[ARMS]!.setitems) slot.ids = Array(9).fill(KEEPSAKE);
    for (const piece of Object.values(equipment.of(player)))
      Object.assign(piece, { level: 8, refineawake: 2 });
    // Fills the second and fourth of six places, with the second card in front. Fighters leave out
    // the empty places, so `shown[1]` below is the card with all the gear.
    Object.assign(teamsOf(player, MAIN_TEAM).teams[0]!, { baseids: [0, SECOND, 0, FIRST, 0, 0] });
  });
  await game.until(() => APP.DATA.Team.lineupCount === 2);

  const { fighters } = playerLineUp(player, MAIN_TEAM, 1);
  const shown = fighters.map(({ id }) => APP.DATA.CardBag.Get(id)!);
  expect(shown.map(({ id }) => id)).toEqual([SECOND, FIRST]);
  expect(shown.map(({ finalAttributes }) => finalAttributes)).toEqual(
    fighters.map(({ attributes }) => attributes),
  );
  // All parts contribute on both sides
  const { sources, passives, gemCE } = shown[1]!.sheet;
  // Finds the parts whose values are all zero or missing. `gemCE` is a bare number, so it is
  // wrapped in an array to be checked like the others.
  const empty = Object.entries({ ...sources, gemCE }).filter(
    ([, source]) => !Object.values(typeof source === 'number' ? [source] : source).some(Boolean),
  );
  expect(empty.map(([name]) => name)).toEqual(['fetters']);
  expect(Object.values(passives).map(({ length }) => length)).not.toContain(0);
});
