/*
 * Registers the decomposing screen as a place in the row.
 */
import { registerPlace } from '../ground/places.ts';

registerPlace({ screen: 'BIZResolve', name: '分解', picture: 'place/resolve', at: 'row', order: 6 });
