import { act, fireEvent, screen } from '@testing-library/react-native';

import { type ApiResponse, RequestFailure } from '@/services/response';
import { Text } from '@/ui/Text';
import { show } from '@testing/app';

import { useLoaded } from './useLoaded';

let pending: { resolve: (response: ApiResponse) => void; reject: (error: Error) => void }[] = [];

const request = () => new Promise<ApiResponse>((resolve, reject) => pending.push({ resolve, reject }));

function Shown({ id }: { id: string }) {
  const { value, isLoading, reload } = useLoaded(request, String, { key: id });
  return (
    <Text testID="value" onPress={reload}>
      {isLoading ? '加载中' : (value ?? '没有')}
    </Text>
  );
}

const reloadShown = () => fireEvent.press(screen.getByTestId('value'));

const respond = (index: number, data: string, code = 200) =>
  act(async () =>
    pending[index]?.resolve({ statusCode: 200, header: {}, data: { code, message: '', data } }),
  );

beforeEach(async () => {
  pending = [];
  await show(<Shown id="1" />);
});

test('a response to an older request is dropped, and a refusal keeps the value', async () => {
  reloadShown();
  await respond(1, '新');
  await respond(0, '旧');
  reloadShown();
  await respond(2, '拒绝', 400);
  expect(screen.getByText('新')).toBeVisible();
});

test('a new key drops the value, and a failure ends the loading', async () => {
  await respond(0, '甲');
  screen.rerender(<Shown id="2" />);
  expect(screen.getByText('加载中')).toBeVisible();
  await act(async () => pending[1]?.reject(new RequestFailure('network')));
  expect(screen.getByText('没有')).toBeVisible();
});
