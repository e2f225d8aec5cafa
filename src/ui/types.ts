import type { Component } from './component';
import type { Control } from './control';

/**
 * Maps every component ("Package.Component") to the types of its controls by path, and of the component itself under ''.
 * The content build generates the entries.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the generated types
export interface UIComponents {}

/** "Package.Component". */
export type ComponentName = keyof UIComponents & string;

/** The controls of a component by path. Nothing is known about components made by code. */
export type Controls<K extends string> = K extends keyof UIComponents
  ? UIComponents[K]
  : string extends K
    ? Record<string, Control | undefined>
    : // biome-ignore lint/suspicious/noExplicitAny: a screen with a misspelt name is one mistake, not one for each control
      Record<string, any>;

export type PathOf<K extends string> = Exclude<keyof Controls<K> & string, ''>;
export type NameOf<K extends string> = Exclude<PathOf<K>, `${string}.${string}`>;

/** The type of a component when it is created: a button, a movie clip, or just a component. */
export type Created<K extends string> = K extends keyof UIComponents
  ? '' extends keyof UIComponents[K]
    ? UIComponents[K]['']
    : Component<K>
  : Component<K>;
