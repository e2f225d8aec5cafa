/** Texts that the browser refused to store. They last as long as the page. */
const ownTexts = new Map<string, string>();

/** Texts that the device keeps. */
export const storage = {
  get(key: string): string | null {
    try {
      return ownTexts.get(key) ?? localStorage.getItem(key);
    } catch {
      return null;
    }
  },

  set(key: string, value: string): void {
    try {
      localStorage.setItem(key, value);
      ownTexts.delete(key);
    } catch {
      ownTexts.set(key, value);
    }
  },
};
