import type { Tween } from '../../engine/clock/tween.ts';
import { Widget } from '../../engine/layout/widget.ts';
import { CharacterConfig } from '../tables/cards.ts';
import { ExclusiveConfig } from '../tables/goods.ts';
import {
  APP,
  at,
  audioManager,
  Button,
  cardView,
  ImageChange,
  Label,
  Node,
  onClick,
  registerController,
  tween,
  withView,
  word,
} from '../toolbox/index.ts';
import { DrawnCard, lightOf } from './drawn-card.ts';
import { GoldenRise } from './golden-rise.ts';
import { coreLines } from './prizes.ts';

/** Scale of the card. */
const CARD_SCALE = 2;
/** Height of the bubble with up to two lines, and of each further line. */
const BUBBLE_HEIGHT = 112;
const LINE_HEIGHT = 36;
/** Seconds that the alarm clock rings for each rarity: blue, purple, gold. */
const RING_SECONDS = [0.22, 0.4, 0.6];

/** Shows drawn cards or cores one by one. An alarm clock rings before each, longer for a better one. */
export class DrawReveal extends withView({
  name: 'UIDrawCardShow',
  load: cardView('draws/UIDrawCardShow'),
  layer: 2,
  isFull: true,
  ui: {
    night: Node,
    beams: ImageChange,
    halo: ImageChange,
    cover: ImageChange,
    who: DrawnCard,
    golden: at('content/middle', GoldenRise),
    flash: Node,
    confetti: Node,
    talk: Node,
    bubble: at('content/talk', Widget),
    words: Label,
    place: at('content/place/text', Label),
    /** What a draw gives beside the prize. */
    extra: Label,
    hint: Node,
    btnNext: Button,
    btnSkip: Button,
    GuideBtn: Button,
  },
}) {
  /** Set by the opener: called when the player leaves. */
  onBack: (() => void) | null = null;
  protected ids: readonly number[] = [];
  private fresh = new Set<number>();
  /** What cores were broken down into, by their places. */
  private became: readonly (string | undefined)[] = [];
  protected index = 0;
  private show: Tween<Node> | null = null;

  /** The opener can choose a higher layer, to show it over a fight's result. */
  protected override layer(_ids?: readonly number[], layer = 2): number {
    return layer;
  }

  override OnOpen(
    ids: readonly number[] = this.ids,
    _layer?: number,
    newIds: readonly number[] = [],
    became: readonly (string | undefined)[] = [],
  ): void {
    this.became = became;
    this.ids = ids;
    this.fresh = new Set(newIds);
    this.index = 0;
    onClick(this.ui.btnSkip, () => this.Leave());
    // During the guide, a button of its own leads on
    this.ui.GuideBtn.node.active = APP.GUIDE.IsInGuiding();
    onClick(this.ui.GuideBtn, () => this.Leave());
    onClick(this.ui.btnNext, () => this.tapped());
    this.begin();
  }

  override Leave(): void {
    const { onBack } = this;
    if (!onBack || this.typeName !== 'trunk') super.Leave();
    onBack?.();
  }

  /** Opens the results if the pictures of this screen fail to load. */
  override GiveUp(): void {
    this.Leave();
  }

  /** The first tap skips the alarm clock and the rise of a golden card, the next one shows the next card. */
  private tapped(): void {
    if (this.show?.isRunning) {
      this.show.stop();
      this.reveal();
    } else {
      this.next();
    }
  }

  protected next(): void {
    if (this.index + 1 < this.ids.length) {
      this.index++;
      this.begin();
    } else {
      this.Leave();
    }
  }

  /** The lights in which the alarm clock rings, and how many seconds it rings in each. */
  protected rings(id: number): Iterable<[light: number, seconds: number]> {
    return RING_SECONDS.slice(0, lightOf(id) + 1).entries();
  }

  protected begin(): void {
    const { ui, ids, index } = this;
    const id = ids[index];
    if (id === undefined) return;
    ui.place.text = `${index + 1}/${ids.length}`;
    ui.night.opacity = 255;
    for (const node of [ui.who.node, ui.flash, ui.confetti, ui.talk, ui.hint, ui.beams.node])
      node.active = false;
    const cover = ui.cover.node;
    cover.active = true;
    cover.setScale(CARD_SCALE * 0.6, CARD_SCALE * 0.6);
    cover.angle = 0;
    cover.setPosition(0, 0);
    ui.golden.prepare(id);
    const show = tween(cover).to(0.16, { scaleX: CARD_SCALE, scaleY: CARD_SCALE }, 'backOut');
    for (const [light, seconds] of this.rings(id)) {
      show.call(() => this.shine(id, light));
      for (let turn = 0; turn < seconds / 0.08; turn++)
        show.to(0.04, { angle: 2 + 2 * light }).to(0.04, { angle: -2 - 2 * light });
    }
    this.show = show.call(() => this.uncover(cover)).start();
  }

  private uncover(cover: Node): void {
    const away = this.ui.golden.start(cover) ?? tween(cover).to(0.1, { angle: 0, scaleX: 0 }, 'sineIn');
    this.show = away.call(() => this.reveal()).start();
  }

  private say(lines: readonly string[]): void {
    const { ui } = this;
    ui.words.text = lines.join('\n');
    ui.talk.height = BUBBLE_HEIGHT + LINE_HEIGHT * Math.max(0, lines.length - 2);
    ui.words.node.height = ui.talk.height - 28;
    ui.bubble.updateAlignment();
  }

  private shine(id: number, light: number): void {
    const { ui } = this;
    const isCore = ExclusiveConfig.Get(id) ? 3 : 0;
    ui.cover.ShowImage(light + isCore);
    ui.halo.ShowImage(light);
    ui.halo.node.setScale(0.6 + 0.2 * light, 0.6 + 0.2 * light);
    audioManager.playEffect('alarm');
  }

  protected reveal(): void {
    const { ui, ids, index } = this;
    const id = ids[index]!;
    const light = lightOf(id);
    ui.cover.node.active = false;
    ui.halo.ShowImage(light);
    ui.beams.node.active = true;
    ui.beams.ShowImage(light);
    ui.confetti.active = isRarest(id);
    const became = this.became[index];
    ui.who.Show({ id, isNew: this.fresh.delete(id), became });
    const lines = CharacterConfig.Get(id)?.intro.split('\n') ?? coreLines(id);
    // A core that was broken down has nothing else to tell
    this.say(became ? [word('drawCore_50', became)] : lines);
    ui.golden.settle();
    for (const node of [ui.who.node, ui.flash, ui.talk, ui.hint]) node.active = true;
    const { node } = ui.who;
    node.setScale(0, CARD_SCALE);
    tween(node).to(0.22, { scaleX: CARD_SCALE }, 'backOut').start();
    ui.flash.setScale(0.2, 0.2);
    ui.flash.opacity = 255;
    const size = 1 + 0.5 * light;
    tween(ui.flash).to(0.35, { scaleX: size, scaleY: size, opacity: 0 }, 'sineOut').start();
    // Daylight
    tween(ui.night).to(0.3, { opacity: 0 }).start();
    audioManager.playEffect(light === 2 ? 'rewardOpen' : 'reward');
  }
}

const isRarest = (id: number): boolean => (ExclusiveConfig.Get(id) ?? CharacterConfig.Get(id))?.Rarity2 === 1;

class BIZGachaCardDisplay extends DrawReveal {}
registerController('BIZGachaCardDisplay', BIZGachaCardDisplay);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGachaCardDisplay: BIZGachaCardDisplay;
  }
}
