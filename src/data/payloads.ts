import type { GameEventType, GuideEventType } from '../constants/events';
import type { Msg } from '../net/messages';
import type { Button } from '../ui/button';
import type { ChatMsg } from './chat/line';
import type { GuideRow, SkillRow } from './rows';

declare module '../framework/events' {
  interface Payloads {
    [GameEventType.refreshGameProgress]: number;

    /** A cell of the map on which the player is. */
    [GameEventType.wrapTOPositon]: { gridX: number; gridY: number };
    /** Shares of its width and height. */
    [GameEventType.moveToPos]: { perX: number; perY: number };
    [GameEventType.moveToNPC]: { npcID: number };
    [GameEventType.sidatianwangshuju]: Msg.sidatianwangRet;
    [GameEventType.zhanchangpaihangbang]: Msg.clickPHBRet;
    [GameEventType.zhanchangMain]: Msg.updateZCPanel;
    [GameEventType.zhanchangJiesuan]: Msg.zcEndPanelRet;

    [GameEventType.refreshZhanLing]: Msg.zhanlingRet;
    [GameEventType.dengjiJiangli]: Msg.dengjitishengRet;
    [GameEventType.dataChouJiang]: Msg.molongbaoxiangret;
    [GameEventType.getShengqiData]: Msg.shengqisuoyoushujuret;
    [GameEventType.getShengqiBagData]: Msg.shenqisuipianbaoguoret;
    [GameEventType.getShengqiSingleData]: Msg.shengqishujudange;
    [GameEventType.choujiangShengqiData]: Msg.shenqidancichoujiang;
    [GameEventType.maxShengqiData]: Msg.shengqizuizhongshuxing;
    [GameEventType.chenghao]: Msg.title_ret;
    [GameEventType.chenghaoChange]: Msg.title_getRet;
    [GameEventType.refreshCloth]: Msg.shizhuangRet;
    [GameEventType.selectAteStar]: { isSelect: boolean; starData: Msg.zhanxingxinghunDB };

    [GameEventType.composeSuccessRet]: Msg.hechengRet;
    [GameEventType.expChange]: Msg.expgaibian;
    [GameEventType.totalShuxing]: Msg.zongshuxing_ret;
    [GameEventType.completeMainQuest]: number;
    /** Of the building that is being sped up, in seconds. */
    [GameEventType.refreshRemainTime]: number;
    [GameEventType.getShopData]: Msg.shangchengmianbanret;
    [GameEventType.getyuekaData]: Msg.yuekagoumaiRet;
    [GameEventType.refreshShopPageNum]: { currentPage: number; maxPage: number };
    [GameEventType.refreshShopMoneyIcon]: { currentIcon: string; currentMoney: number };
    [GameEventType.refreshBuildCanUpgrade]: Msg.oneKeyUpgradeBuild;
    [GameEventType.labInfoChange]: Msg.bojingshiyanshiziji;
    /** The place of the card in the list. */
    [GameEventType.selectSpeedUpCard]: number;

    /** The address of an animation: `loadSceneRes` before it loads, `clipCached` when it has. */
    [GameEventType.clipCached]: string;
    [GameEventType.loadSceneRes]: string;
    [GameEventType.changeBattleSpeed]: number;
    [GameEventType.refreshAutoBattleStateRet]: boolean;

    /** The chapter whose levels have come. */
    [GameEventType.guanqiaDataComplete]: number;
    [GameEventType.hideDialogMainBattleBtn]: boolean;
    [GameEventType.showGuaJiaReward]: Msg.itemjianlgi[];
    [GameEventType.onEnterOrLeaveAutoFight]: boolean;
    /** 1 for a right answer to the riddle, 2 for a wrong one. */
    [GameEventType.wabaoDati]: number;
    [GameEventType.wabaojiangli]: Msg.itemjianlgi[];

    [GameEventType.hadLearnedSkills]: Msg.tianfuhuoqushujuRet;
    [GameEventType.skillLevelUpgrade]: Msg.tianfushengjiRet;
    /** A skill is to be put on the bar, or the one in a slot taken off. */
    [GameEventType.setSingleSkill]: SkillRow | undefined;
    [GameEventType.equipOutSkill]: number;
    [GameEventType.onRuneDataRet]: Msg.fuwenmianbanRet;
    [GameEventType.refreshfuwenlvl]: Msg.fuwenmianbanRet;
    [GameEventType.refreshxiexiafuwen]: { id: number; zb: number };
    /** The skills by their places. */
    [GameEventType.skillShortCutSetting]: ReadonlyMap<number, number>;
    [GameEventType.secondRolekillShortCutSetting]: ReadonlyMap<number, number>;
    [GameEventType.onBuduihuoqushujuRet]: Msg.buduihuoqushujuRet;
    [GameEventType.buduiZhaoMuSuccess]: Msg.buduizhaomuRet;
    [GameEventType.refreshBuduiCharacter]: Msg.buduitexingzhuanhuanret['db'];
    [GameEventType.transformCharacter]: Msg.buduitexingjiaohuanret['dba'];
    [GameEventType.buduiNumChange]: number;
    [GameEventType.buduiLevelUpSuccess]: Msg.buduiDB;

    [GameEventType.refreshSinglePetData]: Msg.yinglingdangeshuju;
    /** The slot of the pet that the player has picked. */
    [GameEventType.refreshPetSelectState]: number;
    [GameEventType.petEnterGradeSuccess]: { oid: string; level: number };

    [GameEventType.refreshSingleGuaiguai]: Msg.guaiguaidb;
    [GameEventType.refreshMonsterList]: Msg.guaiguaidakaimianban;
    [GameEventType.refreshMonsterSkillTransform]: Msg.guaiguaijinengdb;

    [GameEventType.mountDataRet]: Msg.zuoqimianbanret;
    /** The look that the player has picked, its cell and its tab. */
    [GameEventType.xuanzhongMount]: { currentID: number; rootItem: Button<'zuoqi.MountCell'>; mountType: number };

    [GameEventType.zhuxianrenwu]: Msg.zhuxianrenwuRet | undefined;
    [GameEventType.dailyweeklyrenwu]: Msg.questmianbanret;
    [GameEventType.huanrenwu]: Msg.questhuanrenwu;
    [GameEventType.huanrenwuJiangli]: Msg.npcjl_ret;
    [GameEventType.dailyBox]: Msg.meiribaoxiangRet;
    [GameEventType.dierjueseRenwu]: Msg.deputyRoleTaskUIRet;
    [GameEventType.dierjueseshifoukaiqi]: Msg.doubleRoleRet;
    [GameEventType.huanrenwuChoujiang]: Msg.hrwchoujiangret;
    [GameEventType.huanrenwuChoujiangClick]: Msg.hrwchoujiang;
    [GameEventType.bountiesChange]: Msg.xuanshangmianbanRet;

    [GameEventType.refreshChat]: ChatMsg;
    [GameEventType.addDanMu]: Msg.liaotianfasongRET;
    /** The other player's name. */
    [GameEventType.newPrivateChat]: string;

    [GameEventType.rankTopFive]: Msg.openPhbRet;
    [GameEventType.rankAll]: Msg.rankingTotalRet;

    [GameEventType.refreshVIP]: Msg.vipmianbanret;
    [GameEventType.shifoushouchong]: Msg.huoqushouchongsys;
    [GameEventType.dataChongzhi]: Msg.chongzhiRet;

    [GuideEventType.OneGuideComplete]: { guideid: number };
    [GuideEventType.ShowFightGuide]: { cfg: GuideRow };
    [GuideEventType.PlayPlot]: { cfg: GuideRow };
  }
}
