/*
 * Keeps the server's last message about chosen and taken cards, and compares the player's draws
 * with the number each row needs. Each such message replaces the stored state whole. The two
 * requests at the end don't touch that state, so a new choice or a taken card shows only after the
 * next message.
 */
import { SystemConfig } from '../../../config/legacy/system-config.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { ask, askWithRetry, C2S, hear, load, S2C } from '../../ground/requests.ts';
import type { Gained } from '../../wire/records.ts';

/**
 * Cards that the player chooses after a number of draws: one for each row of `BiweeklyCardConfig`. Number of draws:
 * `TwoWeekDraws` in `content/card-game/tables/parameters.ts`.
 */
export class SecondWeekCardPool {
  private data: { status: number; gids: Record<number, number> } = { status: 0, gids: {} };

  Listen(): void {
    hear(S2C('useract.GetTwoWeekEventPageInfo'), (data) => {
      this.data = data;
    });
  }

  Begin(): void {
    load(C2S('useract.GetTwoWeekEventPageInfo'));
  }

  chosen(row: number): number {
    return this.data.gids[row] ?? 0;
  }

  isTaken(row: number): boolean {
    // Rows count from 1 and bits from 0: with `status` 5 (binary 101), rows 1 and 3 are taken,
    // while row 2 gives 5 & 2 = 0.
    return (this.data.status & (1 << (row - 1))) !== 0;
  }

  drawsFor(row: number): number {
    // The list starts at index 0, so row 1 reads its first entry.
    return SystemConfig.Get('TwoWeekDraws')?.[row - 1] ?? 0;
  }

  isEarned(row: number): boolean {
    return APP.DATA.CardDraws.allDraws >= this.drawsFor(row);
  }

  SelectGirl(drawtype: number, gid: number, done: () => void): void {
    ask(C2S('useract.UpdateHeardGirlsInfo'), { gid, drawtype }, done);
  }

  PostDrawCardAward(drawtype: number, done: (award: Gained[]) => void): void {
    askWithRetry(C2S('useract.PostDrawCardAward'), { drawtype }, ({ award }) => done(award));
  }
}

registerRecord('SecondWeekCardPool', SecondWeekCardPool);

declare module '../../ground/app.ts' {
  interface CardRecords {
    SecondWeekCardPool: SecondWeekCardPool;
  }
}
