import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';
import { appSettings, miniGameSettings, settings, signing } from '../src/core/settings.ts';

const SETTINGS = 'src/core/settings.ts';
const development = { settings, signing, appSettings, miniGameSettings };

type Deployment = typeof development;
type Values = Record<string, unknown>;

/**
 * What this build is made with: the values of development, and in their place those of DEPLOYMENT, which names a JSON file
 * or holds the JSON itself:
 *
 *     DEPLOYMENT='{ "signing": { "baseKey": "…" } }' npm run build
 */
export function readDeployment(): Deployment {
  return merged(development, given(), '') as Deployment;
}

function given(): Values {
  const { DEPLOYMENT: source = '{}' } = process.env;
  return JSON.parse(source.trimStart().startsWith('{') ? source : readFileSync(source, 'utf8'));
}

/** A name that the game doesn't know is a slip that would leave development's value in a release. */
function merged(known: Values, own: Values, path: string): Values {
  const all = { ...known };
  for (const [name, value] of Object.entries(own)) {
    const place = path + name;
    if (typeof value !== typeof known[name])
      throw new Error(`DEPLOYMENT: ${place} is no setting of that type`);
    all[name] = isRecord(value) ? merged(known[name] as Values, value, `${place}.`) : value;
  }
  return all;
}

/** Builds with the deployment's values. The page of `npm start` keeps development's, as its servers do. */
export function deployment(): Plugin {
  return {
    name: 'deployment',
    apply: 'build',
    load(id) {
      if (!id.endsWith(SETTINGS)) return null;
      const exported = Object.entries({ ...readDeployment(), simulatedApp: { loginSalt: '' } });
      return exported.map(([name, value]) => `export const ${name} = ${JSON.stringify(value)};`).join('\n');
    },
  };
}

/** Tells which settings of these groups the deployment leaves to development. */
export function tellWhatIsMissing(groups: readonly (keyof Deployment)[]): void {
  const own = given();
  const missing = groups.flatMap((name) => namesWithout(own[name], development[name], `${name}.`));
  if (!missing.length) return;
  console.warn(
    '\nNot for release: these settings have the values of development (see "Release" in README.md).',
  );
  console.warn(missing.map((name) => `  ${name}`).join('\n'));
  if (missing.some((name) => name.startsWith('signing.'))) {
    console.warn('The signing values of development are public: anybody could sign requests for this build.');
  }
}

function namesWithout(own: unknown, known: Values, path: string): string[] {
  return Object.entries(known).flatMap(([name, value]) => {
    const ownValue = isRecord(own) ? own[name] : undefined;
    if (isRecord(value)) return namesWithout(ownValue, value, `${path}${name}.`);
    return ownValue === undefined ? [path + name] : [];
  });
}

const isRecord = (value: unknown): value is Values => typeof value === 'object' && value !== null;
