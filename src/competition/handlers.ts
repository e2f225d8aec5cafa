/*
 * Routes the answer about the ladder's box to tellLadderNews.
 */
import type { Handlers } from '../net/dispatch';
import { tellLadderNews } from './ladder/news';

export const handlers: Handlers = {
  QRZlibaoRet: tellLadderNews,
};
