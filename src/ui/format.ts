/**
 * The package file "res/ui/<Package>.txt" (JSON), which the content build writes. Sizes are in points. Colours are "#rrggbb"
 * or "#rrggbbaa".
 */
export interface PackageFile {
  name: string;
  /** Address of the atlas that holds the package's pictures. */
  atlas?: string;
  /** How to draw the pictures of the atlas that have margins or a shadow. */
  pictures: Record<string, PictureData>;
  clips: Record<string, ClipData>;
  looks: Record<string, TextLook>;
  components: Record<string, ComponentData>;
}

export interface PictureData {
  /** Margins of a nine-slice (top, right, bottom, left), measured from the edge of the picture with its bleed. */
  slice?: Four;
  /** How far the picture, mostly its shadow, reaches beyond the control. */
  bleed?: number;
}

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
  /** Several colours make a gradient from the top to the bottom of each line. */
  fill: string | string[];
  stroke?: string;
  /** Width of the outline outside the letters. */
  strokeWidth?: number;
  /** The background. Colours set by code are darkened or brightened until they are easy to read on it. */
  ground?: 'paper' | 'dark';
}

export interface ComponentData {
  width: number;
  height: number;
  kind?: 'button' | 'check' | 'radio' | 'progress' | 'slider' | 'combo';
  /** Keeps all taps in its box from what lies below. */
  solid?: boolean;
  /** Address of the sound of a tap. */
  sound?: string;
  flow?: FlowData;
  children: ControlData[];
  transitions?: Record<string, TransitionData>;
}

/** Children in a line whose sizes depend on their texts. The box takes the size of its content. */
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
  /** How much each of the four changes for each point that the component grows in width (x, width) or height (y, height). */
  grow?: Four;
  hidden?: boolean;
  alpha?: number;
  angle?: number;
  untouchable?: boolean;
  gray?: boolean;
  solid?: boolean;
  /** The markup's `data` attribute, for the code. */
  authored?: string;
  /** Fills the whole box of a flow as its background. */
  ground?: boolean;
  /** In a button: shows only in this state. */
  when?: ButtonState;
  /** In a button: the values that differ in a state. */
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
  /** Shrinks the text to fit into its box. */
  fit?: boolean;
  /** The text is a number that changes often. */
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
  /** The direction in which it scrolls. */
  direction: 'row' | 'col';
  /** Number of cells side by side. */
  lanes?: number;
  gap?: [across: number, along: number];
  pad?: Four;
  /** Number of cells that it has from the start. */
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
  /** Address of a sound that plays at its start. */
  sound?: string;
  tracks: TrackData[];
}
/** Key frames, spread evenly between the two times (in seconds). x and y are added to the control's position. */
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
 * "res/ui/<Package>.samples.txt": example content for the gallery, by component and path. Releases leave it out. The sample
 * of a list is its number of cells, or "filled/all" if some stay empty.
 */
export type SampleFile = Record<string, Record<string, SampleData>>;
export interface SampleData {
  type: ControlData['type'];
  /** The cells of a list show them in turn. */
  values: string[];
  /** "Package/Component" of a list's cells. */
  cell?: string;
}
