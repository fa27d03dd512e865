import { C2S_SkinSkillOnOff } from '../../codec/index.ts';
import { audioManager } from '../../core/audio/audio-manager.ts';
import type { SkinKind } from '../../core/enums/game.ts';
import {
  APP,
  askOnce,
  type Bound,
  cell,
  EventManager,
  EventType,
  GetSkillIcon$,
  Label,
  Node,
  onClick,
  ResTablesConfig,
  rows,
  Sprite,
} from '../../ui/index.ts';

export const SKIN_SKILL_PARTS = {
  btnAdd: [cell({ icon: Sprite })] as const,
  list: rows({ pos: Node, text: Label, icon: Sprite, desc: Label, btnEquip: Node, label: Label }),
};

export interface SkinSkillOptions {
  kind: SkinKind;
  table: 'TableWallSkin' | 'TableCoreSkin' | 'TableMainCharacterSkin';
  /** The parameter that says how many may be on at once. */
  limit: number;
  skins: { GetIsSkinActive(skinId: number): boolean; SkillNoticeRed: boolean };
  /** The cards that are on. */
  on(): ReadonlySet<number> | undefined;
}

const TAKE_OFF = 10072;
const PUT_ON = 10067;
const NO_MORE = 10761;
/** Ends an effect that unlocks a skill. */
const UNLOCKS = '4';

/** Which skills of the activated skins are on. They are counted by their ids, not by the order of switching. */
export class SkinSkills {
  private readonly cards: number[];

  constructor(
    private readonly ui: Bound<typeof SKIN_SKILL_PARTS>,
    private readonly options: SkinSkillOptions,
  ) {
    const { table, skins } = options;
    const active = Object.values(ResTablesConfig.Ins.getTableByName(table)).filter(({ id }) =>
      skins.GetIsSkinActive(id),
    );
    const cards = active.flatMap(({ add_attrs }) => add_attrs[0]?.[1] ?? []);
    this.cards = [...new Set(cards)].filter((card) => skillOf(card) !== null).sort((a, b) => a - b);
    if (!skins.SkillNoticeRed) return;
    skins.SkillNoticeRed = false;
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  }

  Show(): void {
    const { ui } = this;
    const on = this.switchedOn();
    ui.btnAdd.forEach(({ icon }, i) => {
      icon.picture = null;
      if (on[i]) GetSkillIcon$(skillOf(on[i])!, icon);
    });
    ui.list.show(this.cards, (row, card) => {
      const place = on.indexOf(card) + 1;
      row.pos.active = place > 0;
      row.text.text = String(place);
      row.desc.text = cardOf(card)!.content;
      row.icon.picture = null;
      GetSkillIcon$(skillOf(card)!, row.icon);
      row.label.text = APP.moreLanguageMgr.getMoreStr(place ? TAKE_OFF : PUT_ON);
      onClick(row.btnEquip, () => this.turn(card));
    });
  }

  private switchedOn(): number[] {
    const on = this.options.on();
    return this.cards.filter((card) => on?.has(card));
  }

  private turn(card: number): void {
    const { kind, limit } = this.options;
    const on = this.switchedOn();
    const tp = on.includes(card) ? 1 : 0;
    if (!tp && on.length >= Number(ResTablesConfig.Ins.getTableParaById(limit))) {
      APP.Tips.Show_AutoCloseById(NO_MORE, 1);
      return;
    }
    askOnce(C2S_SkinSkillOnOff, { tp, skillId: card, skinTp: kind }, ({ skillId = card }) => {
      APP.DATA.PetData.UpdateSkinSkill(tp, skillId, kind);
      this.Show();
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
