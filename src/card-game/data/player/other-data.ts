import { keep } from '../../ground/slots.ts';

/** What holds until the player leaves. */
export class OtherData {
  private BIZStory_AutoSpeed = 0;

  /** How fast scenes go on by themselves; 0 waits for taps. */
  SetStoryCachaSpeed(speed: number): void {
    this.BIZStory_AutoSpeed = speed;
  }

  GetStoryCachaSpeed(): number {
    return this.BIZStory_AutoSpeed;
  }
}

keep('OtherData', OtherData);

declare module '../../ground/app.ts' {
  interface CardSlots {
    OtherData: OtherData;
  }
}
