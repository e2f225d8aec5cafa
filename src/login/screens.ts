export { DialogCreate } from './create';
export { DialogLogin } from './developer';
export { DialogLoginTip, DialogThirdLogin } from './publisher';
