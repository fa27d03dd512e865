import { clock } from '../../../engine/clock/clock.ts';
import type { PlayingSound, SoundOptions, SoundOutput } from '../../../engine/platform/platform.ts';
import { REPEAT_GAP } from '../../../engine/sound/audio-source.ts';
import type { InnerAudio, MiniGameRuntime } from '../../platform/minigame/runtime.ts';

/** Number of new attempts when a sound fails. */
const RETRIES = 3;
/** Most simultaneous plays of the same sound: more are only louder. */
const MOST_EQUAL_SOUNDS = 10;

const SILENT: PlayingSound = { setVolume() {}, stop() {} };

/** Plays sounds in a mini-game, through one audio context of the platform per sound. */
export class InnerSounds implements SoundOutput {
  private readonly playing = new Map<InnerAudio, string>();
  /** When each short sound was last started, by the game's clock. */
  private readonly started = new Map<string, number>();

  constructor(
    private readonly runtime: MiniGameRuntime,
    /** Maps a file's address to its path on the platform. */
    private readonly pathOf: (address: string) => string,
  ) {
    runtime.obeyMuteSwitch();
  }

  play(address: string, { loop, volume, from }: SoundOptions): PlayingSound {
    if (!loop) {
      const last = this.started.get(address) ?? Number.NEGATIVE_INFINITY;
      if (clock.time - last < REPEAT_GAP) return SILENT;
      this.started.set(address, clock.time);
    }
    let context: InnerAudio | null = null;
    let loudness = volume;
    const end = () => {
      if (!context) return;
      this.playing.delete(context);
      context.stop();
      context.destroy();
      context = null;
    };
    const begin = (retries: number) => {
      const audio = this.runtime.innerAudio();
      context = audio;
      this.playing.set(audio, address);
      audio.onEnded(() => {
        if (context === audio) end();
      });
      audio.onError(({ code, message }) => {
        if (context !== audio) return;
        console.error(`[Error] playAudio: ${code} - ${message}`);
        end();
        if (retries > 0) begin(retries - 1);
      });
      const src = this.pathOf(address);
      Object.assign(audio, {
        loop,
        volume: loudness,
        startTime: from,
        obeyMuteSwitch: true,
        autoplay: true,
        src,
      });
    };
    if ([...this.playing.values()].filter((each) => each === address).length < MOST_EQUAL_SOUNDS)
      begin(RETRIES);
    else console.warn(`同一个音效最多${MOST_EQUAL_SOUNDS}个同时播放足矣,path:${address}`);
    return {
      setVolume(value) {
        loudness = value;
        if (context) context.volume = value;
      },
      stop: end,
    };
  }
}
