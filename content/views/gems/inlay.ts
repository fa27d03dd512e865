import {
  button,
  column,
  ITEM,
  label,
  list,
  node,
  panel,
  partShade,
  popup,
  sprite,
  tabBar,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { fact, lockButton } from './facts.ts';

const WIDE = 600;
const SLOT = { width: WIDE, height: 96 };
const BODY = { width: WIDE, height: 510 };

const slot = (name: string): ViewNode =>
  panel(name, 'common:panel/card', SLOT, [
    sprite('place', 'ui:growth/slot', { width: 80, height: 80, x: -246 }),
    node('gem', { width: 80, height: 80, x: -246 }, [
      sprite('qualityBg', null, { width: 80, height: 80 }),
      sprite('icon', null, { width: 62, height: 62 }),
    ]),
    label('desc', '', { width: 236, height: 78, x: -74, horizontalAlign: 'left' }),
    label('noInlay', '未镶嵌', { look: 'soft', x: -74 }),
    lockButton({ x: 92 }),
    button('btnDemount', '卸下', { color: 'blue', width: 140, height: 70, x: 210 }),
  ]);

const attribute = panel('attribute', 'common:panel/card', { width: WIDE, height: 60 }, [
  label('title', '', { width: 400, height: 44 }),
  label('attrName', '', { look: 'soft', width: 340, height: 44, x: -100, horizontalAlign: 'left' }),
  label('value', '', { width: 200, height: 44, x: 170, horizontalAlign: 'right' }),
]);

export const gemInlay = views('ui', {
  'bag/UIGemInlay': popup({ width: 690, height: 990 }, [
    node('up', { width: WIDE, height: 172, y: 366 }, [
      sprite('qualityBg', null, { width: WIDE, height: 172 }),
      sprite('equipQualityIcon', 'ui:growth/slot', { width: ITEM, height: ITEM, x: -216 }),
      partShade({ x: -216 }),
      sprite('equipIcon', null, { width: 88, height: 88, x: -216 }),
      label('equipName', '', {
        look: 'title',
        width: 380,
        height: 48,
        x: 60,
        y: 44,
        horizontalAlign: 'left',
      }),
      ...fact('grade', '品阶：', { x: -130, y: -4, width: 200 }),
      ...fact('level', '强化：', { x: -130, y: -42, width: 200 }),
    ]),
    node('down', { width: WIDE, height: 730, y: -90 }, [
      tabBar('tapGroup', ['宝石', '属性'], { hold: { top: 0, centerX: 0 } }),
      column(
        'slotRoot',
        { ...BODY, gap: 7, down: 'top', hold: { top: 92 } },
        ['0', '1', '2', '3', '4'].map(slot),
      ),
      list('attrRoot', { ...BODY, spacingY: 6, hold: { top: 92 } }, attribute),
      button('btnForge', '锻造', { color: 'green', width: 260, hold: { bottom: 14, centerX: 0 } }),
    ]),
  ]),
});
