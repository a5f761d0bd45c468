/*
 * Draws the top of an assistant page, either the member's own or, when the query has a `drId`,
 * that of another doctor. Name, avatar and source come from the query, so they stand before any
 * request has ended; the counts come from the `record` that the caller loads. Whether `drId` is
 * empty decides which blocks appear and which doctor the linked pages are opened for.
 */
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { ProfessionInfo } from '@/models/ProfessionInfo';
import { RecruitDetail } from '@/models/RecruitDetail';
import { sourceLine, STUDENT_ROLE } from '@/models/RecruitDoctor';
import { open, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Counts } from '@/ui/Counts';
import { SectionHeading } from '@/ui/SectionHeading';
import { useLoaded } from '@/utils/loading/useLoaded';

import { DoctorRow } from './DoctorCard';

/** A student's form begins with school, subject and degree. */
const ITEMS_OF_STUDIES = 3;

/**
 * Other professions have a `practice` to make the line from. A student's line is gathered from the
 * first answers of the form, looked up by item id. An answer that is not an object, such as a
 * missing one, becomes an empty string, so `sourceLine` gets one text for each item.
 */
function readOwnSource(data: unknown) {
  const { professionName, practice, formItemList, inputData } = ProfessionInfo.parseJson(data);
  if (professionName !== STUDENT_ROLE) return sourceLine(practice);
  const answers = formItemList.slice(0, ITEMS_OF_STUDIES).map(({ id }) => inputData[id]);
  return sourceLine(answers.map((answer) => (typeof answer === 'object' ? answer.name : '')));
}

/**
 * Needs a loaded record, which the condition around its card ensures. The patients' counts are
 * drawn from the start and therefore fall back to a new `RecruitDetail`.
 */
const doctorCounts = (record: RecruitDetail) => [
  { label: '认证成功', value: record.auth_success },
  { label: '已推荐', value: record.recommend_doctor_count },
  { label: '已入组', value: record.group_success_count },
  { label: '未认证', value: record.unauthorized_doctor_count },
];

/** The doctor and their counts. `record` is `undefined` until it has loaded. */
export function AssistantHeader({ record }: { record: RecruitDetail | undefined }) {
  // An empty `drId` stands for the member's own assistant, and the conditions below rest on that
  // default.
  const { avatar = '', nickName = '', userSource, drId = '' } = useQuery<'/pages/recruit/helper'>();
  // Used only without a `drId` and without a source in the query. Another doctor who has no source
  // keeps an empty line.
  const ownSource = useLoaded(() => Api.userProfession({ userId: drId }), readOwnSource).value ?? '';

  // The button waits for the record because `is_recruit` chooses its words; drawn earlier, it
  // could say 添加专属运营 to a doctor who already has a certification to view. The block of doctors
  // needs both an empty `drId` and an operator's record, so an operator does not see it in someone
  // else's assistant.
  return (
    <View style={styles.header}>
      <View style={styles.doctor}>
        <DoctorRow avatarUrl={avatar} name={nickName} source={userSource || (drId ? '' : ownSource)}>
          {!!drId && record && (
            <Button
              kind="soft"
              size={28}
              title={record.is_recruit ? '查看认证信息' : '添加专属运营'}
              onPress={() => open('/pages/recruit/information', { userId: drId })}
            />
          )}
        </DoctorRow>
      </View>
      {!drId && record?.is_operator && (
        <Card title="医生列表" note="查看全部" onPress={() => open('/pages/recruit/dr-list')}>
          <Counts counts={doctorCounts(record)} />
        </Card>
      )}
      <Card
        title="患者状态数据"
        note="查看全部"
        onPress={() => open('/pages/recruit/status', drId ? { drId } : {})}
      >
        <Counts counts={(record ?? new RecruitDetail()).screeningCounts} />
      </Card>
      <View style={styles.listHead}>
        <SectionHeading title="项目列表" />
      </View>
    </View>
  );
}

/**
 * The margin of `listHead` leaves a strip of the header's ground colour above the white heading,
 * which sets the list of projects apart.
 */
const styles = createStyles({
  header: { backgroundColor: color.ground },
  doctor: { paddingTop: 8, paddingBottom: 16, paddingHorizontal: space.gutter, backgroundColor: color.white },
  listHead: {
    marginTop: 10,
    paddingTop: 14,
    paddingBottom: 2,
    paddingHorizontal: space.gutter,
    backgroundColor: color.white,
  },
});
