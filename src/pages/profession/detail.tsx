/*
 * Draws a work and an education section through one component that takes just a title and an entry
 * type. Each section loads its own rows, and loads them again when the page is shown again, so a
 * change made in the form is visible on return.
 */
import { Fragment } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { Experience } from '@/models/Experience';
import { useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Band, Hairline } from '@/ui/Divider';
import { SectionHeading } from '@/ui/SectionHeading';
import { useRows } from '@/utils/loading/useRows';

import { EDUCATION, type EntryType, WORK } from './history/entryType';
import { ExperienceCell } from './history/ExperienceCell';

/** The history of the member whom the query's `userId` names, or the own one. */
export default function HistoryPage() {
  return (
    <>
      <Entries title="工作经历" type={WORK} />
      <Band />
      <Entries title="教育经历" type={EDUCATION} />
    </>
  );
}

function Entries({ title, type }: { title: string; type: EntryType }) {
  const { userId } = useQuery<'/pages/profession/detail'>();
  const entries = useRows(() => Api.experienceList({ userId, type }), Experience.parseJson, {
    everyShow: true,
  });

  // The line goes before each entry but the first, so three entries have two lines. The key sits
  // on the fragment because line and cell belong to one entry. Without entries the heading still
  // stands.
  return (
    <View style={styles.section}>
      <SectionHeading title={title} style={styles.heading} />
      {entries.map((entry, index) => (
        <Fragment key={entry.id}>
          {index > 0 && <Hairline inset={space.form} />}
          <ExperienceCell experience={entry} type={type} />
        </Fragment>
      ))}
    </View>
  );
}

const styles = createStyles({
  section: { paddingTop: 16, paddingBottom: 8 },
  heading: { marginHorizontal: space.form, marginBottom: 4 },
});
