import { TimeUtil } from '../../../core/time/time-util.ts';
import { APP } from '../../ground/app.ts';
import { playStory } from '../../panels/biz-story.ts';
import { BattleStoryConfig } from '../../tables/stages.ts';
import { CardFirstShow } from '../../toolbox/navigation.ts';

type Then = () => void;

/** What triggers a story during a fight, by the `TriggerTypes` column. */
enum Trigger {
  UnitDies = 1,
  RoundEnds = 2,
}

/** Seconds before the first story, until the screen below it shows. */
const FIRST_STORY_DELAY = 0.1;
/** The battle whose stories play every time. */
const REPEATING_BATTLE = 1;

/** Plays the stories before, during and after a fight, each only once on a device. */
export class BattleStory {
  private config: BattleStoryConfig | null | undefined = null;
  /** Triggered stories that wait for the end of the current attack. */
  private willPlayCMDList: string[] = [];

  SetBattleID(battle: number): void {
    this.config = BattleStoryConfig.Get(battle);
    this.willPlayCMDList = [];
  }

  TryTriggerStart(battle: number, then: Then): void {
    TimeUtil.setTimeout(FIRST_STORY_DELAY, () => {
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

  /** Introduces the card that a battle's row names, the first time. */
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

  // --- During a fight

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

  /** Plays all triggered stories one after the other, then calls `then`. */
  PlayDue(then: Then): void {
    const scene = this.willPlayCMDList.shift();
    if (scene === undefined) then();
    else this.play(scene, () => this.PlayDue(then));
  }

  // --- Playing

  private isDue(scene: string | undefined): scene is string {
    return !!scene && (this.config?.ID === REPEATING_BATTLE || isNew(scene));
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

  /** Triggers and plays the stories at the end of a round. */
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
