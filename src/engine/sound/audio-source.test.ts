/*
 * Drives an `AudioSource` by stepping the clock by hand, and compares two records: the events told
 * by its node, and the sounds that the memory platform was asked to play. Nothing is audible, so
 * position and end come from clock time alone.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import type { Sound } from '../assets/asset.ts';
import { clock } from '../clock/clock.ts';
import { Node } from '../node/node.ts';
import { stage } from '../node/scene.ts';
import type { MemoryPlatform } from '../platform/memory.ts';
import { resetEngine } from '../testing.ts';
import { AudioSource } from './audio-source.ts';

const clip = (name: string, length: number): Sound => ({
  type: 'sound',
  name,
  address: `music:${name}`,
  file: `music/${name}.wav`,
  length,
});

let platform: MemoryPlatform;
let source: AudioSource;
let told: string[];

beforeEach(() => {
  platform = resetEngine();
  const node = new Node('music');
  source = node.addComponent(AudioSource);
  source.clip = clip('song', 1);
  told = [];
  for (const event of ['started', 'ended']) {
    node.on(event, (by) => told.push(`${event} ${by === source}`));
  }
  stage.addChild(node);
});

function frames(count: number): void {
  for (let i = 0; i < count; i++) clock.step(0.1);
}

/**
 * The memory platform clears `isPlaying` only on `stop()`, so a sound that has outlasted its
 * length still counts as heard until its source stops it.
 */
const heard = () =>
  platform.played.filter((sound) => sound.isPlaying).map(({ address, options }) => [address, options.from]);

describe('an audio source', () => {
  it("emits its start and end by real time, whatever the game's speed", () => {
    clock.pace = (seconds) => seconds * 4;
    source.play();
    expect(told).toEqual([]);
    // `play()` itself emits nothing; "started" comes with the first frame after it.
    frames(9);
    expect([told, source.time]).toEqual([['started true'], expect.closeTo(0.9)]);
    frames(3);
    expect([told, source.isPlaying, heard()]).toEqual([['started true', 'ended true'], false, []]);
  });

  it('resumes where it was paused, and continues after a jump', () => {
    source.play();
    frames(4);
    source.pause();
    frames(4);
    expect([source.time, heard()]).toEqual([expect.closeTo(0.4), []]);
    source.play();
    expect(heard()).toEqual([['music/song.wav', expect.closeTo(0.4)]]);
    // Setting the time while playing pauses and resumes at the new position. One frame later the
    // clock stands at 1.05, past the length of 1, so the sound ends.
    source.time = 0.95;
    frames(1);
    expect(told.at(-1)).toBe('ended true');
  });

  it('loops endlessly, and follows changes of its volume', () => {
    source.loop = true;
    source.volume = 0.5;
    source.play();
    frames(12);
    source.volume = 7;
    // 1.2 seconds wrap to 0.2 in a clip of one second. A loop never emits "ended", so "started"
    // remains the only event.
    expect([source.time, told.length]).toEqual([expect.closeTo(0.2), 1]);
    expect(platform.played[0]!.options).toMatchObject({ loop: true, volume: 1, from: 0 });
  });

  it('plays short sounds on top, and stops with its node', () => {
    source.play();
    source.playOneShot(clip('click', 0.1), 0.3);
    expect(heard()).toHaveLength(2);
    source.node.destroy();
    frames(1);
    // The source keeps no handle to a one-shot sound, so destroying the node stops the song but
    // not the click. Being cut off isn't an end: no "ended" follows.
    expect(heard()).toEqual([['music/click.wav', 0]]);
    expect(told).toEqual(['started true']);
  });
});
