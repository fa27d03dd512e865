import { GumballMachine } from './gumball-machine.ts';

/** Seconds for which the success message shows in front of the closed curtain. */
export const SUMMON_MESSAGE = 0.5;

/** A partner made from shards needs no machine: the curtain opens for him after the success message. */
export class SummonedPartner extends GumballMachine {
  protected override start(): void {
    this.stage.machine.node.active = false;
    this.enter(SUMMON_MESSAGE);
  }
}
