/*
 * Enters the side modes from the base by tapping buttons, as a player would, fights them and
 * compares the rewards on the screen with what the server's player gained. Each Journey describes
 * one mode: press follows its way, fight picks cards until the result shows, and the test then
 * confirms, checks the screen it returns to and reads texts there. The last test leaves a battle
 * early through the pause panel. All tests start at the base with a grown player and a raised
 * damage factor.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { item } from '../../../content/tables/ids.ts';
import { count } from '../../../server/features/goods.ts';
import { MyTS } from '../../../src/battle/core/my-ts.ts';
import { APP } from '../../../src/core/app.ts';
import { resourceManager } from '../../../src/core/resources/resource-manager.ts';
import { drag } from '../../../src/engine/input/testing.ts';
import type { Node } from '../../../src/engine/node/node.ts';
import { pass, tap, until } from '../../../src/engine/testing.ts';
import { TextLook } from '../../../src/engine/text/text-look.ts';
import { HomeGame, POPPED } from '../home-game.ts';
import { shown } from '../in-battle.ts';
import { find } from '../on-screen.ts';

const ADVENTURE = 'UIBases/root/btnAdventure';
const CARDS = 'UIAdventure/actScroll/layout';

/** Height of the bottom bar. Buttons of cards below this must be scrolled into view. */
const BAR = 200;

let game: HomeGame;

/**
 * Nodes that are hidden, have no TextLook or have an empty text add nothing to the list.
 */
const texts = (node: Node) =>
  [node, ...node.descendants()].flatMap(
    (each) => (each.activeInHierarchy && each.getComponent(TextLook)?.text) || [],
  );
const press = async (path: string) => {
  const button = find(path);
  // A button of a card at height 150 is below 200, so the list is dragged by 300 first; one at 250
  // is tapped where it is.
  if (path.startsWith(CARDS) && button.worldPosition.y < BAR) {
    drag(find('UIAdventure/actScroll'), 0, 300);
    await pass(1);
  }
  await tap(button);
  await pass(POPPED);
};

beforeEach(async () => {
  game = await HomeGame.start({ past: 'grown' });
  APP.PlayerPrefsManager.SetInt('func_checked_arena', 1, true);
  // The prefabs of the home screens have to be there before the base opens.
  await until(resourceManager.resPrefabHome.load());
  APP.BIZ.Active('BIZBases');
  await pass(POPPED);
  MyTS.damageUp = 20;
});
afterEach(() => {
  MyTS.damageUp = 1;
});

/** Fights until then, always picking the first cards. */
async function fight(isOver = () => !!shown('rewardsTitle')): Promise<void> {
  for (let looks = 0; !isOver(); looks++) {
    // Makes a battle that doesn't end fail with a clear message after 3000 looks, instead of
    // looping on.
    if (looks === 3000) throw new Error('never ended');
    await pass(0.5);
    if (!shown('cueScene')) continue;
    // Waits until the cards stand still.
    await pass(1);
    // The order matters, as cards are picked before the choice is confirmed. Each name is looked
    // up just before its tap, because the tap before may have closed the choice.
    for (const name of ['skillSelect1', 'skillSelect2', 'confirm']) {
      const node = shown(name);
      if (node) await tap(node);
    }
  }
  await pass(3);
}

interface Journey {
  mode: string;
  /** Buttons to tap from the base to the battle. */
  way: string[];
  /**
   * Id of the item whose amount must have grown after the battle.
   */
  pays: number;
  /** Expected title of the result, and texts in the battle's header. */
  title?: string;
  head?: string[];
  /** Expected screen after the battle, buttons to tap there, and texts that show then. */
  back?: string;
  on?: string[];
  /**
   * Paths of nodes, each with the single text that must be visible in it.
   */
  reads: Record<string, string>;
}

test.each<Journey>([
  {
    mode: 'free mode',
    way: [ADVENTURE, `${CARDS}/freeMode/btnChallenge`],
    pays: item.freeModeCoin,
    head: ['level', 'bottles'],
    reads: { [`${CARDS}/freeMode/challengeTime`]: '剩余次数:1/2' },
  },
  {
    mode: 'mutation',
    way: [ADVENTURE, `${CARDS}/mutation/btnChallenge`],
    pays: item.crystal,
    reads: { [`${CARDS}/mutation/challengeTime`]: '剩余次数:99/100' },
  },
  {
    mode: 'the abyss',
    way: [ADVENTURE, `${CARDS}/abyss/btnChallenge`],
    pays: item.abyssCoin,
    reads: { [`${CARDS}/abyss/challengeTime`]: '剩余次数:2/3' },
  },
  {
    mode: 'the world boss',
    way: [ADVENTURE, `${CARDS}/worldBoss/btnChallenge`, 'UIWorldBoss/bottom/btnChallenge'],
    pays: item.bossCoin,
    head: ['arenaName', 'nextCard'],
    on: [ADVENTURE],
    reads: { [`${CARDS}/worldBoss/stage/text`]: '第1名' },
  },
  {
    mode: 'the guild boss',
    way: ['UIBases/root/btnGuild', 'UIGang/content/gang_boss', 'UIGangBoss/bottom/btnChallenge'],
    pays: item.guildCoin,
    head: ['arenaName', 'nextCard'],
    reads: { 'UIGangBoss/bottom/left': '1' },
  },
  {
    mode: 'the arena',
    way: [
      'UIBases/root/btnCompetition',
      'UICompetition/actScroll/layout/arena/btnChallenge',
      'UIArena/bottom/self/btnChallenge',
      'UIArenaChallenge/content/up/bg/list/view/content/team/buttons/btnChallenge',
    ],
    pays: item.arenaCoin,
    title: 'battlePerfectClear',
    head: ['arenaName', 'nextCard'],
    back: 'BIZArena',
    reads: { 'UIArena/bottom/self/challengeTime': '今日挑战次数:99/100' },
  },
])('$mode can be entered, fought and left by taps, and brings its reward', async (journey) => {
  // A mode names its title and header only where they differ from these: the arena has both of its
  // own, the abyss neither.
  const { way, pays, title = 'battleClear', head = ['level', 'nextCard'] } = journey;
  const { back = 'BIZBases', on = [], reads } = journey;
  // Counted before the battle is entered, so the difference is what the whole visit brought.
  const before = count(game.player, pays);
  for (const button of way) await press(button);
  await fight();
  // Checks what is hidden, too: for free mode, arenaName and nextCard must not show. The result
  // keeps the order of this list, so head has to follow it.
  expect(['level', 'arenaName', 'nextCard', 'bottles'].filter((name) => shown(name))).toEqual(head);
  expect(shown(title)).toBeDefined();
  const won = count(game.player, pays) - before;
  // If the player had 40 coins and now has 55, "15" must be among the texts of the rewards.
  expect([won > 0, texts(shown('rewards')!)]).toEqual([true, expect.arrayContaining([String(won)])]);

  // Searches below bottomBtn, so that another node named confirm isn't tapped.
  await tap(shown('confirm', shown('bottomBtn'))!);
  await pass(1);
  expect(APP.BIZ.Focus!.Name).toBe(back);
  for (const button of on) await press(button);
  for (const [path, text] of Object.entries(reads)) expect(texts(find(path))).toEqual([text]);
});

test('giving up in the abyss brings what the pause panel lists, with all levels won before', async () => {
  for (const button of [ADVENTURE, `${CARDS}/abyss/btnChallenge`]) await press(button);
  // Stops after two levels, and not while cards are offered, since the pause button is tapped
  // next.
  await fight(() => MyTS.passedLevels.length === 2 && !shown('cueScene'));
  // Counted after the levels were won but before giving up: the listed coins must arrive with the
  // end of the battle, not earlier.
  const before = count(game.player, item.abyssCoin);
  await tap(shown('pauseBtn')!);
  await game.until(() => shown('quick'));
  await pass(1);
  const listed = texts(shown('rewards')!);
  await tap(shown('quick')!);
  await pass(1);
  expect([shown('battleFail') !== undefined, texts(shown('rewards')!)]).toEqual([true, listed]);
  expect(listed).toContain(String(count(game.player, item.abyssCoin) - before));
});
