/*
 * Lists the defeated bosses and shows the boxes of the chosen one, which a click opens or looks
 * into. The screen fills in steps: the player's data gives the bosses, a second request the opened
 * boxes, a third the names of those who opened them. Each step draws the screen again with what is
 * known so far. A countdown runs beside this and redraws once the chosen boss's time is over.
 */
import type { DefeatedBoss } from '../../data/camp/abysm.ts';
import { BOXES_OF_A_BOSS } from '../../rules/abyss.ts';
import { AbyssMonsterConfig } from '../../tables/camp.ts';
import { MiniUserInfoType as Flag } from '../../tables/enums/modes.ts';
import {
  APP,
  at,
  Button,
  cardView,
  EventType,
  eachSecond,
  faceOf,
  type Goods,
  GoodsCell,
  Guest,
  ImageChange,
  Label,
  Node,
  onClick,
  put,
  registerController,
  rows,
  Sprite,
  showAwards,
  toast,
  withPopUp,
  word,
} from '../../toolbox/index.ts';
import type { AbyssBox } from '../../wire/camp.ts';
import { currentBosses } from './bosses.ts';

/**
 * Positions of the boxes, counted from 0. Opened boxes refer to them by `pos`.
 */
const BOXES = Array.from({ length: BOXES_OF_A_BOSS }, (_, i) => i);

const SHEET = { full: 1060, empty: 640 };

/**
 * The boxes of defeated bosses: each boss leaves sixty, and each member of the camp can open one of them. Boxes
 * disappear after `BoxTime` (`content/card-game/tables/camp.ts`), and each Monday. Then players get those that they
 * haven't opened.
 */
class BIZAbysmBox extends withPopUp({
  name: 'UIAbysmBox',
  load: cardView('camp/UIAbysmBox'),
  layer: 3,
  ui: {
    bosses: rows({ look: at('', ImageChange), face: Sprite, layer: Label, img_Red: Node }),
    txt_Tips: Label,
    boxes: rows({ chest: ImageChange, award: GoodsCell, txt_Name: Label }),
    img_NoBox: Node,
    sheet: at('content', Node),
    btnStrike: Button,
    nobody: at('content/img_NoBox/guest', Guest),
    guest: at('content/guest', Guest),
  },
}) {
  /**
   * Id of the chosen boss, or 0 when there is none.
   */
  private chosen = 0;
  /**
   * Names by player id. They are kept when another boss is chosen, so known players aren't asked
   * for again.
   */
  private names = new Map<number, string>();
  /** Whether the unopened boxes are shown as gone. */
  private areGone = false;

  override OnOpen(boss = 0): void {
    this.chosen = boss;
    onClick(this.ui.btnStrike, () => this.openWeakest());
    eachSecond(this.ui.txt_Tips, () => this.countDown());
    // Another boss is defeated, or a new week has begun
    this.Listen(EventType.OnRefreshAbysmMain, () => this.sync());
    this.sync();
  }

  private sync(): void {
    APP.DATA.Abysm.GetAbysmPlayerData(() => {
      // The answer can arrive after the screen was closed. The later callbacks check the same.
      if (!this.IsActive) return;
      const { defeated } = APP.DATA.Abysm;
      const [first] = defeated;
      // Keeps the choice while that boss is still listed. Otherwise it takes the first one, or 0
      // if the list is empty.
      if (!defeated.some(({ id }) => id === this.chosen)) this.chosen = first?.id ?? 0;
      this.load();
      this.Refresh();
    });
  }

  private get boss(): DefeatedBoss | undefined {
    return APP.DATA.Abysm.defeated.find(({ id }) => id === this.chosen);
  }

  private get taken(): readonly AbyssBox[] {
    return (this.boss && APP.DATA.Abysm.openedBoxes(this.boss)) ?? [];
  }

  private load(): void {
    const { boss } = this;
    if (!boss) return;
    APP.DATA.Abysm.AbysmGetBoxData(boss.stage, boss.layer, () => {
      if (!this.IsActive) return;
      this.Refresh();
      // Asks only for names still missing, and sends no request when there are none.
      const uids = this.taken.map(({ uid }) => uid).filter((uid) => !this.names.has(uid));
      if (!uids.length) return;
      APP.Helper.NetworkHelper.GetRankListUserInfos(Flag.getFlagUserName, uids, (users) => {
        for (const { uid, name } of users) this.names.set(uid, name);
        this.Refresh();
      });
    });
  }

  /** Whether the time for opening boxes is over. */
  private get isOver(): boolean {
    // Over from the very second of `until`, which matches the countdown, where 0 seconds left is
    // over too. False without a boss.
    return !!this.boss && this.boss.until <= APP.TIME.Now();
  }

  override OnRefresh(): void {
    const { ui, taken, isOver } = this;
    // Remembers which state was drawn, so that `countDown()` can notice when it no longer fits.
    this.areGone = isOver;
    const { Abysm } = APP.DATA;
    const { defeated } = Abysm;
    const self = APP.DATA.Role.id;
    ui.img_NoBox.active = !defeated.length;
    ui.sheet.height = defeated.length ? SHEET.full : SHEET.empty;
    // Sorted as numbers; the default order would put 10 before 2. `map()` made a new array, so the
    // stored boxes keep their order.
    const opened = taken.map(({ pos }) => pos).sort((a, b) => a - b);
    // Before the end, all positions are shown, opened or not. Afterwards only the opened ones
    // remain, and without a defeated boss there are none.
    const shown = isOver ? opened : defeated.length ? BOXES : [];
    ui.nobody.ShowBelow(ui.boxes, 0, this.Name);
    // Place the guest below the remaining boxes
    ui.guest.ShowBelow(ui.boxes, defeated.length ? shown.length : BOXES.length, this.Name);
    ui.bosses.show(defeated, ({ node, look, face, layer, img_Red }, boss) => {
      look.ShowImage(Number(boss.id === this.chosen));
      put(face, faceOf(AbyssMonsterConfig.Get(boss.id)?.Monster ?? 0));
      layer.text = `${boss.stage}-${boss.layer}`;
      img_Red.active = Abysm.hasBox(boss);
      // Refreshes without waiting for the request, so the new choice shows immediately. `load()`
      // draws again when the boxes arrive.
      onClick(node, () => {
        this.chosen = boss.id;
        this.load();
        this.Refresh();
      });
    });
    ui.boxes.show(shown, ({ node, chest, award, txt_Name }, pos) => {
      const box = taken.find((one) => one.pos === pos);
      const [first] = box?.awards ?? [];
      chest.ShowImage(Number(!!box));
      award.node.active = !!first;
      if (first) award.Show(first);
      // Stays empty until the third request has brought the name.
      const name = box?.uid === self ? word('arean_self') : this.names.get(box?.uid ?? 0);
      txt_Name.text = box ? (name ?? '') : '';
      // An opened box shows what was in it, whoever opened it. A closed one is tried for the
      // player.
      onClick(node, () => (box ? APP.BIZ.Additive('BIZGetItem', box.awards) : this.open(pos)));
    });
  }

  private open(pos: number): void {
    const { boss, taken } = this;
    if (!boss) return;
    // One box per boss for each player: any box with their own id rules out another.
    if (taken.some(({ uid }) => uid === APP.DATA.Role.id)) {
      toast(word('abysm_box_taken'));
      return;
    }
    // Also passed on its own as the last argument, where it reads the boxes again without showing
    // awards.
    const load = () => {
      if (this.IsActive) this.load();
    };
    const take = ({ awards }: { awards: Goods[] }) => {
      showAwards(awards);
      load();
    };
    APP.DATA.Abysm.AbysmGetBox(boss.stage, boss.layer, boss.id, pos, take, load);
  }

  /** Opens the boss with the least health: there are no boxes until one is defeated. */
  private openWeakest(): void {
    // Chosen before this screen closes, then opened in its place. With no current bosses, the
    // screen just closes.
    const [weakest] = currentBosses().sort((a, b) => a.left - b.left);
    this.Leave();
    if (weakest) APP.BIZ.Additive('BIZAbysmBossDetail', weakest.Config.ID);
  }

  private countDown(): void {
    // Redraws only when the state changes: with `until` at 1000, nothing happens at 999, and at
    // 1000 the unopened boxes vanish. The refresh stores the new state, so the next second doesn't
    // redraw again.
    if (this.isOver !== this.areGone) this.Refresh();
    const left = (this.boss?.until ?? 0) - APP.TIME.Now();
    this.ui.txt_Tips.text = this.boss
      ? word(left > 0 ? 'abysm_box_countdown' : 'abysm_box_over', APP.TIME.S2HMS(Math.max(0, left)))
      : '';
  }
}

registerController('BIZAbysmBox', BIZAbysmBox);

/**
 * Makes the screen's name and type known to the shared `Screens` interface.
 */
declare module '../../../core/screens.ts' {
  interface Screens {
    BIZAbysmBox: BIZAbysmBox;
  }
}
