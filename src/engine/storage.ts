/** Texts that the device keeps. Where the browser forbids it, they last as long as the page. */
const ownTexts = new Map<string, string>();

export const storage = {
  get(key: string): string | null {
    try {
      return localStorage.getItem(key);
    } catch {
      return ownTexts.get(key) ?? null;
    }
  },

  set(key: string, value: string): void {
    try {
      localStorage.setItem(key, value);
    } catch {
      ownTexts.set(key, value);
    }
  },
};
