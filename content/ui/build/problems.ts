/** Where something stands: "file:line". */
export type Place = string;

/** What is wrong in the markup. The build goes on and leaves out what it cannot make. */
export class Problems {
  readonly list: string[] = [];

  add(place: Place, text: string) {
    const line = `${place}: ${text}`;
    if (!this.list.includes(line)) this.list.push(line);
  }

  /** Names the word that was probably meant. */
  unknown(place: Place, what: string, word: string, known: Iterable<string>) {
    const near = nearest(word, known);
    this.add(place, `${what} "${word}"${near ? `, did you mean "${near}"?` : ''}`);
  }
}

function nearest(word: string, known: Iterable<string>) {
  let best = '';
  let least = Math.max(2, Math.ceil(word.length / 3)) + 1;
  for (const candidate of known) {
    const distance = editDistance(word.toLowerCase(), candidate.toLowerCase());
    if (distance >= least) continue;
    least = distance;
    best = candidate;
  }
  return best;
}

function editDistance(a: string, b: string) {
  let row = Array.from({ length: b.length + 1 }, (_, i) => i);
  for (let i = 1; i <= a.length; i++) {
    const next = [i];
    for (let j = 1; j <= b.length; j++) {
      next[j] = Math.min(row[j] + 1, next[j - 1] + 1, row[j - 1] + (a[i - 1] === b[j - 1] ? 0 : 1));
    }
    row = next;
  }
  return row[b.length];
}
