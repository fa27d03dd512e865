/*
 * Describes two pop-ups for teams: one to pick a card for a place, filtered by tabs, and one that
 * lists the teams. In both, a list repeats one pattern that carries the nodes for all its states
 * at once, such as a card in use elsewhere or a team still locked, and the filling code has to
 * switch them.
 */
import {
  button,
  cardCell,
  label,
  list,
  morning,
  node,
  panel,
  popup,
  press,
  priceButton,
  sprite,
  tabBar,
  tag,
  teamRow,
  views,
} from '../kit/index.ts';

/**
 * Tab names in the order of the icons: the star belongs to the first, which stands for all cards,
 * and race1 to race4 follow. A new name needs a new icon at the same index.
 */
const RACES = ['全部', '青草', '星夜', '齿轮', '海浪'] as const;
/**
 * Size of a team's row, used both for the open team and for the locked one. Three rows take 3 *
 * 288 + 2 * 12 = 888 of the 930.
 */
const TEAM = { width: 660, height: 288 };

/**
 * The card in a choice is copied with an empty list of components, so it brings none of its own
 * and the press sits on the whole choice, with its power sign. In a team's row the open and the
 * locked panel cover each other, and so do the fight button and the tag that says the team is
 * fighting, both at x 216: just one of each pair can show.
 */
export const choices = views('card-game', {
  /** Choice of a card for a place in the team. */
  'teams/UISelectLineUp': popup({ width: 716, height: 1120, title: '' }, [
    tabBar('tapCamp', RACES, {
      tabWidth: 124,
      icons: ['card-game:icon/star', ...[1, 2, 3, 4].map((race) => `card-game:card/race${race}`)],
      hold: { top: 52, centerX: 0 },
    }),
    list(
      'selectScroll',
      {
        width: 640,
        height: 930,
        columns: 3,
        spacingX: 12,
        spacingY: 12,
        hold: { centerX: 0, top: 142, bottom: 34 },
      },
      node('choice', { width: 204, height: 312, with: [press] }, [
        { ...cardCell('card', { x: 0, y: 16 }), components: [] },
        sprite('combine', 'card-game:medal', { width: 64, height: 64, x: 72, y: 46, active: false }, [
          sprite('heart', 'card-game:icon/heart', { width: 36, height: 36 }),
        ]),
        tag('up_girl', '加成', { width: 72, height: 38, x: -64, y: 64, color: 'news', active: false }),
        tag('elsewhere', '', { width: 120, height: 38, y: -6, color: 'night', active: false }),
        panel('sign', 'card-game:panel/pill', { width: 170, height: 42, y: -134 }, [
          sprite('powerSign', 'card-game:icon/power', { width: 32, height: 32, x: -60, y: 1 }),
          label('power', '', { look: 'count', fontSize: 26, width: 110, height: 34, x: 16, y: 1 }),
        ]),
      ]),
    ),
    label('nobody', '这一族的人都还在床上', { look: 'heading', width: 500, height: 60, x: 0, y: -20 }),
  ]),

  /** All teams of a kind, and the next one that can be unlocked. */
  'teams/UITeamSetting': popup({ width: 716, title: '都有谁', padding: [0, 60] }, [
    list(
      'loop',
      { width: TEAM.width, height: 930, spacingY: 12 },
      node('row', TEAM, [
        teamRow('team', { ...TEAM, with: [] }, [
          node('btnRename', { width: 60, height: 60, x: -112, y: 108, with: [press] }, [
            sprite('pencil', 'card-game:team/pencil', { width: 38, height: 38 }),
          ]),
          button('btnPrepare', '换装备', { tone: 'teal', width: 186, height: 80, x: -216, y: -92 }),
          button('btnFill', '一键上阵', { tone: 'green', width: 200, height: 80, x: 0, y: -92 }),
          button('btnFight', '出战', { tone: 'blue', width: 186, height: 80, x: 216, y: -92 }),
          tag('onfight', '出战中', { width: 150, height: 48, x: 216, y: -92 }),
        ]),
        panel('locked', 'card-game:panel/well', TEAM, [
          sprite('lock', 'card-game:icon/lock', { width: 72, height: 72, x: -262, y: 20 }),
          label('lockedName', '', {
            look: 'heading',
            fontSize: 32,
            horizontalAlign: 'left',
            width: 400,
            height: 44,
            x: 6,
            y: 44,
          }),
          label('tips', '', {
            fontSize: 26,
            horizontalAlign: 'left',
            width: 400,
            height: 40,
            x: 6,
            y: -8,
            color: morning.textSoft,
          }),
          priceButton('btnUnlock', '开一队', { width: 190, x: 210, y: -74 }),
        ]),
      ]),
    ),
  ]),
});
