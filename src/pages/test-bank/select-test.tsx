/*
 * Draws the start page of a smart test or a team test: an introduction with one or two buttons
 * that begin the set-up, and below it a paged list of tests already taken. The query steers it:
 * isTeam picks the list's request, its parser and the page title, and yearId decides whether the
 * second button is there. The buttons and the rows pass the same card check before they open
 * another page.
 */
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { ANSWERING_GATE } from '@/components/CardGuide/gates';
import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import { NavigationBar } from '@/components/NavigationBar';
import { PagedList, usePagedListLoader } from '@/components/PagedList';
import { DailyRecord } from '@/models/DailyRecord';
import { TeamTestRecord } from '@/models/TeamTestRecord';
import type { TestBank } from '@/models/TestBank';
import { open, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { Button } from '@/ui/Button';
import { Band } from '@/ui/Divider';
import { Text } from '@/ui/Text';

import { RecordRow } from './history/RecordRow';
import { openRecord } from './history/storedRecord';
import { isGradeBank } from './records/bankKinds';
import { useCurrentBank } from './records/useCurrentBank';
import { clearChoices } from './setup/storedChoices';

type TakenTest = DailyRecord | TeamTestRecord;

const SHARING = '，出题后可分享给微信好友或微信群共同答题';

function textsOf(bank: TestBank, isTeam: boolean) {
  // The grade check comes first, so a grade bank whose name also contains 考研 still gets 开始. The
  // source is only the front part of a button's title: 按系统 becomes 按系统出题.
  if (isGradeBank(bank))
    return { source: '开始', intro: `选择学科后，可选择章节、题数${isTeam ? SHARING : ''}` };
  return {
    source: bank.name.includes('考研') ? '按学科' : '按系统',
    intro: `所有题目来源历年真题，可选择系统、年份等${SHARING}`,
  };
}

function linesOf(record: TakenTest, bank: TestBank) {
  const rate = `正确率: ${record.correctRate}%`;
  // The presence of the key tells the two record classes apart, even when its value is undefined,
  // so tagId must stay a property of just one of them.
  if ('tagId' in record) return { title: record.testBank.wrongBookName, facts: [record.createdAt, rate] };
  return {
    title: isGradeBank(bank) ? `${record.itemName}组队练习` : record.title,
    facts: [`出题人: ${record.creatorName}`, rate, `排名: ${record.sort}`],
  };
}

/** Where a smart test or a team test begins, above those that the member has taken. */
export default function SelectTestPage() {
  const query = useQuery<'/pages/test-bank/select-test'>();
  const { isDaily, topicType, systemId, yearId } = query;
  const isTeam = query.isTeam === '1';
  const { bank } = useCurrentBank();
  const { source, intro } = textsOf(bank, isTeam);
  const [checkCertified, cardGuide] = useCardGuide({ ...ANSWERING_GATE, passesWithoutUser: true });
  // The parser has to match the request, because linesOf and openRecord work on the objects that
  // it builds.
  const records = usePagedListLoader({
    requestMethod: isTeam ? Api.teamTestList : Api.dailyHistory,
    requestData: { testBankId: topicType },
    handleData: rowsAs<TakenTest>(isTeam ? TeamTestRecord.parseJson : DailyRecord.parseJson),
  });

  function setUp(type: 'directory' | 'year') {
    // The check runs before anything is cleared, so a member who is stopped here keeps the choices
    // stored earlier.
    if (!checkCertified()) return;
    // A set-up by year never passes the directory and chapter steps, so lists left by an earlier
    // set-up would still limit this test. The year list needs no clearing here: the first step of
    // either way does it when it asks for its items.
    if (type === 'year') clearChoices('directory', 'chapter');
    open('/pages/test-bank/select-config', {
      isTeam: query.isTeam,
      isDaily,
      topicType,
      systemId,
      type,
      ...(yearId && { yearId }),
    });
  }

  const header = (
    <>
      <View style={styles.start}>
        <Text color="ink2">{intro}</Text>
        <View style={styles.buttons}>
          <Button
            title={`${source}出题`}
            icon="plus-bold"
            onPress={() => setUp('directory')}
            style={styles.button}
          />
          {!!yearId && (
            <Button
              title="按真题年份出题"
              icon="plus-bold"
              kind="soft"
              onPress={() => setUp('year')}
              style={styles.button}
            />
          )}
        </View>
      </View>
      <Band />
      {records.data.length > 0 && (
        <Text role="heading" variant="title" style={styles.heading}>
          我参与的答题
        </Text>
      )}
    </>
  );

  // The heading inside the header waits for records.data and empty is null, so a member without
  // tests sees the introduction and the buttons alone. cardGuide must stay in this tree, as it
  // comes from the same hook as the check.
  return (
    <>
      <NavigationBar title={isTeam ? '组队答题' : '智能出题'} />
      <PagedList
        loader={records}
        header={header}
        empty={null}
        pullDown={false}
        renderItem={(record) => (
          <RecordRow
            {...linesOf(record, bank)}
            button="进入"
            onPress={() => checkCertified() && openRecord(record, { isTeam: isTeam ? 1 : 0 })}
          />
        )}
      />
      {cardGuide}
    </>
  );
}

const styles = createStyles({
  start: { gap: 16, padding: space.gutter, paddingBottom: 20 },
  buttons: { flexDirection: 'row', gap: 12 },
  button: { flex: 1, paddingHorizontal: 0 },
  heading: { marginTop: 16, marginHorizontal: space.gutter },
});
