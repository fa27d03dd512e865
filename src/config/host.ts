export interface TableAsset {
  name: string;
  json: unknown;
}

export interface LoadProgress {
  onProgress?(finished: number, total: number, item: unknown): void;
}

/** Functions that the tables need from the layers above. The program sets them at its start. */
export interface ConfigHost {
  /** Every JSON asset of a bundle's folder. */
  loadDir(bundle: string, folder: string, progress?: LoadProgress): Promise<TableAsset[]>;
  /** The character's strengthening level of an equipment part from 0 to 5. */
  equipStren(part: number): number | null;
  /** How many of an item the player holds. */
  itemCount(itemId: number): number;
  showText(textId: number, seconds: number): void;
}

function missing(): never {
  throw new Error('The tables have no host yet: start-up sets its members');
}

export const configHost: ConfigHost = {
  loadDir: missing,
  equipStren: missing,
  itemCount: missing,
  showText: missing,
};
