const env: Record<string, string | undefined> = import.meta.env;
/** Returns a whole address, which a phone's shell needs. */
const pageBeside = (path: string) => new URL(path, document.baseURI).href;
/** How addresses of game servers begin. From a secure page browsers open only secure connections. */
export const socketScheme = location.protocol === 'https:' ? 'wss://' : 'ws://';

/** Settings of a build, from `.env` files or the environment. File names are appended directly to addresses of folders. */
export const settings = {
  /** "true" for the publisher's login through the phone's shell. By default it is used wherever there is a shell. */
  thirdPlatform: (env.VITE_THIRD_PLATFORM ?? String('nativeShell' in globalThis)) === 'true',
  /** Where the developers' login finds the resources. */
  developmentResources: env.VITE_DEVELOPMENT_RESOURCES ?? 'resources/',
  /** Makes the build a release, which takes its resources from here whatever the login. */
  releaseResources: env.VITE_RELEASE_RESOURCES ?? '',
  /** The publisher's services: login check, orders, notices and the list of servers. */
  loginCheckService: env.VITE_LOGIN_CHECK_SERVICE ?? '/publisher/',
  orderService: env.VITE_ORDER_SERVICE ?? '/publisher/',
  loginService: env.VITE_LOGIN_SERVICE ?? '/publisher/',
  /** The servers of the developers' login, in the order of its list. The first also replaces missing ones. */
  gameServers: (env.VITE_GAME_SERVERS ?? `${socketScheme}${location.host}/game`).split(','),
  /** The game server refuses clients with another code. */
  preLoginCode: Number(env.VITE_PRE_LOGIN_CODE ?? 52013),
  /** The folder of the logos, whose names are the package's id and ".png". */
  loginLogos: env.VITE_LOGIN_LOGOS ?? 'res/login/',
  userAgreement: env.VITE_USER_AGREEMENT ?? pageBeside('resources/res/login/agreement.html'),
  privacyPolicy: env.VITE_PRIVACY_POLICY ?? pageBeside('resources/res/login/privacy.html'),
  /** The account that players can follow for news and gifts. */
  officialAccount: env.VITE_OFFICIAL_ACCOUNT ?? '晨曦湾',
  /** The licence line of the login screen if there is no shell that provides it. */
  plateNumber: env.VITE_PLATE_NUMBER ?? '开发版本，仅供测试',
};
