import { Component } from '../../engine/node/component.ts';
import { registerComponent } from '../../engine/node/registry.ts';

/** Holds the callbacks of `onClick` as methods, as click events call a component's method by its name. */
export class BaseEventComponent extends Component {}

registerComponent('BaseEventComponent', BaseEventComponent);
