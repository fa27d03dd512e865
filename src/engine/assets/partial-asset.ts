import type { Asset } from './asset.ts';
import type { AssetRef } from './node-data.ts';

/** An asset whose references to other assets may not be resolved yet. */
export interface PartialAsset {
  asset: Asset;
  missing: MissingReference[];
  /** All references are resolved, including those of the assets that it refers to. */
  isResolved: boolean;
}

/** An unresolved reference: `holder[key]` shall be the asset at `address`. */
interface MissingReference {
  holder: Record<string, unknown>;
  key: string;
  address: string;
}

/** `refers`: whether to search the asset for references. Free JSON is not searched. */
export function partialAssetOf(asset: Asset, refers: boolean): PartialAsset {
  const needs: MissingReference[] = [];
  if (refers) findReferences(asset as unknown as Record<string, unknown>, needs);
  return { asset, missing: needs, isResolved: !needs.length };
}

function findReferences(holder: Record<string, unknown>, needs: MissingReference[]): void {
  for (const key in holder) {
    const value = holder[key];
    if (typeof value !== 'object' || value === null) continue;
    const { asset } = value as Partial<AssetRef>;
    if (typeof asset === 'string') needs.push({ holder, key, address: asset });
    else findReferences(value as Record<string, unknown>, needs);
  }
}

/**
 * Loads all assets that `top` refers to, directly or not, and resolves the references only when all are there:
 * prefabs may refer to each other in a circle.
 */
export async function resolveReferences(
  top: PartialAsset,
  fetch: (address: string) => PartialAsset | Promise<PartialAsset>,
): Promise<Asset> {
  const gathered = new Set<PartialAsset>();
  // Kept for this load only: after a release, another load may have fetched the same asset again, still incomplete.
  const found = new Map<MissingReference, PartialAsset>();
  const gather = async (part: PartialAsset): Promise<void> => {
    if (part.isResolved || gathered.has(part)) return;
    gathered.add(part);
    await Promise.all(
      part.missing.map(async (reference) => {
        try {
          found.set(reference, await fetch(reference.address));
        } catch (error) {
          throw new Error(`${(error as Error).message} (${part.asset.address} needs it)`, { cause: error });
        }
        await gather(found.get(reference)!);
      }),
    );
  };
  await gather(top);
  for (const part of gathered) {
    for (const reference of part.missing) reference.holder[reference.key] = found.get(reference)!.asset;
    part.missing = [];
    part.isResolved = true;
  }
  return top.asset;
}
