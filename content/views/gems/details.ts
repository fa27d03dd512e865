import {
  button,
  FILL,
  iconButton,
  label,
  node,
  type Place,
  panel,
  pictureStates,
  ribbon,
  row,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

const STONE = { width: 350, height: 470 };
const HEAD = 178;

/** What code fills in, with its name before it. */
const fact = (name: string, caption: string, y: number): ViewNode[] => [
  label(`${name}Title`, caption, { look: 'count', horizontalAlign: 'left', x: -46, y }),
  label(name, '', { look: 'count', width: 130, height: 28, horizontalAlign: 'left', x: 82, y }),
];

/** All about a gem or a rune, for code's `StonePanel`. `kind` names what it is made for, `effect` what it gives. */
export function stone(
  name: string,
  { kind, effect, mark, ...place }: Place & { kind: string; effect: string; mark?: string },
  buttons: ViewNode[],
): ViewNode {
  const banner = { width: STONE.width - 16, height: HEAD };
  return panel(name, 'common:panel/paper', { ...STONE, ...place }, [
    node('up', { ...banner, hold: { top: 8, centerX: 0 } }, [
      sprite('qualityBg', null, banner, [
        node('gem', { width: 100, height: 100, x: -108, y: -16 }, [
          sprite('qualityBg', null, { width: 100, height: 100 }),
          sprite('icon', null, { width: 80, height: 80 }),
        ]),
        label('gemName', '', { look: 'button', width: 260, height: 40, x: -20, y: 62 }),
        ...fact('type', kind, 18),
        ...fact('quality', '品质:', -16),
        ...fact('num', '数量:', -50),
      ]),
      iconButton('btnLock', 'ui:growth/unlock', {
        width: 60,
        height: 60,
        x: 134,
        y: 58,
        with: [pictureStates('ui:growth/unlock', 'ui:growth/lock')],
      }),
      ...(mark
        ? [ribbon('curMark', mark, { width: 240, color: 'red', hold: { top: -40, centerX: 0 } })]
        : []),
    ]),
    node('down', { width: 310, height: 250, hold: { bottom: 24, centerX: 0 } }, [
      label('descTitle', effect, { look: 'heading', hold: { top: 0, centerX: 0 } }),
      label('desc', '', { width: 310, height: 110, hold: { top: 42, centerX: 0 } }),
      row('btnRoot', { gap: 10, width: 310, height: 84, hold: { bottom: 0, centerX: 0 } }, buttons),
    ]),
  ]);
}

const RUNE = { kind: '槽位:', effect: '符文效果', hold: { bottom: 0 } };

export const stoneDetails = views('ui', {
  'weapon/UIRuneDetail': node('', { width: 750, height: 550, hold: FILL }, [
    node('mask', { width: 750, height: 550, hold: FILL }),
    stone('left', { ...RUNE, mark: '装配中', x: -185 }, []),
    stone('right', RUNE, [button('btnInlay', '装配', { color: 'green', width: 220, height: 80 })]),
  ]),
});
