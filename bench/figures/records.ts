import type { Measure } from '../support/bench';
import { followRedraws } from '../support/counting';
import { ratioInTurns } from '../support/timing';

const picture = (id: number) => ({
  id,
  type: 'image/jpeg',
  url: `/storage/${id}.jpg`,
  width: 1080,
  height: 720,
});

const feedRecord = (id: number) => ({
  id,
  type: [1, 2, 3, 16, 17][id % 5],
  content: '夜班遇到一例不典型胸痛，心电图未见明显异常。\n'.repeat(4) + id,
  extend: id % 5 ? { title: '一例胸痛' } : null,
  created_at: '2021-03-04 08:05:09',
  is_liked: id % 2,
  like_count: id,
  comment_count: 3,
  views: id * 7,
  check_type: 4,
  user_id: id,
  user: {
    id,
    is_auth: 1,
    is_followed: 0,
    profile: { id, nickname: `林医生${id}`, avatar: { id, content: picture(id) } },
  },
  images: Array.from({ length: id % 4 }, (_, index) => ({ content: picture(id + index) })),
  topic: [{ id: 2, title: '心电图', check_type: 4, type: 1 }],
  circle_info: { id: 4, title: '心内科', page: '/pages/circle/index?topicType=4', user_count: 120 },
});

const measure: Measure = async (bench) => {
  const phone = await bench.phone();
  const redrawsOf = await followRedraws(phone);
  await phone.start('/pages/bench/records');
  await phone.text('草稿').waitFor();

  const feed = JSON.stringify(Array.from({ length: 1000 }, (_, index) => feedRecord(index + 1)));
  const timed = (step: 'parsing' | 'reading') => () =>
    phone.page.evaluate(
      ({ text, isReading }) => {
        const start = performance.now();
        const json: unknown = JSON.parse(text);
        const parsed = performance.now();
        records.readPosts(json);
        return isReading ? performance.now() - parsed : parsed - start;
      },
      { text: feed, isReading: step === 'reading' },
    );
  const reading = await ratioInTurns(timed('reading'), timed('parsing'), 15);

  const { components, views } = await redrawsOf(async () => {
    await phone.page.evaluate(() => records.type('胸痛'));
    await phone.text('胸痛').waitFor();
  }, 'bystanders');

  return [
    { name: 'Reading 1,000 posts against JSON.parse', ...reading, atMost: 2 },
    {
      name: 'Redraws by a dispatch where nothing changed',
      value: views,
      atMost: 0,
      detail: `${components} components in all`,
    },
  ];
};

export default measure;
