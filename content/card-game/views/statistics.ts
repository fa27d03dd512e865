import { morning } from '../style.ts';
import {
  label,
  list,
  type Place,
  panel,
  popup,
  progressBar,
  sprite,
  tabBar,
  tag,
  type ViewNode,
  views,
} from './kit/index.ts';

const ROW = { width: 322, height: 128 };

/** Who it was, whether he still stands, and what he has done. */
const member = panel('member', 'card-game:panel/card', ROW, [
  sprite('tile', 'card-game:tile/1', { width: 84, height: 84, x: -110, y: 12 }, [
    sprite('face', null, { width: 68, height: 68 }),
  ]),
  label('name', '', { horizontalAlign: 'left', width: 204, height: 36, x: 44, y: 42 }),
  progressBar('deed', { width: 204, height: 32, x: 44, y: 6, tone: 'red', text: '' }),
  label('facts', '', {
    ...{ fontSize: 22, horizontalAlign: 'left', color: morning.textSoft },
    width: 204,
    height: 46,
    x: 44,
    y: -36,
  }),
  tag('state', '', { width: 84, height: 36, x: -110, y: -42 }),
]);

const side = (name: string, place: Place): ViewNode =>
  list(name, { width: ROW.width, height: 820, spacingY: 8, ...place }, member);

export const statistics = views('card-game', {
  'replay/UIBattleStatistics': popup({ width: 706, height: 1080, title: '谁干了什么' }, [
    tabBar('tabs', ['出力', '手段', '宠物'], { y: 408 }),
    side('ours', { x: -167, y: -56 }),
    side('theirs', { x: 167, y: -56 }),
  ]),
});
