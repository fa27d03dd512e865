/*
 * Registers the chat screen as a place in the row, with order 9.
 */
import { registerPlace } from '../ground/places.ts';

registerPlace({ screen: 'BIZChatArea', name: '喊话', picture: 'item/megaphone', at: 'row', order: 9 });
