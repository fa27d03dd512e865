import { layout, popup, richText, scrollView, views } from '../kit/index.ts';

/** Largest size of the text. The controller shrinks the height for short texts. */
const ROOM = { width: 540, height: 470 };

export const howToPlay = views('ui', {
  'prefabs/UIHowToPlay': popup({ width: 640, title: '', titleName: 'txtTitle', padding: [0, 74] }, [
    scrollView(
      'view',
      ROOM,
      layout('', { width: ROOM.width, kind: 'vertical', resize: 'container' }, [
        richText('txtContent', '', { width: ROOM.width, horizontalAlign: 'left', lineHeight: 42 }),
      ]),
    ),
  ]),
});
