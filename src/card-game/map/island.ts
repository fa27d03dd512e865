import { FINISHED } from '../data/map/chapter-records.ts';
import { ChapterBox, NORMAL } from '../rules/chapters.ts';
import { ChapterConfig } from '../tables/stages.ts';
import {
  APP,
  Button,
  CardFigure,
  cardPicture,
  ImageChange,
  Label,
  madeOf,
  Node,
  onClick,
  Sprite,
  toast,
  tween,
  word,
} from '../toolbox/index.ts';

/** Cities on each island, which is a page of the map. */
export const CITIES_PER_ISLAND = 3;
/** Frames of a city's sign. */
enum Sign {
  Open,
  Here,
  Locked,
}
/** Colours of the sign's texts: open and locked. */
const [BY_DAY, BY_NIGHT] = [0x5b3222, 0xffffff];
/** Where the card stands, relative to each city. */
const DOORS = [
  [108, -98],
  [104, -104],
  [-112, -100],
] as const;
/** Seconds of the steps in which a city is unlocked. */
const UNLOCK = { before: 0.4, grow: 0.6, walk: 1.2, cheer: 0.8 };
const SLIDE = { distance: 740, seconds: 0.25 };

/** A chapter as the map shows it. `FINISHED` is the unfinished city after the last chapter. */
export type City = Pick<ChapterConfig, 'ID' | 'Difficulty' | 'UnlockLevel' | 'IslandBG'>;

/** The reason why the player can't enter a city; null if he can. */
export function whyClosed({ ID, Difficulty, UnlockLevel }: Omit<City, 'IslandBG'>): string | null {
  if (ID === FINISHED) return word('the_finised_chapter_tip');
  if (APP.DATA.Player.level < UnlockLevel) return word('open_condition_adventure', UnlockLevel);
  return APP.DATA.Dungeons.ChapterIsUnlock(ID, Difficulty) ? null : word('chapter_is_closed');
}

class CityView extends madeOf({
  house: Sprite,
  sign: ImageChange,
  name: Label,
  facts: Node,
  mark: ImageChange,
  count: Label,
  box: Button,
  dot: Node,
  invaded: Node,
  invader: Label,
}) {
  Show({ ID, Difficulty, UnlockLevel }: City, isHere: boolean): void {
    const { ui } = this;
    const { Dungeons, Player } = APP.DATA;
    const isFinished = ID === FINISHED;
    const isLocked = Player.level < UnlockLevel || !(isFinished || Dungeons.ChapterIsUnlock(ID, Difficulty));
    cardPicture(isFinished ? 'map/finished' : `map/city${ID}`, ui.house);
    ui.house.node.opacity = isLocked ? 170 : 255;
    ui.sign.ShowImage(isLocked ? Sign.Locked : isHere ? Sign.Here : Sign.Open);
    for (const label of [ui.name, ui.count]) label.color = isLocked ? BY_NIGHT : BY_DAY;
    // Without the "（周一）" that hard chapters have in their names
    ui.name.text = isFinished ? word('the_finised_chapter') : (ChapterConfig.Get(ID, NORMAL)?.name ?? '');
    ui.facts.active = !isFinished;
    ui.mark.ShowImage(Number(isLocked));
    ui.count.text = isLocked
      ? word(Player.level < UnlockLevel ? 'chapter_level' : 'stage_locked', UnlockLevel)
      : `${Dungeons.GetChapterAssessment(ID, Difficulty)}/${Dungeons.GetTotalChapterStars(ID, Difficulty)}`;
    ui.dot.active = Dungeons.IsREDOT(ID, Difficulty);
    ui.box.node.active = Dungeons.IsShowChapterBox(ID, Difficulty);
    Dungeons.CheckIsInInvading(ID, Difficulty, (invasion) => {
      ui.invaded.active = invasion !== null && !invasion.isCleared;
    });
    ui.invader.text = word('invade_is_running');
    onClick(ui.invaded, () => APP.BIZ.Active('BIZDungeonInvade'));
    onClick(ui.box, () => Dungeons.GetDungeonBox(ID, Difficulty, ChapterBox.Treasure));
  }
}

/** An island with its cities, and the player's card beside the chosen one. */
export class IslandUnit extends madeOf({
  land: Sprite,
  city: [CityView],
  girl: CardFigure,
  pointer: Node,
}) {
  Show(cities: readonly City[], here: number, choose: (city: City) => void): void {
    const { ui } = this;
    cardPicture(`map/${cities[0]?.IslandBG}`, ui.land);
    for (const [i, place] of ui.city.entries()) {
      const city = cities[i];
      place.node.active = city !== undefined;
      if (!city) continue;
      place.Show(city, city.ID === here);
      onClick(place.node, () => {
        const why = whyClosed(city);
        if (why) toast(why);
        else choose(city);
      });
    }
    this.Stand(cities.findIndex(({ ID }) => ID === here));
  }

  private doorOf(city: number): { x: number; y: number } {
    const { x, y } = this.ui.city[city]!.node;
    const [dx, dy] = DOORS[city]!;
    return { x: x + dx, y: y + dy };
  }

  /** Puts the card beside a city; hides it if the chosen city is on another island (-1). */
  private Stand(city: number): void {
    const { girl, pointer } = this.ui;
    girl.node.active = pointer.active = city >= 0;
    if (city < 0) return;
    girl.ShowDressed(APP.DATA.Player.defaulthome);
    const door = this.doorOf(city);
    Object.assign(girl.node, door);
    Object.assign(pointer, { x: door.x, y: door.y + 122 });
  }

  /**
   * Shows how a city rises and the card walks there from city `from`. If `from` is negative, the card stands there
   * already.
   */
  Unlock(from: number, to: number, done: () => void): void {
    const { city, girl, pointer } = this.ui;
    const next = city[to]!.node;
    const door = this.doorOf(to);
    pointer.active = false;
    girl.node.active = true;
    next.setScale(0);
    const arrive = tween(next)
      .delay(UNLOCK.before)
      .to(UNLOCK.grow, { scaleX: 1, scaleY: 1 }, 'backOut')
      .call(() => girl.Play('atk1'));
    if (from < 0) {
      Object.assign(girl.node, door);
      arrive.delay(UNLOCK.cheer).call(done).start();
      return;
    }
    Object.assign(girl.node, this.doorOf(from));
    arrive.start();
    girl.Play('walk');
    tween(girl.node)
      .delay(UNLOCK.before)
      .to(UNLOCK.walk, door, 'sineInOut')
      .delay(UNLOCK.cheer)
      .call(done)
      .start();
  }

  /** Slides the island out to one side. `change` sets the next one, which slides in from the other. */
  Slide(step: -1 | 1, change: () => void): void {
    const { node } = this;
    tween(node)
      .to(SLIDE.seconds, { x: -step * SLIDE.distance, opacity: 0 }, 'sineIn')
      .call(() => {
        node.x = step * SLIDE.distance;
        change();
      })
      .to(SLIDE.seconds, { x: 0, opacity: 255 }, 'sineOut')
      .start();
  }
}
