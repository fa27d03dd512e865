/*
 * Checks what a deployment gives away and what it needs: which files the development server
 * refuses, which strings end up in a production bundle, and whether docs/release.md agrees with
 * the page and its settings. Tests that stub `DEPLOYMENT` do so before the settings are read and
 * unstub it at the end, because the environment is shared by the tests that follow.
 */
import { createHash } from 'node:crypto';
import { mkdirSync, readFileSync, rmdirSync, rmSync, writeFileSync } from 'node:fs';
import { build, type Rolldown } from 'vite';
import { expect, it, vi } from 'vitest';
import { settings, signing } from '../src/core/settings.ts';
import { developmentSettings, readDeployment } from './deployment.ts';
import { servePages } from './page-browser.ts';

it("the development server doesn't serve account files", async () => {
  // Folders of another format are renamed to `.data-1` and so on
  const folders = ['.data', '.data-handed-out'];
  const files = folders.map((folder) => `${folder}/handed-out.json`);
  for (const folder of folders) mkdirSync(folder, { recursive: true });
  for (const file of files) writeFileSync(file, '{}');
  const server = await servePages();
  try {
    const ask = (path: string) => fetch(new URL(path, server.resolvedUrls!.local[0]));
    // With `?import&raw`, Vite would hand out a file's text as a module, so each file is asked for
    // in both ways.
    const paths = files.flatMap((file) => [file, `${file}?import&raw`]);
    const asked = await Promise.all([...paths, 'index.html'].map(ask));
    // Two files with two addresses each give four refusals. The page at the end shows that the
    // server does answer other requests.
    expect(asked.map(({ status }) => status)).toEqual([403, 403, 403, 403, 200]);
  } finally {
    await server.close();
    for (const file of files) rmSync(file);
    rmdirSync('.data-handed-out');
  }
});

it("a release contains the deployment's settings, and no development key that could sign requests", async () => {
  const developed: string[] = [];
  const deployment = JSON.stringify({ settings, signing }, (_, value) => {
    if (typeof value !== 'string') return value;
    return `https://release.test/${developed.push(value)}`;
  });
  vi.stubEnv('NODE_ENV', 'production');
  vi.stubEnv('DEPLOYMENT', deployment);
  const { output } = (await build({ logLevel: 'error', build: { write: false } })) as Rolldown.RolldownOutput;
  vi.unstubAllEnvs();
  const isThere = (word: string) => output.some((part) => part.type === 'chunk' && part.code.includes(word));
  // The name that must be found proves that the search works on the built code. Otherwise the
  // absence of the other two would mean nothing.
  expect(['chooseServer', 'loginSalt', 'phoneShell'].filter(isThere)).toEqual(['chooseServer']);
  // The single `true` stands for the replaced addresses. A development value left in a chunk would
  // follow it in the list.
  expect([isThere('https://release.test/'), ...developed.filter(isThere)]).toEqual([true]);
});

it("the security policy in docs/release.md allows the page's own script", () => {
  // The hash in a policy covers the exact text between the tags, so even a changed space in the
  // script needs a new one.
  const [, script = ''] = readFileSync('index.html', 'utf8').match(/<script>(.*?)<\/script>/s) ?? [];
  expect(readFileSync('docs/release.md', 'utf8')).toContain(
    createHash('sha256').update(script).digest('base64'),
  );
});

it("the example in docs/release.md replaces all of the page's settings", () => {
  const [, example = ''] = readFileSync('docs/release.md', 'utf8').match(/```json\n(.*?)```/s) ?? [];
  vi.stubEnv('DEPLOYMENT', example);
  expect(developmentSettings('page')).toEqual([]);
  vi.unstubAllEnvs();
});

it('an unknown setting in DEPLOYMENT stops the build', () => {
  vi.stubEnv('DEPLOYMENT', '{ "signing": { "basekey": "secret" } }');
  expect(readDeployment).toThrow('signing.basekey');
  vi.unstubAllEnvs();
});
