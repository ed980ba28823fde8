export class TimeOfDay {
  private constructor(private readonly sinceMidnight: number) {}

  /** Parses "17:45:00" or "17:45". Any other string gives a time whose milliseconds are NaN. */
  static fromISOTime(text: string): TimeOfDay {
    const [, hours, minutes, seconds = '0'] =
      /^([01]\d|2[0-3]):([0-5]\d)(?::([0-5]\d))?$/.exec(text) ?? [];
    return new TimeOfDay(((Number(hours) * 60 + Number(minutes)) * 60 + Number(seconds)) * 1000);
  }

  milliseconds(): number {
    return this.sinceMidnight;
  }
}
