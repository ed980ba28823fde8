/** Runs a step once nobody has asked for it for a while, as when someone stops typing. */
export class QuietPeriod {
  private timer?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly milliseconds: number,
    private readonly step: () => void,
  ) {}

  restart() {
    this.cancel();
    this.timer = setTimeout(this.step, this.milliseconds);
  }

  cancel() {
    clearTimeout(this.timer);
  }
}
