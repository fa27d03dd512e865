import { type DrawPool, findDrawPool } from '../data/draws/draw-pool.ts';
import type { PageHost } from '../panels/page-host.ts';
import type { Prize } from '../rules/draws.ts';
import { DrawCardType, DrawType } from '../tables/enums/cards.ts';
import { ExclusiveConfig } from '../tables/goods.ts';
import {
  APP,
  at,
  Button,
  cardPicture,
  cardView,
  copies,
  EventType,
  eachSecond,
  GetRarityText,
  ImageChange,
  keptBy,
  Label,
  Node,
  onClick,
  Pictures,
  PriceButton,
  RoundFace,
  ShowHowToPlay,
  Sprite,
  Toggle,
  withView,
  word,
} from '../toolbox/index.ts';
import { drawAndShow } from './drawing.ts';
import { DrawnCard } from './drawn-card.ts';
import { promiseText } from './guarantee.ts';

type PoolPlace = readonly [type: DrawType, kind: number, id: number];

/** A page of the draw screen. */
interface PoolPageRecord {
  /** The page's open pools. The player switches between them. */
  pools(): PoolPlace[];
  /** A short joke below the cards. */
  line: string;
  /** The screen where the player chooses prizes that come more often. */
  chooser: 'BIZSelectWishCard' | 'BIZSelectShiningWishCard' | 'BIZSelectActWishCard' | 'BIZSelectWishCore';
  /** Key of the help text. */
  help?: string;
  /** How many of the best prizes are listed last, so that pages show different ones. */
  bestLast?: number;
  /** The reason why the player can't draw yet, or null. */
  whyClosed?(): string | null;
  /** For race pools, which change each day: texts for today and tomorrow, and the choice of another race. */
  race?: { today(): string; next(): string; change(done: () => void): void };
  /** Whether stamps can be exchanged for its tickets. */
  forStamps?: boolean;
}

/** A page with one or several pools of the same kind. */
class PoolPage extends withView({
  name: 'UIDrawPool',
  load: cardView('draws/UIDrawPool'),
  layer: 1,
  ui: {
    title: Label,
    btnOdds: Button,
    btnStamps: Button,
    btnFestival: Button,
    festivalDot: Node,
    chips: copies({ look: at('', ImageChange), chipText: Label, dot: Node }),
    light: Sprite,
    card: [DrawnCard],
    line: Label,
    Race: Node,
    raceToday: Label,
    raceNext: Label,
    btnRace: Button,
    Wish: Node,
    wishText: Label,
    wishes: copies({ face: at('', RoundFace) }),
    btnWish: Button,
    wishDot: Node,
    Resolve: Node,
    resolve: Toggle,
    resolveText: at('content/strips/Resolve/resolve/label', Label),
    promiseText: Label,
    btnOne: PriceButton,
    btnTen: PriceButton,
  },
}) {
  private host: PageHost | null = null;
  private own: { pool?: PoolPlace } = {};
  private shownId = 0;

  constructor(private readonly record: PoolPageRecord) {
    super();
  }

  /** Called by the host's question mark. */
  get onClickTips(): (() => void) | null {
    const { help } = this.record;
    return help ? () => ShowHowToPlay(word(help)) : null;
  }

  override OnOpen(host?: PageHost): void {
    const { ui } = this;
    this.host = host ?? this.host;
    if (this.host) this.own = keptBy(this.host, this.Name, this.own);
    onClick(ui.btnOdds, () => {
      const { pool } = this;
      if (!pool) return;
      if (!pool.isOfCards) APP.BIZ.Active('BIZProbability_Core', pool);
      else if (pool.kind === DrawCardType.ActPool) APP.BIZ.Additive('BIZProbabilityShowAdditive', pool);
      else APP.BIZ.Active('BIZProbabilityShow', pool);
    });
    onClick(ui.btnStamps, () => APP.BIZ.Active('BIZChangeTicket'));
    onClick(ui.btnFestival, () => APP.BIZ.Active('BIZNewDrawActivity'));
    onClick(ui.btnRace, () => this.record.race?.change(() => this.Refresh()));
    onClick(ui.btnWish, () => {
      if (!this.pool) return;
      ui.wishDot.active = false;
      APP.BIZ.Additive(this.record.chooser, this.pool, () => this.Refresh());
    });
    onClick(ui.resolve, () => {
      if (!this.pool) return;
      const key = resolveKey(this.pool);
      if (ui.resolve.isChecked) APP.PlayerPrefsManager.SetInt(key, 1);
      else APP.PlayerPrefsManager.DeleteKey(key);
    });
    this.Listen(EventType.OnCardPoolDataChange, () => this.Refresh());
    eachSecond(ui.raceToday, () => {
      ui.raceToday.text = this.record.race?.today() ?? '';
      // Midnight has changed the race
      if (this.shownId && this.pool?.id !== this.shownId) this.Refresh();
    });
  }

  private get place(): PoolPlace | undefined {
    const pools = this.record.pools();
    return pools.find((each) => String(each) === String(this.own.pool)) ?? pools[0];
  }

  private get pool(): DrawPool | undefined {
    return findDrawPool(...(this.place ?? NONE));
  }

  override OnRefresh(): void {
    const { ui, record, pool } = this;
    if (!pool) return;
    this.shownId = pool.id;
    const { whyClosed, race, line, forStamps = false } = record;
    const { row, isOfCards, wishes, wishRule } = pool;
    const { DrawFestivals, CardDraws } = APP.DATA;
    const reason = whyClosed?.() ?? null;
    ui.title.text = row.name;
    CardDraws.SetActPoolRedot(pool.type, pool.id);
    this.host?.RefreshAssest([...row.CostItemID].reverse());
    this.showChips();
    this.showPrizes(pool);
    if (race) Pictures.GetRacePoolBG(pool.id, ui.light);
    else cardPicture('draw/halo3', ui.light);
    const canWish = pool.canWishesCount;
    const vain = canWish && pool.areWishesVain ? word('wish_all') : null;
    ui.line.text = reason ?? endText(pool) ?? vain ?? line;
    ui.promiseText.text = promiseText(pool);
    ui.btnStamps.node.active = forStamps;
    const festival = DrawFestivals.NeedShowNewDrawActivity(pool.type, pool.kind);
    ui.btnFestival.node.active = festival !== undefined && !forStamps;
    ui.festivalDot.active = festival !== undefined && DrawFestivals.isReady(festival.ActivityID);
    ui.Race.active = race !== undefined;
    ui.raceNext.text = race?.next() ?? '';
    ui.Wish.active = wishRule.all > 0;
    ui.wishDot.active = canWish && pool.hasNewCandidates;
    const noWishes = isOfCards ? 'wish_none' : 'wish_no_core';
    ui.wishText.text = word(!canWish ? 'wish_elsewhere' : wishes.length ? 'wish_title' : noWishes);
    ui.wishes.show(canWish ? wishes : [], ({ face }, id) => face.Show(ownerOf(id)));
    ui.Resolve.active = !isOfCards;
    const resolves = !isOfCards && APP.PlayerPrefsManager.HasKey(resolveKey(pool));
    ui.resolve.isChecked = resolves;
    ui.resolveText.text = word('drawCore_49', GetRarityText(row.Autoresolutonrarity ?? 1));
    for (const [button, count] of [
      [ui.btnOne, 1],
      [ui.btnTen, 10],
    ] as const) {
      const price = { value: row.CostItemID[0]!, size: row.CostItemNum[0]! * count };
      const go = reason ? undefined : () => drawAndShow(pool, count, ui.resolve.isChecked);
      const tone = count === 10 ? 'gold' : 'blue';
      button.Show({ text: word(isOfCards ? 'draw_once' : 'draw_core_once', count), price, tone, go });
    }
  }

  private showChips(): void {
    const pools = this.record.pools().flatMap((place) => findDrawPool(...place) ?? []);
    this.ui.chips.node.active = pools.length > 1;
    this.ui.chips.show(pools, ({ node, look, chipText, dot }, { row, type, kind, id }) => {
      chipText.text = row.name;
      dot.active = APP.DATA.CardDraws.ActPoolNeedShowRedot(type, id);
      look.ShowImage(Number(String([type, kind, id]) === String(this.place)));
      onClick(node, () => {
        this.own.pool = [type, kind, id];
        this.Refresh();
      });
    });
  }

  /** Shows the prizes that the player wishes for, then the best others. */
  private showPrizes({ prizes, wishes, isOfCards }: DrawPool): void {
    const rank = ({ id, isRare, rarity }: Prize) =>
      10 * Number(wishes.includes(id)) + rarity + Number(isRare);
    const sorted = [...prizes].sort((a, b) => rank(b) - rank(a)).map(({ id }) => id);
    const first = wishes.length ? 0 : (this.record.bestLast ?? 0);
    const best = [...sorted.slice(first), ...sorted.slice(0, first)];
    for (const [i, card] of this.ui.card.entries()) {
      const open = isOfCards
        ? () => APP.BIZ.Active('BIZGirlDetailInfo', i, best, true)
        : () => APP.BIZ.Active('BIZExclusive', null, 3, [...best.slice(i), ...best.slice(0, i)]);
      card.Show({ id: best[i]!, isNew: false }, open);
    }
  }
}

/** A pool whose run lasts longer doesn't show its end. Milliseconds. */
const LONGEST_COUNTDOWN = 60 * 86_400_000;

/** When the run of a pool ends and the next one begins, with the same prizes. Null if that is far away. */
function endText({ type, id }: DrawPool): string | null {
  const { CardDraws } = APP.DATA;
  const run = CardDraws.seasonPools(type).find(({ ID }) => ID === id);
  if (!run) return null;
  const [year = 0, month = 0, day = 1, hour = 0] = CardDraws.GetOverTime(run);
  const left = new Date(year, month, day, hour).getTime() - APP.TIME.Now() * 1000;
  return left < LONGEST_COUNTDOWN ? word('act_draw_card_over_time', month + 1, day, hour) : null;
}

const NONE: PoolPlace = [DrawType.card, 0, 0];
/** Preference: decompose plain cores of this pool automatically. */
const resolveKey = ({ kind, id }: DrawPool): string =>
  kind === DrawCardType.ActPool ? `AUTORESOLVEACT${id}` : `AUTORESOLVE${kind === 1 ? 'COMMON' : 'SHINE'}`;

const ownerOf = (id: number): number => ExclusiveConfig.Get(id)?.CharactorID ?? id;

/**
 * Makes the class of a page with draw pools:
 *
 *     registerController('BIZDrawCard_3', poolPage({
 *       pools: () => [[DrawType.card, DrawCardType.Normal, 1]],
 *       line: '铃一响，谁先睁眼就是谁',
 *       chooser: 'BIZSelectWishCard',
 *     }));
 */
export function poolPage(record: PoolPageRecord): new () => PoolPage {
  return class extends PoolPage {
    constructor() {
      super(record);
    }
  };
}
