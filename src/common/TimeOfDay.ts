export class TimeOfDay {
  private constructor(private readonly sinceMidnight: number) {}

  /** Reads "17:45:00" or "17:45". Any other text gives a time that compares false with every other. */
  static fromISOTime(text: string): TimeOfDay {
    const [, hours, minutes, seconds = '0'] =
      /^([01]\d|2[0-3]):([0-5]\d)(?::([0-5]\d))?$/.exec(text) ?? [];
    return new TimeOfDay(((Number(hours) * 60 + Number(minutes)) * 60 + Number(seconds)) * 1000);
  }

  milliseconds(): number {
    return this.sinceMidnight;
  }
}
