import { send } from './http';

/** A request that the test moves on. */
class Line extends EventTarget {
  static last: Line;
  upload = new EventTarget();
  status = 200;
  responseText = 'saved';
  abort = jest.fn();
  open() {
    Line.last = this;
  }
  send() {}
  setRequestHeader() {}
  tell(...news: string[]) {
    for (const type of news) this.dispatchEvent(new Event(type));
  }
}

test('a file may take minutes while it moves, and is given up when it stands still', async () => {
  jest.useFakeTimers();
  globalThis.XMLHttpRequest = Line as never;
  const upload = () => send('https://example.in/graphql', { body: new FormData(), timeout: 60_000 });

  const slow = upload();
  for (let part = 0; part < 4; part += 1) {
    jest.advanceTimersByTime(50_000);
    Line.last.upload.dispatchEvent(new Event('progress'));
  }
  Line.last.tell('load', 'loadend');
  await expect(slow).resolves.toEqual({ status: 200, text: 'saved' });

  const dead = upload();
  jest.advanceTimersByTime(60_000);
  await expect(dead).rejects.toThrow('timeout of 60000ms exceeded');
  expect(Line.last.abort).toHaveBeenCalled();
});
