import { expect, it } from 'vitest';
import { APP } from '../../core/app.ts';
import { assetLoader } from '../../core/resources/asset-loader.ts';
import { ResLoadBase } from '../../core/resources/res-load-base.ts';
import { Button } from '../../engine/controls/button.ts';
import { Node } from '../../engine/node/node.ts';
import { stage } from '../../engine/node/scene.ts';
import { pass, resetEngine } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import { HIMBIZ } from '../controller/him-biz.ts';
import { registerController } from '../controller/registry.ts';
import './biz-gui-manager.ts';
import { withView } from './screen.ts';

class BIZShopping extends withView({
  name: 'UIShopping',
  load: async () => {
    const prefab = await assetLoader.loadRes('UIShopping', 'prefab', null, 'ui');
    new ResLoadBase().prefabPushToDic(['UIShopping'], [prefab]);
  },
  layer: 2,
  ui: { title: Label, btnBuy: Button },
}) {
  override OnOpen(title: string): void {
    this.ui.title.text = title;
  }
}
registerController('BIZShopping', BIZShopping);

it('opens', async () => {
  resetEngine({
    ui: {
      UIShopping: [
        'prefab',
        {
          name: 'UIShopping',
          children: [
            { name: 'title', components: [['Label', {}]] },
            { name: 'btnBuy', components: [['Button']] },
          ],
        },
      ],
    },
  });
  const container = new Node('GUIContainer');
  for (let i = 0; i < 7; i++) container.addChild(new Node(String(i)));
  stage.addChild(container);
  APP.BIZ = new HIMBIZ();
  APP.GUI = APP.BIZ.Achieve('BIZGUIManager', container) as never;
  const shop = APP.BIZ.Active('BIZShopping', '商店') as BIZShopping;
  await pass(0.1);
  expect(shop.ui.title.text).toBe('商店');
  expect(container.find('2/UIShopping')).toBe(shop.ui.node);
});
