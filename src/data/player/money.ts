import { GameEventType } from '../../constants/events';
import { BaseData } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

/** The field that each kind of money is kept in, and the event that tells of its change. */
const kinds = {
  1: ['gold', GameEventType.goldChange],
  2: ['diamond', GameEventType.diamondChange],
  3: ['stone', GameEventType.stoneChange],
  4: ['wood', GameEventType.woodChange],
  5: ['caizuan', GameEventType.caiseChange],
} as const;

/** The amounts that the server reported last. */
export class DataMoney extends BaseData {
  gold = 0;
  diamond = 0;
  stone = 0;
  wood = 0;
  /** Colour diamonds. */
  caizuan = 0;

  goldChange(msg: Msg.goldgaibian) {
    if (!(msg.type in kinds)) return;
    const [field, event] = kinds[msg.type as keyof typeof kinds];
    this[field] = msg.num;
    raise(event);
  }

  /** Stone, wood and colour diamonds stay until the next login reports them. */
  clear() {
    this.gold = 0;
    this.diamond = 0;
  }
}
