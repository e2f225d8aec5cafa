import protobuf from 'protobufjs/light.js';

/** Every message has its type, which knows its name. */
export interface Message {
  readonly $type: protobuf.Type;
}

export interface MessageClass<T extends Message = Message> {
  new (): T;
  readonly $type: protobuf.Type;
}

/** The fields for creating a message. Nested records may be plain objects. */
export type Fields<T> = T extends readonly (infer Element)[]
  ? readonly Fields<Element>[]
  : T extends Message
    ? { readonly [Name in Exclude<keyof T, '$type'>]?: Fields<T[Name]> }
    : T;

/**
 * Returns the message classes by name. Each is created at its first use, as the game never needs more than a few of them.
 */
export function messageClasses(types: Record<string, protobuf.IType>): Record<string, MessageClass | undefined> {
  const root = new protobuf.Root();
  const define = (name: string): protobuf.Type => {
    const known = root.get(name);
    if (known) return known as protobuf.Type;
    const type = protobuf.Type.fromJSON(name, types[name]);
    root.add(type);
    for (const field of type.fieldsArray) if (Object.hasOwn(types, field.type)) define(field.type);
    return type;
  };
  return new Proxy({}, { get: (_, name: string) => (Object.hasOwn(types, name) ? define(name).ctor : undefined) });
}
