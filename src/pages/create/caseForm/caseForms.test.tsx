/*
 * Fills in the structured and the flat case form and checks what reaches `/post/create`, which
 * field is marked as missing and what is remembered under `KEY` for the next case. Texts go
 * through the inputs, while `pickDiseases`, `pickDesks` and `addKeywords` mostly set the
 * composer's shared choices directly instead of visiting the picker pages. Those choices belong to
 * the composer in front, so a form has to be shown before they are set. The clock is fixed, so the
 * visit day and the delays after publishing can be compared exactly.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';

import type { Department } from '@/models/Department';
import { Disease } from '@/models/Disease';
import { postCreated } from '@/models/postEvents';
import { appObject } from '@/platform/appObject';
import { notice } from '@/platform/dialogs';
import { back, currentPage, pageAddress } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { store } from '@/store';
import { backend, showPage, signIn } from '@testing/app';
import { answerPhotoPicker, choicesInFront, holdUploads, postsSent } from '@testing/composer';
import { pass, tap, type } from '@testing/steps';

// The home tab lies below every page here and is not what is tested.
jest.mock('@/pages/tabbar/home', () => ({ __esModule: true, default: () => null }));

const STRUCTURED = '/pages/create/add-case2';
const FLAT = '/pages/create/add-case';
/**
 * Has to equal the key under which the forms remember their departments, or the stored values set
 * here would go unread.
 */
const KEY = 'home-create-circle';
const LUNGS = { id: 9, title: '呼吸内科' };
const CHILDREN = { id: 13, title: '儿科' };

/** Each box gets its own title as its text. */
const STRUCTURED_TEXTS = {
  title: '病例标题',
  specificity_introduction: '病例特殊性介绍',
  symptom_char: '症状特征',
  diagnosis: '诊断方法',
  treatment_and_medication: '治疗方法',
  treatment_cycles: '治疗周期',
  patient_outcome: '患者转归',
  general_introduction: '一般情况介绍',
  examination: '检查',
  differential_diagnosis: '诊断与鉴别诊断',
  treatment: '治疗',
  treatment_outcome: '治疗结果、随访及转归',
  discussion_inspiration: '讨论与启示',
};
/**
 * The labels end in a colon here, and `fill` looks the boxes up by them, so they must match the
 * form exactly.
 */
const FLAT_TEXTS = {
  title: '病例标题',
  chief_complaint: '主诉：',
  history_present_illness: '现病史：',
  past_medical_history: '既往病史：',
  examination: '检查：',
  diagnosis: '初步诊断：',
  treatment_and_medication: '治疗方法/用药：',
};

const said = () => notice.get()?.text;
/** What stands under the field that is marked as missing. */
const marked = () =>
  screen
    .queryAllByText(/^请(填写|选择(科室)?|添加(疾病|关键字)|删除上传失败的图片)$/)
    .map(({ props }) => props.children);
/**
 * Sets the choice in place of the picker page. `act` is needed because the chips observe the list
 * and redraw.
 */
const pickDiseases = (...ids: number[]) =>
  act(() => choicesInFront().diseases.set(ids.map((id) => Disease.parseJson({ id, c_name: `病${id}` }))));
const pickDesks = (...desks: Department[]) => act(() => choicesInFront().departments.set(desks));
const addKeywords = (...words: string[]) => act(() => choicesInFront().keywords.set(words));

/**
 * Opens a sheet or dialog, taps the given words in turn and confirms. Without any words it
 * confirms what the sheet starts with.
 */
async function choose(opener: string, ...taps: string[]) {
  await tap(opener);
  for (const words of taps) await tap(words);
  await tap('确定');
  await pass(400);
}

/**
 * Enters what both forms need. The age "0" shows that a zero counts as filled in, the visit day is
 * confirmed without turning the wheel, which gives today, and 802 comes before 801 to show that
 * the order is kept.
 */
async function fill(texts: Record<string, string>) {
  for (const label of Object.values(texts)) fireEvent.changeText(screen.getByLabelText(label), label);
  await type('患者年龄', '0');
  await choose('就诊时间：');
  pickDiseases(802, 801);
}

/**
 * Adds what only the structured form demands: departments, a keyword and an outcome.
 */
async function fillStructured() {
  await fill(STRUCTURED_TEXTS);
  pickDesks(LUNGS, CHILDREN);
  addKeywords('咯血');
  await tap('复发');
}

/**
 * `tile` counts the add buttons on the page from 0, one for each group of pictures still offering
 * one.
 */
async function addPicture(tile: number, path: string) {
  for (const tapped of screen.getAllByLabelText('添加图片').slice(tile, tile + 1)) fireEvent.press(tapped);
  await answerPhotoPicker(path);
  await pass(50);
}

beforeEach(async () => {
  await signIn();
  // Late in the evening on purpose: the visit day must be the local 5 March, although by UTC it is
  // already the 6th in zones an hour or more west of Greenwich.
  jest.useFakeTimers({ now: new Date(2024, 2, 5, 23, 30) });
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

describe('the structured form', () => {
  test('sends every field under its key, once, and hands over in its own time', async () => {
    const created = jest.fn();
    const stopHearing = postCreated.hear(created);
    await showPage(`${STRUCTURED}?id=10&topicId=137`);
    await fillStructured();
    await tap('痊愈');
    // 复发 was already chosen by `fillStructured`. A second tap on the option neither removes nor
    // repeats it, so the outcomes stay 复发, 痊愈 in the order of choosing.
    await tap('复发');
    await tap('男');
    for (const tile of [0, 1, 2]) await addPicture(tile, `/${tile}.jpg`);
    await tap('确定发布');
    // Must not publish a second time; the list of posts below has one entry.
    await tap('确定发布');

    // The three "1" values stand in fields for which this form has no box. The visit day goes out
    // as midnight UTC of the local date in seconds, 1709596800, and the unit left at years as an
    // empty string.
    expect(postsSent()).toMatchObject([
      {
        ...STRUCTURED_TEXTS,
        type: '16',
        check_type: 10,
        department_list: [9, 13],
        topics: ['137'],
        see_doctor_time: Date.UTC(2024, 2, 5) / 1000,
        patient_gender: '1',
        patient_age: '0',
        patient_age_unit: '',
        chief_complaint: '1',
        history_present_illness: '1',
        past_medical_history: '1',
        diseases_id: ['802', '801'],
        patient_outcome_status: ['复发', '痊愈'],
        images: [{ tempPath: '/0.jpg', url: expect.any(String) }],
        treatment_attachments: [expect.any(Number)],
        more_attachments: [expect.any(Number)],
        case_keywords: ['咯血'],
      },
    ]);
    expect(notice.get()).toMatchObject({ kind: 'success', text: '发布成功' });
    // The page is left exactly 800 ms after the success, and the new post is announced 2000 ms
    // after that, so 2800 ms in all.
    await pass(799);
    expect(currentPage()?.path).toBe(STRUCTURED);
    await pass(1);
    expect(currentPage()?.path).not.toBe(STRUCTURED);
    expect(appObject.tabIndex).toBe('0');
    await pass(1999);
    expect(created).not.toHaveBeenCalled();
    await pass(1);
    expect(created.mock.calls).toMatchObject([[{ title: '病例标题' }]]);
    stopHearing();
  });

  test('names the diseases first, then the outcome, then whatever else is missing', async () => {
    await showPage(STRUCTURED);
    await tap('确定发布');
    expect([said(), marked()]).toEqual(['请选择疾病标签', ['请添加疾病']]);
    // Filling the field clears its mark at once, without another attempt to publish.
    pickDiseases(801);
    expect(marked()).toEqual([]);
    await tap('确定发布');
    expect([said(), marked()]).toEqual(['请选择患者转归状态', ['请选择']]);

    await fillStructured();
    // Each gap is made in a complete form, so just one mark may appear. A single space is enough
    // to mend a text, "3a" empties the age because it is no number, and tapping the keyword's chip
    // removes it.
    const gaps: [make: () => unknown, mend: () => unknown, mark: string][] = [
      [() => type('病例标题', ''), () => type('病例标题', ' '), '请填写'],
      [() => type('治疗周期', ''), () => type('治疗周期', ' '), '请填写'],
      [() => type('讨论与启示', ''), () => type('讨论与启示', ' '), '请填写'],
      [() => type('患者年龄', '3a'), () => type('患者年龄', '1.5'), '请填写'],
      [() => pickDesks(), () => pickDesks(LUNGS), '请选择科室'],
      [() => tap('咯血'), () => addKeywords('肺'), '请添加关键字'],
    ];
    for (const [make, mend, mark] of gaps) {
      await pass(1500);
      await make();
      await tap('确定发布');
      expect([said(), marked()]).toEqual(['缺少字段未填写', [mark]]);
      await mend();
      expect(marked()).toEqual([]);
    }
    await tap('确定发布');
    // The gender was never touched and goes out as the draft's "0". The check type is the default
    // department 8, although department 9 was chosen for the case.
    expect(postsSent()).toMatchObject([
      { title: ' ', patient_age: '1.5', patient_gender: '0', check_type: 8 },
    ]);
  });

  test('is held up by a failed upload, to which it scrolls, and by a refusal, and loses nothing', async () => {
    const uploads = holdUploads();
    await showPage(STRUCTURED);
    await fillStructured();
    await addPicture(1, '/a.jpg');
    // With the upload still open the tap only reports that publishing is under way.
    await tap('确定发布');
    expect(said()).toBe('发布中');
    const [form] = screen.UNSAFE_getAllByType(ScrollView);
    // Forgets earlier scrolling, so that the count below covers the failed upload alone.
    form?.instance.scrollTo.mockClear();
    // The failure itself marks the field and scrolls to it; nobody taps again.
    await uploads.fail('/a.jpg');
    expect([said(), marked()]).toEqual(['上传失败，请删除后重试', ['请删除上传失败的图片']]);
    expect(form?.instance.scrollTo).toHaveBeenCalledTimes(1);
    await tap('删除第1张图片');
    expect(marked()).toEqual([]);

    backend().troubles.set('refused', { path: '/post/create', once: true });
    await tap('确定发布');
    expect(notice.get()).toMatchObject({ kind: 'text', text: '发布失败' });
    await tap('确定发布');
    // The refused post and the repeated one carry the same texts, so the refusal cost the member
    // nothing.
    expect(postsSent()).toMatchObject([STRUCTURED_TEXTS, STRUCTURED_TEXTS]);
  });

  test('shows a member without a certification the card', async () => {
    // Signs in again over the member from `beforeEach`. The form stays empty, and the card appears
    // all the same.
    await signIn('uncertified');
    await showPage(STRUCTURED);
    await tap('确定发布');
    expect(screen.getByText('创建名片')).toBeOnTheScreen();
    expect(store.getState().profession.actionType).toBe('null');
  });

  test('from the home tab leaves the publishing to the circle chooser', async () => {
    await showPage(`${STRUCTURED}?type=16&isHome=true`);
    await fillStructured();
    // Characters that would cut short or garble a page address unless encoded: the text has to
    // come back unchanged from the query.
    await type('治疗', 'A & B #1 + 5%\n"😀"');
    await tap('确定发布');
    expect(currentPage()).toMatchObject({ path: '/pages/create/home-select-circle', query: { type: '3' } });
    expect(JSON.parse(currentPage()?.query.params ?? '')).toMatchObject({ treatment: 'A & B #1 + 5%\n"😀"' });
    expect(postsSent()).toEqual([]);
  });

  // The picker gets the first department, or 8 when none is remembered, and `hide` is "1" only
  // with more than one. The second row is a single department, as the flat form stores it, which
  // this form accepts too.
  test.each([
    [undefined, { id: '8', hide: '0' }],
    [CHILDREN, { id: '13', hide: '0' }],
    [[LUNGS, CHILDREN], { id: '9', hide: '1' }],
  ])('with %j remembered asks for the diseases of %j', async (stored, query) => {
    await VE.setStorage(KEY, stored);
    await showPage(STRUCTURED);
    await tap('添加疾病');
    expect(currentPage()?.query).toEqual(query);
  });

  test('begins with the last case’s departments, and remembers its own', async () => {
    await VE.setStorage(KEY, [LUNGS, CHILDREN]);
    // Leaves the request for the departments unanswered until `answerAtLast` is called, so the
    // member can be quicker than the response.
    const answerAtLast = backend().troubles.set('silent', { path: '/circle-list' });
    await showPage(STRUCTURED);
    // Opening the form alone must not overwrite what was remembered.
    expect(await VE.getStorage(KEY)).toEqual([LUNGS, CHILDREN]);

    pickDiseases(802, 803);
    answerAtLast();
    await pass();
    await tap('病803');
    // 802 was picked before the response came and is still there: the late list did not reset the
    // diseases.
    expect(choicesInFront().diseases.get()).toMatchObject([{ id: '802' }]);

    // Removes that department's chip. The shorter list is stored once the page has closed.
    await tap('呼吸内科');
    act(() => back());
    await pass(500);
    expect(await VE.getStorage(KEY)).toEqual([CHILDREN]);
  });

  test('stores its departments whole and sends their ids as they came', async () => {
    // A remembered department may carry a string id and further fields. Both survive: the id is
    // sent as "9", not 9, and the whole object is stored again.
    const older = { id: '9', title: '呼吸内科', page: '/pages/circle/index?topicType=9' };
    await VE.setStorage(KEY, [older]);
    await showPage(STRUCTURED);
    await fill(STRUCTURED_TEXTS);
    addKeywords('咯血');
    for (const words of ['复发', '选择科室', '儿科', '完成']) await tap(words);
    await pass(500);
    await tap('确定发布');
    // The newly chosen department goes ahead of the remembered one.
    expect(postsSent()).toMatchObject([{ department_list: [13, '9'] }]);
    await pass(800);
    await pass(500);
    expect(await VE.getStorage(KEY)).toMatchObject([
      { ...CHILDREN, logo: { url: expect.any(String) } },
      older,
    ]);
  });

  // Without the list no department can be looked up by its id. A single remembered department then
  // steps in with 9, but a remembered list does not, and the departments picked in the form are no
  // substitute.
  test.each([
    [[LUNGS], ''],
    [LUNGS, 9],
  ])('without the list of departments and with %j remembered sends the check type %j', async (stored, id) => {
    await VE.setStorage(KEY, stored);
    backend().troubles.set('refused', { path: '/circle-list' });
    await showPage(STRUCTURED);
    await fillStructured();
    await tap('确定发布');
    expect(postsSent()).toMatchObject([{ check_type: id }]);
  });
});

// 41 matches no department, so it is sent as the string from the address, while a known department
// such as 10 goes as a number. The remembered department must not take its place.
test.each([
  [STRUCTURED, fillStructured],
  [FLAT, () => fill(FLAT_TEXTS)],
])('%s sends a case into the circle that its address names, which is no department', async (form, fillIn) => {
  await VE.setStorage(KEY, [LUNGS]);
  await showPage(`${form}?id=41`);
  await fillIn();
  await tap('确定发布');
  expect(postsSent()).toMatchObject([{ check_type: '41' }]);
});

describe('the flat form', () => {
  // In order: the default department, the one in the address before the remembered one, the
  // remembered one for an unknown id, then from the home tab the first remembered one, and with an
  // empty memory the one in the address again.
  test.each([
    [{}, undefined, '心内科'],
    [{ id: 10 }, LUNGS, '急诊科'],
    [{ id: 999 }, LUNGS, '呼吸内科'],
    [{ id: 10, isHome: 1 }, [CHILDREN, LUNGS], '儿科'],
    [{ id: 10, isHome: 1 }, [], '急诊科'],
  ])('opened with %j and %j remembered belongs to %s', async (query, stored, title) => {
    await VE.setStorage(KEY, stored);
    await showPage(pageAddress(FLAT, query));
    expect(screen.getByText(title)).toBeVisible();
  });

  test('keeps the department chosen in its dialog, which empties the diseases, and sends it', async () => {
    await showPage(FLAT);
    pickDiseases(801);
    // Passes over 心内科 to end on 儿科, the last tap before confirming being the one that counts.
    await choose('科室：', '心内科', '儿科');
    expect(choicesInFront().diseases.get()).toEqual([]);

    await fill(FLAT_TEXTS);
    backend().troubles.set('refused', { path: '/post/create', once: true });
    await tap('确定发布');
    expect(said()).toBe('系统繁忙，请稍后再试');
    await tap('确定发布');
    // The first post was refused; the second shows that department and texts outlived it.
    const [, sent] = postsSent();
    // This form has no box for `symptom_char`, which still goes out, as an empty string. The
    // keywords are left out altogether.
    expect(sent).toMatchObject({ ...FLAT_TEXTS, check_type: 13, department_list: [13], symptom_char: '' });
    expect(sent).not.toHaveProperty('case_keywords');
    await pass(800);
    await pass(500);
    // One object and not a list, with the logo that came with the loaded departments.
    expect(await VE.getStorage(KEY)).toMatchObject({ ...CHILDREN, logo: { url: expect.any(String) } });
  });

  test('is not published without a department', async () => {
    backend().troubles.set('refused', { path: '/circle-list' });
    await showPage(FLAT);
    await fill(FLAT_TEXTS);
    await tap('确定发布');
    expect([said(), marked()]).toEqual(['缺少字段未填写', ['请选择科室']]);
    await tap('选择疾病');
    // With no department to go by, the picker opens with an empty id instead of the default one.
    expect(currentPage()?.query).toEqual({ id: '' });
  });
});
