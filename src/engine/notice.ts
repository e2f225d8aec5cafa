const looks = `
  .notice {
    position: fixed; z-index: 1; top: 12vh; left: 50%; transform: translateX(-50%);
    display: flex; align-items: center; gap: 12px; padding: 10px 10px 10px 20px; border-radius: 26px;
    background: #2b2018ee; border: 2px solid #c79a4b; box-shadow: 0 4px 16px #0008;
    color: #ffeccb; font: 16px 'Noto Sans SC', sans-serif; white-space: nowrap;
  }
  .notice button {
    height: 32px; border: 0; border-radius: 16px; padding: 0 18px; cursor: pointer;
    background: #e8a33d; color: #3b2411; font: bold 16px 'Noto Sans SC', sans-serif;
  }
  .notice button + button { padding: 0 10px; background: none; color: #c7a988; }
`;

/** A line over the page with a button. It works without fonts, network and game, since it tells that these are missing. */
export class Notice {
  private readonly element = document.createElement('div');
  private readonly waiting: ((answer: boolean) => void)[] = [];

  constructor(text: string, button: string, canDecline: boolean) {
    this.element.className = 'notice';
    const style = document.createElement('style');
    style.textContent = looks;
    this.element.append(style, text, this.addButton(button, true));
    if (canDecline) this.element.append(this.addButton('✕', false));
    document.body.append(this.element);
  }

  /** Whether the player agrees. With a timeout, in milliseconds, silence counts as yes. */
  ask(timeout?: number): Promise<boolean> {
    return new Promise((done) => {
      this.waiting.push(done);
      if (timeout !== undefined) setTimeout(done, timeout, true);
    });
  }

  /** To everything that has been asked. */
  answer(agrees: boolean): void {
    for (const done of this.waiting.splice(0)) done(agrees);
  }

  close(): void {
    this.element.remove();
  }

  private addButton(text: string, agrees: boolean): HTMLElement {
    const button = document.createElement('button');
    button.textContent = text;
    button.onclick = () => this.answer(agrees);
    return button;
  }
}
