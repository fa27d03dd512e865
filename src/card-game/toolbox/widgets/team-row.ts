/*
 * Fills one row from a team's record, either for display only or, with `tap`, for choosing a
 * place. The index in `baseids` is the place, and a 0 there marks an empty one.
 */
import { Label } from '../../../engine/text/label.ts';
import { onClick } from '../../../ui/nodes/clicks.ts';
import { copies } from '../../../ui/view/copies.ts';
import { at, madeOf } from '../../../ui/view/parts.ts';
import { ImageChange } from '../../../ui/widgets/image-change.ts';
import { APP } from '../../ground/app.ts';
import { word } from '../../ground/words.ts';
import type { TeamRecord } from '../../wire/records.ts';
import { RoundFace } from './card-cell.ts';

/** A team's name, power and cards. */
export class TeamRow extends madeOf({
  look: at('', ImageChange),
  name: Label,
  power: Label,
  members: copies({ face: at('', RoundFace) }),
}) {
  /** With `tap`, empty places show as well, and a tap on a place calls it. */
  Show(
    type: number,
    { teamid, name, baseids }: TeamRecord,
    isChosen = false,
    tap?: (place: number) => void,
  ): void {
    const { ui } = this;
    ui.name.text = name || word('home_team', teamid);
    ui.power.text = String(APP.DATA.Team.GetTeamCE(type, teamid));
    ui.look.ShowImage(Number(isChosen));
    // Filtering shifts the indexes, so it is done only without `tap`. For [7, 0, 9] two faces show
    // without `tap`; with it three show, and the last still reports place 2.
    ui.members.show(tap ? baseids : baseids.filter(Boolean), ({ node, face }, card, place) => {
      if (card) face.ShowDressed(card);
      else face.ShowSign(place < APP.DATA.Team.openPlaces ? 'btn/plus' : 'icon/lock');
      // Locked places get the handler as well, so `tap` has to expect them.
      if (tap) onClick(node, () => tap(place));
    });
  }
}
