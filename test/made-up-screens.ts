/** Names of screens that only tests and tools register. */
type MadeUp =
  | ('A' | 'B' | 'C' | 'F' | 'G' | 'X' | 'folder/A' | 'Hasty')
  | ('BIZArmour' | 'BIZCamp' | 'BIZPlain' | 'BIZRaise' | 'BIZStall' | 'BIZStreet' | 'BIZTown')
  | ('BIZBench' | 'BIZGround' | 'BIZWidgets' | 'BIZWidgetPopup');
type ToCome = Record<MadeUp, true>;

declare module '../src/core/screens.ts' {
  interface ScreensToCome extends ToCome {}
}

export {};
