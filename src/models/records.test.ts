/*
 * Holds one well-filled server record per model and runs the same four tests on each. The record
 * must be read into the expected fields; input that is no record must give the empty model; null
 * must count as a missing field; and values of a wrong type must not leave broken text behind. The
 * last two tests derive their input from the same JSON, so a key added to a record is covered by
 * them as well. The small constants at the top are shared by several records.
 */
import { isRecord } from '@/base/fields';
import { settings } from '@/base/settings';
import { type Model, testOptions } from '@testing/records';

import { Article } from './Article';
import { CheckInReward } from './CheckInReward';
import { CircleStation } from './CircleStation';
import { Comment } from './Comment';
import { Datum } from './Datum';
import { Disease } from './Disease';
import { Experience } from './Experience';
import { GlobalConfig } from './GlobalConfig';
import { Media } from './Media';
import { Post } from './Post';
import { ProfessionInfo } from './ProfessionInfo';
import { ProfessionItem } from './ProfessionItem';
import { SystemMessage } from './SystemMessage';
import { TestBank } from './TestBank';
import { TestChapter } from './TestChapter';
import { TestItem } from './TestItem';
import { Topic } from './Topic';
import { User } from './User';

/**
 * Used for avatars, post images, topic faces and article pictures. Its "a.png" turns up in the
 * expectations as proof that the nested media was read.
 */
const picture = { id: 5, type: 'image/png', url: 'a.png', width: 40, height: 30 };
/**
 * The picture sits three levels down, in `profile.avatar.content`; `avatarUrl` has to come from
 * there.
 */
const author = { id: 17, profile: { nickname: '林医生', avatar: { id: 5, content: picture } } };
/**
 * Covers the shapes an answer can take: an option with id and name, a number that must become
 * text, no value at all beside nested options, and typed text. `name` is the key under which
 * `inputData` holds each answer. Both `ProfessionInfo` and `Experience` read this form.
 */
const form = [
  { name: 'hospital_id', label: '医院', type: 12, api: '/hospitals', value: { id: 3, name: '协和医院' } },
  { name: 'phone', type: 13, value: 13800000000 },
  {
    name: 'job_id',
    type: 4,
    data_list: [{ id: 1, name: '医师', sons: [{ id: 2, name: '主任', sons: [] }] }],
  },
  { name: 'company_name', type: 1, value: '心内科' },
];
/**
 * Used twice in the chapter record, to tell the chapter's own creator from that of its directory.
 */
const creator = (nickname: string) => ({ profile: { nickname } });

/**
 * Where a field has several sources or is derived, the JSON is chosen to show which rule applied.
 * A duration of 65 gives "01:05". A station with an empty `name` takes its `title`, and with 0
 * `days` takes the 5 of `check_in_days`. The chapter's own creator 乙 wins over 甲 of the directory,
 * whose `created_at` still supplies the time. Of a summary with 80 characters after a line break,
 * `contentShort` keeps 75. The same kind of timestamp becomes "2020年03月04日" in a comment, but
 * "2020-3-4" in a system message.
 */
const fullRecords: [name: string, model: Model, json: object, expected: object][] = [
  [
    'Media',
    Media,
    {
      id: 5,
      type: 'video/mp4',
      url: 'v.mp4',
      width: '720',
      thumb_url: 't.png',
      duration: 65,
      cover: 'c.png',
    },
    { id: 5, width: 720, isVideo: true, thumbUrl: 't.png', time: '01:05', cover: 'c.png' },
  ],
  [
    'User',
    User,
    { ...author, is_followed: 1, fans_count: '12', is_auth: 2, role: { role: 2 }, is_check_info_admin: '2' },
    {
      id: '17',
      nickName: '林医生',
      avatarUrl: 'a.png',
      isFollow: true,
      fansCount: 12,
      hasProfession: true,
      isMentor: true,
      isCircleCreator: true,
      isCircleAdmin: false,
    },
  ],
  [
    'Post',
    Post,
    {
      id: 1,
      type: 16,
      user_id: 17,
      user: author,
      content: '胸痛\r\n三天',
      is_liked: '1',
      like_count: '8',
      rewards_count: 2,
      topping: 1,
      check_type: 4,
      images: [{ content: picture }],
      audio: [{ message: '心音', content: { id: 9, url: 's.mp3' } }],
      topic: [{ id: 2, title: '心电图' }],
      post_diseases: [{ id: 3, c_name: '心梗' }],
      department_relation: [{ id: 4, title: '心内科' }],
      case_keywords: [{ keyword: '胸痛' }],
      question_data: { id: 6, type: 2, relation_test: { id: 7, content: '题干', test_options: testOptions } },
      extend: {
        title: '一例',
        patient_age: 3,
        patient_gender: 1,
        chief_complaint: '胸闷',
        symptom_char: '压榨样',
        patient_outcome_status: ['好转'],
        more_attachments: [picture],
      },
    },
    {
      id: '1',
      userId: '17',
      title: '一例',
      contentShort: '胸痛三天',
      isLike: true,
      likeCount: 8,
      admireCount: 2,
      isTop: true,
      topicType: 4,
      user: { nickName: '林医生' },
      medias: [{ url: 'a.png' }],
      audio: { id: 9, message: '心音' },
      topicList: [{ title: '心电图' }],
      illnessCaseTagList: [{ chinaName: '心梗' }],
      department_relation: [{ name: '心内科' }],
      case_keywords: ['胸痛'],
      question: { id: '6', isQuestion: true },
      testItem2: {
        id: '7',
        title: '题干',
        options: [{ name: 'A', is_correct: true }, { is_correct: false }, { value: '选项C' }],
      },
      illnessCaseExtend: { sickAge: '3岁', genderText: '男', chief_complaint: '胸闷' },
      symptom_char: '压榨样',
      patient_outcome_status: ['好转'],
      more_attachments: [{ url: 'a.png' }],
    },
  ],
  [
    'Comment',
    Comment,
    {
      id: 1,
      post_id: 2,
      liked: 1,
      media_id: 'k1,k2',
      created_at: '2020-03-04 08:05:09',
      user: { ...author, auth: { company_name: '协和', hospital_job: '主任' } },
      children: [{ id: 3, pid: 1, parent: { id: 1 } }],
      extend: { treatment: '溶栓' },
      wallet_info: { amount: '0.5' },
    },
    {
      postId: '2',
      isLiked: true,
      userMessage: '协和主任',
      createTimeFormatted: '2020年03月04日',
      medias: [`${settings.fileCdn}/k1`, `${settings.fileCdn}/k2`],
      children: [{ pid: '1', parent: { id: '1' } }],
      extend: { treatment: '溶栓', supplemental: '' },
      walletInfo: { amount: 0.5 },
    },
  ],
  [
    'Topic',
    Topic,
    {
      id: 1,
      type: 2,
      is_follow: 2,
      check_type: 3,
      face: picture,
      creator: author,
      check_info: { title: '心内科', page: '/p' },
    },
    {
      isBroadcast: true,
      isQuestion: false,
      isFollow: true,
      topicType: '3',
      face: { url: 'a.png' },
      creator: { id: '17' },
      check_info: { page: '/p' },
    },
  ],
  [
    'CircleStation',
    CircleStation,
    { id: 1, name: '', title: '心内科', days: 0, check_in_days: 5, check_info_id: 8, is_join: true },
    { name: '心内科', userDakaDays: 5, dakaType: '8', isJoin: true },
  ],
  [
    'Article',
    Article,
    {
      id: 1,
      created_at: '2021-05-06 10:00:00',
      create_user: { name: '医刊' },
      parse_content: [
        { type: 0, content: '正文' },
        { type: 1, content: picture },
      ],
    },
    {
      date: '2021-05-06',
      createUser: { name: '医刊' },
      parseContent: [
        { type: 'text', content: '正文' },
        { type: 'picture', content: { height: 30 } },
      ],
    },
  ],
  [
    'Datum',
    Datum,
    {
      id: 1,
      unique_id: 'u',
      date: '2021-05-06 10:00:00',
      status: 0,
      check_status: '1',
      price: '1.5',
      preview_images_count: 2,
      creators: [{ name: 'A' }, { name: 'B' }],
    },
    {
      uniqueId: 'u',
      date: '2021-05-06',
      status: 0,
      isPassReview: true,
      price: 1.5,
      isPreview: true,
      createsString: 'A,B',
    },
  ],
  [
    'Disease',
    Disease,
    {
      id: 1,
      c_name: '心梗',
      ICD: 21,
      is_medicine: 1,
      summarize: `\r\n${'病'.repeat(80)}`,
      cate_ancestry: { name: '内科' },
      cate_list: [{ name: 'A' }, { name: 'B' }],
    },
    {
      chinaName: '心梗',
      icd: '21',
      isMedicine: true,
      contentShort: '病'.repeat(75),
      cate_info: { name: '内科' },
      cate_list_string: 'A>B',
    },
  ],
  [
    'GlobalConfig',
    GlobalConfig,
    { official_account_qr: 'qr.png', datum_upload_max_price: 20 },
    { officialUrl: 'qr.png', datumUploadMaxPrice: 20 },
  ],
  [
    'TestItem',
    TestItem,
    {
      id: 1,
      content: '题干',
      is_collected: 1,
      test_index_info: { test_index: 4 },
      test_options: testOptions,
      test_correct: 'A',
      user_option: 'A',
      extend: { teaching_material: '教材' },
      text_keys: [{ content: '考点' }],
    },
    {
      title: '题干',
      isCollect: true,
      index: 4,
      isAnswer: true,
      isRight: true,
      rightOptionIndex: 0,
      selectedOptionIndex: 0,
      analyze: { result: 'A', bookResult: '教材', chapterResult: [{ content: '考点' }] },
    },
  ],
  [
    'TestChapter',
    TestChapter,
    {
      id: 1,
      sons_count: 3,
      creator: creator('乙'),
      extra: { year_text: '全部', system_text: '全部', chapter_text: '循环' },
      directory: { creator: creator('甲'), extra: { year_text: '2020', created_at: '2021-05-06 10:00:00' } },
    },
    {
      chapterCount: 3,
      creatorName: '乙',
      time: '2021-05-06',
      yearText: '全部',
      systemText: '全部随机',
      chapterText: '循环',
    },
  ],
  [
    'TestBank',
    TestBank,
    { id: 1, topicType: 2, wrong_book: '错题本', show: 1 },
    { id: 1, topicType: 2, wrongBookName: '错题本', show: true },
  ],
  [
    'ProfessionItem',
    ProfessionItem,
    { id: 4, name: '医学生', image_url: 'i.png' },
    { id: '4', icon: 'i.png' },
  ],
  [
    'ProfessionInfo',
    ProfessionInfo,
    { role_type: 1, role_type_name: '医生', form },
    {
      professionId: 1,
      professionLine: ['协和医院', '心内科'],
      inputData: { hospital_id: { id: 3 }, phone: '13800000000' },
      formItemList: [
        { id: 'hospital_id', inputType: '12' },
        {},
        { list: [{ sons: [{ name: '主任', sons: [] }] }] },
        {},
      ],
    },
  ],
  [
    'Experience',
    Experience,
    { id: 1, user_id: 17, hospital: { name: '协和' }, start_time: '2020年1月', end_time: '至今', form },
    {
      userId: '17',
      hospitalName: '协和',
      schoolName: '',
      beginTime: '2020年1月',
      endTime: '至今',
      inputData: { company_name: '心内科' },
    },
  ],
  [
    'SystemMessage',
    SystemMessage,
    {
      id: 1,
      type: 0,
      subject: '副题',
      message: '赞了你',
      user: author,
      post: { id: 2 },
      created_at: '2020-03-04 08:05:09',
    },
    { type: '0', subtitle: '副题', text: '赞了你', user: { id: '17' }, post: { id: '2' }, time: '2020-3-4' },
  ],
  ['CheckInReward', CheckInReward, { circleId: 7, amount: '0.3' }, { circleId: '7', amount: 0.3 }],
];

/** The same shape with `junk` in place of every plain value. */
function spoilt(json: unknown, junk: unknown): unknown {
  // The extra null in front also tests lists with an element that is no record. With `true` as
  // junk, `{ id: 5, tags: ['a'] }` becomes `{ id: true, tags: [null, true] }`.
  if (Array.isArray(json)) return [null, ...json.map((item) => spoilt(item, junk))];
  // Must come after the array case: whatever is neither a list nor a record is a plain value, null
  // included.
  if (!isRecord(json)) return junk;
  // Keys and nesting stay as they were, so the readers of nested records are reached and meet the
  // junk there.
  return Object.fromEntries(Object.entries(json).map(([key, value]) => [key, spoilt(value, junk)]));
}

// The tests below run once for each row, and the name in its first column becomes the title of the
// group.
describe.each(fullRecords)('%s', (_, model, json, expected) => {
  test('is read from a full record', () => {
    const read = model.parseJson(json);
    // `toMatchObject` compares values, so the class is checked separately: `record` returns an
    // object other than the one `new` made and has to give it the prototype.
    expect(read.constructor).toBe(model);
    expect(read).toMatchObject(expected);
  });

  test('is empty when no record came', () => {
    // The string stands for an error page that arrives where JSON was expected. For all three the
    // result must equal the record that the constructor makes without an argument.
    for (const nothing of [null, [], '<html>']) expect(model.parseJson(nothing)).toEqual(new model());
  });

  test('reads null like a missing field', () => {
    // Only the outermost keys become null, so a nested object is replaced as a whole; `spoilt` is
    // what reaches the values further down.
    const nulls = Object.fromEntries(Object.keys(json).map((key) => [key, null]));
    expect(model.parseJson(nulls)).toEqual(model.parseJson({}));
  });

  test('holds nothing unfit to show when values are of the wrong type', () => {
    // Each sort of junk breaks a different conversion: an object turned into text reads "[object
    // Object]", "?" turned into a number is NaN, and `[[]]` is a list where a single value or a
    // record is due.
    for (const junk of [null, {}, [[]], true, '?']) {
      // JSON writes NaN as null.
      expect(JSON.stringify(model.parseJson(spoilt(json, junk)))).not.toMatch(/null|undefined|NaN|\[object/);
    }
  });
});
