import { settings } from '@/base/settings';
import type { TestBank } from '@/models/TestBank';
import type { ShareOptions } from '@/platform/host';
import { pageAddress } from '@/platform/navigation';

import { type BankScope, BankType } from '../banks/bankChoice';

const SECRET_PAPERS = 81;

function cardOf({ name, children }: TestBank, { testType, isUnitCircle }: BankScope) {
  const pictures = settings.practiceThumbnails;
  const best = (ending: string) => `最全最好用的${name}${ending}`;
  const type = String(testType);

  if (type === BankType.undergraduate) return [best('本科题库'), pictures.undergraduate];
  if (isUnitCircle && type === BankType.guipei) return [best('规培题库'), pictures.resident];
  if (isUnitCircle && type === BankType.attending) return [best('主治题库'), pictures.attending];
  if (children.some((group) => group.type === SECRET_PAPERS))
    return ['执医密卷来啦！考前预测冲刺模拟，还有详细解析，快来答题吧~', pictures.secretPaper];

  const needsNoEnding = name === '实践技能' || name === '期末刷题' || name.includes('真题');
  return [name && best(needsNoEnding ? '题库' : '真题题库'), pictures.bank];
}

/** A bank as a mini-program card. */
export function buildShareOptions(bank: TestBank, scope: BankScope): ShareOptions {
  const [title, thumbImageUrl] = cardOf(bank, scope);
  const { isUnitCircle, testType } = scope;
  const path = pageAddress('/pages/tabbar/home', {
    type: 'testbank',
    unitCircleId: bank.id,
    isUnitCircle,
    testType,
  });
  return { type: '0', title, description: '', webpageUrl: '', thumbImageUrl, path };
}
