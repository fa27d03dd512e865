import { C2S_SkinSkillOnOff } from '../../codec/index.ts';
import type { Pet, SkinCollection } from '../../data/index.ts';
import {
  APP,
  askOnce,
  at,
  audioManager,
  type Bound,
  cell,
  EventManager,
  EventType,
  GetItemName,
  GetSkillIcon$,
  Label,
  Node,
  onClick,
  parameter,
  ResTablesConfig,
  rows,
  Screen,
  type SkinKind,
  Sprite,
  textOf,
  toast,
  type UIViewBase,
  View,
  type ViewOptions,
} from '../../ui/index.ts';

const PARTS = {
  btnAdd: [cell({ icon: Sprite })] as const,
  list: rows({ pos: Node, text: Label, icon: Sprite, desc: Label, btnEquip: Node, label: Label }),
  NoData: Node,
};

export interface SkinSkillOptions extends Pick<ViewOptions, 'name' | 'load'> {
  kind: SkinKind;
  table: 'TableWallSkin' | 'TableCoreSkin' | 'TableMainCharacterSkin';
  /** The parameter with the number of skills that may be equipped at once. */
  limit: number;
  skins(): SkinCollection;
  /** The cards of the equipped skills. */
  on(character: Pet): ReadonlySet<number>;
  /** The skin that is worn, and how to draw it. */
  worn(): number;
  draw(parent: Node, skinId: number): void;
  /** Names of the view's nodes for the skin's name and its figure. */
  nameLabel: string;
  figure: string;
}

type SkillView = UIViewBase & Bound<typeof PARTS> & { name: Label; figure: Node };

const TAKE_OFF = 10072;
const PUT_ON = 10067;
const NO_MORE = 10761;
/** Last part of a `toSkill` text that unlocks a skill. */
const UNLOCKS = '4';

/**
 * Chooses which skills of the activated skins are equipped. Their numbers follow the cards' ids, not the order of
 * equipping.
 */
export class SkinSkills extends Screen<SkillView> {
  private cards: readonly number[] = [];
  /** The skin whose figure is shown. */
  private drawn = 0;

  constructor(
    view: View,
    private readonly options: SkinSkillOptions,
  ) {
    super(view);
  }

  override OnOpen(): void {
    const { skins } = this.options;
    this.drawn = 0;
    // The reply to a change on the skins' tab may come after this one has opened.
    this.Listen(EventType.OnNeedCheckRedPoint, () => this.Refresh());
    if (!skins().SkillNoticeRed) return;
    skins().SkillNoticeRed = false;
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  }

  private showSkin(): void {
    const { ui } = this;
    const { table, skins, worn, draw } = this.options;
    const skin = worn();
    ui.name.text = GetItemName(skin);
    if (skin !== this.drawn) {
      ui.figure.destroyAllChildren();
      draw(ui.figure, skin);
      this.drawn = skin;
    }
    const active = Object.values(ResTablesConfig.Ins.getTableByName(table)).filter(({ id }) =>
      skins().GetIsSkinActive(id),
    );
    const cards = active.flatMap(({ add_attrs }) => add_attrs[0]?.[1] ?? []);
    this.cards = [...new Set(cards)].filter((card) => skillOf(card) !== null).sort((a, b) => a - b);
  }

  override OnRefresh(): void {
    const { ui } = this;
    this.showSkin();
    const on = this.switchedOn();
    ui.btnAdd.forEach(({ icon }, i) => {
      icon.picture = null;
      if (on[i]) GetSkillIcon$(skillOf(on[i])!, icon);
    });
    ui.NoData.active = this.cards.length === 0;
    ui.list.show(this.cards, (row, card) => {
      const place = on.indexOf(card) + 1;
      row.pos.active = place > 0;
      row.text.text = String(place);
      row.desc.text = cardOf(card)!.content;
      row.icon.picture = null;
      GetSkillIcon$(skillOf(card)!, row.icon);
      row.label.text = textOf(place ? TAKE_OFF : PUT_ON);
      onClick(row.btnEquip, () => this.turn(card));
    });
  }

  private switchedOn(): number[] {
    const character = APP.DATA.PetData.GetCharacter();
    const on = character && this.options.on(character);
    return this.cards.filter((card) => on?.has(card));
  }

  private turn(card: number): void {
    const { kind, limit } = this.options;
    const on = this.switchedOn();
    const tp = on.includes(card) ? 1 : 0;
    if (!tp && on.length >= parameter(limit)) {
      toast(NO_MORE, 1);
      return;
    }
    askOnce(C2S_SkinSkillOnOff, { tp, skillId: card, skinTp: kind }, ({ skillId = card }) => {
      APP.DATA.PetData.UpdateSkinSkill(tp, skillId, kind);
      this.Refresh();
      audioManager.playEffect('sound_change');
    });
  }
}

const cardOf = (card: number) => ResTablesConfig.Ins.getTableByName('skillSelectTable')[card];

/** The skill that a card unlocks. */
function skillOf(card: number): number | null {
  const effect = cardOf(card)?.toSkill.find((text) => text.split('_')[3] === UNLOCKS);
  return effect ? Number.parseInt(effect, 10) : null;
}

/**
 * Creates the controller of a page for skin skills: `registerController('BIZWallSkillEquip', withSkinSkills({ … }))`.
 */
export function withSkinSkills(options: SkinSkillOptions): new () => SkinSkills {
  const { name, load, nameLabel, figure } = options;
  const ui = {
    ...PARTS,
    name: at(`content/up/nameBg/${nameLabel}`, Label),
    figure: at(`content/mid/subject/${figure}`, Node),
  };
  const view: View = new View({ name, load, layer: 1, ui });
  return class extends SkinSkills {
    constructor() {
      super(view, options);
    }
  };
}
