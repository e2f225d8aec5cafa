/**
 * One piece of the stand-in world that is made by itself: an atlas, a map, a table.
 * `content/<room>/jobs.ts` exports a function that lists the jobs of its room.
 */
export interface Job {
  /** Unique and stable, such as "art/walker-1-zhanshi". */
  id: string;
  /** Files and folders (from the project's folder) whose bytes decide whether the last result is still good. */
  sources: string[];
  /** Makes the files by their address below the resource root; "types/…" goes to the project's generated types. */
  make(): Promise<Files> | Files;
}

export type Files = Record<string, Uint8Array | string>;

export type Room = { default(): Job[] | Promise<Job[]> };
