import { render, screen } from '@testing-library/react-native';

import { CircleNoticeBar } from './CircleNoticeBar';

test.each([
  ['😀'.repeat(22), ['😀'.repeat(22)]],
  [`${'😀'.repeat(22)}尾`, ['😀'.repeat(22), '尾']],
])('a notice breaks after 22 characters', (content, lines) => {
  render(<CircleNoticeBar content={content} topicType="21" />);
  expect(screen.getAllByText(/./).map(({ props }) => props.children)).toEqual(['公告', ...lines, '查看']);
});
