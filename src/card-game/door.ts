import './generated/features.ts';

export { enter } from './ground/house.ts';
