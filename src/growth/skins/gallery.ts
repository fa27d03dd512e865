import {
  APP,
  at,
  audioManager,
  type Bound,
  DevelopType,
  EventType,
  FastGet,
  GetItemName,
  Label,
  loadTriumph,
  Node,
  onClick,
  type PartMaker,
  ResTablesConfig,
  rows,
  Screen,
  SkinCell,
  StarRow,
  StateButton,
  showTriumph,
  textOf,
  type UIViewBase,
  UpdateButtonRedDot,
  View,
  type ViewOptions,
} from '../../ui/index.ts';
import { portraitOf, type Wardrobe } from './wardrobe.ts';

const PARTS = {
  stars: at('content/up/stars', StarRow),
  btnStren: Node,
  btnReplace: StateButton,
  list: rows({ skin: at('', SkinCell) }),
};

/** The part of a gallery that describes the chosen skin's bonus. */
export interface SkinBonus {
  Show(skinId: number, wardrobe: Wardrobe): void;
}

type GalleryView = UIViewBase & Bound<typeof PARTS> & { name: Label; figure: Node; bonus: SkinBonus };

const WEAR = 10067;
const UNLOCK = 10068;
const TAKE_OFF = 10072;

/** All skins of one kind, owned or not: the player looks at them, unlocks them and wears one. */
export class Gallery extends Screen<GalleryView> {
  private chosen = 0;
  /** Skins unlocked since the gallery opened, and not worn yet. They keep a red point. */
  private readonly fresh = new Set<number>();
  /** x of the wear button while the star button shows beside it; alone, it is centred. */
  private replaceX = 0;
  private onChange: (() => void) | undefined;

  constructor(
    view: View,
    private readonly wardrobe: Wardrobe,
    private readonly starUp: string | null,
  ) {
    super(view);
  }

  /** `onChange` runs after another skin was put on, for the screen behind. */
  override OnOpen(onChange?: () => void): void {
    const { btnReplace, btnStren } = this.ui;
    loadTriumph(DevelopType.ItemActive);
    this.onChange = onChange;
    this.fresh.clear();
    this.replaceX = btnReplace.node.x;
    onClick(btnReplace.node, () => this.change());
    onClick(btnStren, () => {
      const skin = ResTablesConfig.Ins.getItemData(this.chosen);
      this.Additive(this.starUp!, skin, () => this.Refresh());
    });
    // The player can get the materials for a star in a pop-up over this screen.
    this.Listen(EventType.OnBagChanged, () => this.Refresh());
    this.Listen(EventType.OnNeedCheckRedPoint, () => this.Refresh());
    this.choose(this.all[0]!);
  }

  override OnRefresh(): void {
    const { ui, chosen, wardrobe } = this;
    const skins = wardrobe.skins();
    ui.list.show(this.all, ({ skin }, id) => {
      const isUnlocked = skins.GetIsSkinActive(id);
      const isWaiting = !isUnlocked && skins.GetIsHasSkin(id) !== null;
      skin.Show(id, {
        star: skins.GetSkinStarLevel(id),
        isUnlocked,
        isWorn: skins.GetIsSkinUsing(id),
        isRed: isWaiting || this.canGrow(id),
        isCard: wardrobe.hasCards,
      });
      skin.SetSelect(id === chosen);
      onClick(skin.node, () => {
        if (id !== this.chosen) this.choose(id);
      });
    });
    ui.stars.lit = skins.GetSkinStarLevel(chosen);
    ui.bonus.Show(chosen, wardrobe);
    this.showButtons();
  }

  private get all(): number[] {
    return Object.values(ResTablesConfig.Ins.getTableByName(this.wardrobe.table)).map(({ id }) => id);
  }

  private canGrow(id: number): boolean {
    return this.starUp !== null && this.wardrobe.skins().GetSkinCanStarUp(id);
  }

  private choose(id: number): void {
    const { name, figure } = this.ui;
    this.chosen = id;
    name.text = GetItemName(id);
    figure.destroyAllChildren();
    this.wardrobe.draw(figure, id);
    this.OnRefresh();
  }

  private showButtons(): void {
    const { btnReplace, btnStren } = this.ui;
    const { chosen, fresh } = this;
    const skin = this.wardrobe.skins().GetIsHasSkin(chosen);
    if (skin?.isOn) btnReplace.ShowSecond(textOf(TAKE_OFF));
    else btnReplace.Show(textOf(skin?.active ? WEAR : UNLOCK));
    btnStren.active = this.starUp !== null && skin?.active === true;
    btnReplace.node.x = btnStren.active ? this.replaceX : 0;
    UpdateButtonRedDot(btnReplace.node, fresh.has(chosen) || skin?.active === false);
    UpdateButtonRedDot(btnStren, this.canGrow(chosen));
  }

  private change(): void {
    const { chosen, wardrobe, fresh } = this;
    const skin = wardrobe.skins().GetIsHasSkin(chosen);
    if (!skin) {
      APP.Tips.ShowItemNotEnough();
      FastGet(chosen);
    } else if (!skin.active) wardrobe.unlock(chosen, () => this.unlocked(chosen));
    else if (skin.isOn) wardrobe.takeOff(() => this.changed());
    else {
      wardrobe.wear(chosen, () => {
        fresh.delete(chosen);
        this.changed();
      });
    }
  }

  private unlocked(id: number): void {
    this.fresh.add(id);
    this.Refresh();
    if (this.ui.isOpen) showTriumph(DevelopType.ItemActive, portraitOf(this.wardrobe, id));
  }

  private changed(): void {
    this.onChange?.();
    this.Refresh();
    if (this.ui.isOpen) audioManager.playEffect('sound_change');
  }
}

export interface GalleryOptions extends Pick<ViewOptions, 'name' | 'load'> {
  wardrobe: Wardrobe;
  /** Names of the view's nodes for the skin's name and its figure. */
  nameLabel: string;
  figure: string;
  bonus: PartMaker<SkinBonus>;
  /** Controller of the star-up dialog, or null if this gallery has none. */
  starUp: string | null;
  /** Further parts of the view, which need no refresh. */
  more?: ViewOptions['ui'] & object;
}

/** Creates a gallery's controller: `registerController('BIZWallSkin', withGallery({ … }))`. */
export function withGallery(options: GalleryOptions): new () => Gallery {
  const { name, load, wardrobe, nameLabel, figure, bonus, starUp, more } = options;
  const ui = {
    ...PARTS,
    ...more,
    name: at(`content/up/nameBg/${nameLabel}`, Label),
    figure: at(`content/mid/subject/${figure}`, Node),
    bonus: at('content', bonus),
  };
  const view: View = new View({ name, load, layer: 1, ui });
  return class extends Gallery {
    constructor() {
      super(view, wardrobe, starUp);
    }
  };
}
