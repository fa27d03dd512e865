import { iconButton, label, type Place, pictureStates, type ViewNode } from '../kit/index.ts';

const CAPTION = 62;

/** What code fills in, with its name of two characters before it. */
export function fact(name: string, caption: string, { x, y, width }: Record<'x' | 'y' | 'width', number>) {
  return [
    label(`${name}Title`, caption, { look: 'count', horizontalAlign: 'left', x, y }),
    label(name, '无', {
      look: 'count',
      width,
      height: 28,
      horizontalAlign: 'left',
      x: x + CAPTION + width / 2,
      y,
    }),
  ];
}

/** Keeps a gem or a rune from being merged: code's `ImageChange` shows whether it does. */
export const lockButton = (place: Place): ViewNode =>
  iconButton('btnLock', 'ui:growth/unlock', {
    width: 60,
    height: 60,
    ...place,
    with: [pictureStates('ui:growth/unlock', 'ui:growth/lock')],
  });
