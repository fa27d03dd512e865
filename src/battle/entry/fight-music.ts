import { audioManager } from '../../core/audio/audio-manager.ts';
import { Platform } from '../../core/platform/platform.ts';
import type { Component } from '../../engine/node/component.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import type { Animal } from '../enemies/animal.ts';

/** The tunes of a battle, with the seconds until the next one begins: each is played twice. */
const TUNES = [
  ['bgm_fight', 76.8],
  ['bgm_fight2', 79.4],
  ['bgm_fight3', 69.1],
] as const;
const BOSS = 'bgm_boss';
const HOME_TUNE = 'bgm_zhucheng';

/** The music of a battle: tunes that take turns, and another one while a boss is on the field. */
export class FightMusic {
  private tune = 0;
  private bosses = 0;

  /** Closing `view` ends the change of tunes. */
  constructor(private readonly view: Component) {
    this.play();
  }

  /** Called when the enemies appear. */
  begin(): void {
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
    if (change < 0 && this.bosses === 0) this.next();
    else this.play();
  }

  private play(): void {
    const [tune, seconds] = TUNES[this.tune % TUNES.length]!;
    this.view.unschedule(this.next);
    if (this.bosses === 0) this.view.scheduleOnce(this.next, seconds);
    play(this.bosses > 0 ? BOSS : tune);
  }

  private readonly next = (): void => {
    this.tune++;
    this.play();
  };
}

function play(music: string): void {
  Platform.bgmAudio.play(music, audioManager.bgmVolume, true);
}
