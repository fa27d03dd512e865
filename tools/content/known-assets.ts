import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { AssetType } from '../../src/engine/assets/asset.ts';
import type { BundleIndex, PackFile } from '../../src/engine/assets/bundle-index.ts';
import type { NodeData } from '../../src/engine/assets/node-data.ts';

/** All assets in the built bundles. */
export class KnownAssets {
  private readonly addresses = new Set<string>();
  /** Views by their address. */
  readonly views = new Map<string, NodeData>();
  /** Addresses of views by the last part of their path, by which code opens screens. */
  readonly viewNames = new Map<string, string[]>();

  constructor(folder: string) {
    for (const bundle of readdirSync(folder, { withFileTypes: true })) {
      if (bundle.isDirectory()) this.read(join(folder, bundle.name));
    }
  }

  private read(folder: string): void {
    const json = <T>(file: string) => JSON.parse(readFileSync(join(folder, file), 'utf8')) as T;
    const { name: bundle, assets, packs } = json<BundleIndex>('index.json');
    const bodies = packs.map((file) => json<PackFile>(file));
    for (const [type, path, pack, place] of assets) {
      const address = `${bundle}:${path}`;
      this.addresses.add(`${type} ${address}`);
      if (type !== 'prefab') continue;
      this.views.set(address, bodies[pack]![place as number] as NodeData);
      const name = path.split('/').pop()!;
      this.viewNames.set(name, [...(this.viewNames.get(name) ?? []), address]);
    }
  }

  has(type: AssetType, address: string): boolean {
    return this.addresses.has(`${type} ${address}`);
  }

  /** Whether an asset of any type has this address. */
  hasAny(address: string): boolean {
    const types = ['picture', 'prefab', 'figure', 'sound', 'clip', 'json'] as const;
    return types.some((type) => this.has(type, address));
  }

  /**
   * Whether a path, which begins with a view's name, leads to a node. The path may continue in other views that code
   * opens inside the first one. Returns undefined if a view doesn't exist yet.
   */
  hasNode(path: string): boolean | undefined {
    const [root, ...names] = path.split('/');
    let node = this.viewNamed(root!);
    if (!node) return undefined;
    for (const name of names) {
      const next: NodeData | undefined =
        childNamed(node, name) ?? this.viewNamed(name) ?? this.viewNamed(name.replace(/(%s|\d)+$/, ''));
      // Only names of views begin with "UI": this view doesn't exist yet.
      if (!next) return /^ui[A-Z]/i.test(name) ? undefined : false;
      node = next;
    }
    return true;
  }

  private viewNamed(name: string): NodeData | undefined {
    return this.views.get(this.viewNames.get(name)?.[0] ?? '');
  }
}

/** Finds a child by its name, in which "%s" stands for a number. */
function childNamed({ children = [] }: NodeData, name: string): NodeData | undefined {
  const [start, end] = name.split('%s');
  if (end === undefined) return children.find((child) => child.name === name);
  return children.find((child) => child.name.startsWith(start!) && child.name.endsWith(end));
}
