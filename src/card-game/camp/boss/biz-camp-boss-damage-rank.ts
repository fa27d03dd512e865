/*
 * Fills a pop-up with the camp's top damage dealers and the goods for the best places. Opening it
 * takes a boss id and a ranking: the ranking supplies the player rows in the order given, with no
 * sorting here, while the boss id leads through the config row to the goods. Two screens with
 * separate names share this one base class.
 */
import type { BossRanking } from '../../data/camp/camp-boss.ts';
import { REWARDED_RANKS } from '../../rules/camp.ts';
import { CampsiteWantedConfig } from '../../tables/camp.ts';
import {
  at,
  cardView,
  copies,
  GetAwardsByDropId,
  GetEnemyHeadIcon,
  GoodsRow,
  ImageChange,
  Label,
  Node,
  onClick,
  RoundFace,
  registerController,
  Sprite,
  shortCount,
  withPopUp,
} from '../../toolbox/index.ts';

/**
 * Damage ranking of the camp's members, with the cards that each has used. Reward of the first places: `RankReward` in
 * `content/card-game/tables/camp.ts`.
 */
class DamageRank extends withPopUp({
  name: 'UICampBossDamageRank',
  load: cardView('camp/UICampBossDamageRank'),
  layer: 3,
  ui: {
    playerGroup: copies({
      medal: ImageChange,
      number: Label,
      head: Node,
      face: at('head/face', Sprite),
      name: Label,
      damage: Label,
      team: copies({ face: at('', RoundFace) }),
    }),
    noRankInfo: Node,
    rewardGroup: GoodsRow,
  },
}) {
  override OnOpen({ bossid, rank }: BossRanking): void {
    const { ui } = this;
    const places = rank.slice(0, REWARDED_RANKS);
    ui.noRankInfo.active = !places.length;
    ui.playerGroup.show(places, (row, { uid, head_id, name, score, ext }, i) => {
      row.medal.ShowImage(i);
      row.number.text = '';
      GetEnemyHeadIcon(head_id, row.face);
      onClick(row.head, () => this.Additive('BIZPlayerInfo', uid));
      row.name.text = name;
      row.damage.text = shortCount(score);
      // `ext` holds card ids joined by bars: '12||30' becomes 12 and 30. Dropping the empty parts
      // matters, since `Number('')` is 0 and an empty `ext` would otherwise show a card 0.
      row.team.show(ext.split('|').filter(Boolean).map(Number), ({ face }, card) => face.Show(card));
    });
    // A boss without a config row, or a row without `RankReward`, yields drop id 0 instead of
    // throwing.
    const { RankReward = 0 } = CampsiteWantedConfig.Get(bossid) ?? {};
    ui.rewardGroup.Show(GetAwardsByDropId(RankReward));
  }
}

class BIZCampBossDamageRank extends DamageRank {}
/** The ranking of the previous boss, shown until the next one comes. */
class BIZCampBossDamageRankClose extends DamageRank {}

registerController('BIZCampBossDamageRank', BIZCampBossDamageRank);
registerController('BIZCampBossDamageRankClose', BIZCampBossDamageRankClose);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZCampBossDamageRank: BIZCampBossDamageRank;
    BIZCampBossDamageRankClose: BIZCampBossDamageRankClose;
  }
}
