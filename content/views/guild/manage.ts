/*
 * Declares two pop-ups for running a guild: one edits its texts and its rule for joining, the
 * other answers applications. Both rely on shared parts, the guild's sign with a rename button
 * added and the common row for a person.
 */
import { emptyList } from '../common/empty-list.ts';
import { button, checkbox, iconButton, list, PERSON_ROW, personRow, popup, views } from '../kit/index.ts';
import { caption, lines } from './fields.ts';
import { guildSign } from './sign.ts';

const SMALL = { width: 120, height: 72 } as const;

/**
 * The list and the notice for an empty one have equal size and position, so either can stand in
 * for the other. They end at 40 - 385 = -345, above the button for accepting everyone, which
 * begins at -364.
 */
export const management = views('ui', {
  'gang/UIGangManage': popup({ width: 680, height: 800, title: '公会信息' }, [
    guildSign('sign', { x: 0, y: 262 }, [iconButton('rename_btn', 'ui:settings/rename', { x: 252, y: 40 })]),
    caption('declarationCaption', '公会宣言', 148),
    lines('xuanyan_edit', 74),
    caption('announcementCaption', '公会公告', -6),
    lines('gonggao_edit', -80),
    caption('checkCaption', '公会审核', -176),
    checkbox('allowQuickJoin_toggle', '允许快速加入', { x: -60, y: -176 }),
    button('leave_btn', '退出公会', { color: 'red', width: 280, height: 92, x: 0, y: -296 }),
  ]),

  'gang/UIGangApplication': popup({ width: 730, height: 1000, title: '公会申请', content: 'root' }, [
    list(
      'list',
      { ...PERSON_ROW, height: 770, spacingY: 10, x: 0, y: 40 },
      personRow('person', {}, [
        button('btnRefuse', '拒绝', { ...SMALL, color: 'red' }),
        button('btnAgree', '同意', { ...SMALL, color: 'green' }),
      ]),
    ),
    emptyList('empty', '', { textName: 'emptyText', width: PERSON_ROW.width, height: 770, x: 0, y: 40 }),
    button('btnAgreeAll', '全部同意', { color: 'green', width: 280, height: 92, x: 0, y: -410 }),
  ]),
});
