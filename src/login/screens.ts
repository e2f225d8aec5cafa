export { DialogCreate } from './create';
export { DialogLogin } from './developer';
export { DialogThirdLogin } from './publisher';
export { DialogLoginTip } from './tip';
