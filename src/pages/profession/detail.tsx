import { Fragment, useState } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { createTurns } from '@/base/turns';
import { Band, Hairline } from '@/components/Divider';
import { SectionHeading } from '@/components/SectionHeading';
import { Experience } from '@/models/Experience';
import { useQuery, useShow } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { attempt, rowsOf, succeeded } from '@/services/answer';
import { Api } from '@/services/api';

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
    const answer = await attempt(Api.experienceList({ userId, type }));
    if (succeeded(answer) && isNewest()) setEntries(rowsOf(answer).map(Experience.parseJson));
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
