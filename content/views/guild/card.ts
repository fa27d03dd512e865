/*
 * Builds the card that stands for one guild in a list, with flag and level on the left, texts in
 * the middle, and member count and button on the right. Views that list guilds call the factory
 * for a fresh node.
 */
import { button, label, layout, panel, richText, row, sprite, type ViewNode } from '../kit/index.ts';

export const GUILD_CARD = { width: 700, height: 136 };

/**
 * Half of the card's width, negated; change it together with `GUILD_CARD.width`.
 */
const LEFT = -350;
/**
 * Spread first in each text, so that later fields win, such as the guild name's `heading` look.
 */
const TEXT = { look: 'soft', horizontalAlign: 'left', height: 32 } as const;

/** A guild in a list, filled by `GuildCard`. */
export const guildCard = (): ViewNode =>
  panel('guild', 'common:panel/card', GUILD_CARD, [
    sprite('qizhi', null, { width: 96, height: 96, x: LEFT + 70, y: 10 }),
    panel('levelBg', 'common:tag', { width: 72, height: 32, x: LEFT + 70, y: -40 }, [
      label('level', '', { look: 'count', width: 66, height: 28 }),
    ]),
    label('guildName', '', { ...TEXT, look: 'heading', width: 320, height: 42, x: LEFT + 296, y: 24 }),
    label('bz_name', '', { ...TEXT, width: 230, x: LEFT + 251, y: -22 }),
    richText('limit_txt', '', { ...TEXT, width: 130, x: LEFT + 435, y: -22 }),
    layout('right', { width: 190, height: 130, x: 242, y: 0, kind: 'vertical', spacingY: 2 }, [
      row('size', { width: 150, height: 40, gap: 6 }, [
        sprite('people', 'ui:friend/tab/friends', { width: 40, height: 40 }),
        label('num', '', { width: 90, height: 36 }),
      ]),
      button('foward_btn', '', { color: ['green', 'grey'], textName: 'Label', width: 180, height: 76 }),
    ]),
  ]);
