/*
 * Plays the gear screens of a grown account by pressing their buttons, and compares the client's
 * records in `APP.DATA` with what windows and texts show. A new game starts before each test, so
 * changes to its goods don't reach the next one. Goods are mostly put straight into the server's
 * records inside `game.world.act`; a wait after it lets the client catch up before a screen relies
 * on them. Tests about late replies set `game.delay` just before the request, so that presses can
 * come between it and its answer.
 */
import { beforeEach, expect, test } from 'vitest';
import { coreOf, item } from '../../content/card-game/tables/ids.ts';
import { cards, equipment, exclusives, gems } from '../../server/card-game/belongings.ts';
import { gain } from '../../server/card-game/goods.ts';
import { profiles } from '../../server/card-game/player.ts';
import type { CardGem } from '../../src/card-game/data/worn/gems.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { HonorItemConfig, HonorStarConfig } from '../../src/card-game/tables/cards.ts';
import { ExclusiveConfig, GemEntryProbConfig } from '../../src/card-game/tables/goods.ts';
import { kinds } from '../../src/card-game/wear/bag/resolvable.ts';
import { pass } from '../../src/engine/testing.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { find, isThere, press, pressText, textOf } from '../game/on-screen.ts';
import { CardGame } from './card-game.ts';

let game: HomeGame;
beforeEach(async () => {
  game = await CardGame.start({ past: 'grown' });
});

const ensure = () => press('UIDialog/Content/btnEnsure');

test("a card's power grows with its core and each gem", async () => {
  const { CardBag, ExclusiveBag, CardGems, Team } = APP.DATA;
  // Needs a card without a core, so that the first step of the test can put one on and raise the
  // power.
  const card = Team.lineup.find((each) => !each!.exclusive)!;
  // Holds the power after each step. The last line compares it with its own distinct values in
  // ascending order, which match only if the power rises strictly: [5, 5, 7] would become [5, 7],
  // so a step without any gain fails, too.
  const powers = [card.ce];
  APP.BIZ.Additive('BIZExclusiveDress', card);
  await pass(POPPED);
  await pressText('带上');
  await ensure();
  expect(CardBag.Get(card.id)!.exclusive!.id).toBe(coreOf(card.id));
  powers.push(card.ce);
  // The player first sees the core on the card
  expect(isThere('UIWearSheet')).toBe(false);
  await pass(1.5);
  expect(isThere('UIWearSheet')).toBe(true);
  APP.BIZ.Active('BIZExclusive', card, 1);
  await pass(POPPED);
  await pressText('升级');
  for (let level = 1; level <= 3; level++) await press('UIWearBench/content/sheet/actions/action');
  expect(ExclusiveBag.GetData(card.exclusiveid)!.level).toBe(3);
  powers.push(card.ce);
  APP.BIZ.Active('BIZGemChange', false, 1, card.id);
  await pass(POPPED);
  await press('UIWearBag/content/sheet/bag/view/content/piece');
  await pressText('嵌上');
  const gem = CardGems.Get(card.gems[0]!)!;
  // Checks the link from both sides: the gem's record names the card that wears it, and the first
  // slot on the screen shows the gem's level.
  expect([gem.knightid, textOf('UIWearBag/content/stage/slot0/level/text')]).toEqual([card.id, 'Lv.1']);
  powers.push(card.ce);
  expect(powers).toEqual([...new Set(powers)].sort((a, b) => a - b));
});

test("certificates, also merged from pieces, raise a card's honour", async () => {
  const card = APP.DATA.Team.lineup[0]!;
  // Looks up the certificates for a card that has no honour yet, hence the 0. Claiming the reward
  // below takes the card to level 1.
  const [first, second, third] = HonorStarConfig.Get(card.cfg.HonorQ, 0)!.NeedItem.map(
    (id) => HonorItemConfig.Get(id)!,
  );
  const give = (id: number, count: number) => game.world.act(() => gain(game.player, [[id, count]]));
  give(first!.ID, 1);
  // Gives the pieces of the second certificate instead of the certificate itself. One press of the
  // button then has to merge them and put the result on, along with the first certificate.
  give(second!.ComposeItem, second!.ComposeValue);
  APP.BIZ.Active('BIZCardHome', APP.DATA.CardBag.Array, card.id, 6);
  await pass(POPPED);
  const powers = [card.ce];
  await pressText('贴上去');
  expect(card.honoritems).toEqual([first!.ID, second!.ID, 0]);
  powers.push(card.ce);
  give(third!.ID, 1);
  // The third certificate has to reach the client before the button is pressed again.
  await pass(1);
  await pressText('贴上去');
  await pressText('领奖');
  // The claim uses up the certificates: the honour goes from 0 to 1 and the three slots are back
  // at 0 for the next one.
  expect([card.honorLevel, card.honoritems]).toEqual([1, [0, 0, 0]]);
  powers.push(card.ce);
  expect(powers).toEqual([...new Set(powers)].sort((a, b) => a - b));
  // The next honour needs a higher level of the player
  game.world.act(() => {
    // Level 21 is one below the 22 that the message asks for. All three slots are filled on the
    // server as well, so that the player's level is what stands in the way of the claim.
    profiles.of(game.player).level = 21;
    cards.of(game.player)[card.id]!.honoritems = [first!.ID, second!.ID, third!.ID];
  });
  await pass(0.2);
  await pressText('领奖');
  await game.until(() => APP.GUI.Search('UITips'));
  expect(textOf('UITips/Content/BG/MSGContent')).toBe('你先升到22级，再领奖');
});

test('equipment is levelled up and refitted, and belongs to a place of the team', async () => {
  const card = APP.DATA.Team.lineup[0]!;
  APP.BIZ.Active('BIZCardHome', APP.DATA.CardBag.Array, card.id, 5);
  await pass(POPPED);
  // Looked up anew at each call, so that the checks don't depend on whether an update changes the
  // record in this slot or replaces it.
  const worn = () => card.equipments[1]!;
  const before = worn().id;
  // The second press adds only 4 levels, from 6 to 10, so the button also has to work where a full
  // step of 5 isn't possible.
  for (const level of [6, 10]) {
    await pressText('+5级');
    expect(worn().level).toBe(level);
  }
  // Taken at level 10, so the refitted piece has to beat the old one even though it starts again
  // at level 1.
  const power = card.ce;
  await pressText('翻新');
  expect([worn().id, worn().level]).toEqual([before + 1, 1]);
  expect(isThere('UIWearSheet')).toBe(true);
  expect(card.ce).toBeGreaterThan(power);
});

test('high-rank equipment can be refined and learns talents', async () => {
  const card = APP.DATA.Team.lineup[0]!;
  const worn = () => card.equipments[1]!;
  game.world.act(() => {
    // Lifts the worn piece to a higher rank on the server by moving its base id two rows on. The
    // client's `uniqueId` is the key of the same piece there. The wait below ends once the client
    // sees a row with a `SuitID`, and only then is the first power taken, so that this jump
    // doesn't count as a gain from refining.
    equipment.of(game.player)[worn().uniqueId]!.baseid += 2;
    gain(game.player, [[item.magnet, 100]]);
  });
  await game.until(() => worn().cfg.SuitID > 0);
  const powers = [card.ce];
  APP.BIZ.Active('BIZCardHome', APP.DATA.CardBag.Array, card.id, 5);
  await pass(POPPED);
  await pressText('去精炼');
  for (const level of [1, 2, 3]) {
    await pressText('精炼一次');
    expect(worn().refinelevel).toBe(level);
    powers.push(card.ce);
  }
  await pressText('领悟');
  expect(worn().refineawake).toBe(1);
  powers.push(card.ce);
  expect(powers).toEqual([...new Set(powers)].sort((a, b) => a - b));
});

test('a gem plan moves its gems from one card to another', async () => {
  const { CardGems, GemProgrammeBag, Team } = APP.DATA;
  const [first, second] = Team.lineup.map((card) => card!);
  APP.BIZ.Active('BIZGemProgramme', first!.id);
  await pass(POPPED);
  await pressText('存成方案');
  await press('UIWearBag/content/sheet/bag/view/content/piece');
  await pressText('嵌上');
  await pressText('存起来');
  await ensure();
  const { id, gems } = GemProgrammeBag.Array[0]!;
  // Saving a plan only notes its gems: the plan has a gem in its first slot, while the card's own
  // slot is still 0.
  expect([gems[0]! > 0, first!.gems[0]]).toEqual([true, 0]);
  // Puts the same plan on both cards in turn. A gem has a single `knightid`, so the second turn
  // has to take it away from the first card, whose slot is 0 again at the end.
  for (const card of [first!, second!]) {
    APP.BIZ.Active('BIZGemProgramme', card.id);
    await pass(POPPED);
    await pressText(GemProgrammeBag.Get(id)!.name);
    await pressText('换上');
    await pressText('换上');
    expect(CardGems.Get(gems[0]!)!.knightid).toBe(card.id);
  }
  expect([first!.gems[0], second!.gems[0]]).toEqual([0, gems[0]]);
});

test('each new gem plan has a name of its own', async () => {
  const { GemProgrammeBag, Team } = APP.DATA;
  // The number of presses makes the two plans differ. The first run sets piece 0; the second sets
  // piece 0 and then swaps it for piece 1, which is why the text to press depends on `i`.
  for (const taps of [1, 2]) {
    APP.BIZ.Active('BIZGemProgramme', Team.lineup[0]!.id);
    await pass(POPPED);
    await pressText('存成方案');
    for (let i = 0; i < taps; i++) {
      await press(find('UIWearBag/content/sheet/bag/view/content').children[i]!);
      await pressText(i ? '换上' : '嵌上');
    }
    await pressText('存起来');
    await ensure();
  }
  expect(GemProgrammeBag.Array.map(({ name }) => name)).toEqual(['新方案', '新方案2']);
});

test('before a core is taken off, the player learns that its gems come off, too', async () => {
  const { CardGems, Team } = APP.DATA;
  const card = Team.lineup[0]!;
  // Picks a core whose row names no character, so that it suits the first card of the team,
  // whichever that is.
  const common = ExclusiveConfig.rows().find(({ CharactorID }) => !CharactorID)!.ID;
  game.world.act(() => gain(game.player, [[common, 1]]));
  await pass(0.2);
  game.world.act(() => {
    // Takes a gem that no card wears. With a worn one, its former card would still list it in a
    // slot after the link below is made.
    const core = Object.values(exclusives.of(game.player)).find(({ base_id }) => base_id === common)!;
    const gem = Object.values(gems.of(game.player)).find(({ knightid }) => !knightid)!;
    core.level = 15;
    // The link between gem and card is kept on both sides, so both are set: the card's slot gets
    // the gem's id, and the gem's `knightid` gets the card's id.
    Object.assign(cards.of(game.player)[card.id]!, { exclusiveid: core.id, gems: [gem.id, 0, 0, 0] });
    gem.knightid = card.id;
  });
  await pass(0.2);
  const gem = CardGems.Get(card.gems[0]!)!;
  APP.BIZ.Active('BIZExclusive', card, 1);
  await pass(POPPED);
  await pressText('摘下');
  // Nothing has come off yet at this point: the card still has its core while the dialog counts
  // the one gem that would go with it. Only the confirmation below sets the core, the slot and the
  // gem's `knightid` to 0.
  expect([card.exclusiveid > 0, textOf('UIDialog/Content/txtContent')]).toEqual([
    true,
    expect.stringContaining('1颗宝石'),
  ]);
  await ensure();
  expect([card.exclusiveid, card.gems[0], gem.knightid]).toEqual([0, 0, 0]);
});

test('the princess puts on her own core as soon as the player looks at his cores', async () => {
  const PRINCESS = 91003;
  game.world.act(() =>
    gain(game.player, [
      [PRINCESS, 1],
      [coreOf(PRINCESS), 1],
    ]),
  );
  await pass(0.5);
  // Opens the screen with the first core in the bag and presses nothing afterwards, so opening it
  // has to be enough for the princess to get her core.
  APP.BIZ.Active('BIZExclusive', APP.DATA.ExclusiveBag.Array[0]!, 2);
  await pass(POPPED);
  expect(APP.DATA.CardBag.Get(PRINCESS)!.exclusive?.id).toBe(coreOf(PRINCESS));
});

test('three equal gems merge into a better one, which keeps a chosen entry', async () => {
  const { CardGems, ItemBag } = APP.DATA;
  const [blue, purple] = [72022, 72023];
  const of = (id: number) => CardGems.Array.filter(({ baseID }) => baseID === id);
  // The property type behind a gem's first entry, which the gem stores only as the key of a table
  // row.
  const entryOf = (gem: CardGem) => GemEntryProbConfig.Get(gem.prob[0]!.value)!.PropTypes[0];
  const had = of(blue).length;
  game.world.act(() => gain(game.player, [[blue, 3]]));
  await game.until(() => of(blue).length === had + 3);
  const gem = of(blue).at(-1)!;
  const [coins, others] = [ItemBag.GetCount(item.coin), of(purple).length];
  APP.BIZ.Active('BIZGemCompose', gem.uniqueID);
  await pass(POPPED);
  await pressText('换味道');
  expect(ItemBag.GetCount(item.coin)).toBe(coins - 2000);
  // Read after the paid redraw and before the merge, so that the last check compares the better
  // gem with the entry that was drawn here.
  const drawn = entryOf(gem);
  await pressText('随它');
  await pressText('合成');
  // The merge removes two of the three gems and turns the chosen one into the better gem, so the
  // same `gem` record now has the purple id. The blue count is back at `had`, as 3 came and 3
  // went, and the purple count is up by 1.
  expect([of(blue).length, of(purple).length, gem.baseID]).toEqual([had, others + 1, purple]);
  expect(entryOf(gem)).toBe(drawn);
});

test('what a gem can eat begins with gems as soon as there are several', async () => {
  const bag = () => APP.DATA.CardGems.Array;
  const give = (id: number, count: number) => game.world.act(() => gain(game.player, [[id, count]]));
  game.world.act(() => {
    // The list must hold just the gems given below. `Object.keys` makes an array of the keys
    // first, so deleting during the loop skips none; the keys are text, hence `Number`.
    for (const id of Object.keys(gems.of(game.player))) delete gems.of(game.player)[Number(id)];
  });
  give(item.frosting, 1);
  give(72022, 2);
  await game.until(() => bag().length === 2);
  APP.BIZ.Active('BIZGemLevelUp', bag()[0]!.uniqueID);
  await pass(POPPED);
  // Tells the pieces apart by their text, as gems show a level that starts with `Lv`. Inactive
  // children aren't visible and don't count.
  const kinds = () =>
    find('UIWearBag/content/sheet/bag/view/content')
      .children.filter(({ active }) => active)
      .map((piece) => (textOf(piece.find('level/text')!).startsWith('Lv') ? 'gem' : 'sugar'));
  // The gem that is fed isn't offered as its own food, so two gems in the bag give one entry here,
  // listed after the sugar. A third gem makes two entries, which then come first.
  expect(kinds()).toEqual(['sugar', 'gem']);
  give(72022, 1);
  await pass(0.5);
  expect(kinds()).toEqual(['gem', 'gem', 'sugar']);
});

test("imprints and shared gear raise a card's power, and can be taken off", async () => {
  const card = APP.DATA.Team.lineup[0]!;
  const powers = [card.ce];
  // Opens a tab of the card's page, presses the texts in order and notes the power. `powers` thus
  // holds the start at 0, the values after imprint and shared gear at 1 and 2, and those after
  // taking them off at 3 and 4.
  const page = async (tab: number, ...taps: string[]) => {
    APP.BIZ.Active('BIZCardHome', APP.DATA.CardBag.Array, card.id, tab);
    await pass(POPPED);
    for (const text of taps) await pressText(text);
    powers.push(card.ce);
  };
  await page(7, '盖一个', '盖上');
  await page(9, '领一件', '拿上');
  expect([card.markids[0]! > 0, card.resarms[0]! > 0, powers[1]! > powers[0]!]).toEqual([true, true, true]);
  await page(7, '洗掉');
  await page(9, '放下');
  expect([card.markids[0], card.resarms[0], powers.at(-1)]).toEqual([0, 0, powers[0]]);
});

test('unused gear can be salvaged after a confirmation', async () => {
  const { ExclusiveBag, ItemBag } = APP.DATA;
  game.world.act(() => gain(game.player, [[65101, 2]]));
  const free = () => ExclusiveBag.GetOriExclusive().filter(({ id }) => id === 65101).length;
  // Waits for 3 although 2 were given, because the grown account already has a free one of this
  // kind.
  await game.until(() => free() === 3);
  const screws = ItemBag.GetCount(item.screw);
  APP.BIZ.Active('BIZResolve', 5);
  await pass(POPPED);
  await pressText('蓝色的');
  await pressText('分解');
  // The first press only asks for confirmation, so all three are still there. After the second
  // they are gone and have brought 60 screws, or 20 for each.
  expect(free()).toBe(3);
  await pressText('拆');
  expect([free(), ItemBag.GetCount(item.screw) - screws]).toEqual([0, 60]);
});

/** The pieces of the open list, each with whether it is selected. */
const pieces = () =>
  find('UIWearBag/content/sheet/bag/view/content')
    .children.filter(({ active }) => active)
    .map((piece) => ({ piece, isChosen: piece.find('chosen')!.active }));

test.each([
  ['BIZResolve', '分解', '拆'],
  ['BIZGemLevelUp', '喂'],
] as const)('what is selected in %s before a late reply stays selected', async (screen, ...taps) => {
  game.world.act(() => gain(game.player, [[72022, 5]]));
  await pass(0.5);
  APP.BIZ.Active(screen, screen === 'BIZResolve' ? 10 : APP.DATA.CardGems.Array[0]!.uniqueID);
  await pass(POPPED);
  await press(pieces()[0]!.piece);
  game.delay = 1;
  for (const text of taps) await pressText(text);
  // Chosen while the reply is still on its way, so two pieces are selected for now. The reply
  // removes the first, which was used up, and must leave the second selected when the list is
  // refreshed.
  await press(pieces()[1]!.piece);
  expect(pieces().filter(({ isChosen }) => isChosen)).toHaveLength(2);
  await pass(2);
  expect(pieces().filter(({ isChosen }) => isChosen)).toHaveLength(1);
});

test.each([true, false])('a fed gem shows its new level only if the player has stayed: %s', async (stays) => {
  game.world.act(() => gain(game.player, [[72022, 9]]));
  await pass(0.5);
  const eater = APP.DATA.CardGems.Array.at(-1)!;
  APP.BIZ.Active('BIZGemLevelUp', eater.uniqueID);
  await pass(POPPED);
  for (const { piece } of pieces().slice(0, 5)) await press(piece);
  game.delay = 1;
  await pressText('喂');
  // Leaves the screen before the reply arrives. The gem's level has to rise either way, but the
  // sheet that presents it must not open over another screen.
  if (!stays) APP.BIZ.Active('BIZCardBag');
  await pass(2);
  expect([eater.level > 1, isThere('UIWearSheet')]).toEqual([true, stays]);
});

test("a core's late level stays with it when the player has gone on to another core", async () => {
  const { ExclusiveBag } = APP.DATA;
  const [core, next] = ExclusiveBag.Array;
  const name = () => textOf('UIWearBench/content/stage/plate/heroName');
  APP.BIZ.Active('BIZExclusive', core, 2);
  await pass(POPPED);
  await pressText('升级');
  // Keeps the level as a plain number from before the request, since the reply raises the one in
  // the record.
  const { level } = core!;
  game.delay = 1;
  await press('UIWearBench/content/sheet/actions/action');
  // Moves on before the reply comes. The new level then has to land on the first core, found by
  // its own id, while the plate goes on showing the name of the second.
  await press('UIWearBench/content/stage/btnRight');
  await pass(2);
  expect([ExclusiveBag.GetData(core!.uniqueId)!.level, name()]).toEqual([
    level + 1,
    expect.stringContaining(next!.cfg.name),
  ]);
});

test('materials to salvage are sorted', async () => {
  const [saw, drill] = [71201, 71202];
  const PARTS = 9;
  game.world.act(() =>
    gain(
      game.player,
      [saw, drill].map((id) => [id, 1]),
    ),
  );
  await game.until(() => APP.DATA.ItemBag.GetCount(drill));
  // The saw is given first but the drill has to come first, so a list in order of arrival would
  // fail.
  expect(kinds[PARTS]!.all().map(({ key }) => key)).toEqual([drill, saw]);
});
