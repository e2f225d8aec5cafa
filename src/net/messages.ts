export { Msg } from '../../out/types/messages.js';
