import { createTurns } from '@/base/turns';
import { CircleInfo } from '@/models/CircleInfo';
import { PostsTabItem } from '@/models/PostsTabItem';
import { QuestionFormKind } from '@/models/QuestionForm';
import { askHostedScreen } from '@/platform/host';
import { open, type Page, type QueryValues } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, dataOf, succeeded } from '@/services/response';
import { store } from '@/store';
import { type CircleChoice, issuedActions } from '@/store/issued';

/** The host needs a moment to close one screen before it shows the same again. */
const BETWEEN_CHOICES_MS = 200;

/** A `useLoaded` of the records to choose from. */
interface Choices {
  need: () => Promise<readonly unknown[] | undefined>;
}

interface Writing {
  /** The title of the one kind for which the member also chooses a department. */
  clinicalKind: string;
  query: QueryValues<'/pages/create/new-index'>;
}

export const EXPERIENCE: Writing = { clinicalKind: '临床经验', query: {} };
export const QUESTION: Writing = {
  clinicalKind: '临床问题',
  query: { pageType: QuestionFormKind.question, isQATabbar: 1 },
};

/** The chosen record; `undefined` when nothing came to choose from, the screen was closed or the page has been left. */
async function choose(page: Page, modelType: 'circle' | 'other', title: string, choices: Choices) {
  const records = await choices.need();
  if (!records) return undefined;
  const selectListStr = JSON.stringify(records);
  const { event, data } = await askHostedScreen('SelectModel', { modelType, title, selectListStr });
  return event === 'data' && page.isOnTop() ? data : undefined;
}

export async function chooseCircle(page: Page, departments: Choices) {
  const chosen = await choose(page, 'circle', '选择科室圈', departments);
  return chosen ? CircleInfo.parseJson(chosen) : undefined;
}

const takeTurn = createTurns();

function handOver(circle: CircleChoice | undefined) {
  store.dispatch(issuedActions.selectCircle(circle));
  return takeTurn();
}

/** Until the response comes the composer names no circle, rather than that of an earlier post. */
async function handOverCircleOf({ check_type }: PostsTabItem) {
  const isNewest = handOver(undefined);
  const response = await attempt(Api.requestTestRelatedConfig({ check_type }));
  if (succeeded(response) && isNewest()) handOver(CircleInfo.parseJson(dataOf(response)));
}

/** Leads to the composer of an experience or a question. */
export async function chooseKindThenCircle(
  page: Page,
  writing: Writing,
  kinds: Choices,
  departments: Choices,
) {
  const chosen = await choose(page, 'other', '选择类型', kinds);
  if (!chosen) return;
  const kind = PostsTabItem.parseJson(chosen);
  const compose = (id: string) =>
    open('/pages/create/new-index', { ...writing.query, id, type: kind.type, pid: kind.pid });

  if (kind.title !== writing.clinicalKind) {
    void handOverCircleOf(kind);
    return compose(kind.check_type);
  }

  if (!(await page.isOnTopAfter(BETWEEN_CHOICES_MS))) return;
  const circle = await chooseCircle(page, departments);
  if (!circle) return;
  handOver(circle);
  compose(circle.id);
}
