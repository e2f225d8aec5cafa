/** The screens of this room; each is opened by its name. */
export { DialogShop } from './dialog';
export { DIaloggoumai1 } from './purchase';
