/*
 * Lays out the calendar screen: a sleeper and a page with the date at the top, a grid of day
 * panels below them, and a ledge with objects held to the bottom edge. `day` turns an index into a
 * finished panel, and the screen spreads all of these into its list of children. Points passed to
 * `spot` are measured in the screen's picture, with y growing downwards, while a plain `x` and `y`
 * count from the parent, with y growing upwards. Labels with an empty text and sprites with a null
 * picture only fix place and style here.
 */
import {
  label,
  layout,
  morning,
  node,
  panel,
  pictureStates,
  placeScreen,
  press,
  sleeper,
  spot,
  sprite,
  thing,
  type ViewNode,
  views,
} from '../kit/index.ts';

const picture = (name: string) => `card-game:calendar/${name}`;

/**
 * With weeks of seven this gives five rows, and the last one holds just days 29 to 31. The
 * `promise` label stands in the space to the right of them, so a longer calendar would run into
 * it.
 */
const DAYS = 31;
const WEEK = 7;

const numeral = (fontSize: number) =>
  ({ look: 'title', fontSize, color: morning.ink, hasOutline: false }) as const;

/** A day of the calendar. Each seventh one is wider. */
function day(i: number): ViewNode {
  // `i` counts from 0, but names and texts count from 1: 13 gives row 1, column 6, and becomes
  // `day14`.
  const [row, column] = [Math.floor(i / WEEK), i % WEEK];
  const isLast = column === WEEK - 1;
  // The narrow columns have a pitch of 88 and a width of 82, which leaves gaps of 6. Column 5 ends
  // at 534 + 41 = 575 and the wide one starts at 639 - 58 = 581, so the gap stays the same there.
  const [x, width] = isLast ? [639, 116] : [94 + 88 * column, 82];
  const fit = isLast ? 74 : 54;
  // Both lists keep the same order, so one state index works for either width. The first entry is
  // also the picture the panel starts with. Further down, the stamp's angle comes from `i` alone
  // and stays within -12 to 12: indexes 0, 1 and 2 give -12, 0 and 12, so a day's tilt never
  // changes between openings.
  const states = isLast ? ['week', 'weekPast', 'now'] : ['day', 'past', 'now'];
  return panel(
    `day${i + 1}`,
    picture(states[0]!),
    { width, height: 102, ...spot(x, 561 + 107 * row), with: [press, pictureStates(...states.map(picture))] },
    [
      label('number', `第${i + 1}天`, { look: 'heading', fontSize: 22, y: 32 }),
      sprite('icon', null, { width: fit, height: fit, y: -5 }),
      label('count', '', { look: 'count', fontSize: 23, horizontalAlign: 'right', x: width / 2 - 5, y: -32 }),
      sprite('stamp', picture('stamp'), {
        ...{ width: isLast ? 82 : 68, height: isLast ? 82 : 68, y: -4, angle: ((i * 37) % 25) - 12 },
      }),
    ],
  );
}

const caption = { look: 'heading', fontSize: 26 } as const;

/** An object on the ledge, with its name in front of it. */
const onLedge = (name: string, x: number, width: number, things: ViewNode[]): ViewNode =>
  thing(name, [...things, panel('board', 'card-game:panel/bubble', { width, height: 56, y: -40 })], {
    x,
    y: 64,
    width,
    height: 124,
    motion: 'breathe',
    nameY: 40,
    dotY: -14,
    nameLook: 'heading',
  });

export const calendarPlace = views('card-game', {
  'places/UICalendar': placeScreen(
    [
      sprite('wall', picture('wall')),
      sprite('board', picture('board'), spot(375, 619)),
      sleeper('model', 'card-game:asleep/princess', { width: 182, height: 182, ...spot(187, 352) }),
      sprite('blanket', picture('blanket'), spot(186, 443)),
      label('line', '', { look: 'count', fontSize: 25, width: 276, height: 36, ...spot(186, 460) }),
      thing(
        'page',
        [
          sprite('frame', picture('frame')),
          sprite('prize', null, { width: 128, height: 128, x: 70, y: -42 }),
          label('prizeCount', '', {
            look: 'button',
            fontSize: 38,
            horizontalAlign: 'right',
            x: 160,
            y: -106,
          }),
          node('sheet', {}, [
            sprite('paper', picture('page'), { x: 1, y: 2 }),
            label('month', '', { look: 'button', fontSize: 30, x: -120, y: 111 }),
            label('when', '', { look: 'button', fontSize: 30, x: 112, y: 111 }),
            layout('date', { width: 200, height: 100, x: -78, y: 24, spacingX: 2 }, [
              label('before', '第', numeral(32)),
              label('dayNumber', '', numeral(76)),
              label('after', '天', numeral(32)),
            ]),
          ]),
        ],
        { ...spot(531, 344), width: 346, height: 290, motion: 'beckon' },
      ),
      ...Array.from({ length: DAYS }, (_, i) => day(i)),
      label('promise', '睡过头？第二天接着数', { ...caption, color: morning.textSoft, ...spot(570, 966) }),
      node('ledge', { width: 750, height: 44, hold: { left: 0, right: 0, bottom: 140 } }, [
        panel('wood', picture('ledge'), { width: 1080, height: 44 }),
        onLedge('first', -245, 200, [sprite('toys', picture('first'), { x: -14, y: 24 })]),
        thing('alarm', 'card-game:icon/clock', {
          width: 76,
          height: 76,
          x: -23,
          y: 88,
          motion: 'beckon',
          nameY: 50,
          nameLook: 'heading',
        }),
        onLedge('shop', 196, 186, [
          sprite('goods', picture('shop'), { y: 28 }),
          sprite('seller', 'card-game:asleep/koala', { width: 108, height: 108, y: 40 }),
        ]),
      ]),
    ],
    { hasSpeaker: true, sun: null, next: { width: 364 } },
  ),
});
