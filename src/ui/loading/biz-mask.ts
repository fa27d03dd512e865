import { registerController } from '../controller/registry.ts';
import { withView } from '../view/screen.ts';
import { loadCommonViews } from './common.ts';

/** Keeps all touches from the screen, and shows nothing. */
export class BIZMask extends withView({ name: 'UIMask', load: loadCommonViews, layer: 5, ui: {} }) {}

registerController('BIZMask', BIZMask);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZMask: BIZMask;
  }
}
