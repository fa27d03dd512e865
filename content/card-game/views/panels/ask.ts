/*
 * Declares two short interruptions: a popup that asks before a purchase, and a full screen between
 * two rounds. The popup's goods and words are filled per question, while its title and buttons are
 * fixed. The second has nothing to press, so it has to be ended from outside.
 */
import { button, goodsCell, label, morningScreen, node, popup, ribbon, sprite, views } from '../kit/index.ts';

export const questions = views('card-game', {
  /** Asks before a purchase. */
  'panels/UICardAsk': popup({ width: 600, height: 470, title: '想好了吗' }, [
    goodsCell('goods', { size: 124, x: 0, y: 92 }),
    label('words', '', { fontSize: 28, isBalanced: true, width: 510, height: 110, x: 0, y: -38 }),
    button('btnNo', '再想想', { width: 220, height: 92, x: -126, y: -158 }),
    button('btnYes', '就它了', { tone: 'gold', width: 240, height: 98, x: 126, y: -158 }),
  ]),
  /** Shown between two rounds of a fight with several teams. */
  'panels/UICardInterlude': morningScreen(
    [
      node('middle', { width: 700, height: 500 }, [
        sprite('sign', 'card-game:item/crossed-swords', { width: 260, height: 260, y: 110 }),
        ribbon('ribbon', '换人，马上', { width: 480, height: 112, y: -96 }),
      ]),
    ],
    { sun: [0, 560] },
  ),
});
