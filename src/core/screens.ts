import type { Controller } from './app.ts';

/**
 * Controllers by the names under which they open. Each adds itself beside `registerController`, so that the arguments
 * of `Active`, `Additive` and `GetBranch` are type-checked:
 *
 *     declare module '../core/screens.ts' {
 *       interface Screens {
 *         BIZMail: BIZMail;
 *       }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: controllers add their members
export interface Screens {}

/** Names of screens that only tests and tools register. */
// biome-ignore lint/suspicious/noEmptyInterface: `test/made-up-screens.ts` adds its members
export interface ScreensToCome {}

/** Unknown literal names don't compile. Names read from tables, or built from a template, may be any string. */
export type ScreenName<Name extends string> =
  Record<never, never> extends Record<Name, true>
    ? Name
    : Name extends keyof Screens | keyof ScreensToCome
      ? Name
      : never;

interface OpeningMethods {
  OnOpen?: unknown;
  OnRefresh?: unknown;
  OnActive?: unknown;
}

type ParametersOf<Step> =
  NonNullable<Step> extends (...args: infer Args) => unknown ? (unknown[] extends Args ? [] : Args) : [];
type FirstNonEmpty<First, Second, Third> = First extends [] ? (Second extends [] ? Third : Second) : First;

/**
 * `OnOpen`, `OnRefresh` and `OnActive` get the same arguments: the first of them that declares any defines the types.
 */
type ArgumentsOf<Screen extends OpeningMethods> = FirstNonEmpty<
  ParametersOf<Screen['OnOpen']>,
  ParametersOf<Screen['OnRefresh']>,
  ParametersOf<Screen['OnActive']>
>;

/** Screens with a name from a table, and those of tests, accept any arguments. */
export type OpenedWith<Name extends string> = Name extends keyof Screens
  ? Extract<ArgumentsOf<Screens[Name]>, unknown[]>
  : unknown[];

export type ScreenOf<Name extends string> = Name extends keyof Screens ? Screens[Name] : Controller;
