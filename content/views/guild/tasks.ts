/*
 * Declares the pop-up with the guild's tasks: a progress bar with three chests above a list of
 * tasks.
 */
import {
  asset,
  autoplayClip,
  component,
  label,
  list,
  node,
  panel,
  popup,
  press,
  progressBar,
  ref,
  sprite,
  TASK_ROW,
  taskRow,
  type ViewNode,
  views,
} from '../kit/index.ts';

const BAR = 530;
/** Positions of the chests on the progress bar, from 0 to 1. */
const CHESTS = [0.265, 0.63, 0.95] as const;

function chest(index: number, place: number): ViewNode {
  // The closed picture comes first and the open one second; the chest starts with the closed one.
  // Index 0 gives `ui:home/chest/1`, as the pictures count from 1.
  const pictures = [`ui:home/chest/${index + 1}`, `ui:home/chest/${index + 1}-open`];
  // `picture` refers to the child sprite by name, so rename both together.
  const states = component('ImageChange', { image: ref('picture', 'Sprite'), sprites: pictures.map(asset) });
  // Turns the share into a distance from the bar's middle: 0.265 gives 530 × -0.235, about -125.
  // This fits only while `boxes` has the bar's width and centre.
  const box = { width: 104, height: 120, x: BAR * (place - 0.5), y: 4 };
  return node(`box_${index}`, { ...box, with: [press, states] }, [
    node('effect', { y: 14, active: false }, [
      sprite('rays', 'ui:home/rays', { width: 170, height: 170, with: [autoplayClip('common:clips/turn')] }),
    ]),
    sprite('picture', pictures[0]!, { width: 104, height: 97, y: 12 }),
    label('need', '', { look: 'count', fontSize: 26, y: -52 }),
  ]);
}

export const guildTasks = views('ui', {
  'gang/UIGangMission': popup({ width: 736, height: 1150, title: '公会任务' }, [
    panel('track', 'common:panel/card', { width: TASK_ROW.width, height: 180, x: 0, y: 430 }, [
      progressBar('progress', { width: BAR, height: 28, x: 18, y: -10 }),
      sprite('star', 'common:icon/star', { width: 72, height: 72, x: -282, y: -8 }),
      label('count', '0', { look: 'count', fontSize: 26, x: -282, y: -10 }),
      node(
        'boxes',
        { width: BAR, height: 140, x: 18, y: 0 },
        CHESTS.map((place, i) => chest(i, place)),
      ),
    ]),
    list('list', { width: TASK_ROW.width, height: 850, spacingY: 10, x: 0, y: -104 }, taskRow('temp')),
  ]),
});
