import { Fragment } from 'react';
import { ScrollView } from 'react-native';

import { fields } from '@/base/fields';
import { space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { TestBank } from '@/models/TestBank';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { SectionHeading } from '@/ui/SectionHeading';
import { FirstLoading } from '@/ui/Spinner';
import { useLoaded } from '@/utils/loading/useLoaded';

import { announceChoice } from './bankChoice';
import { ListItem } from './ListItem';

const GROUP_OF_BANKS = 1;

function readGroup(json: unknown) {
  const from = fields(json);
  return {
    name: from.text('name'),
    /** Otherwise its entries are bank types, of which only `id`, `name` and `subject` are set. */
    holdsBanks: from.count('type') === GROUP_OF_BANKS,
    testType: from.id('test_type') || '',
    entries: from.list('list', TestBank.parseJson),
  };
}

function choose({ holdsBanks, testType }: ReturnType<typeof readGroup>, entry: TestBank) {
  if (holdsBanks) announceChoice(entry, { testType, isUnitCircle: testType ? 'true' : '' });
  else open('/pages/test-bank/choose-test-bank', { testType: entry.id, isUnitCircle: 'true' });
}

/** Fills the test-bank tab until a bank is picked. */
export function TestBankChooser() {
  const { value: groups = [], isLoading } = useLoaded(Api.testBankList, rowsAs(readGroup));

  return (
    <>
      <NavigationBar title="选择题库" showBack={false} />
      <ScrollView contentContainerStyle={styles.list}>
        {isLoading && <FirstLoading />}
        {groups.map((group, position) => (
          <Fragment key={position}>
            <SectionHeading title={group.name} style={styles.heading} />
            {group.entries.map((entry) => (
              <ListItem
                key={entry.id}
                name={entry.name}
                tip={entry.subject || entry.wrongBookName}
                onPress={() => choose(group, entry)}
              />
            ))}
          </Fragment>
        ))}
      </ScrollView>
    </>
  );
}

const styles = createStyles({
  list: { paddingBottom: 20 },
  heading: { marginTop: 20, marginHorizontal: space.gutter },
});
