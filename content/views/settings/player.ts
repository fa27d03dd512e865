import {
  button,
  editBox,
  iconButton,
  label,
  node,
  panel,
  popup,
  progressBar,
  roleHead,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

const WIDTH = 600;
/** Of what stands beside the head. */
const BESIDE = { width: 366, x: 98 };

const fromLeft = (width: number) => ({ horizontalAlign: 'left', x: -width / 2 }) as const;

/** What the player has reached. */
const feat = (name: string, caption: string, picture: string, x: number): ViewNode[] => {
  const words = { width: 176, horizontalAlign: 'left', x: x + 40 } as const;
  return [
    panel('card', 'common:panel/card', { width: 292, height: 112, x }),
    sprite('picture', picture, { x: x - 94 }),
    label('caption', caption, { look: 'soft', height: 30, y: 25, ...words }),
    label(name, '', { look: 'heading', height: 44, y: -13, ...words }),
  ];
};

export const player = views('ui', {
  'home/UISettings': popup({ width: 680, height: 740, title: '个人信息' }, [
    panel('card', 'common:panel/card', { width: WIDTH, height: 256, y: 168 }),
    roleHead('head', { size: 140, x: -198, y: 206 }),
    button(
      'btnChangeHead',
      '更换头像',
      { color: 'blue', look: 'count', width: 160, height: 64, x: -198, y: 88 },
      [sprite('red', 'common:icon/dot', { x: 72, y: 24, active: false })],
    ),
    node('info', { ...BESIDE, height: 140, y: 208 }, [
      label('roleName', '', {
        look: 'heading',
        width: 290,
        height: 44,
        horizontalAlign: 'left',
        x: -38,
        y: 34,
      }),
      iconButton('btnRename', 'ui:settings/rename', { x: 153, y: 34 }),
      label('id', '', { ...fromLeft(BESIDE.width), y: -34 }),
      iconButton('btnCopy', 'ui:settings/copy', { x: 153, y: -34 }),
    ]),
    node('level', { ...BESIDE, height: 80, y: 90 }, [
      label('level', '', { ...fromLeft(BESIDE.width), y: 20 }),
      progressBar('expProgress', { width: BESIDE.width, height: 30, y: -18, color: 'green', progress: 0 }),
      label('exp', '', { look: 'count', y: -18 }),
    ]),
    node('chapterProgress', { width: WIDTH, height: 112, y: -28 }, [
      ...feat('cap', '攻击力', 'ui:settings/attack', -154),
      ...feat('chapter', '关卡进度', 'ui:settings/stage', 154),
    ]),
    panel('cdk', 'common:panel/card', { width: WIDTH, height: 112, y: -154 }, [
      label('caption', '兑换码', { horizontalAlign: 'left', x: 26 - WIDTH / 2 }),
      editBox('cdkInput', '在此输入兑换码', { width: 300, maxLength: 32, x: -22 }),
      button('btnGet', '兑换', { color: 'green', width: 140, height: 76, x: 212 }),
    ]),
    button('btnSwitchServer', '选服', { width: 260, x: 0, y: -278 }),
  ]),
});
