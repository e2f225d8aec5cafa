/** The screens of this room; each is opened by its name. */
export {};
