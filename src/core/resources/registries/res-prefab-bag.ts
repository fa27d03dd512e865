import type { ProgressObserver } from '../asset-loader.ts';
import { Bundle_Name } from '../bundle-name.ts';
import { ResLoadBase } from '../res-load-base.ts';

const COSTUME = ['UICostume', 'UICostumeShow', 'UICostumeSkillEquip'];
/** Detail view for each kind of item. */
const DETAILS: Record<number, string> = {
  0: 'UIItemDetail',
  1: 'UIEquDetail',
  2: 'UIEquDetail',
  5: 'UICoreDetail',
  6: 'UICoreDetail',
  7: 'UIDNAImprintDetail',
  8: 'UIHonorItemDetail',
  9: 'UIItemDetail',
  10: 'UIGemDetail',
  11: 'UIFeatureGemDetail',
};

/** Views of the bag, items, equipment, gems, partners, costumes and arcane skills. */
export class ResPrefabBag extends ResLoadBase {
  readonly load = this.bulk(Bundle_Name.UI, 'bag/UIBag', 'bag/EquipSlot');

  readonly loadUIGemDetail = this.group('bag/', 'UIGemDetail', 'UIGemConfirmInlay');
  readonly loadUIGemInlay = this.one('bag/UIGemInlay');
  readonly loadUIItemDetail = this.one('bag/UIItemDetail');
  readonly loadUIEquipCompare = this.one('bag/UIEquipCompare');
  readonly loadUIEquipForge = this.one('bag/UIEquipForge');
  readonly loadUIEquipDecompose = this.one('bag/UIEquipDecompose');
  readonly loadUIEquDetail = this.one('bag/UIEquDetail');
  readonly loadUICoreDetail = this.one('bag/UICoreDetail');
  readonly loadUIResolve = this.one('bag/UIResolve');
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

  isUICostumeComplete(): boolean {
    return this.hasAll(COSTUME);
  }

  async loadBagItemDetail(kind: number, progress?: ProgressObserver): Promise<void> {
    const name = DETAILS[kind];
    if (name) await this.loadPath(`bag/${name}`, progress);
  }
}
