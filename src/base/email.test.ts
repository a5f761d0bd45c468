import { isEmail } from './email';

test.each([
  ['lin_zhi-yuan.md@first-hospital.example.com', true],
  ['1@2.cn', true],
  ['lin..zy@example.com', false],
  ['lin+zy@example.com', false],
  ['lin@example', false],
  ['lin@first_hospital.com', false],
  [' lin@example.com', false],
  ['lin@example.com ', false],
  ['林@example.com', false],
])('"%s" is an address: %s', (text, expected) => {
  expect(isEmail(text)).toBe(expected);
});
