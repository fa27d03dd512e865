import { iconButton, label, type Place, pictureStates, type ViewNode } from '../kit/index.ts';

const CAPTION = 62;

/** A value that the controller sets, with a caption of two characters in front. */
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

/** Locks a gem or rune, so that it isn't merged. The controller shows the state with `ImageChange`. */
export const lockButton = (place: Place): ViewNode =>
  iconButton('btnLock', 'ui:growth/unlock', {
    width: 60,
    height: 60,
    ...place,
    with: [pictureStates('ui:growth/unlock', 'ui:growth/lock')],
  });
