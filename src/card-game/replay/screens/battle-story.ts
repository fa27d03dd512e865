import { TimeUtil } from '../../../core/time/time-util.ts';
import { APP } from '../../ground/app.ts';
import { playStory } from '../../panels/biz-story.ts';
import { BattleStoryConfig } from '../../tables/stages.ts';
import { CardFirstShow } from '../../toolbox/ways.ts';

type Then = () => void;

/** What sets off a scene within a fight. */
enum Trigger {
  UnitDies = 1,
  RoundEnds = 2,
}

/** The scene before a fight waits a moment for the screen below. */
const BEFORE = 0.1;
/** Its scenes play every time. */
const ALWAYS = 1;

/** Scenes around a fight and within it. Each plays once on a device. */
export class BattleStory {
  private config: BattleStoryConfig | null | undefined = null;
  /** Scenes of the present fight that wait for the end of a turn. */
  private willPlayCMDList: string[] = [];

  SetBattleID(battle: number): void {
    this.config = BattleStoryConfig.Get(battle);
    this.willPlayCMDList = [];
  }

  TryTriggerStart(battle: number, then: Then): void {
    TimeUtil.setTimeout(BEFORE, () => {
      this.SetBattleID(battle);
      this.play(this.config?.RealBefore, then);
    });
  }

  TryTriggerEnd(battle: number, then: Then): void {
    this.SetBattleID(battle);
    this.play(this.config?.After, then);
  }

  TryTriggerResultEnd(battle: number, then: Then): void {
    this.SetBattleID(battle);
    this.play(this.config?.BattleOver, then);
  }

  /** A card that the player meets here for the first time. */
  TryGirlCardSHOWN(battle: number, then: Then): void {
    this.SetBattleID(battle);
    const { config } = this;
    const key = `T${battle}`;
    if (!config?.BeforePara || !isNew(key)) {
      then();
      return;
    }
    APP.PlayerPrefsManager.SetInt(key, 1);
    CardFirstShow(config, then);
  }

  // --- Within a fight

  TryTriggerUnitDie(who: number): void {
    this.TryTrigger(Trigger.UnitDies, who);
  }

  TryTriggerRoundOver(round: number): void {
    this.TryTrigger(Trigger.RoundEnds, round);
  }

  private TryTrigger(kind: Trigger, param: number): void {
    const { TriggerTypes = [], Params = [], Storys = [] } = this.config ?? {};
    for (const [i, scene] of Storys.entries())
      if (TriggerTypes[i] === kind && Params[i] === param) this.willPlayCMDList.push(scene);
  }

  /** All that have been set off since the last turn, one after the other. */
  PlayDue(then: Then): void {
    const scene = this.willPlayCMDList.shift();
    if (scene === undefined) then();
    else this.play(scene, () => this.PlayDue(then));
  }

  // --- Scenes

  private isDue(scene: string | undefined): scene is string {
    return !!scene && (this.config?.ID === ALWAYS || isNew(scene));
  }

  private play(scene: string | undefined, then: Then): void {
    if (!this.isDue(scene)) {
      then();
      return;
    }
    APP.PlayerPrefsManager.SetInt(scene, 1);
    playStory((this.config?.Path ?? '') + scene, then);
  }

  // Not called in this client

  IsHaveResultEndStory(battle: number): boolean {
    this.SetBattleID(battle);
    return this.isDue(this.config?.BattleOver);
  }

  /** For whoever asks between two rounds, and goes on behind the scene. */
  TryTriggerRoundFinished(battle: number, then: Then): void {
    this.SetBattleID(battle);
    this.TryTriggerRoundOver(APP.BattleHandler.Director.RoundIndex - 1);
    this.PlayDue(then);
  }
}

const isNew = (key: string): boolean => !APP.PlayerPrefsManager.GetInt(key, 0);

APP.BattleStory = new BattleStory();

declare module '../../ground/app.ts' {
  interface CardServices {
    BattleStory: BattleStory;
  }
}
