/*
 * Pins down the special cases in how models read server JSON, one small input at a time. Most go
 * through the first table, which parses a fragment and compares just the fields it is about. The
 * rest cover the type flags of a post, copying with `with`, the three helpers for form answers,
 * and the address of comment pictures. Full records are not the subject here, so the inputs leave
 * out whatever a rule does not need.
 */
import { settings } from '@/base/settings';
import { type Model, testOptions } from '@testing/records';

import { Article } from './Article';
import { CheckInStatus } from './CheckInStatus';
import { CircleStation } from './CircleStation';
import { Comment } from './Comment';
import { Datum } from './Datum';
import { isAnswered, answerValue, answerText } from './formAnswer';
import { GlobalConfig } from './GlobalConfig';
import { Media } from './Media';
import { Post } from './Post';
import { TestItem } from './TestItem';
import { Topic } from './Topic';
import { User } from './User';

// Each row is a title, a model, the JSON and the fields expected. Several rows come in pairs that
// mark a boundary. A line break followed by 74 characters still fits a card, so the break does not
// count, while 75 characters do not fit. A check-in is looked for in `circle_info` before
// `check_info`, and falls back to id "1" and the usual page. An age of 0 days is shown as such,
// whereas a missing age gives an empty text without a unit.
test.each<[string, Model, object, object]>([
  ['a video without a still is none', Media, { type: 'video/mp4' }, { isVideo: false }],
  [
    'without a duration there is no clock or cover',
    Media,
    { duration: 0, cover: 'c' },
    { time: '', cover: '' },
  ],
  ['parent "0" is no parent', User, { pid: '0', allow_son_account: 0 }, { allowVirturlAccount: false }],
  [
    'a sub-account may manage accounts',
    User,
    { pid: 123, allow_son_account: 0 },
    { allowVirturlAccount: true },
  ],
  ['so may one of source 5', User, { source_type: 5 }, { allowVirturlAccount: true }],
  [
    'the first role makes an administrator',
    User,
    { permission_roles: [{ name: 'admin' }, {}] },
    { isAdmin: true },
  ],
  ['the second does not', User, { permission_roles: [{}, { name: 'admin' }] }, { isAdmin: false }],
  [
    'counts in words stay so',
    User,
    { fans_count: '1.2万', follows_count: '3千', friends_count: 7, posts_count: '1,024' },
    { fansCount: '1.2万', followCount: '3千', friendCount: 7, posts_count: '1,024' },
  ],
  ['so do the views of a post', Post, { views: '1.2万' }, { viewCount: '1.2万' }],
  ['of an article', Article, { views: '1.2万' }, { views: '1.2万' }],
  ['and of a topic', Topic, { views: '1.2万', post_count: '3千' }, { views: '1.2万', postCount: '3千' }],
  ['the downloads of a document', Datum, { views: '1.2万' }, { views: '1.2万' }],
  ['and the members of a circle', CircleStation, { user_count: '1.2万' }, { userCount: '1.2万' }],
  ['"undefined" is no Apple id', User, { apple_user_id: 'undefined' }, { appleUserId: '' }],
  ['an unread profile has gender 99', User, {}, { profile: { gender: '99' } }],
  ['a read one has what was sent', User, { profile: {} }, { profile: { gender: '' } }],
  ['74 characters fit a card', Post, { content: `\n${'字'.repeat(74)}` }, { isShowContentAll: false }],
  ['75 do not', Post, { content: '字'.repeat(75) }, { isShowContentAll: true }],
  [
    'an age in months',
    Post,
    { extend: { patient_age: 3, patient_age_unit: 1 } },
    { illnessCaseExtend: { sickAge: '3个月' } },
  ],
  [
    'an age in days',
    Post,
    { extend: { patient_age: 0, patient_age_unit: '2' } },
    { illnessCaseExtend: { sickAge: '0天' } },
  ],
  ['no age, no unit', Post, { extend: {} }, { illnessCaseExtend: { sickAge: '' } }],
  ['a shared document', Post, { type: 24, datum: { id: 2 } }, { clinic: { id: '2' } }],
  ['other kinds share none', Post, { type: 1, datum: { id: 2 } }, { clinic: { id: '' } }],
  [
    'a question needs an id, its quiz does not',
    Post,
    { question_data: { relation_test: { id: 7 } } },
    { question: undefined, testItem2: { id: '7' } },
  ],
  [
    'the usual station',
    Post,
    { check_in_info: { days: 3 } },
    { dakaInfo: { days: 3, id: '1', page: '/pages/station/index' } },
  ],
  [
    'a check-in names its circle',
    Post,
    { check_info: [{ id: 2, title: '甲' }] },
    { dakaInfo: { id: '2', dakaName: '甲' } },
  ],
  [
    'the circle itself comes first',
    Post,
    {
      school_id: 0,
      check_info: [{ id: 2 }],
      circle_info: { id: 3, title: '乙', page: '/p', circle_type: 3 },
    },
    { isCircle: true, dakaInfo: { id: '3', dakaName: '乙', page: '/p', userCount: 0 } },
  ],
  ["today's check-in may come whole", CheckInStatus, { today_check_in: { id: 3 } }, { hasCheckedIn: true }],
  ['an empty list is no check-in', CheckInStatus, { today_check_in: [] }, { hasCheckedIn: false }],
  ['only the number 1 is a like', Comment, { liked: '1' }, { isLiked: false }],
  [
    'an empty list is no reward and no opinion',
    Comment,
    { wallet_info: [], extend: [] },
    { walletInfo: undefined, extend: undefined },
  ],
  ['the usual highest price', GlobalConfig, { datum_upload_max_price: 0 }, { datumUploadMaxPrice: 9 }],
  [
    'a wrong choice',
    TestItem,
    { test_options: testOptions, user_option: 'B' },
    { selectedOptionIndex: 1, isRight: false },
  ],
  [
    'no choice',
    TestItem,
    { type: 3 },
    { isAnswer: false, userSelections: [], rightOptionIndex: -1, index: 1 },
  ],
  [
    'several choices',
    TestItem,
    { test_options: testOptions, test_corrects: ['A', 'C'], user_option: 'A,C' },
    {
      isMultiSelection: true,
      userSelections: ['A', 'C'],
      selectedOptionIndex: -1,
      analyze: { result: 'A,C' },
    },
  ],
  [
    'an empty list of letters counts',
    TestItem,
    { test_corrects: [], test_correct: 'B' },
    { analyze: { result: '' } },
  ],
])('%s', (_, model, json, expected) => {
  // `toMatchObject` ignores fields that the row does not name, but a field named with `undefined`
  // must really be undefined, as `question` is for a post whose question has no id.
  expect(model.parseJson(json)).toMatchObject(expected);
});

// Each type is paired with the complete list of flags it turns on. Type 1 turns on none, types 2,
// 19 and 20 give the same two, and type 14 adds a narrower flag to the `isIllness` it shares with
// 13. A new flag that is true for one of these types makes its row fail until it is added.
test.each([
  [1, []],
  [2, ['isQuestion', 'isOfficialQuestion']],
  [19, ['isQuestion', 'isOfficialQuestion']],
  [20, ['isQuestion', 'isOfficialQuestion']],
  [3, ['isAnswer']],
  [7, ['isDebunk']],
  [8, ['isKnow']],
  [12, ['isPhotos']],
  [13, ['isIllness']],
  [14, ['isIllness', 'isIllnessType_medicine']],
  [15, ['isAudio']],
  [16, ['isIllnessCase']],
  [17, ['isExperience']],
  [24, ['isSource']],
  [25, ['isCircleNotice']],
])("the official account's post of type %p is %p", (type, flags) => {
  // `Object.entries` sees the record's own fields, not getters on its class, and the strict
  // comparison leaves out values that are merely truthy, such as a non-empty text.
  const set = Object.entries(Post.parseJson({ type, user_id: 7420 })).filter(([, value]) => value === true);
  // The order counts too: names come out in the order in which the reader lists its fields.
  expect(set.map(([name]) => name)).toEqual(flags);
});

test('a copy keeps its kind and its other fields, and leaves the original alone', () => {
  // The options are there to show that a field not named in `with` is carried over.
  const item = TestItem.parseJson({ id: 1, content: '甲', test_options: testOptions });
  const copy = item.with({ isRight: true, content: '乙\n丙' });
  // A plain spread would lose the class; `with` gives the copy the prototype of its original.
  expect(copy.constructor).toBe(TestItem);
  // `contentShort` follows the new content although only `content` was passed: "乙\n丙" becomes
  // "乙丙". `with` does not run the reader again, so such a derived value has to be worked out from
  // the copy itself.
  expect(copy).toMatchObject({ id: '1', options: item.options, isRight: true, contentShort: '乙丙' });
  expect(item).toMatchObject({ isRight: false, contentShort: '甲' });
});

// After the answer come the text shown, the value sent and whether it counts as answered. A picked
// option is shown by name and sent by id, a typed answer is both at once. Empty text and
// `undefined` are equally unanswered, yet each is sent as it is.
test.each([
  [{ id: 3, name: '协和' }, '协和', 3, true],
  ['心内科', '心内科', '心内科', true],
  ['', '', '', false],
  [undefined, '', undefined, false],
])('the answer %p is shown as %p and sent as %p', (answer, ...expected) => {
  // The rest parameter gathers the last three columns, so the array must keep their order.
  expect([answerText(answer), answerValue(answer), isAnswered(answer)]).toEqual(expected);
});

test("a comment's pictures come from an address of their own, where one is set", () => {
  // Has to be in place before the comment is parsed, and stay until `medias` has been read, since
  // either step could be the one that uses the setting.
  const setting = jest.replaceProperty(settings, 'commentPictureCdn', 'https://comments.example');
  expect(Comment.parseJson({ media_id: 'k1' }).medias).toEqual(['https://comments.example/k1']);
  // Puts the former value back, because `settings` is one object shared by the tests of this file.
  setting.restore();
});
