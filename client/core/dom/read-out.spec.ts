import { TestBed } from '@angular/core/testing';
import { readOut } from './read-out';

describe('readOut', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('reads the first at once and a burst in one phrase, and the same words again', () => {
    const news = TestBed.runInInjectionContext(() => readOut<string>(5000, (names) => names.join(' and ')));
    const heard: string[] = [];
    const listen = (duration: number) => {
      for (let time = 0; time < duration; time += 50) {
        vi.advanceTimersByTime(50);
        if (news.text() !== heard.at(-1)) heard.push(news.text());
      }
    };
    news.tell('Dana');
    listen(1000);
    news.tell('Luis');
    news.tell('Sam');
    listen(10_000);
    news.tell('Luis');
    listen(10_000);
    news.tell('Luis');
    listen(10_000);
    expect(heard).toEqual(['', 'Dana', '', 'Luis and Sam', '', 'Luis', '', 'Luis', '']);
  });
});
