import { APP } from '../../ground/app.ts';
import type { Moment } from '../../rules/events/dates.ts';
import { facts } from '../player/facts.ts';
import { today } from '../schedule/time-windows.ts';

/** The present time, for the dates of events. */
export const eventTime = (): Moment => ({ day: today(), now: APP.TIME.Now(), facts });
