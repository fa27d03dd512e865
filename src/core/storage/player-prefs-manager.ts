import { Platform } from '../platform/platform.ts';

/**
 * Stores small settings and marks on the device. With `perPlayer`, a key belongs to the current player only:
 *
 *     APP.PlayerPrefsManager.SetInt('hasSeenWheel', 1, true);
 */
export class PlayerPrefsManager {
  private playerID = '';

  SetPlayerID(id: number | string): void {
    this.playerID = String(id);
  }

  GetKey(key: string, perPlayer = false): string {
    return perPlayer ? this.playerID + key : key;
  }

  HasKey(key: string, perPlayer = false): boolean {
    return this.read(key, perPlayer) !== null;
  }

  SetFloat(key: string, value: number | boolean, perPlayer = false): void {
    this.write(key, value, perPlayer);
  }

  SetInt(key: string, value: number | boolean, perPlayer = false): void {
    this.write(key, value, perPlayer);
  }

  SetString(key: string, value: string, perPlayer = false): void {
    this.write(key, value, perPlayer);
  }

  /** Returns the default if the value isn't a number. */
  GetFloat(key: string, byDefault: number, perPlayer = false): number {
    const value = this.read(key, perPlayer);
    if (value === null || typeof value === 'object') return byDefault;
    const number = Number(value);
    return Number.isNaN(number) ? byDefault : number;
  }

  GetInt(key: string, byDefault: number, perPlayer = false): number {
    return this.GetFloat(key, byDefault, perPlayer);
  }

  /** Returns the value as stored, so a stored number is returned as a number. */
  GetString(key: string, byDefault: string, perPlayer?: boolean): string;
  GetString(key: string, byDefault?: null, perPlayer?: boolean): string | null;
  GetString(key: string, byDefault: string | null = null, perPlayer = false): string | null {
    return this.read(key, perPlayer) ?? byDefault;
  }

  DeleteKey(key: string, perPlayer = false): void {
    Platform.storage.removeItem(this.GetKey(key, perPlayer));
  }

  // biome-ignore lint/suspicious/noExplicitAny: the same key may be read as a number and as a text
  private read(key: string, perPlayer: boolean): any {
    return Platform.storage.getItem(this.GetKey(key, perPlayer)) ?? null;
  }

  private write(key: string, value: unknown, perPlayer: boolean): void {
    Platform.storage.setItem(this.GetKey(key, perPlayer), value);
  }
}
