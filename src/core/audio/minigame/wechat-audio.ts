import type { MiniGameRuntime } from '../../platform/minigame/runtime.ts';
import type { ToggleAudioStatus } from '../../platform/toggle-audio-status.ts';
import { WebAudio } from '../web-audio.ts';

/** Milliseconds until the platform has settled. */
const SETTLING = 500;

/** Calls and other programs may take the sound without hiding the game. */
export class WechatAudio extends WebAudio {
  private isInterrupted = false;

  constructor(
    switches: ToggleAudioStatus,
    private readonly runtime: MiniGameRuntime,
  ) {
    super(switches);
  }

  override initialize(): void {
    super.initialize();
    this.runtime.onAudioInterruption(
      () => setTimeout(() => this.interrupt(true), SETTLING),
      () => setTimeout(() => this.interrupt(false), SETTLING),
    );
  }

  /** The platform may tell of an end without a beginning. */
  private interrupt(isInterrupted: boolean): void {
    if (!isInterrupted && !this.isInterrupted) return;
    this.isInterrupted = isInterrupted;
    for (const callback of isInterrupted ? this.interruptBegin : this.interruptEnd) callback();
  }
}
