import { ColorUtilService } from './color-util-service';

it('chooses black text only on light colours', () => {
  const service = new ColorUtilService();
  const blackText = ['#fff', '#ffffff', 'FFF', '#9fcc47', 'var(--color-teal-04)'];
  const whiteText = ['#000', '#777b88', 'var(--color-teal-08)', 'rebeccapurple', ''];
  expect(blackText.filter((colour) => !service.contrastingColour(colour))).toEqual([]);
  expect(whiteText.filter((colour) => service.contrastingColour(colour))).toEqual([]);
});
