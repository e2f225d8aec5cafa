import { expect, test, vi } from 'vitest';
import { beatWhileHidden } from './heartbeat';

test('beats while the page is hidden, and only then', async () => {
  const hidden = vi.spyOn(document, 'hidden', 'get');
  const turn = (value: boolean) => {
    hidden.mockReturnValue(value);
    document.dispatchEvent(new Event('visibilitychange'));
  };
  const beat = vi.fn();
  beatWhileHidden(10, beat);
  turn(true);
  await vi.waitFor(() => expect(beat.mock.calls.length).toBeGreaterThan(2));
  turn(false);
  beat.mockClear();
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(beat).not.toHaveBeenCalled();
  hidden.mockRestore();
});
