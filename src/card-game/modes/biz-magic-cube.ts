import { withPlace } from '../panels/place.ts';
import type { PlaceRecord } from '../panels/record.ts';
import {
  APP,
  at,
  GoodsCell,
  GoodsRow,
  ImageChange,
  Label,
  madeOf,
  Node,
  plainName,
  registerController,
  Sprite,
  Thing,
  tween,
} from '../toolbox/index.ts';
import { helperCost } from './biz-magic-cube-help.ts';
import {
  type Block,
  blocksOf,
  boxState,
  chosenExtra,
  cubeRecord,
  nextLevel,
  nextStep,
  rewardOf,
} from './cube-record.ts';

const [FRONT, BACK] = [1, 2];
/** Colours of blankets on the front and the back. */
const [DAY, NIGHT] = [0xffffff, 0xddd8ff];

/** One face of the cube: an enemy in its bed, or a plain wall once the level is won. */
class Face extends madeOf({
  wall: ImageChange,
  cloth: at('wall', Sprite),
  who: Node,
  bed: Node,
  blanket: Node,
  badge: Node,
  glow: Node,
  zzz: Node,
  sign: ImageChange,
  clock: Node,
  signText: Label,
}) {
  private readonly place = { x: this.ui.who.x, y: this.ui.who.y };

  Show(block: Block | undefined, side: number): void {
    const { ui } = this;
    const { state, sign = '' } = block ?? {};
    const isWon = state === 'won';
    const isBeaten = isWon || state === 'taken';
    ui.wall.ShowImage(isBeaten ? 1 : 0);
    ui.cloth.color = side === BACK ? NIGHT : DAY;
    const hasSleeper = state === 'taken' || state === 'locked';
    ui.bed.active = ui.blanket.active = block !== undefined && !isWon;
    ui.badge.active = state === 'awake';
    ui.glow.active = isWon;
    const { x, y } = isWon ? ui.wall.node : this.place;
    ui.who.setPosition(x, y);
    ui.zzz.active = hasSleeper;
    ui.sign.node.active = block !== undefined && !isWon;
    ui.sign.ShowImage(state === 'locked' ? 1 : 0);
    ui.clock.active = block?.isTimed ?? false;
    ui.signText.text = sign;
  }
}

/**
 * The cube: blocks with a front and a back. Each side of a block is a level. Fights have no price and no daily limit.
 * When levels open and a new cube comes: `server/card-game/modes/magic-cube.ts`; rewards:
 * `content/card-game/tables/modes/walks.ts`. It opens with all outings: `Outings` in
 * `content/card-game/tables/functions.ts`.
 */
export class BIZMagicCubeWorld extends withPlace({
  name: 'UICube',
  sync: (then) => APP.DATA.MagicCube.GetServerData(then),
  ui: {
    rightBed: Thing,
    leftBed: Thing,
    topBed: Thing,
    helper: Thing,
    big: Thing,
    extra: [Thing],
    turn: Thing,
    face: [Face],
    cube: Node,
    gap: Node,
    fee: Label,
    prize: [GoodsCell],
    tally: Node,
    offer: Node,
    offerText: Label,
    inside: GoodsRow,
    chosen: Node,
    away: Node,
    awayText: Label,
  },
}) {
  /** The side that the player has turned to; undefined to show the side of the next step. */
  private turned: number | undefined;
  private shown = '';

  override OnOpen(): void {
    this.turned = undefined;
    this.shown = '';
  }

  private get side(): number {
    return this.turned ?? nextStep(this)?.side ?? FRONT;
  }

  protected override makeRecord(): PlaceRecord {
    const { side } = this;
    const record = cubeRecord(this, side, () => {
      this.turned = side === FRONT ? BACK : FRONT;
      this.Show();
    });
    const { next } = record;
    if (!next) return record;
    const go = () => {
      this.turned = undefined;
      this.Show();
      next.go();
    };
    return { ...record, next: { ...next, go } };
  }

  protected override UpdateScene({ rows, state }: PlaceRecord): void {
    const { ui, side } = this;
    const isOpen = rows.length > 0;
    const blocks = isOpen ? blocksOf(side) : [];
    for (const [i, face] of ui.face.entries()) face.Show(blocks[i], side);
    const first = blocks[0];
    const prizes = first?.state === 'awake' ? rewardOf(first.level) : [];
    for (const [i, cell] of ui.prize.entries()) {
      cell.node.active = i < prizes.length;
      if (prizes[i]) cell.Show(prizes[i]);
    }
    ui.gap.active = ui.helper.node.active;
    const price = helperCost(nextLevel()?.LevelID ?? 0);
    ui.fee.text = price ? `${price.size}${plainName(price.value)}` : '免费';
    this.showBox(side, isOpen);
    ui.away.active = !isOpen;
    ui.awayText.text = state.text;
    this.turnTo(`${side} ${first?.level.LevelID}`);
  }

  private showBox(side: number, isOpen: boolean): void {
    const { ui } = this;
    const { isReady, isTaken, goods } = boxState(side);
    const hasChoice = ui.extra[0]!.node.active;
    ui.tally.active = isOpen && !isReady;
    ui.offer.active = isOpen && !isTaken;
    ui.offerText.text = hasChoice ? '宝箱加一样，你来挑' : '整面打通，里面都是你的';
    ui.inside.Show(hasChoice ? [] : goods);
    const chosen = ui.extra[chosenExtra(side)];
    ui.chosen.active = hasChoice && chosen !== undefined;
    if (chosen) ui.chosen.x = chosen.node.x;
  }

  /** Animates a turn of the cube if it shows another side or another first block. */
  private turnTo(shown: string): void {
    const { cube } = this.ui;
    if (this.shown && this.shown !== shown) {
      cube.setScale(0.2, 0.92);
      tween(cube).to(0.4, { scaleX: 1, scaleY: 1 }, 'backOut').start();
    }
    this.shown = shown;
  }
}

registerController('BIZMagicCubeWorld', BIZMagicCubeWorld);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZMagicCubeWorld: BIZMagicCubeWorld;
  }
}
