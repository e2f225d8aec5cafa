/*
 * Measures frames of the plunder scene with 60 players and one resource point for each type in
 * resourceNames, against a limit of 1.3.
 */
import { gather } from '../../../tools/bench/crowd';
import { bench } from '../../../tools/bench/page';
import { MapId } from '../../constants/maps';
import { resourceNames } from '../../constants/plunder';
import { NetEngine } from '../../net/engine';
import { Msg } from '../../net/messages';
import { ResBattleScene } from './scene';

/** On the open plain, whose points lie as far apart as they do there. */
const corner = { x: 70, y: 52 };
/**
 * The points stand in a row, 9 cells apart: x is 7, 16, 25 and so on, y is 64.
 */
const sj = Object.keys(resourceNames).map((type, i) => ({
  ...{ oid: type, type: Number(type), x: 7 + 9 * i, y: corner.y + 12, pname: '旅人', poid: '1' },
  ...{ zhanlingcd: 60, caijicd: 10, maxtime: 20 },
}));
/**
 * Sent through the dispatcher, the state reaches the scene's own handler, which creates the
 * points.
 */
const furnish = () => NetEngine.Instance.dispatcher.dispatch(new Msg.ziyuanqiangduorun({ sj }));
const crowd = await gather(new ResBattleScene(), { id: MapId.mine, people: 60, corner, furnish });
bench('a frame with 60 players on the plunder map', { limit: 1.3, ...crowd });
