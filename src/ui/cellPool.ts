import type { Control } from './control';
import type { Create } from './library';

/** Keeps cells for reuse, with everything that the code has changed or attached. */
export class CellPool {
  private readonly idle = new Map<string, Control[]>();
  private readonly addresses = new WeakMap<Control, string>();

  constructor(private readonly create: Create) {}

  take(address: string): Control | undefined {
    const cell = this.idle.get(address)?.pop() ?? this.create(address);
    if (cell) this.addresses.set(cell, address);
    return cell;
  }

  put(cell: Control): void {
    const address = this.addresses.get(cell) ?? '';
    const cells = this.idle.get(address) ?? [];
    this.idle.set(address, cells);
    cells.push(cell);
  }

  addressOf(cell: Control): string | undefined {
    return this.addresses.get(cell);
  }

  dispose(): void {
    for (const cells of this.idle.values()) for (const cell of cells) cell.dispose();
  }
}
