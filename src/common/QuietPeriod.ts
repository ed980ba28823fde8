/** A debounce timer: it runs `step` once `restart` has not been called for the given time. */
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
