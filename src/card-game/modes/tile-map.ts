import type { TileRun } from '../data/modes/tile-run.ts';
import { withTeam } from '../panels/with-team.ts';
import { leaderOf } from '../rules/enemy.ts';
import { DONE, gatesOf, isBarrier, type TileRow } from '../rules/tiles.ts';
import { TileMainType as Tile } from '../tables/enums/modes.ts';
import {
  APP,
  at,
  Button,
  cardView,
  copies,
  faceOf,
  GetAwardsByDropId,
  GetEnemyNameById,
  type Goods,
  GoodsRow,
  ItemIDEnum,
  ifShown,
  Label,
  NOT_LOADED,
  Node,
  onClick,
  ProgressBar,
  Purse,
  put,
  RoundFace,
  Sprite,
  shortCount,
  toast,
  withView,
} from '../toolbox/index.ts';
import { TileBoard } from './tile-board.ts';

type Then = () => void;

/** A mode whose maps are walked tile by tile: its texts, and the requests for each kind of tile. */
interface TileMapRecord {
  title: string;
  /** Folder of the land's pictures. */
  land: 'outing' | 'trial' | 'maze';
  run(): TileRun;
  /** All maps in their order. `closed` is the reason why a map can't be entered. */
  maps(): { id: number; closed?: string; isPassed: boolean }[];
  /** Loads what doesn't belong to a single map. */
  sync(then: Then): void;
  enter(map: number, then: Then): void;
  fight(tile: number, then: Then): void;
  /** What the tiles "HP" (a place to rest) and "Department" (a change of the team) do. */
  rest(tile: number, then: Then): void;
  change?(tile: number, then: Then): void;
  end(map: number, tile: number, then: Then): void;
  reset?(map: number, then: Then): void;
  /** A short line about the player's progress. */
  line(): string;
  team(): { card: number; life?: number }[];
  /** A second button. */
  more?: { readonly text: string; go(): void; hasNews(): boolean };
  /** Goods in a box besides its own reward. */
  extraGoods?(box: TileRow): readonly Goods[];
  /** Goods that a map can give, shown until the player has entered it. */
  drops?(map: number): readonly Goods[];
}

interface TileText {
  picture: string;
  name: string;
  text: string;
  goods: readonly Goods[];
  /** Text of the large button. */
  button: string;
}

/** `isPassed`: the player has been at the end of the map, which gives its reward once. */
function textOf(
  { TileMainType, TileMinType, EffectParam, RewardDrop }: TileRow,
  isPassed: boolean,
): TileText | null {
  const goods = RewardDrop ? GetAwardsByDropId(RewardDrop) : [];
  switch (TileMainType) {
    case Tile.Enemy: {
      const [battle = 0] = EffectParam;
      const leader = leaderOf(battle);
      const power = APP.Helper.CEHelper.GetBattleCE(battle);
      const name = GetEnemyNameById(leader);
      const text = `战力${shortCount(power)}，你们${shortCount(APP.DATA.Team.GetCE())}。它不肯让路`;
      return { picture: faceOf(leader), name, text, goods, button: '开打' };
    }
    case Tile.Reward: {
      const isLarge = TileMinType > 1;
      const name = isLarge ? '大箱子' : '小箱子';
      const text = isLarge ? '小箱子都开了，它才肯开' : '打呼噜的箱子，轻轻开';
      return { picture: isLarge ? 'map/box3' : 'map/box1', name, text, goods, button: '开箱' };
    }
    case Tile.HP:
      return {
        picture: 'item/hot-beverage',
        name: '热茶摊',
        text: '喝一杯，大家又能撑一会儿',
        goods,
        button: '喝茶',
      };
    case Tile.Organ:
      return { picture: 'item/gear', name: '老机关', text: '按一下，远处有门动了', goods, button: '按下去' };
    case Tile.Disappear:
      return { picture: 'item/bed', name: '挡路的床', text: '推不动。找找附近的机关', goods, button: '' };
    case Tile.Department:
      return { picture: 'item/bell', name: '换班铃', text: '按主队现在的站位换人', goods, button: '换班' };
    case Tile.Tips:
      return {
        picture: 'item/newspaper',
        name: '旧报纸',
        text: '昨天的天气，今天看也行',
        goods,
        button: '看一眼',
      };
    case Tile.Destination:
      return {
        picture: 'item/tent',
        name: '终点',
        text: isPassed ? '礼物上回领过了，这回只管躺' : '到了就能躺下，还有礼物',
        goods: isPassed ? [] : goods,
        button: '到终点',
      };
    default:
      return null;
  }
}

/** The most goods that fit in a row. */
const MOST_GOODS = 6;

/** Shown when no tile is left that the team could reach or win: the map must start again. */
const TEAM_ASLEEP: TileText = {
  picture: 'icon/zzz',
  name: '全队睡着了',
  text: '从头再走一遍，路上有热茶',
  goods: [],
  button: '从头走',
};

/**
 * The screen of all modes with tile maps. A tap walks to a tile; the large button does what is next. Maps can be
 * started again for free, except for trials. Opened boxes stay open: `server/card-game/modes/tiles.ts`.
 */
class TileMap extends withView({
  name: 'UICardTiles',
  load: cardView('modes/UICardTiles'),
  layer: 2,
  isFull: true,
  back: ['content/shelf/btnBack'],
  ui: {
    purse: Purse,
    title: Label,
    line: Label,
    btnLeft: Button,
    btnRight: Button,
    island: TileBoard,
    members: copies({ face: at('face', RoundFace), life: ProgressBar }),
    next: Node,
    picture: Sprite,
    name: at('content/next/words/name', Label),
    text: at('content/next/words/text', Label),
    loot: Node,
    about: Label,
    goods: GoodsRow,
    boxes: at('content/next/boxes/text', Label),
    btnReset: Button,
    btnNext: Button,
    nextLabel: at('content/shelf/btnNext/label', Label),
    btnMore: Button,
    moreLabel: at('content/shelf/btnMore/label', Label),
    moreDot: Node,
  },
}) {
  /** The shown map, which may be closed. */
  private map = 0;
  /** The map whose progress was loaded last. */
  private loaded = 0;
  /** Whether the player's progress is still on its way. */
  private isLoading = true;
  private chosen = 0;
  /** While the card walks, taps are ignored: it would arrive somewhere else, or open a box twice. */
  private isWalking = false;

  constructor(private readonly mode: TileMapRecord) {
    super();
  }

  override OnOpen(): void {
    const { ui, mode } = this;
    this.map = 0;
    this.chosen = 0;
    this.isLoading = true;
    this.isWalking = false;
    ui.purse.Show([ItemIDEnum.Coin, ItemIDEnum.Gem, ItemIDEnum.Stamina]);
    ui.title.text = mode.title;
    this.bind(ui.btnLeft, () => this.turn(-1));
    this.bind(ui.btnRight, () => this.turn(1));
    this.bind(ui.btnNext, () => this.doNext());
    onClick(ui.btnMore, () => mode.more?.go());
    ui.btnMore.node.active = mode.more !== undefined;
  }

  private bind(button: Button, act: Then): void {
    onClick(button, () => this.isWalking || act());
  }

  private reset(): void {
    this.mode.reset?.(
      this.map,
      ifShown(() => this.enter(this.map)),
    );
  }

  /** Loads the player's progress again, also after a lost connection and when a run has ended. */
  override OnRefresh(): void {
    // A new run has begun
    if (!this.mode.run().selectMapID) this.map = 0;
    this.load();
  }

  private load(): void {
    this.Show();
    this.mode.sync(ifShown(() => this.enter(this.map || this.nextMap())));
  }

  /** The first map that isn't passed, even if it opens on another day; 0 if all maps are closed. */
  private nextMap(): number {
    const maps = this.mode.maps();
    const open = maps.find(({ closed }) => !closed);
    const next = open && (maps.find(({ isPassed }) => !isPassed) ?? open);
    return this.mode.run().selectMapID || next?.id || 0;
  }

  private enter(map: number): void {
    this.map = map;
    const canEnter = map > 0 && !this.shown?.closed;
    this.isLoading = canEnter && map !== this.loaded;
    this.Show();
    if (!canEnter) return;
    this.mode.enter(
      map,
      ifShown(() => {
        this.loaded = map;
        this.isLoading = false;
        this.Show();
      }),
    );
  }

  /** Whether the player can act on the shown map: it is open, and its progress has arrived. */
  private get isHere(): boolean {
    const { map, loaded, shown } = this;
    return map > 0 && map === loaded && map === this.mode.run().selectMapID && !shown?.closed;
  }

  private get shown() {
    return this.mode.maps().find(({ id }) => id === this.map);
  }

  private turn(step: number): void {
    const maps = this.mode.maps();
    const next = maps[maps.findIndex(({ id }) => id === this.map) + step];
    if (!next) return;
    this.chosen = 0;
    this.loaded = 0;
    this.enter(next.id);
  }

  // --- The map

  private get paths(): Map<number, number[]> {
    return this.isHere ? this.mode.run().paths() : new Map();
  }

  /** The tile that the player has tapped, else the next one to visit. */
  private get target(): TileRow | undefined {
    const run = this.mode.run();
    if (!this.paths.size) return undefined;
    const chosen = run.tilesOf(this.map).find(({ UniqueID }) => UniqueID === this.chosen);
    return chosen && isOpen(chosen, run.GetTileState(this.chosen)) ? chosen : run.nextTile();
  }

  Show(): void {
    const { ui, mode, shown, isHere, isLoading } = this;
    const maps = mode.maps();
    const run = mode.run();
    const place = maps.findIndex(({ id }) => id === this.map);
    ui.btnLeft.node.active = place > 0;
    ui.btnRight.node.active = place >= 0 && place < maps.length - 1;
    ui.line.text = shown?.closed ?? mode.line();
    ui.moreLabel.text = mode.more?.text ?? '';
    ui.moreDot.active = mode.more?.hasNews() ?? false;
    this.showTiles();
    ui.members.show(mode.team(), ({ face, life }, { card, life: left }) => {
      face.Show(card, left === 0);
      life.node.active = left !== undefined;
      life.progress = left ?? 1;
    });
    ui.btnReset.node.active = isHere && mode.reset !== undefined;
    // Bound again, so that the second half of a double tap doesn't start the map a second time
    this.bind(ui.btnReset, () => this.reset());
    const opened = isHere ? run.GetOpenSmallBoxCount(this.map) : 0;
    ui.boxes.node.parent!.active = !isLoading;
    ui.boxes.text = `箱子 ${opened}/${run.GetSmallBoxAllCount(this.map)}`;
    const { target } = this;
    const isOver = !this.chosen && maps.every(({ isPassed }) => isPassed) && run.GetAllReward(this.map);
    const shownTile = !isHere || isOver ? null : target ? textOf(target, !!shown?.isPassed) : TEAM_ASLEEP;
    put(ui.picture, shownTile?.picture ?? 'icon/zzz');
    const nobody = isLoading ? NOT_LOADED : '这里还没人醒';
    ui.name.text = shownTile?.name ?? (place < 0 ? '' : `第${place + 1}张图`);
    ui.text.text = shownTile?.text ?? shown?.closed ?? (isOver ? '每张图都走到头了，想再逛就点路牌' : nobody);
    const extra = (target?.TileMainType === Tile.Reward && mode.extraGoods?.(target)) || [];
    const own = [...(shownTile?.goods ?? []), ...extra];
    const isEmpty = isOver || (isHere && run.GetAllReward(this.map));
    const drops = own.length || isEmpty ? [] : (mode.drops?.(this.map) ?? []);
    ui.goods.Show([...own, ...drops].slice(0, MOST_GOODS));
    ui.about.node.active = drops.length > 0;
    ui.loot.active = own.length + drops.length > 0;
    ui.btnNext.node.active = shownTile !== null;
    ui.nextLabel.text = target && !run.hasAction(target) ? '接着走' : (shownTile?.button ?? '');
  }

  private showTiles(): void {
    const { ui, mode, paths, target, isHere, shown } = this;
    const run = mode.run();
    const all = run.tilesOf(this.map);
    ui.island.Show({
      land: mode.land,
      stops: all.map((tile) => {
        const state = isHere ? run.GetTileState(tile.UniqueID) : tile.InitState;
        const isBox = tile.TileMainType === Tile.Reward;
        const shownTile = isOpen(tile, state) || isBox ? textOf(tile, !!shown?.isPassed) : null;
        return {
          tile,
          picture: shownTile ? shownTile.picture + (isBox && state === DONE ? '-open' : '') : '',
          isNear: paths.has(tile.UniqueID),
          isDone: state === DONE && tile.TileMainType === Tile.Enemy,
          go: () => this.tap(tile),
        };
      }),
      walker: mode.team()[0]?.card ?? APP.DATA.Player.defaulthome,
      here: all.find(({ UniqueID }) => isHere && UniqueID === run.GetStartTileID()),
      target,
    });
  }

  // --- Actions

  private tap(tile: TileRow): void {
    if (this.isWalking) return;
    const state = this.mode.run().GetTileState(tile.UniqueID);
    if (!this.paths.has(tile.UniqueID)) {
      toast(this.shown?.closed ?? '路还没通');
      return;
    }
    this.chosen = tile.UniqueID;
    if (isOpen(tile, state)) this.Show();
    else this.walkTo(tile, () => this.Show());
  }

  private doNext(): void {
    const { target, mode } = this;
    if (!target) this.reset();
    else if (mode.run().hasAction(target)) this.walkTo(target, () => this.act(target, mode));
    else {
      // The tile has nothing to do
      this.chosen = 0;
      this.Show();
    }
  }

  private act({ UniqueID: id, TileMainType }: TileRow, mode: TileMapRecord): void {
    const run = mode.run();
    const { map, chosen } = this;
    // The player may have chosen another tile or map since the request
    const show = ifShown(() => {
      if (map === this.map && chosen === this.chosen) this.chosen = 0;
      this.Show();
    });
    switch (TileMainType) {
      case Tile.Enemy:
        withTeam(() => mode.fight(id, show));
        break;
      case Tile.Reward:
        run.CharacterGetReward(id, show);
        break;
      case Tile.HP:
        mode.rest(id, show);
        break;
      case Tile.Department:
        mode.change?.(id, show);
        break;
      case Tile.Organ:
        run.SwitchTimeMachine([id, ...gatesOf(run.tilesOf(map))], show);
        break;
      case Tile.Tips:
        run.TimeTopPlot(id, () => {
          run.finish(map, id);
          toast('报上说：今天宜睡觉');
          show();
        });
        break;
      case Tile.Destination:
        mode.end(
          map,
          id,
          ifShown(() => {
            if (map === this.map) Object.assign(this, { map: 0, chosen: 0 });
            this.load();
          }),
        );
    }
  }

  /** Walks towards a tile, and stops before a barrier. */
  private walkTo({ UniqueID }: TileRow, then: Then): void {
    const run = this.mode.run();
    const all = run.tilesOf(this.map);
    const steps = (this.paths.get(UniqueID) ?? []).map((id) => all.find((tile) => tile.UniqueID === id)!);
    const last = steps.at(-1);
    if (last && isBarrier(last) && run.GetTileState(last.UniqueID) !== DONE) steps.pop();
    const goal = steps.at(-1);
    if (!goal) {
      then();
      return;
    }
    this.isWalking = true;
    const stop = () => {
      this.isWalking = false;
    };
    const arrive = () => {
      stop();
      then();
    };
    run.CharacterMove(
      goal.UniqueID,
      ifShown(() => this.ui.island.walk(steps, arrive)),
      stop,
    );
  }
}

/** Whether the tile still has something for the player. */
function isOpen({ TileMainType }: TileRow, state: number): boolean {
  return TileMainType !== Tile.Decorate && state !== DONE;
}

/**
 * Makes the base class of a mode with tile maps. Its data (`run`) knows the tiles and the player's way:
 *
 *     registerController('BIZGirlTrial', class extends withTiles({
 *       title: '起床试炼',
 *       land: 'trial',
 *       run: () => APP.DATA.GirlTrial,
 *       fight: (tile, then) => APP.DATA.GirlTrial.ChallengeStage(tile, team(), then),
 *       …
 *     }) {});
 */
export function withTiles(mode: TileMapRecord): new () => TileMap {
  return class extends TileMap {
    constructor() {
      super(mode);
    }
  };
}
