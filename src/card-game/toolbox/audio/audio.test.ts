/*
 * Plays three tracks in turn through the shared audio manager, moving time on with `pass`. The
 * third goes through `DebugNormalMusic` without a loop, and the device's list of sounds shows that
 * just one is playing then. Once it has run out, the music counts as paused and the callback has
 * come a single time.
 */
import { expect, test } from 'vitest';
import { persistantRootNode } from '../../../core/platform/persistant-root-node.ts';
import { Platform } from '../../../core/platform/platform.ts';
import { Node } from '../../../engine/node/node.ts';
import { AudioSource } from '../../../engine/sound/audio-source.ts';
import { pass, resetEngine } from '../../../engine/testing.ts';
import { audioManager } from './audio-manager-uncalled.ts';
import { DebugNormalMusic } from './debug-normal-music-uncalled.ts';

test('a track without a loop reports its end once, and a new track replaces the current one', async () => {
  const device = resetEngine({ music: { yawn: ['sound', 1], snore: ['sound', 9] } });
  for (const name of ['audioNode', 'musicNode']) {
    const node = new Node(name);
    node.addComponent(AudioSource);
    persistantRootNode.add(node);
  }
  Platform.init();
  const music = new DebugNormalMusic();
  const ends: string[] = [];
  await Promise.all([audioManager.playMusic('snore', true, null, 'music'), pass(0.1)]);
  const snore = audioManager.musicSouce!.clip!;
  await Promise.all([audioManager.playMusic('yawn', true, null, 'music'), pass(0.1)]);
  // Given a clip instead of an address, `playBgmAudio` awaits nothing, so the track is handed over
  // before `pass` begins.
  void music.playBgmAudio(snore, false, (_, url) => ends.push(url));
  await pass(0.1);
  expect(device.played.filter(({ isPlaying }) => isPlaying)).toHaveLength(1);
  expect([music.bgmAudioPaused, ends]).toEqual([false, []]);
  // Longer than the 9 given for snore, so the track has run out by then.
  await pass(10);
  expect([music.bgmAudioPaused, ends]).toEqual([true, ['music:snore']]);
});
