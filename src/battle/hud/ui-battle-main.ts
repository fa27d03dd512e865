/*
 * Builds the parts of the battle screen and passes frames and events on to them. `init` must come
 * first, as it creates the parts and listens for the battle's events; `reset` then prepares for a
 * level, and `run` advances the parts in each battle frame. Kills, closed card picks and loaded
 * waves arrive as events and go to the super bullets, the wall's blood and the pick schedule.
 * `battleOver` opens the result panel, also for a pause, from a prefab requested in `init`.
 * `classOver` ends the listeners and parts.
 */
import { APP } from '../../core/app.ts';
import { audioManager } from '../../core/audio/audio-manager.ts';
import { BattleType } from '../../core/enums/game.ts';
import { Bundle_Name } from '../../core/resources/bundle-name.ts';
import { resourceLoader } from '../../core/resources/resource-loader.ts';
import type { Prefab } from '../../engine/assets/asset.ts';
import { instantiate } from '../../engine/assets/instantiate.ts';
import { Animation } from '../../engine/motion/animation.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { PickSchedule } from '../cards/pick-schedule.ts';
import { UICue } from '../cards/ui-cue.ts';
import type { BattleStatistics } from '../core/battle-statistics.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import type { PetBulletManager } from '../referee/pet-bullet-manager.ts';
import { type Mark, UIBattleOver } from '../result/ui-battle-over.ts';
import { WallBlood } from '../wall/wall-blood.ts';
import { BattleControls } from './battle-controls.ts';
import { BattleLog } from './battle-log.ts';
import { FieldEffects } from './field-effects.ts';
import { HandSkill } from './hand-skill.ts';
import { RoleSkillButton } from './role-skill-button.ts';
import { SkillTimers } from './skill-timers.ts';
import { SuperBullets } from './super-bullets.ts';
import { showTopBar } from './top-bar.ts';

/** Battle frames that the text of a new wave is shown. */
const WAVE_CUE = 90;

const PARTS = { waveCue: Animation, waveCueTxt: Label, damageNode: Node, damageValue: Label };

/** The battle's screen around the field: buttons, skills, the wall's blood, card picks and the result. */
export class UIBattleMain {
  /** The waves of the level are loaded. */
  isAnimalTableLoadOver = false;
  /**
   * Assigned in `init`, like the other fields marked with `!`; nothing here may be used before
   * that.
   */
  uiCue!: UICue;

  private ui!: Bound<typeof PARTS>;
  private pet_bulletManager!: PetBulletManager;
  private controls!: BattleControls;
  private log!: BattleLog;
  private superBullets!: SuperBullets;
  private handSkill!: HandSkill;
  private skillTimers!: SkillTimers;
  private roleSkill!: RoleSkillButton;
  private wallBlood!: WallBlood;
  private fieldEffects!: FieldEffects;
  private picks!: PickSchedule;
  /**
   * Frames left for the wave's text; 0 means that no countdown is running.
   */
  private waveCueLeftFrames = 0;
  private totalDamage = 0;
  /** Loaded in advance: the battle's result is sent only when this panel opens. */
  private resultPanel!: Promise<Prefab | null>;
  /**
   * The last panel opened by `battleOver`. It may already be destroyed, hence the `isValid` check
   * there.
   */
  private nodeUIBattleOver: Node | null = null;
  /**
   * Tells a `battleOver` that is still waiting for its prefab to open nothing.
   */
  private isClassOver = false;

  init(view: Node, pet_bulletManager: PetBulletManager): void {
    const { petBulletData } = pet_bulletManager;
    this.pet_bulletManager = pet_bulletManager;
    this.ui = bindParts(view, PARTS);
    this.ui.waveCue.node.active = false;
    // Only a battle against the world boss keeps the damage display. `addDamage` checks the same
    // mode, so it doesn't write to the display after it is removed here.
    if (MyTS.battleType === BattleType.WorldBoss) this.ui.damageValue.text = '0';
    else this.ui.damageNode.destroy();

    showTopBar(view);
    this.controls = new BattleControls(view);
    this.log = new BattleLog(view);
    this.superBullets = new SuperBullets(view, petBulletData);
    this.handSkill = new HandSkill(view, pet_bulletManager);
    this.skillTimers = new SkillTimers(view, petBulletData);
    this.roleSkill = new RoleSkillButton(view);
    this.wallBlood = new WallBlood(view);
    this.fieldEffects = new FieldEffects(view);
    this.uiCue = new UICue(view, petBulletData);
    // Needs `uiCue`, so it has to be created after it.
    this.picks = new PickSchedule(view, this.uiCue);
    // Not awaited: the battle goes on while the panel loads, and `battleOver` waits for the
    // promise if necessary.
    this.resultPanel = loadResultPanel();

    GameEvent.addEventListener(EventString.KillAnimal, this.killAnimal, this);
    GameEvent.addEventListener(EventString.CloseUICue, this.closeUICue, this);
    GameEvent.addEventListener(EventString.AnimalTableLoadOver, this.animalTableLoadOver, this);
    GameEvent.addEventListener(EventString.ShowWaveCue, this.showWaveCue, this);
  }

  classOver(): void {
    this.isClassOver = true;
    // Stops events from reaching the parts before they are ended below.
    GameEvent.removeListenersOf(this);
    const { controls, handSkill, skillTimers, roleSkill, wallBlood, fieldEffects, uiCue } = this;
    const parts = [controls, handSkill, skillTimers, roleSkill, wallBlood, fieldEffects, uiCue];
    for (const part of parts) part.classOver();
    this.nodeUIBattleOver?.destroy();
  }

  /** Called for each level. */
  reset(): void {
    this.isAnimalTableLoadOver = false;
    this.totalDamage = 0;
    this.log.reset();
    this.wallBlood.reset();
    this.picks.reset();
  }

  get isShowSkillTips(): boolean {
    return this.skillTimers.isShowSkillTips;
  }

  // --- Frames

  run(): void {
    this.superBullets.run();
    this.wallBlood.run();
    this.log.run();
    // The count drops only while it is above 0, so the node is hidden once, in the 90th frame
    // after the cue, and not touched again until the next one.
    if (this.waveCueLeftFrames > 0 && --this.waveCueLeftFrames === 0) this.ui.waveCue.node.active = false;
    this.controls.run();
    this.handSkill.run();
    // Refreshes the cooldowns even when no event about the skills has come.
    this.skillTimers.updateSkillTimes();
  }

  /** Called in each displayed frame until the battle is decided, also while it is paused. */
  runForEver(): void {
    this.uiCue.runForEver();
  }

  // --- Events

  private animalTableLoadOver(): void {
    this.isAnimalTableLoadOver = true;
    // The effects wait until now, so that their large pictures don't hold up the enemies.
    this.superBullets.loadEffects();
    this.picks.begin();
  }

  private killAnimal(
    unitId: number,
    _skillId: number,
    energy: number,
    isBoss: boolean,
    isBottle: boolean,
  ): void {
    // One kill feeds three counters: energy for the super bullets, the wall's blood display, and
    // the progress towards the next pick, which is told only whether it was a bottle.
    this.superBullets.updateRolePower(energy);
    this.wallBlood.killed(unitId, isBoss, isBottle);
    this.picks.killed(isBottle);
  }

  private closeUICue(): void {
    this.wallBlood.picked();
    this.picks.closed();
  }

  private showWaveCue(text: string): void {
    this.ui.waveCue.node.active = true;
    this.ui.waveCue.play('arrive');
    this.ui.waveCueTxt.text = text;
    audioManager.playEffect('wave');
    // A wave that comes while an earlier text is still shown starts the full 90 frames again, so
    // the new text isn't cut short.
    this.waveCueLeftFrames = WAVE_CUE;
  }

  /** Counts the damage to a world boss, which the screen shows. */
  addDamage(damage: number): void {
    if (MyTS.battleType !== BattleType.WorldBoss) return;
    this.totalDamage += damage;
    // The sum keeps its fractions and only the shown text is rounded down: two hits of 10.6 show
    // 10, then 21.
    this.ui.damageValue.text = String(Math.floor(this.totalDamage));
  }

  // --- The end, or a pause

  async battleOver(mark: Mark, statistics: BattleStatistics): Promise<void> {
    // The end of the battle closes an open card pick, while a pause leaves it for when the player
    // continues.
    if (mark !== 'pause') this.uiCue.close();
    const prefab = await this.resultPanel;
    // While the panel was loading, the player may have continued, or paused again.
    const isUnwanted = mark === 'pause' && (MyTS.isContinue || this.nodeUIBattleOver?.isValid);
    // These checks have to follow the await, because the state can change during it. A win or
    // defeat is dropped only when the screen itself is over; a pause is also dropped if the player
    // has continued or a panel is already open.
    if (this.isClassOver || isUnwanted) return;
    if (!prefab) {
      APP.DIALOG.ShowMsg(1, '网络不稳定，请重试', () => {
        // The old promise has already settled with null, so waiting for it again would fail at
        // once. A new request replaces it before `battleOver` starts over with the same mark and
        // statistics, and each further failure leads back to this dialog.
        this.resultPanel = loadResultPanel();
        this.battleOver(mark, statistics);
      });
      return;
    }
    // The prefab is kept in its promise and copied for each opening, so a pause and the later
    // result can use the same load.
    this.nodeUIBattleOver = instantiate(prefab);
    const panel = this.nodeUIBattleOver.addComponent(UIBattleOver);
    // The panel receives its data before it is added to the scene.
    panel.init(this.pet_bulletManager, mark, statistics);
    MyTS.uiUpestNode.addChild(this.nodeUIBattleOver);
  }
}

/**
 * Gives null when the load fails, which `battleOver` answers with the dialog for another try.
 */
function loadResultPanel(): Promise<Prefab | null> {
  return resourceLoader.loadRes('battle/uiBattleResuld', 'prefab', null, Bundle_Name.UI);
}
