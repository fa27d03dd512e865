import type { Asset } from './asset.ts';
import type { AssetRef } from './node-data.ts';

/** An asset as its own files give it: those that it refers to may still be missing in it. */
export interface Piece {
  asset: Asset;
  needs: Need[];
  /** It has all that it refers to, and so have they. */
  isWhole: boolean;
}

/** A place in an asset that is to hold another one. */
interface Need {
  holder: Record<string, unknown>;
  key: string;
  address: string;
}

/** `refers`: it may hold references; what is not of our making is left alone. */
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
 * Fetches all that a piece refers to, directly or not, and only then puts them into each other: prefabs may
 * refer to each other in a circle.
 */
export async function makeWhole(
  top: Piece,
  fetch: (address: string) => Piece | Promise<Piece>,
): Promise<Asset> {
  const gathered = new Set<Piece>();
  // Of this load alone: after a release, another one may fetch it anew and have only half of it yet.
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
