/*
 * Turns the data of a UI package into live controls. create() starts from an address,
 * createChild() from the data of one child, and they call each other: a component builds its
 * children, and a child that uses another component goes back to create(). Each control is first
 * made by its type and then given the settings common to all types, such as box, name and
 * visibility. What a use says about the inner parts is applied after the component is complete,
 * and so overrides the component's own values.
 */
import { Button } from './button';
import { ComboBox } from './comboBox';
import { Component } from './component';
import { Control } from './control';
import type { ComponentData, ComponentUse, ControlData, FlowData, TextLook } from './format';
import { Image } from './image';
import { Label } from './label';
import { findClip, findComponent, findLook, findPicture } from './library';
import { List } from './list';
import { Loader } from './loader';
import { MovieClip } from './movieClip';
import { ProgressBar } from './progressBar';
import { RichText } from './richText';
import { Shape } from './shape';
import { Slider } from './slider';
import { TextInput } from './textInput';
import { Transition } from './transition';

/** Creates the component, movie clip or picture with the address "ui://Package/name". */
export function create(url: string): Control | undefined {
  const address = url.replace(/^ui:\/\//, '');
  // The order matters for a name found in more than one table: a component wins over a clip, and a
  // clip over a picture.
  const component = findComponent(address);
  if (component) return Object.assign(createComponent(component), { address });
  const clip = findClip(address);
  if (clip) return new MovieClip(clip);
  return findPicture(address) && createPicture(address);
}

function createPicture(address: string): Image {
  const image = new Image({ type: 'image', picture: address });
  // There is no box to take a size from here, so the picture's own size is used.
  return image.setSize(image.ownWidth, image.ownHeight);
}

function createComponent(setup: ComponentData): Component {
  const component = createKind(setup.kind);
  component.setSize(setup.width, setup.height);
  component.solid = setup.solid ?? false;
  if (component instanceof Button) component.sound = setup.sound;
  // The flow is passed along because a label sizes itself to its text only inside one.
  for (const data of setup.children) component.addChild(createChild(data, setup.flow));
  for (const [name, transition] of Object.entries(setup.transitions ?? {})) {
    component.transitions.set(name, new Transition(component, transition));
  }
  // Set when all children are in, so that this reflow lays out the full set. complete() comes last
  // and finds children, transitions and flow in place.
  component.flow = setup.flow;
  component.reflow();
  component.complete();
  return component;
}

function createKind(kind: ComponentData['kind']): Component {
  switch (kind) {
    case 'button':
    case 'check':
    case 'radio':
      return new Button(kind);
    case 'progress':
      return new ProgressBar();
    case 'slider':
      return new Slider();
    case 'combo':
      // create is handed over as an argument, here as for Loader and List, so they can build by
      // address without importing this module, which imports them.
      return new ComboBox(create);
    default:
      return new Component();
  }
}

export function createChild(data: ControlData, flow?: FlowData): Control {
  const control = createControl(data);
  const [x, y, width, height] = data.box;
  control.name = data.id ?? '';
  control.setSize(width, height).setPosition(x, y);
  // A ground child ignores its own grow setting and stays out of the flow, so the other children
  // are lined up without it.
  control.grow = data.ground ? [0, 0, 1, 1] : data.grow;
  control.inFlow = !data.ground;
  control.authored = data.authored ?? '';
  control.when = data.when;
  control.states = data.states;
  if (data.hidden) control.visible = false;
  // Compared with undefined because 0 is a valid alpha, which a plain truth test would skip.
  if (data.alpha !== undefined) control.alpha = data.alpha;
  // The pivot moves to the middle first, so the control turns about its centre. Controls without
  // an angle keep their pivot.
  if (data.angle) control.setPivot(0.5, 0.5).rotation = data.angle;
  if (data.untouchable) control.touchable = false;
  if (data.gray) control.grayed = true;
  if (data.solid) control.solid = true;
  if (control instanceof Label) {
    control.autoSize = flow !== undefined;
    if ('text' in data) control.text = data.text ?? '';
  }
  return control;
}

function createControl(data: ControlData): Control {
  switch (data.type) {
    case 'use':
      return createUse(data);
    case 'box':
      return createComponent(data.component);
    case 'text':
      return new Label(data, lookOf(data.look));
    case 'rich':
      return new RichText(data, lookOf(data.look));
    case 'input':
      return new TextInput(data, lookOf(data.look));
    case 'image':
      return new Image(data);
    case 'loader':
      return new Loader(data, create);
    case 'shape':
      return new Shape(data);
    case 'list':
      return createList(data);
    case 'clip':
      return createClip(data.clip, data.stopped);
    case 'marker':
      return new Component();
  }
}

function createUse(data: ComponentUse): Control {
  // An unknown address still yields a plain control, so createChild can place and name it and the
  // siblings are built as usual.
  const control = create(data.component) ?? new Control();
  if (control instanceof Button) {
    control.group = data.group ?? '';
    control.selected = data.selected ?? false;
    // The sound of the use goes first; without one, the button keeps what its component has set.
    control.sound = data.sound ?? control.sound;
  }
  if (control instanceof ProgressBar) control.setRange(data.min ?? 0, data.max ?? 100, data.value ?? 0);
  if (control instanceof ComboBox) {
    // The items come before the index that points into them.
    control.items = data.items ?? [];
    control.selectedIndex = data.value ?? 0;
  }
  if (control instanceof Component) fillIn(control, data);
  return control;
}

/** Sets what the markup that uses a component says about its parts. */
function fillIn(component: Component, { text, icon, set = [] }: ComponentUse): void {
  if (text !== undefined) assign(component, 'title', 'text', text);
  if (icon !== undefined) assign(component, 'icon', 'url', icon);
  // Runs after text and icon, so an entry for the text of title replaces the one given by text.
  for (const [path, property, value] of set) assign(component, path, property, value);
}

function assign(component: Component, path: string, property: string, value: unknown): void {
  const part = component.getChildByPath(path);
  // A path that leads nowhere is skipped without an error. Object.assign writes through setters,
  // so the part reacts as to a normal assignment.
  if (part) Object.assign(part, { [property]: value });
}

function createList(data: Extract<ControlData, { type: 'list' }>): List {
  const list = new List(data, create);
  for (let i = 0; i < (data.count ?? 0); i++) list.addItemFromPool();
  return list;
}

function createClip(address: string, stopped = false): Control {
  const clip = findClip(address);
  if (!clip) return new Control();
  const movie = new MovieClip(clip);
  if (stopped) movie.stop();
  return movie;
}

/**
 * Stands in when a look isn't found, so text is still drawn, in white at size 20.
 */
const plainLook: TextLook = { font: 'sans-serif', size: 20, fill: '#ffffff' };

function lookOf(address: string): TextLook {
  return findLook(address) ?? plainLook;
}
