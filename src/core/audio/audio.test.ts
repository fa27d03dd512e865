/*
 * Checks sound effects, background music and stored volumes on an in-memory device that records
 * what was played. Each test gets a fresh engine and new audio nodes, but the audio objects and
 * mute switches of Platform are shared by all tests, so a test that flips a switch has to flip it
 * back. Loading and playback advance while a test awaits `pass`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Node } from '../../engine/node/node.ts';
import type { MemoryPlatform } from '../../engine/platform/memory.ts';
import { platform } from '../../engine/platform/services.ts';
import { AudioSource, MAX_SOUNDS } from '../../engine/sound/audio-source.ts';
import { pass, resetEngine } from '../../engine/testing.ts';
import { FakeMiniGame } from '../platform/minigame/testing.ts';
import { persistantRootNode } from '../platform/persistant-root-node.ts';
import { Platform } from '../platform/platform.ts';
import { audioManager } from './audio-manager.ts';
import { WechatAudio } from './minigame/wechat-audio.ts';

const { audio, bgmAudio, toggleAudioStatus } = Platform;
let device: MemoryPlatform;
let error: ReturnType<typeof vi.spyOn>;

function heard(): string[] {
  return device.played.filter((sound) => sound.isPlaying).map((sound) => sound.address);
}

beforeEach(() => {
  // The shared audio object outlives a test, and sources left in its map would still count towards
  // the limit of simultaneous sounds.
  audio.destroyAll();
  device = resetEngine({
    music: {
      'sounds/click': ['sound', 0.2],
      bgm_zhucheng: ['sound', 30],
      bgm_fight: ['sound', 30],
    },
  });
  // The nodes have to exist before the audio is initialized, because WebAudio attaches its
  // listeners to the node that it finds at that moment.
  for (const name of ['audioNode', 'musicNode']) {
    const node = new Node(name);
    node.addComponent(AudioSource);
    persistantRootNode.add(node);
  }
  Platform.init();
  error = vi
    .spyOn(console, 'error')
    .mockReset()
    .mockImplementation(() => {});
});

function sources(): number {
  // Leaves out the source that `beforeEach` adds, so the result counts just the sources that
  // `play` created.
  return persistantRootNode.audioNode!.components.length - 1;
}

test('each sound effect has its own source until it ends', async () => {
  const events: string[] = [];
  const playing = audio.play(
    'sounds/click',
    false,
    0.5,
    false,
    () => events.push('start'),
    () => events.push('end'),
  );
  await pass(0.1);
  expect([heard(), sources()]).toEqual([['music/sounds/click.wav'], 1]);
  expect((await playing)!.volume).toBe(0.5);
  // The clip lasts 0.2 seconds: it is still heard after 0.1, and has ended and lost its source
  // after 0.3.
  await pass(0.2);
  expect([heard(), sources(), events]).toEqual([[], 0, ['start', 'end']]);
});

test('a looping sound plays until it is stopped', async () => {
  const playing = audio.play('sounds/click', true);
  await pass(1);
  expect(heard()).toHaveLength(1);
  audio.stop(await playing);
  expect([heard(), sources()]).toEqual([[], 0]);
});

test("a sound that can't be played returns null and leaves no source", async () => {
  const missing = audio.play('sounds/no');
  const disposed = audio.play('sounds/click', true);
  // Both loads are still pending here. The looping sound then finds its source invalid and returns
  // null without logging an error.
  audio.destroyAll();
  await pass(0);
  expect([await missing, await disposed, sources()]).toEqual([null, null, 0]);

  // `play` refuses a request once MAX_SOUNDS - 1 sources exist, so exactly the last of these
  // fails. It logs the second error; the missing file logged the first.
  const many = Array.from({ length: MAX_SOUNDS }, () => audio.play('sounds/click', true));
  await pass(0);
  const results = await Promise.all(many);
  expect(results.filter((source) => source === null)).toHaveLength(1);
  expect(error).toHaveBeenCalledTimes(2);

  audio.destroyAll();
  toggleAudioStatus.switchSoundStatus();
  expect([await audio.play('sounds/click'), audioManager.sfxVolume]).toEqual([null, 0]);
  toggleAudioStatus.switchSoundStatus();
});

test('the music only changes when another track is requested', async () => {
  const play = async (track: string) => {
    const done = bgmAudio.play(track, audioManager.bgmVolume);
    await pass(0.1);
    await done;
  };
  await play('bgm_zhucheng');
  await play('bgm_zhucheng');
  // The second request found the same clip playing and returned before it touched the source.
  expect(device.played).toHaveLength(1);
  await play('bgm_fight');
  expect(heard()).toEqual(['music/bgm_fight.wav']);
  // Both tracks fade, so that they overlap.
  expect(device.played.map(({ options }) => options.fade! > 0)).toEqual([true, true]);
  toggleAudioStatus.switchMusicStatus();
  // With the music switched off, `play` returns at once, so the fight track goes on.
  await play('bgm_zhucheng');
  expect(heard()).toEqual(['music/bgm_fight.wav']);
  toggleAudioStatus.switchMusicStatus();
});

test('the music of the mini-game returns after a phone call', async () => {
  vi.useFakeTimers();
  const fake = new FakeMiniGame({
    // Reports the start and the end as soon as the listeners are registered. WechatAudio delays
    // both by 500 milliseconds, hence the fake timers.
    onAudioInterruption: (begin, end) => {
      begin();
      end();
    },
  });
  bgmAudio.play('bgm_zhucheng');
  await pass(3);
  new WechatAudio(toggleAudioStatus, fake.runtime).initialize();
  vi.advanceTimersByTime(500);
  vi.useRealTimers();
  // The music had played for 3 seconds, so pausing and playing it again starts a second sound at
  // 3.
  expect(device.played.map(({ isPlaying, options }) => [isPlaying, Math.round(options.from)])).toEqual([
    [false, 0],
    [true, 3],
  ]);
});

test('a track that loads slowly replaces neither the next one nor a stop', async () => {
  const { sound } = device.files;
  let arrive = () => {};
  // Holds back one track until the test calls `arrive`, so that the track requested later is
  // loaded first.
  platform.files.sound = async (address) => {
    if (address.includes('zhucheng')) await new Promise<void>((resolve) => (arrive = resolve));
    return sound(address);
  };
  bgmAudio.play('bgm_zhucheng');
  bgmAudio.play('bgm_fight');
  await pass(0.1);
  arrive();
  await pass(0.1);
  expect(heard()).toEqual(['music/bgm_fight.wav']);
  bgmAudio.play('bgm_zhucheng');
  // Stopping also withdraws the request, so the clip is dropped when its load completes.
  bgmAudio.stop();
  await pass(0.1);
  expect(heard()).toEqual([]);
});

test('volumes are stored, even if they are 0', () => {
  expect([audioManager.bgmVolume, audioManager.sfxVolume]).toEqual([0.5, 1]);
  Platform.storage.setItem('BGMVolume', 0);
  // A stored 0 must not fall back to the default of 0.5.
  expect(audioManager.bgmVolume).toBe(0);
  Platform.storage.setItem('SFXVolume', 0.5);
  Platform.storage.setItem('RoleSFXVolume', 0.4);
  // The share multiplies the effects' volume: 0.5 * 0.4 = 0.2.
  expect(audioManager.roleVolume).toBe(0.2);
  toggleAudioStatus.switchRoleSoundStatus();
  expect([audioManager.roleVolume, audioManager.sfxVolume]).toEqual([0, 0.5]);
  toggleAudioStatus.switchRoleSoundStatus();
  // Values above 1 are clamped.
  audioManager.setBgmVolume(1.7);
  expect(persistantRootNode.musicSource!.volume).toBe(1);
});
