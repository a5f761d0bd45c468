/*
 * Shows one work or education entry of a member's history, with an edit button if it belongs to
 * the current user. Editing passes the entry through the store and its id through the query, and
 * the form page needs both: the values to start with and the id to save under.
 */
import { View } from 'react-native';

import { space } from '@/base/tokens';
import type { Experience } from '@/models/Experience';
import { useCurrentUser } from '@/models/User';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { store } from '@/store';
import { professionActions } from '@/store/profession';
import { Button } from '@/ui/Button';
import { Text } from '@/ui/Text';

import { type EntryType, WORK } from './entryType';

/**
 * For work, department and job are joined without a space: `内科` and `医师` give `内科医师`. If both are
 * empty strings the fact is empty too, and the cell leaves it out. The title falls back to the
 * company when there is no hospital name.
 */
function summaryOf(entry: Experience, type: EntryType) {
  const period = `${entry.beginTime}~${entry.endTime}`;
  return type === WORK
    ? {
        title: entry.hospitalName || entry.companyName,
        facts: [entry.departmentName + entry.hospitalJob, period],
      }
    : { title: entry.schoolName, facts: [`${period}，${entry.facultyName}，${entry.educationName}`] };
}

export function ExperienceCell({ experience, type }: { experience: Experience; type: EntryType }) {
  const isOwn = useCurrentUser()?.id === experience.userId;
  const { title, facts } = summaryOf(experience, type);

  function edit() {
    // Must come before `open`: the form takes its first state as the unchanged one, so values
    // arriving later would count as the member's edits.
    store.dispatch(professionActions.editExperience(experience));
    const path = type === WORK ? '/pages/profession/add-work' : '/pages/profession/add-edu';
    open(path, { experienceId: experience.id });
  }

  return (
    <View style={styles.cell}>
      <View style={styles.top}>
        <Text weight="600" style={styles.title}>
          {title}
        </Text>
        {isOwn && <Button title="编辑" kind="quiet" size={26} onPress={edit} />}
      </View>
      {facts.filter(Boolean).map((fact) => (
        <Text key={fact} variant="small" color="meta">
          {fact}
        </Text>
      ))}
      {!!experience.desc && <Text color="ink2">{experience.desc}</Text>}
    </View>
  );
}

const styles = createStyles({
  cell: { gap: 4, paddingVertical: 12, paddingHorizontal: space.form },
  top: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  title: { flex: 1, minWidth: 0 },
});
