/*
 * Declares the pop-ups for donating to the guild and for the group purchase, where members bargain
 * down a price. The first places its parts by coordinates in a fixed height. The second sets no
 * height and gives padding and a gap instead, so the order of its parts is their order on the
 * screen.
 */
import {
  button,
  goodsList,
  label,
  layout,
  list,
  node,
  panel,
  popup,
  richText,
  sprite,
  views,
} from '../kit/index.ts';

/**
 * Both buttons fit their row of 560: 2 × 220 + 32 = 472.
 */
const DONATE = { width: 220, height: 96 };
/**
 * Size of a bargaining record, used for the list and its row alike so that they can't drift apart.
 */
const DEAL = { width: 640, height: 68 };

/**
 * The old price gets its red line as a child added to a copy of the label. Held at -6 on both
 * sides, the line follows the text's width and juts out a little. In a record, the name ends at -4
 * and the price begins at 135; the action between them has no fixed width, so a long one could run
 * into either.
 */
export const guildTrade = views('ui', {
  'gang/UIGangJx': popup({ width: 640, height: 860, title: '公会捐献' }, [
    sprite('picture', 'ui:guild/donate', { width: 339, height: 306, x: 0, y: 228 }),
    panel('card', 'common:panel/card', { width: 560, height: 226, x: 0, y: -40 }, [
      layout('awards', { width: 520, height: 210, kind: 'vertical', alignY: 'center', spacingY: 8 }, [
        node('award', { width: 520, height: 60 }, [
          sprite('icon', null, { width: 58, height: 58, x: -170 }),
          label('text', '', { horizontalAlign: 'left', width: 340, height: 40, x: 40 }),
        ]),
      ]),
    ]),
    label('card_txt', '福利月卡次数+1', { look: 'soft', x: 0, y: -184 }),
    label('left', '', { x: 0, y: -226 }),
    layout('buttons', { width: 560, height: 100, x: 0, y: -318, spacingX: 32 }, [
      button('get_btn', '', { ...DONATE, color: ['yellow', 'grey'] }, [
        sprite('icon', null, { width: 50, height: 50, x: -54, y: 4 }),
      ]),
      button('free_btn', '免费', { ...DONATE, color: 'green' }, [
        sprite('ad', 'ui:shop/ad', { width: 67, height: 36, x: -66, y: 4 }),
      ]),
    ]),
  ]),

  'gang/UIGangTg': popup({ width: 710, title: '公会团购', padding: [0, 56], gap: 14 }, [
    richText('time', '', { width: 560, height: 40 }),
    sprite('offer', 'ui:backdrops/deal', { width: 640, height: 340 }, [
      goodsList('goods', { width: 300, x: 80, y: 8 }),
      layout('prices', { width: 500, height: 60, y: -112, spacingX: 16 }, [
        sprite('currency', null, { width: 52, height: 52 }),
        {
          ...label('before', '', { look: 'light', fontSize: 30 }),
          children: [panel('line', 'common:bar/red', { height: 8, hold: { left: -6, right: -6 } })],
        },
        label('now', '', { look: 'call' }),
      ]),
    ]),
    label('members', '', { width: 560, height: 36 }),
    list(
      'records',
      { width: DEAL.width, height: DEAL.height, spacingY: 8 },
      panel('record', 'common:panel/card', DEAL, [
        label('name', '', { horizontalAlign: 'left', width: 280, height: 40, x: -144 }),
        label('action', '', { look: 'soft', x: 60 }),
        label('price', '', { look: 'heading', horizontalAlign: 'right', width: 150, height: 44, x: 210 }),
      ]),
    ),
    button('btn', '砍一刀', { width: 360, height: 98, look: 'call', textName: 'bargain' }, [
      layout('buy', { width: 240, height: 60, y: 4, spacingX: 8 }, [
        sprite('icon', null, { width: 50, height: 50 }),
        label('num', '', { look: 'button' }),
      ]),
      sprite('red', 'common:icon/dot', { x: 168, y: 38 }),
    ]),
  ]),
});
