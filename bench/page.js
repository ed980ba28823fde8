// Runs in every measured page, before the app.
const bench = {
  /** How many modules have run by the time that the text is in the page. */
  shown(text) {
    return new Promise((resolve) => {
      new MutationObserver((_, observer) => {
        if (!document.evaluate(`//*[text()="${text}"]`, document).iterateNext()) return;
        observer.disconnect();
        performance.mark('shown');
        resolve(modules);
      }).observe(document, { childList: true, subtree: true });
    });
  },

  /** The one in front: other tabs keep theirs. */
  get list() {
    let element = document.elementFromPoint(innerWidth / 2, innerHeight / 2);
    while (element && getComputedStyle(element).overflowY !== 'auto') {
      element = element.parentElement;
    }
    return element;
  },

  /** How long the tab takes to be there after another one. */
  async switchToTab(wanted, other = 'Cards') {
    const [tab, otherTab] = [wanted, other].map((name) =>
      document.querySelector(`[role=tab][aria-label="${name}"]`),
    );
    otherTab.click();
    await pause(500);
    await nextFrame();
    const start = performance.now();
    tab.click();
    await nextFrame();
    await pause(0);
    const milliseconds = performance.now() - start;
    await pause(500);
    return milliseconds;
  },

  /**
   * The longest frame while the list runs by as under a finger. It stays within what 50 rows fill:
   * near its end a list has fewer of them to draw.
   */
  async scroll() {
    const { list } = bench;
    list.scrollTop = 0;
    await pause(1000);
    let longest = 0;
    let last = await nextFrame();
    for (let frame = 0; frame < 60; frame++) {
      list.scrollTop += 20;
      const now = await nextFrame();
      longest = Math.max(longest, now - last);
      last = now;
    }
    return longest;
  },

  /** How long a press on the button takes to bring up the text. */
  async open(button, text) {
    const found = [...document.querySelectorAll('[role=button]')].find(
      (element) => element.ariaLabel?.startsWith(button) && element.checkVisibility(),
    );
    const isShown = () =>
      document.evaluate(`//*[text()="${text}"]`, document).iterateNext()?.checkVisibility();
    const start = performance.now();
    found.click();
    while (!isShown()) await nextFrame();
    await pause(0);
    return performance.now() - start;
  },

  /** How long an expense takes from the press on its row until its details can be read. */
  async openExpense(row) {
    const start = performance.now();
    row.click();
    while (!document.querySelector('[aria-label="Expense details"]')) await nextFrame();
    await pause(0);
    return performance.now() - start;
  },

  /** The expenses whose rows are drawn from now on, once for each time. */
  followRows() {
    const drawn = [];
    let known = new Set(fibersOf(root));
    onCommit = () => {
      const fibers = fibersOf(root);
      for (const fiber of fibers) {
        const { type, flags, memoizedProps: props } = fiber;
        const isDrawn = typeof type === 'function' && flags & PERFORMED_WORK && !known.has(fiber);
        if (isDrawn && props.expense && props.openExpense) drawn.push(props.expense.id);
      }
      known = new Set(fibers);
    };
    return drawn;
  },
};

const nextFrame = () => new Promise(requestAnimationFrame);
const pause = (milliseconds) => new Promise((resolve) => setTimeout(resolve, milliseconds));

performance.mark('begun');

// The bundler's own function, by which scripts define their modules.
let define;
let modules = 0;
Object.defineProperty(globalThis, '__d', {
  get: () => define,
  set(original) {
    define = (run, ...others) =>
      original(
        (...needs) => {
          modules += 1;
          run(...needs);
        },
        ...others,
      );
  },
});

// React tells its developer tools of everything that it has drawn.
const PERFORMED_WORK = 1;
let root;
let onCommit = () => undefined;
globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
  supportsFiber: true,
  inject: () => 1,
  onCommitFiberRoot(_, committed) {
    root = committed;
    onCommit();
  },
  onPostCommitFiberRoot() {},
  onCommitFiberUnmount() {},
};

function fibersOf({ current }) {
  const fibers = [current];
  for (const { child, sibling } of fibers) fibers.push(...[child, sibling].filter(Boolean));
  return fibers;
}

globalThis.bench = bench;
