import { CampsiteAnswerConfig, QuestionConfig } from '../../../src/card-game/tables/camp.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { ActivityType } from '../../../src/card-game/tables/enums/modes.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { checkFunction } from '../conditions.ts';
import { gain, goodsOf } from '../goods.ts';
import { answerNamed } from '../named.ts';
import { latestRun } from '../schedule.ts';

// The camp's quiz. Its hours (`campHours.quiz`), the number of questions and the goods for right and wrong answers
// (`CampsiteAnswerConfig`) are in `content/card-game/tables/camp.ts`. Each question can be answered once, while the
// quiz runs.

/** The questions of a player's latest quiz. `answer` is 0 until he has answered. */
const quizzes = part('card quiz', () => ({ start: 0, questions: [] as { id: number; answer: number }[] }));

/** The player's random questions for the latest quiz. */
function questionsOf(player: Player) {
  const { world } = player;
  const quiz = quizzes.of(player);
  const { start } = latestRun(world, ActivityType.CampExam);
  if (quiz.start !== start) {
    const left = QuestionConfig.rows().map(({ id }) => id);
    const { SubjectNum } = CampsiteAnswerConfig.Get(ActivityType.CampExam)!;
    const next = () => left.splice(world.random.from(0, left.length - 1), 1)[0]!;
    quiz.questions = Array.from({ length: Math.min(SubjectNum, left.length) }, () => ({
      id: next(),
      answer: 0,
    }));
    quiz.start = start;
  }
  return quiz.questions;
}

const rightAnswer = (id: number): number => QuestionConfig.Get(id)?.answer ?? 0;

answerNamed('answer.C2S_GetAnswerInfo', (player) => {
  const { isRunning } = latestRun(player.world, ActivityType.CampExam);
  return {
    questions: questionsOf(player).map(({ id, answer }, i) => ({
      questionNO: i + 1,
      questionID: id,
      userResult: answer,
      // The right answer is sent only after the player's own, or once the quiz is over
      result: answer || !isRunning ? rightAnswer(id) : 0,
    })),
  };
});

answerNamed('answer.C2S_AnswerQuestion', (player, { questionNO, answerID }) => {
  checkFunction(player, FunctionType.CampAnswer);
  if (!latestRun(player.world, ActivityType.CampExam).isRunning) refuse(Code.CLOSED);
  const question = questionsOf(player)[questionNO - 1] ?? refuse(Code.NOT_FOUND);
  if (question.answer) refuse(Code.DONE);
  if (![1, 2, 3, 4].includes(answerID)) refuse(Code.NOT_FOUND);
  question.answer = answerID;
  const result = rightAnswer(question.id);
  const { RightReward, LoseReward } = CampsiteAnswerConfig.Get(ActivityType.CampExam)!;
  return {
    result: { questionNO, userResult: answerID, result },
    award: gain(player, goodsOf(player, answerID === result ? RightReward : LoseReward)),
  };
});
