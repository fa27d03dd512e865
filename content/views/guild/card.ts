import { button, label, panel, richText, sprite, type ViewNode } from '../kit/index.ts';

export const GUILD_CARD = { width: 700, height: 136 };

const LEFT = -350;
const TEXT = { horizontalAlign: 'left', width: 300, x: LEFT + 136 + 150 } as const;

/** A guild in a list, for code's `GuildCard`. */
export const guildCard = (): ViewNode =>
  panel('guild', 'common:panel/card', GUILD_CARD, [
    sprite('qizhi', null, { width: 100, height: 100, x: LEFT + 70, y: 8 }),
    panel('levelBg', 'common:tag', { width: 72, height: 32, x: LEFT + 70, y: -46 }, [
      label('level', '', { look: 'count', width: 66, height: 28 }),
    ]),
    label('guildName', '', { look: 'heading', ...TEXT, height: 42, y: 36 }),
    label('bz_name', '', { look: 'soft', ...TEXT, height: 32, y: -2 }),
    richText('limit_txt', '', { look: 'soft', ...TEXT, height: 32, y: -38 }),
    sprite('people', 'ui:friend/tab/friends', { width: 40, height: 40, x: 196, y: 42 }),
    label('num', '', { horizontalAlign: 'left', width: 100, height: 36, x: 272, y: 42 }),
    button('foward_btn', '', {
      color: ['green', 'grey'],
      textName: 'Label',
      width: 180,
      height: 76,
      x: 242,
      y: -20,
    }),
  ]);
