/*
 * Runs TypeScript's compiler as a child process in its language server mode and exchanges JSON-RPC
 * messages with it over standard input and output. Instances come from `start`, which finishes the
 * handshake before anyone can ask about code. Each request leaves the `resolve` of its promise in
 * a list, and the reader of the output calls it when the answer with the same id arrives, so
 * several requests may wait at once. The process runs until `stop` kills it.
 */
import { spawn } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';

interface Position {
  line: number;
  character: number;
}

export interface Range {
  start: Position;
  end: Position;
}

/** Kinds of symbols, as the Language Server Protocol numbers them. */
export const SymbolKind = { class: 5, method: 6, property: 7, function: 12, variable: 13, constant: 14 };

/** A declaration. `range` spans all of it, `selectionRange` its name. */
export interface CodeSymbol {
  name: string;
  kind: number;
  range: Range;
  selectionRange: Range;
  children?: CodeSymbol[];
}

export interface Reference {
  file: string;
  range: Range;
}

/** TypeScript's language server, for tools that ask what the code refers to. Lines and characters count from 0. */
export class LanguageServer {
  private readonly server = spawn(process.execPath, ['node_modules/typescript/bin/tsc', '--lsp', '--stdio'], {
    stdio: ['pipe', 'pipe', 'ignore'],
  });
  /**
   * Bytes that don't form a whole message yet. A piece of output may end in the middle of a
   * message or contain several.
   */
  private received = Buffer.alloc(0);
  /**
   * Indexed by request id. Entries stay after their answer, because the length of the list gives
   * the next id.
   */
  private readonly requests: ((result: unknown) => void)[] = [];

  static async start(): Promise<LanguageServer> {
    const server = new LanguageServer();
    // Without this capability a server may answer with a flat list, whose entries have neither
    // `selectionRange` nor `children`.
    const capabilities = { textDocument: { documentSymbol: { hierarchicalDocumentSymbolSupport: true } } };
    await server.ask('initialize', { processId: process.pid, rootUri: uriOf('.'), capabilities });
    server.send({ method: 'initialized', params: {} });
    return server;
  }

  private constructor() {
    this.server.stdout.on('data', (data: Buffer) => {
      this.received = Buffer.concat([this.received, data]);
      this.readMessages();
    });
  }

  /** The declarations of a file. Ask for these before the references to them. */
  async symbols(file: string): Promise<CodeSymbol[]> {
    const textDocument = { uri: uriOf(file) };
    const text = readFileSync(file, 'utf8');
    // From here on the server goes by the text in this message instead of the file on disk.
    this.send({
      method: 'textDocument/didOpen',
      params: { textDocument: { ...textDocument, languageId: 'typescript', version: 1, text } },
    });
    return ((await this.ask('textDocument/documentSymbol', { textDocument })) ?? []) as CodeSymbol[];
  }

  /** All places that refer to a declaration, without itself. */
  async references(file: string, { selectionRange }: CodeSymbol): Promise<Reference[]> {
    const found = (await this.ask('textDocument/references', {
      textDocument: { uri: uriOf(file) },
      position: selectionRange.start,
      context: { includeDeclaration: false },
    })) as { uri: string; range: Range }[] | null;
    // The server may answer null when it finds nothing, which becomes an empty list.
    return (found ?? []).map(({ uri, range }) => ({ file: fileURLToPath(uri), range }));
  }

  stop(): void {
    this.server.kill();
  }

  private ask(method: string, params: object): Promise<unknown> {
    return new Promise((resolve) => {
      // `push` returns the new length, so the first request gets the id 0, which is the index of
      // its resolver.
      this.send({ id: this.requests.push(resolve) - 1, method, params });
    });
  }

  private send(message: object): void {
    const body = JSON.stringify({ jsonrpc: '2.0', ...message });
    // The header counts bytes, not characters: "é" counts as 2.
    this.server.stdin.write(`Content-Length: ${Buffer.byteLength(body)}\r\n\r\n${body}`);
  }

  private readMessages(): void {
    for (;;) {
      // If the blank line after the header hasn't arrived, `indexOf` gives -1 and `start` is 3, so
      // the loop ends and waits for more data. Otherwise `start` is the first byte of the body.
      const start = this.received.indexOf('\r\n\r\n') + 4;
      const length = Number(/Content-Length: (\d+)/i.exec(this.received.toString('latin1', 0, start))?.[1]);
      if (start < 4 || this.received.length < start + length) return;
      const { id, method, params, result, error } = JSON.parse(
        this.received.toString('utf8', start, start + length),
      );
      // Drops the message before handling it, so that the next round begins at the following
      // header.
      this.received = this.received.subarray(start + length);
      if (error) throw new Error(`TypeScript's language server: ${error.message}`);
      // The server's own questions, such as the one for settings, get empty answers.
      if (method && id !== undefined) this.send({ id, result: params?.items?.map(() => null) ?? null });
      else if (id !== undefined) this.requests[id]!(result);
    }
  }
}

const uriOf = (file: string): string => pathToFileURL(resolve(file)).href;
