/*
 * Pairs each screen's name with its component, its layer and whether it has a veil.
 * `registerScreens` walks the object at run time, splits the component at the dot and fills in
 * layer 30 and a veil where an entry gives none. A room's key is also its folder, from which the
 * code is loaded. The rest is types, which cost nothing at run time: they find the component and
 * the class for a name, compare the two, and tell the framework what data each screen takes. A new
 * screen needs an entry here and a class exported from its room's `screens.ts`.
 */
import type { BaseDialog } from '../framework/dialog';

/** The component of a screen ("Package.Component"), and what differs from an ordinary screen of a feature. */
type Entry = string | { component: string; layer?: number; veil?: false };

/** The layer of shops, which open over the feature for which the player lacks money. */
const aboveFeatures = 45;

/**
 * All screens of the game by their rooms. Code and tables open a screen by its name here, which is also the name of its
 * class. Layers: 30 features, 60 alerts and tips, 80 login, 85 guide, 99 and 100 loading.
 */
export const screens = {
  framework: {
    DialogLoadingDlg: { component: 'DuahuakuangLoding.DialogDuahuakuangLoding', layer: 99, veil: false },
    DialogLoading: { component: 'Loding.DialogLoding', layer: 100, veil: false },
  },
  common: {
    DialogxuanxiangAlert: 'Alert.DialogxuanxiangAlert',
    DialogdanxuanAlert: 'Alert.DialogdanxuanAlert',
    DialogAlert: { component: 'Alert.DialogAlert', layer: 60, veil: false },
    DialogAlertRichText: { component: 'Alert.DialogAlertguaiguai', layer: 60, veil: false },
    DialogConfrimAlert: { component: 'Alert.DialogAlert1', layer: 60, veil: false },
    DialogQuickUse: { component: 'Common.DIalogpiliangshiyong', layer: 62 },
    Dialogtongyonghuode: { component: 'Common.Dialogtongyonghuode', layer: 62 },
    Dialogshuxingjiacheng: { component: 'Common.Dialogshuxingjiacheng', layer: 60, veil: false },
    DialogFightValue: { component: 'Common.Comzhandouli', layer: 61, veil: false },
    DialogTransition: { component: 'Loding.Dialogyun', layer: 90, veil: false },
    DialogObtainMaterial: { component: 'sucaichuchu.Dialogsucai', layer: 63 },
  },
  login: {
    DialogCreate: { component: 'Chuangjue.DialogCreate', layer: 10 },
    DialogThirdLogin: { component: 'denglu.Dialogdenglu', layer: 80, veil: false },
    DialogLoginTip: { component: 'denglu.Comdenglutishi', layer: 80, veil: false },
    DialogLogin: { component: 'Login.DialogLogin', layer: 80, veil: false },
  },
  main: {
    DialogStronger: 'bianqiang.Dialogbianqiang',
    DialogNewFuncAni: { component: 'Common.DialogXingongnengKaiqi', layer: 89, veil: false },
    DialogGMPanel: 'GM.DIalogGM',
    DialogFuncOpenByDays: 'gongnengjiefang.Dialognenglijiefang',
    DialogAbilityUnlock: { component: 'gongnengjiefang.Component2', layer: 65 },
    DialogFuncOpen: 'GongnengYuGao.DialogYugao',
    Dialoghuodongrili: 'huodongrili.Dialoghuodongrili',
    Dialoghuodongxiangxi: 'huodongrili.Dialoghuodongxiangxi',
    DialogMain: { component: 'Main.DialogMain', layer: 20, veil: false },
    DialogPlayerInfo: { component: 'Main.Comrenwuxingxi', layer: 20, veil: false },
    DialogMainChat: { component: 'Main.ComGYliaotian', layer: 19, veil: false },
    DialogGameCommonSetting: 'shezhi.Dialogshezhi',
  },
  guide: {
    DialogGuideInner: { component: 'Chuqibiaoxian.Dialogyindao1', layer: 79, veil: false },
    DialogGuidePlot: { component: 'Chuqibiaoxian.Dialogyindao', layer: 80, veil: false },
    DialogPlot: { component: 'Guide.juqingyindao', layer: 85, veil: false },
    DialogGuide: { component: 'Guide.Dialogyidao', layer: 86, veil: false },
  },
  battle: {
    DialogFight: { component: 'Zhandou.DialogZhanDou', layer: 20, veil: false },
    DialogFightTransition: { component: 'Zhandou.guodu', layer: 20, veil: false },
  },
  mainCity: {
    DialogMap: { component: 'xiaoditu.Dialogditu', layer: 60 },
  },
  modes: {
    Dialogbabieta: 'babieta.Dialogbabieta',
    DialogMaze: 'dixiamigong.Dialogdixiamigong',
    Dialoglixianguaji: { component: 'guajilixian.Dialolixianguaji', layer: 60, veil: false },
    DIalogguanka: 'guanka.DIalogguanka',
    Dialogtongguan: { component: 'guanka.Dialogtongguan', layer: 33 },
    Dialogfanpai: { component: 'guanka.Dialogfanpai', layer: 33 },
    DialogRewardUp: 'Jianglitisheng.DialogJianglitisheng',
    DialogChallenge: { component: 'Main.Dialogguaiji_zhengzhan', layer: 60 },
    DialogQuickBattle: { component: 'Main.Dialoliguaji_kuaisuzhandou', layer: 60 },
    DialogQuickBattleResult: { component: 'Main.Dialoliguaji_kuaisujiesuan', layer: 60 },
    DialogDailyCopy: 'MeiRi.Dialogmeiri',
    DialogSkyAdventureEnter: 'Tianjietanxian.Dialogtianjiejinru',
    DialogSkyAdventure: 'Tianjietanxian.DialogTianjie',
    Dialogjiangliyulan: 'wabao.Dialogjiangliyulan',
    Dialogwabao: 'wabao.Dialogwabao',
    Dialogwabaojiangli: 'wabao.Dialogwabaojiangli',
    Dialogdati: 'wabao.Dialogdati',
    Dialogduihua: 'wabao.Dialogduihua',
    Dialogwabaoloding: 'wabao.Dialogwabaoloding',
    DialogWorldBoss: { component: 'WorldBoss.DialogWorldBoss', layer: 20, veil: false },
    DialogRelive: { component: 'WorldBoss.Dialogfuhuo', veil: false },
    DialogWorldBossInfo: { component: 'worldBossTishi.DialogxuanzeBoss', layer: 61, veil: false },
    DialogPetCopy: 'yinglingfuben.DialogyinglingFB',
    DialogZhanyi: 'zhanyi.DialogZhanyi',
    Dialogsaodang: 'zhanyi.Dialogsaodang',
    Dialogsaodangjieshu: 'zhanyi.Dialogsaodangjieshu',
  },
  troops: {
    Diaglogbingying: 'budui.Diaglogbingying',
    Dialogfuwentips: { component: 'budui.Dialogfuwentips', veil: false },
    Dialogfuwentips1: 'budui.Dialogfuwentips1',
    DIalogfuwenshengji: 'budui.DIalogfuwenshengji',
    Dialogfuwenzhuangbei: 'budui.Dialogfuwenzhuangbei',
    Dialogzhaomu: 'budui.Dialogzhaomu',
    Dialogshengji: 'budui.Dialogshengji',
    Dialogtexing: 'budui.Dialogtexing',
    DialogtexingZhuanHuan: 'budui.Dialogtexingzhuanhuan',
    DIalogzhandouMian: 'budui.DIalogzhandouMian',
    Diaglogbinglibuchong: 'budui.Diaglogbinglibuchong',
    DialogbuduiJNtips: { component: 'budui.DialogbuduiJNtips', veil: false },
    TroopCharacterTips: { component: 'Common.DialogTeXingTIPS', layer: 60, veil: false },
    DialogJNTIPS: 'TIPS.DialogJNTIPS',
    DialogXiexia: 'TIPS.DialogXiexia',
  },
  role: {
    DialogBag: 'BAG.DialogBAG',
    DialogCreateSecondRole: 'BAG.Dialogchuangjian',
    DialogJianLianTips: { component: 'BAG.ComjinglianTIPS', veil: false },
    DialogDuanzaoMian: 'Duanzao.DialogDuanzaoMian',
    DialogBetterEquip: { component: 'haozhuangbei.Dialoggengqiangzhuangbei', layer: 25, veil: false },
    DialogEquipTip: { component: 'TIPS.DialogZhuangbeiTIPS', layer: 62 },
    DialogEquipTips: { component: 'TIPS.DialogZhuangbeiTIPS1', layer: 62 },
    DialogItemTip: { component: 'TIPS.DialogWupingTIPS', layer: 62 },
  },
  pets: {
    DialogGuaiGuaiHuode: { component: 'Common.Dialogguaiguaihuode', layer: 62 },
    DialogGuaiGuaiMain: 'Guaiguai.DialogGuaiguaimian',
    DialogSkillTransform: 'Guaiguai.Dialogxunlian',
    DialogGuaiGuaiStarUp: 'Guaiguai.Dialogjinhua',
    DialogGuaiGuaiForest: 'Guaiguaisenlin.Dialogsenlinjinru',
    DialogGuaiGuaiCatch: 'Guaiguaisenlin.Dialogguaiguaisenlin',
    DialogNvShen: 'nvshen.DialogNvShen',
    DialogNvShenFuBen: 'nvshenfuben.DialogNvShenfuben',
    DialogPetSkillTip: 'yingling.DialogJLTips',
    DialogYingLingMian: 'yingling.DialogYingLingMian',
    DialogMount: 'zuoqi.Dialogzuoqi',
    DialogMountHuanHua: 'zuoqi.Dialoghuanhua',
    DialogZuoQiTIPS: 'zuoqi.DialogZuoQiTIPS',
  },
  innerCity: {
    DialogShiYanShi: 'Bojinshiyanshi.DialogBojinshiyanshi',
    DialogShiYanShiRob: 'Bojinshiyanshi.DialogBojinqiangduo',
    DialogShiYanShiRiZhi: 'Bojinshiyanshi.Dialogrizhi',
    DialogShiYanShiTips: 'Bojinshiyanshi.Dialogbojintips',
    DialogShiYanShiLook: 'Bojinshiyanshi.Dialogchakan',
    DialogCatHome: { component: 'cathome.Dialogmaowu', layer: 35 },
    DialogHome: 'jiayuan.Dialogjiayou',
    DialogHomeStore: { component: 'jiayuanshangdian.DialogShangdian', layer: 35 },
    DialogPub: 'Jiuguan.Dialogkapai',
    DialogChaKan: 'Jiuguan.Dialogchankan',
    Dialogjiuguan: 'Jiuguan.DialogNPC',
    Dialogjiuguanduihua: 'Jiuguan.Dialogjiuguan',
    DialogMagicFactroy: { component: 'mofagongfang.Dialogmofagongfang', layer: 35 },
    DialogRanch: { component: 'muchang.DialogMuchang', layer: 35 },
    DialogInnerCity: { component: 'NeiCheng.DiaglogNeiCheng', layer: 10, veil: false },
    DialogBuildSpeedUp: 'NeiCheng.Dialogjiasu',
    DialogOffice: 'neizhengting.Diaglogneizhengting',
    DialogFarm: { component: 'nongchang.DialogNongchang', layer: 35 },
    DialogSeminary: 'Shenxueyuan.DiaglogShenxueyuan',
    DialogHomeFire: { component: 'Zhusuo.DialogZhuSuo', layer: 35 },
    DialogEnterHomeFire: { component: 'Zhusuo.DialogJRzhusuo', layer: 35 },
  },
  quests: {
    Dialogdierjueserenwu: 'Dierjuese.Dialogdierjueserenwu',
    DialogNPCduihua: 'Guide.juqingyindao',
    Dialogjieshourenwu: 'Huanrenwu.Dialogjieshourenwu',
    Dialogcaijiloding: 'Huanrenwu.Dialogcaijiloding',
    Dialoghuanchoujiang: 'Huanrenwu.Dialoghuanchoujiang',
    DIalogmeirijiangli: 'libao.DIalogmeirijiangli',
    DialogTiaozhanLibao: 'libao.DialogTiaozhanLibao',
    DialogRenwuMian: 'Renwu.DialogRenwuMian',
    Dialogbaoxiangtips: 'Renwu.Dialogbaoxiangtips',
    DialogNpcDuihua: 'wabao.Dialogduihua',
    DialogReward: 'xuanshang.DIalogxuanshang',
    DialogDaDiSHU: 'xuanshang.DIalogdadishu',
  },
  social: {
    DialogNetPlayerInfo: 'chakan.Dialogchakan',
    DialogNetPlayerAttribute: 'chakan.Dialogshuxing',
    DialogJoinGuild: 'gonghui.DialogShenqing',
    DialogGuild: 'gonghui.DialogGonghuiMian',
    DialogGonghuichengyuan: 'gonghui.DialogGonghuichengyuan',
    DialogShenqingguanli: 'gonghui.DialogShenqingguanli',
    DialogOtherGuilds: 'gonghui.Dialogqita',
    DialogGonghuiBoss: 'gonghui.DialogGonghuiBoss',
    DialogBOSSPaihangbang: 'gonghui.DialogBOSSPaihangbang',
    DIalogGonghuiQidao: 'gonghui.DIalogGonghuiQidao',
    DIalogGonghuikeji: 'gonghui.DIalogGonghuikeji',
    DialogCreateGuild: { component: 'gonghui.DialogChuangjian', layer: 31 },
    DialogGuildTichu: { component: 'gonghui.DialogTichu', layer: 31 },
    DialogGaigonggao: { component: 'gonghui.DialogGaigonggao', layer: 31 },
    DialogJuanxian: { component: 'gonghui.DialogJuanxian', layer: 31 },
    DialogGailv: { component: 'gonghui.DialogGailv', layer: 31 },
    DialogFriend: 'haoyou.DialoghaoyouMian',
    DialogToViewFriend: { component: 'haoyou.Comhaoyoutips', layer: 60, veil: false },
    DialogChat: 'liaotian.DIalogLtian',
    DialogPrivateChat: 'liaotian.DIalogHyLtian',
    DialogChatPlayerInfo: 'liaotian.Comxiangxineirong',
    DialogMail: 'youxiang.DialogYouXiang',
    DialogGetMail: 'youxiang.DialogYouXiangLingqu',
  },
  collections: {
    DIalogChenghao: 'chenghao.DIalogChenghao',
    Dialogzongjiacheng: 'Common.Dialogzongjiacheng',
    Dialogchenghaohuode: 'Common.Dialogchenghaohuode',
    Dialogshizhuangshuxing: { component: 'Common.Dialogshizhuangshuxing', layer: 60, veil: false },
    DialogGuDaiBingZhuang: 'Gudaibingzhuang.DialogGudaibingzhuang',
    DialogPartPos: 'Gudaibingzhuang.Dialogbujian',
    DialogStarProtect: 'Gudaibingzhuang.Dialogqunxingbihu',
    DialogBaoxiangTips: { component: 'Kaogu.DialogBaoxiangTips', veil: false },
    DialogKaogu: 'Kaogu.DialogKaogu',
    DialogKaoguhuode: { component: 'Kaogu.DialogKaoguhuode', veil: false },
    DialogZhanShi: { component: 'Kaogu.DialogZhanShi', veil: false },
    Dialoghecheng: 'Kaogu.Dialoghecheng',
    DialogshengqiSJ: 'Kaogu.DialogshengqiSJ',
    DialogshengqiTIPS: { component: 'Kaogu.DialogshengqiTIPS', veil: false },
    DialogGongming: 'Kaogu.DialogGongming',
    DialogGongmingtujian: 'Kaogu.DialogGongmingtujian',
    DialogshengqiJX: 'Kaogu.DialogshengqiJX',
    Dialogsuipian: 'Kaogu.Dialogsuipian',
    DialogshengqiTIPS1: { component: 'Kaogu.DialogshengqiTIPS1', veil: false },
    Dialogwa: { component: 'Kaogu.Dialogwa', layer: 40, veil: false },
    DialogMolong: 'Molongbaoxiang.DialogMolong',
    Dialoghuojiang: 'Molongbaoxiang.Dialoghuojiang',
    Dialoghuojiang1: 'Molongbaoxiang.Dialoghuojiang1',
    Dialoggailv: 'Molongbaoxiang.Dialoggailv',
    DialogShiZhuang: 'shizhuang.DialogShiZhuang',
    DialogAstrolog: 'Zhanxing.DiaglogZhanxing',
    DialogStarBag: { component: 'Zhanxing.Dialogxingyun', veil: false },
    DialogStarExChange: { component: 'Zhanxing.Dialogzhanxingduihua', veil: false },
    DialogStarTips: { component: 'Zhanxing.Dialogxingyuntips', veil: false },
    DialogAutoAstrologSetting: { component: 'Zhanxing.Diaglogzidongzhanxing', veil: false },
    DialogEquipStarAttribute: { component: 'Zhanxing.Dialogxingyunzhi', veil: false },
    DialogExChangeStar: { component: 'Zhanxing.DIalogduhuan', veil: false },
    DialogStarEat: { component: 'Zhanxing.Dialogxingyuntunshi', veil: false },
  },
  competition: {
    DialogArenaRank: 'JJCDanren.DialogPaihangbang',
    DialogSoloArenaMain: 'JJCDanren.DialogDanRenJJC',
    DialogSoloRecord: 'JJCDanren.Dialogduizhanjilu',
    DialogSoloResult: 'JJCDanren.Dialogbifen',
    Diaglogbangshou: 'Paihangbang.Diaglogbangshou',
    Diaglogzongbang: 'Paihangbang.Diaglogzongbang',
    DialogResBattle: { component: 'PlunderResources.DialogPlunderMian', layer: 20, veil: false },
    DialogEnterResBattle: { component: 'PlunderResources.DialogJRziyuan', layer: 20, veil: false },
    DialogPKqianzou: 'Qianrenzhidi.DialogPKqianzou',
    Dialogjunxiatisheng: { component: 'Qianrenzhidi.Dialogjunxiatisheng', layer: 63 },
    Dialogqianrendi: 'Qianrenzhidi.Dialogqianrendi',
    Dialogbyulantips: { component: 'Qianrenzhidi.Dialogbyulantips', layer: 40 },
    DialogJRzhanchang: 'zhanchang.DialogJRzhanchang',
    DialogZCjiesuan: 'zhanchang.DialogZCjiesuan',
    DialogZCpaihangbang: 'zhanchang.DialogZCpaihangbang',
    DialogZhanchangMian: 'zhanchang.DialogZhanchangMian',
    DialogZhanchangguize: 'zhanchang.DialogZhanchangguize',
    DialogResourcesTransport: 'ziyuanyunshu.DialogZyyunshuMian',
    DialogRefreshCar: 'ziyuanyunshu.Dialogchezi',
    DialogRobResources: 'ziyuanyunshu.Dialogqiangduo',
  },
  shop: {
    Dialogdengjijiangli: 'dengjijiangli.Dialogdengjijiangli',
    DIaloggoumaigouzi: { component: 'goumai.DIaloggoumaigouzi', layer: 60 },
    DIaloggoumai1: { component: 'goumai.DIaloggoumai1', layer: 60 },
    DialogWonderfulActivity: 'jingcaihuodong.DialogJingcaihuodong',
    DialogMonthSignIn: { component: 'qiandao.Dialogyuejiangli', layer: 61 },
    DialogWeekSignIn: { component: 'qiandao.Dialogzhoujiangli', layer: 61 },
    DialogShop: { component: 'Shangdian.Dialogshangcheng', layer: aboveFeatures },
    Dialogshenmishangdian: { component: 'Shangdian.Dialogshenmishangdian', layer: aboveFeatures },
    Dialogstequanshangdian: { component: 'Shangdian.Dialogstequanshangdian', layer: aboveFeatures },
    DialogShengYan: 'shengyan.Dialogshengyan',
    DialogCDK: { component: 'shezhi.Dialoglibaoma', veil: false },
    DialogShouchong: { component: 'Shouchong.DialogShouchong', layer: 60, veil: false },
    DialogVip: { component: 'vip.DialogVip', layer: aboveFeatures },
    Dialogchongzhi: { component: 'vip.Dialogchongzhi', layer: aboveFeatures },
    DialogWeChatGift: 'weixingunzhu.DialogWeixinGuanzhu',
    DialogZhanling: 'Zhanling.DialogZhanling',
    Dialoghuangjinzhanling: 'Zhanling.Dialoghuangjinzhanling',
    Dialogdengjimai: 'Zhanling.Dialogdengjimai',
    DialogResBack: { component: 'Ziyuanhuishou.DialogZiyuanhuishou', layer: 60, veil: false },
  },
} as const satisfies Record<string, Record<string, Entry>>;

/** The classes of all screens. The parameter of `onResume` gives the type of the data for `show`. */
type Built = typeof import('../battle/screens') &
  typeof import('../collections/screens') &
  typeof import('../common/screens') &
  typeof import('../competition/screens') &
  typeof import('../framework/loading') &
  typeof import('../guide/screens') &
  typeof import('../login/screens') &
  typeof import('../main/screens') &
  typeof import('../modes/screens') &
  typeof import('../pets/screens') &
  typeof import('../quests/screens') &
  typeof import('../role/screens') &
  typeof import('../shop/screens') &
  typeof import('../social/screens') &
  typeof import('../troops/screens') &
  typeof import('../mainCity/screens') &
  typeof import('../innerCity/screens');

/**
 * `as const` keeps each name and component as a literal type, and `satisfies` checks the shape
 * without widening it. If the object were annotated as `Record<string, Record<string, Entry>>`
 * instead, its keys would be just `string`, and the types below couldn't tell one screen from
 * another.
 */
type Rooms = typeof screens;
/**
 * The names of all rooms in one union. The mapped type first turns each room into the union of its
 * own names, so `framework` becomes `'DialogLoadingDlg' | 'DialogLoading'`, and the index at the
 * end joins these. The shorter `keyof Rooms[keyof Rooms]` wouldn't do, as `keyof` of a union has
 * only the keys that its members share.
 */
type Name = { [Room in keyof Rooms]: keyof Rooms[Room] }[keyof Rooms];
/**
 * Takes the parameters of `onResume` as a tuple and picks the first. For `onResume(data: Foo)`
 * that is `Foo`, for `onResume(data?: Foo)` it is `Foo | undefined`, and without parameters it is
 * `undefined`. Further parameters are ignored, so what a screen is shown with has to fit into one
 * value. A class that doesn't match, for instance because its constructor needs arguments, gives
 * `unknown`, which accepts whatever is passed.
 */
type ShownWith<Screen> = Screen extends new () => { onResume(...data: infer Data): void } ? Data[0] : unknown;
/**
 * Looks a name up without knowing its room. Each room gives either the component or `never`, and
 * `never` vanishes when the index at the end joins them, so one component remains. This relies on
 * a name standing in one room only: with entries in two rooms the result would be a union of both
 * components, which no longer fits a class that is bound to one of them.
 */
type ComponentOf<N extends Name> = {
  /**
   * An entry is either a plain string, which is the component itself, or an object that holds it.
   * So `'DialogBag'` gives `'BAG.DialogBAG'` through the last branch, and `'DialogMap'`, whose
   * entry also sets a layer, gives `'xiaoditu.Dialogditu'` through `infer C`. Layer and veil play
   * no part here.
   */
  [Room in keyof Rooms]: N extends keyof Rooms[Room]
    ? Rooms[Room][N] extends { component: infer C }
      ? C
      : Rooms[Room][N]
    : never;
}[keyof Rooms];
/**
 * Reads the component back out of a class, from the type argument it gives to `BaseDialog`. A
 * class that extends `BaseDialog<'BAG.DialogBAG'>` gives `'BAG.DialogBAG'`. It looks at what `new`
 * returns, as `typeof import` provides the classes themselves and not their instances. Two screens
 * may be bound to the same component, as `DialogPlot` and `DialogNPCduihua` are in the list above,
 * because the lookup goes by name.
 */
type BoundTo<Screen> = Screen extends new () => BaseDialog<infer K> ? K : never;
/** An error text for each class that names another component than the list above. */
type Misbound = {
  /**
   * Where the list and the class agree, the entry is `never` and drops out of the union that the
   * index below makes. If the class of `DialogBag` were bound to `'BAG.Other'`, its entry would be
   * the text "DialogBag is BAG.DialogBAG in this list, and BAG.Other in its class". The brackets
   * compare both sides as wholes instead of member by member. Only names that have both an entry
   * and a class are visited; that each exported class has an entry is checked by the test of the
   * registry.
   */
  [N in Name & keyof Built]: [ComponentOf<N>] extends [BoundTo<Built[N]>]
    ? never
    : `${N} is ${ComponentOf<N> & string} in this list, and ${BoundTo<Built[N]>} in its class`;
}[Name & keyof Built];

/** Leaves out names without a class, so that code which opens them doesn't compile. */
type AllScreens = { [N in Name & keyof Built]: ShownWith<Built[N]> };

/**
 * Accepts nothing but `never`, as no other type extends it. That turns a type into a check: an
 * empty union of problems passes, and a single text in it is a compile error that quotes the text.
 */
type None<Problem extends never> = Problem;
/**
 * The compiler tests the constraint right here, so nobody has to import this type for the check to
 * work. It is exported so that it doesn't count as an unused name. Removing it would leave the
 * list and the classes free to drift apart, as `None` and `Misbound` do nothing until one is
 * applied to the other.
 */
export type Checked = None<Misbound>;

/**
 * Adds to an interface of the framework from outside, so the framework knows the data of each
 * screen without importing the rooms. The path has to lead to the very module that declares
 * `Screens`. This works only because the file has imports and exports of its own: in a plain
 * script the same words would declare a new module instead of extending one.
 */
declare module '../framework/dialogs' {
  // Declarations of an interface with the same name merge, which a type alias can't do, so the
  // mapped type comes in by `extends`. The result has one member for each screen: its key is the
  // name and its type is what the first parameter of `onResume` takes. Adding a screen or changing
  // that parameter therefore needs no edit here.
  interface Screens extends AllScreens {}
}
