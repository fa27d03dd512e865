export interface Call {
  name: string;
  /** Null for a term without brackets. */
  args: (string | number)[] | null;
}

export interface Path {
  fullName: string;
  /** Name of the view. */
  head: string;
  /** Path below the view. */
  content: string | null;
}

export interface TimeWindow {
  start: Date;
  end: Date;
}

/** Parses the expressions in cells of content tables. */
export class Syntax {
  /** Parses terms joined by "&&", such as "Focus(BIZBag)&&NotFocus(BIZGemDetail)". Spaces aren't trimmed. */
  static Analysis(text: string | null | undefined): Call[] {
    if (text === null || text === undefined) return [];
    return text.split('&&').map((term) => {
      const open = term.indexOf('(');
      const close = term.indexOf(')', open);
      if (open < 0 || close < 0) return { name: term, args: null };
      const args = term
        .slice(open + 1, close)
        .split(',')
        .map(Syntax.AnalysisValue);
      return { name: term.slice(0, open), args };
    });
  }

  /** Returns a number if the text is one. Single quotes are removed. */
  static AnalysisValue(text: string): string | number {
    const bare = text.replaceAll("'", '');
    const number = Number(bare);
    return Number.isNaN(number) ? bare : number;
  }

  static Path2Sturcture(path: string): Path {
    return cutPath(path, 1);
  }

  /** Like `Path2Sturcture`, but `content` starts with "/". */
  static Path2Control(path: string): Path {
    return cutPath(path, 0);
  }

  /** Parses times such as "09:00_15:00;17:00_23:00". Invalid ones are ignored. */
  static TimeRangeSyntax(text: string): TimeWindow[] {
    return text.split(';').flatMap((part) => {
      const [from, to] = part.split('_');
      if (from === undefined || to === undefined) return [];
      const [start, end] = [Syntax.parseTimeString(from), Syntax.parseTimeString(to)];
      return start && end ? [{ start, end }] : [];
    });
  }

  /** "24:00" is the next midnight. */
  static parseTimeString(text: string): Date | null {
    const [hours = Number.NaN, minutes = Number.NaN] = text.split(':').map(Number);
    if (Number.isNaN(hours) || Number.isNaN(minutes)) {
      console.error(`Invalid time string: ${text}`);
      return null;
    }
    const date = new Date();
    date.setHours(hours, minutes, 0, 0);
    return date;
  }

  // Not called in this client

  /** Replaces the numbers in a text by placeholders: "+12%" gives "+%s%" and [12]. */
  static NumberSyntax(text: string): { result: string; numArr: number[] } {
    return { result: text.replace(/\d+/g, '%s'), numArr: (text.match(/\d+/g) ?? []).map(Number) };
  }
}

function cutPath(path: string, skipped: number): Path {
  const cut = path.indexOf('/');
  if (cut < 0) return { fullName: path, head: path, content: null };
  return { fullName: path, head: path.slice(0, cut), content: path.slice(cut + skipped) };
}
