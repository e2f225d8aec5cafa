import { LaboratoryRequest } from '../../constants/buildings';
import { show } from '../../framework/dialogs';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Waiting } from '../../net/requests';

/** The server answers with the laboratory's state, and then with the targets if it was asked for them. */
export function askLab(typr: LaboratoryRequest, button?: Waiting, shiyanshiid?: number) {
  const request = new Msg.bojingshiyanshimianban({ typr, ...(shiyanshiid && { shiyanshiid }) });
  const isOwn = typr === LaboratoryRequest.look || typr === LaboratoryRequest.harvest;
  ask(request, isOwn ? 'bojingshiyanshiziji' : 'bojingshiyanshilveduoRet', button);
}

const rules = [
  '1．每人拥有3个实验室，实验室会持续产出纹身和高级纹身，产满后玩家可以点击按钮收获。',
  '2．可通过掠夺其他玩家的实验室获得额外收益和实验室经验，提升实验室经验可提升纹身和高级纹身的产量，每天可掠夺的次数有限。',
  '3.每个实验室可被掠走的纹身有限，且高级纹身不会被掠走。',
];

export const showRules = () => void show('DialogConfrimAlert', rules.join('\n'));
