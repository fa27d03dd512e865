import { APP } from '../../core/app.ts';
import { BattleType } from '../../core/enums/game.ts';
import { clock } from '../../engine/clock/clock.ts';
import { Button } from '../../engine/controls/button.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../../ui/nodes/clicks.ts';
import { afterAd, needsNoAd } from '../../ui/toolbox/advertisement.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { cell } from '../../ui/view/rows.ts';
import type { PetBulletData } from '../bullets/pet-bullet-data.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { fightRandom } from '../core/local-random.ts';
import { MyTS } from '../core/my-ts.ts';
import type { BattleAnimalStru } from '../enemies/battle-animal-stru.ts';
import { battleInfo } from '../enemies/level.ts';
import { MUTATION_TEXTS } from '../enemies/mutation-traits.ts';
import { drawRules, RuleBars } from '../hud/abyss-rules.ts';
import { RuleIcons } from '../hud/rule-icons.ts';
import { AutoPick } from './auto-pick.ts';
import { CardRow } from './card-row.ts';
import type { SkillSelectTabel } from './skill-select-tabel.ts';
import { UISelectData } from './ui-select-data.ts';

/** In the abyss, the player takes this many of four cards. */
const ABYSS_CARDS = 2;
/** Seconds after the guide's dialogue in which taps don't choose cards yet: hurried ones were meant for the dialogue. */
const GLANCE = 1;
const MUTATION_ICONS = [1001, 1002, 1003, 1004, 1005];
/** Distance between the marks for the picks of an abyss level. */
const MARK_DISTANCE = 80;
/** The confirm button is this much lower below the abyss rules than below cards. */
const BELOW_RULES = 100;

const PARTS = {
  cueScene: Node,
  cueSceneTitleTxt: Label,
  skillSelect: Node,
  confirm: Button,
  refreshSkill: Button,
  ad: Node,
  skillSelectedCounts: Label,
  selectWave: [cell({ state1: Node, state2: Node })],
} as const;

/**
 * The overlay in which the player picks skill cards, and reads the rules of the abyss. The battle pauses while it is
 * open. When cards are offered is decided in `pick-schedule.ts`, which ones in `ui-select-data.ts`. Once in a battle,
 * the player can get other cards for an advertisement, but not in the abyss, free mode or mutation mode. A pick can't
 * be skipped.
 */
export class UICue {
  isUICueOpening = false;

  private readonly ui: Bound<typeof PARTS>;
  private readonly uiSelectData: UISelectData;
  private readonly cards: CardRow;
  private readonly autoPick: AutoPick;
  private readonly bars: RuleBars;
  private readonly icons: RuleIcons;
  private readonly confirmY: number;

  /** Places of the chosen cards, from 1. */
  private chosen: number[] = [];
  private areRulesShown = false;
  /** Time from which taps choose cards. */
  private readableAt = 0;
  private areRulesDrawn = false;
  /** Cards of broken bottles that are still to be shown. */
  private readonly waiting: SkillSelectTabel[] = [];

  constructor(view: Node, petBulletData: PetBulletData) {
    const { battleType } = MyTS;
    this.ui = bindParts(view, PARTS);
    this.uiSelectData = new UISelectData(petBulletData);
    const onChoose = (place: number) => this.clickSkillSelect(place);
    this.cards = new CardRow(view, battleType, battleType === BattleType.FreeMode ? undefined : onChoose);
    this.autoPick = new AutoPick(view);
    this.bars = new RuleBars(view);
    this.icons = new RuleIcons(view);

    const { cueScene, skillSelect, confirm, refreshSkill, ad } = this.ui;
    cueScene.active = false;
    // Dims the whole field, with its floating numbers and effects.
    MyTS.uiUpestNode.addChild(cueScene);
    ad.active = !needsNoAd();
    this.confirmY = confirm.node.y;
    confirm.node.active = false;
    onClick(confirm, () => this.clickConfirm());
    onClick(refreshSkill, () => this.clickRefreshSkill());

    if (battleType === BattleType.Abyss) skillSelect.active = false;
    else this.bars.remove();
    if (battleType === BattleType.Abyss) this.icons.show([], []);
    else if (battleType === BattleType.Mutation) this.icons.show(MUTATION_ICONS, MUTATION_TEXTS);
    else this.icons.remove();
    if (battleType !== BattleType.Main && battleType !== BattleType.WorldBoss) refreshSkill.node.destroy();
    if (battleType !== BattleType.FreeMode) return;
    GameEvent.addEventListener(EventString.BornBottleSkillSelectTabel, this.bornBottles, this);
    GameEvent.addEventListener(EventString.SetBottleSkillSelectTabel, this.fillBottle, this);
    GameEvent.addEventListener(EventString.DestroyBottle, this.destroyBottle, this);
  }

  classOver(): void {
    GameEvent.removeListenersOf(this);
  }

  /** Called in each displayed frame, also while the battle is paused. */
  runForEver(): void {
    if (!this.isUICueOpening) return;
    // The overlay is hidden until the guide has finished.
    const isGuided = !!APP.GUIDE?.IsGuiding;
    this.ui.cueScene.active = !isGuided;
    if (isGuided) {
      this.readableAt = clock.time + GLANCE;
      return;
    }
    const bars = this.bars.run();
    if (bars === 'come') this.showConfirm(-BELOW_RULES);
    else if (bars === 'gone') this.rulesGone();
    const cards = this.cards.run();
    if (cards === 'come') this.cardsCome();
    else if (cards === 'gone') this.cardsGone();
    if (this.autoPick.run()) this.clickSkillSelect(1 + fightRandom.index(MyTS.skillSelectCounts));
  }

  private open(title: string): void {
    this.isUICueOpening = true;
    this.ui.cueSceneTitleTxt.text = title;
  }

  /** Called when the battle is decided, which may be in the frame in which the overlay opens. */
  close(): void {
    this.isUICueOpening = false;
    this.ui.cueScene.active = false;
  }

  // --- Picks

  /** Opens a pick. In the abyss, `total` is the number of picks at this level, and `order` the number of this one. */
  addSkillSelect(total = 0, order = 0): void {
    if (!MyTS.isShowSkillSelect) return;
    if (this.isUICueOpening) {
      MyTS.error('异常：调用addSkillSelectUI的时候，isSkillSelectOpening不可能为true');
      return;
    }
    if (!this.uiSelectData.getSkillSelectTabel()) return;
    this.open('选择技能');
    this.ui.skillSelect.active = true;
    if (MyTS.battleType === BattleType.Abyss) this.showOrder(total, order);
    this.showCards();
  }

  private showOrder(total: number, order: number): void {
    this.ui.skillSelectedCounts.node.active = true;
    this.ui.selectWave.forEach(({ node, state1, state2 }, i) => {
      node.active = i < total;
      node.x = MARK_DISTANCE * (i - (total - 1) / 2);
      state2.active = i + 1 === order;
      state1.active = !state2.active;
    });
  }

  private showCards(): void {
    this.choose([]);
    this.offerRefresh(true);
    this.cards.enter(this.uiSelectData.fineSSTScreenResultArr);
  }

  private cardsCome(): void {
    if (MyTS.battleType === BattleType.Abyss || MyTS.battleType === BattleType.FreeMode) this.showConfirm(0);
    else this.autoPick.start();
  }

  private clickSkillSelect(place: number): void {
    if (this.cards.isLeaving || clock.time < this.readableAt) return;
    if (MyTS.battleType !== BattleType.Abyss) {
      this.take([place]);
      return;
    }
    if (this.chosen.includes(place)) this.choose(this.chosen.filter((other) => other !== place));
    else if (this.chosen.length < ABYSS_CARDS) this.choose([...this.chosen, place]);
  }

  private choose(places: number[]): void {
    this.chosen = places;
    this.cards.mark(places);
    if (MyTS.battleType === BattleType.Abyss)
      this.ui.skillSelectedCounts.text = `数量：${places.length}/${ABYSS_CARDS}`;
  }

  private take(places: readonly number[]): void {
    this.autoPick.stop();
    for (const place of places) this.uiSelectData.upSkillByClickId(place);
    this.selectOver(places);
  }

  private selectOver(places: readonly number[]): void {
    this.ui.confirm.node.active = false;
    // On short screens, the chosen card grows over it.
    this.offerRefresh(false);
    this.cards.leave(places);
    this.uiSelectData.clearData();
    GameEvent.dispathEvent(EventString.UpdateSkillTimes);
  }

  private cardsGone(): void {
    this.close();
    if (MyTS.battleType !== BattleType.FreeMode) {
      GameEvent.dispathEvent(EventString.CloseUICue);
      return;
    }
    const next = this.waiting.shift();
    if (next) this.addSkillSelectTabel(next);
  }

  private showConfirm(lift: number): void {
    this.ui.confirm.node.y = this.confirmY + lift;
    this.ui.confirm.node.active = true;
  }

  private clickConfirm(): void {
    if (this.areRulesShown) {
      this.ui.confirm.node.active = false;
      this.bars.leave();
    } else if (MyTS.battleType === BattleType.FreeMode) this.selectOver([1]);
    else if (this.chosen.length === ABYSS_CARDS) this.take(this.chosen);
  }

  // --- Other cards for an advertisement, once in a battle: on main stages, in the arena and against bosses

  private offerRefresh(isOffered: boolean): void {
    const { node } = this.ui.refreshSkill;
    if (node.isValid) node.active = isOffered;
  }

  private clickRefreshSkill(): void {
    afterAd(() => this.refresh());
  }

  /** If the pick is over when the advertisement ends, the next one can be refreshed. */
  private refresh(): void {
    const { refreshSkill } = this.ui;
    if (!this.isUICueOpening || this.cards.isLeaving || !refreshSkill.node.isValid) return;
    if (!this.uiSelectData.getSkillSelectTabel()) return;
    refreshSkill.node.destroy();
    this.autoPick.stop();
    this.showCards();
  }

  // --- Cards in bottles

  /** Draws one card for each bottle of the wave. */
  private bornBottles(): void {
    this.uiSelectData.clearData();
    this.uiSelectData.getSkillSelectTabel();
  }

  private fillBottle(spawn: BattleAnimalStru): void {
    const left = this.uiSelectData.fineSSTScreenResultArr;
    const [card = null] = left.splice(fightRandom.index(left.length), 1);
    if (!card && MyTS.isDebug) {
      MyTS.error('setBottleSkillSelectTabel时，fineSSTScreenResultArr长度不应该为0');
    }
    spawn.skillSelectTabel = card;
  }

  private destroyBottle(isBroken: boolean, card: SkillSelectTabel | null): void {
    if (!isBroken || !card) return;
    if (this.isUICueOpening) this.waiting.push(card);
    else this.addSkillSelectTabel(card);
  }

  /** Shows the card of a broken bottle. The player gets it without a choice. */
  private addSkillSelectTabel(card: SkillSelectTabel): void {
    this.open('选择技能');
    this.cards.enter([card]);
    this.uiSelectData.upSkillBySkillSelectTabel(card);
  }

  // --- Rules of the abyss

  /** Shows the rules once in a battle. At later levels, the picks follow at once. */
  addType2Mode(): void {
    if (this.areRulesDrawn) {
      GameEvent.dispathEvent(EventString.CloseUICue);
      return;
    }
    this.areRulesDrawn = true;
    this.areRulesShown = true;
    const rules = drawRules();
    MyTS.type2ModeIdArr = rules.map(({ id }) => id);
    MyTS.type2ModeContentArr = rules.map(({ content }) => content);
    this.open(`第${battleInfo().levId}关`);
    this.bars.enter(rules);
    this.icons.show(
      rules.map(({ icon }) => icon),
      MyTS.type2ModeContentArr,
    );
  }

  private rulesGone(): void {
    this.areRulesShown = false;
    this.close();
    GameEvent.dispathEvent(EventString.CloseUICue);
  }
}
