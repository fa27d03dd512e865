/*
 * Defines three popups of the arena: opponents to challenge, a record of past fights and a ranking
 * of the best three. The first two repeat a row template in a list, the third reuses the shared
 * podium. Texts that depend on a player start empty and are found by node name, so renaming a node
 * here breaks whatever fills it.
 */
import { palette } from '../../style.ts';
import { tapToContinue } from '../common/celebration.ts';
import { emptyList } from '../common/empty-list.ts';
import { podium, topPlayer } from '../common/podium.ts';
import {
  button,
  component,
  iconButton,
  label,
  list,
  node,
  PERSON_ROW,
  panel,
  personRow,
  pictureStates,
  popup,
  roleHead,
  textStates,
  views,
} from '../kit/index.ts';

/**
 * Narrow enough for two of them to stand side by side at the end of a person's row.
 */
const action = (name: string, text: string, color: 'yellow' | 'green') =>
  button(name, text, { color, width: 122, height: 76 });

/**
 * Takes its width from the row, so a change to the shared row carries over to the list.
 */
const LIST = { width: PERSON_ROW.width, height: 690 };

/**
 * The list spans 475 down to -215 and the lower part -239 to -489, which leaves 24 between them
 * inside a popup that is 1100 high.
 */
const challenge = popup({ width: 724, height: 1100, title: '挑战', frame: 'boarder' }, [
  node('up', { ...LIST, y: 130 }, [
    node('bg', LIST, [
      list(
        'list',
        { ...LIST, spacingY: 12 },
        personRow('team', { hasRank: true }, [
          action('btnRaid', '扫荡', 'green'),
          action('btnChallenge', '挑战', 'yellow'),
        ]),
      ),
    ]),
  ]),
  node('down', { ...LIST, height: 250, y: -364 }, [
    personRow('self', { hasRank: true, y: 60 }),
    label('challengeTime', '', { look: 'soft', width: 270, height: 36, x: -190, y: -64 }),
    iconButton('btnAdd', 'common:btn/plus', { x: -14, y: -62 }),
    button('btnRefresh', '换一批', { color: 'blue', x: 214, y: -62 }),
  ]),
]);

/**
 * Shared by the list, its rows and the hint for an empty record.
 */
const WIDE = 640;
/**
 * One past fight. The background has two pictures and the state two colours, good before bad, and
 * the order matters because a state is picked by its position. The name's left edge is at -72 -
 * 115 = -187, clear of the head, which ends at -210.
 */
const fight = node('fight', { width: WIDE, height: 120 }, [
  panel('bg', 'common:panel/card', {
    width: WIDE,
    height: 120,
    with: [pictureStates('common:panel/card', 'common:panel/well')],
  }),
  roleHead('head', { size: 92, x: -256 }),
  label('roleName', '', { horizontalAlign: 'left', width: 230, height: 38, x: -72, y: 22 }),
  label('action', '', { look: 'soft', horizontalAlign: 'left', width: 230, height: 34, x: -72, y: -22 }),
  label('state', '', {
    look: 'heading',
    width: 100,
    height: 44,
    x: 110,
    y: 0,
    with: [textStates('', [palette.good, palette.bad])],
  }),
  label('rankChange', '', { color: palette.good, width: 110, height: 38, x: 236, y: 22 }),
  label('time', '', { look: 'soft', width: 130, height: 34, x: 236, y: -22 }),
]);

/**
 * The list and the hint have the same width and stand in for each other, depending on whether
 * there are records.
 */
const record = popup({ width: 724, title: '战报', frame: 'boarder' }, [
  list('list', { width: WIDE, height: 860, spacingY: 10, with: [component('HugRows')] }, fight),
  emptyList('noData', '暂无记录', { width: WIDE, height: 770 }),
]);

/**
 * Has no close button of its own, so the hint to tap is part of the content. The podium is moved
 * down by 50 to make room for the title.
 */
const rank = popup({ width: 740, height: 640, close: null, title: '巅峰榜', back: 'night' }, [
  ...podium(topPlayer, -50),
  // Inside the panel: below it, the hint would lie on the arena's buttons.
  node('foot', { width: 176, height: 2, hold: { bottom: 86 } }, [tapToContinue]),
]);

export const fights = views('ui', {
  'bases/adventure/arena/UIArenaChallenge': challenge,
  'bases/adventure/arena/UIArenaRecord': record,
  'bases/adventure/arena/UIArenaRank': rank,
});
