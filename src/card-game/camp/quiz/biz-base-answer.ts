/*
 * Runs the camp's quiz as a cycle: `sync` fetches the state, `begin` picks a question or the
 * review, `answer` sends a choice, and after a pause `goOn` leads back to `begin`. Questions,
 * answers and results live in `APP.DATA.CampExam`; the view keeps just the current number and the
 * block. `isBlocked` holds from the click until the next question, so that neither a second click
 * nor a sync disturbs a result on show.
 */
import { settingOf } from '../../../config/legacy/system-config.ts';
import { CampsiteAnswerConfig, QuestionConfig } from '../../tables/camp.ts';
import { ActivityType } from '../../tables/enums/modes.ts';
import {
  APP,
  at,
  Button,
  CardFigure,
  cardView,
  cell,
  copies,
  EventType,
  ImageChange,
  Label,
  Node,
  onClick,
  registerController,
  rows,
  ShowHowToPlay,
  showAwards,
  withView,
  word,
} from '../../toolbox/index.ts';
import { Maid, Mood } from './maid.ts';

const LETTERS = ['A', 'B', 'C', 'D'] as const;
/**
 * Names of the columns in `QuestionConfig`, in the same order as `LETTERS` and the buttons, since
 * one index serves all three.
 */
const CHOICES = ['a', 'b', 'c', 'd'] as const;
/** Frames of `paperIcon`, the number of a question. */
const [OPEN, NOW, RIGHT, WRONG] = [0, 1, 2, 3];
/**
 * Frames of an answer button's picture.
 */
const [CHOSEN, PLAIN] = [0, 1];

const twoDigits = (number: number): string => String(number).padStart(2, '0');

/**
 * The camp's quiz: one question after the other during its hour; afterwards, all questions with their answers. Hours,
 * questions and goods: `content/card-game/tables/camp.ts`. Each can be answered once.
 */
class BIZBaseAnswer extends withView({
  name: 'UIBaseAnswer',
  load: cardView('camp/UIBaseAnswer'),
  layer: 2,
  isFull: true,
  back: ['content/shelf/btnBack'],
  ui: {
    spine: CardFigure,
    mutter: Label,
    question_Open: Node,
    paperIcon: copies({ mark: at('', ImageChange), num: Label }),
    questionNum: Label,
    questionDesc: Label,
    btn: [cell({ button: at('', Button), look: at('', ImageChange), answer: Label, mark: ImageChange })],
    question_Close: Node,
    time: Label,
    loop: rows({ sign: ImageChange, question: Label, result: Label }),
    tally: Label,
    btnNotice: Button,
  },
}) {
  /**
   * Number of the question on show, as a key of `GetAllQuestionIds`, not the id in
   * `QuestionConfig`.
   */
  private curIndex = 1;
  /** An answer is being sent, or its result is shown. */
  private isBlocked = false;
  private maid: Maid | null = null;

  override OnOpen(): void {
    const { ui } = this;
    const { spine, mutter } = ui;
    this.isBlocked = false;
    this.maid = new Maid(spine, mutter);
    onClick(spine.node, () => spine.Play('walk'));
    onClick(ui.btnNotice, () => ShowHowToPlay(word('Base_Answer_Desc'), word('Base_Answer')));
    // Choices count from 1, as the right answers from `GetTrueAnswer` do.
    for (const [i, { button }] of ui.btn.entries()) onClick(button, () => this.answer(i + 1));
    // The quiz begins or ends
    this.Listen(EventType.OnActivityChange, () => this.sync());
    // Both halves stay hidden until the server has replied and `begin` knows which one to show.
    for (const part of [ui.question_Open, ui.question_Close]) part.active = false;
    this.sync();
    APP.TIME.MarkToday('camp_activity_exam_time');
  }

  private sync(): void {
    APP.DATA.CampExam.SyncSever(() => {
      // A sync during an answer draws nothing. `goOn` calls `begin` later, which reads the new
      // state anyway.
      if (this.IsActive && !this.isBlocked) this.begin();
    });
  }

  private get event() {
    return APP.DATA.Activity.GetActivityInfo(ActivityType.CampExam);
  }

  private get isRunning(): boolean {
    return APP.DATA.Activity.isRunning(ActivityType.CampExam);
  }

  /** Shows the next question, or the answers if the quiz is over or all questions are answered. */
  private begin(): void {
    const { CampExam } = APP.DATA;
    const isDone = CampExam.IsAnswerAllQuestion();
    // Also true for a player who has answered everything while the quiz still runs; he gets the
    // review at once.
    const isOver = isDone || !this.isRunning;
    this.ui.question_Open.active = !isOver;
    this.ui.question_Close.active = isOver;
    if (isDone) this.maid?.setMood(CampExam.IsAllRight() ? Mood.AllRight : Mood.NotAllRight);
    else if (isOver) this.maid?.say(word('quiz_over'));
    else this.maid?.setMood(Mood.Idel);
    if (isOver) this.review();
    else this.showQuestion(CampExam.QuestionIndex());
    this.showTally();
  }

  private get numbers(): number[] {
    // Object keys are strings, hence `Number`. Integer keys come in ascending order, so the papers
    // do too.
    return Object.keys(APP.DATA.CampExam.GetAllQuestionIds()).map(Number);
  }

  private showTally(): void {
    const { CampExam } = APP.DATA;
    const right = this.numbers.filter((number) => CampExam.IsTrue(number)).length;
    this.ui.tally.text = word('quiz_tally', right, this.numbers.length);
  }

  private markOf(number: number): number {
    const { CampExam } = APP.DATA;
    // An answered question keeps its result even when it is the current one. Of the rest, the
    // current one is marked only while the quiz runs.
    if (CampExam.GetAnswerInfo()[number]) return CampExam.IsTrue(number) ? RIGHT! : WRONG!;
    return number === this.curIndex && this.isRunning ? NOW! : OPEN!;
  }

  private showPapers(): void {
    this.ui.paperIcon.show(this.numbers, ({ mark, num }, number) => {
      const state = this.markOf(number);
      mark.ShowImage(state);
      // The frames for right and wrong replace the number.
      num.text = state === RIGHT || state === WRONG ? '' : String(number);
    });
  }

  private showQuestion(number: number): void {
    const { ui } = this;
    const row = QuestionConfig.Get(APP.DATA.CampExam.GetAllQuestionIds()[number] ?? 0);
    // Set before `showPapers`, which marks the current question by it.
    this.curIndex = number;
    this.isBlocked = false;
    ui.questionNum.text = word('question_num', number);
    ui.questionDesc.text = row?.content ?? '';
    for (const [i, { look, answer, mark }] of ui.btn.entries()) {
      look.ShowImage(PLAIN);
      answer.text = `${LETTERS[i]} ${row?.[CHOICES[i]!] ?? ''}`;
      mark.node.active = false;
    }
    this.showPapers();
  }

  private answer(choice: number): void {
    if (this.isBlocked) return;
    this.isBlocked = true;
    // `curIndex` is copied, so the reply is judged against the question that was sent.
    const { ui, curIndex } = this;
    const { CampExam } = APP.DATA;
    // Lets the last callback tell an accepted answer from a refused one. After `take` it must do
    // nothing, as the block has to last until `goOn`.
    let isAnswered = false;
    const take = (award: { value: number; size: number }[]) => {
      isAnswered = true;
      // Shown even if the player has left the quiz, because the goods are his already; the rest
      // needs the open view.
      showAwards(award);
      if (!this.IsActive) return;
      const right = CampExam.GetTrueAnswer(curIndex) ?? 0;
      ui.btn[choice - 1]!.look.ShowImage(CHOSEN);
      for (const [i, { mark }] of ui.btn.entries()) {
        // With answer 3 right and 2 chosen, both get a mark: frame 0 on 3, frame 1 on 2. A right
        // choice leaves a single mark.
        mark.node.active = i + 1 === right || i + 1 === choice;
        mark.ShowImage(i + 1 === right ? 0 : 1);
      }
      this.maid?.setMood(choice === right ? Mood.win : Mood.Lose);
      this.showPapers();
      this.showTally();
      // The setting is in tenths of a second
      ui.tally.scheduleOnce(() => this.goOn(), settingOf('BaseQuizInterval') / 10);
    };
    CampExam.AnswerQuestion(curIndex, choice, take, () => {
      // The request was refused: the quiz may be over
      if (isAnswered || !this.IsActive) return;
      // Lifted before `sync`, which would otherwise skip `begin` and leave the buttons dead.
      this.isBlocked = false;
      this.sync();
    });
  }

  private goOn(): void {
    this.isBlocked = false;
    this.begin();
  }

  private review(): void {
    const { ui, event } = this;
    const { CampExam } = APP.DATA;
    const { startTime = 0 } = CampsiteAnswerConfig.Get(ActivityType.CampExam) ?? {};
    const isNext = event && event.st > APP.TIME.Now();
    // Seconds after midnight: from the next event if it is still to come, else from the table.
    const start = isNext ? event.st - APP.TIME.GetTodayZeroTime() : startTime;
    // The remainder handles a start tomorrow. Tomorrow at 12:30 is 131400 seconds after today's
    // midnight, so 2190 minutes, and 2190 % 1440 = 750, shown as "12.30".
    const minutes = Math.round(start / 60) % (24 * 60);
    const time = [Math.floor(minutes / 60), minutes % 60].map(twoDigits).join('.');
    ui.time.text = word('answer_open_tips', time);
    ui.loop.show(this.numbers, ({ sign, question, result }, number) => {
      const row = QuestionConfig.Get(CampExam.GetAllQuestionIds()[number] ?? 0);
      const right = CampExam.GetTrueAnswer(number) ?? 1;
      sign.ShowImage(this.markOf(number));
      question.text = `${word('question_num', number)}：${row?.content ?? ''}`;
      result.text = `答案：${row?.[CHOICES[right - 1]!] ?? ''}`;
    });
  }
}

registerController('BIZBaseAnswer', BIZBaseAnswer);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZBaseAnswer: BIZBaseAnswer;
  }
}
