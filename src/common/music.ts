import { GameDBCfg } from '../data/tables';
import { CommonFunc } from '../framework/common';
import { SoundMgr } from '../framework/sound';

/** Plays one of the map's pieces, drawn at random. */
export function playMusicOf(mapID: number) {
  const tables = GameDBCfg.Instance;
  const ids = tables.getMapCfg(mapID)?.MusicID.split('+') ?? [];
  const piece = ids.length > 0 && tables.getMusicCfg(Number(ids[CommonFunc.randomInt(0, ids.length - 1)]));
  if (piece) SoundMgr.Instance.playMusic(piece.Path);
}
