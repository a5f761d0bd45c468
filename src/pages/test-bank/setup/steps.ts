import { asList, fields, type Id } from '@/base/fields';
import type { TestBank } from '@/models/TestBank';
import type { Query } from '@/platform/navigation';
import { Api } from '@/services/api';
import { type ApiResponse, rowsAs, together } from '@/services/response';

import { isGradeBank } from '../records/bankKinds';
import { clearChoices, storeChoice, storedChoice } from './storedChoices';

export interface Choice {
  id: Id;
  name: string;
}

export interface Step {
  /** What the member chooses here. */
  label: string;
  takes: 'one' | 'several' | 'severalOrAll';
  /** What it offers, unless the server is asked. */
  choices?: readonly Choice[];
  request?: () => Promise<ApiResponse>;
  read?: (data: unknown) => Choice[];
  /** Where there are no such items, the count takes this step's place. */
  mayBeEmpty?: boolean;
  /** Stores the choice and names the next step. The last step has none. */
  keep?: (ids: Id[], isAll: boolean) => 'chapter' | 'count';
}

function readChoice(json: unknown): Choice {
  const from = fields(json);
  return { id: from.id('id'), name: from.text('name') };
}

/** Both first steps begin here, so that the years of an abandoned set-up limit no later test. */
function askForDirectories(type: Id | undefined) {
  clearChoices('year');
  return Api.testContents({ type });
}

async function askForChapters() {
  const directories = await storedChoice('directory');
  return together(directories.map((id) => Api.testUnit({ directory_id: id })));
}

const readChapters = (units: unknown) =>
  asList(units, (unit) => fields(unit).list('chapter', readChoice)).flat();

function keepDirectories(ids: Id[], isAll: boolean) {
  const isOne = ids.length === 1;
  storeChoice('directory', isAll && !isOne ? [] : ids);
  clearChoices('chapter');
  return isOne ? 'chapter' : 'count';
}

/** The step that the query's `type` names. An unknown one offers nothing. */
export function stepOf(query: Query<'/pages/test-bank/select-config'>, bank: TestBank): Step {
  switch (query.type) {
    case 'directory':
      return {
        label: bank.wrongBookName.includes('考研') || isGradeBank(bank) ? '学科' : '系统',
        takes: isGradeBank(bank) ? 'one' : 'severalOrAll',
        request: () => askForDirectories(Number.parseInt(query.systemId ?? '', 10) || undefined),
        read: rowsAs(readChoice),
        keep: keepDirectories,
      };
    case 'chapter':
      return {
        label: '章节',
        takes: 'severalOrAll',
        request: askForChapters,
        read: readChapters,
        mayBeEmpty: true,
        keep(ids, isAll) {
          storeChoice('chapter', isAll ? [] : ids);
          return 'count';
        },
      };
    case 'year':
      return {
        label: '年份',
        takes: 'several',
        request: () => askForDirectories(query.yearId),
        read: rowsAs(readChoice),
        mayBeEmpty: true,
        keep(ids) {
          storeChoice('year', ids);
          return 'count';
        },
      };
    case 'count': {
      const counts = query.isTeam === '1' ? [10, 15, 20, 30, 60] : [20, 30, 60];
      return {
        label: '题数',
        takes: 'one',
        choices: counts.map((id) => ({ id, name: String(id) })),
      };
    }
    default:
      return { label: '', takes: 'one', choices: [], keep: () => 'count' };
  }
}
