import { Component } from '../../engine/node/component.ts';
import { registerComponent } from '../../engine/node/registry.ts';

/** Holds what clicks do, as methods: click events name a method of a component. */
export class BaseEventComponent extends Component {}

registerComponent('BaseEventComponent', BaseEventComponent);
