import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';
import { appSettings, miniGameSettings, settings, signing } from '../src/core/settings.ts';

const SETTINGS = 'src/core/settings.ts';
const development = { settings, signing, appSettings, miniGameSettings };

type Deployment = typeof development;
type Values = Record<string, unknown>;

/**
 * Settings of this build: those of development, replaced by the ones in the environment variable DEPLOYMENT. It
 * contains JSON or the name of a JSON file:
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

/** Throws for unknown names: after a typing error, a release would keep a value of development. */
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

/** A plugin that builds with the deployment's settings. The page of `npm start` keeps those of development. */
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

export type Target = 'page' | 'app' | 'minigame';

/** Settings of trials for developers, and such that no code reads yet. */
const NEVER_USED = [
  // Other channels than `CONFIG.channelId`
  'settings.loginApis.50002',
  'settings.loginApis.50003',
  'settings.analyticsHost',
  'settings.cardGateway',
  'settings.cardRoleName',
  'settings.sampleLoginCode',
  'signing.cardLoginSalt',
];
/** Groups and single settings that a build doesn't use. */
const UNUSED: Record<Target, readonly string[]> = {
  page: ['settings.miniGameAppId', 'appSettings', 'miniGameSettings'],
  app: ['settings.miniGameAppId', 'miniGameSettings'],
  minigame: ['settings.nativeAppId', 'settings.webService', 'appSettings'],
};

/** Names of the settings that a build uses with their values of development. */
export function developmentSettings(target: Target): string[] {
  const unused = [...NEVER_USED, ...UNUSED[target]];
  return namesWithout(given(), development, '').filter(
    (name) => !unused.some((other) => name === other || name.startsWith(`${other}.`)),
  );
}

/** Warns of settings that the deployment should replace. */
export function warnOfDevelopmentSettings(target: Target): void {
  const missing = developmentSettings(target);
  if (!missing.length) return;
  console.warn(
    '\nNot for release: these settings have the values of development (see "Release" in README.md).',
  );
  console.warn(missing.map((name) => `  ${name}`).join('\n'));
}

function namesWithout(own: unknown, known: Values, path: string): string[] {
  return Object.entries(known).flatMap(([name, value]) => {
    const ownValue = isRecord(own) ? own[name] : undefined;
    if (isRecord(value)) return namesWithout(ownValue, value, `${path}${name}.`);
    return ownValue === undefined ? [path + name] : [];
  });
}

const isRecord = (value: unknown): value is Values => typeof value === 'object' && value !== null;
