import { legacyTable } from '../../config/legacy/legacy-table.ts';

/** Rewards and offers of events that have no other table. A row with `Chance` gives one of its items at random. */
export class EventStepConfig extends legacyTable(
  2,
  'Board ID Deed Needs Items[] Counts[] Chance CostItem CostNum Limit',
) {}
