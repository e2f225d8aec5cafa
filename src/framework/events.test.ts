/*
 * Lets listeners remove and add registrations in the middle of a dispatch, then compares what was
 * heard.
 */
import { expect, test } from 'vitest';
import { GameEvent } from './events';

test('one registration a listener and owner, called once a dispatch whatever the listeners do meanwhile', () => {
  const channel = new GameEvent();
  const heard: string[] = [];
  const [first, second] = [{ name: 'first' }, { name: 'second' }];
  function hear(this: { name: string }, data: string) {
    heard.push(`${this.name} ${data}`);
  }
  function leave(this: object) {
    heard.push('leaves');
    channel.removeListener('news', leave, this);
    // `second` comes later in the list that is being run, so its `removed` flag is what keeps it
    // from hearing 'one'.
    channel.removeListener('news', hear, second);
    // `first` is still registered for `hear`, so this adds nothing, and 'two' is heard once.
    channel.addListener('news', hear, first);
  }
  channel.addListener('news', hear, first);
  channel.addListener('news', hear, first);
  channel.addListener('news', leave, first);
  channel.addListener('news', hear, second);
  channel.addListener('other', hear, second);

  channel.dispatch('news', 'one');
  expect(heard).toEqual(['first one', 'leaves']);
  channel.dispatch('news', 'two');
  expect(heard.splice(0)).toEqual(['first one', 'leaves', 'first two']);

  channel.removeListener('news', hear, first);
  channel.dispatch('news', 'three');
  channel.dispatch('nothing');
  expect(heard).toEqual([]);
});
