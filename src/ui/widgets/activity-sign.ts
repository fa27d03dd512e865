import { Component } from '../../engine/node/component.ts';
import { registerComponent } from '../../engine/node/registry.ts';

/** On a tab: ids of the activities that it opens. */
export class ActivitySign extends Component {
  static override readonly saved = ['act_ids'];

  act_ids: number[] = [];
}

registerComponent('ActivitySign', ActivitySign);
