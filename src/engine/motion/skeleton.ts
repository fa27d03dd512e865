import type { Figure, FigureAnimation, Picture } from '../assets/asset.ts';
import { clock, ROUNDING } from '../clock/clock.ts';
import { playback } from '../clock/runners.ts';
import { type Color, WHITE } from '../look/color.ts';
import { Component } from '../node/component.ts';
import { registerComponent } from '../node/registry.ts';
import { type Pose, writeAnimatedPose, writeRestPose } from './pose.ts';

/** One playback of an animation on a track. */
export interface TrackEntry {
  readonly track: number;
  readonly name: string;
  readonly loop: boolean;
  /** Position in the animation, in seconds. Set it to start in the middle. */
  time: number;
  /** Null if the figure has no animation of that name. */
  animation: FigureAnimation | null;
  /** The animation has ended and shows its last pose. */
  isComplete: boolean;
  /** Seconds between the end of the previous entry and the start of this one. */
  readonly delay: number;
  next: TrackEntry | null;
  readonly born: number;
}

const missing = new Set<string>();

/**
 * Plays a figure's animations on one or more tracks. Higher tracks override lower ones where both move the same part.
 * An animation that doesn't exist completes in the next frame, so that code waiting for `onComplete` continues.
 */
export class Skeleton extends Component {
  static override readonly saved = ['figure', 'skin', 'color', 'timeScale', 'autoplay'];

  /** Called at the end of an animation, and after each round of a looping one. */
  onComplete: ((entry: TrackEntry) => void) | null = null;
  /** Speed factor: 2 is twice as fast, 0 pauses. */
  timeScale = 1;
  /** Name of the animation that loops on track 0 from the start. */
  autoplay = '';

  private shown: Figure | null = null;
  private skinName = '';
  private tint = WHITE;
  private readonly tracks: (TrackEntry | null)[] = [];
  /** Entries of cleared tracks: their last pose stays until the next animation or `setToSetupPose`. */
  private readonly lastPoses: (TrackEntry | null)[] = [];

  get figure(): Figure | null {
    return this.shown;
  }
  /** Animations that are playing continue with the new figure's animations of the same names. */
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
    playback.add(this);
  }

  override onDisable(): void {
    playback.delete(this);
  }

  /** Plays an animation at once and drops the rest of the track's queue. */
  setAnimation(track: number, name: string, loop = false): TrackEntry {
    const entry = this.entry(track, name, loop, 0);
    this.tracks[track] = entry;
    this.lastPoses[track] = null;
    this.redraw();
    return entry;
  }

  /** Appends an animation to the track's queue. A looping one before it ends with its current round. */
  addAnimation(track: number, name: string, loop = false, delay = 0): TrackEntry {
    let last = this.tracks[track];
    if (!last) return this.setAnimation(track, name, loop);
    while (last.next) last = last.next;
    last.next = this.entry(track, name, loop, delay);
    return last.next;
  }

  /** Stops the track; the figure keeps its current pose. */
  clearTrack(track: number): void {
    this.lastPoses[track] = this.tracks[track] ?? null;
    this.tracks[track] = null;
  }

  /** Removes the poses that cleared tracks have left. */
  setToSetupPose(): void {
    this.lastPoses.length = 0;
    this.redraw();
  }

  current(track = 0): TrackEntry | null {
    return this.tracks[track] ?? null;
  }

  /** Writes the current transform of each part. Create `pose` for this figure with `createPose`. */
  writePose(pose: Pose): void {
    const { shown } = this;
    if (!shown) return;
    writeRestPose(pose, shown);
    for (let track = 0; track < this.tracks.length; track++) {
      const entry = this.tracks[track] ?? this.lastPoses[track];
      if (entry?.animation) writeAnimatedPose(pose, shown, entry.animation, entry.time);
    }
  }

  /** Picture of a part, by its index in the figure, in the current skin. */
  pictureOf(part: number): Picture {
    const { name, picture } = this.shown!.parts[part]!;
    return this.shown!.skins[this.skinName]?.[name] ?? picture;
  }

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
    // A looping animation without a length would otherwise complete in every frame.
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
