/*
 * Plays story scenes in a started card game and follows them through the callback of playStory,
 * the nodes on the screen and simulated seconds. A scene that has just opened ignores a tap on its
 * text for a moment, so a tap that should continue it needs some time to pass first.
 */
import { expect, test, vi } from 'vitest';
import { playStory } from '../../src/card-game/panels/biz-story.ts';
import { APP } from '../../src/card-game/toolbox/index.ts';
import { pass } from '../../src/engine/testing.ts';
import { POPPED } from '../game/home-game.ts';
import { find, press, textOf } from '../game/on-screen.ts';
import { CardGame } from './card-game.ts';

test('a story continues by taps, or automatically at a chosen speed', async () => {
  const game = await CardGame.start();
  const story = () => APP.GUI.Search('UICardStory');
  // Plays one scene after pressing btnAuto the given number of times, and gives the whole seconds
  // until its callback came. 60 is the cap: it means that the scene didn't end by itself.
  const secondsOf = async (presses: number) => {
    let isOver = false;
    playStory('ZX/105-1', () => {
      isOver = true;
    });
    await game.until(story);
    await pass(POPPED);
    for (let i = 0; i < presses; i++) await press('UICardStory/content/btnAuto');
    let seconds = 0;
    for (; !isOver && seconds < 60; seconds++) await pass(1);
    // Skipping calls back too, so the check below holds for both endings and no scene is left open
    // for the next call.
    if (!isOver) await press('UICardStory/content/btnSkip');
    expect([isOver, story()]).toEqual([true, null]);
    return seconds;
  };
  expect(await secondsOf(0)).toBe(60);
  const slow = await secondsOf(1);
  expect(slow).toBeLessThan(60);
  // The chosen speed is kept for the next scene
  expect(await secondsOf(2)).toBeLessThan(slow / 2);
});

test('a story reports whether it was played or closed with its screen', async () => {
  const game = await CardGame.start();
  const heard: boolean[] = [];
  const begin = async () => {
    playStory('Date/910011', (isHeard) => heard.push(isHeard));
    await game.until(() => APP.GUI.Search('UICardStory'));
    await pass(POPPED);
  };
  await begin();
  await press('UICardStory/content/btnSkip');
  await begin();
  // Another screen takes over while the story is open. That also calls back, but with false.
  APP.BIZ.Active('BIZCardList');
  await pass(1);
  expect(heard).toEqual([true, false]);
});

test("a tap that was meant for the screen below doesn't skip the first line", async () => {
  const game = await CardGame.start();
  playStory('ZX/105-1');
  await game.until(() => APP.GUI.Search('UICardStory'));
  const words = () => textOf('UICardStory/content/sheet/words');
  const first = words();
  // Pressed without any wait after the scene appeared, so the words must stay; the same press half
  // a second later changes them.
  await press('UICardStory/content/tap');
  expect(words()).toBe(first);
  await pass(0.5);
  await press('UICardStory/content/tap');
  expect(words()).not.toBe(first);
});

test('the sun sleeps in the sky until the end of the story, where it speaks for itself', async () => {
  const game = await CardGame.start();
  const nap = find('UICardGame/sky/sun/nap');
  expect(nap.active).toBe(true);
  const passed = vi.spyOn(APP.DATA.Dungeons, 'ChapterIsClear').mockReturnValue(true);
  // The nap is decided when the screen is drawn, so the mocked answer shows only after a refresh.
  APP.BIZ.Focus!.Refresh();
  expect(nap.active).toBe(false);
  passed.mockRestore();
  for (const [scene, isInSky] of [
    ['ZX/105-1', true],
    ['ZX/905-1', false],
  ] as const) {
    playStory(scene);
    await game.until(() => APP.GUI.Search('UICardStory'));
    expect(find('UICardStory/sky/sun').active, scene).toBe(isInSky);
    await press('UICardStory/content/btnSkip');
    await pass(1);
  }
});

test('two speakers face each other, whichever way they are drawn', async () => {
  const game = await CardGame.start();
  playStory('ZX/105-1');
  await game.until(() => APP.GUI.Search('UICardStory'));
  await pass(POPPED);
  const speakers = ['left', 'right'].map(
    (side) => [...APP.GUI.Search('UICardStory')!.descendants()].find(({ name }) => name === side)!,
  );
  // The sign alone tells the direction, so a speaker may be scaled to any size.
  const facing = () => speakers.map(({ scaleX }) => Math.sign(scaleX));
  expect(facing()).toEqual([1, -1]);
  await press('UICardStory/content/tap');
  expect(facing()).toEqual([1, -1]);
});
