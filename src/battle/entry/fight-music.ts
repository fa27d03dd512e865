import { audioManager } from '../../core/audio/audio-manager.ts';
import { Platform } from '../../core/platform/platform.ts';
import type { Component } from '../../engine/node/component.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import type { Animal } from '../enemies/animal.ts';

const TUNES = ['bgm_fight', 'bgm_fight2', 'bgm_fight3'] as const;
const BOSS = 'bgm_boss';
const HOME_TUNE = 'bgm_zhucheng';
/** Seconds until the next tune begins. Each is played twice. */
const TUNE_SECONDS = 77;

/** The music of a battle: tunes that take turns, and another one while a boss is on the field. */
export class FightMusic {
  private tune = 0;
  private bosses = 0;

  constructor() {
    this.play();
  }

  /** Called when the enemies appear. Closing the view ends the change of tunes. */
  begin(view: Component): void {
    view.schedule(() => {
      this.tune++;
      this.play();
    }, TUNE_SECONDS);
    GameEvent.addEventListener(EventString.BossComes, () => this.count(1), this);
    GameEvent.addEventListener(EventString.AnimalDestroy, this.destroyed, this);
  }

  end(): void {
    GameEvent.removeListenersOf(this);
    play(HOME_TUNE);
  }

  private destroyed({ animalTabel }: Animal): void {
    if (animalTabel.isGiant()) this.count(-1);
  }

  private count(change: number): void {
    this.bosses += change;
    this.play();
  }

  private play(): void {
    play(this.bosses > 0 ? BOSS : TUNES[this.tune % TUNES.length]!);
  }
}

function play(music: string): void {
  Platform.bgmAudio.play(music, audioManager.bgmVolume, true);
}
