const env: Record<string, string | undefined> = import.meta.env;
/** A phone's shell needs the whole address. */
const pageBeside = (path: string) => new URL(path, document.baseURI).href;
/** How addresses of game servers begin. From a secure page browsers open only secure connections. */
export const socketScheme = location.protocol === 'https:' ? 'wss://' : 'ws://';

/** What a publisher sets for a build, in `.env` files or the environment. Every address ends where a file name follows. */
export const settings = {
  /** "true": the publisher's login, through the phone's shell. When not set, it is used wherever there is a shell. */
  thirdPlatform: (env.VITE_THIRD_PLATFORM ?? String('nativeShell' in globalThis)) === 'true',
  /** Where the developers' login finds the resources. */
  developmentResources: env.VITE_DEVELOPMENT_RESOURCES ?? 'resources/',
  /** Makes the build a release, which takes its resources from here whatever the login. */
  releaseResources: env.VITE_RELEASE_RESOURCES ?? '',
  /** The publisher's services: login check, orders, notices and the list of servers. */
  loginCheckService: env.VITE_LOGIN_CHECK_SERVICE ?? '/publisher/',
  orderService: env.VITE_ORDER_SERVICE ?? '/publisher/',
  loginService: env.VITE_LOGIN_SERVICE ?? '/publisher/',
  /** Addresses of the developers' login, in the order of its list; the first serves for those that are missing. */
  gameServers: (env.VITE_GAME_SERVERS ?? `${socketScheme}${location.host}/game`).split(','),
  /** Agreed with the game server, which refuses clients that don't know it. */
  preLoginCode: Number(env.VITE_PRE_LOGIN_CODE ?? 52013),
  /** Followed by the package's id and ".png". */
  loginLogos: env.VITE_LOGIN_LOGOS ?? 'res/login/',
  userAgreement: env.VITE_USER_AGREEMENT ?? pageBeside('resources/res/login/agreement.html'),
  privacyPolicy: env.VITE_PRIVACY_POLICY ?? pageBeside('resources/res/login/privacy.html'),
  /** Whom players follow for news and gifts. */
  officialAccount: env.VITE_OFFICIAL_ACCOUNT ?? '晨曦湾',
  /** The licence line of the login screen where no shell knows it. */
  plateNumber: env.VITE_PLATE_NUMBER ?? '开发版本，仅供测试',
};
