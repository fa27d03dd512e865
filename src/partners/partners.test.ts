/*
 * Plays the partner screens in a simulated game: the tests tap nodes, let time pass and compare
 * what is on screen with the partner data. A fresh game starts before each test. Refusals, delays
 * and lost links are switched on through fields and methods of `game` and last until they are
 * reset, so the order of these lines decides which request is hit. Several tests check two things
 * apart: what the screen shows at once and what the data holds after the reply.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { item, shardOf, things } from '../../content/tables/ids.ts';
import { ask } from '../../server/pasts/ask.ts';
import { HomeGame, POPPED } from '../../test/game/home-game.ts';
import { find, isThere, press, textOf, textsOf } from '../../test/game/on-screen.ts';
import { APP } from '../core/app.ts';
import { ArrangeType, DevelopType } from '../core/enums/game.ts';
import { resourceManager } from '../core/resources/resource-manager.ts';
import { pass, tap, until } from '../engine/testing.ts';

const NINJA = 101010;
const OWL = 101040;
const FOX = 101060;

let game: HomeGame;

/** The list's cards, the most upgraded partner first. */
const cards = (list = 'list') =>
  find(`UIPartnerEdit/content/down/${list}/view/content`).children.filter(({ active }) => active);
/**
 * `place` counts from 0 among the active cards, so a partner's place changes when the list is
 * sorted anew.
 */
const pressCard = async (place: number, list?: string) => {
  await tap(cards(list)[place]!);
  await pass(POPPED);
};
/**
 * The names at the left and right place, null for an empty one. The plate is checked first because
 * the label keeps its last name while hidden.
 */
const names = () =>
  ['left', 'right'].map((side) => {
    const name = `UIPartnerEdit/content/up/${side}/nameBg`;
    return find(name).active ? textOf(`${name}/pName`) : null;
  });

/**
 * Gives the goods before the hub opens, so its first drawing already counts them.
 */
async function open(...goods: [id: number, count: number][]): Promise<void> {
  game.give(...goods.map(([id, count]) => things(id, count)));
  await game.popUp('BIZPartner');
  await pass(POPPED);
}

beforeEach(async () => {
  game = await HomeGame.start({ level: 40 });
  await until(resourceManager.loadPrefabsInLogin());
  // The spy records the calls and still lets the real method run.
  vi.spyOn(APP.Tips, 'DevelopFeedback');
});
afterEach(() => {
  vi.restoreAllMocks();
});

it('unlocks a partner, and shows the success message only after the reply', async () => {
  await open([shardOf(OWL), 51]);
  // Reads one part's visibility off all six cards. At first the player owns no partner, so no
  // level plate shows, and only the owl on the last card has enough shards for the mark.
  const marked = (part: string) => cards().map((card) => card.find(part)!.active);
  expect([marked('red'), marked('levelBg')]).toEqual([
    [false, false, false, false, false, true],
    Array(6).fill(false),
  ]);
  game.refusing.set('C2S_ComposeItem', 1003);
  await pressCard(5);
  await press('UIPartnerUnlock/content/btnUnlock');
  // The popup closes even though the request was refused, but there is neither a partner nor
  // feedback.
  expect([isThere('UIPartnerUnlock/content'), APP.DATA.PetData.GetIsHasPet(OWL)]).toEqual([false, false]);
  expect(APP.Tips.DevelopFeedback).not.toHaveBeenCalled();
  game.refusing.clear();
  // Wait until the refusal's toast has gone.
  await pass(3);
  await pressCard(5);
  await press('UIPartnerUnlock/content/btnUnlock');
  expect(APP.Tips.DevelopFeedback).toHaveBeenCalledWith(DevelopType.ItemActive, expect.any(Number));
  // The new partner has moved from the last card to the first, and its level plate has taken the
  // place of the mark.
  expect([marked('red'), marked('levelBg')]).toEqual([
    Array(6).fill(false),
    [true, false, false, false, false, false],
  ]);
});

it.each(['in time', 'after a lost link'])(
  'gives a partner made from shards his entrance: reply %s',
  async (when) => {
    await open([shardOf(OWL), 50]);
    await pressCard(5);
    // In the second case the link is cut shortly after the tap and then restored; the entrance
    // must still come.
    game.losesReplies = when !== 'in time';
    await tap(find('UIPartnerUnlock/content/btnUnlock'));
    if (game.losesReplies) {
      await pass(0.1);
      game.loseLink();
      game.losesReplies = false;
      game.connect();
    }
    const name = 'UIGetItemNew/PartnerStage/theatre/plate/heroName';
    await game.until(() => isThere(name));
    await pass(0.8);
    expect(textOf(name)).toBe('雷鸣咕咕');
    await pass(2);
    // Once the stage has gone, the list of goods holds one entry with the count 1.
    expect([isThere(name), textsOf(find('UIGetItemNew/content/list'))]).toEqual([false, ['1']]);
  },
);

it('gives the stage to a partner who reaches an orange quality, and to no other step', async () => {
  await open([FOX, 1], [shardOf(FOX), 5000]);
  await pressCard(0);
  const celebrated: number[] = [];
  const quality = () => APP.DATA.PetData.GetPetQuality(FOX)!;
  for (let i = 0; i < 5; i++) {
    await press('UIPartnerDevelop/content/root/UIPartnerQualityUpComp/parts/btnUp');
    await pass(0.3);
    const { qu, quLv } = quality();
    // Puts quality and step into one number: quality 5 at step 0 gives 50.
    if (isThere('UITriumph')) celebrated.push(10 * qu + quLv);
    // The celebration must be over before the next press, or it would be counted for the following
    // step too.
    await pass(2);
    expect(isThere('UITriumph')).toBe(false);
  }
  expect(celebrated).toEqual([50]);
});

it('upgrades quality and level, also after a refusal', async () => {
  // These goods pay for one upgrade on each page. The refused attempt costs nothing, so the second
  // press succeeds and the third finds too little left.
  await open([NINJA, 1], [item.partnerFood, 1], [shardOf(NINJA), 30], [item.coins, 1000]);
  await pressCard(0);
  const pages = [
    [
      'UIPartnerDevelop/content/root/UIPartnerQualityUpComp/parts',
      'boostAttrList',
      ['30%', '35%'],
      ['35%', '40%'],
    ],
    [
      'UIPartnerDevelop/content/root/UIPartnerLevelUpComp/parts',
      'levelBoost',
      ['Lv.1', 'Lv.2'],
      ['Lv.2', 'Lv.3'],
    ],
  ] as const;
  for (const [i, [page, row, before, after]] of pages.entries()) {
    await press(`UIPartnerDevelop/content/tapRoot/tap${i}`);
    // Cuts off the label in front of the share, so that 30% remains; the level texts don't contain
    // it.
    const shown = () =>
      ['curLevel', 'nextLevel'].map((side) => textOf(`${page}/${row}/${side}`).replace('继承主角攻击', ''));
    expect(shown()).toEqual(before);
    game.refusing.set('C2S_PetQuUp', 1003).set('C2S_PetLvUp', 1003);
    await press(`${page}/btnUp`);
    game.refusing.clear();
    await pass(3);
    expect(shown()).toEqual(before);
    await press(`${page}/btnUp`);
    expect(shown()).toEqual(after);
    // The player can't pay for another one.
    const asked = game.sent.length;
    await press(`${page}/btnUp`);
    // `canPay` stops the tap before a request goes out.
    expect(game.sent.length).toBe(asked);
    await pass(3);
  }
  expect(APP.DATA.PetData.GetPetCurrentAttr(NINJA)).toEqual({ '0_1': 50 + 2 * 10 + 5 });
});

it('shows a better quality whose reply comes after the player has switched to the level', async () => {
  await open([NINJA, 1], [shardOf(NINJA), 30]);
  await pressCard(0);
  game.delay = 1;
  await tap(find('UIPartnerDevelop/content/root/UIPartnerQualityUpComp/parts/btnUp'));
  await tap(find('UIPartnerDevelop/content/tapRoot/tap1'));
  await pass(0.5);
  const texts = () => textsOf(find('UIPartnerDevelop/content/root/UIPartnerLevelUpComp'));
  // Taken while the reply is still under way; the comparison below comes after its arrival.
  const before = texts();
  await pass(1);
  expect(texts()).not.toEqual(before);
});

it('uses the saved line-up in battles, without changes that were cancelled', async () => {
  const [ninja, owl, fox] = ['忍者小影', '雷鸣咕咕', '赤尾小狐'];
  // The best one comes first, the others in the order of the table.
  await open([FOX, 1], [NINJA, 1], [OWL, 1]);
  const edit = () => press('UIPartnerEdit/content/down/btnEdit');
  // The line-up in the data, as pairs of place and table id. The data itself stores unique ids,
  // hence the lookup.
  const saved = () => {
    const places = APP.DATA.PetData.Arrangement.get(ArrangeType.Partner) ?? new Map<number, number>();
    return [...places].map(([place, id]) => [place, APP.DATA.PetData.GetPetByUniqueId(id)!.baseId]);
  };
  const choose = async (...places: number[]) => {
    for (const place of places) await pressCard(place, 'editList');
  };
  await edit();
  // The list holds fox, ninja and owl in this order. There are two places, so the owl, chosen
  // third, replaces the ninja at the second.
  await choose(0, 1, 2);
  expect(names()).toEqual([fox, owl]);
  await edit();
  expect(saved()).toEqual([
    [1, FOX],
    [2, OWL],
  ]);

  await edit();
  // Choosing a partner who is already placed takes him out and leaves a gap, which the next one
  // chosen fills.
  await choose(0);
  expect(names()).toEqual([null, owl]);
  await choose(1);
  expect(names()).toEqual([ninja, owl]);
  // Leaving with the back button drops the edit: the saved pair returns and the edit list closes.
  await press('UIPartner/BottomBack/bg/CommonBack');
  expect([names(), find('UIPartnerEdit/content/down/editList').active]).toEqual([[fox, owl], false]);

  await edit();
  const asked = game.sent.length;
  // The same button starts and ends an edit. Ending one without changes sends nothing.
  await edit();
  expect(game.sent.length).toBe(asked);
  await edit();
  await choose(0);
  await edit();
  expect(saved()).toEqual([[2, OWL]]);

  // Both requests are lost with the link: only the latest line-up counts.
  game.refusing.set('C2S_SetFightPets', 0);
  // From the owl alone, the first round adds the fox at place 1 and the second takes the owl out.
  // The screen shows the fox at once, while the data keeps the owl until the link is back.
  for (const place of [0, 2]) {
    await edit();
    await choose(place);
    await edit();
  }
  expect([names(), saved()]).toEqual([[fox, null], [[2, OWL]]]);
  game.refusing.clear();
  game.loseLink();
  game.connect();
  await pass(1);
  expect([names(), saved()]).toEqual([[fox, null], [[1, FOX]]]);

  // The first of two quick saves arrives, the second one is lost with the link.
  game.delay = 2;
  await edit();
  await choose(2);
  await edit();
  game.refusing.set('C2S_SetFightPets', 0);
  await edit();
  await choose(0);
  await edit();
  game.delay = 0;
  // The first save puts fox and owl into the data, but the screen must go on showing the newer
  // choice, the owl alone.
  await game.until(() => saved().length === 2);
  expect(names()).toEqual([null, owl]);
  game.refusing.clear();
  game.loseLink();
  game.connect();
  await pass(1);
  expect([names(), saved()]).toEqual([[null, owl], [[2, OWL]]]);
  await edit();
  await choose(2, 0);
  await edit();

  // Another device has changed the line-up before the link is back.
  game.refusing.set('C2S_SetFightPets', 0);
  await edit();
  await choose(2);
  await edit();
  expect(names()).toEqual([fox, owl]);
  game.refusing.clear();
  game.loseLink();
  game.skipsListenerCheck = true;
  const v = APP.DATA.PetData.GetPetUniqueId(NINJA)!;
  // Goes to the server directly, so the game learns of it only after connecting. The line-up still
  // waiting in the game, fox and owl, must then give way to the ninja.
  ask(game.player, 'C2S_SetFightPets', { tp: ArrangeType.Partner, pets: [{ k: 1, v }] });
  game.connect();
  await pass(1);
  expect([names(), saved()]).toEqual([[ninja, null], [[1, NINJA]]]);

  game.refusing.set('C2S_SetFightPets', 1003);
  await edit();
  await choose(0);
  await edit();
  expect([names(), saved()]).toEqual([[ninja, fox], [[1, NINJA]]]);
  game.refusing.clear();
  // After the refusal the screen still shows the fox, who isn't saved. Opening and ending an edit
  // sends this line-up again, although nothing was chosen in between.
  await edit();
  await edit();
  await pass(1);
  expect(saved()).toEqual([
    [1, NINJA],
    [2, FOX],
  ]);
});
