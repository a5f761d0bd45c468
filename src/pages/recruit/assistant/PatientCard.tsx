/*
 * Draws one patient with the project applied for, a badge for the screening state and at most one
 * way onward. For an operator that is the patient's record, for another doctor the page that
 * explains the state. `screeningStates` ties the state's number to its name, its colours and its
 * explanation.
 */
import { View } from 'react-native';

import type { RecruitPatient } from '@/models/RecruitPatient';
import { open } from '@/platform/navigation';
import { createStyles, px } from '@/platform/size';
import { Button } from '@/ui/Button';
import { DashedLine } from '@/ui/Divider';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { cardStyles } from '../projects/cardStyles';
import { type BadgeLook, StateBadge } from '../projects/StateBadge';

/**
 * For a state still under way, and also the look of the badge when the number is not in the table.
 */
const inProgress = { words: '#2AB8C3', ground: '#ECFAFB' };
const failed = { words: '#828590', ground: '#F2F2F2' };

interface ScreeningState {
  name: string;
  look: BadgeLook;
  /** The query of the page that explains the state. */
  explanation: { id: number; qaTitle: string };
}

/**
 * The ids of the explanations do not run with the states: 10002 has 3 and 10005 has 2. They are
 * sent on as the query of the problem page, so a new state needs its own id and not the next
 * number.
 */
const screeningStates: Record<number, ScreeningState> = {
  10001: { name: '预筛选', look: inProgress, explanation: { id: 1, qaTitle: '什么是预筛选？' } },
  10002: { name: '正式筛选', look: inProgress, explanation: { id: 3, qaTitle: '什么是正式筛选？' } },
  10003: { name: '随机入组', look: inProgress, explanation: { id: 5, qaTitle: '什么是随机入组？' } },
  10004: { name: '正式筛选失败', look: failed, explanation: { id: 4, qaTitle: '正式筛选失败原因' } },
  10005: { name: '预筛选失败', look: failed, explanation: { id: 2, qaTitle: '预筛选失败原因' } },
};

interface PatientCardProps {
  patient: RecruitPatient;
  /** Of the doctor whose patient this is; `undefined` until their record has loaded. */
  isOperator: boolean | undefined;
}

export function PatientCard({ patient, isOperator }: PatientCardProps) {
  // A number outside the table, such as 10000, gives `undefined`. The badge then has no words and
  // the link is left out, but the card is still drawn.
  const state = screeningStates[patient.state];
  // `isOperator` has three values, hence the comparison with `false`. With `!isOperator` the link
  // would flash up on an operator's cards until the record arrives. The patient is passed to the
  // next page as JSON, because a query carries text and not objects.
  return (
    <View testID="patient" style={cardStyles.card}>
      <View style={styles.lines}>
        <Text variant="title" numberOfLines={1}>{`患者名：${patient.name}`}</Text>
        <Text
          color="ink2"
          numberOfLines={2}
          style={cardStyles.words}
        >{`申请项目：${patient.projectName}`}</Text>
      </View>
      <DashedLine />
      <View style={[cardStyles.foot, styles.foot]}>
        <StateBadge title={state?.name ?? ''} look={state?.look ?? inProgress} />
        {isOperator && (
          <Button
            kind="soft"
            size={28}
            title="查看患者信息"
            onPress={() => open('/pages/recruit/patient', { item: JSON.stringify(patient.json) })}
          />
        )}
        {isOperator === false && state && (
          <Tap role="link" hitSlop={px(13)} onPress={() => open('/pages/recruit/problem', state.explanation)}>
            <Text variant="small" color="actText">
              {state.explanation.qaTitle}
            </Text>
          </Tap>
        )}
      </View>
    </View>
  );
}

/**
 * As high as the button, so the foot keeps its height on cards that have none.
 */
const styles = createStyles({
  lines: { gap: 4 },
  foot: { minHeight: 28 },
});
