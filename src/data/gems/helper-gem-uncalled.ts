import { Helper_Gem } from './helper-gem.ts';

/** A filter of the card game's gems: numbers of stars, the order, and attributes that are wanted or not. */
interface Screen {
  screen_Star: readonly number[] | null;
  screen_Sort: { type: string; value: string } | null;
  screen_Attribute: Readonly<Record<number, boolean>> | null;
}

const methods = {
  screen_Star: null,
  screen_Sort: null,
  screen_Attribute: null,

  SaveScreenList(
    this: Screen,
    screen_Star: Screen['screen_Star'],
    screen_Sort: Screen['screen_Sort'],
    screen_Attribute: Screen['screen_Attribute'],
  ): void {
    Object.assign(this, { screen_Star, screen_Sort, screen_Attribute });
  },

  DeleScreenList(this: Helper_Gem): void {
    this.SaveScreenList(null, null, null);
  },
};

Object.assign(Helper_Gem.prototype, methods);

type Methods = Omit<typeof methods, keyof Screen> & Screen;

declare module './helper-gem.ts' {
  interface Helper_Gem extends Methods {}
}
