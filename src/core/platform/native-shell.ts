/** The phone app around the game, when there is one: named events with a text go both ways. */
export interface NativeShell {
  sendToNative(event: string, payload?: string): void;
  onNative: ((event: string, payload: string) => void) | null;
}
