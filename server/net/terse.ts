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

/** Answers that are only a courtesy, by the request. Clients must not rely on them. */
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

/** Turns an answer into what a terser server would send, if anything. Such a server also sends refusals as notices. */
export function shorten(answer: Message, request?: Message): Message | undefined {
  if (answer instanceof Msg.cuowutishi) return new Msg.tongyongtishi({ text: answer.text });
  const courtesy = request && courtesies[request.$type.name as MessageName]?.(request as never);
  return courtesy === answer.$type.name ? undefined : answer;
}
