/*
 * Checks that the music's switch, slider, stored volume and audible volume agree after each tap or
 * drag. Each test starts a new game and opens the sound settings. `music` then reads all five
 * values at once, so that one comparison shows which of them fell out of step.
 */
import { beforeEach, expect, it } from 'vitest';
import { APP } from '../core/app.ts';
import { audioManager } from '../core/audio/audio-manager.ts';
import { BGMEnum } from '../core/audio/helper-audio.ts';
import { persistantRootNode } from '../core/platform/persistant-root-node.ts';
import { Slider } from '../engine/controls/slider.ts';
import { Toggle } from '../engine/controls/toggle.ts';
import { touches } from '../engine/input/touches.ts';
import type { MemoryPlatform } from '../engine/platform/memory.ts';
import { pass, tap } from '../engine/testing.ts';
import { startGame } from '../start/testing.ts';

const musicSwitch = () => APP.GUI.Search('UISetting')!.getComponentsInChildren(Toggle)[0]!;
const musicSlider = () => APP.GUI.Search('UISetting')!.getComponentsInChildren(Slider)[0]!;

/** Drags the slider to this share of its length. */
function slideTo(share: number): void {
  // Positions count from the middle of the slider: a share of 0.25 gives -0.25 of its width, a
  // quarter to the left.
  const { node } = musicSlider();
  const { x, y } = node.toWorld((share - 0.5) * node.width, 0);
  touches.start(1, x, y);
  touches.end(1, x, y);
}

/** The visible state, the stored value and the volumes in use. */
const music = () => [
  musicSwitch().isChecked,
  musicSlider().progress,
  APP.PlayerPrefsManager.GetFloat('BGMVolume', -1),
  persistantRootNode.musicSource!.volume,
  audioManager.bgmVolume,
];

let device: MemoryPlatform;

beforeEach(async () => {
  device = await startGame();
  APP.BIZ.Active('BIZSetting');
  await pass(0.4);
});

it("keeps the music's switch and slider in step, and the volume of silent music", async () => {
  slideTo(0.25);
  expect(music()).toEqual([true, 0.25, 0.25, 0.25, 0.25]);
  await tap(musicSwitch());
  // Switching off moves the slider to 0 but leaves 0.25 in storage, which the next tap brings
  // back.
  expect(music()).toEqual([false, 0, 0.25, 0, 0]);
  await tap(musicSwitch());
  expect(music()).toEqual([true, 0.25, 0.25, 0.25, 0.25]);
  slideTo(0);
  // Dragging to 0 stores 0 but doesn't turn the switch off.
  expect(music()).toEqual([true, 0, 0, 0, 0]);
  // This tap turns the music off, so the drag that follows must turn it on again by itself.
  await tap(musicSwitch());
  slideTo(0.75);
  expect(music()).toEqual([true, 0.75, 0.75, 0.75, 0.75]);
});

it('starts the music in a game that began silently', async () => {
  const heard = () => device.played.filter(({ isPlaying }) => isPlaying).length;
  await tap(musicSwitch());
  // Asks for the track while the music is off: nothing may be heard until the switch is tapped
  // again.
  APP.Helper.AudioHelper.PlayBGM(BGMEnum.MainScene);
  await pass(0.1);
  expect(heard()).toBe(0);
  await tap(musicSwitch());
  await pass(0.1);
  expect(heard()).toBe(1);
});
