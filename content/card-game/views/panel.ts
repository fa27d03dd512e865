/*
 * Declares a small popup saying that a place is not open yet, with btnBack as its one button.
 */
import { button, label, popup, views } from '../../views/kit/index.ts';

export const panel = views('card-game', {
  /** For what nobody has written yet. */
  'panels/UICardPanel': popup({ width: 600, height: 400, title: '', close: null }, [
    label('state', '里面的人说，再睡五分钟就开门。', { fontSize: 28, width: 500, height: 90 }),
    button('btnBack', '知道了', { color: 'green', width: 220 }),
  ]),
});
