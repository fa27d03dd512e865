/*
 * Raises the levels of the equipment parts, either one level of the shown part or as many levels
 * on as many parts as can be paid. PartUpgrade draws the page and calls back into this class for
 * the step to show and for the upgrade to send. Both ways of upgrading end in strengthen, whose
 * reply updates the pet data, redraws the page and starts a postponed round if there is one.
 */
import { C2S_PetEquipStren } from '../codec/index.ts';
import {
  APP,
  ask,
  at,
  GetAttrName,
  GetAttrValue,
  GetLvString,
  GuidePrefs,
  isAsking,
  Node,
  onClick,
  ResTablesConfig,
  registerController,
  resourceManager,
  textOf,
  withView,
} from '../ui/index.ts';
import { PartUpgrade, type UpgradeStep } from './part-upgrade.ts';

const STRENGTHENED = 10066;

/**
 * Strengthens the parts of the equipment level by level. A level belongs to the part, whatever is worn there. Highest
 * level, costs and gains: `content/tables/growth/equipment.ts`.
 */
class BIZEquipForge extends withView({
  name: 'UIEquipForge',
  load: () => resourceManager.resPrefabBag.loadUIEquipForge(),
  layer: 2,
  ui: { page: at('', PartUpgrade), btnQuickBoost: Node },
}) {
  /**
   * Set when the player asks for all parts while a request is running; the reply to that request
   * then starts the round.
   */
  private wantsAll = false;

  override OnOpen(part = 0): void {
    const { page, btnQuickBoost } = this.ui;
    onClick(btnQuickBoost, () => this.strengthenAll());
    page.Open(part, {
      stepOf: (shown) => this.stepOf(shown),
      grow: (shown) => {
        // A tap during a running request is dropped, not queued.
        if (!isAsking(C2S_PetEquipStren)) this.strengthen(shown, 1);
      },
      onShow: (step) => {
        btnQuickBoost.active = step?.costs !== undefined;
      },
    });
  }

  override OnRefresh(): void {
    this.ui.page.RefreshSelect();
  }

  private stepOf(part: number): UpgradeStep {
    const { PetData } = APP.DATA;
    const level = PetData.GetCharacterEquipStren(part) ?? 0;
    const next = ResTablesConfig.Ins.getEquipNextStrenData(part);
    // Without a next step the part is at its highest level, so the step looked up from one level
    // lower supplies the level and attributes to show: at level 100, the one from 99.
    const shown = next ?? ResTablesConfig.Ins.getEquipNextStrenData(part, level - 1)!;
    const sums = PetData.GetEquipAddAttrByPart(part) ?? {};
    return {
      levels: [[GetLvString(level)], [GetLvString(shown.intensify_level)]],
      attributes: shown.add_attrs.map(([kind, id, gain]) => {
        // A part that has no levels yet has no sum, which counts as 0. A gain of 2 then shows +2
        // as the next value.
        const sum = sums[`${kind}_${id}`] ?? 0;
        const name = GetAttrName(kind, id);
        const now = `+${GetAttrValue(id, sum)}`;
        return [name + now, next ? `${name}+${GetAttrValue(id, sum + gain)}` : textOf(STRENGTHENED) + now];
      }),
      costs: next?.intensify_consume,
    };
  }

  /**
   * Strengthens all parts as far as the materials last, the first parts first. Waits for a running request, which
   * changes the materials.
   */
  private strengthenAll(): void {
    // Also resets the flag when nothing is running, so that the replies of this round do not start
    // another.
    this.wantsAll = isAsking(C2S_PetEquipStren);
    if (this.wantsAll) return;
    // Parts that cannot gain a level are dropped first, so that the last entry left is really the
    // last request.
    const levels = Object.entries(ResTablesConfig.Ins.getEquipCanStrenghLevel()).filter(([, more]) => more);
    levels.forEach(([part, more], i) => {
      // One request for each part, carrying its number of levels. Only the last one brings the
      // success message.
      this.strengthen(Number(part), more, i === levels.length - 1);
    });
  }

  private strengthen(part: number, lv: number, isLast = true): void {
    const { PetData } = APP.DATA;
    // The protocol counts positions from 1, the client counts parts from 0.
    ask(C2S_PetEquipStren, { petId: PetData.GetCharacterId() ?? 0, pos: part + 1, lv }, ({ pos }) => {
      if (pos) PetData.UpdateCharacterStrength(pos - 1);
      APP.GUIDE.SetGuidePlayerPrefs(GuidePrefs.GUIDE_FIRST_FORGED_EQUIP, 1);
      // Must follow the update above, because stepOf reads the level from the pet data.
      this.Refresh();
      this.ui.page.Succeed(isLast);
      if (this.wantsAll) this.strengthenAll();
    });
  }
}

registerController('BIZEquipForge', BIZEquipForge);

declare module '../core/screens.ts' {
  interface Screens {
    BIZEquipForge: BIZEquipForge;
  }
}
