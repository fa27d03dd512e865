import { label, layout, type Place, pictureStates, row, sprite, type ViewNode } from '../kit/index.ts';

const MEDALS = ['ui:rank/medal1', 'ui:rank/medal2', 'ui:rank/medal3'];

/** Medal of one of the first three places. The controller selects it with `ImageChange`. */
export const medal = (name: string, place: Place = {}): ViewNode =>
  sprite(name, null, { width: 64, height: 64, ...place, with: [pictureStates(...MEDALS)] });

export const power = (place: Place & { look?: 'light' | 'body' } = {}): ViewNode => {
  const { look = 'light', width = 170, ...rest } = place;
  return row('cap', { width, height: 36, gap: 4, ...rest }, [
    sprite('icon', 'ui:growth/power', { width: 32, height: 32 }),
    label('text', '', { look, width: width - 44, height: 34 }),
  ]);
};

/** Idle rewards that a place earns in an hour. */
export const income = (place: Place & { look?: 'light' | 'body' } = {}): ViewNode => {
  const { look = 'light', width = 170, ...rest } = place;
  return layout('awards', { width, height: 36, ...rest }, [
    row('afkAward', { width, height: 36, gap: 4 }, [
      sprite('icon', null, { width: 32, height: 32 }),
      label('num', '', { look, width: width - 44, height: 34 }),
    ]),
  ]);
};
