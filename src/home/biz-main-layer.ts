import { S2C_UpdateUserPower } from '../codec/index.ts';
import { showPowerChange } from '../data/index.ts';
import {
  APP,
  BIZBase,
  CONFIG,
  cell,
  EventType,
  FunctionType,
  GameSocket,
  hear,
  keys,
  loadCommonViews,
  Node,
  onClick,
  registerController,
  resourceManager,
  Sprite,
  TryShowLevelUp,
  tryShowHeldAwards,
  type UIViewBase,
  View,
  type ViewOf,
} from '../ui/index.ts';

/** The screen that each button of the bar opens. */
const TABS = {
  btn_family: 'BIZBases',
  btn_core: 'BIZCore',
  btn_shop: 'BIZShop',
  btn_battle: 'BIZHome',
  btn_role: 'BIZBag',
} as const;
type Tab = keyof typeof TABS;
const TAB_NAMES = Object.keys(TABS) as Tab[];

const tab = cell({ select: Node, down: Sprite });
const background = new View({ name: 'UIBackground', load: loadCommonViews, layer: 1, ui: {} });
const bar = new View({
  name: 'UIBottom',
  load: () => resourceManager.resPrefabHome.load(),
  layer: 2,
  ui: { btn_family: tab, btn_core: tab, btn_shop: tab, btn_battle: tab, btn_role: tab },
});

/**
 * The frame of the game after the sign-in: the background behind all screens, and the tab bar at the bottom. Only the
 * bases' tab is locked at first: `content/tables/system/functions.ts`.
 */
export class BIZMainLayer extends BIZBase {
  /** The screen that the player last chose on the bar. Opening a screen in another way doesn't change it. */
  FocusBIZName = '';
  private cur_focus_biz: BIZBase | null = null;
  private cur_forcus_btn: Tab | null = null;
  private bg: UIViewBase | null = null;
  private ui_bottom: ViewOf<(typeof bar)['options']['ui']> | null = null;

  override OnActive(): void {
    this.bg = background.open();
    this.ui_bottom = bar.open();
    this.bg.Show();
    this.ui_bottom.Show();
    for (const name of TAB_NAMES) onClick(this.ui_bottom[name].node, () => this.choose(name));
    // Subscribes before the home screen opens, since that may start a battle at once.
    this.Listen(EventType.OnBIZActive, ([name]) => this.OnBIZActive_Limit(name));
    this.Listen(EventType.OnLevelChange, this.RefreshShow);
    this.Listen(EventType.OnEnterBattle, () => this.onEnterBattle());
    this.Listen(EventType.OnBattleEnd, () => this.onBattleEnd());
    hear(S2C_UpdateUserPower, ({ power }) => this.OnCapChange(power));
    if (CONFIG.DEBUG) keys.on('key-down', this.onKeyDown, this);
    this.open('btn_battle');
    this.RefreshShow();
  }

  override OnPassive(): void {
    GameSocket.Ins.removeAlwaysListener(S2C_UpdateUserPower.id);
    keys.off('key-down', this.onKeyDown, this);
    this.bg?.Close();
    this.ui_bottom?.Close();
    if (this.cur_focus_biz?.IsActive) this.cur_focus_biz.Passive();
  }

  private choose(name: Tab): void {
    // Another screen may cover the marked tab's screen: a tap then returns to it.
    if (name === this.cur_forcus_btn && APP.BIZ.Focus?.Name === TABS[name]) return;
    if (name === 'btn_family' && !APP.Helper.ConditionHelper.IsFunctionOpenNew(FunctionType.Base)) return;
    if (this.open(name)) this.setCurFocus(name);
  }

  private open(name: Tab): boolean {
    const before = this.FocusBIZName;
    this.FocusBIZName = TABS[name];
    const trunk = APP.BIZ.Active(TABS[name]);
    if (trunk) this.cur_focus_biz = trunk;
    else this.FocusBIZName = before;
    return trunk !== null;
  }

  /** Marks a button. Returns false if it was marked already. */
  private setCurFocus(name: Tab): boolean {
    if (name === this.cur_forcus_btn) return false;
    if (this.cur_forcus_btn) this.ui_bottom![this.cur_forcus_btn].select.active = false;
    this.ui_bottom![name].select.active = true;
    this.cur_forcus_btn = name;
    return true;
  }

  /** Marks the button of a screen that opens, whichever way the player took. */
  private OnBIZActive_Limit(controller: string): void {
    const name = TAB_NAMES.find((each) => TABS[each] === controller);
    if (name) this.setCurFocus(name);
    this.showHeld(controller);
  }

  /**
   * Shows rewards and a new level that have waited for the end of a battle. Pages that open again then would cover them,
   * so the last of these shows them. The home screen does it itself, in the order of its pop-ups.
   */
  private showHeld(controller: string): void {
    const { Focus } = APP.BIZ;
    if (!Focus || Focus.Name === TABS.btn_battle) return;
    const pages = [...Focus.BranchFallBackDic.values()];
    const isOpening = [Focus, ...pages].some(({ Name }) => Name === controller);
    if (!isOpening || pages.some(({ IsActive }) => !IsActive)) return;
    if (!tryShowHeldAwards() && TAB_NAMES.some((each) => TABS[each] === Focus.Name)) TryShowLevelUp();
  }

  private RefreshShow(): void {
    const isOpen = APP.Helper.ConditionHelper.IsFunctionOpenNew(FunctionType.Base, true);
    this.ui_bottom!.btn_family.down.isGrey = !isOpen;
  }

  private onEnterBattle(): void {
    this.SetBottomVisible(false);
  }

  private onBattleEnd(): void {
    this.SetBottomVisible(true);
  }

  /** Hides the bar for screens that need its space. */
  SetBottomVisible(isShown: boolean): void {
    if (isShown) this.ui_bottom?.Show();
    else this.ui_bottom?.Hide();
  }

  SetBackgroundVisible(isShown: boolean): void {
    if (isShown) this.bg?.Show();
    else this.bg?.Hide();
  }

  /** A gain of power counts up in a pop-up, which then stores it. A loss is stored at once. */
  private OnCapChange(power: number | undefined): void {
    const character = APP.DATA.PetData.GetCharacter();
    if (power === undefined || !character) return;
    const before = character.power;
    if (power <= before) character.power = power;
    showPowerChange(power, before);
  }

  private onKeyDown(key: string): void {
    if (key === 'KeyQ') APP.BIZ.Additive('BIZAtlasDebug');
  }

  // Not called in this client

  onShowOrHide(isShown: boolean): void {
    if (this.ui_bottom?.isOpen) this.ui_bottom.node.active = isShown;
  }
}

registerController('BIZMainLayer', BIZMainLayer);

declare module '../core/screens.ts' {
  interface Screens {
    BIZMainLayer: BIZMainLayer;
  }
}
