/*
 * Runs the dialog that raises a skin by one star. Opening it stores the skin and a callback; a
 * refresh then derives the stars, prices and gains from the collection and the star table. A tap
 * checks the materials, sends the request through the wardrobe and, after the reply, stores the
 * star, informs the screen behind and refreshes itself. `withStarUp` binds this behaviour to one
 * view and one kind of skin.
 */
import {
  APP,
  at,
  BoostRow,
  type Bound,
  DevelopType,
  type Gain,
  GetItemIcon$,
  gainsOf,
  loadTriumph,
  onClick,
  PriceChoice,
  rows,
  Screen,
  Sprite,
  StarRow,
  StateButton,
  showTriumph,
  textOf,
  type UIViewBase,
  View,
  type ViewOptions,
} from '../../ui/index.ts';
import { gainsAt, portraitOf, starRows, type Wardrobe } from './wardrobe.ts';

const PARTS = {
  icon: at('content/item/icon', Sprite),
  frame: at('content/item/qualityBg', Sprite),
  curStars: StarRow,
  nextStars: StarRow,
  attrBoost: rows({ boost: at('', BoostRow) }),
  costRoot: PriceChoice,
  btnUp: StateButton,
};

/**
 * Upper limit for the preview, the button and the choice of success message; a skin at this star
 * has no next one.
 */
const MOST_STARS = 5;
const ALL_STARS = 10090;

export interface StarUpOptions extends Pick<ViewOptions, 'name' | 'load'> {
  wardrobe: Wardrobe;
  /** Text id of the button's caption. */
  caption: number;
  /** Lists the greatest gains first, instead of the table's order. */
  sorted?: boolean;
}

/**
 * Star-up dialog of a skin: the next star's gains and its two prices, either of which pays for it. Prices and gains:
 * `content/tables/growth/skins.ts`.
 */
export class StarUp extends Screen<UIViewBase & Bound<typeof PARTS>> {
  private skinId = 0;
  private onStar: (() => void) | undefined;

  constructor(
    view: View,
    private readonly options: StarUpOptions,
  ) {
    super(view);
  }

  /**
   * Only the id is kept, not the skin's row, so later refreshes read the current star from the
   * collection.
   */
  override OnOpen(skin: { id: number }, onStar?: () => void): void {
    const { icon, frame, btnUp } = this.ui;
    loadTriumph(DevelopType.StarUp);
    this.skinId = skin.id;
    this.onStar = onStar;
    GetItemIcon$(skin.id, null, icon, frame);
    onClick(btnUp.node, () => this.raise());
  }

  override OnRefresh(): void {
    const { ui, skinId } = this;
    const { wardrobe, caption } = this.options;
    const star = wardrobe.skins().GetSkinStarLevel(skinId);
    // Capped for the last star: star 4 gives 5 and `hasNext` true, while star 5 gives 5 again and
    // `hasNext` false, so both star rows look alike.
    const next = Math.min(star + 1, MOST_STARS);
    const hasNext = star < MOST_STARS;
    ui.btnUp.Show(textOf(hasNext ? caption : ALL_STARS), hasNext);
    ui.curStars.lit = star;
    ui.nextStars.lit = next;
    const row = starRows(wardrobe, skinId).find(({ level }) => level === next);
    // Without a row for that star there is nothing to show, and the prices and gains keep their
    // former content.
    if (!row) return;
    // A skin is unlocked with its first star, so that row has no price.
    ui.costRoot.Show(row.cost1, row.cost2);
    this.showGains(star, next);
  }

  private showGains(star: number, next: number): void {
    const { wardrobe, sorted } = this.options;
    const now = gainsAt(wardrobe, this.skinId, star);
    const then = gainsOf(gainsAt(wardrobe, this.skinId, next));
    // A gain that the current star lacks counts from 0: 150 after 100 is an increase of 50, but a
    // new gain of 80 is one of 80 and comes first when sorted.
    const increase = ([kind, id, sum]: Gain) => sum - (now[`${kind}_${id}`] ?? 0);
    if (sorted) then.sort((a, b) => increase(b) - increase(a));
    this.ui.attrBoost.show(then, ({ boost }, gain) => boost.ShowAttribute(gain, now));
  }

  private raise(): void {
    // Copied before the request: the dialog may be open for another skin when the reply arrives,
    // and the star must still go to this one.
    const { skinId } = this;
    const { wardrobe } = this.options;
    const skins = wardrobe.skins();
    // Checked at the tap, not only at the refresh, since the button is enabled by the star alone
    // and not by the materials.
    if (!skins.GetSkinCanStarUp(skinId)) {
      APP.Tips.ShowItemNotEnough();
      return;
    }
    wardrobe.addStar(skinId, (star) => {
      const skin = skins.GetIsHasSkin(skinId);
      // `star` is missing where the wardrobe passes none on, as for costumes. It is written first
      // because the callback and the refresh below both read the level from the collection.
      if (skin && star) skin.star = star;
      this.onStar?.();
      this.Refresh();
      // The star counts and the screen behind is refreshed even if the player has closed the
      // dialog; only the message is left out.
      if (!this.ui.isOpen) return;
      // Read after the update, so the step from 4 to 5 already gets the triumph, and lower stars
      // get the short feedback.
      if (skins.GetSkinStarLevel(skinId) === MOST_STARS)
        showTriumph(DevelopType.StarUp, { ...portraitOf(wardrobe, skinId), stars: MOST_STARS });
      else APP.Tips.DevelopFeedback(DevelopType.StarUp);
    });
  }
}

/** Creates a star-up dialog's controller: `registerController('BIZWallStarUp', withStarUp({ … }))`. */
export function withStarUp(options: StarUpOptions): new () => StarUp {
  const { name, load } = options;
  const back = ['mask', 'content/btnClose'];
  // Built once per call and shared by the instances of the class below, which therefore can be
  // created without arguments.
  const view: View = new View({ name, load, layer: 2, pop: 'content', back, ui: PARTS });
  return class extends StarUp {
    constructor() {
      super(view, options);
    }
  };
}
