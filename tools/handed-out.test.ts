import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { build, type Rolldown } from 'vite';
import { expect, it, vi } from 'vitest';
import { servePages } from './page-browser.ts';

it('the page of development hands out no accounts', async () => {
  const file = '.data/handed-out.json';
  mkdirSync('.data', { recursive: true });
  writeFileSync(file, '{}');
  const server = await servePages();
  try {
    const ask = (path: string) => fetch(new URL(path, server.resolvedUrls!.local[0]));
    const asked = await Promise.all([file, `${file}?import&raw`, 'index.html'].map(ask));
    expect(asked.map(({ status }) => status)).toEqual([403, 403, 200]);
  } finally {
    await server.close();
    rmSync(file);
  }
});

it('a release holds nothing that signs in as anybody', async () => {
  vi.stubEnv('NODE_ENV', 'production');
  const { output } = (await build({ logLevel: 'error', build: { write: false } })) as Rolldown.RolldownOutput;
  vi.unstubAllEnvs();
  const isThere = (word: string) => output.some((part) => part.type === 'chunk' && part.code.includes(word));
  expect(['chooseServer', 'loginSalt', 'phoneShell'].filter(isThere)).toEqual(['chooseServer']);
});
