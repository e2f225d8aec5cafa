import type { Table } from '../../src/data/rows';

/** A table from a list: each row under its own id, or under its place counted from 1. */
export function rows<Row extends object>(list: Row[]): Table<Row> {
  return Object.fromEntries(list.map((row, i) => [idOf(row) ?? i + 1, row]));
}

function idOf(row: object) {
  const { ID, id, ActorID } = row as { ID?: number; id?: number; ActorID?: number };
  return ID ?? id ?? ActorID;
}
