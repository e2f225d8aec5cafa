/*
 * Builds the agreement and the privacy notice as complete HTML pages, keyed by the address at
 * which each belongs. The texts stand in the table itself, and one shared template turns each
 * title and its paragraphs into a page.
 */
import type { Files } from '../jobs';

/** What the player agrees to at the publisher's login. A publisher has its own pages. */
export function writePapers(): Files {
  return {
    'res/login/agreement.html': page('用户协议', [
      '这是《破晓之湾》的演示版本，供体验与开发使用。',
      '账号与角色只保存在运行服务器的这台电脑上，随时可以删除。',
      '请友善对待其他玩家，不要使用外挂或干扰服务器运行。',
    ]),
    'res/login/privacy.html': page('隐私政策', [
      '演示版本只记录你的账号名、加密后的密码和游戏进度。',
      '这些内容不会离开运行服务器的这台电脑，也不会提供给任何人。',
      '浏览器中会保存上次使用的账号名、服务器和设置，清除网站数据即可删除。',
    ]),
  };
}

/**
 * Title and paragraphs go into the markup as they are, so they have to be valid HTML already.
 */
function page(title: string, paragraphs: string[]): string {
  return `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${title} · 破晓之湾</title>
<style>body{max-width:40em;margin:3em auto;padding:0 1.5em;font:17px/1.8 sans-serif;color:#4a2c1a;background:#fdf3dc}</style>
<h1>${title}</h1>
${paragraphs.map((paragraph) => `<p>${paragraph}</p>`).join('\n')}
</html>
`;
}
