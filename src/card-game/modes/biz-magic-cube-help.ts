import { withMode } from '../panels/mode-panel.ts';
import { helperPrice, helpersOf } from '../rules/magic-cube.ts';
import { EnemyConfig } from '../tables/stages.ts';
import { APP, faceOf, registerController } from '../toolbox/index.ts';
import { levelName, nextLevel } from './cube-record.ts';

/** Price of another helper for a level; undefined for the day's first one, which is free. */
export function helperCost(level: number) {
  const { help_cnt = 0, last_time = 0 } = APP.DATA.MagicCube.GetStageData(level) ?? {};
  if (!help_cnt || !APP.TIME.IsSameDay(last_time, APP.TIME.Now())) return undefined;
  const [value, size] = helperPrice(help_cnt);
  return { value, size };
}

/**
 * Hires a helper for the next level of the cube. He takes the place of the team's weakest card. Prices:
 * `MagicCubeSupportPrice` in `content/card-game/tables/modes/walks.ts`. The first one each day is free.
 */
class BIZMagicCubeHelp extends withMode(
  (then) => APP.DATA.MagicCube.GetServerData(then),
  (panel) => {
    const { MagicCube, Team } = APP.DATA;
    const row = nextLevel();
    const level = row?.LevelID ?? 0;
    const { cur_help_npc = [] } = MagicCube.GetStageData(level) ?? {};
    // An empty place counts as the weakest
    const weakest = Team.lineup.map((card) => card?.ce ?? 0);
    const place = 1 + weakest.indexOf(Math.min(...weakest));
    return {
      title: '找帮手',
      line: '收费不高，起得来就行',
      scene: 'helpers',
      state: {
        text: row ? levelName(row) : '',
        hint: `帮手站${place}号位，顶替那里的人`,
        picture: 'item/bell',
      },
      rows: helpersOf(row?.SupportPool ?? 0).map((id) => {
        const helper = EnemyConfig.Get(id)!;
        const isHere = cur_help_npc.includes(id);
        const choose = () =>
          MagicCube.SelectCard(level, [id], () => {
            MagicCube.SetHelpNpcPos(level, helper.ImageID, place);
            panel.Refresh();
          });
        return {
          picture: faceOf(id),
          rarity: 3,
          name: helper.name,
          text: `战力${APP.Helper.CEHelper.GetEnemyCE(id)}，${isHere ? '已经站好了' : '还在刷牙'}`,
          action: isHere ? { text: '就它了' } : { text: '请它来', price: helperCost(level), go: choose },
        };
      }),
      next: { text: '就这样', go: () => panel.Leave() },
    };
  },
) {}

registerController('BIZMagicCubeHelp', BIZMagicCubeHelp);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZMagicCubeHelp: BIZMagicCubeHelp;
  }
}
