import { legacyTable } from '../../config/legacy/legacy-table.ts';

/** Rewards and offers that no other table has. With `Chance` one of the goods comes out. */
export class EventStepConfig extends legacyTable(
  2,
  'Board ID Deed Needs Items[] Counts[] Chance CostItem CostNum Limit',
) {}
