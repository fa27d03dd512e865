/*
 * Checks that client and server agree on which cards lend their levels and which borrow them, also
 * after rebirths, lost replies and a new sign-in. The server's cards are changed directly or
 * through requests, and the client's view is then read from APP.DATA. The function known takes a
 * snapshot of that view, and knownAfterSignIn takes another one built afresh from the server, so
 * equal snapshots mean that nothing drifted apart. Each test starts with the same five cards,
 * whose levels decide who lends.
 */
import { beforeEach, expect, test } from 'vitest';
import { chipOf, item } from '../../content/card-game/tables/ids.ts';
import { cards } from '../../server/card-game/belongings.ts';
import { playerLineUp } from '../../server/card-game/fights.ts';
import { gain } from '../../server/card-game/goods.ts';
import { World } from '../../server/world/world.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { askWithRetry, C2S } from '../../src/card-game/ground/requests.ts';
import { TeamType } from '../../src/card-game/tables/enums/cards.ts';
import { pass } from '../../src/engine/testing.ts';
import { closeMainLayer } from '../../src/net/feedback.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { find, press } from '../game/on-screen.ts';
import { CardGame, openCards } from './card-game.ts';

/** From the strongest down. The first three lend their levels. */
const [FIRST, SECOND, THIRD, FOURTH, FIFTH] = [91001, 91003, 91012, 91002, 91011] as const;
/**
 * With equal stars the level decides the rank, so 50, 45 and 40 lend at first, and 30 and 20 may
 * borrow. Tests that lower a lender make the next card in this order move up.
 */
const LEVELS = { [FIRST]: 50, [SECOND]: 45, [THIRD]: 40, [FOURTH]: 30, [FIFTH]: 20 };

/** Indexes of pages in the card's home. */
const [TALENTS, STARS] = [2, 3];

let game: HomeGame;

/**
 * Settles when the reply has arrived, and asks again if the link is lost, which the tests with
 * lost replies need.
 */
const send = (name: 'ResonanceOnBattle' | 'KnightReborn' | 'KnightLevelUp', body: object) =>
  game.done((done) => askWithRetry(C2S(`cultivate.${name}`), body as never, () => done()));
/**
 * A baseid of 0 empties the place.
 */
const place = (pos: number, baseid: number) => send('ResonanceOnBattle', { pos, baseid });
const reborn = (baseid: number) => send('KnightReborn', { baseid });
const feed = (baseid: number) => send('KnightLevelUp', { baseid, items: [{ id: item.honey, num: 1 }] });

beforeEach(async () => {
  game = await CardGame.start({ level: 30 });
  const { player, world } = game;
  world.act(() => {
    const all = Object.entries(LEVELS).map(([id, level]) => ({ id: Number(id), level }));
    // The cards must be gained first, because the next line writes into the records that this
    // creates.
    gain(player, [...all.map(({ id }) => [id, 1] as const), [item.honey, 50], [item.diamond, 1000]]);
    for (const { id, level } of all) Object.assign(cards.of(player)[id]!, { level, awake: 4 });
  });
  // The client learns of the new cards a little later, and tests would otherwise act on an empty
  // bag.
  await game.until(() => APP.DATA.CardBag.GetTotalCount() === 5);
});

/** What the client knows of cards and places. */
function known() {
  // The levels are sorted because the order of the bag may differ after a new sign-in, which must
  // not count as a difference.
  const { CardBag, Resonance } = APP.DATA;
  return {
    places: Resonance.PositionGirls().map(({ baseid }) => baseid),
    guests: Resonance.effects,
    lenders: Resonance.sources,
    levels: CardBag.Array.map(({ id, level, awakeLevel }) => [id, level, awakeLevel]).sort(),
  };
}

/** Signs in again, and returns what the client knows then. */
async function knownAfterSignIn(player = game.player) {
  closeMainLayer();
  await game.signIn(player);
  await openCards(game);
  return known();
}

/** Runs an action whose reply is lost, together with all news that the server sends with it. */
async function losingReply(act: () => Promise<void>): Promise<void> {
  // The order matters: the request goes out while replies are dropped, the server gets 0.2 seconds
  // to carry it out, and then the link is cut and renewed so that the client asks again. Awaiting
  // the action earlier would wait for a reply that never comes.
  game.losesReplies = true;
  const acting = act();
  await pass(0.2);
  game.losesReplies = false;
  game.loseLink();
  game.connect();
  await acting;
}

test.each([
  [
    "a lender's rebirth makes a guest a lender: he leaves his place, and can eat and be reborn again",
    async () => {
      await place(1, FOURTH);
      await place(2, FIFTH);
      // With FIRST reborn, the highest levels are 45, 40 and 30, so the guest FOURTH becomes the
      // third lender and has to leave. FIFTH keeps his place.
      await reborn(FIRST);
      expect(known()).toMatchObject({ guests: [FIFTH], lenders: [SECOND, THIRD, FOURTH] });
      await feed(FOURTH);
      await reborn(FOURTH);
    },
    // FOURTH is reborn, so FIFTH is the third lender now
    { guests: [], lenders: [SECOND, THIRD, FIFTH] },
  ],
  [
    'a reborn lender becomes a guest of his former guest',
    async () => {
      await place(1, FOURTH);
      await reborn(FIRST);
      // FIRST has lost his levels and is no longer a lender, so he may now take the place that
      // FOURTH had to leave.
      await place(2, FIRST);
    },
    { guests: [FIRST], lenders: [SECOND, THIRD, FOURTH] },
  ],
  [
    'a former guest does not return to his place when the reborn card has grown again',
    async () => {
      await place(1, FOURTH);
      await reborn(FIRST);
      // At 60 FIRST lends again and FOURTH drops out of the lenders, yet the expected guests stay
      // empty: a place once lost has to be taken anew.
      game.world.act(() => Object.assign(cards.of(game.player)[FIRST]!, { level: 60, awake: 4 }));
      await game.until(() => APP.DATA.CardBag.Get(FIRST)!.originLevel === 60);
    },
    { guests: [], lenders: [FIRST, SECOND, THIRD] },
  ],
])('%s', async (_, play, expected) => {
  await play();
  const before = known();
  expect(before).toMatchObject(expected);
  expect(await knownAfterSignIn()).toEqual(before);
});

test.each(['kept', 'lost'])("a lender's rebirth with a reply that is %s", async (reply) => {
  // Either cuts the link around each step or simply runs it, so both cases must reach the same
  // state.
  const act = reply === 'lost' ? losingReply : (work: () => Promise<void>) => work();
  await act(() => place(1, FOURTH));
  await act(() => reborn(FIRST));
  await act(() => feed(FOURTH));
  await act(() => place(1, FIRST));
  const before = known();
  expect(before).toMatchObject({ guests: [FIRST], lenders: [SECOND, THIRD, FOURTH] });
  expect(await knownAfterSignIn()).toEqual(before);
  // FIRST is already reborn and lives as a guest now, so another rebirth is refused.
  await expect(reborn(FIRST)).rejects.toThrow();
});

test('free places have a red point only while a card can gain levels there', async () => {
  const isCalling = () => APP.DATA.Resonance.ShowRedot();
  expect(isCalling()).toBe(true);
  // When each card has level 50, the lenders have nothing to give that a guest lacks, so the red
  // point must go although places are free.
  game.world.act(() => {
    for (const card of Object.values(cards.of(game.player))) card.level = 50;
  });
  await game.until(() => !isCalling());
});

test('a guest is never weaker than alone, also in fights', async () => {
  const { player, world } = game;
  const guest = APP.DATA.CardBag.Get(FIFTH)!;
  await game.done((done) => APP.DATA.Team.SetLineUp(0, { id: FIFTH }, done));
  await place(1, FIFTH);
  // He borrows the lowest level of the lenders, 40 out of 50, 45 and 40, instead of his own 20.
  expect([guest.level, guest.awakeLevel]).toEqual([40, 4]);
  // The lenders have more stars, but lower levels
  world.act(() => {
    for (const id of [FIRST, SECOND, THIRD]) Object.assign(cards.of(player)[id]!, { level: 10, awake: 5 });
  });
  await game.until(() => APP.DATA.CardBag.Get(FIRST)!.originLevel === 10);
  // Level and stars are compared separately: his own 20 beats the lent 10, while the lent 5 stars
  // beat his own 4.
  expect([guest.level, guest.awakeLevel]).toEqual([20, 5]);
  const [fighter] = playerLineUp(player, TeamType.MAIN_TEAM, 1).fighters;
  // The server computes the fighter and the client computes the card's page, so this fails if one
  // of them forgets the borrowed values.
  expect(fighter!.attributes).toEqual(guest.finalAttributes);
});

test('a guest learns talents with borrowed stars, and keeps them when he leaves', async () => {
  const page = 'UICardHome/content/sheet/RootDetailInfo';
  const openPage = async (index: number) => {
    APP.BIZ.Active('BIZCardHome', APP.DATA.CardBag.Array, FIFTH, index);
    await pass(POPPED);
  };
  const isLocked = (talent: number) => find(`${page}/TapTalent/map/talent${talent}/lock`).active;
  const learn = () => press(`${page}/TapTalent/advance/btnAdcance`);
  const learned = () => cards.of(game.player)[FIFTH]!.upgrade;
  game.world.act(() => {
    gain(game.player, [
      [item.coin, 1_000_000],
      [chipOf(FIFTH), 500],
    ]);
    // Without stars of his own the talents are locked. Coins and chips were given above, so a
    // refusal can't come from a lack of goods.
    cards.of(game.player)[FIFTH]!.awake = 0;
  });
  await pass(0.2);
  await openPage(TALENTS);
  expect([isLocked(1), isLocked(2)]).toEqual([true, true]);
  await learn();
  expect(learned()).toBe(0);

  await place(1, FIFTH);
  await openPage(STARS);
  const rows = find(`${page}/TapAwake/stars/view/content`).children;
  // While the stars are borrowed, no row may offer to grow them.
  expect(rows.filter((row) => row.find('btnGrow')!.active)).toEqual([]);
  await openPage(TALENTS);
  await learn();
  // The next talent's lock breaks
  await pass(0.6);
  expect([learned(), isLocked(1), isLocked(2)]).toEqual([1, false, false]);

  // Leaving takes the borrowed stars away, but the learned talent and the lock opened after it
  // must remain.
  await place(1, 0);
  await openPage(TALENTS);
  expect([isLocked(1), isLocked(2)]).toEqual([false, false]);
});

test('accounts whose guests have become lenders are repaired when they are read', async () => {
  const { player, files, world } = game;
  await place(1, FOURTH);
  const stored = JSON.parse(files.read(player.name)!);
  // Writes an account that the server itself would no longer produce: THIRD lends and at the same
  // time sits in the first place.
  stored['card resonance'].cards = [THIRD, FOURTH, 0];
  files.write(new Map([[player.name, JSON.stringify(stored)]]));
  // A new world reads the altered file, as after a restart. The repair must put out THIRD alone,
  // while FOURTH keeps the second place.
  const restarted = new World(files, 1, true, world.clock).player(player.id);
  expect(await knownAfterSignIn(restarted)).toMatchObject({ places: [0, FOURTH, 0], guests: [FOURTH] });
  // Guests can't be levelled up, so the success of this request shows that THIRD is free again.
  await feed(THIRD);
});
