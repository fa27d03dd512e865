import { APP } from '../../ground/app.ts';
import { BattleStoryConfig } from '../../tables/stages.ts';

type Then = () => void;

/** What sets off a scene within a fight. */
export enum StoryTrigger {
  UnitDies = 1,
  RoundEnds = 2,
}

/** The scene before a fight waits a moment for the screen below. */
const BEFORE = 0.1;
/** Its scenes play every time. */
const ALWAYS = 1;

/** How the story screen is to look: `SetType` of it takes them. */
type Look = readonly [kind: number, place: number, flag?: boolean];

/** Scenes around a fight and within it. Each plays once on a device. */
export class BattleStory {
  private config: BattleStoryConfig | null | undefined = null;

  constructor(private readonly wait: (seconds: number, then: Then) => void) {}

  SetBattleID(battle: number): void {
    this.config = BattleStoryConfig.Get(battle);
  }

  TryTriggerStart(battle: number, then: Then): void {
    this.wait(BEFORE, () => {
      this.SetBattleID(battle);
      this.play(this.config?.RealBefore, [2, 2], then);
    });
  }

  TryTriggerEnd(battle: number, then: Then, flag = false): void {
    this.SetBattleID(battle);
    this.play(this.config?.After, [2, 3, flag], then, this.config?.ID === ALWAYS);
  }

  TryTriggerResultEnd(battle: number, then: Then): void {
    this.SetBattleID(battle);
    this.play(this.config?.BattleOver, [2, 3], then, this.config?.ID === ALWAYS);
  }

  IsHaveResultEndStory(battle: number): boolean {
    this.SetBattleID(battle);
    const { config } = this;
    return !!config?.BattleOver && (config.ID === ALWAYS || isNew(config.BattleOver));
  }

  /** A card that somebody meets here for the first time. */
  TryGirlCardSHOWN(battle: number, then: Then): void {
    this.SetBattleID(battle);
    const key = `T${battle}`;
    if (!this.config?.BeforePara || !isNew(key)) {
      then();
      return;
    }
    APP.PlayerPrefsManager.SetInt(key, 1);
    APP.BIZ.Additive('BIZCardFirstShow', this.config, then);
  }

  /** Scenes within the fight, one after the other: `param` is who has fallen, or the round that is over. */
  TryTrigger(kind: StoryTrigger, param: number, then: Then): void {
    const { TriggerTypes = [], Params = [], Storys = [] } = this.config ?? {};
    const scenes = Storys.filter((_, i) => TriggerTypes[i] === kind && Params[i] === param);
    const next = () => {
      const scene = scenes.shift();
      if (scene === undefined) then();
      else this.play(scene, [2, 3], next);
    };
    next();
  }

  private play(scene: string | undefined, look: Look, then: Then, isAlways = false): void {
    if (!scene || !(isAlways || isNew(scene))) {
      then();
      return;
    }
    APP.PlayerPrefsManager.SetInt(scene, 1);
    const screen = APP.BIZ.Additive('BIZStory') as Partial<StoryScreen> | null;
    // Nobody has written it yet: the fight goes on without
    if (!screen?.Play) {
      if (screen) APP.BIZ.BranchClose(screen as never);
      then();
      return;
    }
    screen.SetType?.(...look);
    screen.SetPlayOver?.(() => {
      APP.BIZ.BranchClose(screen as never);
      then();
    });
    screen.Play((this.config?.Path ?? '') + scene);
  }
}

interface StoryScreen {
  SetType(...look: Look): void;
  Play(path: string): void;
  SetPlayOver(then: Then): void;
}

const isNew = (key: string): boolean => !APP.PlayerPrefsManager.GetInt(key, 0);
