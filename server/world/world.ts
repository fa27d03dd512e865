import { Clock } from './clock.ts';
import { Player } from './player.ts';
import { Random } from './random.ts';
import { Save } from './save.ts';
import type { Storage } from './storage.ts';

/** Everything that the servers know, and the only place where it changes. */
export class World extends Save {
  readonly world = this;
  readonly random: Random;
  private readonly players = new Map<number, Player>();
  private readonly inUse = new Set<Save>();
  private isActing = false;

  constructor(
    private readonly files: Storage,
    seed: number,
    /** Whether players may help themselves to goods. */
    readonly debug: boolean,
    readonly clock = new Clock(),
  ) {
    super('world', files);
    this.random = new Random(seed);
  }

  player(id: number): Player {
    let player = this.players.get(id);
    if (!player) {
      player = new Player(id, this, this.files);
      this.players.set(id, player);
    }
    return player;
  }

  /** Those whose clients are linked. */
  online(): Player[] {
    return [...this.players.values()].filter(({ isOnline }) => isOnline);
  }

  touch(save: Save): void {
    this.inUse.add(save);
  }

  private store(): void {
    const texts = new Map<Save, string>();
    for (const save of this.inUse) {
      const text = save.changed();
      if (text !== null) texts.set(save, text);
    }
    if (texts.size === 0) return;
    this.files.write(new Map([...texts].map(([{ name }, text]) => [name, text])));
    for (const [save, text] of texts) save.stored(text);
  }

  /**
   * Does something as a whole: what it changed is stored before anybody hears of it, and nothing has changed when
   * it fails.
   */
  act<T>(work: () => T): T {
    if (this.isActing) return work();
    this.isActing = true;
    try {
      const result = work();
      for (const save of this.inUse) save.prepare();
      this.store();
      for (const save of this.inUse) save.tell();
      return result;
    } catch (error) {
      for (const save of this.inUse) save.restore();
      throw error;
    } finally {
      this.inUse.clear();
      this.isActing = false;
    }
  }
}
