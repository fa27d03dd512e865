/*
 * Checks the order of versions, and the addresses that a generated manifest yields once it is read
 * back.
 */
import { expect, it } from 'vitest';
import { manifestOf } from '../../../../tools/app/manifest.ts';
import { compareVersions, readManifest } from './manifest.ts';

it.each([
  ['1.0.9', '1.0.10', -1],
  ['1.2', '1.2.0', -1],
  ['1.2.0', '1.2', 0],
  ['2.0', '1.9.9', 1],
])('compares %s with %s', (a, b, sign) => {
  expect(Math.sign(compareVersions(a, b))).toBe(sign);
});

// A relative name replaces whatever follows the last slash of its base, so "app" would be lost if
// packageUrl didn't end with a slash.
it.each(['https://files.test/app', 'https://files.test/app/'])(
  'finds updates in the folder %s',
  (address) => {
    const { packageUrl, versionUrl } = readManifest(manifestOf(new Map(), '1.0', address));
    expect(new URL('index.html', packageUrl).href).toBe('https://files.test/app/index.html');
    expect(versionUrl).toBe('https://files.test/app/version.manifest');
  },
);
