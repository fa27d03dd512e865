import { CharacterConfig } from '../../../tables/cards.ts';

export const GetCardIDsByFetterID = (fetter: number): number[] =>
  CharacterConfig.rows().flatMap(({ ID, AutoFetters }) =>
    AutoFetters.filter((one) => one === fetter).map(() => ID),
  );
