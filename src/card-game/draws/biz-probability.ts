import type { DrawPool } from '../data/draws/draw-pool.ts';
import type { Prize } from '../rules/draws.ts';
import { ExclusiveConfig } from '../tables/goods.ts';
import {
  cardView,
  copies,
  faceOf,
  ImageChange,
  itemPath,
  Label,
  put,
  registerController,
  rows,
  Sprite,
  withView,
  word,
} from '../toolbox/index.ts';
import { guaranteeText } from './guarantee.ts';

/** "2.5%", with at most two decimals. */
const percent = (value: number): string => `${Number(value.toFixed(2))}%`;

const pictureOf = ({ id }: Prize): string => (ExclusiveConfig.Get(id) ? itemPath(id) : faceOf(id));

/**
 * The faces of a rarity, as the view lays them out: faces in a line, height of a row with one line, height of each
 * further line.
 */
const LINE = { faces: 7, first: 150, more: 76 };

/**
 * The chances of a pool: for each rarity, its probability and all of its prizes. The server draws by the same numbers:
 * `content/card-game/tables/draws.ts`.
 */
class Odds extends withView({
  name: 'UIProbabilityShow',
  load: cardView('draws/UIProbabilityShow'),
  layer: 3,
  isFull: true,
  back: ['content/shelf/btnBack'],
  ui: {
    title: Label,
    desc: Label,
    law: Label,
    ranks: rows({
      tile: ImageChange,
      percent: Label,
      name: Label,
      wished: Label,
      faces: copies({ face: Sprite }),
    }),
  },
}) {
  private pool: DrawPool | undefined;

  override OnOpen(pool?: DrawPool): void {
    this.pool = pool ?? this.pool;
  }

  override OnRefresh(): void {
    const { ui, pool } = this;
    if (!pool) return;
    const family = pool.isOfCards ? 'other_card_probability_' : 'other_core_probability_';
    ui.title.text = pool.row.name;
    ui.desc.text = pool.isOfCards
      ? word(`probability_show_desc_${pool.kind}`)
      : word('probability_core_desc');
    ui.law.text = word('probability_law', guaranteeText(pool));
    ui.ranks.show(pool.odds, (row, odds) => {
      const { kind, prizes, wishes, wishPercent } = odds;
      row.node.height = LINE.first + (Math.ceil(prizes.length / LINE.faces) - 1) * LINE.more;
      row.tile.ShowImage(Math.max(0, Math.min(2, prizes[0]!.rarity - 2)));
      row.percent.text = percent(odds.percent);
      row.name.text = word(`${family}${kind}`, prizes.length);
      const isSplit = wishes.length < prizes.length;
      const wished = isSplit
        ? word('hope_wish_card_probability', percent(wishPercent))
        : word('hope_wish_all');
      row.wished.text = wishes.length ? wished : '';
      row.faces.show([...wishes, ...prizes.filter((prize) => !wishes.includes(prize))], ({ face }, prize) =>
        put(face, pictureOf(prize)),
      );
    });
  }
}
class BIZProbabilityShow extends Odds {}
/** The chances of a limited-time pool, shown over the pool's page instead of in its place. */
class BIZProbabilityShowAdditive extends Odds {}
class BIZProbability_Core extends Odds {}
registerController('BIZProbabilityShow', BIZProbabilityShow);
registerController('BIZProbabilityShowAdditive', BIZProbabilityShowAdditive);
registerController('BIZProbability_Core', BIZProbability_Core);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZProbabilityShow: BIZProbabilityShow;
    BIZProbabilityShowAdditive: BIZProbabilityShowAdditive;
    BIZProbability_Core: BIZProbability_Core;
  }
}
