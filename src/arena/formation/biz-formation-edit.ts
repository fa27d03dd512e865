/*
 * Edits a working list of defence slots and sends it to the server only on a confirmed save. The
 * selected slot steers the screen: with one selected, a tap on a monster tries to fill it; with
 * none, the tap opens the monster's details. Changes of the selection go through select, which
 * redraws the slots and switches between the hint and the save buttons. Both save buttons meet in
 * saveDefence, which checks the daily limit and asks for confirmation.
 */
import type { FormationSlot } from '../../data/index.ts';
import {
  APP,
  at,
  EventType,
  FigurePlace,
  Label,
  Node,
  onClick,
  ResTablesConfig,
  registerController,
  resourceManager,
  rows,
  TapGroup,
  textOf,
  toast,
  withView,
} from '../../ui/index.ts';
import { defaultDefence, fillFreeSlots, isSavedDefence, placeMonster } from './defence.ts';
import { SlotCell } from './slot-cell.ts';
import { conditionOf, confirm, diamonds, type FormationRow, pay } from './unlocking.ts';

const MONSTER = 1;

const monstersOf = (kind: number): FormationRow[] =>
  Object.values(ResTablesConfig.Ins.getTableByName('TableArenaFormation')).filter(
    ({ majorType, minorType }) => majorType === MONSTER && minorType === kind,
  );

/**
 * Editor of the player's arena defence: choose a slot, then a monster of its kind. It can be saved once a day, again
 * from midnight on. Slots left empty get default monsters (`server/features/arena/defence.ts`).
 */
class BIZFormationEdit extends withView({
  name: 'UIFormationEdit',
  load: () => resourceManager.resArena.loadUIFormationEdit(),
  layer: 2,
  pop: 'content',
  ui: {
    mask: at('mask', Node),
    btnClose: Node,
    tapRoot: TapGroup,
    monsters: at(
      'content/up/list',
      rows({ root: at('', Node), mask: Node, spine: FigurePlace, monsterName: Label }),
    ),
    slots: at('content/down/formation/list', rows({ slot: at('', SlotCell) })),
    tip: Node,
    btnSave: Node,
    btnQuickEdit: Node,
  },
}) {
  /**
   * Filled on opening and again after a successful save. A data change redraws this list without
   * reloading it.
   */
  private slots: FormationSlot[] = [];
  /** The slot that waits for a monster. */
  private selected: FormationSlot | null = null;

  override OnOpen(): void {
    const { ui } = this;
    this.slots = APP.DATA.Arena.GetFormationData();
    for (const back of [ui.mask, ui.btnClose]) {
      // The first tap only drops the selection; the next one leaves.
      onClick(back, () => (this.selected ? this.select(null) : this.Leave()));
    }
    onClick(ui.btnSave, () => this.save());
    onClick(ui.btnQuickEdit, () => this.saveDefence(() => defaultDefence(this.slots)));
    ui.tapRoot.OnClick = () => this.showMonsters();
    ui.tapRoot.SetTags(0);
    // Keeps unsaved changes: a server update can only unlock more.
    this.Listen(EventType.OnArenaDataChange, this.OnRefresh);
  }

  override OnRefresh(): void {
    this.showMonsters();
    this.select(this.selected);
  }

  private showMonsters(): void {
    // Tabs count from 0 and kinds from 1, so tab 0 lists the monsters with minorType 1.
    const monsters = monstersOf(this.ui.tapRoot.selected + 1);
    this.ui.monsters.show(monsters, ({ root, mask, spine, monsterName }, row) => {
      mask.active = !APP.DATA.Arena.GetIsMonsterUnlocked(row.id);
      monsterName.text = ResTablesConfig.Ins.getTableByName('animalTable')[row.monsterId]?.animalName ?? '';
      spine.ShowMonster(row.monsterId);
      onClick(root, () => this.chooseMonster(row));
    });
  }

  private select(slot: FormationSlot | null): void {
    const { ui } = this;
    this.selected = slot;
    ui.tip.active = slot !== null;
    ui.btnSave.active = ui.btnQuickEdit.active = slot === null;
    // The highlight compares objects, not contents, so the selected slot must be an element of the
    // current list. That is why the selection is cleared after a save has replaced the list.
    ui.slots.show(this.slots, ({ slot: cell }, data) => {
      const isLocked = !APP.DATA.Arena.GetIsSlotUnlocked(data.raw.monsterId);
      cell.Show(data, isLocked, data === slot);
      onClick(cell.node, () => {
        // A locked slot can't be selected and offers its unlocking instead. A second tap on the
        // selected slot clears the selection.
        if (isLocked) offerSlot(data.raw);
        else this.select(data === this.selected ? null : data);
      });
    });
  }

  private chooseMonster(row: FormationRow): void {
    const { selected } = this;
    if (!selected) {
      this.Additive('BIZFormationMonster', row);
    } else if (!APP.DATA.Arena.GetIsMonsterUnlocked(row.id)) {
      toast(10844, 1); // 未解锁
    } else if (selected.raw.minorType !== row.minorType) {
      toast(10871, 1); // 槽位不匹配
    } else {
      // Nothing is sent here; the selection is cleared, which redraws the slots and brings the
      // save buttons back.
      placeMonster(this.slots, selected, row.monsterId);
      this.select(null);
    }
  }

  // --- Saving, once a day

  private save(): void {
    // The note about an unchanged team appears only while a change is left today. Otherwise
    // saveDefence runs and reports the used-up limit, even for an unchanged team.
    if (isSavedDefence(this.slots) && APP.DATA.Arena.GetCanChangeFormation())
      toast(10870, 1); // 与原阵容相同
    else this.saveDefence(() => fillFreeSlots(this.slots));
  }

  /**
   * Takes a function rather than a finished team, so the team is put together only when the player
   * confirms.
   */
  private saveDefence(team: () => ReturnType<typeof fillFreeSlots>): void {
    const { Arena } = APP.DATA;
    if (!Arena.GetCanChangeFormation()) {
      toast(10869, 1); // 今日修改次数已用尽
      return;
    }
    // The count can be the fixed 1/1, because the check above has returned if today's change is
    // used up.
    confirm(10865, textOf(10866, textOf(10867, 1, 1)), () =>
      // 修改确认 / 确认是否保存此防守阵容\n（空置的槽位将自动填充）\n\n{0} / 今日剩余修改次数:{0}/{1}
      Arena.SetTeam(team(), () => {
        // Reads the slots back from the data after the save, so the screen shows the stored
        // defence, including the slots that were filled automatically.
        this.slots = Arena.GetFormationData();
        this.select(null);
        toast(10874, 1); // 设置成功
      }),
    );
  }
}

/** Names the condition that unlocks a slot, and offers to pay diamonds instead. */
function offerSlot(raw: FormationRow): void {
  const { isForceUnlock, forceUnlockCost } = raw;
  const condition = conditionOf(raw);
  const message = isForceUnlock
    ? textOf(10862, condition, textOf(10861, diamonds(forceUnlockCost))) // {0},免费解锁此槽位，或{1}立即解锁? / 花费{0}钻石
    : textOf(10863, condition); // {0}可解锁此槽位
  // Confirming pays only if the slot may be bought; otherwise the dialog just names the condition.
  confirm(10864, message, () => isForceUnlock && pay(raw, forceUnlockCost)); // 槽位解锁
}

registerController('BIZFormationEdit', BIZFormationEdit);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZFormationEdit: BIZFormationEdit;
  }
}
