import { tables } from '../../content/tables/tables';
import { ChatChannel } from '../../src/constants/chat';
import { Msg } from '../../src/net/messages';
import type { Game, Player } from '../framework/game';
import { draw } from '../framework/random';

const longestLine = 60;
const keptLines = 6;
/** Milliseconds that a line takes, and how far a player may be ahead of that. */
const perLine = 1000;
const mostHaste = 5000;

/** Two take turns. */
const talks = [
  ['有人一起去打首领吗？', '等我换把趁手的弓，马上来！'],
  ['第一次来这里，史莱姆好可爱[:4]', '小心点，它们会咬人的。'],
  ['桥那边有个大宝箱，手慢无！', '啊，刚刚被我捡走了。'],
  ['求教，宝石要攒到几级再镶嵌？', '早镶早享受。', '有道理！[:6]'],
  ['挂机一晚上，金币袋多得背不动。', '分我一袋好不好。'],
  ['强化又失败了……[:11]', '带上幸运石再试试，我就是这么过的。'],
  ['今晚的庆典，大家都来广场吗？', '当然，绯樱要跳舞呢。'],
  ['蘑菇怪怎么打不动呀？', '先去升几级，别急。'],
  ['新来的朋友记得每天开宝箱。', '谢谢提醒，差点忘了！'],
  ['看到一只戴草帽的猫，是谁家的？', '猫之屋跑出来的吧，喵。[:2]'],
];
const answers: [about: RegExp, words: string[]][] = [
  [/你好|大家好|hello|hi|嗨/i, ['你好呀，欢迎来到晨曦湾！', '嗨！今天也要加油。']],
  [/[?？吗呢]/, ['我也想知道，去问问老镇长吧。', '多挂机多升级，慢慢就明白了。', '应该可以，试试看？']],
  [/./, ['哈哈，说得好！', '同意同意。', '厉害了！']],
];

/** The other adventurers talk now and then, and answer whoever speaks. */
export default (game: Game) => {
  const others = Object.values(tables.robotJson).map(({ Name }) => Name);
  const recent: Msg.liaotianfasongRET[] = [];
  let isTalking = false;
  /** Until when each player's lines so far are worth. */
  const breath = new WeakMap<Player, number>();

  const soon = (run: () => void) => game.clock.once(2000 + game.random() * 3000, run);

  game.onEnter((player) => {
    if (recent.length === 0) for (const [i, text] of talks[1].entries()) say(others[i], text);
    for (const line of recent) player.send(line);
    if (!isTalking) waitForTalk();
  });

  function waitForTalk() {
    isTalking = game.players.size > 0;
    if (!isTalking) return;
    game.clock.once(8000 + game.random() * 16_000, () => {
      const first = Math.floor(game.random() * others.length);
      talk(draw(talks, game.random), [others[first], others[(first + 1) % others.length]]);
      waitForTalk();
    });
  }

  function talk([line, ...rest]: string[], [speaker, listener]: string[]) {
    say(speaker, line);
    if (rest.length > 0) soon(() => talk(rest, [listener, speaker]));
  }

  function say(name: string, text: string, type = ChatChannel.worldChat) {
    const line = new Msg.liaotianfasongRET({ name, text, type });
    recent.push(line);
    if (recent.length > keptLines) recent.shift();
    for (const player of game.players.values()) player.send(line);
  }

  game.on('liaotianfasong', (player, { type, name, text }) => {
    const line = text.trim().slice(0, longestLine);
    if (!line || !takesBreath(player)) return;
    if (type === ChatChannel.worldChat) {
      say(player.role.name, line);
      soon(() => say(draw(others, game.random), answerTo(line)));
      player.did('chat');
    } else if (type === ChatChannel.privateChat) whisper(player, name, line);
  });

  /** Whoever pours out lines is heard only now and then. */
  function takesBreath(player: Player) {
    const now = game.clock.now();
    const spoken = Math.max(breath.get(player) ?? 0, now);
    if (spoken > now + mostHaste) return false;
    breath.set(player, spoken + perLine);
    return true;
  }

  const answerTo = (line: string) => draw(answers.find(([about]) => about.test(line))![1], game.random);

  /** The sender sees his line when it comes back to him. */
  function whisper(player: Player, name: string, text: string) {
    const own = looksOf(player);
    const partner = [...game.players.values()].find(({ role }) => role.name === name);
    if (partner) {
      const line = { name: own.name, soname: name, text, fawaiguan: own, sowaiguan: looksOf(partner) };
      for (const one of [player, partner]) one.send(new Msg.liaotianfasongRETsiliao(line));
    } else if (others.includes(name)) {
      const stranger = { name, sex: 1 + (others.indexOf(name) % 2), job: 2 };
      const line = { name: own.name, soname: name, text, fawaiguan: own, sowaiguan: stranger };
      player.send(new Msg.liaotianfasongRETsiliao(line));
      const answer = { name, soname: own.name, text: answerTo(text), fawaiguan: stranger, sowaiguan: own };
      soon(() => player.send(new Msg.liaotianfasongRETsiliao(answer)));
    } else player.send(new Msg.liaotianfasongRET({ name, type: ChatChannel.offLine }));
  }

  const looksOf = ({ role: { name, sex, job, lv } }: Player) => ({ name, sex, job, lv });
};
