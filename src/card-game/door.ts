import './generated/features.ts';
import { answerForTheRest } from './ground/screens-to-come.ts';
import { BIZPanel } from './panels/biz-panel.ts';

answerForTheRest(BIZPanel);

export { enter } from './ground/house.ts';
