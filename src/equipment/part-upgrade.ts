import type { Cost } from '../data/index.ts';
import {
  APP,
  at,
  BagUnit,
  BoostRow,
  CostList,
  cell,
  DevelopType,
  EventManager,
  EventType,
  GetEquipImage$,
  GetItemName,
  gradeText,
  ImageChange,
  Label,
  madeOf,
  Node,
  onClick,
  RichText,
  rows,
  Skeleton,
  Sprite,
  TapGroup,
  tinted,
  tonesFor,
  UpdateButtonRedDot,
} from '../ui/index.ts';

/** A level's name, coloured by a quality if there is one. */
export type LevelText = readonly [text: string, quality?: number];

/** The next upgrade of a part: before and after, and its costs. */
export interface UpgradeStep {
  levels: readonly [now: LevelText, next: LevelText];
  attributes: readonly (readonly [now: string, next: string])[];
  /** Missing at the highest level. */
  costs?: readonly Cost[];
}

/** What a tab upgrades. Parts of the equipment count from 0. */
export interface PartUpgradeOptions {
  /** Null if the part has nothing to upgrade. */
  stepOf(part: number): UpgradeStep | null;
  /** Sends the upgrade. Runs when the button is tapped and the player can pay. */
  grow(part: number): void;
  onSelect?(part: number): void;
  /** Refreshes what the tab shows besides. */
  onShow(step: UpgradeStep | null): void;
}

/** A tab that upgrades the parts of the equipment step by step: shows the next step's gains and costs. */
export class PartUpgrade extends madeOf({
  nameBg: Node,
  equipName: Label,
  part: at('up/equip/part', ImageChange),
  icon: at('up/equip/icon', Sprite),
  gradeBg: at('up/gradeBg', Node),
  grade: at('up/gradeBg/grade', Label),
  effect: at('up/equip/10007', Skeleton),
  middle: Node,
  curLevel: at('middle/levelBoost/curLevel', RichText),
  nextLevel: at('middle/levelBoost/nextLevel', RichText),
  arrow: at('middle/levelBoost/arrow', Node),
  attrList: rows({ boost: at('', BoostRow) }),
  maxLevel: Node,
  costList: CostList,
  btnBoost: Node,
  tabs: at('down/equipBg/root', TapGroup),
  equip: at('down/equipBg/root/equip', [cell({ BagUnit: Node })]),
}) {
  /** The selected part, from 0. */
  currentSelect = -1;
  private growth!: PartUpgradeOptions;
  private readonly worn = [0, 1, 2, 3, 4, 5].map(() => new BagUnit());

  Open(part: number, growth: PartUpgradeOptions): void {
    const { tabs, btnBoost } = this.ui;
    this.growth = growth;
    this.ShowWorn();
    onClick(btnBoost, () => this.boost());
    tabs.OnClick = (tapped) => {
      if (tapped === this.currentSelect) return;
      this.RefreshSelect(tapped);
      growth.onSelect?.(tapped);
    };
    tabs.SetTags(part);
  }

  RefreshSelect(part = this.currentSelect): void {
    this.currentSelect = part;
    this.showPiece();
    this.showLevels();
    const step = this.growth.stepOf(part);
    const { ui } = this;
    this.growth.onShow(step);
    ui.middle.active = step !== null;
    ui.maxLevel.active = step !== null && !step.costs;
    ui.btnBoost.active = step?.costs !== undefined;
    ui.costList.Show(step?.costs);
    UpdateButtonRedDot(ui.btnBoost, ui.costList.lacking === null);
    if (!step) return;
    [ui.curLevel, ui.nextLevel].forEach((line, i) => {
      const [text, quality] = step.levels[i]!;
      line.text = quality ? tinted(text, tonesFor(line.color).qualities[quality - 1]!) : text;
    });
    const [[now], [next]] = step.levels;
    ui.arrow.active = ui.nextLevel.node.active = now !== next;
    ui.attrList.show(step.attributes, ({ boost }, [now, next]) => boost.Show(now, next, !!step.costs));
  }

  /**
   * Shows the effect of an upgrade, and a success message: of several requests sent together, only for the last one.
   * The tab refreshes itself.
   */
  Succeed(hasMessage: boolean): void {
    this.EffectActive();
    if (hasMessage) APP.Tips.DevelopFeedback(DevelopType.StrenghUp);
    EventManager.TriggerListener(EventType.OnEquipStrenLevelChange);
  }

  EffectActive(): void {
    this.ui.effect.setAnimation(0, 'idle');
  }

  /** Shows the equipment worn on all parts. */
  ShowWorn(): void {
    this.worn.forEach((unit, part) => {
      unit.data = APP.DATA.PetData.GetCharacterEquipByPart(part);
      unit.BindTrans(this.ui.equip[part]!.BagUnit);
      unit.SetNumActive(false);
    });
    this.showLevels();
  }

  private showLevels(): void {
    this.worn.forEach((unit, part) => {
      const level = APP.DATA.PetData.GetCharacterEquipStren(part);
      if (level) unit.SetLevel(level);
    });
  }

  private showPiece(): void {
    const { ui, currentSelect } = this;
    const piece = APP.DATA.PetData.GetCharacterEquipByPart(currentSelect);
    for (const node of [ui.nameBg, ui.icon.node, ui.gradeBg]) node.active = piece !== null;
    ui.part.node.active = piece === null;
    ui.part.ShowImage(currentSelect);
    if (!piece) return;
    ui.equipName.text = GetItemName(piece.id);
    ui.grade.text = gradeText(piece.id);
    GetEquipImage$(piece.cfg, ui.icon);
  }

  private boost(): void {
    if (this.ui.costList.lacking) APP.Tips.ShowItemNotEnough();
    else this.growth.grow(this.currentSelect);
  }
}
