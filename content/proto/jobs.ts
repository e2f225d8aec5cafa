import { readdirSync, readFileSync } from 'node:fs';
import protobuf from 'protobufjs';
import type { Job } from '../jobs';

/** Turns the message schema into what the client and the server import: the fields as data, and a class for each type. */
export default function jobs(): Job[] {
  return [
    {
      id: 'proto/messages',
      addresses: ['types/messages.'],
      sources: ['proto', 'content/proto/jobs.ts'],
      make: makeMessages,
    },
  ];
}

function makeMessages() {
  const { nestedArray, nested } = readSchema();
  const types = nestedArray.filter((type) => type instanceof protobuf.Type);
  return {
    // As a text that is parsed: browsers are much quicker with that than with so long a piece of program.
    'types/messages.js': [
      `import { messageClasses } from '../../src/net/schema.ts';`,
      `export const Msg = messageClasses(JSON.parse('${JSON.stringify(nested)}'));`,
      '',
    ].join('\n'),
    'types/messages.d.ts': [
      `import type { Fields, Message } from '../../src/net/schema';`,
      'export declare namespace Msg {',
      ...types.map(declare),
      '}',
      '',
    ].join('\n'),
  };
}

function readSchema() {
  const root = new protobuf.Root();
  const files = readdirSync('proto').filter((name) => name.endsWith('.proto'));
  for (const name of files.sort()) protobuf.parse(readFileSync(`proto/${name}`, 'utf8'), root, { keepCase: true });
  return root.resolveAll();
}

function declare(type: protobuf.Type) {
  return [
    `  class ${type.name} implements Message {`,
    `    static readonly $type: Message['$type'];`,
    `    readonly $type: Message['$type'];`,
    `    constructor(fields?: Fields<${type.name}>);`,
    ...type.fieldsArray.map((field) => `    ${field.name}: ${typeOf(field)};`),
    '  }',
  ].join('\n');
}

/** Numbers and texts that are not there read 0 and '', lists are empty, records null. */
function typeOf({ type, repeated, resolvedType }: protobuf.Field) {
  const element = resolvedType ? type : type === 'string' ? 'string' : 'number';
  if (repeated) return `${element}[]`;
  return resolvedType ? `${element} | null` : element;
}
