/** The screens of this room; each is opened by its name. */
export { DIaloggoumai1 } from './purchase';
