/*
 * Registers, under the name `BIZMask`, a controller for a view without declared parts, and adds
 * that name to the `Screens` type.
 */
import { registerController } from '../controller/registry.ts';
import { withView } from '../view/screen.ts';
import { loadCommonViews } from './common-views.ts';

/** An invisible view that blocks all touches. */
export class BIZMask extends withView({ name: 'UIMask', load: loadCommonViews, layer: 5, ui: {} }) {}

registerController('BIZMask', BIZMask);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZMask: BIZMask;
  }
}
