import { Fragment, useState } from 'react';
import { ScrollView } from 'react-native';

import { accountChanged } from '@/models/User';
import { useEvent } from '@/platform/events';
import { useOpen } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { requestNotification } from '@/utils/notifications/requestNotification';

import { BankType, scopeOf } from './banks/bankChoice';
import { TestBankChooser } from './banks/TestBankChooser';
import { Banks, SubjectBanks } from './home/Banks';
import { ChangeBankHead } from './home/ChangeBankHead';
import { HomePanel } from './home/HomePanel';
import { useChosenBank } from './home/useChosenBank';

const LISTED_BY_SUBJECT: string[] = [BankType.guipei, BankType.undergraduate];

/** The third tab: the chosen question bank and all the ways to practise in it. */
export default function TestBankPage() {
  const { view, bank, choice, showChooser } = useChosenBank();
  const { top } = useSafeArea();
  useOpen(requestNotification);

  // Another member gets counts of their own, which no response for the former one can reach.
  const [account, setAccount] = useState(0);
  useEvent(accountChanged, () => setAccount((former) => former + 1));

  if (view === 'reading') return null;
  if (view === 'chooser') return <TestBankChooser />;

  const scope = choice ?? scopeOf({});
  return (
    <ScrollView style={{ marginTop: top }}>
      <ChangeBankHead bank={bank} scope={scope} onChange={showChooser} />
      <Fragment key={account}>
        <HomePanel bank={bank} choice={choice} />
        {LISTED_BY_SUBJECT.includes(String(scope.testType)) ? (
          <SubjectBanks bank={bank} />
        ) : (
          <Banks bank={bank} />
        )}
      </Fragment>
    </ScrollView>
  );
}
