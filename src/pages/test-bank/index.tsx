import { Fragment } from 'react';
import { ScrollView } from 'react-native';

import { useOpen } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { useAccountKey } from '@/utils/account/useAccountKey';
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
  const { view, bank, needBank, choice, showChooser } = useChosenBank();
  const { top } = useSafeArea();
  useOpen(requestNotification);

  // Another member gets counts of their own, which no response for the former one can reach.
  const account = useAccountKey();

  if (view === 'reading') return null;
  if (view === 'chooser') return <TestBankChooser />;

  const scope = choice ?? scopeOf({});
  return (
    <ScrollView style={{ marginTop: top }}>
      <ChangeBankHead bank={bank} scope={scope} onChange={showChooser} />
      <Fragment key={account}>
        <HomePanel bank={bank} needBank={needBank} choice={choice} />
        {LISTED_BY_SUBJECT.includes(String(scope.testType)) ? (
          <SubjectBanks bank={bank} />
        ) : (
          <Banks bank={bank} />
        )}
      </Fragment>
    </ScrollView>
  );
}
