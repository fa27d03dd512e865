/** Lists the files of one version of the game. */
export interface Manifest {
  version: string;
  /** Base URL of the files. */
  packageUrl: string;
  /** URLs of the newest manifest, and of a short one with only its version. */
  manifestUrl: string;
  versionUrl: string;
  files: ReadonlyMap<string, ManifestFile>;
  /** Subfolders that are search paths of their own. */
  searchPaths: readonly string[];
}

export interface ManifestFile {
  size: number;
  md5: string;
}

/** Numbers separated by dots. The version is also used as a folder name. */
const VERSION = /^\d+(\.\d+)*$/;
const DIGEST = /^[0-9a-f]{32}$/i;
/** Characters that file systems forbid, and names that would leave the folder. */
const UNSAFE = /[\\:*?"<>|\p{Cc}]|^$|^\.{1,2}$/u;

/** Negative if `a` is older, 0 if both are the same. */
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

/** Throws if any part is invalid, so that an incomplete manifest is never installed. */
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
