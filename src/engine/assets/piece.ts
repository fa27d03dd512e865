import type { Asset } from './asset.ts';
import type { AssetRef } from './node-data.ts';

/** An asset whose references to other assets may not be resolved yet. */
export interface Piece {
  asset: Asset;
  needs: Need[];
  /** All references are resolved, including those of the assets that it refers to. */
  isWhole: boolean;
}

/** An unresolved reference: `holder[key]` shall be the asset at `address`. */
interface Need {
  holder: Record<string, unknown>;
  key: string;
  address: string;
}

/** `refers`: whether to search the asset for references. Free JSON is not searched. */
export function pieceOf(asset: Asset, refers: boolean): Piece {
  const needs: Need[] = [];
  if (refers) findNeeds(asset as unknown as Record<string, unknown>, needs);
  return { asset, needs, isWhole: !needs.length };
}

function findNeeds(holder: Record<string, unknown>, needs: Need[]): void {
  for (const key in holder) {
    const value = holder[key];
    if (typeof value !== 'object' || value === null) continue;
    const { asset } = value as Partial<AssetRef>;
    if (typeof asset === 'string') needs.push({ holder, key, address: asset });
    else findNeeds(value as Record<string, unknown>, needs);
  }
}

/**
 * Loads all assets that `top` refers to, directly or not, and resolves the references only when all are there:
 * prefabs may refer to each other in a circle.
 */
export async function makeWhole(
  top: Piece,
  fetch: (address: string) => Piece | Promise<Piece>,
): Promise<Asset> {
  const gathered = new Set<Piece>();
  // Kept for this load only: after a release, another load may have fetched the same asset again, still incomplete.
  const found = new Map<Need, Piece>();
  const gather = async (piece: Piece): Promise<void> => {
    if (piece.isWhole || gathered.has(piece)) return;
    gathered.add(piece);
    await Promise.all(
      piece.needs.map(async (need) => {
        try {
          found.set(need, await fetch(need.address));
        } catch (error) {
          throw new Error(`${(error as Error).message} (${piece.asset.address} needs it)`, { cause: error });
        }
        await gather(found.get(need)!);
      }),
    );
  };
  await gather(top);
  for (const piece of gathered) {
    for (const need of piece.needs) need.holder[need.key] = found.get(need)!.asset;
    piece.needs = [];
    piece.isWhole = true;
  }
  return top.asset;
}
