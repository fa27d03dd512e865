import { APP } from '../ground/app.ts';
import { registerPlace } from '../ground/places.ts';
import { Race_Step } from '../rules/race-battle.ts';

registerPlace({
  screen: 'BIZOutings',
  name: '出门走走',
  picture: 'place/outing',
  at: 'row',
  order: 5,
  /** A reward waits, or the cup for a team. */
  hasNews() {
    const { CoopInvitation, LimitCopy, MagicCube, RaceBattle } = APP.DATA;
    const canSignUp = RaceBattle.race_step === Race_Step.SignUp && !RaceBattle.is_sign_up;
    const hasReward = [CoopInvitation.Redot_NoGetd(), LimitCopy.IsTaskCanGetted(), MagicCube.hasReward()];
    return hasReward.includes(true) || (canSignUp && RaceBattle.IsFunctionOpen(true));
  },
});
