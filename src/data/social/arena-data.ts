import type { Arena, Plain } from '../../codec/index.ts';

export class ArenaData {
  Info: { InitByServer(arena: Plain<Arena>): void } | null = null;

  Init(): void {}
  Clear(): void {}
}
