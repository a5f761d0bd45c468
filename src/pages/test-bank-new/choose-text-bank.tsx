import { NavigationBar } from '@/components/NavigationBar';
import { TestBank } from '@/models/TestBank';
import { replace, useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { useRows } from '@/utils/loading/useRows';

import { bankListType, scopeOf } from '../test-bank/banks/bankChoice';
import { ListItem } from '../test-bank/banks/ListItem';
import { ScrollingBody } from '../test-bank/banks/ScrollingBody';

/** The banks of one bank type. It and the home take each other's place. */
export default function ChooseTextBankPage() {
  const scope = scopeOf(useQuery<'/pages/test-bank-new/choose-text-bank'>());
  const banks = useRows(() => Api.requestIndexType({ type: bankListType(scope) }), TestBank.parseJson);

  const choose = ({ topicType }: TestBank) =>
    replace('/pages/test-bank-new/index', { topicType, ...scope, isChoose: true });

  return (
    <>
      <NavigationBar title="选择题库" />
      <ScrollingBody>
        {banks.map((bank) => (
          <ListItem key={bank.id} name={bank.name} tip={bank.wrongBookName} onPress={() => choose(bank)} />
        ))}
      </ScrollingBody>
    </>
  );
}
