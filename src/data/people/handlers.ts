import { model } from '../../framework/data';
import type { Handlers } from '../../net/dispatch';
import { DataFaces } from './faces';
import { DataOtherPlayerInfo } from './people';

const faces = () => model(DataFaces);

export const handlers: Handlers = {
  playmoveRet: ({ mubiao }) => faces().meet(mubiao),
  haoyousuoyouhaoyoufanhui: ({ db }) => db.forEach((friend) => void faces().meet(friend)),
  chakanwanjiaRet: (msg) => {
    faces().meet(msg.waiguan);
    model(DataOtherPlayerInfo).toViewOtherPlayerInfoRet(msg);
  },
};
