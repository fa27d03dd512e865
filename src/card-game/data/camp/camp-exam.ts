/*
 * Keeps the quiz's question ids, the player's choices and the right answers in three tables that
 * share the question number as their key. SyncSever fills them from the server, AnswerQuestion
 * updates one question from its reply, and the checks read what is stored, so SyncSever has to be
 * answered before they mean anything.
 */
import { registerRecord, resetData } from '../../ground/records.ts';
import { ask, askWithRetry, C2S } from '../../ground/requests.ts';
import { CampsiteAnswerConfig } from '../../tables/camp.ts';
import { ActivityType } from '../../tables/enums/modes.ts';
import type { Goods } from '../../toolbox/widgets/goods-cell.ts';
import type { QuizQuestion } from '../../wire/camp.ts';

/**
 * The camp's quiz. Questions have numbers from 1 on. Hours, number of questions and rewards:
 * `server/card-game/camps/answer.ts`.
 */
export class CampExam {
  private user_results: Record<number, number> = {};
  private ids: Record<number, number> = {};
  private results: Record<number, number> = {};

  Begin(): void {
    resetData(this);
  }

  SyncSever(done?: () => void): void {
    ask(C2S('answer.GetAnswerInfo'), {}, ({ questions }) => {
      for (const question of questions) {
        this.ids[question.questionNO] = question.questionID;
        this.storeAnswer(question);
      }
      done?.();
    });
  }

  /**
   * Leaves `ids` alone, because the reply to an answer carries no question id.
   */
  private storeAnswer({ questionNO, userResult, result }: Omit<QuizQuestion, 'questionID'>): void {
    this.user_results[questionNO] = userResult;
    this.results[questionNO] = result;
  }

  GetAnswerInfo = (): Readonly<Record<number, number>> => this.user_results;
  GetAllQuestionIds = (): Readonly<Record<number, number>> => this.ids;

  GetTrueAnswer(number: number): number | undefined {
    const answer = this.results[number];
    if (answer) return answer;
    console.error('还没有答到这一题');
    return undefined;
  }

  /** `atEnd` runs after a refusal, too. */
  AnswerQuestion(
    questionNO: number,
    answerID: number,
    done: (award: Goods[]) => void,
    atEnd?: () => void,
  ): void {
    // Stores the result before `done` runs, so the callback can already read it through the
    // getters.
    const take = ({ result, award }: { result: Omit<QuizQuestion, 'questionID'>; award: Goods[] }) => {
      this.storeAnswer(result);
      done(award);
    };
    askWithRetry(C2S('answer.AnswerQuestion'), { questionNO, answerID }, take, atEnd);
  }

  /**
   * With nothing stored this is true, since `every` passes on an empty list.
   */
  IsAnswerAllQuestion(): boolean {
    return Object.values(this.user_results).every(Boolean);
  }

  /** The first question without an answer. */
  QuestionIndex(): number {
    // Integer keys are listed in ascending order, so this finds the lowest open number. If none is
    // open, the result is 1.
    const open = Object.keys(this.user_results).find((number) => !this.user_results[Number(number)]);
    return Number(open ?? 1);
  }

  IsTrue(number: number): boolean {
    // Without the first check a question with no entries would pass, as undefined equals
    // undefined.
    return !!this.user_results[number] && this.user_results[number] === this.results[number];
  }

  IsAllRight(): boolean {
    const count = CampsiteAnswerConfig.Get(ActivityType.CampExam)?.SubjectNum ?? 0;
    // Counts by the table, not by the stored answers: with a SubjectNum of 3, questions 1, 2 and 3
    // must be right, and one without an entry fails.
    return Array.from({ length: count }, (_, i) => i + 1).every((number) => this.IsTrue(number));
  }
}

registerRecord('CampExam', CampExam);

declare module '../../ground/app.ts' {
  interface CardRecords {
    CampExam: CampExam;
  }
}
