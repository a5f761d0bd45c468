import { NavigationBar } from '@/components/NavigationBar';
import { PagedList, usePagedListLoader } from '@/components/PagedList';
import { DailyRecord } from '@/models/DailyRecord';
import { useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';

import { RecordRow } from './history/RecordRow';
import { openRecord } from './history/storedRecord';

export default function DailyRecordsPage() {
  const { topicType = '' } = useQuery<'/pages/test-bank/daily-record'>();
  const records = usePagedListLoader({
    requestMethod: Api.dailyHistory,
    requestData: { testBankId: topicType },
    handleData: rowsAs(DailyRecord.parseJson),
  });

  return (
    <>
      <NavigationBar title="每日练习记录" />
      <PagedList
        loader={records}
        pullDown={false}
        renderItem={(record) => (
          <RecordRow
            title={`${record.testBank.wrongBookName}每日练习`}
            facts={[record.createdAt, `已打卡${record.days}天`, `正确率: ${record.correctRate}%`]}
            button="查看"
            onPress={() => openRecord(record)}
          />
        )}
      />
    </>
  );
}
