import type { Control } from './control';

/** Returns what drives a list's cell, whatever the cell shows: made at the first call, and kept with the cell. */
export const driverOf = <D>(cell: Control, make: () => D): D => (cell.data ??= make()) as D;
