/*
 * Lists a built folder with all its subfolders, hashes each file and writes two JSON files into
 * it: one with every size and MD5, and a small one with just the version.
 */
import { readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { md5 } from '../../src/core/utils/md5.ts';

const MANIFESTS = ['project.manifest', 'version.manifest'];

/**
 * Writes the update manifests of a built folder, which the phone app compares with its own files. `address`: URL of
 * that folder on the update server.
 */
export function writeManifests(folder: string, version: string, address: string): void {
  // Manifests of an earlier run are left out, or they would list their own outdated hashes.
  // Backslashes become slashes so that Windows gives the same paths.
  const paths = readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((path) => path.replaceAll('\\', '/'))
    .filter((path) => !MANIFESTS.includes(path) && statSync(join(folder, path)).isFile());
  const files = paths.sort().map((path) => [path, readFileSync(join(folder, path))] as const);
  const manifest = manifestOf(new Map(files), version, address);
  writeFileSync(join(folder, 'project.manifest'), JSON.stringify(manifest));
  writeFileSync(join(folder, 'version.manifest'), JSON.stringify({ version }));
}

export function manifestOf(files: ReadonlyMap<string, Uint8Array>, version: string, address: string) {
  const entries = [...files].map(([path, data]) => [path, { size: data.length, md5: md5(data) }]);
  // Leaves exactly one slash at the end: `a/b` and `a/b//` both become `a/b/`, so file names can
  // follow directly.
  const folder = address.replace(/\/*$/, '/');
  return {
    version,
    packageUrl: folder,
    manifestUrl: `${folder}project.manifest`,
    versionUrl: `${folder}version.manifest`,
    files: Object.fromEntries(entries) as Record<string, { size: number; md5: string }>,
    searchPaths: [] as string[],
  };
}
