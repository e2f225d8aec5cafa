export { DialogMap } from './map';
