/*
 * Lists the banks that hold a question, each row opening the chapter page with the bank's id. With
 * no banks the heading still stands alone, as it does on the results page when nothing was found.
 */
import { space } from '@/base/tokens';
import type { TestItem } from '@/models/TestItem';
import { entryFrame } from '@/pages/test-bank/banks/EntryRow';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { SectionHeading } from '@/ui/SectionHeading';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/**
 * A bank "Mock 1" under a parent "Surgery" reads "Surgery Mock 1"; without a parent name it reads
 * "Mock 1".
 */
export function RelatedBanks({ banks }: { banks: TestItem['test_bank_info'] }) {
  return (
    <>
      <SectionHeading title="相关题库" style={styles.heading} />
      {banks.map(({ id, name, parent }) => (
        <Tap key={id} onPress={() => open('/pages/test-bank/chapter', { testId: id })} style={styles.row}>
          <Text numberOfLines={1} style={styles.name}>
            {parent.name ? `${parent.name} ${name}` : name}
          </Text>
          <Icon name="caret-right" size={15} color="idle" />
        </Tap>
      ))}
    </>
  );
}

const styles = createStyles({
  heading: { marginTop: 16, marginBottom: 4, marginHorizontal: space.gutter },
  row: { ...entryFrame, flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1, minWidth: 0 },
});
