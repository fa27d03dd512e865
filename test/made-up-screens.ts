/** Names under which tests and tools open screens of their own: the game knows none of them. */
type MadeUp =
  | ('A' | 'B' | 'C' | 'F' | 'G' | 'X' | 'folder/A' | 'Hasty')
  | ('BIZArmour' | 'BIZCamp' | 'BIZPlain' | 'BIZRaise' | 'BIZStall' | 'BIZStreet' | 'BIZTown')
  | ('BIZBench' | 'BIZGround' | 'BIZWidgets' | 'BIZWidgetPopup');
type ToCome = Record<MadeUp, true>;

declare module '../src/core/screens.ts' {
  interface ScreensToCome extends ToCome {}
}

export {};
