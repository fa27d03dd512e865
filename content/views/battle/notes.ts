/*
 * Builds what appears over the field for a while: floating numbers, announcements of waves and
 * bosses, a rule's text, details of a skill, and the log. All of it starts inactive, and the
 * battle turns on what it needs. `elements` puts these parts into one layer around the nodes it is
 * given, which decides what covers what.
 */
import { palette } from '../../style.ts';
import {
  asset,
  autoplayClip,
  button,
  COVER,
  component,
  label,
  layout,
  node,
  panel,
  row,
  scrollView,
  sprite,
  type ViewNode,
} from '../kit/index.ts';

/** The label from which all floating numbers are copied. */
const digit = label('digitNode', '0', { look: 'button', fontSize: 40, isNumber: true, active: false });

/**
 * The order counts: a caption's position here decides which of `content1` to `content8` stands
 * beside it.
 */
const FACTS = [
  '等级：',
  '伤害：',
  '大小：',
  '攻击次数：',
  '穿透：',
  '施放频率：',
  '施放范围：',
  '属性伤害加成 ：',
];

/**
 * Rows are 46 apart, from 130 down to 130 - 46 * 7 = -192. The values are not children of these
 * nodes but siblings with the same formula for `y`, so a change to one has to be made to the
 * other.
 */
const fact = (caption: string, i: number): ViewNode =>
  node(`fact${i + 1}`, { width: 400, height: 40, y: 130 - 46 * i }, [
    label('caption', caption, { look: 'soft', horizontalAlign: 'left', x: -190 }),
  ]);

/** Details of a skill, shown while the player touches its icon. */
const skillTips = node('skillTips', { width: 500, height: 500, active: false }, [
  panel('boarder', 'common:panel/paper', { width: 500, height: 500 }, [
    label('title', '火球术', { look: 'heading', y: 196 }),
    ...FACTS.map(fact),
    ...FACTS.map((_, i) =>
      label(`content${i + 1}`, '1', { horizontalAlign: 'right', x: 190, y: 130 - 46 * i }),
    ),
  ]),
]);

const arrive = component('Animation', { clips: [asset('ui:battle/arrive')] });

/**
 * The clip finds `waveCueTxt` by this name and slides it in from -420. It ends with the strip at
 * opacity 0, so the strip can be seen again only once the clip is replayed or the opacity reset.
 */
const waveCue = sprite('waveCue', 'ui:battle/news', { y: 190, active: false, with: [arrive] }, [
  label('waveCueTxt', '怪物来袭', { look: 'title', width: 620, height: 70 }),
]);

/**
 * The looping clip addresses its targets by path, such as `warning/skullLeft`, so names and
 * nesting have to match it. Inside the row it changes only scale and angle and leaves the
 * positions to the row.
 */
const bossAttack = node('bossAttack', { y: 60, active: false, with: [autoplayClip('ui:battle/warn')] }, [
  sprite('glow', 'ui:battle/alarm', { width: 1100, height: 420 }),
  sprite('band', 'ui:battle/danger'),
  row('warning', { gap: 24, width: 600, height: 90 }, [
    sprite('skullLeft', 'ui:battle/skull'),
    label('warningText', '首领来袭', { look: 'title', fontSize: 52, color: palette.gold }),
    sprite('skullRight', 'ui:battle/skull'),
  ]),
]);

const ruleText = panel(
  'specialModeShowInfo',
  'common:panel/tip',
  { width: 560, height: 130, hold: { centerX: 0, top: 18 }, active: false },
  [label('specialModeShowInfoTxt', '', { look: 'light', width: 520, height: 110 })],
);

/** The battle's log, for debugging. */
const log = panel(
  'logScene',
  'common:panel/night',
  { width: 720, height: 1000, active: false, with: [component('TouchBlocker')] },
  [
    scrollView(
      'logScroll',
      { width: 660, height: 840, y: 50 },
      layout('', { width: 650, kind: 'vertical', resize: 'container' }, [
        label('logContent', '', { look: 'softLight', horizontalAlign: 'left', width: 650 }),
      ]),
    ),
    button('frameBack', '波次', { color: 'grey', width: 200, height: 76, x: -130, y: -430 }),
    button('logConfirm', '确定', { color: 'green', width: 200, height: 76, x: 130, y: -430 }),
  ],
);

/**
 * Nodes in `more` cover the announcements, but the skill details and the log come after them and
 * so stay visible above the cards.
 */
export const elements = (more: ViewNode[]): ViewNode =>
  node('elements', COVER, [digit, bossAttack, waveCue, ruleText, ...more, skillTips, log]);
