import { fireEvent, render, screen } from '@testing-library/react-native';

import { host, type ShareOptions } from '@/platform/host';
import { leave } from '@/platform/navigation';

import { NavigationBar } from '.';

jest.mock('@/platform/navigation', () => ({ leave: jest.fn() }));

const shareCard = jest.spyOn(host, 'wechatShareMiniApp').mockImplementation();
const shareOptions: ShareOptions = { title: '心电图每日一读', path: '/pages/tabbar/home' };
const tap = (name: string) => fireEvent.press(screen.getByRole('button', { name }), { nativeEvent: {} });

beforeEach(() => jest.clearAllMocks());

test('the bar goes back one page and shares a card', () => {
  render(<NavigationBar showShare shareOptions={shareOptions} />);
  tap('返回');
  tap('分享');
  expect(jest.mocked(leave).mock.calls).toEqual([[]]);
  expect(shareCard.mock.calls).toEqual([[shareOptions]]);
});

test("a page's own handlers take the place of both", () => {
  const own = jest.fn();
  render(<NavigationBar showShare shareOptions={shareOptions} handleBack={own} customHandleShare={own} />);
  tap('返回');
  tap('分享');
  expect(own).toHaveBeenCalledTimes(2);
  expect(leave).not.toHaveBeenCalled();
  expect(shareCard).not.toHaveBeenCalled();
});
