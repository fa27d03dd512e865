/*
 * Draws the card game's home screen from the registered places, the list of activities and the
 * player's records. Opening it sets up the parts that stay the same, such as music, purse and the
 * leave button, and subscribes to three events. Each of these events leads to the same full
 * redraw, so a place's lock, note and red point are worked out anew rather than kept in the class.
 * Scrolling the row updates only its arrow.
 */
import { EventType } from '../../core/events/event-type.ts';
import { confirm } from '../../net/feedback.ts';
import {
  at,
  Button,
  copies,
  ImageChange,
  Label,
  Node,
  onClick,
  registerController,
  rows,
  Sprite,
  withView,
} from '../../ui/index.ts';
import { APP } from '../ground/app.ts';
import { leave } from '../ground/main-layer.ts';
import { hasNews, isOpen, isVisible, openPlace, places, unlockLevel } from '../ground/places.ts';
import { cardView } from '../ground/views.ts';
import { word } from '../ground/words.ts';
import { NORMAL } from '../rules/chapters.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { playMusic } from '../toolbox/audio/music.ts';
import { PlayerPlate, Purse, put } from '../toolbox/widgets/index.ts';
import { EVENTS } from './events.ts';
import { BIZFunctionTips } from './function-tips.ts';
import { showCardsOnPlayerPage } from './player-page.ts';
import { preloadScreens } from './preload.ts';
import { Showcase } from './showcase.ts';

const { OnNeedCheckRedPoint, OnActivityChange, OnUserInfoChange } = EventType;
const PURSE = [ItemIDEnum.Coin, ItemIDEnum.Gem, ItemIDEnum.Stamina];
/** Seconds before the next screens' assets load, so that the home screen's own pictures come first. */
const PRELOAD_DELAY = 1;
/** The chapter at whose end the sun gets up. */
const SUNRISE = 9;
/** Opacity of a locked place's picture. */
const LOCKED_OPACITY = 110;

/**
 * Both columns share this shape, though they are filled from different sources: `events` from
 * places, `today` from running activities.
 */
const EVENT_BUTTON = { name: Label, picture: Sprite, dot: Node };

/** The home screen of the card game. What unlocks its buttons: `content/card-game/tables/functions.ts`. */
class BIZCardGame extends withView({
  name: 'UICardGame',
  load: cardView('home/UICardGame'),
  layer: 1,
  ui: {
    player: PlayerPlate,
    purse: Purse,
    tips: BIZFunctionTips,
    showcase: Showcase,
    events: copies(EVENT_BUTTON),
    today: copies(EVENT_BUTTON),
    btnNext: Button,
    stage: Label,
    stageSign: Node,
    mapNews: at('content/places/btnNext/news', Node),
    btnDraw: Button,
    drawNews: at('content/places/btnDraw/news', Node),
    tiles: rows({ name: Label, picture: Sprite, news: Node, lock: Node, level: at('lock/text', Label) }),
    more: at('content/places/more', ImageChange),
    btnLeave: Button,
    nap: Node,
  },
}) {
  override OnOpen(): void {
    playMusic();
    onClick(this.ui.btnLeave, () => confirm(word('leave_card_game'), leave));
    showCardsOnPlayerPage();
    this.ui.purse.Show(PURSE);
    this.ui.scheduleOnce(() => void preloadScreens(), PRELOAD_DELAY);
    this.ui.tiles.list.node.on('scrolling', () => this.showArrow());
    for (const event of [OnNeedCheckRedPoint, OnActivityChange, OnUserInfoChange])
      this.Listen(event, this.OnRefresh);
  }

  /**
   * Reads everything again from the records, so it can run any number of times while the screen is
   * open.
   */
  override OnRefresh(): void {
    const { ui } = this;
    ui.player.Show();
    ui.tips.Init();
    ui.showcase.Show();
    // Shown until chapter 9 is cleared on the normal difficulty.
    ui.nap.active = !APP.DATA.Dungeons.ChapterIsClear(SUNRISE, NORMAL);
    this.showPlaces();
    this.showEvents();
  }

  private showPlaces(): void {
    const { ui } = this;
    const [start] = places('start');
    const [draw] = places('draw');
    const note = start?.note?.() ?? '';
    ui.stage.text = note;
    ui.stageSign.active = note !== '';
    ui.mapNews.active = hasNews(start);
    ui.drawNews.active = hasNews(draw);
    if (start) onClick(ui.btnNext, () => openPlace(start));
    if (draw) onClick(ui.btnDraw, () => openPlace(draw));
    // Visible and open are separate conditions: a place that may show but is still locked stays in
    // the row, dimmed and with its level, while an invisible one is left out.
    const row = places('row').filter(isVisible);
    onClick(ui.more, () => this.turnRow());
    ui.tiles.show(row, (tile, place) => {
      tile.name.text = place.name;
      put(tile.picture, place.picture);
      const isClosed = !isOpen(place);
      tile.lock.active = isClosed;
      // `opensWith` is surely set here, because `isOpen` is true for a place without it.
      if (isClosed) tile.level.text = `${unlockLevel(place.opensWith!)}级`;
      tile.picture.node.opacity = isClosed ? LOCKED_OPACITY : 255;
      tile.news.active = !isClosed && hasNews(place);
      // A locked tile keeps its click: `openPlace` then opens nothing, but lets a toast tell the
      // reason.
      onClick(tile.node, () => openPlace(place));
    });
    this.showArrow();
  }

  /** The arrow shows the way to hidden places, if there are any. */
  private showArrow(): void {
    const { more, tiles } = this.ui;
    const { content, node } = tiles.list;
    // One unit of tolerance hides the arrow when the tiles practically fit: in a list 600 wide,
    // content of 601 shows none, content of 602 does.
    more.node.active = content!.width > node.width + 1;
    more.ShowImage(this.isRowAtEnd ? 1 : 0);
  }

  private get isRowAtEnd(): boolean {
    const { content, node, offsetX } = this.ui.tiles.list;
    // The same tolerance lets a scroll that stops just short count as the end: with content 1000
    // and a list 600 wide, any offset above 399 does.
    return offsetX > content!.width - node.width - 1;
  }

  /** Scrolls the row to the next hidden places, and back from its end. */
  private turnRow(): void {
    const { list } = this.ui.tiles;
    // One list width plus a gap: from offset 0, with a width of 600 and a spacing of 10, it goes
    // to 610.
    const next = list.offsetX + list.node.width + list.spacingX;
    list.scrollToOffset(this.isRowAtEnd ? 0 : next, 0, 0.3);
  }

  /** Fills both columns: lasting events, and activities that run now. */
  private showEvents(): void {
    const { Activity } = APP.DATA;
    this.ui.events.show(
      places('event').filter((place) => isOpen(place)),
      ({ node, name, picture, dot }, place) => {
        name.text = place.name;
        put(picture, place.picture);
        dot.active = hasNews(place);
        onClick(node, () => openPlace(place));
      },
    );
    // Unlike the row, this column has no locked state: an activity appears only if its function is
    // open and the first value of its state is truthy.
    const running = EVENTS.filter((event) => isOpen(event) && Activity.ActivityState(event.kind)[0]);
    this.ui.today.show(running, ({ node, name, picture, dot }, event) => {
      name.text = event.name;
      put(picture, event.picture);
      // A running activity shows its dot at each redraw, without asking `hasNews`.
      dot.active = true;
      Activity.HomeActivityCtlr(node, event.kind);
    });
  }
}

registerController('BIZCardGame', BIZCardGame);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZCardGame: BIZCardGame;
  }
}
