/*
 * Plays a battle through its screen: finds nodes by name, taps them and reads their labels. The
 * setup starts battle 1010 and picks the first card, so each test begins with a running battle and
 * one upgrade. `framesPass` tells whether the battle is paused, as it counts the frames that go
 * by. `MyTS` holds the state of the battle for all tests, so the setup sets the card selection
 * anew each time.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventString, GameEvent } from '../../src/battle/core/game-event.ts';
import { MyTS } from '../../src/battle/core/my-ts.ts';
import { ResTablesConfig } from '../../src/config/res-tables-config.ts';
import { APP } from '../../src/core/app.ts';
import { touches } from '../../src/engine/input/touches.ts';
import { screen } from '../../src/engine/platform/screen.ts';
import { pass, tap } from '../../src/engine/testing.ts';
import { Label } from '../../src/engine/text/label.ts';
import { SDKHandle } from '../../src/net/login/sdk-handle.ts';
import { HomeGame } from './home-game.ts';
import { enterBattle, isInBattle, shown } from './in-battle.ts';

let game: HomeGame;

/**
 * Undefined if the node isn't shown or has no label, whereas `press` fails on a missing node.
 */
const textOf = (name: string) => shown(name)?.getComponent(Label)?.text;
const press = async (name: string) => tap(shown(name)!);

/** Battle frames in half a second. */
async function framesPass(): Promise<number> {
  const { frame } = MyTS;
  await pass(0.5);
  return MyTS.frame - frame;
}

beforeEach(async () => {
  // Makes the battle offer cards and wait for a tap. Tests that need an undisturbed battle turn it
  // off again.
  MyTS.isShowSkillSelect = true;
  vi.spyOn(console, 'error').mockImplementation(() => {});
  game = await HomeGame.start({ level: 30 });
  enterBattle(1010);
  await game.until(() => shown('skillSelect1'));
  await pass(1);
  await press('skillSelect1');
  await game.until(() => MyTS.frame > 0);
});

afterEach(() => {
  // A test may have left the battle already, and then the screen in focus is another one.
  if (isInBattle()) APP.BIZ.Focus!.Passive();
  vi.restoreAllMocks();
});

test('a paused battle can be continued unchanged, or given up for a reward', async () => {
  await press('pauseBtn');
  await game.until(() => shown('quick'));
  await pass(1);
  // No frames in half a second means that the battle stands still.
  expect(await framesPass()).toBe(0);
  await press('confirm');
  expect(await framesPass()).toBeGreaterThan(0);

  await press('pauseBtn');
  await game.until(() => shown('quick'));
  await pass(1);
  await press('quick');
  await pass(1);
  // Giving up sends exactly one result, before the player confirms the defeat.
  const told = game.sent.filter(({ name }) => name === 'C2S_StageFinished').length;
  expect([told, shown('battleFail') !== undefined]).toEqual([1, true]);
  await press('confirm');
  await pass(0.5);
  expect(APP.BIZ.Focus!.Name).toBe('BIZHome');
});

test('resizing the window keeps the battlefield fully visible, and the pause overlay covers the window', async () => {
  // The original size is kept because the factors below refer to it, not to the previous step, and
  // the window returns to it at the end.
  const { width, height } = screen.window;
  // One node at the upper edge, one at the lower edge, and one inside the field
  const placesOf = () =>
    ['pauseBtn', 'powerLabel', 'role'].map((name) => {
      const { x, y } = shown(name)!.worldPosition;
      expect([x > 0 && x < screen.width, y > 0 && y < screen.height]).toEqual([true, true]);
      // Positions are measured within the battlefield, so they stay equal if it is scaled or moved
      // as a whole.
      const place = MyTS.rootNode.toLocal(x, y);
      return [Math.round(place.x), Math.round(place.y)];
    });
  await press('pauseBtn');
  const places = placesOf();
  const covered = () => {
    const overlay = shown('uiBattleResuld')!;
    const corners = [-1, 1].map((side) =>
      overlay.toWorld((side * overlay.width) / 2, (side * overlay.height) / 2),
    );
    // The corners for -1 and 1 are opposite ones, which is enough to describe the rectangle.
    // Adding 0 turns -0 into 0, because `toEqual` tells them apart.
    return corners.flatMap(({ x, y }) => [x + 0, y + 0].map(Math.round));
  };
  for (const [wider, higher] of [
    [1, 1.2],
    [2, 1],
  ] as const) {
    screen.resize({ width: wider * width, height: higher * height });
    await pass(0);
    expect(placesOf()).toEqual(places);
    expect(covered()).toEqual([0, 0, Math.round(screen.width), Math.round(screen.height)]);
  }
  screen.resize({ width, height });
  expect(placesOf()).toEqual(places);
});

/** Adds energy, as a dead enemy does. */
const gain = (energy: number) =>
  GameEvent.dispathEvent(EventString.KillAnimal, 0, 10010, energy, false, false);

test('a super bullet costs a full energy bar, and switching to another costs nothing', async () => {
  MyTS.isShowSkillSelect = false;
  const percent = (name: string) => Number.parseInt(textOf(name) ?? '0', 10);
  const left = () => percent('releasePowerLabel');
  // A full bar takes 500. With 499 the label shows 99%, rounded down from 99.8, and the tap must
  // not fire anything.
  gain(499);
  await press('plusBtn2');
  expect([textOf('powerLabel'), left()]).toEqual(['99%', 0]);
  // Until the notice has closed, it receives the next touch.
  await pass(2);
  // Completes the 500, so the same tap now succeeds.
  gain(1);
  await press('plusBtn2');
  // An enemy may have died meanwhile, which adds energy.
  expect(percent('powerLabel')).toBeLessThan(10);
  expect(left()).toBe(99);
  await game.until(() => left() === 50);
  // Measured just before the switch. Enemies that die may add to it, so the check allows more but
  // not less.
  const energy = percent('powerLabel');
  await press('plusBtn5');
  expect(percent('powerLabel')).toBeGreaterThanOrEqual(energy);
  // This super bullet uses energy 50 % faster.
  await game.until(() => shown('powerMask'), 400);
});

test.each([
  ['mentions the super bullet if the player could have fired it', 500, true],
  ["doesn't mention it if there was never enough energy", 1, false],
])('the advice after a defeat %s', async (_, energy, isTold) => {
  MyTS.isShowSkillSelect = false;
  // 500 fills the bar, as in the test above, while 1 is far from enough.
  gain(energy);
  // Moves the frame count ahead, so that the defeat comes late in the battle without playing up to
  // there.
  MyTS.frame = 100 * MyTS.normalFrame;
  GameEvent.dispathEvent(EventString.GameOver, 0);
  await game.until(() => shown('adviceText'));
  expect(textOf('adviceText')?.includes('超级子弹')).toBe(isTold);
});

test('the player can replace the offered cards once, and reading about the new skill pauses the battle', async () => {
  // Replacing the cards takes an ad, which here pays out at once.
  vi.spyOn(SDKHandle, 'playAd').mockImplementation((onReward) => onReward());
  await game.until(() => shown('skillSelect3'));
  await pass(1);
  expect(await framesPass()).toBe(0);
  await press('refreshSkill');
  await pass(1);
  // The button is gone after one use, while the cards can still be picked.
  expect(shown('refreshSkill')).toBeUndefined();
  await press('skillSelect1');
  await game.until(() => !shown('cueScene'), 20);
  // One card from the setup and one from this test.
  expect([MyTS.mainBulletUpCounts, MyTS.activeMainSkillCounts]).toEqual([2, 2]);

  const { x, y } = shown('skillTimer1')!.worldPosition;
  touches.start(1, x, y);
  // The finger is still down during both checks: the battle stands still and the description is
  // open. Lifting it lets the battle go on.
  expect([await framesPass(), textOf('content1')]).toEqual([0, '0']);
  touches.end(1, 0, 0);
  expect(await framesPass()).toBeGreaterThan(0);
});

test('the panel with the active runes pauses the battle', async () => {
  const { PetData } = APP.DATA;
  // Below the 15 that the last slot asks for, so that slot stays locked and shows the condition
  // instead.
  PetData.GetCharacter()!.wpStren = 12;
  const [rune] = Object.values(ResTablesConfig.Ins.getTableByName('TableRune'));
  // Only the second slot has a rune, so the first row must say that nothing is fitted.
  vi.spyOn(PetData, 'GetRuneSchema').mockReturnValue(new Map([[2, rune!.id]]));
  // One upgrade is too few for the second rune, which is why its row is expected to be masked.
  MyTS.mainBulletUpCounts = 1;
  await press('roleSkillLevIcon');
  await game.until(() => shown('unlockDesc'));
  expect([await framesPass(), textOf('title')]).toEqual([0, '主子弹升级次数：1']);
  const rows = [...MyTS.uiUpestNode.descendants()].filter(({ name }) => name === 'desc').slice(0, 3);
  // The second value of the rune's first attribute is a key of `skillSelectTable`, where the text
  // of the row comes from.
  const content = ResTablesConfig.Ins.getTableByName('skillSelectTable')[rune!.attr[0]![1]]!.content;
  expect(rows.map((desc) => desc.active && desc.getComponent(Label)!.text)).toEqual([
    '未装配',
    content,
    false,
  ]);
  // The second rune takes effect with the second card.
  expect(rows.map(({ parent }) => parent!.getChild('mask')!.active)).toEqual([false, true, false]);
  expect(textOf('unlockDesc')).toBe('武器强化15级解锁');
  await press('confirm');
  expect(await framesPass()).toBeGreaterThan(0);
});
