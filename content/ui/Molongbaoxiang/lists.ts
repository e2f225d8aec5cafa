import { boxOdds } from '../../tables/luck';

export function markup(): string {
  const rows = boxOdds().map(
    ({ name, quality, chance }) =>
      `<row h="26" w="270" gap="8"><rich s="small" w="200"><q${quality}>${name}</q${quality}></rich><text s="small" w="60" align="right">${chance}</text></row>`,
  );
  return `<parts><template name="odds"><grid cols="2" gap="28 0">${rows.join('')}</grid></template></parts>`;
}
