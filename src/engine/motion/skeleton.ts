import type { Figure, FigureAnimation, Picture } from '../assets/asset.ts';
import { clock, ROUNDING } from '../clock/clock.ts';
import { players } from '../clock/runners.ts';
import { type Color, WHITE } from '../look/color.ts';
import { Component } from '../node/component.ts';
import { registerComponent } from '../node/registry.ts';
import { animateInto, type Pose, restInto } from './pose.ts';

/** One playing of an animation on a track. */
export interface TrackEntry {
  readonly track: number;
  readonly name: string;
  readonly loop: boolean;
  /** Seconds into the animation. Set it to start part-way in. */
  time: number;
  /** Null when the figure has no animation of that name. */
  animation: FigureAnimation | null;
  /** It has ended and stands in its last pose. */
  isComplete: boolean;
  /** Plays this many seconds after the one before it has ended. */
  readonly delay: number;
  next: TrackEntry | null;
  readonly born: number;
}

const missing = new Set<string>();

/**
 * Plays a figure's animations, on one or more tracks: a higher track moves what lower ones moved too. What
 * waits for an animation that doesn't exist is told in the next frame that it has ended, so that no screen
 * hangs on it.
 */
export class Skeleton extends Component {
  static override readonly saved = ['figure', 'skin', 'color', 'timeScale', 'autoplay'];

  /** Told at the end of an animation, and at the end of each round of a looping one. */
  onComplete: ((entry: TrackEntry) => void) | null = null;
  /** 2 is twice as fast, 0 stands still. */
  timeScale = 1;
  /** This animation loops on track 0 from the start. */
  autoplay = '';

  private shown: Figure | null = null;
  private skinName = '';
  private tint = WHITE;
  private readonly tracks: (TrackEntry | null)[] = [];
  /** What a cleared track leaves standing until the next animation or the setup pose. */
  private readonly left: (TrackEntry | null)[] = [];

  get figure(): Figure | null {
    return this.shown;
  }
  /** What plays goes on with the new figure's animations of the same names. */
  set figure(value: Figure | null) {
    if (value === this.shown) return;
    this.shown = value;
    for (let entry of this.tracks) {
      for (; entry; entry = entry.next) {
        if (!entry.animation) entry.isComplete = false;
        entry.animation = this.find(entry.name);
      }
    }
    this.redraw();
  }

  get skin(): string {
    return this.skinName;
  }
  set skin(value: string) {
    this.skinName = value;
    this.redraw();
  }

  get color(): Color {
    return this.tint;
  }
  set color(value: Color) {
    if (value === this.tint) return;
    this.tint = value;
    this.redraw();
  }

  override onLoad(): void {
    if (this.autoplay && !this.tracks[0]) this.setAnimation(0, this.autoplay, true);
  }

  override onEnable(): void {
    players.add(this);
  }

  override onDisable(): void {
    players.delete(this);
  }

  /** Plays at once, in place of what the track played and had queued. */
  setAnimation(track: number, name: string, loop = false): TrackEntry {
    const entry = this.entry(track, name, loop, 0);
    this.tracks[track] = entry;
    this.left[track] = null;
    this.redraw();
    return entry;
  }

  /** Plays after what the track has already; a loop before it ends with its round. */
  addAnimation(track: number, name: string, loop = false, delay = 0): TrackEntry {
    let last = this.tracks[track];
    if (!last) return this.setAnimation(track, name, loop);
    while (last.next) last = last.next;
    last.next = this.entry(track, name, loop, delay);
    return last.next;
  }

  /** Stops what plays there; the figure stays as it stands. */
  clearTrack(track: number): void {
    this.left[track] = this.tracks[track] ?? null;
    this.tracks[track] = null;
  }

  /** Undoes what cleared tracks left behind. */
  setToSetupPose(): void {
    this.left.length = 0;
    this.redraw();
  }

  current(track = 0): TrackEntry | null {
    return this.tracks[track] ?? null;
  }

  // --- For the drawing

  /** Writes how each part lies now; `pose` comes from `createPose` for this figure. */
  poseInto(pose: Pose): void {
    const { shown } = this;
    if (!shown) return;
    restInto(pose, shown);
    for (let track = 0; track < this.tracks.length; track++) {
      const entry = this.tracks[track] ?? this.left[track];
      if (entry?.animation) animateInto(pose, shown, entry.animation, entry.time);
    }
  }

  /** The picture of the part at that index in the figure, in the current skin. */
  pictureOf(part: number): Picture {
    const { name, picture } = this.shown!.parts[part]!;
    return this.shown!.skins[this.skinName]?.[name] ?? picture;
  }

  // --- Playing

  run(seconds: number): void {
    const passed = seconds * this.timeScale;
    if (passed === 0 || !this.node.isValid) return;
    for (const entry of this.tracks) {
      if (!entry || entry.born === clock.frame || (entry.isComplete && !entry.next)) continue;
      entry.time += passed;
      this.redraw();
      const length = entry.animation?.length ?? 0;
      if (entry.time + ROUNDING >= length) this.end(entry, length);
    }
  }

  private end(entry: TrackEntry, length: number): void {
    if (!entry.animation && !entry.isComplete) this.report(entry.name);
    const goesOn = entry.loop && !entry.next;
    if (goesOn && length > 0) entry.time = (entry.time + ROUNDING) % length;
    const wasComplete = entry.isComplete;
    entry.isComplete = !goesOn || length === 0;
    // A loop without a length would otherwise end in every frame.
    if (!wasComplete && !(goesOn && length === 0)) this.onComplete?.(entry);
    const { next } = entry;
    if (!next || this.tracks[entry.track] !== entry) return;
    const late = entry.time - length - next.delay;
    if (late + ROUNDING < 0) return;
    next.time = Math.max(0, late);
    this.tracks[entry.track] = next;
  }

  private entry(track: number, name: string, loop: boolean, delay: number): TrackEntry {
    const animation = this.find(name);
    return { track, name, loop, time: 0, animation, isComplete: false, delay, next: null, born: clock.frame };
  }

  private find(name: string): FigureAnimation | null {
    return this.shown?.animations[name] ?? null;
  }

  private report(name: string): void {
    const line = this.shown
      ? `figure ${this.shown.address} has no animation "${name}"`
      : `skeleton on "${this.node.name}" has no figure for "${name}"`;
    if (missing.has(line)) return;
    missing.add(line);
    console.warn(line);
  }
}

registerComponent('Skeleton', Skeleton);
