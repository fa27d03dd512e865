/*
 * Shows the player's data from `APP.DATA.Role` in the parts of a head panel. The constructor binds
 * the parts, subscribes to `EVENTS` and fills the panel once; after that, each event fills it
 * again completely.
 */
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { EventType } from '../../core/events/event-type.ts';
import { ProgressBar } from '../../engine/controls/progress-bar.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { listen } from '../nodes/listen.ts';
import { type Bound, bindParts, type Report } from '../view/parts.ts';
import { RoleHead } from './role-head.ts';

const PARTS = { role_head: Node, role_name: Label, battle_number: Label, exp_slider: ProgressBar };
const EVENTS = [EventType.OnCheckHeadFrameRed, EventType.OnUserInfoChange];

/**
 * The player's own head, name and experience on the main screens. As a part of a view (`{ UIRoleInfo: UIRoleHead }`)
 * it updates itself.
 */
export class UIRoleHead {
  private readonly ui: Bound<typeof PARTS>;
  private readonly head: RoleHead;

  constructor(node: Node, report?: Report) {
    // The order matters: the head needs the bound `role_head`, and `RefreshRoleInfo` uses both
    // fields.
    this.ui = bindParts(node, PARTS, report);
    this.head = new RoleHead(this.ui.role_head);
    for (const event of EVENTS) listen(node, event, () => this.RefreshRoleInfo());
    this.RefreshRoleInfo();
  }

  static make(node: Node, report: Report): UIRoleHead {
    return new UIRoleHead(node, report);
  }

  RefreshRoleInfo(): void {
    const { Role } = APP.DATA;
    const { role_name, battle_number, exp_slider } = this.ui;
    role_name.text = Role.name;
    battle_number.text = '0';
    const need = ResTablesConfig.Ins.getTableByName('TableExp')[Role.level]?.exp;
    // `need` comes from the table row of the current level. With 30 of 120 points, the bar stands
    // at 0.25. Without a row, or with a need of 0, it is full, which also avoids a division by
    // zero.
    exp_slider.progress = need ? Role.exp / need : 1;
    this.head.Show(Role.head, Role.frame, Role.level, () => APP.BIZ.Additive('BIZSettings'));
    this.head.SetRed(APP.Helper.RedPointHelper.GetRoleInfoRed());
  }
}
