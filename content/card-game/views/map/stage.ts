/*
 * Declares the popup that presents one stage before its fight and registers it under
 * map/UIStageInfo. The scene with the enemy stands on top, facts and drops in the middle, and the
 * buttons at the bottom. The list boss_detail spans y -229 to 57, the same area as facts,
 * first_kill and drops, so it can only take their place, not stand beside them. threeStars is
 * called while this module loads, so map.ts must not import from here in turn.
 */
import {
  button,
  goodsRow,
  label,
  layout,
  list,
  morning,
  node,
  panel,
  popup,
  priceButton,
  sprite,
  tag,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { threeStars } from './map.ts';

/**
 * Icon and number keep their distance at any width: the icon ends 37 from the left edge and the
 * label begins at 40. The five widths used below, 140 + 92 + 114 + 136 + 114, plus four gaps of 6
 * make exactly 620, the width of their layout, so widening one means narrowing another.
 */
const fact = (name: string, picture: string, width = 114): ViewNode =>
  panel(name, 'card-game:panel/card', { width, height: 54 }, [
    sprite('icon', picture, { width: 34, height: 34, x: 20 - width / 2 }),
    label('count', '', { fontSize: 25, width: width - 50, height: 36, x: 15 }),
  ]);

/** A skill of the stage's boss. */
const skill = panel('skill', 'card-game:panel/card', { width: 606, height: 132 }, [
  sprite('icon', null, { width: 76, height: 76, x: -250 }),
  label('skillName', '', {
    ...{ look: 'heading', fontSize: 28, horizontalAlign: 'left' },
    ...{ width: 320, height: 38, x: -40, y: 38 },
  }),
  tag('type', '', { width: 92, height: 38, x: 246, y: 40 }),
  label('desc', '', {
    ...{ fontSize: 24, horizontalAlign: 'left', color: morning.textSoft },
    ...{ width: 490, height: 72, x: 45, y: -24 },
  }),
]);

/** A stage before its fight: enemies, price and rewards. */
const stage = popup({ width: 670, height: 840, title: '', gap: 8 }, [
  node('scene', { width: 600, height: 300, x: 0, y: 206 }, [
    sprite('island', 'card-game:result/island', { width: 440, height: 192, y: -76 }),
    node('enemy', { width: 240, height: 210, anchorY: 0, x: 14, y: -62 }, []),
    node('talk', { width: 214, height: 104, x: -193, y: 82 }, [
      panel('bubble', 'card-game:panel/bubble', { width: 214, height: 104 }),
      label('words', '', { fontSize: 24, isBalanced: true, width: 196, height: 92, y: 2 }),
    ]),
    threeStars(60, { x: 190, y: 84 }),
    sprite('boss_tip', 'card-game:icon/power', { width: 56, height: 56, x: -150, y: -36 }),
    button('btn_detail', '招式', { width: 116, height: 68, x: 236, y: -20 }),
  ]),
  list('boss_detail', { width: 620, height: 286, spacingY: 8, x: 0, y: -86 }, skill),
  layout('facts', { width: 620, height: 56, spacingX: 6, x: 0, y: 28 }, [
    fact('power', 'card-game:icon/power', 140),
    fact('energy', 'card-game:item/high-voltage', 92),
    fact('gold', 'card-game:item/coin'),
    fact('times', 'card-game:icon/clock', 136),
    fact('exp', 'card-game:item/glowing-star'),
  ]),
  label('first_kill', '', { fontSize: 24, width: 600, height: 36, x: 0, y: -24, color: morning.textSoft }),
  panel('drops', 'card-game:panel/well', { width: 610, height: 176, x: 0, y: -138 }, [
    label('dropTitle', '', { width: 560, height: 36, y: 60, color: morning.textSoft }),
    goodsRow('goods', { width: 590, size: 80, spacingX: 4, y: -16 }),
  ]),
  layout('ways', { width: 620, height: 120, spacingX: 12, x: 0, y: -316 }, [
    button('btn_team_adjust', '队伍', { width: 150, height: 96 }),
    priceButton('btnSweep', '', { width: 170, height: 100 }),
    button('btnChallenge', '挑战', { tone: 'gold', width: 250, height: 116 }),
  ]),
]);

export const stageViews = views('card-game', { 'map/UIStageInfo': stage });
