/*
 * Shows and sends quality upgrades for the worn pieces, with PartUpgrade as the page. For the
 * selected part, stepOf turns the current and the next table row into names, attribute pairs and
 * costs, or gives null if there is nothing to upgrade. improve sends the request and applies the
 * reply to the piece named by its position. Apart from that, the class tracks whether the player
 * has looked at a part with a red point and stores this when the view closes.
 */
import { C2S_EquipQualityUp } from '../codec/index.ts';
import { QUALITY_UP_SEEN } from '../data/index.ts';
import {
  APP,
  askOnce,
  at,
  DevelopType,
  EventManager,
  EventType,
  GetAttrName,
  GetAttrValue,
  GetEquipImage$,
  GetExtraAttrType,
  GetQualityName,
  loadTriumph,
  Node,
  ResTablesConfig,
  type RowOf,
  registerController,
  resourceManager,
  showQualityUp,
  withView,
} from '../ui/index.ts';
import { type LevelText, PartUpgrade, type UpgradeStep } from './part-upgrade.ts';

/**
 * One table row: a quality and level with its attributes and its cost.
 */
type QualityStep = RowOf<'TableEquipQualityUp'>;

/** Raises the quality of worn equipment, one step at a time. Costs: `content/tables/growth/equipment.ts`. */
class BIZEquipQualityUp extends withView({
  name: 'UIEquipQualityUp',
  load: () => resourceManager.resPrefabBag.loadUIEquipQualityUp(),
  layer: 2,
  ui: { page: at('', PartUpgrade), nothing: Node },
}) {
  /** Whether the player has opened a part with a red point. */
  private flag = false;

  override OnOpen(part = 0): void {
    const { page, nothing } = this.ui;
    this.flag = false;
    loadTriumph(DevelopType.StrenghUp);
    page.Open(part, {
      stepOf: (shown) => this.stepOf(shown),
      grow: (shown) => this.improve(shown),
      onSelect: (shown) => this.clearRedPoint(shown),
      onShow: (step) => {
        nothing.active = step === null;
      },
    });
    // A piece may be put on or changed while this page is open, so the row of worn pieces is drawn
    // again.
    this.Listen(EventType.OnPetDataChange, () => page.ShowWorn());
  }

  override OnRefresh(): void {
    this.ui.page.RefreshSelect();
  }

  override OnPassive(): void {
    super.OnPassive();
    // Saved on closing only, and only if a marked part was opened; a visit without one leaves the
    // stored value alone.
    if (this.flag) APP.PlayerPrefsManager.SetInt(QUALITY_UP_SEEN, 1, true);
  }

  private clearRedPoint(part: number): void {
    // This is the helper's own object, indexed by parts from 0. Clearing an entry changes it for
    // other readers too, and the event makes them look again.
    const flags = APP.Helper.RedPointHelper.EquipQualityUpFlag;
    if (!flags[part]) return;
    this.flag = true;
    flags[part] = false;
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  }

  private stepOf(part: number): UpgradeStep | null {
    const piece = APP.DATA.PetData.GetCharacterEquipByPart(part);
    const steps = ResTablesConfig.Ins.getEquipQualityUpData(piece);
    if (!steps) return null;
    const [now, next] = steps;
    // At the highest step the current row stands on both sides. The two names are then equal,
    // which makes PartUpgrade hide the arrow and the second name.
    const shown = next ?? now;
    return {
      levels: [nameOf(now), nameOf(shown)],
      attributes: [...baseAttributes(now, shown), ...extraAttributes(part, shown)],
      costs: next?.cost,
    };
  }

  private improve(part: number): void {
    const { PetData } = APP.DATA;
    // The old quality is read before sending, because the reply changes the piece in place and the
    // success picture needs both values.
    const { id = 0, quality: before = 0 } = PetData.GetCharacterEquipByPart(part) ?? {};
    const petId = PetData.GetCharacterId() ?? 0;
    askOnce(C2S_EquipQualityUp, { id, petId, pos: part + 1 }, (reply) => {
      // By now the player may have selected another part.
      const piece = PetData.GetCharacterEquipByPart((reply.pos ?? 0) - 1);
      piece?.UpdateQualityInfo(reply);
      this.Refresh();
      // No message here, as the picture below announces the result.
      this.ui.page.Succeed(false);
      // The piece is updated in any case, but the picture appears only while this view is still
      // open.
      if (!piece || !this.ui.isOpen) return;
      showQualityUp(DevelopType.StrenghUp, before, piece.quality, (_, picture) =>
        GetEquipImage$(piece.cfg, picture),
      );
    });
  }
}

function nameOf({ quality, level }: QualityStep): LevelText {
  return [GetQualityName(quality, level), quality];
}

/** The attributes of both steps, also those that only one of them has. */
function baseAttributes(now: QualityStep, next: QualityStep): UpgradeStep['attributes'] {
  // Each entry is [kind, id, now, next]. A value of 10 that rises to 16 for kind 1 and id 5 is
  // kept as [1, 5, 10, 16].
  const sums = new Map<string, [kind: number, id: number, ...sums: [now: number, next: number]]>();
  [now, next].forEach(({ base_attr }, i) => {
    for (const [kind, id, value] of base_attr) {
      const key = `${kind}_${id}`;
      // Both values start at 0, so an attribute that only the next step has is shown as growing
      // from 0.
      if (!sums.has(key)) sums.set(key, [kind, id, 0, 0]);
      // Index 2 is the current value and 3 the next one. A value is set, not added, so a repeated
      // attribute within one row would keep its last value.
      sums.get(key)![i === 0 ? 2 : 3] = value;
    }
  });
  return [...sums.values()].map(([kind, id, ...both]) => {
    const [before, after] = both.map((sum) => `${GetAttrName(kind, id)}+${GetAttrValue(id, sum)}`);
    return [before!, after!];
  });
}

/** The unlocked extra attributes, now and after the next step. Values are tenths of a percent. */
function extraAttributes(part: number, next: QualityStep): UpgradeStep['attributes'] {
  // Keyed by nature: if two places share one, the later place replaces the values of the earlier.
  const byNature = new Map<number, [now: string, next: string]>();
  for (const [place, nature, value] of APP.DATA.PetData.GetEquipExtraAttr(part)) {
    const words = (sum: number) => `${GetExtraAttrType(nature)}+${sum / 10}%`;
    // `place` counts from 1, the row's array from 0. If the next row has no entry there, the
    // current value is repeated. A value of 25 reads as 2.5%.
    byNature.set(nature, [words(value), words(next.extra_attr[place - 1]?.[1] ?? value)]);
  }
  return [...byNature.values()];
}

registerController('BIZEquipQualityUp', BIZEquipQualityUp);

declare module '../core/screens.ts' {
  interface Screens {
    BIZEquipQualityUp: BIZEquipQualityUp;
  }
}
