/*
 * Plays a short timed scene in which one figure leaps, hits another and takes its block. OnOpen
 * fills in the texts, puts both figures in position and waits for their spines; play then
 * schedules jump, strike, land and the closing from one common start. The steps share the winner
 * and loser nodes and the start point, and each one continues from the pose in which the step
 * before left them, so their times must stay in ascending order.
 */
import type { ArenaTeamInfo } from '../data/index.ts';
import {
  APP,
  audioManager,
  GetRoleSpine,
  inTime,
  Label,
  Node,
  registerController,
  resourceManager,
  Skeleton,
  textOf,
  tween,
  withView,
} from '../ui/index.ts';

const UNRANKED = 10825; // 暂无排名
const PLACE = 10826; // 第{0}名

// Seconds
const JUMP = 0.3;
/**
 * Also sets tween lengths: the leap lasts HIT - JUMP = 0.4 s and the winner's way down LAND - HIT
 * = 0.3 s.
 */
const HIT = 0.7;
const LAND = 1;
const END = 2.2;

// Where feet stand: on both blocks, and on the ground
const OLD = { x: -195, y: -302 };
const NEW = { x: 131, y: -98 };
const GROUND = -436;
/** Where the winner hits his opponent. */
const CLASH = { x: -75, y: -38 };
const THROWN = { x: 185, y: 42 };

const SMALL = 0.78;
const LARGE = 1.08;
const BEATEN = 0.6;
/** Height of a figure at scale 1. */
const HEAD = 415;

const nameOf = (place: number) => (place ? textOf(PLACE, place) : textOf(UNRANKED));

/**
 * Shows how the player has won a better place in the arena: he leaps onto it, and the opponent falls onto the old one.
 * A player without a place starts from the ground. It closes by itself, or at a tap.
 */
class BIZArenaClimb extends withView({
  name: 'UIArenaClimb',
  load: () => resourceManager.resArena.loadUIArenaClimb(),
  layer: 2,
  back: ['mask'],
  ui: {
    light: Skeleton,
    oldStep: Node,
    oldNumber: Label,
    newNumber: Label,
    trail: Node,
    loser: Node,
    dizzy: Node,
    hit: Node,
    winner: Node,
    sparks: Node,
    confetti: Skeleton,
    oldPlace: Label,
    arrow: Node,
    newPlace: Label,
  },
}) {
  /**
   * Where the winner sets off and the loser ends up. OnOpen sets it; strike and land read it
   * later.
   */
  private start = OLD;

  /** `loser` is the beaten opponent, if he is known. Place 0: the player had none. */
  override OnOpen(from: number, to: number, loser?: Partial<ArenaTeamInfo> | null): void {
    const { ui } = this;
    const { PetData } = APP.DATA;
    // From place 0 only the height changes: the figure starts at x -195, y -436 instead of y -302.
    this.start = from ? OLD : { ...OLD, y: GROUND };
    ui.oldStep.active = from > 0;
    ui.oldNumber.text = String(from);
    ui.newNumber.text = String(to);
    ui.oldPlace.text = nameOf(from);
    ui.newPlace.text = nameOf(to);
    stand(ui.winner, this.start, SMALL);
    stand(ui.loser, NEW, SMALL);
    // Mirrors the loser until strike turns him back. It has to follow stand, which sets the scale
    // of both axes.
    ui.loser.scaleX = -SMALL;
    const figures = [
      GetRoleSpine(ui.winner, PetData.GetRoleCurSkinId(), PetData.GetCharacter()?.wpSkinId),
      GetRoleSpine(ui.loser, loser?.skinId, loser?.weaponSkin),
    ];
    // A tap may have closed the view during the wait, so nothing is scheduled unless it is still
    // open.
    inTime(() => Promise.all(figures)).then(() => ui.isOpen && this.play());
  }

  private play(): void {
    const { ui } = this;
    ui.scheduleOnce(() => this.jump(), JUMP);
    ui.scheduleOnce(() => this.strike(), HIT);
    ui.scheduleOnce(() => this.land(), LAND);
    ui.scheduleOnce(() => this.Leave(), END);
  }

  private jump(): void {
    const { winner, trail } = this.ui;
    const seconds = HIT - JUMP;
    audioManager.playEffect('sound_change');
    // x runs evenly while y slows down in a second tween, which bends the path into an arc. The
    // two tweens run at the same time, so they must not share a property.
    tween(winner).to(seconds, { x: CLASH.x, scaleX: 0.84, angle: -12 }).start();
    tween(winner).to(seconds, { y: CLASH.y, scaleY: 0.84 }, 'quadOut').start();
    tween(trail).delay(0.1).to(0.2, { opacity: 255 }).delay(0.2).to(0.3, { opacity: 0 }).start();
  }

  private strike(): void {
    const { winner, loser, hit, light } = this.ui;
    const [rise, fall] = [0.1, LAND - HIT];
    audioManager.playEffect('enemyDown');
    hit.setScale(0.5);
    hit.opacity = 255;
    tween(hit)
      .to(0.08, { scaleX: 1.15, scaleY: 1.15 }, 'quadOut')
      .delay(0.04)
      .to(0.1, { opacity: 0 })
      .start();
    tween(light.node).to(0.08, { opacity: 200 }).start();
    loser.scaleX = SMALL;
    // The loser needs 0.1 s up and 0.3 s down, so he touches down 0.1 s after land has begun. His
    // y has its own tween, delayed by the rise, because it speeds up while x and the turn run
    // evenly.
    tween(loser)
      .to(rise, { ...THROWN, angle: -26 })
      .to(fall, { x: this.start.x, scaleX: BEATEN, scaleY: BEATEN, angle: 360 })
      .start();
    tween(loser).delay(rise).to(fall, { y: this.start.y }, 'quadIn').start();
    tween(winner).to(fall, { x: NEW.x, scaleX: LARGE, scaleY: LARGE, angle: 0 }).start();
    // A small hop before landing: up to y 2 in 0.1 s, then down to -98 in 0.2 s, together as long
    // as the sideways tween above.
    tween(winner)
      .to(fall / 3, { y: CLASH.y + 40 }, 'quadOut')
      .to((2 * fall) / 3, { y: NEW.y }, 'quadIn')
      .start();
  }

  private land(): void {
    const { winner, dizzy, sparks, light, confetti, oldPlace, arrow, newPlace } = this.ui;
    audioManager.playEffect('sound_develop');
    tween(winner)
      .to(0.07, { scaleY: 0.9 * LARGE })
      .to(0.1, { scaleY: LARGE })
      .start();
    // Puts the node at the head of the shrunken loser: 0.6 * 415 = 249 above his feet, so y -53 on
    // the old block and -187 on the ground.
    dizzy.y = this.start.y + BEATEN * HEAD;
    for (const node of [dizzy, sparks, light.node]) tween(node).delay(0.1).to(0.15, { opacity: 255 }).start();
    confetti.node.opacity = 255;
    confetti.setAnimation(0, 'burst');
    tween(oldPlace.node).to(0.15, { x: -197, scaleX: 0.82, scaleY: 0.82, opacity: 200 }).start();
    tween(arrow).to(0.2, { scaleX: 1.9, scaleY: 1.9 }, 'backOut').start();
    tween(newPlace.node).delay(0.1).to(0.2, { scaleX: 1, scaleY: 1 }, 'backOut').start();
  }
}

function stand(node: Node, { x, y }: typeof OLD, scale: number): void {
  node.setPosition(x, y);
  node.setScale(scale);
}

registerController('BIZArenaClimb', BIZArenaClimb);

declare module '../core/screens.ts' {
  interface Screens {
    BIZArenaClimb: BIZArenaClimb;
  }
}
