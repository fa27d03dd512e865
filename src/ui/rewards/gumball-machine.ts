import { lightOfQuality } from '../../config/quality-lights.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { ItemMajorType } from '../../core/enums/game.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { stopTweens, tween } from '../../engine/clock/tween.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import { Node } from '../../engine/node/node.ts';
import { GetPartnerOrCoreSpine } from '../toolbox/figures.ts';
import { qualityOf } from '../toolbox/quality.ts';
import { View, type ViewOf } from '../view/view.ts';
import { PartnerEntrance } from './partner-entrance.ts';
import type { RevealParts } from './reveal-parts.ts';
import { type RewardOpening, StageAbove } from './reward-opening.ts';
import type { Reward } from './show-ui-rewards.ts';

const parts = { light: Skeleton, machine: Skeleton, capsule: Skeleton, hero: Node };
const view = new View({
  name: 'GumballMachine',
  load: () => resourceManager.resBases.loadPartnerEntrance(),
  layer: 2,
  ui: parts,
});

// Seconds after the start
const CAPSULE = 0.3;
const BAND = 0.4;
const LIST = 0.6;
const ENTRANCE = 0.8;
/** Where the machine stands behind the title, and the light then. */
const ON_TITLE = { y: 4, scaleX: 0.86, scaleY: 0.86 };
const HIGH = 250;
/** The partner's scale on the title. */
const HERO_SCALE = 0.94;
/** Qualities of capsules. */
const LEAST = 3;
const BEST = 5;

/** A partner that the player already owns arrives as shards instead. */
const isNewPartner = ({ id }: Reward) =>
  ResTablesConfig.Ins.getTableByName('TableItem')[id]?.type === ItemMajorType.PET;

/** Drawn partners come out of a gumball machine. A new one appears on a stage, and then stands on the title. */
export class GumballMachine implements RewardOpening {
  protected readonly stage: ViewOf<typeof parts>;
  private readonly partners: number[];
  private entrance: PartnerEntrance | null = null;
  private above!: StageAbove;
  private begin = () => {};

  /** Its view must be loaded. */
  constructor(
    private readonly ui: RevealParts,
    rewards: readonly Reward[],
  ) {
    this.partners = rewards.filter(isNewPartner).map(({ id }) => id);
    this.stage = view.open(ui.content) as ViewOf<typeof parts>;
    this.stage.node.siblingIndex = 0;
    const shown = this.partners.length > 0 ? this.partners : rewards.map(({ id }) => id);
    const quality = Math.min(BEST, Math.max(LEAST, ...shown.map(qualityOf)));
    this.stage.light.color = lightOfQuality(quality);
    this.stage.capsule.skin = String(quality);
  }

  play(showBand: () => void, begin: () => void): void {
    this.above = new StageAbove(this.ui, this.stage.node, showBand);
    this.begin = begin;
    this.start();
  }

  /** Brings the partners, or the list if none is new. */
  protected start(): void {
    const { node, machine, capsule } = this.stage;
    machine.setAnimation(0, 'draw');
    const roll = () => capsule.setAnimation(0, 'roll');
    const timeline = tween(node).delay(CAPSULE).call(roll);
    if (this.partners.length > 0) timeline.delay(ENTRANCE - CAPSULE).call(() => this.enter());
    else
      timeline
        .delay(BAND - CAPSULE)
        .call(() => this.bringBand())
        .delay(LIST - BAND)
        .call(this.begin);
    timeline.start();
  }

  /** The first tap brings the new partners to the stage, the next one leads to the list. */
  skip(): boolean {
    if (this.partners.length === 0 || this.above.isBandThere) return false;
    if (this.entrance) this.entrance.skip();
    else this.enter();
    return true;
  }

  finish(): void {
    stopTweens(this.stage.node);
    if (!this.above.isBandThere) this.bringBand();
  }

  isPrecious(reward: Reward): boolean {
    return isNewPartner(reward);
  }

  /** `delay`: seconds until the curtain opens. */
  protected enter(delay = 0): void {
    stopTweens(this.stage.node);
    const list = () => {
      this.bringBand();
      this.begin();
    };
    this.entrance = new PartnerEntrance(this.ui.content.parent!, this.partners, list, delay);
  }

  private bringBand(): void {
    const { light, machine, capsule, hero } = this.stage;
    this.above.showBand();
    capsule.node.active = false;
    tween(light.node).to(0.2, { y: HIGH, opacity: 130 }).start();
    const partner = this.partners.at(-1);
    if (partner === undefined) {
      tween(machine.node).to(0.2, ON_TITLE, 'backOut').start();
    } else {
      machine.node.active = false;
      hero.setScale(HERO_SCALE);
      GetPartnerOrCoreSpine(partner, hero);
    }
  }
}
