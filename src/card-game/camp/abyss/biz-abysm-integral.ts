/*
 * Builds a panel from data that is already loaded: the callback given to `withPanel` reads the
 * score and the reward states and returns plain rows for the view. A row that can be claimed sends
 * its own score threshold through `claim`, and the panel then shows the awards from the answer.
 */
import { ScoreState } from '../../data/camp/abysm.ts';
import { type Panel, withPanel } from '../../panels/panel.ts';
import { APP, GetAwardsByDropId, registerController, word } from '../../toolbox/index.ts';

const claim = (panel: Panel, score: number) =>
  APP.DATA.Abysm.GetAbysmIntegralReward(score, ({ awards }) => panel.ShowTaken(awards));

/**
 * Rewards for the player's abyss score of this week. Goods: `content/card-game/tables/camp.ts`. The score starts again
 * each Monday; the player then gets what he hasn't taken.
 */
class BIZAbysmIntegral extends withPanel((panel) => {
  const { Abysm } = APP.DATA;
  const score = Abysm.AbysmPlayerData?.player.score ?? 0;
  const rewards = Abysm.scoreRewards();
  // The first reward still out of reach sets the end of the bar. With rewards at 100 and 300 and a
  // score of 120, the bar shows 120 of 300. When none is left, it ends at the score itself, or at
  // 1 for a score of 0, so the end is never 0.
  const next = rewards.find(({ state }) => state === ScoreState.Low)?.row.AllScore;
  return {
    title: word('abysm_score_title'),
    line: word('abysm_score_line'),
    scene: 'abyss',
    state: {
      text: word('abysm_score_now', score),
      progress: { now: score, all: next ?? Math.max(1, score) },
      picture: 'item/star',
    },
    rows: rewards.map(({ row: { AllScore, ItemGroup }, state }, i) => ({
      picture: 'item/wrapped-gift',
      rarity: 1 + Math.min(3, Math.floor(AllScore / 250)),
      name: word('AbysmTeam_6', AllScore),
      text: word(`abysm_score_joke_${(i % 3) + 1}`),
      progress: { now: Math.min(score, AllScore), all: AllScore },
      goods: GetAwardsByDropId(ItemGroup),
      action: {
        text: word(state === ScoreState.Drawn ? 'getted' : 'getten_piece'),
        go: state === ScoreState.Ready ? () => claim(panel, AllScore) : undefined,
      },
    })),
    next: { text: word('abysm_score_more'), go: () => panel.Leave() },
  };
}) {}

registerController('BIZAbysmIntegral', BIZAbysmIntegral);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZAbysmIntegral: BIZAbysmIntegral;
  }
}
