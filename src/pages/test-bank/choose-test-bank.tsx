import { NavigationBar } from '@/components/NavigationBar';
import { TestBank } from '@/models/TestBank';
import { useHandBack, useQuery } from '@/platform/navigation';
import { useRows } from '@/utils/loading/useRows';

import { announceChoice, requestBanks, scopeOf } from './banks/bankChoice';
import { ListItem } from './banks/ListItem';
import { ScrollingBody } from './banks/ScrollingBody';

/** The banks of one bank type. */
export default function ChooseTestBankPage() {
  const scope = scopeOf(useQuery<'/pages/test-bank/choose-test-bank'>());
  const banks = useRows(() => requestBanks(scope), TestBank.parseJson, { followsChanges: false });
  const handBack = useHandBack();

  return (
    <>
      <NavigationBar title="选择题库" />
      <ScrollingBody>
        {banks.map((bank) => (
          <ListItem
            key={bank.id}
            name={bank.name}
            tip={bank.subject || bank.wrongBookName}
            onPress={() => handBack(() => announceChoice(bank, scope))}
          />
        ))}
      </ScrollingBody>
    </>
  );
}
