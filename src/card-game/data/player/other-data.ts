import { registerRecord } from '../../ground/records.ts';

/** Settings that last until the player leaves the card game. */
export class OtherData {
  private BIZStory_AutoSpeed = 0;

  /** Speed at which scenes go on by themselves; 0 waits for taps. */
  SetStoryCachaSpeed(speed: number): void {
    this.BIZStory_AutoSpeed = speed;
  }

  GetStoryCachaSpeed(): number {
    return this.BIZStory_AutoSpeed;
  }
}

registerRecord('OtherData', OtherData);

declare module '../../ground/app.ts' {
  interface CardRecords {
    OtherData: OtherData;
  }
}
