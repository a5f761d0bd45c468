import { Fragment, useState } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { createTurns } from '@/base/turns';
import { Experience } from '@/models/Experience';
import { useQuery, useShow } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { attempt, rowsOf, succeeded } from '@/services/response';
import { Band, Hairline } from '@/ui/Divider';
import { SectionHeading } from '@/ui/SectionHeading';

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
  const { userId } = useQuery();
  const [entries, setEntries] = useState<readonly Experience[]>([]);
  const [takeTurn] = useState(createTurns);

  useShow(async () => {
    const isNewest = takeTurn();
    const response = await attempt(Api.experienceList({ userId, type }));
    if (succeeded(response) && isNewest()) setEntries(rowsOf(response).map(Experience.parseJson));
  });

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
