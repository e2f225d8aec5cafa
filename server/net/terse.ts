import { GuaiGuaiSendMsgType as Companion } from '../../src/constants/companions';
import { TrialRequest } from '../../src/constants/goddesses';
import { FireRequest } from '../../src/constants/home';
import { FriendSendMsgType as Friend, MailRequest as Mail } from '../../src/constants/people';
import { GoodsRequest } from '../../src/constants/shop';
import { TransportRequest } from '../../src/constants/transport';
import { RecallRequest } from '../../src/constants/welfare';
import type { MessageName } from '../../src/net/dispatch';
import { Msg } from '../../src/net/messages';
import type { Message } from '../../src/net/schema';

type Request<Name extends MessageName> = InstanceType<(typeof Msg)[Name]>;

/** What we answer out of courtesy: no client may count on it. */
const courtesies: { [Name in MessageName]?: (request: Request<Name>) => MessageName | false } = {
  shangchengmianban: ({ type }) => type === GoodsRequest.buy && 'shangchengmianbanret',
  hanghuijuanxian: () => 'hanghuimianbandakairet',
  hanghuigonggaoxiougai: () => 'hanghuimianbandakairet',
  hanghuiquedingtianjiachengyuan: () => 'hanghuishengqingmianbanret',
  hanghuitichuchengyuan: () => 'hanghuihuoqusuoyouwanjiaret',
  hanghuiquanxiangaibian: () => 'hanghuihuoqusuoyouwanjiaret',
  haoyoushengqing: ({ type }) =>
    ([Friend.agreeAddFriend, Friend.rejectAddFriend].includes(type) && 'haoyoushengqingmianban') ||
    (type === Friend.aKeyGift && 'haoyousuoyouhaoyoufanhui'),
  youjiantype: ({ type }) =>
    (type === Mail.claim && 'youjianjutineirong') ||
    ([Mail.removeRead, Mail.claimAll].includes(type) && 'youjianhuibao'),
  guaiguai: ({ type }) => type === Companion.GetBagReward && 'guaiguaisenlinjinruret',
  zyys: ({ type }) => type === TransportRequest.start && 'zyysRet',
  jiayuanleixing: ({ leixing }) => leixing === FireRequest.light && 'jingruzhusuoRet',
  neizhengtingzhengshou: () => 'neizhengtingRet',
  lilisi: ({ type }) => type === TrialRequest.sweep && 'huoquwupindb',
  ziyuanzhaohui: ({ type }) => type === RecallRequest.all && 'ziyuanzhaohuiret',
  PHBopen: ({ mobai }) => mobai > 0 && 'openPhbRet',
};

/** What a server of few words says instead, if anything. It also refuses in the words of a notice. */
export function shorten(answer: Message, request?: Message): Message | undefined {
  if (answer instanceof Msg.cuowutishi) return new Msg.tongyongtishi({ text: answer.text });
  const courtesy = request && courtesies[request.$type.name as MessageName]?.(request as never);
  return courtesy === answer.$type.name ? undefined : answer;
}
