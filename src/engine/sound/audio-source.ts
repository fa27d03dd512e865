import type { Sound } from '../assets/asset.ts';
import { clock, ROUNDING } from '../clock/clock.ts';
import { playback } from '../clock/runners.ts';
import { Component } from '../node/component.ts';
import { registerComponent } from '../node/registry.ts';
import type { PlayingSound } from '../platform/platform.ts';
import { platform } from '../platform/services.ts';

/** Most sounds that phones can mix at the same time without dropping some. */
export const MAX_SOUNDS = 24;
/** Seconds in which the same short sound isn't started twice: doubled, it is only louder. */
export const REPEAT_GAP = 0.03;

/**
 * Plays one sound at a time, and short ones on top of it (`playOneShot`). Emits "started" and "ended" on its node,
 * with itself as argument. Both events follow the clock, so that they also come in headless runs.
 */
export class AudioSource extends Component {
  static override readonly saved = ['clip', 'loop', 'volume'];

  loop = false;
  /** Seconds to fade in a loop, and to fade out any sound when it is stopped. */
  fade = 0;
  private sound: Sound | null = null;
  private gain = 1;
  private playing: PlayingSound | null = null;
  private hasEmittedStarted = false;
  /** Position in seconds while paused or stopped. */
  private position = 0;
  /** Clock time at which the sound started, or would have started if it had played from the beginning. */
  private startTime = 0;

  get clip(): Sound | null {
    return this.sound;
  }
  set clip(value: Sound | null) {
    if (value === this.sound) return;
    this.stop();
    this.sound = value;
  }

  /** 0 to 1. */
  get volume(): number {
    return this.gain;
  }
  set volume(value: number) {
    this.gain = Math.min(1, Math.max(0, value));
    this.playing?.setVolume(this.gain);
  }

  get isPlaying(): boolean {
    return this.playing !== null;
  }

  /** Length of the clip in seconds; 0 without a clip. */
  get duration(): number {
    return this.sound?.length ?? 0;
  }

  /** Position in the clip, in seconds. */
  get time(): number {
    if (!this.playing) return this.position;
    // Uses real time: slow motion and fast-forward don't change sounds.
    const passed = clock.time - this.startTime;
    return this.loop && this.duration > 0 ? passed % this.duration : Math.min(passed, this.duration);
  }
  set time(seconds: number) {
    const { isPlaying } = this;
    this.pause();
    this.position = Math.min(Math.max(0, seconds), this.duration);
    if (isPlaying) this.resume();
  }

  /** Resumes a paused sound; restarts one that is playing. */
  play(): void {
    if (this.playing) this.stop();
    this.hasEmittedStarted = false;
    this.resume();
  }

  pause(): void {
    this.position = this.time;
    this.playing?.stop();
    this.playing = null;
    playback.delete(this);
  }

  stop(): void {
    this.pause();
    this.position = 0;
  }

  /** Plays a sound on top of the current one, which continues. */
  playOneShot(clip: Sound, volume = 1): void {
    platform.sound.play(clip.file, {
      ...{ loop: false, length: clip.length },
      ...{ volume: this.gain * volume, from: 0 },
    });
  }

  override onDisable(): void {
    this.pause();
  }

  run(): void {
    // A source that isn't on the stage gets no `onDisable` when its node is destroyed.
    if (!this.isValid) {
      this.stop();
      return;
    }
    if (!this.hasEmittedStarted) {
      this.hasEmittedStarted = true;
      this.node.emit('started', this);
    }
    if (!this.playing || this.loop || clock.time - this.startTime + ROUNDING < this.duration) return;
    this.stop();
    this.node.emit('ended', this);
  }

  private resume(): void {
    if (!this.sound) return;
    const { loop, volume, fade, position: at } = this;
    const { file, length } = this.sound;
    this.playing = platform.sound.play(file, { loop, length, volume, from: at, fade });
    this.startTime = clock.time - at;
    playback.add(this);
  }
}

registerComponent('AudioSource', AudioSource);
