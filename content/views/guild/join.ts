/*
 * Declares what a player without a guild sees: the screen for finding one, the pop-up for founding
 * one and the pop-up with a guild's details. The first reuses the great hall as decoration, with a
 * fixed flag and five fixed faces, and lists guilds with the shared card. The pop-ups build their
 * forms from the shared captions and text fields, so their contents keep the common width `FIELD`.
 */
import {
  BACK_HEIGHT,
  bottomBack,
  button,
  COVER,
  checkbox,
  component,
  costCell,
  currencyBar,
  editBox,
  label,
  list,
  node,
  panel,
  popup,
  press,
  roleInfo,
  row,
  SAFE,
  sprite,
  views,
} from '../kit/index.ts';
import { GUILD_CARD, guildCard } from './card.ts';
import { caption, FIELD, lines } from './fields.ts';
import { hall, hallMembers, LOWER } from './great-hall.ts';
import { guildSign } from './sign.ts';

/**
 * The search field reaches from -350 to 160 and its button from 182 to 350, so together they are
 * as wide as the cards below. `UINullGroup` starts inactive at the same top of 92 as the list,
 * thus it appears where the first card would be. In the founding pop-up, the four badges take 4 ×
 * 130 + 3 × 14 = 562 of 600. A badge's number is both in its node's name and in its picture's
 * path, so the two have to stay in step.
 */
export const joining = views('ui', {
  'gang/UICreateOrJoin': node('', { ...SAFE, with: [...SAFE.with, component('TouchBlocker')] }, [
    node('lower', { width: 750, height: LOWER, hold: { left: 0, right: 0, bottom: BACK_HEIGHT } }, [
      hall,
      sprite('flag', 'resources:Textures/GuildIcon/pic_qz_1', {
        width: 236,
        height: 244,
        hold: { top: -397, centerX: 0 },
      }),
      hallMembers([905030, 905020, 905010, 905040, 905020].map((id) => `resources:Textures/HeadIcon/${id}`)),
      editBox('search_edit', '点击输入ID', { width: 510, hold: { centerX: -95, top: 6 } }),
      button('search_btn', '搜索', {
        color: 'blue',
        width: 168,
        height: 72,
        hold: { centerX: 266, top: 4 },
      }),
      list(
        'scroll',
        { ...GUILD_CARD, height: 640, spacingY: 10, hold: { centerX: 0, top: 92, bottom: 8 } },
        guildCard(),
      ),
      panel(
        'UINullGroup',
        'common:panel/card',
        { ...GUILD_CARD, hold: { centerX: 0, top: 92 }, active: false },
        [label('text', '暂无公会', { look: 'soft' })],
      ),
    ]),
    node('top', COVER, [roleInfo()]),
    currencyBar('top_area'),
    bottomBack([], {
      over: [
        button('create_btn', '创建公会', { color: 'blue', width: 250, hold: { right: 292, top: 14 } }),
        button('join_btn', '快速加入', { color: 'green', width: 250, hold: { right: 24, top: 14 } }),
      ],
    }),
  ]),

  'gang/UIGangCreate': popup({ width: 680, height: 940, title: '创建公会', frame: 'CommonPopupBoarder' }, [
    caption('badgeCaption', '选择旗帜', 386),
    node('top', { width: FIELD, height: 130, x: 0, y: 302 }, [
      row(
        'qizhi_scroll',
        { width: FIELD, height: 130, gap: 14 },
        [0, 1, 2, 3].map((badge) =>
          node(`badge${badge}`, { width: 130, height: 130, with: [press] }, [
            sprite('flag', `resources:Textures/GuildIcon/pic_qz_${badge}`, { width: 128, height: 128 }),
          ]),
        ),
      ),
    ]),
    caption('nameCaption', '公会名称', 210),
    editBox('name_edit', '请输入一个公会名字', { width: FIELD, maxLength: 10, x: 0, y: 152 }),
    caption('declarationCaption', '公会宣言', 88),
    lines('xuanyan_edit', 16),
    caption('announcementCaption', '公会公告', -62),
    lines('gonggao_edit', -134),
    caption('checkCaption', '公会审核', -226),
    checkbox('is_kuaisu', '允许快速加入', { isChecked: true, x: -60, y: -226 }),
    button('get_btn', '创建', { color: 'green', width: 280, height: 96, x: 0, y: -370 }),
    costCell('price', '', { icon: 'common:icon/gem', textName: 'create_price', x: 0, y: -296 }),
  ]),

  'gang/UIGangInfo': popup({ width: 680, height: 660, title: '公会信息', frame: 'boarder' }, [
    guildSign('top', { x: 0, y: 190 }),
    caption('declarationCaption', '公会宣言', 78),
    panel('declarationBg', 'common:panel/well', { width: FIELD, height: 110, x: 0, y: 0 }),
    label('xuanyan_edit', '', { horizontalAlign: 'left', width: FIELD - 40, height: 94, x: 0, y: 0 }),
    caption('checkCaption', '公会审核', -106),
    checkbox('allowQuickJoin_toggle', '允许快速加入', { x: -60, y: -106 }),
    button('join_btn', '', {
      color: ['green', 'grey'],
      textName: 'Label',
      width: 280,
      height: 96,
      x: 0,
      y: -226,
    }),
  ]),
});
