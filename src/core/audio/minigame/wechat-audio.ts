import type { MiniGameRuntime } from '../../platform/minigame/runtime.ts';
import { persistantRootNode } from '../../platform/persistant-root-node.ts';
import type { ToggleAudioStatus } from '../../platform/toggle-audio-status.ts';
import { WebAudio } from '../web-audio.ts';

/** Milliseconds between the platform's interruption event and ours. */
const EVENT_DELAY = 500;

/** Reports audio interruptions too, since calls and other apps may interrupt sounds without hiding the game. */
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
    this.onInterruptEnd(resumeMusic);
    this.runtime.onAudioInterruption(
      () => setTimeout(() => this.interrupt(true), EVENT_DELAY),
      () => setTimeout(() => this.interrupt(false), EVENT_DELAY),
    );
  }

  /** The platform may report the end of an interruption without its start. */
  private interrupt(isInterrupted: boolean): void {
    if (!isInterrupted && !this.isInterrupted) return;
    this.isInterrupted = isInterrupted;
    for (const callback of isInterrupted ? this.interruptBegin : this.interruptEnd) callback();
  }

  // Not called in this client

  pauseAll(): void {
    for (const source of this.effects.keys()) source.pause();
  }

  resumeAll(): void {
    for (const source of this.effects.keys()) this.resume(source);
  }

  stopAll(): void {
    this.destroyAll();
  }
}

/** The platform has stopped all sounds. Short ones have ended meanwhile. */
function resumeMusic(): void {
  const { musicSource } = persistantRootNode;
  if (!musicSource?.isPlaying) return;
  musicSource.pause();
  musicSource.play();
}
