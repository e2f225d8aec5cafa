/** The screens among players, by the names under which they are opened. */
export {};
