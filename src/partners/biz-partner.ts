import { registerController, resourceManager, withTabs } from '../ui/index.ts';

/** Hub of the partners, who fight beside the character. Costs: `content/tables/growth/partners.ts`. */
class BIZPartner extends withTabs({
  name: 'UIPartner',
  load: () => resourceManager.resPrefabBag.loadUIPartner(),
  tabs: ['BIZPartnerEdit'],
}) {}

registerController('BIZPartner', BIZPartner);

declare module '../core/screens.ts' {
  interface Screens {
    BIZPartner: BIZPartner;
  }
}
