/** One line a call on the browser's console. */
export class Log {
  static info(msg: unknown): void {
    write('info', 'blue', msg);
  }

  static warning(msg: unknown): void {
    write('warning', 'yellow', msg);
  }

  static todo(msg: unknown): void {
    write('todo', 'green', msg);
  }

  static error(msg: unknown): void {
    write('error', 'red', msg);
  }
}

function write(level: string, color: string, msg: unknown): void {
  // An error also goes along as it is, so that the console can show its stack.
  const rest = msg instanceof Error ? [msg] : [];
  console.log('%c%s', `color: ${color}`, `${level.padEnd(7)}:  ${msg}`, ...rest);
}
