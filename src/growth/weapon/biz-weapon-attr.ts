/*
 * Fills a pop-up with up to two titled groups: the base damage with its total, and the names of
 * the other effects. It adds up the gains of each level reached when it opens, and doesn't follow
 * later upgrades.
 */
import {
  APP,
  addGains,
  bindParts,
  GetAttrName,
  gainsOf,
  Label,
  type Node,
  ResLoadBase,
  ResTablesConfig,
  registerController,
  resourceManager,
  ScrollView,
  withView,
} from '../../ui/index.ts';
import { BASE_DAMAGE } from './base-damage.ts';

/** Everything that the weapon's levels have added so far. */
class BIZWeaponAttr extends withView({
  name: 'UIWeaponAttr',
  load: () => resourceManager.resPregabGem.loadUIWeapon(),
  layer: 2,
  pop: 'content',
  back: ['mask'],
  ui: { scroll: ScrollView },
}) {
  override OnOpen(): void {
    const level = APP.DATA.PetData.GetWeaponStren() ?? 0;
    const rows = Object.values(ResTablesConfig.Ins.getTableByName('TableWeaponIntensify'));
    // Each row holds only its own level's gains, so level 3 needs rows 1 to 3 together.
    const reached = rows.filter(({ intensify_level }) => intensify_level <= level);
    const sums: Record<string, number> = {};
    for (const { add_attrs } of reached) addGains(sums, add_attrs);
    const gains = gainsOf(sums);
    this.list(
      '基础属性',
      gains.filter(([, id]) => id === BASE_DAMAGE).map((gain) => GetAttrName(...gain)),
    );
    const effects = gains.filter(([, id]) => id !== BASE_DAMAGE);
    this.list(
      '技能效果',
      effects.map(([kind, id]) => GetAttrName(kind, id)),
    );
  }

  private list(title: string, lines: readonly string[]): void {
    // Without lines the title is left out too, for example for a weapon that has no levels yet.
    if (!lines.length) return;
    const group = ResLoadBase.getNode('UIWeaponAttrItem1')!;
    bindParts(group, { title: Label }).title.text = title;
    for (const line of lines) {
      const node = ResLoadBase.getNode('UIWeaponAttrItem2')!;
      bindParts(node, { attr_title: Label }).attr_title.text = line;
      group.addChild(node);
    }
    (this.ui.scroll.content as Node).addChild(group);
  }
}

registerController('BIZWeaponAttr', BIZWeaponAttr);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZWeaponAttr: BIZWeaponAttr;
  }
}
