import { Com } from '../framework/entity';
import { LayeredRender, shadowPicture } from './avatar';

/** Who the NPC is. */
export class NpcCom extends Com {
  npcID = 0;
  npcName = '';
}

/** An NPC is never mirrored: one that faces left has pictures that do. */
export class NpcRenderCom extends LayeredRender {
  showShadow(show: boolean) {
    this.root.src = show ? shadowPicture : '';
  }

  shake() {}
}
