/**
 * One piece of the stand-in world that is made by itself: an atlas, a map, a table.
 * `content/<room>/jobs.ts` exports a function that lists the jobs of its room.
 */
export interface Job {
  /** Unique and stable, such as "art/walker-1-zhanshi". */
  id: string;
  /** How the addresses of its files begin. It tells which job to wait for when one of them is needed before it is made. */
  addresses: string[];
  /**
   * What decides whether the last result is still good, from the project's folder: the `.ts` file that makes it, with all
   * that it imports from file to file, and other files and folders by their bytes.
   */
  sources: string[];
  /** What the maker is given from elsewhere. It decides, too. */
  given?: unknown;
  /** Makes the files by their address below the resource root; "types/…" goes to the project's generated types. */
  make(): Promise<Files> | Files;
}

export type Files = Record<string, Uint8Array | string>;

/** A description, its atlas and the picture of that have one name with several endings. */
export const beginningOf = (address: string) => address.replace(/(?<=\.)\w+$/, '');

export type Room = { default(): Job[] | Promise<Job[]> };
