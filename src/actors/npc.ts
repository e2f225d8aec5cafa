import { Com } from '../framework/entity';
import { LayeredRender, shadowPicture } from './avatar';

/** Marks an entity as an NPC; a tap on it hands on the id. */
export class NpcCom extends Com {
  npcID = 0;
  npcName = '';
}

/** An NPC is never mirrored: whoever faces left is drawn so. */
export class NpcRenderCom extends LayeredRender {
  showShadow(show: boolean) {
    this.root.src = show ? shadowPicture : '';
  }

  shake() {}
}
