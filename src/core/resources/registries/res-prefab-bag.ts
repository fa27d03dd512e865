/*
 * Collects the loaders for the bag and the screens around it, and chooses the detail view for an
 * item by its kind. The loaders are function fields built by helpers of `ResLoadBase`.
 * `loadBagItemDetail` looks the kind up in the table `details`, which reuses some of these fields.
 * Fields are initialised from top to bottom, so those that the table reads must stay above it.
 */
import type { Prefab } from '../../../engine/assets/asset.ts';
import type { ProgressObserver } from '../asset-loader.ts';
import { Bundle_Name } from '../bundle-name.ts';
import { type Loader, ResLoadBase } from '../res-load-base.ts';

/**
 * Shared by `loadUICostume` and `isUICostumeComplete`, so the check asks for the same views that
 * the loader requests.
 */
const COSTUME = ['UICostume', 'UICostumeShow', 'UICostumeSkillEquip'];

/** The card game's pop-up with the details of one item. */
const SHEET = 'wear/UIWearSheet';

/** Views of the bag, items, equipment, gems, partners, costumes and arcane skills. */
export class ResPrefabBag extends ResLoadBase {
  readonly load = this.bulk(Bundle_Name.UI, 'bag/UIBag', 'bag/EquipSlot');

  /**
   * Brings the confirmation view along with the details, whereas the entry for kind 10 in
   * `details` loads `UIGemDetail` alone.
   */
  readonly loadUIGemDetail = this.group('bag/', 'UIGemDetail', 'UIGemConfirmInlay');
  readonly loadUIGemInlay = this.one('bag/UIGemInlay');
  readonly loadUIItemDetail = this.one('bag/UIItemDetail');
  readonly loadUIEquipCompare = this.one('bag/UIEquipCompare');
  readonly loadUIEquipForge = this.one('bag/UIEquipForge');
  readonly loadUIEquipDecompose = this.one('bag/UIEquipDecompose');
  readonly loadUISynthesis = this.one('bag/UISynthesis');
  readonly loadUIGemOverview = this.one('bag/UIGemOverview');
  readonly loadUIGemWash = this.one('bag/UIGemWash');
  readonly loadUIEquipDevelop = this.one('bag/UIEquipDevelop');
  readonly loadUIEquipQualityUp = this.one('bag/UIEquipQualityUp');

  readonly loadUIPartner = this.group('partner/', 'UIPartner', 'UIPartnerEdit');
  readonly loadUIPartnerDevelop = this.group(
    'partner/',
    'UIPartnerDevelop',
    'UIPartnerQualityUpComp',
    'UIPartnerLevelUpComp',
  );
  readonly loadUIPartnerUnlock = this.one('partner/UIPartnerUnlock');

  readonly loadUICostume = this.group('costume/', ...COSTUME);
  readonly loadUICostumeUp = this.one('costume/UICostumeUp');

  readonly loadUIArcaneSkill = this.one('arcaneSkill/UIArcaneSkill');
  readonly loadUIArcaneSkillShow = this.one('arcaneSkill/UIArcaneSkillShow');
  readonly loadUIArcaneSkillEquip = this.one('arcaneSkill/UIArcaneSkillEquip');
  readonly loadUIArcaneSkillUp = this.one('arcaneSkill/UIArcaneSkillUp');

  // Not called in this client

  readonly loadUIEquDetail = this.viewAs('UIEquDetail', SHEET);
  /**
   * `viewAs` takes the name first and the file's path second. One file can thus serve several
   * names: `UIEquDetail` and `UICoreDetail` both come from `SHEET`.
   */
  readonly loadUICoreDetail = this.viewAs('UICoreDetail', SHEET);
  readonly loadUIResolve = this.viewAs('UIResolve', 'wear/UIWearBag');

  isUICostumeComplete(): boolean {
    return this.hasAll(COSTUME);
  }

  /** The detail view for each kind of item. */
  private readonly details: Readonly<Record<number, Loader<Prefab>>> = {
    0: this.loadUIItemDetail,
    1: this.loadUIEquDetail,
    2: this.loadUIEquDetail,
    5: this.loadUICoreDetail,
    6: this.loadUICoreDetail,
    7: this.viewAs('UIDNAImprintDetail', SHEET),
    8: this.viewAs('UIHonorItemDetail', SHEET),
    9: this.loadUIItemDetail,
    10: this.one('bag/UIGemDetail'),
    11: this.viewAs('UIFeatureGemDetail', SHEET),
  };

  /**
   * Resolves without a value; the loaded view is found by its name afterwards, for example with
   * `isExist`. Kind 5 runs `loadUICoreDetail`, while a kind without an entry, such as 3, loads
   * nothing and still resolves.
   */
  async loadBagItemDetail(kind: number, progress?: ProgressObserver): Promise<void> {
    await this.details[kind]?.(progress);
  }
}
