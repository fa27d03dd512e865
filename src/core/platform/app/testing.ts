import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { manifestOf } from '../../../../tools/app/manifest.ts';
import type { NativeShell, ShellFiles } from '../native-shell.ts';

/** A simulated phone app that stores files in memory and records the events sent to it. */
export class FakeShell implements NativeShell {
  onNative: NativeShell['onNative'] = null;
  readonly sent: [event: string, payload?: string][] = [];
  /**
   * Keys are full paths, such as "/app/project.manifest", not paths relative to a search path.
   */
  readonly disk = new Map<string, Uint8Array>();
  /** Free space in bytes. */
  freeSpace = Number.POSITIVE_INFINITY;

  readonly files: ShellFiles & { appVersion: string } = {
    appVersion: '1.0.9',
    writablePath: '/data/',
    searchPaths: ['/app/'],
    read: async (path) => this.find(path),
    write: async (path, data) => {
      // Thrown before anything changes, so a refused file leaves no trace. With 10 bytes free, 11
      // bytes are refused, while 10 are stored and leave 0.
      if (data.length > this.freeSpace) throw new Error('ENOSPC');
      this.freeSpace -= data.length;
      this.disk.set(path, data);
    },
    remove: async (folder) => {
      for (const [path, data] of this.disk) {
        // Folders exist only as prefixes of paths, so the name needs its final slash: "/data/1"
        // would also match "/data/10/a".
        if (!path.startsWith(folder)) continue;
        this.disk.delete(path);
        this.freeSpace += data.length;
      }
    },
  };

  sendToNative(event: string, payload?: string): void {
    this.sent.push([event, payload]);
  }

  /** Finds a file as the app does, through the search paths. */
  find(path: string): Uint8Array | null {
    // Search paths are tried in order and the first hit wins, so a folder placed before "/app/"
    // overrides the installed files.
    const places = path.startsWith('/') ? [path] : this.files.searchPaths.map((folder) => folder + path);
    const place = places.find((place) => this.disk.has(place));
    return place === undefined ? null : this.disk.get(place)!;
  }
}

export const bytes = (text: string): Uint8Array => new TextEncoder().encode(text);

/** Serves the files of a version. `replaced` overrides some of them. */
export class FileServer {
  readonly requested: string[] = [];
  /** Wrong contents by path; null breaks the connection. */
  readonly replaced = new Map<string, Uint8Array | null>();
  private files = new Map<string, Uint8Array>();

  static async start(): Promise<FileServer> {
    const server = createServer((request, response) => {
      // Only the decoded path counts. A query, such as the time or digest that AssetsManager adds,
      // is dropped here and doesn't appear in `requested`.
      const path = decodeURI(new URL(request.url!, 'http://files').pathname.slice(1));
      files.requested.push(path);
      // has() is needed because null is a meaningful entry: it must not fall through to the
      // published file.
      const file = files.replaced.has(path) ? files.replaced.get(path) : files.files.get(path);
      if (file === null) request.socket.destroy();
      else response.writeHead(file ? 200 : 404, { 'access-control-allow-origin': '*' }).end(file);
    });
    // Port 0 lets the system choose a free port, which `address` reads afterwards; it has no port
    // to read before the server listens.
    await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
    const files = new FileServer(server);
    return files;
  }

  private constructor(private readonly server: Server) {}

  get address(): string {
    return `http://127.0.0.1:${(this.server.address() as AddressInfo).port}/`;
  }

  /** Returns the version's manifest. */
  publish(version: string, files: Record<string, string>) {
    const data = new Map(Object.entries(files).map(([path, text]) => [path, bytes(text)]));
    // Built before the two manifest files join the same map, so that the manifest doesn't list
    // itself. The new map then replaces the files of the version published before.
    const manifest = manifestOf(data, version, this.address);
    this.files = data
      .set('project.manifest', bytes(JSON.stringify(manifest)))
      .set('version.manifest', bytes(JSON.stringify({ version })));
    return manifest;
  }

  async close(): Promise<void> {
    // Connections kept alive by clients would otherwise delay the callback of close().
    this.server.closeAllConnections();
    await new Promise((resolve) => this.server.close(resolve));
  }
}
