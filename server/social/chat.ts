import { ChatChannel } from '../../src/constants/chat';
import { Msg } from '../../src/net/messages';
import { callOnBattlefield } from '../competition/battlefield';
import { findPerson, isAbout, type Person, personOf } from '../data/people';
import { townspeople } from '../data/townspeople';
import type { Game, Player } from '../framework/game';
import { draw } from '../framework/random';
import { shareOfWorld } from '../framework/shares';
import { isInStory } from '../guide/guide';
import { answers, hints, talks } from './words';

const longestLine = 60;
const keptLines = 12;
/** Each line counts for this many milliseconds, and a player may be this much ahead of the clock. */
const perLine = 1000;
const mostHaste = 5000;
/** Each is heard once before any comes again. */
const topics: string[][] = [...hints.map((hint) => [hint]), ...talks];
/** When all have been heard, so many of the latest still have to wait. */
const stillInMind = 20;
/**
 * The first lines of the topics that were heard, the latest last. They are saved, so that players hear something new on
 * another day.
 */
const said = shareOfWorld('talks', () => ({ openings: [] as string[] }));

/** Says something in private. The sender's client shows the line only when it comes back. */
export function sayTo(player: Player, person: Person, text: string): void {
  const own = personOf(player).looks;
  player.send(whisper(person.looks, own, text));
}

const whisper = (fawaiguan: Person['looks'], sowaiguan: Person['looks'], text: string) =>
  new Msg.liaotianfasongRETsiliao({ name: fawaiguan.name, soname: sowaiguan.name, text, fawaiguan, sowaiguan });

/** The opening story isn't disturbed. */
const tell = (player: Player, line: Msg.liaotianfasongRET) => isInStory(player) || player.send(line);

/** The townspeople chat now and then, and answer players. */
export default (game: Game) => {
  const recent: Msg.liaotianfasongRET[] = [];
  let isTalking = false;
  /** The time up to which each player's lines count. */
  const breath = new WeakMap<Player, number>();

  const soon = (run: () => void) => game.clock.once(2000 + game.random() * 3000, run);
  const anybody = (but = '') =>
    draw(
      townspeople.filter((person) => person.name !== but && isAbout(game, person)),
      game.random,
    ).name;

  game.onEnter((player) => {
    for (const line of recent) tell(player, line);
    if (!isTalking) beginTalk();
  });

  function beginTalk() {
    isTalking = game.players.size > 0;
    if (!isTalking) return;
    const topic = nextTopic();
    const first = anybody();
    if (hints.includes(topic[0])) say('', topic[0], ChatChannel.systemChat);
    else talk(topic, [first, anybody(first)]);
    game.clock.once(20_000 + game.random() * 25_000, beginTalk);
  }

  function nextTopic() {
    const { openings } = said(game);
    const isNew = ([opening]: string[]) => !openings.includes(opening);
    if (!topics.some(isNew)) openings.splice(0, openings.length - stillInMind);
    const topic = draw(topics.filter(isNew), game.random);
    openings.push(topic[0]);
    return topic;
  }

  function talk([line, ...rest]: string[], [speaker, listener]: string[]) {
    say(speaker, line);
    if (rest.length > 0) soon(() => talk(rest, [listener, speaker]));
  }

  function say(name: string, text: string, type = ChatChannel.worldChat) {
    const line = new Msg.liaotianfasongRET({ name, text, type });
    recent.push(line);
    if (recent.length > keptLines) recent.shift();
    for (const player of game.players.values()) tell(player, line);
  }

  game.on('liaotianfasong', (player, { type, name, text }) => {
    const line = text.replace(/\s+/g, ' ').trim().slice(0, longestLine);
    if (!line) return;
    if (!takesBreath(player)) player.tip('说得太快了，歇口气吧');
    else if (type === ChatChannel.worldChat) {
      say(player.role.name, line);
      soon(() => say(anybody(), answerTo(line)));
      player.did('chat');
    } else if (type === ChatChannel.zhanchangChat) callOnBattlefield(game, player, line);
    else if (type === ChatChannel.privateChat) talkTo(player, name, line);
  });

  /** Returns false for players who say too much too quickly. */
  function takesBreath(player: Player) {
    const now = game.clock.now();
    const spoken = Math.max(breath.get(player) ?? 0, now);
    if (spoken > now + mostHaste) return false;
    breath.set(player, spoken + perLine);
    return true;
  }

  const answerTo = (line: string) => draw(answers.find(([about]) => about.test(line))![1], game.random);

  function talkTo(player: Player, name: string, text: string) {
    const partner = findPerson(game, name);
    if (partner?.oid === player.role.oid) player.tip('自言自语也不错，不过没有别人听见');
    else if (!partner || !isAbout(game, partner)) {
      player.send(new Msg.liaotianfasongRET({ name, type: ChatChannel.offLine }));
    } else {
      const line = whisper(personOf(player).looks, partner.looks, text);
      for (const one of [player, partner.player]) one?.send(line);
      if (!partner.player) soon(() => sayTo(game.heroOf(player.role), partner, answerTo(text)));
    }
  }
};
