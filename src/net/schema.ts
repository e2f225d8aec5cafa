import protobuf from 'protobufjs/light.js';

/** Every message knows its type, and with it the name under which it travels. */
export interface Message {
  readonly $type: protobuf.Type;
}

export interface MessageClass<T extends Message = Message> {
  new (): T;
  readonly $type: protobuf.Type;
}

/** What a message is filled with when it is made; nested records may be plain objects. */
export type Fields<T> = T extends readonly (infer Element)[]
  ? readonly Fields<Element>[]
  : T extends Message
    ? { readonly [Name in Exclude<keyof T, '$type'>]?: Fields<T[Name]> }
    : T;

/**
 * The class of each message under its name. A class and its coder are made when they are first asked for: no run needs
 * more than a fraction of them, and the login screen none.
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
