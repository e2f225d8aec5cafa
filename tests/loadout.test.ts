/*
 * Checks that skills and runes chosen on the loadout screen reach the battle, and that the bars of
 * a hero's two roles are kept apart. The tests tap in the page, then look either at the icons in
 * the slots, through bar, or at what the server keeps, through share. Page and server run side by
 * side, so whatever a tap brings about is polled for.
 */
import { expect, test } from 'vitest';
import { TestClient } from '../server/testing/testClient';
import type { DialogMgr } from '../src/framework/dialogs';
import { Msg } from '../src/net/messages';
import type { Message } from '../src/net/schema';
import type { Loader } from '../src/ui/loader';
import { begin, enter, makeHero, openGame, player, server, share } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr };

const loadout = 'DIalogzhandouMian';
const openLoadout = () => player.tap('DialogMain', 'n9.n27.n4');
/**
 * Skills and runes are dialogs inside the loadout screen, so their paths are looked up in the
 * inner dialog named last.
 */
const tapSkills = (path: string) => player.tap(loadout, path, 'DialogJineng');
const tapRunes = (path: string) => player.tap(loadout, path, 'DialogFuWen');

test('a skill and a rune are learned and taken into battle', async () => {
  await begin({ lv: 30, job: 1 });
  await openLoadout();
  await tapSkills('slot1');
  await player.tap('DialogXiexia', 'remove');
  await tapSkills('skill14');
  await player.tap('DialogJNTIPS', 'card.buttons.learn');
  await player.tap('DialogJNTIPS', 'card.buttons.equip');

  await player.tap(loadout, 'runes');
  await tapRunes('rune1.buy');
  await player.tap('DIaloggoumai1', 'buy');
  await player.tapAway('Dialogtongyonghuode');
  await tapRunes('rune1.learn');
  await tapRunes('slot1.equip');
  await player.tap('Dialogfuwenzhuangbei', 'runes[0]');
  await player.find(loadout, 'slot1.remove', 'DialogFuWen');
  await player.tap(loadout, 'close');

  server.control.do('fight', 2);
  await player.find('DialogFight', 'n85.icon');
  await player.tap('DialogFight', 'n0');
  await player.until(
    'the skill at rest after its use',
    () => GF.DialogMgr.Instance.getElemenmt('DialogFight', undefined, 'n0.n6')?.visible,
    undefined,
  );
});

/** What stands in the five slots. */
const bar = (): Promise<string[]> =>
  player.until(
    'a bar',
    () => {
      // This runs in the page, where the constant loadout does not exist, so the screen's name is
      // written out.
      const icon = (slot: number) =>
        GF.DialogMgr.Instance.getElemenmt('DIalogzhandouMian', 'DialogJineng', `slot${slot}.icon`) as Loader;
      const icons = [1, 2, 3, 4, 5].map((slot) => icon(slot)?.url ?? '');
      // Five empty slots count as a bar that has not come yet, and the wait goes on.
      return icons.some(Boolean) ? icons : undefined;
    },
    undefined,
  );

test("both roles' bars outlast a cut while the screen closes, and another hero's login", async () => {
  await openGame();
  await makeHero('berta', { lv: 30, job: 3 });
  // A client without a browser gives anna her second role, and closes before the page logs in to
  // the same account.
  const client = await TestClient.enter(server, 'anna', { lv: 30, job: 1 });
  await client.ask(new Msg.dierzhujiamianban({ type: 1, job: 2, sex: 1 }), Msg.dierzhujiaomianbanret);
  client.close();
  await enter('anna');
  await openLoadout();
  const takeOff = async (slot: number) => {
    await tapSkills(`slot${slot}`);
    await player.tap('DialogXiexia', 'remove');
    // Slots count from 1 and the array from 0: slot 2 is looked for at index 1. The bar is
    // returned once that place is empty.
    await expect.poll(async () => (await bar())[slot - 1]).toBe('');
    return bar();
  };
  const first = await takeOff(2);
  await tapSkills('switch');
  await player.find(loadout, 'second', 'DialogJineng');
  // The first role's bar has lost a skill and can show four at most, so five icons prove that the
  // second role's bar has taken its place.
  await expect.poll(async () => (await bar()).filter(Boolean).length).toBe(5);
  const second = await takeOff(4);

  server.control.do('drop');
  await player.page.evaluate(() => GF.DialogMgr.Instance.destroyDialog('DIalogzhandouMian'));
  await player.tap('DialogAlert', 'n8');
  await enter('berta');
  await openLoadout();
  // Five icons show that neither of anna's gaps has passed over to berta.
  expect((await bar()).filter(Boolean).length).toBe(5);
  server.control.do('drop');
  await player.tap('DialogAlert', 'n8');

  await enter('anna');
  await openLoadout();
  await expect.poll(bar).toEqual(first);
  await tapSkills('switch');
  await expect.poll(bar).toEqual(second);
});

test("until the other role's skills and bar have come, taps change nothing, and then the role that is seen", async () => {
  await openGame();
  await makeHero('anna', { lv: 30, job: 1, shares: { secondRole: { job: 2, sex: 1 } } });
  await enter('anna');
  await openLoadout();
  await tapSkills('slot1');
  // The places are noted while the controls can be found, since later they are tapped without
  // regard to what is there.
  const remove = await player.find('DialogXiexia', 'remove');
  await player.tap('DialogXiexia', 'close');
  const places = [remove];
  for (const path of ['slot1', 'reset', 'skill14']) places.push(await player.find(loadout, path, 'DialogJineng'));
  for (const role of ['second', 'main']) {
    await tapSkills('switch');
    await player.find(loadout, role, 'DialogJineng');
  }
  // share hands out the server's live objects. Without the clone, before would change along with
  // them and the comparison could never fail.
  const kept = () => structuredClone([share<Texts>('clientData').texts, share('skills')]);
  const before = kept();

  const [hero] = server.players.values();
  const { send } = hero;
  const late: Message[] = [];
  const deliver = () => {
    // splice empties the list as it hands the answers over, so a second call sends none of them
    // twice.
    for (const answer of late.splice(0)) send(answer);
  };
  // From here the server still acts on what the page asks, but its answers wait in late.
  Object.assign(hero, { send: (answer: Message) => late.push(answer) });
  await tapSkills('switch');
  // The place of remove comes first and again last: had the tap on slot1 opened its dialog, the
  // last tap would take the skill off and show up in what is kept.
  for (const place of [...places, remove]) await player.tapBlindly(place);
  deliver();
  await player.until('the other role', isSecondSeen, undefined);
  // The second role is in view now, but answers to anything asked since are still held back, so
  // these taps must change nothing either.
  for (const place of [...places, remove]) await player.tapBlindly(place);
  expect(kept()).toEqual(before);
  Object.assign(hero, { send });
  deliver();

  await tapSkills('slot1');
  await player.tap('DialogXiexia', 'remove');
  // With all answers delivered the same taps do count, and the single key shows that they were
  // saved for the second role and not for the first.
  await expect
    .poll(() => share<Texts>('clientData').texts.map(([key]) => key))
    .toEqual(['anna_2_1SecondRoleSkillSetting']);
});

interface Texts {
  texts: [key: string, text: string][];
}

const isSecondSeen = () => GF.DialogMgr.Instance.getElemenmt('DIalogzhandouMian', 'DialogJineng', 'second')?.visible;
