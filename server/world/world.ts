import { Clock } from './clock.ts';
import { Player } from './player.ts';
import { Random } from './random.ts';
import { DamagedSave, Save } from './save.ts';
import type { Storage } from './storage.ts';

function fail(reason: string): never {
  throw new Error(reason);
}

/** All stored data of the servers. Changes happen only inside `act`. */
export class World extends Save {
  readonly world = this;
  readonly random: Random;
  /** Null: the player's file is damaged. */
  private readonly players = new Map<number, Player | null>();
  private readonly inUse = new Set<Save>();
  private isActing = false;
  /** During `together`: the saves to store at the end, with their previous texts. */
  private held: Map<Save, string | null> | null = null;

  constructor(
    private readonly files: Storage,
    seed: number,
    /** Whether players may give themselves goods in the debug panel. */
    readonly debug: boolean,
    readonly clock = new Clock(),
  ) {
    super('world', files);
    this.random = new Random(seed);
  }

  /** Throws if the player's file can't be read, so that nobody changes it. Lists use `readable`. */
  player(id: number): Player {
    return this.load(id) ?? fail(`player ${id} can't be read`);
  }

  /** Those of these players whose files can be read. */
  readable(ids: readonly number[]): Player[] {
    return ids.flatMap((id) => this.load(id) ?? []);
  }

  /** Whether a player's file can't be read until somebody has mended it, and the servers are restarted. */
  isLost(id: number): boolean {
    return this.load(id) === null && this.players.has(id);
  }

  private load(id: number): Player | null {
    const known = this.players.get(id);
    if (known !== undefined) return known;
    try {
      const player = new Player(id, this, this.files);
      this.players.set(id, player);
      return player;
    } catch (error) {
      const isDamaged = error instanceof DamagedSave;
      if (isDamaged) this.players.set(id, null);
      const until = isDamaged ? 'until it is mended and they are restarted' : 'now';
      console.error(`servers: the file player-${id} can't be read ${until}:`, error);
      return null;
    }
  }

  /** Players who are connected. */
  online(): Player[] {
    return [...this.players.values()].filter((player) => player !== null).filter(({ isOnline }) => isOnline);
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
    if (!this.held) this.write(texts);
    for (const [save, text] of texts) {
      if (this.held && !this.held.has(save)) this.held.set(save, save.text);
      save.text = text;
    }
  }

  private write(texts: ReadonlyMap<Save, string>): void {
    this.files.write(new Map([...texts].map(([{ name }, text]) => [name, text])));
  }

  /**
   * Runs several acts that are stored together: if one throws, or the process dies before the end, none has happened.
   */
  together<T>(work: () => T): T {
    const held = new Map<Save, string | null>();
    this.held = held;
    try {
      const result = work();
      if (held.size > 0) this.write(new Map([...held.keys()].map((save) => [save, save.text!])));
      return result;
    } catch (error) {
      for (const [save, text] of held) {
        save.text = text;
        save.restore();
      }
      throw error;
    } finally {
      this.held = null;
    }
  }

  /**
   * Runs `work` as a transaction: its changes are stored before any message about them is sent, and undone if it
   * throws.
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
