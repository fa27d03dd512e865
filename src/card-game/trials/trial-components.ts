// Trials for developers: components that run when their node starts. Their code, which includes a sign-in of its own
// (`login-flow.ts`), loads only then:
//
//     const node = new Node();
//     node.addComponent('TestNetwork');
//     stage.addChild(node);
import { Component } from '../../engine/node/component.ts';
import { registerComponent } from '../../engine/node/registry.ts';

type Name = keyof typeof import('./trials.ts').trials;

const NAMES: Readonly<Record<Name, true>> = {
  TestCfg: true,
  TestHttp: true,
  TestProto: true,
  TestNetwork: true,
  GameScene: true,
};

for (const name of Object.keys(NAMES) as Name[]) {
  registerComponent(
    name,
    class extends Component {
      override async start(): Promise<void> {
        const { trials } = await import('./trials.ts');
        await trials[name](this.node);
      }
    },
  );
}
