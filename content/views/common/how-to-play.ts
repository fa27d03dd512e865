import { layout, popup, richText, scrollView, views } from '../kit/index.ts';

const ROOM = { width: 540, height: 470 };

export const howToPlay = views('ui', {
  'prefabs/UIHowToPlay': popup({ width: 640, height: 630, title: '', titleName: 'txtTitle' }, [
    scrollView(
      'view',
      ROOM,
      layout('', { width: ROOM.width, kind: 'vertical', resize: 'container' }, [
        richText('txtContent', '', { width: ROOM.width, horizontalAlign: 'left', lineHeight: 42 }),
      ]),
    ),
  ]),
});
