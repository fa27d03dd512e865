import type { Controller } from './app.ts';

/**
 * The controllers by the names that open them. Each adds itself where it is registered, so that whoever opens it gets
 * its arguments checked:
 *
 *     declare module '../core/screens.ts' {
 *       interface Screens {
 *         BIZMail: BIZMail;
 *       }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by its owners
export interface Screens {}

/** Names that may be opened before their screens are written. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by its owners
export interface ScreensToCome {}

/** A literal name that nobody knows doesn't compile. Names out of tables, or with a number put in, are any text. */
export type ScreenName<Name extends string> =
  Record<never, never> extends Record<Name, true>
    ? Name
    : Name extends keyof Screens | keyof ScreensToCome
      ? Name
      : never;

interface Steps {
  OnOpen?: unknown;
  OnRefresh?: unknown;
  OnActive?: unknown;
}

type Taken<Step> =
  NonNullable<Step> extends (...args: infer Args) => unknown ? (unknown[] extends Args ? [] : Args) : [];
type FirstTaken<First, Second, Third> = First extends [] ? (Second extends [] ? Third : Second) : First;

/** All steps of an opening get the same: the first that takes anything tells what. */
type ArgumentsOf<Screen extends Steps> = FirstTaken<
  Taken<Screen['OnOpen']>,
  Taken<Screen['OnRefresh']>,
  Taken<Screen['OnActive']>
>;

/** Names out of tables, and those of screens that aren't in the game, take anything. */
export type OpenedWith<Name extends string> = Name extends keyof Screens
  ? Extract<ArgumentsOf<Screens[Name]>, unknown[]>
  : unknown[];

export type ScreenOf<Name extends string> = Name extends keyof Screens ? Screens[Name] : Controller;
