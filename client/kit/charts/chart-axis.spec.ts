import { axisTicks } from './chart-axis';

it.each([
  { highest: 0, ticks: [0, 1] },
  { highest: 3, ticks: [0, 1, 2, 3] },
  { highest: 19, ticks: [0, 5, 10, 15, 20] },
  { highest: 5, ticks: [0, 1, 2, 3, 4, 5] },
  { highest: 1234, ticks: [0, 500, 1000, 1500] },
])('an axis up to $highest has few and whole marks', ({ highest, ticks }) => {
  expect(axisTicks(highest)).toEqual(ticks);
});
