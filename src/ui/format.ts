/**
 * The package file "res/ui/<Package>.txt" (JSON): what the content build has laid out and the kit puts on the stage.
 * Everything is in stage points. Colours are "#rrggbb" or "#rrggbbaa".
 */
export interface PackageFile {
  name: string;
  /** Address of the atlas that holds the package's pictures. */
  atlas?: string;
  /** How to draw the pictures of the atlas that are more than a plain picture. */
  pictures: Record<string, PictureData>;
  clips: Record<string, ClipData>;
  looks: Record<string, TextLook>;
  components: Record<string, ComponentData>;
}

export interface PictureData {
  /** Margins of a nine-slice: top, right, bottom, left; they count from the picture's edge, bleed included. */
  slice?: Four;
  /** How far the picture (its shadow) reaches beyond the control. */
  bleed?: number;
}

/** A movie clip: pictures one after the other. */
export interface ClipData {
  width: number;
  height: number;
  fps: number;
  /** "Package/picture". */
  frames: string[];
}

export interface TextLook {
  /** Family list as in CSS. */
  font: string;
  size: number;
  weight?: number;
  /** Several colours run from top to bottom of each line. */
  fill: string | string[];
  stroke?: string;
  /** How far the outline reaches outside the letters. */
  strokeWidth?: number;
  /** What it is read on: colours that the code sets are drawn as deep, or as light, as that needs. */
  ground?: 'paper' | 'dark';
}

export interface ComponentData {
  width: number;
  height: number;
  kind?: 'button' | 'check' | 'radio' | 'progress' | 'slider' | 'combo';
  /** Takes every tap in its box: windows, veils. Without it taps go through wherever no control listens. */
  solid?: boolean;
  /** Address of what is heard at a tap. */
  sound?: string;
  flow?: FlowData;
  children: ControlData[];
  transitions?: Record<string, TransitionData>;
}

/** One line of children that the kit lays out itself, because texts decide the size; the box takes the size of its content. */
export interface FlowData {
  direction: 'row' | 'col';
  gap: number;
  /** top, right, bottom, left */
  pad: Four;
}

export type ControlData =
  | ComponentUse
  | BoxData
  | TextData
  | InputData
  | ImageData
  | LoaderData
  | ShapeData
  | ListData
  | MovieData
  | MarkerData;

export interface CommonData {
  id?: string;
  /** x, y, width, height at the component's own size. */
  box: Four;
  /** How much each of the four changes with every point that the component is wider (x, width) or higher (y, height). */
  grow?: Four;
  hidden?: boolean;
  alpha?: number;
  angle?: number;
  untouchable?: boolean;
  gray?: boolean;
  solid?: boolean;
  /** Text for the code, from the markup's `data`. */
  authored?: string;
  /** Fills the whole of a flow's box behind its children. */
  ground?: boolean;
  /** Inside a button: seen only in this state. */
  when?: ButtonState;
  /** Inside a button: other values in a state (only text look, colour, picture, alpha). */
  states?: Partial<Record<ButtonState, StateData>>;
}
export type ButtonState = 'off' | 'on' | 'gray';
export interface StateData {
  look?: string;
  color?: string;
  picture?: string;
  alpha?: number;
}

/** "Package/Component" */
export interface ComponentUse extends CommonData {
  type: 'use';
  component: string;
  text?: string;
  icon?: string;
  selected?: boolean;
  group?: string;
  value?: number;
  min?: number;
  max?: number;
  items?: string[];
  sound?: string;
  /** path, property ("text", "url", "visible"), value */
  set?: [path: string, property: string, value: string | number | boolean][];
}
/** A box of the markup that has an id. */
export interface BoxData extends CommonData {
  type: 'box';
  component: ComponentData;
}
export interface TextData extends CommonData {
  type: 'text' | 'rich';
  /** "Package/look" */
  look: string;
  size?: number;
  color?: string;
  text?: string;
  align?: 'left' | 'center' | 'right';
  valign?: 'top' | 'middle' | 'bottom';
  wrap?: boolean;
  /** Shrinks the text to its box. */
  fit?: boolean;
  /** Its digits change often. */
  digits?: boolean;
}
export interface InputData extends CommonData {
  type: 'input';
  look: string;
  size?: number;
  color?: string;
  align?: 'left' | 'center' | 'right';
  hint?: string;
  maxLength?: number;
  digitsOnly?: boolean;
  secret?: boolean;
  multiline?: boolean;
}
/** `picture`: "Package/picture" */
export interface ImageData extends CommonData {
  type: 'image';
  picture: string;
  share?: number;
  turn?: boolean;
  color?: string;
}
export interface LoaderData extends CommonData {
  type: 'loader';
  url?: string;
  fit?: 'contain' | 'cover' | 'stretch' | 'none';
}
export interface ShapeData extends CommonData {
  type: 'shape';
  fill?: string;
  edge?: string;
  edgeWidth?: number;
  round?: number;
}
export interface ListData extends CommonData {
  type: 'list';
  cell: string;
  /** Which way it scrolls. */
  direction: 'row' | 'col';
  /** Cells side by side across the direction. */
  lanes?: number;
  gap?: [across: number, along: number];
  pad?: Four;
  /** Cells that stand in it from the start. */
  count?: number;
  select?: 'none' | 'single';
}
/** `clip`: "Package/clip" */
export interface MovieData extends CommonData {
  type: 'clip';
  clip: string;
  stopped?: boolean;
}
export interface MarkerData extends CommonData {
  type: 'marker';
}

export interface TransitionData {
  loop?: boolean;
  /** Address of what is heard when it begins. */
  sound?: string;
  tracks: TrackData[];
}
/** Key frames at equal distances between the two times (s). x and y are added to the control's place. */
export interface TrackData {
  of: string;
  time: [from: number, to: number];
  ease?: 'linear' | 'quadIn' | 'quadOut' | 'circInOut' | 'backOut';
  x?: number[];
  y?: number[];
  scale?: number[];
  alpha?: number[];
  angle?: number[];
}
export type Four = [number, number, number, number];

/**
 * "res/ui/<Package>.samples.txt": what the gallery fills the components with; releases leave it out.
 * By component, then by path. A list's sample is the number of its cells, as "filled/all" where some stay empty.
 */
export type SampleFile = Record<string, Record<string, SampleData>>;
export interface SampleData {
  type: ControlData['type'];
  /** Cells of a list take turns with them. */
  values: string[];
  /** "Package/Component" of a list's cells. */
  cell?: string;
}
