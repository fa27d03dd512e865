import type { Clip } from '../assets/asset.ts';
import { clock, ROUNDING } from '../clock/clock.ts';
import { playback } from '../clock/runners.ts';
import { Component } from '../node/component.ts';
import type { Node } from '../node/node.ts';
import { registerComponent } from '../node/registry.ts';
import { type Curve, curveOf, valueAt } from './curve.ts';

/**
 * Plays clips, which animate the nodes of a view. Emits "finished" with the clip's name on its node when a clip has
 * ended.
 */
export class Animation extends Component {
  static override readonly saved = ['clips', 'autoplay'];

  clips: Clip[] = [];
  /** Name of the clip that plays from the start. */
  autoplay = '';

  private name = '';
  private moves: { node: Node; property: Clip['tracks'][number]['property']; curve: Curve }[] = [];
  private at = 0;
  private born = 0;
  private playing = false;

  get isPlaying(): boolean {
    return this.playing;
  }

  clip(name: string): Clip | null {
    return this.clips.find((clip) => clip.name === name) ?? null;
  }

  /**
   * Plays a clip from its start. An unknown clip finishes in the next frame, so that code waiting for "finished"
   * continues.
   */
  play(name: string): void {
    const clip = this.clip(name);
    if (!clip) console.warn(`animation on "${this.node.name}" has no clip "${name}"`);
    this.name = name;
    this.moves = (clip?.tracks ?? []).flatMap(({ path, property, keys }) => {
      const node = this.node.find(path);
      return node ? [{ node, property, curve: curveOf(keys) }] : [];
    });
    this.born = clock.frame;
    this.playing = true;
    this.time = 0;
  }

  /** Stops the clip; the nodes keep their current state. */
  stop(): void {
    this.playing = false;
  }

  /** Position in the last clip played, in seconds. Setting it updates the nodes, even if the clip is stopped. */
  get time(): number {
    return this.at;
  }
  set time(seconds: number) {
    this.at = seconds;
    for (const { node, property, curve } of this.moves) node[property] = valueAt(curve, seconds);
  }

  override onLoad(): void {
    if (this.autoplay) this.play(this.autoplay);
  }

  override onEnable(): void {
    playback.add(this);
  }

  override onDisable(): void {
    playback.delete(this);
  }

  run(seconds: number): void {
    if (!this.playing || this.born === clock.frame) return;
    const clip = this.clip(this.name);
    const length = clip?.length ?? 0;
    const time = this.at + seconds;
    if (time + ROUNDING < length) this.time = time;
    else if (clip?.loop && length > 0) this.time = (time + ROUNDING) % length;
    else {
      this.time = length;
      this.playing = false;
      this.node.emit('finished', this.name);
    }
  }
}

registerComponent('Animation', Animation);
