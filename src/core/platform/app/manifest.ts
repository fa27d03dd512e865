/** Tells what a version of the game consists of. */
export interface Manifest {
  version: string;
  /** Below it lie the files. */
  packageUrl: string;
  /** Where the newest manifest is, and a short one that holds its version alone. */
  manifestUrl: string;
  versionUrl: string;
  files: ReadonlyMap<string, ManifestFile>;
  /** Folders of the package that are searched by themselves. */
  searchPaths: readonly string[];
}

export interface ManifestFile {
  size: number;
  md5: string;
}

/** Numbers with dots: it also names a folder. */
const VERSION = /^\d+(\.\d+)*$/;
const DIGEST = /^[0-9a-f]{32}$/i;
/** What no system takes in a name, and what leads out of a folder. */
const UNSAFE = /[\\:*?"<>|\p{Cc}]|^$|^\.{1,2}$/u;

/** Below 0 when `a` is the older one. */
export function compareVersions(a: string, b: string): number {
  const [ours, theirs] = [a, b].map((version) => version.split('.').map((part) => Number.parseInt(part, 10)));
  for (const [i, part] of ours!.entries()) {
    const difference = part - (theirs![i] ?? 0);
    if (difference) return difference;
  }
  return theirs!.length > ours!.length ? -1 : 0;
}

export function readVersion(value: unknown): string {
  const { version } = recordOf(value);
  if (typeof version !== 'string' || !VERSION.test(version)) throw new Error('no version');
  return version;
}

/** Fails for whatever isn't one, as a whole: half of it must never be installed. */
export function readManifest(value: unknown): Manifest {
  const { packageUrl, manifestUrl, versionUrl, files, searchPaths = [] } = recordOf(value);
  if (!Array.isArray(searchPaths)) throw new Error('no search paths');
  return {
    version: readVersion(value),
    packageUrl: new URL(String(packageUrl)).href,
    manifestUrl: new URL(String(manifestUrl)).href,
    versionUrl: new URL(String(versionUrl)).href,
    files: new Map(Object.entries(recordOf(files)).map(([path, file]) => [safePath(path), readFile(file)])),
    searchPaths: searchPaths.map(safePath),
  };
}

function readFile(value: unknown): ManifestFile {
  const { size, md5 } = recordOf(value);
  if (!Number.isInteger(size) || typeof md5 !== 'string' || !DIGEST.test(md5)) throw new Error('no digest');
  return { size: size as number, md5: md5.toLowerCase() };
}

function safePath(path: unknown): string {
  if (typeof path !== 'string' || path.split('/').some((part) => UNSAFE.test(part))) {
    throw new Error(`a file can't be named ${JSON.stringify(path)}`);
  }
  return path;
}

function recordOf(value: unknown): Record<string, unknown> {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) throw new Error('no record');
  return value as Record<string, unknown>;
}
