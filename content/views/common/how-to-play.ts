/*
 * Builds a pop-up for instructions, with title and text still empty; a layout that grows with the
 * text lies in a scroll view.
 */
import { component, layout, popup, richText, scrollView, views } from '../kit/index.ts';

/** Largest size of the text. Longer ones scroll. */
const ROOM = { width: 540, height: 640 };

/**
 * The text's 540 leaves 50 on each side of the pop-up.
 */
export const howToPlay = views('ui', {
  'prefabs/UIHowToPlay': popup({ width: 640, title: '', titleName: 'txtTitle', padding: [0, 74] }, [
    scrollView(
      'view',
      { ...ROOM, with: [component('HugRows')] },
      layout('', { width: ROOM.width, kind: 'vertical', resize: 'container' }, [
        richText('txtContent', '', { width: ROOM.width, horizontalAlign: 'left', lineHeight: 42 }),
      ]),
    ),
  ]),
});
