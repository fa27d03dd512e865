import { settingOf } from '../../../config/legacy/system-config.ts';
import { CampsiteLevelConfig } from '../../tables/camp.ts';
import {
  APP,
  ask,
  askWithRetry,
  at,
  Button,
  C2S,
  ChatWithOne,
  cardView,
  EventType,
  eachSecond,
  ImageChange,
  ItemIDEnum,
  ifShown,
  Label,
  NOT_LOADED,
  Node,
  onClick,
  Purse,
  RichText,
  registerController,
  rows,
  toast,
  withView,
  word,
} from '../../toolbox/index.ts';
import type { CampEntry } from '../../wire/camp.ts';

const PAGE = 50;
const TENTS = 4;

const limitOf = ({ level }: CampEntry): number => CampsiteLevelConfig.Get(level)?.PeopleNum ?? 0;
const isFull = (camp: CampEntry): boolean => camp.cnt >= limitOf(camp);

function countOf(camp: CampEntry): string {
  const limit = limitOf(camp);
  return isFull(camp)
    ? `<color=#d9481c>${camp.cnt}</color>/${limit}<color=#d9481c>(${word('full')})</color>`
    : `<color=#2472ad>${camp.cnt}</color>/${limit}`;
}

/**
 * All camps of the server, for a player without one: apply, chat with the owner, or found a new camp. The wait after
 * leaving a camp: `src/card-game/rules/camp.ts`. Members and applications at most: `content/card-game/tables/camp.ts`.
 * How long computer players take to accept: `server/card-game/camps/camp.ts`; price of a new camp: `biz-creat-camp.ts`.
 * Unlock level: `Camp` in `content/card-game/tables/functions.ts`.
 */
class BIZCampJoin extends withView({
  name: 'UICamp_Join',
  load: cardView('camp/UICamp_Join'),
  layer: 2,
  isFull: true,
  back: ['content/shelf/btnBack'],
  ui: {
    purse: Purse,
    scroller: rows({
      look: at('', ImageChange),
      tent: ImageChange,
      camp_name: Label,
      camp_boss: Label,
      level: at('textGroup/level/text', Label),
      camp_count: RichText,
      label_bg: Node,
    }),
    no_camp_img: Node,
    recruit_infotext: Label,
    btnApplication: Button,
    application: at('content/recruit_panel/btnApplication/label', Label),
    btnConnect: Button,
    btnCreat: Button,
  },
}) {
  private camps: CampEntry[] = [];
  /** Whether the first camps have arrived. */
  private isLoaded = false;
  private applied: number[] = [];
  /** Time from which the player can apply again. */
  private cd = 0;
  private selected = 0;

  override OnOpen(): void {
    const { ui } = this;
    if (APP.DATA.Campsite.GetSelfCampsite()) {
      this.enter();
      return;
    }
    // A computer-run camp may accept the player meanwhile
    this.Listen(EventType.OnBaseSetNewName, () => this.enter());
    Object.assign(this, { camps: [], isLoaded: false, applied: [], selected: 0, cd: APP.TIME.Now() });
    onClick(ui.btnApplication, () => this.apply());
    onClick(ui.btnConnect, () => this.camp && ChatWithOne(this.camp.ownerid));
    onClick(ui.btnCreat, () => this.create());
    this.load(1);
    this.load(1 + PAGE);
    ask(C2S('camp.CampOwnApply'), {}, ({ campIds, cd }) => {
      Object.assign(this, { applied: campIds, cd });
      this.Refresh();
    });
  }

  private load(startIndex: number): void {
    ask(C2S('camp.CampGetList'), { startIndex, length: PAGE }, ({ camps }) => {
      const known = this.camps.map(({ id }) => id);
      this.camps.push(...camps.filter(({ id }) => !known.includes(id)));
      this.isLoaded = true;
      this.Refresh();
    });
  }

  private get camp(): CampEntry | undefined {
    return this.camps[this.selected];
  }

  override OnRefresh(): void {
    const { ui, camps, camp, applied, isLoaded } = this;
    ui.purse.Show([ItemIDEnum.Gem, ItemIDEnum.Coin]);
    ui.no_camp_img.active = isLoaded && !camps.length;
    ui.scroller.show(camps, (row, each, i) => {
      row.look.ShowImage(Number(each === camp));
      row.tent.ShowImage(each.id % TENTS);
      row.camp_name.text = each.name;
      row.camp_boss.text = each.ownername;
      row.level.text = `${each.level}级`;
      row.camp_count.text = countOf(each);
      row.label_bg.active = applied.includes(each.id);
      onClick(row.node, () => {
        this.selected = i;
        this.Refresh();
      });
    });
    ui.recruit_infotext.text = isLoaded ? camp?.declaration || word('camp_nothing_said') : NOT_LOADED;
    const isApplied = !!camp && applied.includes(camp.id);
    const isClosed = !camp || (isFull(camp) && !isApplied);
    const text = word(isApplied ? 'cancel_apply' : camp && isClosed ? 'already_full' : 'apply');
    eachSecond(ui.application, () => {
      const { wait } = this;
      ui.application.text = wait > 0 && !isApplied && !isClosed ? word('apply_wait', wait) : text;
    });
    ui.btnApplication.interactable = !isClosed;
    ui.btnConnect.interactable = !!camp;
  }

  /** Seconds until the player may apply again. */
  private get wait(): number {
    return Math.ceil(this.cd - APP.TIME.Now());
  }

  /** Applies to the selected camp, or withdraws the application. */
  private apply(): void {
    const { camp, applied } = this;
    if (!camp) return;
    const isapply = !applied.includes(camp.id);
    const { wait } = this;
    if (isapply && wait > 0) {
      toast(word('apply_cd', word('minite_scond', Math.floor(wait / 60), wait % 60)));
      return;
    }
    if (isapply && applied.length >= settingOf('ApplyBaseLimit')) {
      toast(word('already_apply_limit'));
      return;
    }
    const take = ({ autoadd }: { autoadd: boolean }) => {
      // Ignores the second half of a double tap: it would withdraw the application
      this.ui.btnApplication.changeMeaning();
      this.applied = isapply ? [...applied, camp.id] : applied.filter((id) => id !== camp.id);
      this.Refresh();
      if (autoadd) this.enter();
      else if (isapply) toast(word('camp_applied'));
    };
    askWithRetry(C2S('camp.CampApply'), { id: camp.id, isapply }, ifShown(take));
  }

  /** Opens the player's own camp. Its back button leads home, not to this list. */
  private enter(): void {
    if (!this.IsActive || !APP.DATA.Campsite.GetSelfCampsite()) return;
    APP.BIZ.SetHistory();
    APP.BIZ.Active('BIZCampsiteMap');
  }

  private create(): void {
    const level = settingOf('CreatBaseLevel');
    if (APP.DATA.Player.level < level) toast(word('creat_camp_level_limit', level), 1);
    else this.Additive('BIZCreatCamp');
  }
}

registerController('BIZCampJoin', BIZCampJoin);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZCampJoin: BIZCampJoin;
  }
}
