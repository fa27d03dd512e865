import type { Card } from '../../data/cards/card.ts';
import type { CardHost } from '../../panels/card-pages.ts';
import {
  APP,
  audioManager,
  Button,
  cardView,
  figureOf,
  Node,
  onClick,
  registerController,
  SetRace,
  Sprite,
  StarRow,
  showFigure,
  tween,
  withView,
} from '../../toolbox/index.ts';
import { scaleOn } from '../home/card-stage.ts';
import { Sleep } from './sleep.ts';

/** Seconds for which the card sleeps, wakes up and shows its star, and for which the star falls. */
const SECONDS = { asleep: 0.3, waking: 0.3, shining: 0.2, falling: 0.15, landed: 0.12 };
/** Seconds to wait for the card's figure, without which there is nothing to see. */
const PATIENCE = 2;
/** How much larger the card is than on its home, and the platform's distance from the screen's lower edge. */
const CLOSE = { scale: 1.25, most: 1.45, height: 0.27 };
/** The platform's middle above the lower edge of `things`, and where the star appears. */
const PLATFORM = 94;
const STAR = 680;
/** Scales of the star: in the sky, and on the platform. */
const STAR_SCALES = { sky: 0.7, lit: 0.14 };

/**
 * A card awakens: it brushes its teeth in its sleep, the sun rises, and becomes the new star. A tap skips it. Below it
 * the card's home already shows the result.
 */
export class BIZAwakening extends withView({
  name: 'UIAwakening',
  load: cardView('cards/UIAwakening'),
  layer: 3,
  ui: {
    day: Node,
    dawn: Node,
    light: Node,
    rays: Node,
    sun: Node,
    night: Node,
    stage: Node,
    things: Node,
    platform: Sprite,
    figure: Node,
    stars: StarRow,
    asleep: Sleep,
    band: Node,
    ring: Node,
    prize: Node,
    flash: Node,
    btnSkip: Button,
  },
}) {
  private host: CardHost | null = null;
  private onEnd: (() => void) | null = null;

  /** `paid`: the item with which the card brushes its teeth. */
  override OnOpen(card: Card, paid: number, host: CardHost, onEnd: () => void): void {
    const { ui } = this;
    Object.assign(this, { host, onEnd });
    // Otherwise the card would show twice while it returns to its home
    host.showCard(false);
    onClick(ui.btnSkip, () => this.Leave());
    SetRace(card.cfg.Race, ui.platform, null);
    ui.stars.lit = card.awakeLevel - 1;
    audioManager.playEffect('Break');
    this.approach();
    let isThere = false;
    ui.scheduleOnce(() => isThere || this.Leave(), PATIENCE);
    showFigure(figureOf(APP.DATA.CardSkins.GetCardSkin(card.id)), ui.figure, (figure) => {
      isThere = true;
      const head = ui.asleep.Begin(figure, paid, SECONDS.asleep);
      ui.light.setWorldPosition(head.x, head.y);
      this.play(card.awakeLevel);
    });
  }

  override GiveUp(): void {
    this.Leave();
  }

  override Leave(): void {
    const { onEnd } = this;
    this.onEnd = null;
    super.Leave();
    onEnd?.();
  }

  override OnPassive(): void {
    this.host?.showCard(true);
    super.OnPassive();
  }

  /** Shows the card larger and lower than on its home. */
  private approach(): void {
    const { node, stage, things } = this.ui;
    const scale = Math.min(CLOSE.most, CLOSE.scale * scaleOn(stage.height));
    const { x, y } = node.worldPosition;
    things.setScale(scale);
    things.setWorldPosition(x, y + node.height * (CLOSE.height - 0.5) - PLATFORM * scale);
  }

  private play(stars: number): void {
    tween(this.ui.node)
      .delay(SECONDS.asleep)
      .call(() => this.wake())
      .delay(SECONDS.waking)
      .call(() => this.shine(stars))
      .delay(SECONDS.shining)
      .call(() => this.drop(stars))
      .delay(SECONDS.falling)
      .call(() => this.land(stars))
      .delay(SECONDS.landed)
      .call(() => this.Leave())
      .start();
  }

  /** The sun rises behind the card, which jumps up. */
  private wake(): void {
    const { night, rays, sun, figure, asleep } = this.ui;
    asleep.End(SECONDS.waking);
    tween(night).to(0.1, { opacity: 0 }).start();
    sun.y = -500;
    tween(sun).to(0.2, { y: 0 }, 'quadOut').start();
    tween(rays).to(1, { angle: 25 }).start();
    tween(figure).by(0.13, { y: 46 }, 'quadOut').by(0.13, { y: -46 }, 'quadIn').start();
  }

  /** The sun shrinks to a star, whose place on the platform begins to glow. */
  private shine(stars: number): void {
    const { dawn, sun, asleep, band, prize, flash, ring } = this.ui;
    const { x, y } = this.placeOf(stars);
    ring.active = true;
    ring.setPosition(x, y);
    ring.setScale(0.4);
    tween(dawn).to(0.1, { opacity: 0 }).start();
    tween(asleep.node).to(0.08, { opacity: 0 }).start();
    tween(sun).to(0.1, { scaleX: 0.2, scaleY: 0.2, y: 300, opacity: 0 }).start();
    prize.active = band.active = true;
    prize.setPosition(0, STAR - 160);
    prize.setScale(0.2);
    tween(prize).to(0.14, { y: STAR, scaleX: STAR_SCALES.sky, scaleY: STAR_SCALES.sky }, 'backOut').start();
    tween(flash).to(0.4, { angle: 40 }).start();
    band.setScale(0.6);
    tween(band).to(0.12, { scaleX: 1, scaleY: 1 }, 'backOut').start();
  }

  /** The star drops to its place while the card returns to its home. */
  private drop(stars: number): void {
    const { ui } = this;
    const { day, light, things, band, prize, flash, stage } = ui;
    const seconds = SECONDS.falling;
    const home = scaleOn(stage.height);
    const { x, y } = this.placeOf(stars);
    for (const node of [day, light, band, flash]) tween(node).to(seconds, { opacity: 0 }).start();
    tween(things)
      .to(seconds, { x: 0, y: -things.parent!.height / 2, scaleX: home, scaleY: home }, 'quadInOut')
      .start();
    tween(prize).to(seconds, { x, y, scaleX: STAR_SCALES.lit, scaleY: STAR_SCALES.lit }, 'quadIn').start();
  }

  private land(stars: number): void {
    const { ui } = this;
    audioManager.playEffect('LevelUP');
    ui.stars.lit = stars;
    ui.prize.active = false;
    tween(ui.ring).to(SECONDS.landed, { scaleX: 1, scaleY: 1, opacity: 0 }).start();
  }

  /** The place of the last of so many stars on the platform. */
  private placeOf(stars: number): { x: number; y: number } {
    const { node } = this.ui.stars;
    const place = node.children[stars - 1] ?? node;
    return { x: node.x + place.x, y: node.y + place.y };
  }
}

registerController('BIZAwakening', BIZAwakening);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZAwakening: BIZAwakening;
  }
}
