/*
 * Writes a declaration file that maps each component, and each dotted path inside it, to a class
 * of the kit. `declare` makes one block for a component, and its inner `add` walks down through
 * boxes and used components. `typeOf` notes each class it names, so the imports can be put
 * together only after all blocks are done.
 */
import type { ComponentData, ControlData, PackageFile } from '../../../src/ui/format';
import type { Library } from './library';

/** The kit's class for each kind of control, and the file that declares it. */
const classes = {
  Component: 'component',
  Control: 'control',
  Button: 'button',
  ProgressBar: 'progressBar',
  Slider: 'slider',
  ComboBox: 'comboBox',
  Label: 'label',
  RichText: 'richText',
  TextInput: 'textInput',
  Image: 'image',
  Loader: 'loader',
  Shape: 'shape',
  List: 'list',
  MovieClip: 'movieClip',
};
type ClassName = keyof typeof classes;

/**
 * The `Record` over the control types makes a new type fail to compile until it has a class here.
 * The three left out are handled in `add`.
 */
const plain: Record<Exclude<ControlData['type'], 'use' | 'box' | 'list'>, ClassName> = {
  text: 'Label',
  rich: 'RichText',
  input: 'TextInput',
  image: 'Image',
  loader: 'Loader',
  shape: 'Shape',
  clip: 'MovieClip',
  marker: 'Component',
};

const kinds: Record<NonNullable<ComponentData['kind']>, ClassName> = {
  button: 'Button',
  check: 'Button',
  radio: 'Button',
  progress: 'ProgressBar',
  slider: 'Slider',
  combo: 'ComboBox',
};

/** Declares every control by the chain of its ids, so that a wrong path or a wrong use of it does not compile. */
export function writeTypes({ name, components, clips }: PackageFile, library: Library): string {
  // Filled by `typeOf` as a side effect.
  const used = new Set<ClassName>();
  const typeOf = (className: ClassName, of?: string) => {
    used.add(className);
    return of ? `${className}<'${of}'>` : className;
  };
  const entries: string[] = [];
  const declare = (key: string, component: ComponentData) => {
    // The empty path stands for the component itself; one without a kind is a plain `Component`.
    const lines = [`'': ${typeOf(component.kind ? kinds[component.kind] : 'Component', key)}`];
    const add = (children: ControlData[], before: string, owner: string) => {
      for (const control of children) {
        if (!control.id) continue;
        const path = before + control.id;
        if (control.type === 'box') {
          const own = `${owner}.${control.id}`;
          lines.push(`'${path}': ${typeOf('Component', own)}`);
          // Only boxes at the top of a block are declared from here. For `Main` with box `a`
          // holding box `b`, the block of `Main.a` declares `Main.a.b`; doing it at every depth
          // would declare it twice.
          if (before === '') declare(own, control.component);
          add(control.component.children, `${path}.`, own);
        } else if (control.type === 'use') {
          // The `!` relies on every used component being known to the library by now.
          const inside = library.component(control.component)!;
          const own = control.component.replace('/', '.');
          lines.push(`'${path}': ${typeOf(inside.kind ? kinds[inside.kind] : 'Component', own)}`);
          // Paths go on from this component, but the owner changes, so boxes inside are named
          // after the component that holds them.
          add(inside.children, `${path}.`, own);
        } else if (control.type === 'list') lines.push(`'${path}': ${typeOf('List', control.cell.replace('/', '.'))}`);
        else lines.push(`'${path}': ${typeOf(plain[control.type])}`);
      }
    };
    add(component.children, '', key);
    entries.push(`    '${key}': {\n${lines.map((line) => `      ${line};\n`).join('')}    };`);
  };
  for (const [key, component] of Object.entries(components)) declare(`${name}.${key}`, component);
  for (const clip of Object.keys(clips)) entries.push(`    '${name}.${clip}': { '': ${typeOf('MovieClip')} };`);
  // Sorted, so that the order in which classes were met does not change the file.
  const imports = [...used]
    .sort()
    .map((className) => `import type { ${className} } from '../../../src/ui/${classes[className]}';`);
  return `${imports.join('\n')}

declare module '../../../src/ui/types' {
  interface UIComponents {
${entries.join('\n')}
  }
}
`;
}
