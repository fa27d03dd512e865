/*
 * Lists the stages of one battle type that have a first-pass reward, with the player who passed
 * each first and the state of the reward. `OnOpen` stores the battle type, which the stage filter,
 * the refresh and the claim all read. A claim writes the server's reply into `APP.DATA.Stage` and
 * then refreshes, so the rows always follow that shared data.
 */
import { C2S_GetStageServerReward } from '../../codec/index.ts';
import {
  APP,
  askOnce,
  at,
  BattleType,
  GetChapterName,
  ImageChange,
  ItemUnit,
  Label,
  Node,
  onClick,
  ResTablesConfig,
  RoleHead,
  registerController,
  resourceManager,
  rows,
  ShowOtherPlayerInfo,
  showAwards,
  textOf,
  withPopUp,
} from '../../ui/index.ts';

const PASSED = 10805;

/**
 * Rewards for the server's progress: once any player has passed a stage, everybody can claim its reward once, at any
 * time later. Goods: `firstPassAward` in `content/tables/battle/stages/main.ts`.
 */
class BIZProgressAwards extends withPopUp({
  name: 'UIProgressAwards',
  load: () => resourceManager.resBases.loadProgressAwards(),
  ui: {
    list: rows({
      back: at('', ImageChange),
      title: Label,
      achieve: Node,
      notAchieve: Node,
      head: RoleHead,
      roleName: Label,
      award: ItemUnit,
      btnGet: Node,
      red: at('btnGet/red', Node),
    }),
  },
}) {
  private type = BattleType.Main;

  override OnOpen(type = BattleType.Main): void {
    this.type = type;
  }

  /**
   * Filters the table anew at each access. `OnRefresh` reads it once, so that the rows shown and
   * the index to scroll to come from the same array.
   */
  private get stages() {
    const rows = Object.values(ResTablesConfig.Ins.getTableByName('battleInfoTable'));
    return rows.filter(({ functionId, firstPassAward }) => functionId === this.type && firstPassAward.length);
  }

  override OnRefresh(): void {
    const { Stage } = APP.DATA;
    const { type, stages } = this;
    // Skips the first element of `firstPassAward`: the second is the item, the third its count,
    // and both fall back to 0.
    this.ui.list.show(stages, (row, { id, firstPassAward: [, item = 0, count = 0] }) => {
      const first = Stage.GetFirstPassUser(type, id);
      const isTaken = Stage.IsGetAward(type, id);
      row.title.text = textOf(PASSED, GetChapterName(id));
      row.back.ShowImage(first ? 1 : 0);
      row.achieve.active = first !== undefined;
      row.notAchieve.active = !first;
      // The button and its dot need both conditions: somebody has passed the stage, and this
      // player hasn't taken the reward yet.
      row.btnGet.active = row.red.active = first !== undefined && !isTaken;
      row.award.ShowGoods(item, count);
      row.award.SetSelect(isTaken);
      row.award.ShowEffect(first !== undefined && !isTaken);
      onClick(row.btnGet, () => this.claim());
      // Nobody has passed this stage, so there is no player to read a name or head from.
      if (!first) return;
      row.roleName.text = first.name;
      row.head.Show(first.head, first.frame, first.level, () => ShowOtherPlayerInfo(first.uid));
    });
    // Scroll to the first reward to claim, otherwise to the farthest stage passed on the server.
    const next = Stage.GetFirstNotGetAward(type) ?? Stage.GetCurMaxPassedStage(type);
    // `findIndex` gives -1 if the stage isn't in the filtered list; the list then scrolls to its
    // top.
    this.ui.list.list.scrollTo(
      Math.max(
        0,
        stages.findIndex(({ id }) => id === next),
      ),
    );
  }

  /** Claims all waiting rewards at once. */
  private claim(): void {
    askOnce(C2S_GetStageServerReward, { id: 0 }, (reply) => {
      showAwards(reply.awards);
      // The infos are stored with the battle type of this screen added to each. A reply without
      // infos leaves the field undefined.
      const infos = reply.infos?.map((info) => ({ ...info, funId: this.type }));
      // The data must be stored before the refresh, which reads from it what is taken.
      APP.DATA.Stage.SetFirstPassAwardData({ ...reply, infos });
      this.Refresh();
    });
  }
}

registerController('BIZProgressAwards', BIZProgressAwards);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZProgressAwards: BIZProgressAwards;
  }
}
