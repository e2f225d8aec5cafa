import type { Component } from './component';
import type { Control } from './control';

/**
 * Every component ("Package.Component") with its controls by path, and under '' the kind of the component itself.
 * The content build adds the entries.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the generated types
export interface UIComponents {}

/** "Package.Component", as the markup has it. */
export type ComponentName = keyof UIComponents & string;

/** A component made by code knows nothing of its children. */
export type Controls<K extends string> = K extends keyof UIComponents
  ? UIComponents[K]
  : string extends K
    ? Record<string, Control | undefined>
    : // biome-ignore lint/suspicious/noExplicitAny: a screen with a misspelt name is one mistake, not one for each control
      Record<string, any>;

export type PathOf<K extends string> = Exclude<keyof Controls<K> & string, ''>;
export type NameOf<K extends string> = Exclude<PathOf<K>, `${string}.${string}`>;

/** What comes out when the component is created: a button, a movie clip, or just a component. */
export type Created<K extends string> = K extends keyof UIComponents
  ? '' extends keyof UIComponents[K]
    ? UIComponents[K]['']
    : Component<K>
  : Component<K>;
