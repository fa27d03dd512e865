/*
 * Declares the screen for choosing who goes into a fight, registered under panels/UICardLineUp. It
 * carries parts for different situations in one tree: two crews, a list of teams and a notice for
 * an empty team. Several of them occupy the same space, so showing one means hiding another.
 */
import {
  bottomBar,
  button,
  crew,
  label,
  list,
  morning,
  morningScreen,
  node,
  panel,
  ribbon,
  sprite,
  TEAM_SIZE,
  teamRow,
  views,
} from '../kit/index.ts';

/**
 * The list teams covers 152 to 1012 from the bottom edge, and crew stands inside that range at
 * 360, so they are alternatives. enemies, held at 152 from the top, likewise shares its place with
 * hint at 214. Only nobody starts hidden.
 */
export const lineUp = views('card-game', {
  'panels/UICardLineUp': morningScreen([
    ribbon('ribbon', '今天谁去', { width: 440, textName: 'title', hold: { top: 36, centerX: 0 } }),
    panel('enemy', 'card-game:panel/power', { width: 372, height: 68, hold: { top: 138, centerX: 0 } }, [
      label('enemyText', '对手战力', { look: 'count', fontSize: 26, width: 130, height: 40, x: -92 }),
      label('enemyPower', '', {
        look: 'count',
        fontSize: 38,
        color: 0xffe27a,
        width: 180,
        height: 52,
        x: 74,
      }),
    ]),
    label('hint', '', {
      fontSize: 25,
      width: 660,
      height: 64,
      color: morning.textTeal,
      hold: { top: 214, centerX: 0 },
    }),
    crew('enemies', { scaleX: 0.74, scaleY: 0.74, hold: { centerX: 0, top: 152 } }),
    crew('crew', { hold: { centerX: 0, bottom: 360 } }),
    list(
      'teams',
      { ...TEAM_SIZE, height: 860, spacingY: 12, hold: { left: 25, right: 25, bottom: 152 } },
      teamRow('team'),
    ),
    node('nobody', { width: 600, height: 520, active: false }, [
      sprite('bed', 'card-game:result/island', { y: -70 }),
      node('sleeper', { width: 300, height: 260, anchorY: 0, y: -50 }),
      sprite('zzz', 'card-game:icon/zzz', { x: 130, y: 190 }),
      label('nobodyText', '队伍里还没有人。都在床上。', { look: 'heading', width: 580, height: 60, y: -226 }),
    ]),
    bottomBar([
      button('btnGo', '出发', { tone: 'gold', width: 360, height: 108, hold: { centerX: -10, top: 24 } }),
      button('btnTeam', '调整', { width: 150, hold: { right: 24, top: 28 } }),
    ]),
  ]),
});
